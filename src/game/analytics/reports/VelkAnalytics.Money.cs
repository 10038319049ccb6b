/*
 * Reports the game's money: coins and gems gained and spent, goods and sharks bought or given, and
 * store purchases for real money. The methods shape their arguments into names and numbers and
 * hand them to the senders through Each; the collecting and sink methods drop amounts of zero.
 * Buying inside the game can also raise BuyNumber, which is done before the report goes out. Coins
 * and gems from a run are booked in SharkTotals too, using the level's start and spending kept in
 * Run, so they must be told before the next run replaces those notes. Waits for the store are
 * timed by task number.
 */
namespace Brinefang;

/// <summary>Where coins and gems come from, and what they are spent on; and purchases for real money.</summary>
public partial class VelkAnalytics
{
    public enum ATTRIBUTES { Boost, Bite, Speed }

    /// <summary>
    /// The names themselves are sent, so renaming a member changes the reports. GameRun is treated
    /// apart: its amounts are also booked for the shark.
    /// </summary>
    public enum CURRENCY_SOURCES
    {
        IAP, Video, GameRun, DailyReward, GameSparks, Mission, OfferWall, SyncNew, IAPPromoOffer, IncomingReward, ggj23_mode, magrove_mode,
        WeChatphotoReward, WeibologinReward, ClaimWeeklyCard, ClaimMonthlyCard, RealNameReward, DailyShark, Redeem, PVP, Recharge, Reward,
        exploring, shark_trial,
    }

    /// <summary>Where a purchase for real money was started.</summary>
    public enum EIAPOrigin { IAP_ShopPopup, IAP_TopUpPopup, ShopItemsPanel = 3, EndGameInterstitial, BuyBattlePass, Rix = 7 }
    public enum EIAPTaskOrigin { app_started, open_store, open_topUp, make_purchase }
    public enum FreeItemSource { UpsightMarketing, GameSparks, RemoteConfig, DailyRewardManager, CrossPromotion, Other, Donation, DiscoveryPackIAP }

    // Collected. `Currency` tells it, wherever it comes from.

    public static void ReportCoinsCollected(int amount, bool multiplayer, CURRENCY_SOURCES source)
    {
        if (amount == 0) return;
        Each(sender => sender.ReportCurrencyCollected("Coins", amount, Currency.coins, $"{source}"));
        // The shark gets the whole run's amount, the level just what came since it began. Coins
        // spent in that level are added back, so that spending doesn't lower what it earned: with
        // 500 at the end, 300 when the level began and 50 spent since, the shark gets 500 and the
        // level 250.
        if (source == CURRENCY_SOURCES.GameRun) Book(SharkTotals.Count.CoinsCollected, amount, amount - Run.LevelBegan.Coins + Run.m_GameLevelCoinsSpent);
    }

    public static void ReportGemsCollected(int amount, bool multiplayer, CURRENCY_SOURCES source)
    {
        if (amount == 0) return;
        Each(sender => sender.ReportCurrencyCollected("Gems", amount, Currency.gems, $"{source}"));
        if (source == CURRENCY_SOURCES.GameRun) Book(SharkTotals.Count.GemsCollected, amount, amount - Run.LevelBegan.Gems + Run.m_GameLevelGemsSpent);
    }

    /// <summary>
    /// Adds to both totals in place, through the references that Of returns. ActiveShark and
    /// SharkGrowthLevel are read at this moment, so the shark of the run must still be the active
    /// one.
    /// </summary>
    static void Book(SharkTotals.Count money, int inRun, int inLevel)
    {
        SharkTotals.Of(ActiveShark, money) += inRun;
        SharkTotals.Of(ActiveShark, SharkGrowthLevel, money) += inLevel;
    }

    /// <summary>For sources that have names of their own.</summary>
    public static void ReportCollectedWithStrSource(string reward, int amount, string source)
    {
        // Both balances go along whatever the reward is, so this serves other currencies as well.
        if (amount != 0) Each(sender => sender.ReportCurrencyCollectedWithStrSource(source, reward, amount, Currency.coins, Currency.gems));
    }

    public static void ReportCoinsCollectedWithStrSource(int coins, string source) => ReportCollectedWithStrSource("Coins", coins, source);
    public static void ReportGemsCollectedWithStrSource(int gems, string source) => ReportCollectedWithStrSource("Gems", gems, source);
    public static void ReportOtherCollectedWithStrSource(int amount, string currency, string source) => ReportCollectedWithStrSource(currency, amount, source);

    public static void ReportHonorsCollected(int honors, string source)
    {
        if (honors != 0) Each(sender => sender.ReportCurrencyCollectedWithHonor(source, isPremiumCurrency: true, honors, Currency.coins, Currency.gems));
    }

    // Spent

    public static void ReportSinkWithStrSource(int amount, string currency, string source)
    {
        if (amount != 0) Each(sender => sender.ReportCurrenciesSinkWithStrSource(source, currency, amount));
    }

