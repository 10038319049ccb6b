/*
 * Passes the coins and gems that a player receives to the senders, and names in enums where
 * currency and purchases come from. The two reports of collected currency share `ReportCollected`,
 * which drops zero amounts and hands the rest to `Each`, so a sender that throws doesn't interrupt
 * the caller. The other reports have empty bodies here: calling them changes no balance and no
 * counter.
 */
namespace Brinefang;

/// <summary>Where coins and gems come from, and what they are spent on.</summary>
public partial class VelkAnalytics
{
    public enum ATTRIBUTES { Boost, Bite, Speed }
    public enum ESaveMeUsing { VideoAd, Gems, AdsFreePack, ExtraLifeItem }
    public enum EIAPStoreOrigin { MenuButton, TopUpButton, StoreTabButton, SaveMeButton, OffersButton }
    public enum ETopUpOrigin { BuyShark, BuyUpgradeBite, BuyUpgradeSpeed, BuyUpgradeBoost, BuyItem, BuySaveMe, BuyCoins, BuyBattlePass }
    /// <summary>
    /// The single member is 10, so a default value of this type, which is 0, matches no name and
    /// would print as a number.
    /// </summary>
    public enum ETopUpAction { ConfirmPopup_viewed = 10 }
    /// <summary>
    /// Senders get the member's name as text, not its number. Renaming a member therefore changes
    /// what is reported, while reordering them does not change these reports.
    /// </summary>
    public enum CURRENCY_SOURCES
    {
        IAP, Video, GameRun, DailyReward, GameSparks, Mission, OfferWall, SyncNew, IAPPromoOffer, IncomingReward, ggj23_mode, magrove_mode,
        WeChatphotoReward, WeibologinReward, ClaimWeeklyCard, ClaimMonthlyCard, RealNameReward, DailyShark, Redeem, PVP, Recharge, Reward,
        exploring, shark_trial,
    }

    /// <summary>Where a purchase for real money was started.</summary>
    public enum EIAPOrigin { IAP_ShopPopup, IAP_TopUpPopup, ShopItemsPanel = 3, EndGameInterstitial, BuyBattlePass, Rix = 7 }
    public enum FreeItemSource { UpsightMarketing, GameSparks, RemoteConfig, DailyRewardManager, CrossPromotion, Other, Donation, DiscoveryPackIAP }

    /// <summary>
    /// `multiplayer` has no influence on what is sent. The balance is read from `Currency` while
    /// the report goes out, so a caller that wants the new balance in it has to credit the coins
    /// first.
    /// </summary>
    public static void ReportCoinsCollected(int amount, bool multiplayer, CURRENCY_SOURCES source) => ReportCollected("Coins", amount, static () => Currency.coins, source);
    public static void ReportGemsCollected(int amount, bool multiplayer, CURRENCY_SOURCES source) => ReportCollected("Gems", amount, static () => Currency.gems, source);

    /// <summary>
    /// `balance` is a function, not a number, so it is read only when there is something to report.
    /// It runs inside the `Each` callback, once for each sender, so an exception from it is caught
    /// there and doesn't reach the caller.
    /// </summary>
    static void ReportCollected(string kind, int amount, Func<int> balance, CURRENCY_SOURCES source)
    {
        // With 50 coins from a mission and 1250 in the purse, each sender hears "Coins", 50, 1250,
        // "Mission". An amount of 0 sends nothing; a negative amount is passed on as it is,
        // because only zero is tested for.
        if (amount != 0) Each(sender => sender.ReportCurrencyCollected(kind, amount, balance(), $"{source}"));
    }

    public static void ReportSpendGemsDuringGame(int gems) { }
    public static void ReportSaveMeUsed(int saveMeCount, ESaveMeUsing saveMeUsing, int gemsCost, bool iapDone, bool adsButtonShown, bool adsFailedToShown) { }
    public static void ReportBoughtItemWithCoins(string itemType, string itemName, int price, bool consumable, bool increaseBuyNumber, string sourceType, string? setSku) { }
    public static void ReportBoughtItemWithGems(string itemType, string itemName, int price, bool consumable, bool increaseBuyNumber, string sourceType, string? setSku) { }
    public static void ReportBoughtItemByName(string name) { }
    public static void ReportBoughtSharkWithCoins(SharkType shark, int coins, SharkDiscountsManager.SharkDiscount? discount, string sourceType) { }
    public static void ReportBoughtSharkWithGems(SharkType shark, int gems, SharkDiscountsManager.SharkDiscount? discount, string sourceType) { }
    public static void ReportBoughtAttribute(SharkType shark, string attribute, int level, int coins) { }
    public static void ReportLiveEventPrizeCollected(string eventID, string messageID, string currencyType, int currencyAmount, string virtualGood, int rewardTier) { }
    public static void ReportCollectedWithStrSource(string reward, int amount, string source) { }
    public static void ReportGiftedItem(string itemName, FreeItemSource source) { }
    public static void ReportItemStatus(ShopManager.ShopItem item, bool autoEquip) { }
    public static void ReportXmasTreePartCollected(string sku) { }
    public static void ReportDailyRewardCollected(DailyRewardManager.ERewardsCycle rewardsCycle, int day, int overallDay, int cycleLength, string currency, int amount,
        bool doubleRewardApplied, string doubleRewardSource, DailyRewardManager.EDailyRewardOrigin origin)
    { }

    /// <summary>For real money, once it is delivered.</summary>
    public static void ReportIAPPurchased(ILocalStoreProduct product, StoreTransaction transaction) { }
    public static void ReportUpsellSetup_BuyShark(SharkType shark) { }
    public static void ReportUpsellSetup_Attribute(string attribute, int coins) { }
    public static void ReportBoughtItemWithVideoView(string itemType, string itemName, bool consumable, bool multiplayer) { }
    public static void ReportUpsellSetup_SaveMe() { }
    public static void ReportTopUpFunnelStart(bool reset) { }
    public static void ReportTopUpFunnel(ETopUpAction action, ETopUpOrigin origin, string recommendedIAP, string purchasedIAP) { }
}
