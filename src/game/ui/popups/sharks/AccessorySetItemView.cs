/*
 * Runs one tile of an accessory set, which sells its item and afterwards toggles it on the active
 * shark. Buying passes through a confirmation popup and then a reward overlay, and only the
 * overlay's callback, FinishBuy, makes the purchase. Both buying and toggling end in Changed,
 * which saves, redraws the buttons and has the surrounding popup recount what is worn.
 */
namespace Brinefang;

/// <summary>One thing of a set. The whole tile buys it, and later puts it on and off.</summary>
public sealed class AccessorySetItemView : Component
{
    const float SecondsToOverlay = 0.1f;

    public RichLabel m_itemNameLabel = null!, m_bonusLabel = null!, m_buttonBuyLabel = null!;
    public Image m_icon = null!, m_iconTier = null!, m_buttonBuyCurrencyIcon = null!;
    public SceneObject m_buttonBuy = null!, m_buttonEquipBlue = null!, m_buttonUnequipRed = null!;

    ShopManager.ShopItem m_shopItem = null!;
    AccessoriesSetManager.AccessoriesSetData m_data = null!;

    /// <summary>One more can't be carried.</summary>
    public bool IsBought => m_shopItem.IsMaxPurchased();

    static InventoryManager Inventory => King._Instance._InventoryManager;
    /// <summary>
    /// Read anew at each use, so buying and equipping apply to whichever shark the carousel has
    /// active at that moment.
    /// </summary>
    static SharkType Shark => SharksCarouselManager.Instance!.ActiveShark;
    Popup_Accessory_Set Popup => Object.GetInParents<Popup_Accessory_Set>(inactiveToo: true)!;

    /// <summary>
    /// Must run before anything else here, with an id the shop knows, because the other methods use
    /// the item unchecked.
    /// </summary>
    public void Setup(string itemId, AccessoriesSetManager.AccessoriesSetData data)
    {
        (m_shopItem, m_data) = (King._Instance._ShopManager.GetItemFromName(itemId)!, data);
        m_itemNameLabel.Text = m_shopItem.LocalisedName;
        m_icon.Sprite = Atlas.GetShopItem(m_shopItem);
        m_bonusLabel.Text = King._Instance._ShopManager.GetGameplayEffectsForShopItem(m_shopItem)?.GetItemText() ?? "";
        King._Instance._AccessoriesSetManager.ShowTierLabel(m_iconTier, itemId);
        UpdateButtons();
    }

    void UpdateButtons()
    {
        var worn = Inventory.IsEquipped(Shark, m_shopItem.id);
        // Just one of the three buttons shows: buy until the item is owned, then equip or unequip
        // depending on whether this shark wears it.
        m_buttonBuy.SetActive(!IsBought);
        m_buttonEquipBlue.SetActive(IsBought && !worn);
        m_buttonUnequipRed.SetActive(IsBought && worn);
        // A price of 0 appears as question marks, and the currency icon is hidden along with it.
        m_buttonBuyLabel.Text = m_shopItem.DiscountedPrice == 0 ? "???" : Texts.Number(m_shopItem.DiscountedPrice);
        m_buttonBuyCurrencyIcon.Object.SetActive(m_shopItem.DiscountedPrice > 0);
        m_buttonBuyCurrencyIcon.Sprite = Atlas.GetCurrencySprite(m_shopItem.IsSoldForGems);
    }

    public void OnButton_Tile()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        if (IsBought) Equip();
        else Buy();
    }

    void Buy()
    {
        var popup = PopupManager.Instance.GetPopup<Popup_BuyItem>(PopupManager.EPopupType.BuyItem);
        if (!popup) return;
        popup.Setup(m_shopItem, setSku: m_data.m_sku);
        VelkAnalytics.ReportViewedItemPopUp(m_shopItem, VelkAnalytics.ViewedItemPopupAction.Open, m_data.m_sku);
        // Runs when the popup closes. Accepting charges nothing yet; it only leads to the overlay.
        popup.ShowPopup(action =>
        {
            VelkAnalytics.ReportViewedItemPopUp(m_shopItem, action == UIPopup.ECloseAction.AcceptButton
                ? VelkAnalytics.ViewedItemPopupAction.Purchased : VelkAnalytics.ViewedItemPopupAction.Closed, m_data.m_sku);
            // If the tile was destroyed in the meantime, no overlay opens and so nothing is
            // bought.
            if (action == UIPopup.ECloseAction.AcceptButton && this)
                Delay(SecondsToOverlay, () => PopupManager.Instance.Messages.OpenRewardInterstitial(m_shopItem.id, 1, FinishBuy), realTime: true);
        });
    }

    /// <summary>Paid when it was seen.</summary>
    void FinishBuy()
    {
        // Ownership is checked again because time has passed since the click; an item owned by now
        // is neither charged nor added a second time.
        if (IsBought) return;
        BuyingProgress.Instance.BuyItem(m_shopItem, m_data.m_sku);
        Inventory.AddItemToInventory(m_shopItem.id, 1, autoEquip: true, Shark);
        VelkAnalytics.ReportItemStatus(m_shopItem, equips: true);
        Changed();
    }

    void Equip()
    {
        // Taken before the change, so that the inventory and the report get the same new state.
        var on = !Inventory.IsEquipped(Shark, m_shopItem.id);
        Inventory.SetEquipped(Shark, m_shopItem.id, on);
        VelkAnalytics.ReportItemStatus(m_shopItem, on);
        Changed();
    }

    void Changed()
    {
        // Saving comes before the check on the tile, so a purchase is stored even when there is no
        // tile left to redraw.
        King.SaveGame(uploadToCloudNOW: false);
        if (!this) return;   // the popup was closed before the reward was taken
        UpdateButtons();
        Popup.RefreshEquipment();
    }
}
