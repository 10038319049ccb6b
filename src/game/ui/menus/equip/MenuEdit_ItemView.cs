/*
 * Fills one tile of the equip strip from a shop item and passes its button presses on. Setup
 * stores the owner and the item, and has to come first, because UpdateButton and the handlers read
 * both. UpdateButton works out the whole look afresh from the inventory, the lock state and the
 * owner's answers, so it can be repeated whenever one of them changes. Presses go to the owner or
 * to its EquipShopping; the tile changes nothing that the player owns.
 */
namespace Brinefang;

/// <summary>One thing of the shop in the equip strip, with the buttons that it needs now. It shows another one when the strip moves on.</summary>
public sealed class MenuEdit_ItemView : Component
{
    const string SecretPrice = "???";

    public RichLabel m_itemName = null!, m_descriptionLabel = null!, m_buttonEquipLabel = null!, m_equipedLabel = null!, m_amount = null!, m_freeLabel = null!;
    public Image m_itemIcon = null!, m_currencyIcon = null!, m_accessoriesSetLabel = null!;
    public SceneObject m_description = null!, m_buttonBuy = null!, m_buttonEquip = null!,
        m_buttonEditSkin = null!, m_buttonUpgrade = null!, m_newTag = null!, m_wornMark = null!;
    public Color m_equipColor = Color.White, m_unequipColor = Color.White, m_lockedColor = Color.White, m_defaultColor = Color.White;

    IEquipOwner m_menuSharkEquip = null!;

    public ShopManager.ShopItem m_shopItem { get; private set; } = null!;

    /// <summary>It showed as new when it was last refreshed.</summary>
    public bool WasNew { get; private set; }

    static InventoryManager Inventory => King._Instance._InventoryManager;

    internal void Setup(IEquipOwner equip, ShopManager.ShopItem item)
    {
        (m_menuSharkEquip, m_shopItem) = (equip, item);
        // Set at each Setup, since a reused tile may now show an item of another category, with
        // another button above it.
        Get<Button>()!.Above = equip.Above(item);
        UpdateButton();
    }

    public void UpdateButton()
    {
        var (item, shark) = (m_shopItem, m_menuSharkEquip.m_currentShark);
        var quantity = Inventory.GetItemQuantity(item.id);
        // Only lockedVisible closes the tile; whatever else IsLocked returns counts as open.
        var isOpen = item.IsLocked(shark) != ShopManager.ShopItem.LockState.lockedVisible;
        // A baby shark can be worn even where IsEquipable is false.
        var isWearable = quantity > 0 && isOpen && (item.IsEquipable || item.itemtype == ItemType.BabyShark);
        var isToggle = quantity > 0 && isOpen && item.itemtype == ItemType.Switchable;
        var isUpgradable = isWearable && item.m_updateTo != "";
        var isEditable = isWearable && item.m_isEditableSkin;
        // The plain button gives way to the special ones: an owned item with a non-empty
        // m_updateTo gets the upgrade button, and the equip button only if it is a toggle.
        var isPlain = isWearable && !isUpgradable && !isEditable;
        // A toggle is on or off by its own flag in the inventory; the rest depends on the current
        // shark. What isn't owned, or is locked, fails both tests and comes out as not worn.
        var isWorn = isToggle ? Inventory.IsEnabled(item.id) : isWearable && m_menuSharkEquip.IsWorn(item);

        m_itemName.Text = item.LocalisedName;
        m_itemIcon.Enabled = m_menuSharkEquip.IsPainted(item);
        // Cleared until the strip has painted the icon, or a reused tile would keep the picture of
        // its last item. The strip calls UpdateButton again when the icon is ready.
        m_itemIcon.Sprite = m_itemIcon.Enabled ? Atlas.GetShopItem(item) : null;
        Describe(quantity);
        m_wornMark.SetActive(isWorn);
        m_buttonUpgrade.SetActive(isUpgradable);
        m_buttonEditSkin.SetActive(isEditable);
        m_buttonEquip.SetActive(isPlain || isToggle);
        m_buttonEquipLabel.Text = Localization.Get(isToggle ? (isWorn ? "FE_STORE_OFF" : "FE_STORE_ON") : isWorn ? "FE_STORE_UNEQUIP" : "FE_STORE_EQUIP");
        m_buttonEquipLabel.Color = isWorn ? m_unequipColor : m_equipColor;

        // One label serves two cases: a single item that is owned but has nothing to press (1 of
        // 1), and a locked one.
        var isPurchased = isOpen && quantity == item.MaxCarryable && !isWearable && !isToggle && item.MaxCarryable == 1;
        m_equipedLabel.Object.SetActive(isPurchased || !isOpen);
        m_equipedLabel.Text = Localization.Get(isOpen ? "FE_STORE_PURCHASED" : "FE_STORE_LOCKED");
        m_equipedLabel.Color = isOpen ? m_defaultColor : m_lockedColor;

        // With a maximum of 5, owning 3 leaves it for sale and owning 5 makes it full. With a
        // maximum of 1, owning 1 is neither, so the price button goes away.
        ShowPrice(isForSale: isOpen && quantity < item.MaxCarryable, isFull: isOpen && item.MaxCarryable > 1 && quantity >= item.MaxCarryable);
        WasNew = EquipItems.ShopItemIsNew(item, shark);
        m_newTag.SetActive(WasNew);
        King._Instance._AccessoriesSetManager.ShowTierLabel(m_accessoriesSetLabel, item.id);
    }

