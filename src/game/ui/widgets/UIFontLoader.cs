namespace Brinefang;

/// <summary>Stands on the root of all screens: loads the font of the current language and tells the texts that follow it.</summary>
public sealed class UIFontLoader : Component
{
    string m_language = "";

    /// <summary>With null when the language has no font of its own: texts then show the standard one.</summary>
    public event Action<Font?>? OnFontChanged;

    public Font? m_currentFont { get; private set; }

    /// <summary>The part of font and style names that differs between languages.</summary>
    public static string Suffix => Localization.IsSpecialLanguage() ? Localization.GetLanguageCode() : "EFIGs";

    protected override void OnStart()
    {
        Localization.instance.LocalizationChanged += OnLanguageLoaded;
        OnLanguageLoaded(Localization.instance);   // it may have been loaded before
    }

    protected override void OnDestroy() => Localization.StopListening(OnLanguageLoaded);

    void OnLanguageLoaded(Localization localization)
    {
        if (localization.currentLanguage == m_language) return;
        m_currentFont = Content.Load<Font>("Fonts/FNT_Normal_" + Suffix);
        OnFontChanged?.Invoke(m_currentFont);
        m_language = localization.currentLanguage;
    }
}
