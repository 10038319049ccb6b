namespace Brinefang;

/// <summary>Lets the label beside it follow the font of the language, and its style the variant made for that font.</summary>
public sealed class UIFontReplacer : Component
{
    const string KeepsItsFont = "TAHOMA";

    Label? m_text;
    TextStyle? m_originalStyle;

    static UIFontLoader? Loader => GUIRoot.Instance ? GUIRoot.Instance.FontLoader : null;

    protected override void OnCreate()
    {
        m_text = Get<Label>();
        if (m_text) m_originalStyle = m_text.Style;
    }

    protected override void OnStart()
    {
        if (!m_text || !Alive(Loader)) return;
        if (m_text.Font != Loader!.m_currentFont) Follow(Loader.m_currentFont);
        Loader.OnFontChanged += Follow;
    }

    protected override void OnDestroy()
    {
        if (Alive(Loader)) Loader!.OnFontChanged -= Follow;
    }

    void Follow(Font? font)
    {
        if (!m_text || m_text.Font?.Name.Contains(KeepsItsFont, StringComparison.OrdinalIgnoreCase) == true) return;
        if (Variant() is { } variant) m_text.Style = variant;
        m_text.Font = font;
    }

    /// <summary>Styles with "EFIGs" in their names have one for each font; most have none, and stay.</summary>
    TextStyle? Variant()
    {
        if (m_originalStyle is null) return null;
        var name = m_originalStyle.Name[(m_originalStyle.Name.LastIndexOf('/') + 1)..];
        return Content.Load<TextStyle>("Fonts/" + name.Replace("EFIGs", UIFontLoader.Suffix));
    }
}
