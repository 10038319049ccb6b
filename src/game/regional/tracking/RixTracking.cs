namespace Brinefang;

/// <summary>Tells the regional trackers what players do.</summary>
[Pending("nobody is told")]
public class RixTracking
{
    public static void saveMe(int gemAmount) { }
    public static void currencyChange(Currency.Type kind, int amount, VelkAnalytics.CURRENCY_SOURCES source) { }
    public static void economySink(string sink, string virtualGood, string currency, int buyNumber, int amount) { }
    public static void spendPoint(int point, string virtualGood, string purchaseFlag) { }
    public static void earnPoint(int point) { }

    public static void IAPPackClick(string AnalyticsName, string context, string actionName) { }
    public static void IAPPurchased(ILocalStoreProduct product, StoreTransaction transaction) { }
    public static void purchasedRandomPack(string analytics, int gems) { }
    public static void findTreasure() { }
    public static void redeem(string code) { }

    public static void sharkObtained(SharkType sharkType, string source) { }
    public static void evolutionClick(string shark) { }
    public static void trial(string trialType, string currentType, int amount, int currentGold, int currentGem, string shark) { }

    public static void entrancePVP(string from) { }
    public static void pvpMatchMakingSuccess() { }
    public static void entrancePointShop(string from) { }
    public static void clickBuyPointShopItem(string item) { }
    public static void clickWantPoint(string from) { }

    public static void dailyMissionClick() { }
    public static void dailyMissionOffline() { }
    public static void dailyMissionCompleted(string dmid) { }

    public static void exploring(MissionData mission) { }
    public static void exploreClaim(MissionData mission, string rewardTier) { }

    public static void crossPromotionOpen() { }
    public static void crossPromotionInstall() { }
    public static void crossPromotionClaim() { }
    public static void crossPromotionRun() { }

    public static void rateMeShown() { }
    public static void survey() { }

    public static void playerInfo(string channelName, int playerAge) { }
    public static void iapLimit(string productAnalyticsName, int price, string reason) { }
    public static void timeLimited(string reasonLimited) { }
    public static void kitOfflineExit() { }
    public static void kitOfflineRetry() { }
    public static void guestClick() { }
    public static void guestStart(int duration) { }
    public static void guestEnd(int duration) { }
    public static void authFail(string type) { }
}
