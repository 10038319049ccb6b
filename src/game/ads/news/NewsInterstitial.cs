using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>A picture of the news that fills the screen. A click on it can lead to a page.</summary>
public sealed class NewsInterstitial : NewsItem
{
    string webPageURL = "";
    Record urlParams = [];

    public string popupImageURL = "";

    /// <summary>0 for any number.</summary>
    public int maxViewsClicked;
    public int numberOfViewsClicked;

    /// <summary>Null until it has arrived.</summary>
    public Texture? texture;
    public bool imageDownloadStarted;

    /// <summary>Without a picture there is nothing to show, and children are led nowhere.</summary>
    public static bool Read(NewsInterstitial item, NestedDictionary body)
    {
        item.webPageURL = body.GetString("Interstitial.TargetURL", "")!;
        item.urlParams = body.GetDictionary("Interstitial.TargetURLParams", null) ?? [];
        var (localized, language) = ("Interstitial.LocalizedImageURL.", Localization.instance.currentLanguage);
        item.popupImageURL = body.GetString(localized + language, null)
            ?? body.GetString(localized + language.Replace(' ', '\u00A0'), null) ?? body.GetString("Interstitial.DefaultImageURL", "")!;
        item.maxViewsClicked = body.GetInt("Display.MaxViewsClicked", 0);
        item.numberOfViewsClicked = Preferences.GetInt(item.sku + "NumViewsClicked");
        return item.zone != "" && (item.webPageURL == "" || (IsSafe(item.webPageURL) && !AgeGateManager.IsUserAChild())) &&
            (IsSafe(item.popupImageURL) || (ServerAddresses.Instance.News == "" && item.popupImageURL.StartsWith('/')));
    }

    static bool IsSafe(string address) => address.StartsWith("https://", StringComparison.OrdinalIgnoreCase);

    /// <summary>Empty where a click leads nowhere.</summary>
    public string GetWebPageURL()
    {
        if (webPageURL == "" || urlParams.Count == 0) return webPageURL;
        var profile = VadoManager.VadoProfileID is { Length: > 0 } id ? id : "unknown";
        return webPageURL + (webPageURL.Contains('?') ? '&' : '?') +
            string.Join('&', urlParams.Select(one =>
                $"{Uri.EscapeDataString(one.Key)}={Uri.EscapeDataString($"{one.Value}".Replace("<VadoProfileID>", profile))}"));
    }
}