    /// <summary>What it does, and how many one has where there can be several. Its template tells, which has its model as well.</summary>
    void Describe(int quantity)
    {
        // Empty until the model is built; the strip then refreshes the tile and the text appears.
        var effects = !m_menuSharkEquip.IsBuilt(m_shopItem) ? "" : King._Instance._ShopManager.GetGameplayEffectsForShopItem(m_shopItem)?.GetItemText() ?? "";
        var owned = m_shopItem.MaxCarryable > 1 && quantity > 0 ? Localization.Format("TID_GAMEPLAY_EFFECT_OWNED", quantity) : "";
        m_descriptionLabel.Text = effects != "" && owned != "" ? $"{effects}, {owned}" : effects + owned;
        m_description.SetActive(m_descriptionLabel.Text != "");
    }

    /// <summary>Who carries as many as possible sees the button in grey.</summary>
    void ShowPrice(bool isForSale, bool isFull)
    {
        m_buttonBuy.SetActive(isForSale || isFull);
        if (!m_buttonBuy.ActiveSelf) return;
        var looks = m_buttonBuy.Get<ButtonAddOns>()!;
        if (isFull) looks.RenderAs_Disabled();
        else looks.RenderAs_Normal();
        var price = m_shopItem.DiscountedPrice;
        // The first match wins, so the order counts: an item with price 0 and
        // freeAfterCompletedMissions above 0 shows the secret price, not the word for free. Null
        // means that the amount and the currency icon are shown instead.
        var text = Seller.Of(m_shopItem)?.PriceOf(m_shopItem) is { } other ? other
            : m_shopItem.IsEventPrize() ? Localization.Get("FE_LIVE_EVENT_PRIZE")
            : m_shopItem.itemtype == ItemType.ItemsSet ? Localization.Get("FE_STORE_VIEW")
            : m_shopItem.freeAfterCompletedMissions > 0 ? SecretPrice
            : price == 0 ? Localization.Get("FE_POPUP_IAP_FREE") : null;
        m_freeLabel.Object.SetActive(text is not null);
        m_currencyIcon.Object.SetActive(text is null);
        m_amount.Object.SetActive(text is null);
        m_freeLabel.Text = text ?? "";
        m_amount.Text = Texts.Number(price);
        m_currencyIcon.Sprite = Atlas.GetCurrencySprite(m_shopItem.IsSoldForGems);
    }

    public void OnButton_Buy()
    {
        if (Inventory.GetItemQuantity(m_shopItem.id) >= m_shopItem.MaxCarryable)
            PopupManager.Instance.Messages.ShowNotification(Localization.Get("FE_POPUP_STOREITEM_MAX"));
        else m_menuSharkEquip.Buy(this);
    }

    /// <summary>
    /// Goes to Shopping directly, past the check for the maximum and past an owner's own Buy.
    /// </summary>
    public void OnButton_ShowInfo() => m_menuSharkEquip.Shopping.OnButton_Buy(this);
    public void OnButton_Equip() => m_menuSharkEquip.Shopping.OnButton_Equip(this);

    public void OnButton_Edit()
    {
        // An owner without a palette gives null and the press does nothing. The touch block is
        // asked last, so only a press that can open the palette asks it.
        if (m_menuSharkEquip.m_palettePanel is var colors && colors && !m_menuSharkEquip.IsMenuTouchBlocked()) colors.OpenEditColorsPanel(this);
    }

    public void OnButton_Upgrade() => m_menuSharkEquip.Shopping.OnButton_Upgrade(this);

    /// <summary>Keys and gamepads stop at the tile as a whole, and press the last of its buttons. The tile has clicked for it.</summary>
    public void OnButton_Tile()
    {
        // The pattern needs at least two buttons and takes the last. With fewer, or without keys
        // in use, the press opens the info.
        if (!UiInput.KeysInUse || GetAllInChildren<Button>() is not [_, .., var last]) OnButton_ShowInfo();
        else foreach (var handler in last.OnClick) handler.Call();
    }
}