    public static void reportSpendPoint(int points, string virtualGood) => RixTracking.spendPoint(points, virtualGood, PostPurchaseFlag);
    /// <summary>
    /// Sends nothing. The sum stays in the run's notes until ReportSharkLevelUp sets it to zero or
    /// a new run starts, and ReportCoinsCollected uses it to book the level.
    /// </summary>
    public static void ReportSpendCoinsDuringGame(int coins) => Run.m_GameLevelCoinsSpent += coins;
    public static void ReportSpendGemsDuringGame(int gems) => Run.m_GameLevelGemsSpent += gems;

    public static void ReportBoughtItemWithCoins(string itemType, string itemName,
        int price, bool consumable, bool increaseBuyNumber, string sourceType, string? setSku)
    {
        if (increaseBuyNumber) BuyNumber++;
        Each(sender => sender.ReportBoughtItemWithCoins(itemType, itemName, price, PostPurchaseFlag, setSku));
        // The balance is what the inventory holds now plus this one, so the call belongs before
        // the item is added: 2 held are told as 3.
        ReportVirtualGoodEarned(price, itemName, "Coins", itemType, King._Instance._InventoryManager.GetItemQuantity(itemName) + 1, sourceType, setSku);
    }

    public static void ReportBoughtItemWithGems(string itemType, string itemName,
        int price, bool consumable, bool increaseBuyNumber, string sourceType, string? setSku)
    {
        if (increaseBuyNumber) BuyNumber++;
        Each(sender => sender.ReportBoughtItemWithGems(itemType, itemName, price, PostPurchaseFlag, setSku));
        ReportVirtualGoodEarned(price, itemName, "Gems", itemType, King._Instance._InventoryManager.GetItemQuantity(itemName) + 1, sourceType, setSku);
    }

    /// <summary>
    /// A video counts as a purchase without asking the caller, and no earned good is reported for
    /// it.
    /// </summary>
    public static void ReportBoughtItemWithVideoView(string itemType, string itemName, bool consumable, bool multiplayer)
    {
        BuyNumber++;
        Each(sender => sender.ReportBoughtItemWithVideoView(itemType, itemName, PostPurchaseFlag));
    }

    /// <summary>
    /// The name is turned into a key first: "Mega Bite" goes out as "mega_bite".
    /// </summary>
    public static void ReportBoughtItemByName(string name)
    {
        BuyNumber++;
        Each(sender => sender.ReportBoughtItemByName(name.ToLowerInvariant().Replace(' ', '_'), GetSpenderType(), PostPurchaseFlag));
    }

    /// <summary>
    /// For purchases, amount is the price and source the currency paid; how many are held
    /// afterwards is in virtualGoodBalance.
    /// </summary>
    public static void ReportVirtualGoodEarned(int amount, string item, string source,
        string type, int virtualGoodBalance, string sourceType, string? setSku) =>
        Each(sender => sender.ReportVirtualGoodEarned(amount, item, source, type, virtualGoodBalance, sourceType, setSku));

    /// <summary>
    /// One purchase makes three reports: RixTracking hears of the shark first, then the senders get
    /// the sale with its discount, then the shark as a good with a balance of 1. The sale uses
    /// NameOf, the good the plain enum name.
    /// </summary>
    public static void ReportBoughtSharkWithCoins(SharkType shark, int coins, SharkDiscountsManager.SharkDiscount? discount, string sourceType)
    {
        RixTracking.sharkObtained(shark, "BuyWithCoins");
        BuyNumber++;
        Each(sender => sender.ReportBoughtSharkWithCoins(NameOf(shark), coins, PostPurchaseFlag, Percent(discount?.coinsDiscount), EventOf(discount)));
        ReportVirtualGoodEarned(coins, $"{shark}", "Coins", "Shark", 1, sourceType, setSku: null);
    }

    public static void ReportBoughtSharkWithGems(SharkType shark, int gems, SharkDiscountsManager.SharkDiscount? discount, string sourceType)
    {
        RixTracking.sharkObtained(shark, "BuyWithGems");
        BuyNumber++;
        Each(sender => sender.ReportBoughtSharkWithGems(NameOf(shark), gems, PostPurchaseFlag, Percent(discount?.gemsDiscount), EventOf(discount)));
        ReportVirtualGoodEarned(gems, $"{shark}", "Gems", "Shark", 1, sourceType, setSku: null);
    }

    /// <summary>
    /// Rounds to hundredths of a percent, then cuts to a whole percent by integer division, as the
    /// cast binds before the slash: 0.29 gives 2900 and then 29, 0.125 gives 1250 and then 12. No
    /// discount gives 0.
    /// </summary>
    static int Percent(float? share) => (int)MathF.Round((share ?? 0) * 10000) / 100;   // 0.29 is a little less
    /// <summary>
    /// Keeps "none", no discount at all, apart from "unknown", a discount that names no event.
    /// </summary>
    static string EventOf(SharkDiscountsManager.SharkDiscount? discount) => discount is null ? "none" : discount.eventID is { Length: > 0 } id ? id : "unknown";

