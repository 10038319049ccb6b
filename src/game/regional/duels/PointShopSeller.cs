/*
 * Joins the wardrobe to the points shop: items are claimed by id, and offered once duels are open
 * or if already purchased. The price shown is the shop's localized name, not a number, and opening
 * an item tracks the entrance before the shop is tried.
 */
namespace Brinefang;

/// <summary>The wardrobe leads to the shop for points.</summary>
public sealed class PointShopSeller : Seller
{
    public override bool Sells(ShopManager.ShopItem item) => RixPointShopManager.isItem(item.id);
    public override bool IsOnOffer(ShopManager.ShopItem item) => PVPUIManager.isEnablePVPMode || item.IsPurchased();
    public override string PriceOf(ShopManager.ShopItem item) => Localization.Get("RIX_PVP_SHOP");

    public override void Open(ShopManager.ShopItem item, Action sold)
    {
        RixTracking.entrancePointShop(item.id);
        RixPVPManager.Instance.TryOpenPVPShop(MenuManager.EMenuType.Main);
    }
}
