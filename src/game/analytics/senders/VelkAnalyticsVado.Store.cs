/*
 * Translates what happens in the shops and their popups into named events with ordered parameters.
 * Each override builds one dictionary from its arguments, in places adds values such as balances
 * or the active shark from static game state, and hands it to SendEvent. SendEvent then drops the
 * event, sends it or lets it wait for a session, so the callers needn't know whether there is one.
 * The methods keep no state of their own, and the values they read are those at the call, not
 * those when a waiting event goes out.
 */
namespace Brinefang;

/// <summary>Events of the store and the shops.</summary>
public sealed partial class VelkAnalyticsVado
{
    public override void ReportIAPStoreEntry(string origin, string tabName) =>
        SendEvent("General.IapStoreEntry", new() { ["origin"] = origin, ["tab"] = tabName });

    /// <summary>
    /// An empty productId is replaced by itemType, so "" with the type "gems" gives the itemID
    /// "gems"; a null passes the comparison and stays null. Profile P1 and count 3 give the
    /// shopEntrance_ID "P1_3", which ties together the actions reported with the same count. The
    /// balances are read here, so a call before a purchase is booked reports other numbers than one
    /// after it.
    /// </summary>
    public override void ReportIAPStoreProductAction(string action, string itemType, string productId, string origin, int opennedCount) =>
        SendEvent("General.IapStore.Product", new()
        {
            ["action"] = action,
            ["itemType"] = itemType,
            ["section"] = "unused",
            ["position"] = 0,
            ["sourceKey"] = "unused",
            ["itemID"] = productId == "" ? itemType : productId,
            ["shopEntrance_ID"] = $"{VadoManager.VadoProfileID}_{opennedCount}",
            ["origin"] = origin,
            ["GemsBalance"] = Currency.gems,
            ["CoinsBalance"] = Currency.coins,
            ["MaxSharkProgression"] = MaxSharkProgression,
        });

    /// <summary>
    /// The cast cuts off the fraction: 12.9 seconds are sent as 12, and anything below one second
    /// as 0.
    /// </summary>
    public override void ReportIAPShopTime(string prevScreen, string currentScreen, float timeSpent, int minFPS, int maxFPS, int avgFPS) =>
        SendEvent("General.shopTime", new()
        {
            ["previousScreen"] = prevScreen,
            ["currentScreen"] = currentScreen,
            ["timeSincePreviousScreen"] = (int)timeSpent,
            ["minFps"] = minFPS,
            ["maxFps"] = maxFPS,
            ["avgFps"] = avgFPS,
        });

    public override void ReportIAPPackAction(string action, string iapProductID) =>
        SendEvent("monetisation.iappack.click", new() { ["Context"] = "Shop", ["AnalyticsName"] = iapProductID, ["ActionName"] = action });

    /// <summary>
    /// The keys are what goes out with the event, and they differ from the parameter names.
    /// Renaming a parameter leaves the event as it is, while renaming a key changes the data that
    /// arrives.
    /// </summary>
    public override void ReportTopUpFunnel(string action, string origin, int attent, string recommendedIAP, string purchasedIAP) =>
        SendEvent("player.topUpFunnel", new()
        {
            ["action"] = action,
            ["origin"] = origin,
            ["attent"] = attent,
            ["recommented_itemID"] = recommendedIAP,
            ["purchased_itemID"] = purchasedIAP,
        });

    /// <summary>
    /// Channel, BankAction and BankResult go out blank whatever the caller passes. The shark is no
    /// argument but the one active at the call.
    /// </summary>
    public override void ReportUpsell(string source, string action, string itemName, string currencyType, int currencyAmount) =>
        SendEvent("Monetisation.Upsell.UpsellFunnel", new()
        {
            ["Source"] = source,
            ["UpsellAction"] = action,
            ["Item"] = itemName,
            ["Currency"] = currencyType,
            ["Amount"] = currencyAmount,
            ["Shark"] = $"{VelkAnalytics.ActiveShark}",
            ["Channel"] = "",
            ["BankAction"] = "",
            ["BankResult"] = "",
        });

    public override void ReportBuySharkPopup(string sharkType, string entryCurrency,
        int sharkprice, string checkboxState, string action, bool discountActive) =>
        SendEvent("General.SharkConfirmationPopUp", new()
        {
            ["shark"] = sharkType,
            ["entryCurrency"] = entryCurrency,
            ["coinsBalance"] = Currency.coins,
            ["gemsBalance"] = Currency.gems,
            ["sharkPrice"] = sharkprice,
            ["checkBoxState"] = checkboxState,
            ["action"] = action,
            ["discountActive"] = discountActive,
            ["MaxSharkProgression"] = MaxSharkProgression,
        });

    /// <summary>
    /// The popup's action goes out as Result, while Outcome stays blank. Only a null setSku becomes
    /// "none"; an empty one is sent as it is.
    /// </summary>
    public override void ReportViewedItemPopUp(string itemName, string itemType, string popupAction, int priceDiscount, string? setSku) =>
        SendEvent("Economies.VirtualGoods.ViewedItem", new()
        {
            ["Item"] = itemName,
            ["Result"] = popupAction,
            ["Sales"] = priceDiscount,
            ["itemType"] = itemType,
            ["Outcome"] = "",
            ["setSku"] = setSku ?? "none",
        });

    public override void ReportViewedItemPreview(string itemName, string outcome, bool completedVideo, bool boughtItem, int timesViewed) =>
        SendEvent("Economies.VirtualGoods.ViewedItemPreview",
            new() { ["Item"] = itemName, ["VideoOutcome"] = outcome, ["ItemBought"] = boughtItem, ["TimesViewed"] = timesViewed });

    /// <summary>
    /// Just the counter and the shark vary; the other four keys carry the same constants in each
    /// event.
    /// </summary>
    public override void ReportItemsShopEntry(int entryCounter, string shark) => SendEvent("General.ItemShopEntry", new()
    {
        ["entryCounter"] = entryCounter,
        ["shark"] = shark,
        ["position"] = 0,
        ["virtualGood"] = "",
        ["currency"] = "",
        ["amount"] = 0,
    });

    public override void ReportItemStatus(string itemName, string itemCategory, string itemStatus) => SendEvent("game.itemStatus", new()
    {
        ["itemName"] = itemName,
        ["itemCategory"] = itemCategory,
        ["itemStatus"] = itemStatus,
        ["Shark"] = VelkAnalytics.NameOf(VelkAnalytics.ActiveShark),
    });

    public override void ReporAccessoriesSetPopup(string popupAction, string? setSku,
        string origin, int setItemsOwned, int setItemsEquipped, string setBonus) =>
        SendEvent("Game.AccessorySetPopup", new()
        {
            ["popupAction"] = popupAction,
            ["setSku"] = setSku ?? "none",
            ["origin"] = origin,
            ["setItemsOwned"] = setItemsOwned,
            ["setItemsEquipped"] = setItemsEquipped,
            ["setBonus"] = setBonus,
        });

    public override void ReportDailyRewardPopup(string popupAction, bool rewardAvailable, bool doubleRewardAvailable, string origin) =>
        SendEvent("game.DailyRewardPopUp", new()
        {
            ["popupAction"] = popupAction,
            ["rewardAvailable"] = rewardAvailable,
            ["doubleRewardAvailable"] = doubleRewardAvailable,
            ["origin"] = origin,
        });
}
