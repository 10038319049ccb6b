/*
 * Builds one log record for each gain or loss of currency and sends it through IAPCNManager.
 * Purchases of sharks and attributes arrive through the overridden Report methods, other changes
 * through RixTracking.currencyChange, and both end in roleIncomeUpdate.
 */
namespace Brinefang;

/// <summary>Tells the regional partner what players earn and spend.</summary>
public sealed class RixTrackerVessick : VelkAnalyticsEventSender
{
    const string LogId = "91", LogKey = "role-income-update";

    /// <summary>
    /// The direction lies in isIncrease alone, so count is given without a sign. remains is the
    /// balance as the caller read it.
    /// </summary>
    public static void roleIncomeUpdate(bool isIncrease, Currency.Type currency, int count, int remains, string source) =>
        IAPCNManager.Instance.sendGameInfoLog(LogId, LogKey, new OrderedDictionary<string, object?>
        {
            ["roleLevel"] = Counters.GetMaxSharkProgression(),
            ["roleVipLevel"] = 0,
            ["updateType"] = isIncrease ? "1" : "0",
            ["itemId"] = $"{currency}",
            ["itemName"] = itemName(currency),
            ["isPrecious"] = currency == Currency.Type.Coins ? "0" : "1",
            ["itemCount"] = count,
            ["remains"] = remains,
            ["custom"] = source,
        });

    /// <summary>
    /// Anything but coins and gems, points included, gets the last name.
    /// </summary>
    static string itemName(Currency.Type currency) => currency switch { Currency.Type.Coins => "金币", Currency.Type.Gems => "宝石", _ => "珍珠" };

    /// <summary>
    /// The source is run together without separators: reef, Bite and 3 give "reefBite3".
    /// </summary>
    public override void ReportBoughtAttribute(string shark, string attribute, int level, int coins, string PostPurchaseFlag) =>
        roleIncomeUpdate(false, Currency.Type.Coins, coins, Currency.coins, $"{shark}{attribute}{level}");
    public override void ReportBoughtSharkWithCoins(string shark, int coins, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) =>
        roleIncomeUpdate(false, Currency.Type.Coins, coins, Currency.coins, shark);
    public override void ReportBoughtSharkWithGems(string shark, int gems, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) =>
        roleIncomeUpdate(false, Currency.Type.Gems, gems, Currency.gems, shark);
}
