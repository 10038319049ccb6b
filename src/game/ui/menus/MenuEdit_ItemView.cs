/*
 * Shows one shop item and passes taps on to the equip panel, which does the buying and equipping.
 * Setup fills in what stays the same and must run first, since UpdateButton and the tap read the
 * stored item. UpdateButton writes what depends on the shark and the inventory, and has to be
 * called again when these change.
 */
namespace Brinefang;

/// <summary>One thing of the shop on the equip panel: its price, or whether the shark wears it. The whole tile is its button.</summary>
public sealed class MenuEdit_ItemView : Component
{
    public RichLabel m_itemName = null!, m_descriptionLabel = null!, m_stateLabel = null!;
    public Image m_itemIcon = null!, m_currencyIcon = null!;
    public SceneObject m_wornMark = null!;

    UIMenu_Main_SharkEquip m_menuSharkEquip = null!;
    ShopManager.ShopItem m_shopItem = null!;

    /// <summary>Owned, and one is all that can be owned.</summary>
    bool IsUsed => m_shopItem.IsPurchased() && m_shopItem.MaxCarryable == 1;

    internal void Setup(UIMenu_Main_SharkEquip panel, ShopManager.ShopItem item)
    {
        (m_menuSharkEquip, m_shopItem) = (panel, item);
        m_itemName.Text = item.LocalisedName;
        m_itemIcon.Sprite = Atlas.GetShopItem(item);
        m_descriptionLabel.Text = King._Instance._ShopManager.GetGameplayEffectsForShopItem(item)?.GetItemText() ?? "";
    }

    public void UpdateButton(SharkType shark)
    {
        var inventory = King._Instance._InventoryManager;
        // A Switchable item also counts as worn when it is enabled, whichever shark is shown.
        var worn = inventory.IsEquipped(shark, m_shopItem.id) || (m_shopItem.itemtype == ItemType.Switchable && inventory.IsEnabled(m_shopItem.id));
        m_wornMark.SetActive(IsUsed && worn);
        var locked = m_shopItem.IsLocked() == ShopManager.ShopItem.LockState.lockedVisible;
        m_currencyIcon.Object.SetActive(!IsUsed && !locked && m_shopItem.DiscountedPrice > 0);
        m_currencyIcon.Sprite = Atlas.GetCurrencySprite(m_shopItem.IsSoldForGems);
        // The order decides: a used item shows its state even if locked, and a locked one hides
        // its price. Only then does a price of 0 read as free.
        m_stateLabel.Text = IsUsed ? Localization.Get(worn ? "EQUIP_OFF" : "EQUIP_ON")
            : locked ? Localization.Get("EQUIP_LOCKED")
            : m_shopItem.DiscountedPrice == 0 ? Localization.Get("FE_POPUP_IAP_FREE") : Texts.Number(m_shopItem.DiscountedPrice);
    }

    public void OnButton_Tile()
    {
        if (IsUsed) m_menuSharkEquip.OnButton_Equip(m_shopItem);
        else m_menuSharkEquip.OnButton_Buy(m_shopItem);
    }
}
