namespace Brinefang;

/// <summary>What only the regional edition sells.</summary>
public class RixShopManager : Component
{
    /// <summary>They stand in front of the others.</summary>
    public ShopManager.ShopItem[] shopItems = [];

    public void addShopItemsFromRix(ShopManager shop) => shop.m_shopItems.InsertRange(0, shopItems);
}
