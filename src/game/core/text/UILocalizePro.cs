namespace Brinefang;

/// <summary>Keeps the text of a key, with its values filled in, on the label beside it.</summary>
public sealed class UILocalizePro : Component
{
    public string key = "";
    object?[]? m_Params;
    string mLanguage = "";   // of the text on the label
    Label? label;

    /// <summary>The values stay.</summary>
    public void SetKey(string newKey)
    {
        key = newKey;
        Localize();
    }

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

    protected override void OnDestroy() => Localization.StopListening(OnLocalize);

    void OnLocalize(Localization localization)
    {
        if (localization.currentLanguage != mLanguage) Localize();
    }

    /// <summary>Without a key, the label's first text is the key, and else its name.</summary>
    void Localize()
    {
        if (!label) label = Get<Label>();
        if (!label) return;
        if (key == "" && mLanguage == "") key = label.Text;
        if (key == "") key = Name;
        mLanguage = Localization.instance.currentLanguage;
        label.Text = m_Params is null ? Localization.Get(key) : Localization.Format(key, m_Params);
    }
}
