namespace Brinefang;

/// <summary>Loads the font of the current language and tells those who show texts.</summary>
public partial class UIFontLoader : Component
{
    string m_language = "";

    public event Action<Font?>? OnFontChanged;
    public Font? m_currentFont { get; private set; }

    /// <summary>The ending of fonts and of their materials.</summary>
    public static string Suffix => Localization.IsSpecialLanguage() ? Localization.GetLanguageCode() : "EFIGs";

    protected override void OnStart()
    {
        Localization.instance.LocalizationChanged += OnLanguageLoaded;
        OnLanguageLoaded(Localization.instance);
    }

    protected override void OnDestroy()
    {
        if (!Scenes.Unloading) Localization.instance.LocalizationChanged -= OnLanguageLoaded;
    }

    void OnLanguageLoaded(Localization localization)
    {
        if (localization.currentLanguage == m_language) return;
        m_language = localization.currentLanguage;
        m_currentFont = Content.Load<Font>("Fonts/FNT_Normal_" + Suffix);
        OnFontChanged?.Invoke(m_currentFont);
    }
}
