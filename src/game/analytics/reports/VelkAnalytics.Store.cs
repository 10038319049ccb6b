/*
 * Turns what the player does in the store, the shops and the daily rewards into reports, which go
 * through `Each` to the senders with enums written as their names. State kept per session links
 * calls: the way into the store and its openings, the upsell funnel, the number of the top-up try
 * and the entries into the item shop. NoteStore has to run before a product action is reported, as
 * that report reads what it stored. An upsell goes from a setup method to ReportUpsellBegin and
 * then to ReportUpsellAction.
 */
namespace Brinefang;

/// <summary>Reports of the store and the shops: what the player looks at, and how far they go when they are short of money.</summary>
public partial class VelkAnalytics
{
    /// <summary>
    /// The order is a rule: ReportUpsellAction compares these values and lets only a greater one
    /// through, so a new step must stand where it happens.
    /// </summary>
    public enum EUpsellAction { None, PopupShown, PurchaseStart, PurchaseCompleted }
    public enum EIAPStoreOrigin { MenuButton, TopUpButton, StoreTabButton, SaveMeButton, OffersButton }
    public enum EIAPStoreAction { Available, View, Click, PurchaseFailed, PurchaseSuccess }
    public enum EIAPStoreKey { Gems, Coins, VideoAds_Reward, AdsFreeOffer_Purchase, AdsFreeOffer_Claim, Offers }
    public enum EIAPPackAction { Clicked, Purchased }
    public enum ETopUpOrigin { BuyShark, BuyUpgradeBite, BuyUpgradeSpeed, BuyUpgradeBoost, BuyItem, BuySaveMe, BuyCoins, BuyBattlePass }

    /// <summary>The tens are its steps.</summary>
    public enum ETopUpAction
    {
        /// <summary>
        /// Members without a number count on from the one before: TopUpPopup_viewed is 21,
        /// TopUpPopup_purchased 31, StorePopup_viewed 32 and StorePopup_purchased 41. A new member
        /// must stay within its ten, or its report shows another step.
        /// </summary>
        ConfirmPopup_viewed = 10, ConfirmPopup_closed = 20, TopUpPopup_viewed, TopUpPopup_closed = 30, TopUpPopup_purchased, StorePopup_viewed,
        StorePopup_closed = 40, StorePopup_purchased,
    }

    public enum ViewedItemPopupAction { Open, Purchased, Closed, ClickForMoreCurrency }

    public const string SHARK_POPUP_ACTION_VIEW = "View", SHARK_POPUP_ACTION_CONFIRM = "Confirmation", SHARK_POPUP_ACTION_CHECK_BOX = "CheckBox",
        SHARK_POPUP_ACTION_CLOSE = "Close", SHARK_POPUP_ACTION_DIRECT = "Direct_Confirmation";

    // The store

    /// <summary>How it was opened last, and how often it was.</summary>
    [PerSession] static partial EIAPStoreOrigin mIAPStoreOrigin { get; set; }
    [PerSession] static partial int mIAPStoreOpennedCount { get; set; }

    /// <summary>Its screen was set up, also for another tab; that leaves the way by which the player came.</summary>
    public static void NoteStore(EIAPStoreOrigin origin)
    {
        // Opened by OffersButton and then set up again for another tab, the store keeps
        // OffersButton as its origin, while the count has gone up by two.
        if (origin != EIAPStoreOrigin.StoreTabButton) mIAPStoreOrigin = origin;
        mIAPStoreOpennedCount++;
    }

    public static void ReportIAPStoreEntry(EIAPStoreOrigin origin, string tab) => Each(sender => sender.ReportIAPStoreEntry($"{origin}", tab));
    /// <summary>
    /// Origin and count aren't parameters: they are those of the last NoteStore, so that call has
    /// to come first.
    /// </summary>
    public static void ReportIAPStoreProductAction(EIAPStoreAction action, EIAPStoreKey key, string productId) =>
        Each(sender => sender.ReportIAPStoreProductAction($"{action}", $"{key}", productId, $"{mIAPStoreOrigin}", mIAPStoreOpennedCount));
    public static void ReportIAPShopTime(string previousScreen, string currentScreen, float seconds, int minFps, int maxFps, int averageFps) =>
        Each(sender => sender.ReportIAPShopTime(previousScreen, currentScreen, seconds, minFps, maxFps, averageFps));
    public static void ReportIAPPackAction(EIAPPackAction action, string productId) => Each(sender => sender.ReportIAPPackAction($"{action}", productId));

    // Short of money: first what the player wanted, then each further step once

    public sealed record UpsellFunnel(string Source = "UNDEFINED", string Item = "UNDEFINED",
        string Currency = "", int Amount = 0, EUpsellAction Reached = EUpsellAction.None);

    static readonly PerSession<UpsellFunnel> upsell = new(static () => new());
    static UpsellFunnel Upsell { get => upsell.Value; set => upsell.Value = value; }

    /// <summary>
    /// Reached goes back to None, which lets the steps be reported anew. Currency and Amount stay
    /// those of the last funnel until ReportUpsellBegin sets them.
    /// </summary>
    static void ReportUpsellSetup(string source, string item) => Upsell = Upsell with { Source = source, Item = item, Reached = EUpsellAction.None };
    public static void ReportUpsellSetup_BuyShark(SharkType shark) => ReportUpsellSetup("Shark", $"{shark}");
    public static void ReportUpsellSetup_Attribute(string attribute, int coins) => ReportUpsellSetup("SharkAttribute", attribute);
    public static void ReportUpsellSetup_Item(string item) => ReportUpsellSetup("Item", item);
    public static void ReportUpsellSetup_SaveMe() => ReportUpsellSetup("SaveMe", "SaveMe");

