using System.Globalization;
using System.Text.RegularExpressions;

namespace Brinefang;

/// <summary>
/// Texts by key, in simplified Chinese. Each subsystem writes its own file below `Languages/Simplified Chinese`: a key,
/// an equals sign and the text on each line.
/// </summary>
public partial class Localization : Component
{
    /// <summary>This edition knows no other.</summary>
    public const string OnlyLanguage = "Simplified Chinese";
    const string Folder = "Languages/", PreferenceKey = "Language";

    static readonly PerSession<Localization?> mInst = new();

    readonly Dictionary<string, string> mDictionary = [];
    readonly HashSet<string> complainedAbout = [];   // one line for each key is enough
    string mLanguage = "";

    public event Action<Localization>? LocalizationChanged;

    public static Localization instance
    {
        get
        {
            if (!Alive(mInst.Value)) new SceneObject("_EmptyLocalization").Add<Localization>();
            return mInst.Value!;
        }
    }

    /// <summary>For what goes; unlike `instance` it makes none.</summary>
    public static void StopListening(Action<Localization> listener)
    {
        if (Alive(mInst.Value)) mInst.Value.LocalizationChanged -= listener;
    }

    /// <summary>Whatever is asked for, this edition speaks simplified Chinese.</summary>
    public string currentLanguage
    {
        get
        {
            if (mLanguage == "") Load();
            return mLanguage;
        }
        set => Load();
    }

    public CultureInfo CurrentCultureInfo => Texts.Culture;

    public static string GetLanguageCode() => "zh-cn";
    public static bool IsSpecialLanguage() => true;
    public static bool IsLanguage_TraditionalChinese() => false;

    /// <summary>A key without a text gives itself.</summary>
    public static string Get(string? key)
    {
        if (string.IsNullOrEmpty(key)) return "";
        var texts = instance;
        if (texts.mDictionary.Count == 0) texts.Load();
        return ReplaceColorTags(texts.mDictionary.TryGetValue(key, out var text) ? text : texts.Missing(key));
    }

    /// <summary>Some callers bring a finished text in place of a key; only what looks like a key is missed.</summary>
    string Missing(string key)
    {
        if (LikeAKey().IsMatch(key) && complainedAbout.Add(key)) Log.Warning($"There is no text {key} in {Folder}{OnlyLanguage}");
        return key;
    }

    [GeneratedRegex("^[A-Z0-9]+(_[A-Z0-9]+)+$")]
    private static partial Regex LikeAKey();

    /// <summary>The text with its places filled. A text with a wrong place stays as it is, with one error line.</summary>
    public static string Format(string key, params object?[] values)
    {
        var text = Get(key);
        try { return string.Format(Texts.Culture, text, values); }
        catch (FormatException)
        {
            if (instance.complainedAbout.Add(key))
                VelkLogger.LogError($"The text {key} in {Folder}{OnlyLanguage} can't take {values.Length} values: {text}");
            return text;
        }
    }

    /// <summary>Things one after the other, as this language does it.</summary>
    public static string List(IEnumerable<string> things) => string.Join(Get("LIST_COMMA"), things);

    /// <summary>"[FF8000]word[-]" becomes the markup of labels.</summary>
    public static string ReplaceColorTags(string text)
    {
        if (!text.Contains('[')) return text;
        text = text.Replace("[-]", "</color>");
        for (var at = text.IndexOf('['); at >= 0; at = text.IndexOf('[', at + 1))
        {
            var end = text.IndexOf(']', at);
            if (end < 0) break;
            if (end != at + 7 || !uint.TryParse(text.AsSpan(at + 1, 6), NumberStyles.AllowHexSpecifier, null, out _)) continue;
            text = text.Replace(text[at..(end + 1)], $"<color=#{text[(at + 1)..end]}>");
        }
        return text;
    }

    /// <summary>Replaces keys written as #{KEY}# inside a text. A second # in front of one keeps it from that.</summary>
    public static string PopulateTidsInsideText(string text) =>
        EmbeddedKey().Replace(text, found => found.Groups["key"] is { Success: true } key ? Get(key.Value) : found.Value);

    [GeneratedRegex(@"#\{(?<key>[0-z]*)\}#|#[^{]")]
    private static partial Regex EmbeddedKey();

    protected override void OnCreate()
    {
        if (Alive(mInst.Value) && mInst.Value != this)
        {
            Destroy(Object);
            return;
        }
        mInst.Value = this;
        Object.StayOnLoad();
    }

    void Load()
    {
        if (mLanguage != "" && mDictionary.Count > 0) return;
        foreach (var file in Content.List(Folder + OnlyLanguage)) Read(Content.Text(file)!);
        if (mDictionary.Count == 0)
        {
            if (complainedAbout.Add(OnlyLanguage)) VelkLogger.LogError($"There are no texts in {Folder}{OnlyLanguage}");
            Preferences.Delete(PreferenceKey);
            return;
        }
        mLanguage = OnlyLanguage;
        Preferences.Set(PreferenceKey, mLanguage);
        LocalizationChanged?.Invoke(this);
    }

    void Read(string texts)
    {
        foreach (var line in texts.Split('\r', '\n'))
        {
            var cut = line.IndexOf('=');
            if (cut < 0) continue;
            var (key, value) = (line[..cut].Trim(), line[(cut + 1)..].Trim());
            if (key != "" && value != "") mDictionary[key] = value.Replace("\\n", "\n");
        }
    }
}
