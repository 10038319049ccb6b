/*
 * Reports currency earned, currency spent and purchases for real money. Spending on items, sharks,
 * attributes and rerolls, and gifts too, funnels into Sink, which builds one common set of keys;
 * SinkShark sits in front of it for sharks and adds the discount. Earnings and real-money
 * purchases go to SendEvent directly. Balances taken from Currency are read when the event is
 * built, so a caller that pays first and reports afterwards sends the balance after the purchase.
 */
namespace Brinefang;

/// <summary>Events of coins and gems that come and go, and of purchases for real money.</summary>
public sealed partial class VelkAnalyticsVado
{
    /// <summary>
    /// CurrencyBalance is the caller's figure for the one currency collected; the gem and coin
    /// balances beside it are read live, so the two can differ if the caller took its figure
    /// earlier.
    /// </summary>
    public override void ReportCurrencyCollected(string currencyType, int amount, int currencyBalance, string source) =>
        SendEvent("Economies.Currencies.Source", new()
        {
            ["Source"] = source,
            ["Currency"] = currencyType,
            ["Amount"] = amount,
            ["CurrencyBalance"] = currencyBalance,
            ["GemsBalance"] = Currency.gems,
            ["CoinsBalance"] = Currency.coins,
        });

    /// <summary>
    /// Shares its event name with the method above, but both balances come from the caller and
    /// there is no CurrencyBalance key.
    /// </summary>
    public override void ReportCurrencyCollectedWithStrSource(string source, string currency, int amount, int coinBalance, int gemBalance) =>
        SendEvent("Economies.Currencies.Source",
            new() { ["Source"] = source, ["Currency"] = currency, ["Amount"] = amount, ["GemsBalance"] = gemBalance, ["CoinsBalance"] = coinBalance });
    /// <summary>
    /// Fixes the currency to "Points" and leaves the rest to the general method, so a change to the
    /// keys there shows up here as well.
    /// </summary>
    public override void ReportCurrencyCollectedWithHonor(string source, bool isPremiumCurrency, int amount, int coinBalance, int gemBalance) =>
        ReportCurrencyCollectedWithStrSource(source, "Points", amount, coinBalance, gemBalance);
    /// <summary>
    /// Uses the same event name as Sink but sends three keys only: no virtual good, purchase number
    /// or balances.
    /// </summary>
    public override void ReportCurrenciesSinkWithStrSource(string sink, string currency, int amount) =>
        SendEvent("Economies.Currencies.Sink", new() { ["Sink"] = sink, ["Currency"] = currency, ["Amount"] = amount });

    /// <summary>
    /// The common path for spending. The amount is sent as given, with no check of sign or range.
    /// Extra pairs go in more; as a span they can't be kept beyond the call, so they are copied
    /// into the dictionary here.
    /// </summary>
    void Sink(string sink, string virtualGood, string currency, int amount, string postPurchaseFlag, params ReadOnlySpan<(string Key, object Value)> more)
    {
        // An OrderedDictionary keeps the keys in the order they are written here, which a plain
        // Dictionary doesn't promise.
        OrderedDictionary<string, object?> spent = new()
        {
            ["Sink"] = sink,
            ["VirtualGood"] = virtualGood,
            ["Currency"] = currency,
            ["BuyNumber"] = VelkAnalytics.BuyNumber,
            ["Amount"] = amount,
            ["PostPurchaseFlag"] = postPurchaseFlag,
            ["GemsBalance"] = Currency.gems,
            ["CoinsBalance"] = Currency.coins,
        };
        // Setting through the indexer appends a new key after the common ones. A key that already
        // exists gets the new value in its old place, where Add would throw.
        foreach (var (key, value) in more) spent[key] = value;
        SendEvent("Economies.Currencies.Sink", spent);
    }

    /// <summary>
    /// The comparison is exact and case-sensitive: "SaveMe" gives "Continue", "saveme" gives
    /// "Item".
    /// </summary>
    static string SinkOf(string item_type) => item_type == "SaveMe" ? "Continue" : "Item";

    public override void ReportBoughtItemWithCoins(string item_type, string item_name, int coins, string PostPurchaseFlag, string? setSku) =>
        Sink("Item", item_name, "Coins", coins, PostPurchaseFlag);
    public override void ReportBoughtItemWithGems(string item_type, string item_name, int gems, string PostPurchaseFlag, string? setSku) =>
        Sink(SinkOf(item_type), item_name, "Gems", gems, PostPurchaseFlag);
    /// <summary>
    /// A video costs no currency, so "Video" stands in the currency field with an amount of 0.
    /// </summary>
    public override void ReportBoughtItemWithVideoView(string item_type, string item_name, string PostPurchaseFlag) =>
        Sink(SinkOf(item_type), item_name, "Video", 0, PostPurchaseFlag);

