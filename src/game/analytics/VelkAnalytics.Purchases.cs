namespace Brinefang;

/// <summary>Where coins and gems come from, and what they are spent on.</summary>
public partial class VelkAnalytics
{
    public enum ATTRIBUTES { Boost, Bite, Speed }
    public enum ESaveMeUsing { VideoAd, Gems, AdsFreePack, ExtraLifeItem }
    public enum EIAPStoreOrigin { MenuButton, TopUpButton, StoreTabButton, SaveMeButton, OffersButton }
    public enum ETopUpOrigin { BuyShark, BuyUpgradeBite, BuyUpgradeSpeed, BuyUpgradeBoost, BuyItem, BuySaveMe, BuyCoins, BuyBattlePass }
    public enum ETopUpAction { ConfirmPopup_viewed = 10 }
    public enum CURRENCY_SOURCES { IAP, GameRun, DailyReward, IncomingReward, shark_trial }

    public static void ReportCoinsCollected(int amount, bool multiplayer, CURRENCY_SOURCES source) { }
    public static void ReportGemsCollected(int amount, bool multiplayer, CURRENCY_SOURCES source) { }
    public static void ReportSpendGemsDuringGame(int gems) { }
    public static void ReportSaveMeUsed(int saveMeCount, ESaveMeUsing saveMeUsing, int gemsCost, bool iapDone, bool adsButtonShown, bool adsFailedToShown) { }
    public static void ReportBoughtItemWithGems(string itemType, string itemName, int price, bool consumable, bool increaseBuyNumber, string sourceType, string? setSku) { }
    public static void ReportBoughtItemWithVideoView(string itemType, string itemName, bool consumable, bool multiplayer) { }
    public static void ReportUpsellSetup_SaveMe() { }
    public static void ReportTopUpFunnelStart(bool reset) { }
    public static void ReportTopUpFunnel(ETopUpAction action, ETopUpOrigin origin, string recommendedIAP, string purchasedIAP) { }
}
