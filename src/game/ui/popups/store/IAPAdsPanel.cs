/*
 * Switches between the offer of the ads-free pack and the rewards for its owner. CheckPanels
 * decides from ownership and the product, whenever the panel is enabled and again after a purchase
 * made here. Both buttons do nothing while no product is known.
 */
namespace Brinefang;

/// <summary>Sells the pack that ends all videos, or shows what its owner gets for it.</summary>
public sealed class IAPAdsPanel : Component
{
    /// <summary>For those who don't have it yet, and for those who do.</summary>
    public SceneObject m_noAdsOffer = null!, m_claimRewardsNoAds = null!;
    public RichLabel m_adsFreeOfferPrice = null!;

    static AdsFreeOfferPackManager Pack => AdsFreeOfferPackManager.Instance;

    protected override void OnEnable() => CheckPanels();

    void CheckPanels()
    {
        var isOwned = GameProgress.BizLogic.IsAdsFree;
        // Three outcomes: an owner sees the rewards, others see the offer if there is a product,
        // and without one neither panel shows.
        m_noAdsOffer.SetActive(!isOwned && Pack.mIAP is not null);
        m_claimRewardsNoAds.SetActive(isOwned);
        m_adsFreeOfferPrice.Text = Pack.GetPrice();
    }

    public void OnButton_AdsFreeOfferBuy()
    {
        if (King.ShouldIgnoreButtonClick() || Pack.mIAP is not { } product) return;
        Report(VelkAnalytics.EIAPStoreAction.Click);
        BuyingProgress.Instance.BuyIAP(product, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, result =>
        {
            // Only the redraw needs the panel to exist. The reports below are sent even if the
            // store was closed while the purchase was running.
            if (this && result == BuyingProgress.Result.Purchased) CheckPanels();
            // A pending purchase is neither a success nor a failure yet, so nothing is reported
            // for it.
            if (result == BuyingProgress.Result.Purchased) Report(VelkAnalytics.EIAPStoreAction.PurchaseSuccess);
            else if (result != BuyingProgress.Result.PendingPurchase) Report(VelkAnalytics.EIAPStoreAction.PurchaseFailed);
        });
    }

    static void Report(VelkAnalytics.EIAPStoreAction action) =>
        VelkAnalytics.ReportIAPStoreProductAction(action, VelkAnalytics.EIAPStoreKey.AdsFreeOffer_Purchase, "");

    public void OnButton_InfoAdsFree()
    {
        if (King.ShouldIgnoreButtonClick() || Pack.mIAP is not { } product) return;
        var info = PopupManager.Instance.GetPopup<Popup_AdsFreeOffer>(PopupManager.EPopupType.AdsFreeOffer);
        if (!info) return;
        // The popup only explains the pack here, as the buying is done by this panel's own button.
        info.Setup(product, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, showBuyButton: false);
        info.ShowPopup(null);
    }
}