    public static void ReportBoughtAttribute(SharkType shark, string attribute, int level, int coins)
    {
        // A level got for nothing is still reported but doesn't count as a purchase.
        if (coins > 0) BuyNumber++;
        Each(sender => sender.ReportBoughtAttribute(NameOf(shark), attribute, level, coins, PostPurchaseFlag));
    }

    public static void ReportGiftedItem(string itemName, FreeItemSource source) => Each(sender => sender.ReportGiftedItem(itemName, $"{source}"));
    public static void ReportGiftedShark(SharkType shark, FreeItemSource source) => Each(sender => sender.ReportGiftedShark($"{shark}", $"{source}"));

    // For real money

    /// <summary>Once it is delivered and counted.</summary>
    public static void ReportIAPPurchased(ILocalStoreProduct product, StoreTransaction transaction)
    {
        RixTracking.IAPPurchased(product, transaction);
        var offer = product.RemoteProductInfo;
        Each(sender => sender.ReportIAPPurchased(transaction.TransactionId,
            transaction.ProductIdentifier, offer?.CurrencyCode ?? "", (float)(offer?.Price ?? 0)));
        var (name, dollars, id) = (product.AnalyticsName, product.UsdPriceEstimation, transaction.TransactionId);
        // Purchases made before this one. The total must already include it: 1 gives 0, which
        // marks the first purchase, while a total not yet raised would give -1 and the
        // first-purchase report would be missed.
        var before = Counters.Total(Counters.ETotal.TotalPurchaseCount) - 1;
        if (product is CoinsLocalStoreProduct { NumCoins: var coins })
        {
            Each(sender => sender.ReportCoinsPurchased(name, coins, dollars, GetSpenderType(), before, id));
            Each(sender => sender.ReportCurrencyCollected("Coins", coins, Currency.coins, $"{CURRENCY_SOURCES.IAP}"));
            if (before == 0) Each(sender => sender.ReportFirstPurchaseCoins(name, $"{coins}", dollars, GetSpenderType(), "0"));
        }
        else if (product is GemsLocalStoreProduct { NumGems: var gems })
        {
            Each(sender => sender.ReportGemsPurchased(name, gems, dollars, GetSpenderType(), before, id));
            Each(sender => sender.ReportCurrencyCollected("Gems", gems, Currency.gems, $"{CURRENCY_SOURCES.IAP}"));
            if (before == 0) Each(sender => sender.ReportFirstPurchaseGems(name, $"{gems}", dollars, GetSpenderType(), "0"));
        }
    }

    /// <summary>The store has closed the purchase. One that an earlier start began has lost its origin.</summary>
    public static void ReportPlayerIAP(ILocalStoreProduct product, StoreTransaction transaction,
        string confirmationTransactionId, (EIAPOrigin Origin, string? Offer)? begun)
    {
        // The first arm that fits wins, so coins bought through an offer are a "PromoPack" and
        // without one a "ShopPack". A purchase whose beginning isn't known has the origin
        // "Unknown".
        var (offer, pack) = (product.RemoteProductInfo, product switch
        {
            _ when begun?.Offer is not null => "PromoPack",
            CoinsLocalStoreProduct or GemsLocalStoreProduct => "ShopPack",
            AdsFreeOfferLocalStoreProduct => "AdsFreePack",
            _ => "Unknown",
        });
        Each(sender => sender.ReportPlayerIAP(transaction.TransactionId, confirmationTransactionId, transaction.ProductIdentifier, offer?.CurrencyCode ?? "",
            (float)(offer?.Price ?? 0), pack, begun?.Offer ?? "", begun is { Origin: var origin } ? $"{origin}" : "Unknown"));
    }

    // How long the store lets players wait

    [PerSession] static partial int mIapTaskRetry { get; set; }
    /// <summary>
    /// Start times by task number: ReportIAPTaskStart puts one in, ReportIAPTaskResult takes it
    /// out.
    /// </summary>
    static readonly PerSession<Dictionary<int, double>> mIapTaskLastTimeSinceStartup = new(static () => []);

    /// <summary>Gives the number that the result is told with.</summary>
    public static int ReportIAPTaskStart(EIAPTaskOrigin origin)
    {
        // Takes the number before the counter moves on, so that waits which overlap in one session
        // are kept apart.
        var task = mIapTaskRetry++;
        mIapTaskLastTimeSinceStartup.Value[task] = Clock.ExactRealTime;
        Each(sender => sender.ReportIAPTaskStart(task, $"{origin}"));
        return task;
    }

    /// <summary>`error` names no folder.</summary>
    public static void ReportIAPTaskResult(EIAPTaskOrigin origin, string result, int task, string? error = null)
    {
        // Taking the start out means that a task is timed once: a second result for it, or a
        // number that was never given out, reports -1. Part seconds are cut off, so 4.7 becomes 4.
        var seconds = mIapTaskLastTimeSinceStartup.Value.Remove(task, out var start) ? (int)(Clock.ExactRealTime - start) : -1;
        Each(sender => sender.ReportIAPTaskResult(task, $"{origin}", seconds, result, error ?? "no-msg"));
    }
}
