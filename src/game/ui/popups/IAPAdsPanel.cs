/*
 * Switches between the offer and the claim view by whether the ads-free pack is owned, whenever
 * the panel is enabled and again after a purchase.
 */
namespace Brinefang;

/// <summary>Sells the pack that multiplies rewards without any video.</summary>
public sealed class IAPAdsPanel : Component
{
    /// <summary>For those who don't have it yet, and for those who do.</summary>
    public SceneObject m_noAdsOffer = null!, m_claimRewardsNoAds = null!;
    public RichLabel m_adsFreeOfferPrice = null!;

    protected override void OnEnable() => CheckPanels();

    void CheckPanels()
    {
        var isOwned = GameProgress.BizLogic.IsAdsFree;
        // With no product to sell, a player without the pack sees neither view.
        m_noAdsOffer.SetActive(!isOwned && AdsFreeOfferPackManager.Instance.mIAP is not null);
        m_claimRewardsNoAds.SetActive(isOwned);
        m_adsFreeOfferPrice.Text = AdsFreeOfferPackManager.Instance.GetPrice();
    }

    public void OnButton_AdsFreeOfferBuy()
    {
        if (King.ShouldIgnoreButtonClick() || AdsFreeOfferPackManager.Instance.mIAP is not { } pack) return;
        BuyingProgress.Instance.BuyIAP(pack, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, result =>
        {
            if (result != BuyingProgress.Result.Purchased) return;
            King.SaveGame(uploadToCloudNOW: false);
            // The save above happens even if the panel was destroyed while the purchase ran; only
            // the redraw needs it alive.
            if (this) CheckPanels();
        });
    }
}
