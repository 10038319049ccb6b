namespace Brinefang;

/// <summary>Keeps the text of a key, with its values filled in, on the label beside it.</summary>
public partial class UILocalizePro : Component
{
    public string key = "";
    object?[]? m_Params;
    Label? label;

    public void SetKey(string newKey, params object?[]? mParams)
    {
        key = newKey;
        setParams(mParams);
    }

    public void setParams(params object?[]? mParams)
    {
        m_Params = mParams is { Length: > 0 } ? mParams : null;
        Localize();
    }

    protected override void OnCreate()
    {
        Localization.instance.LocalizationChanged += OnLocalize;
        Localize();
    }

    protected override void OnDestroy()
    {
        if (!Scenes.Unloading) Localization.instance.LocalizationChanged -= OnLocalize;
    }

    void OnLocalize(Localization localization) => Localize();

    /// <summary>Without a key, the label's own text is the key, and then its name.</summary>
    void Localize()
    {
        if (!label) label = Get<Label>();
        if (!label) return;
        if (key == "") key = label.Text != "" ? label.Text : Name;
        label.Text = m_Params is null ? Localization.Get(key) : Localization.Format(key, m_Params);
    }
}
