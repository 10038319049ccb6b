namespace Brinefang;

/// <summary>
/// How things of the equip strip are bought: asked for, shown in all their glory, and only then paid and put on. What is
/// owned goes on and off.
/// </summary>
public sealed class EquipShopping(IEquipOwner equip)
{
    const float SecondsToOverlay = 0.1f;

    static InventoryManager Inventory => King._Instance._InventoryManager;
    EquipColors? Colors => equip.m_palettePanel;
    bool IsEditingColors => Colors && Colors.m_isEditingColors;

    /// <summary>A skin whose colours can be chosen is tried on first.</summary>
    public void OnButton_Buy(MenuEdit_ItemView tile)
    {
        if (equip.IsMenuTouchBlocked()) return;
        equip.MarkRead(tile);   // first: what opens now leads the keys elsewhere
        var item = tile.m_shopItem;
        if (Seller.Of(item) is { } seller) seller.Open(item, () => Sold(item));
        else if (item.itemtype == ItemType.ItemsSet) OpenSet(item);
        else if (item.m_isEditableSkin && Colors && !IsEditingColors) Colors.OpenEditColorsPanel(tile);
        else Ask(item, () => Reward(item));
    }

    void Sold(ShopManager.ShopItem item)
    {
        if (!EngineObject.Alive(equip)) return;
        equip.RebuildShopItems();
        equip.LeadTo(King._Instance._ShopManager.GetShopItemCategory(item), item);
    }

    /// <summary>The next step of the same thing.</summary>
    public void OnButton_Upgrade(MenuEdit_ItemView tile)
    {
        if (equip.IsMenuTouchBlocked() || King._Instance._ShopManager.GetItemFromName(tile.m_shopItem.m_updateTo) is not { } upgrade) return;
        equip.MarkRead(tile);
        Ask(upgrade, () =>
        {
            FinishBuyItem(upgrade);
            tile.Setup(equip, upgrade);
        });
    }

    void Ask(ShopManager.ShopItem item, Action accepted)
    {
        if (GameCrossPromoManager.Instance.TryAwardCrossPromo(item.id) is { mUserHasBeenAwarded: false } promo)
        {
            GameCrossPromoManager.Present(promo, "Shop");
            return;
        }
        var popup = PopupManager.Instance.GetPopup<Popup_BuyItem>(PopupManager.EPopupType.BuyItem);
        if (!popup) return;
        popup.Setup(item, buyingSkin: Colors && Colors.m_isBuying);
        VelkAnalytics.ReportViewedItemPopUp(item, VelkAnalytics.ViewedItemPopupAction.Open);
        popup.ShowPopup(action =>
        {
            VelkAnalytics.ReportViewedItemPopUp(item, action == UIPopup.ECloseAction.AcceptButton
                ? VelkAnalytics.ViewedItemPopupAction.Purchased : VelkAnalytics.ViewedItemPopupAction.Closed);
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
    void Reward(ShopManager.ShopItem item) =>
        ((Component)equip).Delay(SecondsToOverlay, () => PopupManager.Instance.Messages.OpenRewardInterstitial(item.id, 1, () =>
        {
            if (!EngineObject.Alive(equip)) return;
            if (item.MaxCarryable == 1) FinishBuyItem(item);
            else equip.UpdateItemsBar();
        }));

    void FinishBuyItem(ShopManager.ShopItem item)
    {
        if (item.IsMaxPurchased()) return;   // by a second click
        BuyingProgress.Instance.BuyItem(item, null);
        equip.Receive(item);
        VelkAnalytics.ReportItemStatus(item, equips: true);
        if (IsEditingColors) Colors!.WearEdited();
        else equip.Changed();
        if (!King._Instance._ShopManager.m_shopItems.Exists(other => other.lockedUntilPurchasedItem == item.id)) return;
        equip.RebuildShopItems();   // it has brought others
        equip.LeadTo(King._Instance._ShopManager.GetShopItemCategory(item), item);
    }

    // Wearing

    /// <summary>Worn things go on and off this shark, others are switched on and off for all.</summary>
    public void OnButton_Equip(MenuEdit_ItemView tile)
    {
        var item = tile.m_shopItem;
        if (equip.IsMenuTouchBlocked() || Inventory.TheInventory.FindItemByName(item.id) is not { } owned) return;
        if (item.IsEquipable || item.itemtype == ItemType.BabyShark) equip.Wear(owned, !equip.IsWorn(item));
        else if (item.IsSwitchable) owned.m_isEnabled = !owned.m_isEnabled;
        equip.MarkRead(tile);
        equip.Changed();
    }

    public void OnButton_UnequipAll()
    {
        if (equip.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.itemsshop_unequipall);
        PopupManager.Instance.Messages.showMessage("TID_UNEQUIPALL_TITLE", "TID_UNEQUIPALL_DESC", "FE_POPUP_CONFIRM", action =>
        {
            if (action != UIPopup.ECloseAction.AcceptButton || !EngineObject.Alive(equip)) return;
            foreach (var item in Inventory.GetEquippedItems(equip.m_currentShark).ToArray()) equip.Wear(item, false);
            equip.Changed();
        }, alwaysShowCloseButton: true);
    }
}