    /// <summary>
    /// Currency and amount are stored first, because the report reads them from the record. A
    /// second begin without a new setup reports no popup, but its amount goes into the later steps.
    /// </summary>
    public static void ReportUpsellBegin(bool gems, int missing)
    {
        Upsell = Upsell with { Currency = gems ? "Gems" : "Coins", Amount = missing };
        ReportUpsellAction(EUpsellAction.PopupShown);
    }

    public static void ReportUpsellAction(EUpsellAction action)
    {
        // After PurchaseStart a further PopupShown or PurchaseStart is dropped. Steps may be left
        // out: PurchaseCompleted straight after PopupShown is reported, and a PurchaseStart that
        // comes after it is not.
        if (action <= Upsell.Reached) return;
        // The new state is stored before the senders are called. The discarded part is Reached,
        // which now equals `action`.
        var (source, item, currency, amount, _) = Upsell = Upsell with { Reached = action };
        Each(sender => sender.ReportUpsell(source, $"{action}", item, currency, amount));
    }

    /// <summary>The number of the try.</summary>
    [PerSession(1)] static partial int mTopUpAttent { get; set; }

    /// <summary>
    /// A reset makes it try 1; otherwise the number goes on, say from 1 to 2. The funnel reports
    /// carry it until the next start.
    /// </summary>
    public static void ReportTopUpFunnelStart(bool reset) => mTopUpAttent = reset ? 1 : mTopUpAttent + 1;

    /// <summary>Only where the popup with one recommended pack is used.</summary>
    public static void ReportTopUpFunnel(ETopUpAction action, ETopUpOrigin origin, string recommendedIAP, string purchasedIAP)
    {
        // Division of whole numbers gives the step: StorePopup_viewed is 32, so it is sent as
        // "3-StorePopup_viewed".
        if (PopupManager.Instance.mPopupTopUpEnabled)
            Each(sender => sender.ReportTopUpFunnel($"{(int)action / 10}-{action}", $"{origin}", mTopUpAttent, recommendedIAP, purchasedIAP));
    }

    // Sharks and things

    public static void ReportBuySharkPopup(SharkType shark,
        SharkDiscountsManager.SharkDiscount? discount, CurrencyManager.ECurrencyType currency, string action)
    {
        // The price is asked for in the currency that the same report names, so the two belong
        // together.
        var price = BuyingProgress.PriceOf(Sharks.GetStats(shark), discount, gems: currency == CurrencyManager.ECurrencyType.Gems);
        Each(sender => sender.ReportBuySharkPopup($"{shark}", $"{currency}", price,
            BuyingProgress.m_dontAskConfirmBuy ? "ON" : "OFF", action, discount is not null));
    }

    /// <summary>
    /// A type given by the caller wins over the item's own.
    /// </summary>
    public static void ReportViewedItemPopUp(ShopManager.ShopItem item, ViewedItemPopupAction action, string? setSku = null, string? type = null) =>
        Each(sender => sender.ReportViewedItemPopUp(item.id, type ?? $"{item.itemtype}", $"{action}", Percent(item.FakeDiscount), setSku));

    [PerSession] static partial int mItemsShopEntryCounter { get; set; }

    /// <summary>
    /// Counted before it is sent, so the number includes this entry.
    /// </summary>
    public static void ReportItemsShopEntry(SharkType shark)
    {
        mItemsShopEntryCounter++;
        Each(sender => sender.ReportItemsShopEntry(mItemsShopEntryCounter, $"{shark}"));
    }

    /// <summary>
    /// Other items are passed over without a report; a baby shark gets one even where IsEquipable
    /// is false.
    /// </summary>
    public static void ReportItemStatus(ShopManager.ShopItem item, bool equips)
    {
        if (item.IsEquipable || item.itemtype == ItemType.BabyShark)
            Each(sender => sender.ReportItemStatus(item.id, $"{King._Instance._ShopManager.GetShopItemCategory(item)}", equips ? "equip" : "unequip"));
    }

    public static void ReporAccessoriesSetPopup(string popupAction, string? setSku, string origin, int itemsOwned, int itemsEquipped, string setBonus) =>
        Each(sender => sender.ReporAccessoriesSetPopup(popupAction, setSku, origin, itemsOwned, itemsEquipped, setBonus));

    // Daily rewards

    public static void ReportDailyRewardCollected(DailyRewardManager.ERewardsCycle rewardsCycle,
        int day, int overallDay, int cycleLength, string currency, int amount, bool doubleRewardApplied,
        string doubleRewardSource, DailyRewardManager.EDailyRewardOrigin origin) =>
        Each(sender => sender.ReportDailyRewardCollected($"{rewardsCycle}", day, overallDay,
            cycleLength, currency, amount, doubleRewardApplied, doubleRewardSource, $"{origin}"));

    public static void ReportDailyRewardPopup(string popupAction, bool rewardAvailable, bool doubleRewardAvailable, string origin) =>
        Each(sender => sender.ReportDailyRewardPopup(popupAction, rewardAvailable, doubleRewardAvailable, origin));
}
