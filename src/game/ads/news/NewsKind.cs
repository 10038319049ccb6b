namespace Brinefang;

/// <summary>What tells the kinds of news apart.</summary>
/// <param name="Name">Of the part that holds one, and before its key.</param>
/// <param name="Type">In the feed.</param>
/// <param name="Rss">Its own feed on a server that speaks RSS; empty where there is none.</param>
/// <param name="JSONVersion">The newest that can be read.</param>
/// <param name="HasCriteria">It may ask for whatever documents of the game ask for.</param>
/// <param name="Event">As reports name it.</param>
/// <param name="Memory">The preference that holds the keys of all that are counted.</param>
public sealed record NewsKind(string Name, string Type, string Rss, int JSONVersion, bool HasCriteria, VelkAnalytics.ELiveOpsEventType Event, string Memory)
{
    public static NewsKind Offer { get; } = new("Offer", "offers", "Promotion", 10, true, VelkAnalytics.ELiveOpsEventType.NewsPromotion, "ActivePromos");
    public static NewsKind Promotion { get; } = new("Promotion", "promotions", "", 7, false, VelkAnalytics.ELiveOpsEventType.NewsPromotion, "ActivePromotions");
    public static NewsKind Interstitial { get; } = new("Interstitial", "interstitials",
        "Interstitial", 10, true, VelkAnalytics.ELiveOpsEventType.NewsInterstitial, "ActiveNews");
}
