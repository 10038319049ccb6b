/*
 * Reports what players see and do around offers, news, discounts, tests and other games. The
 * methods turn enum values into their names, choose between related values, and pass one call to
 * Each; they change no state. The two offer methods feed the same sender report and need a store
 * product first, without which they send nothing.
 */
namespace Brinefang;

/// <summary>Reports of offers, news, discounts, tests, and of other games.</summary>
public partial class VelkAnalytics
{
    /// <summary>
    /// The names are sent as text; MainMenuIcon and IAPShopIcon also decide the zone in
    /// ReportOfferAction.
    /// </summary>
    public enum EOfferOrigin { AppBootInterstitial, EndGameInterstitial, IAPShopInterstitial, MainMenuIcon, IAPShopIcon }
    public enum EOfferAction { View, Click, Purchased, Closed, Error, Scroll, Click_InfoPopUp }
    public enum NewPopupAction { Shown, Clicked, Closed }
    public enum EGamePromoAction { LaunchedByTargetApp, ShopItemViewed, PopUpViewed, ClickedThrough, LocalRewardReceived }
    public enum ESharkDiscountPopupAction { Closed, Click }
    public enum ESharkDiscountPopupPlacement { None, AppBootInterstitial, EndGameInterstitial, GifBox, MainMenuIcon, DEBUG }
    public enum ESharkDiscountRedirection { SharkDiscountPopup, ShopButton, AllSharksSelectionBar }

    /// <summary>`index` of the offer among those that are available; `popupId` tells the popups apart.</summary>
    public static void ReportOfferAction(NewsOffer? offer, string zone, EOfferOrigin origin,
        EOfferAction action, bool firstImpression, int offersViewed, int offersAvailable, int index, string popupId)
    {
        // Both the offer and its product are needed, as the report gives the product's ID and
        // price. If either is missing, an error is logged and nothing is sent. If several products
        // share the ID, the first is taken.
        if (offer is null || InAppPurchase.Instance.Products.FirstOrDefault(one => one.ProductIdentifier == offer.iapProductID) is not { } product)
        {
            VelkLogger.LogError(
                $"[ANALYTICS] ReportOfferAction({(offer is null ? "'offer' is NULL" : $"there is no product '{offer.iapProductID}'")}, 'action' = {action})");
            return;
        }
        // The two icons have fixed zones; the caller's zone counts for the other origins.
        var place = origin switch { EOfferOrigin.MainMenuIcon => "button_at_mainMenu", EOfferOrigin.IAPShopIcon => "button_at_popupIAP", _ => zone };
        // The SKUs come from the manager's present list, not from the counts passed in, and are
        // joined once so that each sender gets the same text.
        var all = string.Join(',', NewsOfferManager.Instance.Offers.Select(static one => one.sku));
        Each(sender => sender.ReportOfferAction(offer.sku, place, $"{action}", $"{offer.mainRewardType}", product.ProductIdentifier, product.UsdPriceEstimation,
            offer.discount, firstImpression, all, $"{origin}", offersViewed, offersAvailable, index, popupId));
    }

    /// <summary>The pack that ends all videos.</summary>
    public static void ReportAdsFreeOfferAction(string zone, EOfferAction action, EOfferOrigin origin)
    {
        // Without a pack the call ends quietly, with no entry in the log.
        if (AdsFreeOfferPackManager.Instance.mIAP is not { AnalyticsName: var name } product) return;
        // No news offer stands behind this pack, so its analytics name serves as the SKU and as
        // the whole list of offers, and the discount, counts and index are 0.
        Each(sender => sender.ReportOfferAction(name, zone, $"{action}", "AdsFreeOfferPack", product.ProductIdentifier, product.UsdPriceEstimation,
            0, firstImpresion: true, name, $"{origin}", 0, 0, 0, ""));
    }

    public static void ReportOfferItemObtained(string offerSku, string itemId) => Each(sender => sender.ReportOfferItemObtained(offerSku, itemId));
    public static void ReportNewsPopupAction(string key, string zone, NewPopupAction action) =>
        Each(sender => sender.ReportNewsPopupAction(key, zone, $"{action}"));

    /// <summary>Also tells of levels in the sharks' home, and of heads.</summary>
    public static void ReportNewsPopupActionWithSharkHomeRadio(string popupName, string placement, string action) =>
        Each(sender => sender.ReportNewsPopupAction(popupName, placement, action));

    public static void ReportGameCrossPromoAction(string promotion, EGamePromoAction action, string? linkData, string? context, string? installing) =>
        Each(sender => sender.ReportGameCrossPromoAction(promotion, $"{action}", linkData, context, installing));

    public static void ReportSharkDiscountPopup(ESharkDiscountPopupAction action, bool forGems,
        SharkDiscountsManager.SharkDiscount discount, ESharkDiscountPopupPlacement placement)
    {
        // Currency, share and price are picked together so that they always belong to each other.
        // The price is the one after the discount, and a share of 0.3 is told as 30.
        var (currency, share, price) = forGems ? ("gems", discount.gemsDiscount, discount.gemsWithDiscount)
            : ("coins", discount.coinsDiscount, discount.coinsWithDiscount);
        Each(sender => sender.ReportSharkDiscountPopup($"{action}", $"{discount.sharkType}", currency, Percent(share), price, $"{placement}"));
    }

    /// <summary>
    /// The placement is added only if there is one: ShopButton with None stays "ShopButton", while
    /// SharkDiscountPopup with MainMenuIcon becomes "SharkDiscountPopup_MainMenuIcon".
    /// </summary>
    public static void ReportSharkDiscountRedirection(SharkType shark, ESharkDiscountRedirection redirection, ESharkDiscountPopupPlacement placement) =>
        Each(sender => sender.ReportSharkDiscountRedirection($"{shark}",
            placement == ESharkDiscountPopupPlacement.None ? $"{redirection}" : $"{redirection}_{placement}"));

    /// <summary>
    /// An experiment without a main one, whether null or empty, is told with "none".
    /// </summary>
    public static void ReportABTestExperiment(string experimentName, string experimentGroup, bool justStarted, string? mainExperimentName) =>
        Each(sender => sender.ReportABTestExperiment(experimentName, experimentGroup, justStarted, mainExperimentName is { Length: > 0 } main ? main : "none"));

    public static void ReportViewedInterstitial(string typeId, string contextId, string dismissResult) =>
        Each(sender => sender.ReportViewedInterstitial(typeId, contextId, dismissResult));
}
