/*
 * Gathers the facts that go along with a letter to support. CustomIssueFields reads counters,
 * cloud save, language and device anew at each call and returns them in a fixed order.
 * Popup_Ticket joins the fields as text, so IssueField.ToString decides what the player sees and
 * what the letter says.
 */
namespace Brinefang;

/// <summary>What support learns about the game, its player and the device. No token, no name, no folder.</summary>
public static class CSTSManager
{
    const string FallbackLanguage = "en";

    /// <summary>
    /// Compared exactly, so a code such as "pt-br" is not found and is reported as "en".
    /// </summary>
    static readonly string[] SupportedLanguages =
    [
        "ar", "cs", "da", "de", "en", "es", "fi", "fr", "hu", "id", "it", "ja", "ko", "nl", "no", "pl", "pt", "ru", "sv", "th", "tr", "vi", "zh-hant", "zh",
    ];

    /// <summary>A field of support's form.</summary>
    public sealed record IssueField(string Key, string Type, object Value)
    {
        /// <summary>
        /// The label comes from the key: "country" looks up SUPPORT_FACT_COUNTRY, so a new field
        /// needs such a text. Booleans become yes or no, and an empty value a dash.
        /// </summary>
        public override string ToString() => Localization.Format("SUPPORT_FACT", Localization.Get($"SUPPORT_FACT_{Key.ToUpperInvariant()}"), Value switch
        {
            bool yes => Localization.Get(yes ? "SUPPORT_FACT_YES" : "SUPPORT_FACT_NO"),
            "" => "—",
            _ => Value,
        });
    }

    /// <summary>Three of them are part of the form, but this game has nothing to say there.</summary>
    public static IReadOnlyList<IssueField> CustomIssueFields()
    {
        // Any amount above zero counts; the one result fills both "iap" and "payer".
        var isPayer = Counters.Total(Counters.ETotal.TotalDollarsPurchased) > 0;
        var cloudUser = King._PersistenceManager.IsCloudSaveActive ? King._PersistenceManager.mCloudUserID : "CloudSaveNotEnabled";
        return
        [
            new("country", "singleline", CountryLocator.Instance.mCountry.ToLowerInvariant()),
            new("user_language", "dropdown", SupportedLanguages.Contains(Localization.GetLanguageCode()) ? Localization.GetLanguageCode() : FallbackLanguage),
            new("vadoid", "singleline", VadoManager.VadoProfileID),
            new("iap", "checkbox", isPayer),
            new("payer", "checkbox", isPayer),
            new("ingameid", "singleline", $"VadoProfileID({VadoManager.VadoProfileID})"),
            new("fbid", "singleline", ""),
            new("bundleid", "singleline", ""),
            new("game", "dropdown", "Brinefang"),
            new("progression", "singleline", ""),
            new("platform", "singleline", Device.Profile.Name),
            new("osversion", "singleline", Device.Profile.OsText),
            new("device", "singleline", Device.Profile.Manufacturer),
            new("model", "singleline", Device.Profile.Model),
            new("misc", "multiline", $"CloudSaveID({cloudUser}),store(GooglePlay)"),
        ];
    }
}
