/*
 * Shows a pack of shop items and sells it as one store product. Setup takes the title and text
 * from the shop item that stands for the pack, the price from the store product, and one tile for
 * each item in the product's goods. OnButton_AcceptClicked starts the purchase, and OnBought
 * closes the popup when it is done or pending; after any other result it stays open for another
 * try.
 */
namespace Brinefang;

/// <summary>Three or four things of the shop that are sold together, for real money.</summary>
public class Popup_DiscoveryPack : UIPopup
{
    public RichLabel m_descriptionLabel = null!, m_priceLabel = null!;

    /// <summary>One holds three tiles, the other four.</summary>
    public SceneObject m_panel3Pills = null!, m_panel4Pills = null!;

    DiscoveryPackManager.DiscoveryPack mPack = null!;
    VelkAnalytics.EIAPOrigin mOrigin;

    public void Setup(DiscoveryPackManager.DiscoveryPack pack, VelkAnalytics.EIAPOrigin origin)
    {
        (mPack, mOrigin) = (pack, origin);
        if (King._Instance._ShopManager.GetItemFromName(pack.mShopItem) is { } sold)
        {
            SetPopupTitle(sold.LocalisedName);
            m_descriptionLabel.Text = sold.LocalisedDescription;
        }
        if (pack.mIAP.RemoteProductInfo is { } offer) m_priceLabel.Text = offer.FormattedPrice;
        var items = pack.mIAP.Goods.ShopItems;
        m_panel3Pills.SetActive(items.Count == 3);
        // Any count but 3 uses the larger panel, and the loop below hides the tiles left over: 2
        // items leave two of four tiles on.
        m_panel4Pills.SetActive(items.Count != 3);
        var tiles = (items.Count == 3 ? m_panel3Pills : m_panel4Pills).GetAllInChildren<DiscoveryPackView>();
        for (var i = 0; i < tiles.Count; i++)
        {
            tiles[i].Object.SetActive(i < items.Count);
            if (i < items.Count) tiles[i].Setup(items[i].ID);
        }
    }

    public void OnButton_AcceptClicked()
    {
        if (!King.ShouldIgnoreButtonClick()) BuyingProgress.Instance.BuyIAP(mPack.mIAP, mOrigin, OnBought);
    }

    void OnBought(BuyingProgress.Result result)
    {
        // The "or" belongs to the pattern, so the check for a destroyed popup covers both results.
        if (this && result is BuyingProgress.Result.Purchased or BuyingProgress.Result.PendingPurchase) Close(ECloseAction.AcceptButton);
    }
}

/// <summary>One thing of the pack, with what it does.</summary>
public sealed class DiscoveryPackView : Component
{
    public Image m_shopItemSprite = null!;
    public RichLabel m_shopItemNameLabel = null!, m_shopItemPropertyLabel = null!;

    public void Setup(string itemName)
    {
        // An unknown name leaves the tile with the picture and texts it had, and the rest of the
        // pack is still shown.
        if (King._Instance._ShopManager.GetItemFromName(itemName) is not { } item)
        {
            VelkLogger.LogError($"Item with name {itemName} not found");
            return;
        }
        m_shopItemSprite.Sprite = Atlas.GetShopItem(item);
        m_shopItemNameLabel.Text = item.LocalisedName;
        m_shopItemPropertyLabel.Text = King._Instance._ShopManager.GetGameplayEffectsForShopItem(item)?.GetItemText() ?? "";
    }
}
