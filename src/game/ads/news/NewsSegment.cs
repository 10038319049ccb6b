using static Brinefang.Counters;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>The players that a thing of the news is for. Much of it other documents ask for, too, under other names.</summary>
static class NewsSegment
{
    static readonly string[] Lists = ["ItemsOwned", "ItemsNotOwned", "SharksOwned", "SharksNotOwned", "SharksUnlocked", "SharksLocked"];

    /// <summary>Nobody looks at what children spend, nor at what those spend who don't want it.</summary>
    static readonly string[] AboutMoney = ["PayingUser", "TotalSpend", "MinIAP", "MinPromoIAP", "DaysSinceLastIAP"];

    /// <summary>Null where it is not for this player, whatever happens.</summary>
    public static Func<bool>? Read(NestedDictionary asked, string tag, NewsKind kind)
    {
        if (AboutMoney.Any(asked.ContainsKey) && !AgeGateManager.IsAdultWithAnalyticsAllowed()) return null;
        var criteria = new Record
        {
            ["MinPlayedTime"] = $"{Number("AppTime")}m",
            ["MinSharkProgression"] = Number("MaxSharkTier"),
            ["MinGameRuns"] = Number("MinGameLoops"),
            ["PayingUser"] = Pays(asked["PayingUser"]),
        };
        foreach (var list in Lists) criteria[list] = asked[list];
        var (sessions, installed, sincePurchase) = (Number("MinSessionNumber"), Number("DaysSinceInstall"), Number("DaysSinceLastIAP"));
        var (coins, gems) = (Range(asked, "CoinsBalanceRange"), Range(asked, "GemsBalanceRange"));
        var (spent, bought, offers) = (Number("TotalSpend"), Number("MinIAP"), kind.HasCriteria ? Number("MinPromoIAP") : 0);
        return () => m_SessionNum >= sessions &&
            (installed <= 0 || GetDaysSince(GameProgress.BizLogic.Past.m_firstGame) >= installed) &&
            coins.Least <= Currency.coins && Currency.coins <= coins.Most &&
            gems.Least <= Currency.gems && Currency.gems <= gems.Most &&
            Total(ETotal.TotalDollarsPurchased) >= spent && Total(ETotal.TotalPurchaseCount) >= bought &&
            NewsOfferManager.Instance.offersAlreadyPurchased.Count >= offers &&
            (sincePurchase <= 0 || (GameProgress.IAP_IsPayer() && GetDaysSince(GameProgress.BizLogic.Past.m_lastIAPDone) >= sincePurchase)) &&
            ContentCriteria.MeetsCriteria(criteria, tag);

        int Number(string key) => asked.GetInt(key, 0);
    }

    static object? Pays(object? asked) => asked switch
    {
        null or "Everyone" => null,
        bool => asked,
        "Paid" => true,
        "NotPaid" => false,
        _ => throw new FormatException($"there are no players who are '{asked}'"),
    };

    /// <summary>Written as least:most; anything else asks for nothing.</summary>
    static (int Least, int Most) Range(NestedDictionary asked, string key) =>
        asked.GetString(key, "")!.Split(':') is [var least, var most] ? (int.Parse(least), int.Parse(most)) : (int.MinValue, int.MaxValue);
}
