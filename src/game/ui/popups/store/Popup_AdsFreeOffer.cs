/*
 * Sells one product and reports each step of the player's way through the popup. Setup reports the
 * view, OnButton_Buy the click, and OnBought the outcome that BuyingProgress hands back. After a
 * purchase the popup stays open with m_purchasedLabel on, and that label also serves as the record
 * that it was bought.
 */
namespace Brinefang;

/// <summary>Explains the pack that ends all videos, and sells it.</summary>
public class Popup_AdsFreeOffer : UIPopup
{
    public SceneObject m_buyButton = null!, m_purchasedLabel = null!;
    public RichLabel m_valueLabel = null!;

    ILocalStoreProduct m_adsFreeOfferProduct = null!;
    VelkAnalytics.EIAPOrigin mOrigin;

    public void Setup(ILocalStoreProduct product, VelkAnalytics.EIAPOrigin origin, bool showBuyButton)
    {
        (m_adsFreeOfferProduct, mOrigin) = (product, origin);
        m_valueLabel.Text = product.RemoteProductInfo?.FormattedPrice ?? "";
        m_buyButton.SetActive(showBuyButton);
        Report(VelkAnalytics.EOfferAction.View);
    }

    void Report(VelkAnalytics.EOfferAction action) => VelkAnalytics.ReportAdsFreeOfferAction("AdsFreeOfferPopup", action,
        mOrigin == VelkAnalytics.EIAPOrigin.EndGameInterstitial ? VelkAnalytics.EOfferOrigin.EndGameInterstitial : VelkAnalytics.EOfferOrigin.IAPShopIcon);

    public void OnButton_Buy()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        Report(VelkAnalytics.EOfferAction.Click);
        BuyingProgress.Instance.BuyIAP(m_adsFreeOfferProduct, mOrigin, OnBought);
    }

    void OnBought(BuyingProgress.Result result)
    {
        // Reported before the check for a destroyed popup, so the outcome isn't lost with it. A
        // pending purchase has no outcome yet; whatever else isn't a purchase counts as an error.
        if (result != BuyingProgress.Result.PendingPurchase)
            Report(result == BuyingProgress.Result.Purchased ? VelkAnalytics.EOfferAction.Purchased : VelkAnalytics.EOfferAction.Error);
        if (!this) return;
        if (result == BuyingProgress.Result.PendingPurchase) Close(ECloseAction.PopupXButton);
        if (result != BuyingProgress.Result.Purchased) return;
        m_buyButton.SetActive(false);
        m_purchasedLabel.SetActive(true);
    }

    public override void OnButtonClose()
    {
        base.OnButtonClose();
        // Asked after the base call, since only then is it known whether the popup really closes.
        if (IsPopupOver() && !m_purchasedLabel.ActiveSelf) Report(VelkAnalytics.EOfferAction.Closed);
    }
}
