/*
 * Puts the discovery pack popup between an item in the wardrobe and its purchase. The item's id
 * finds the pack; an id without one is not sold here, has no price and opens nothing. Open leaves
 * the buying to the popup and calls `sold` only when that closes with the accept button.
 */
namespace Brinefang;

/// <summary>Sells packs in the wardrobe, each as the one thing that it belongs to.</summary>
public sealed class DiscoveryPackSeller : Seller
{
    static DiscoveryPackManager Packs => DiscoveryPackManager.Instance;

    public override bool Sells(ShopManager.ShopItem item) => Packs.FindPack(item.id) is not null;
    public override bool IsOnOffer(ShopManager.ShopItem item) => Packs.IsShopItemAvailable(item.id);
    /// <summary>
    /// Also null until the store has told its price.
    /// </summary>
    public override string? PriceOf(ShopManager.ShopItem item) => Packs.FindPack(item.id)?.mIAP.RemoteProductInfo?.FormattedPrice;

    public override void Open(ShopManager.ShopItem item, Action sold)
    {
        if (Packs.FindPack(item.id) is not { } pack) return;
        var popup = PopupManager.Instance.GetPopup<Popup_DiscoveryPack>(PopupManager.EPopupType.DiscoveryPack);
        if (!popup) return;
        popup.Setup(pack, VelkAnalytics.EIAPOrigin.ShopItemsPanel);
        // Reported before the popup shows, so that Open precedes Purchased or Closed.
        Report(VelkAnalytics.ViewedItemPopupAction.Open);
        popup.ShowPopup(action =>
        {
            var isSold = action == UIPopup.ECloseAction.AcceptButton;
            Report(isSold ? VelkAnalytics.ViewedItemPopupAction.Purchased : VelkAnalytics.ViewedItemPopupAction.Closed);
            if (isSold) sold();
        });

        void Report(VelkAnalytics.ViewedItemPopupAction action) => VelkAnalytics.ReportViewedItemPopUp(item, action, type: "DiscoveryPack");
    }
}