    public override void ReportBoughtSharkWithCoins(string shark, int coins, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) =>
        SinkShark(shark, "Coins", coins, PostPurchaseFlag, percentageDiscounted, discountEventId);
    public override void ReportBoughtSharkWithGems(string shark, int gems, string PostPurchaseFlag, int percentageDiscounted, string discountEventId) =>
        SinkShark(shark, "Gems", gems, PostPurchaseFlag, percentageDiscounted, discountEventId);

    /// <summary>
    /// The ending of the name decides the sink: "ReefEvolved" counts as "Evolve", "Reef" as
    /// "Shark". The match is ordinal and case-sensitive, so renaming sharks can move their
    /// purchases to the other sink. The two discount pairs come last, also when the discount is 0.
    /// </summary>
    void SinkShark(string shark, string currency, int amount, string postPurchaseFlag, int percentageDiscounted, string discountEventId) =>
        Sink(shark.EndsWith("Evolved", StringComparison.Ordinal) ? "Evolve" : "Shark", shark, currency, amount, postPurchaseFlag,
            ("PercentageDiscounted", percentageDiscounted), ("DiscountEventId", discountEventId));

    /// <summary>
    /// Name, attribute and level are run together: "Reef", "Bite" and 3 give "ReefBiteLevel3".
    /// </summary>
    public override void ReportBoughtAttribute(string shark, string attribute, int level, int coins, string PostPurchaseFlag) =>
        Sink("Attribute", $"{shark}{attribute}Level{level}", "Coins", coins, PostPurchaseFlag);
    /// <summary>
    /// Nothing is paid for a gift, so the amount is 0 and the source of the gift takes the place of
    /// the currency.
    /// </summary>
    public override void ReportGiftedItem(string itemName, string source) => Sink("Item", itemName, source, 0, "");
    public override void ReportGiftedShark(string shark, string source) => Sink("Shark", shark, source, 0, "");
    public override void ReportRerollPinataWithGems(int gems) => Sink("pinata", "", "Gems", gems, "");

    /// <summary>The next one has another order.</summary>
    public override void ReportCoinsPurchased(string package_name, int coins, int dollarPrice, string spenderType, int purchaseNum, string transactionID) =>
        SendEvent("Monetisation.IAP.PurchasedIAP", new()
        {
            ["SpenderType"] = spenderType,
            ["IAPResult"] = "Succeeded",
            ["IAP"] = package_name,
            ["DollarPrice"] = dollarPrice,
            ["PurchaseNumber"] = purchaseNum,
            ["CurrencyIssued"] = "Coins",
            ["Amount"] = coins,
            ["CoinsBalance"] = Currency.coins,
            ["GemsBalance"] = Currency.gems,
            ["TransactionID"] = transactionID,
        });

    /// <summary>
    /// PurchaseNumber comes after Amount here and before CurrencyIssued for coins, so merging the
    /// two methods would change the order of keys in one of them.
    /// </summary>
    public override void ReportGemsPurchased(string package_name, int gems, int dollarPrice, string spenderType, int purchaseNum, string transactionID) =>
        SendEvent("Monetisation.IAP.PurchasedIAP", new()
        {
            ["SpenderType"] = spenderType,
            ["IAPResult"] = "Succeeded",
            ["IAP"] = package_name,
            ["DollarPrice"] = dollarPrice,
            ["CurrencyIssued"] = "Gems",
            ["Amount"] = gems,
            ["PurchaseNumber"] = purchaseNum,
            ["CoinsBalance"] = Currency.coins,
            ["GemsBalance"] = Currency.gems,
            ["TransactionID"] = transactionID,
        });

    /// <summary>
    /// The cast cuts the fraction off instead of rounding: 12.9 seconds are sent as 12.
    /// </summary>
    public override void ReportIAPTaskStart(int retry, string origin) =>
        SendEvent("Tech.IapTask.Start", new() { ["retry"] = retry, ["origin"] = origin, ["secondsSinceStartup"] = (int)Clock.ExactRealTime });

    /// <summary>
    /// secondsSinceStartup is read from the clock now, while secondsElapsed is the caller's own
    /// measurement; retry and origin repeat the keys of the start event, so the two can be matched.
    /// </summary>
    public override void ReportIAPTaskResult(int retry, string origin, int secondsElapsed, string result, string errorMessage) =>
        SendEvent("Tech.IapTask.Result", new()
        {
            ["retry"] = retry,
            ["origin"] = origin,
            ["secondsSinceStartup"] = (int)Clock.ExactRealTime,
            ["result"] = result,
            ["errorMessage"] = errorMessage,
            ["secondsElapsed"] = secondsElapsed,
        });
}
