namespace Brinefang;

/// <summary>How things of the equip strip are bought: asked for, shown in all their glory, and only then paid and put on.</summary>
public sealed class EquipShopping(UIMenu_Main_SharkEquip equip)
{
    const float SecondsToOverlay = 0.1f;

    static InventoryManager Inventory => King._Instance._InventoryManager;

    /// <summary>A skin whose colours can be chosen is tried on first.</summary>
    public void OnButton_Buy(MenuEdit_ItemView tile)
    {
        if (equip.m_menuMain.IsMenuTouchBlocked()) return;
        var item = tile.m_shopItem;
        if (item.itemtype == ItemType.ItemsSet) OpenSet(item);
        else if (item.m_isEditableSkin && !equip.m_palettePanel.m_isEditingColors) equip.m_palettePanel.OpenEditColorsPanel(tile);
        else Ask(item, () => Reward(item));
        equip.MarkRead(tile);
    }

    /// <summary>The next step of the same thing.</summary>
    public void OnButton_Upgrade(MenuEdit_ItemView tile)
    {
        if (equip.m_menuMain.IsMenuTouchBlocked() || King._Instance._ShopManager.GetItemFromName(tile.m_shopItem.m_updateTo) is not { } upgrade) return;
        equip.MarkRead(tile);
        Ask(upgrade, () =>
        {
            FinishBuyItem(upgrade);
            tile.Setup(equip, upgrade);
        });
    }

    void Ask(ShopManager.ShopItem item, Action accepted)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_BuyItem>(PopupManager.EPopupType.BuyItem);
        if (!popup) return;
        popup.Setup(item, buyingSkin: equip.m_palettePanel.m_isBuying);
        popup.ShowPopup(action =>
        {
            if (action == UIPopup.ECloseAction.AcceptButton) accepted();
            else if (item.MaxCarryable > 1) equip.UpdateItemsBar();
        });
    }

    void OpenSet(ShopManager.ShopItem set)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_Accessory_Set>(PopupManager.EPopupType.Accessory_Set);
        if (!popup) return;
        popup.Setup(set.id);
        popup.ShowPopup(action =>
        {
            if (action == UIPopup.ECloseAction.AcceptButton) equip.RebuildShopItems();
        });
    }

    /// <summary>Paid when the player has tapped it. What can be carried several times was paid in the popup.</summary>
    void Reward(ShopManager.ShopItem item) => equip.Delay(SecondsToOverlay, () => PopupManager.Instance.Messages.OpenRewardInterstitial(item.id, 1, () =>
    {
        if (!equip) return;
        if (item.MaxCarryable == 1) FinishBuyItem(item);
        else equip.UpdateItemsBar();
    }));

    void FinishBuyItem(ShopManager.ShopItem item)
    {
        if (item.IsMaxPurchased()) return;   // by a second click
        BuyingProgress.Instance.BuyItem(item, null);
        Inventory.AddItemToInventory(item.id, 1, autoEquip: true, equip.m_currentShark);
        if (equip.m_palettePanel.m_isEditingColors) equip.m_palettePanel.WearEdited();
        else equip.Changed();
        if (!King._Instance._ShopManager.m_shopItems.Exists(other => other.lockedUntilPurchasedItem == item.id)) return;
        equip.RebuildShopItems();   // it has brought others
        equip.m_strip.ScrollTo(King._Instance._ShopManager.GetShopItemCategory(item));
    }
}
