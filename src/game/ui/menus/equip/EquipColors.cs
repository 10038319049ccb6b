namespace Brinefang;

/// <summary>
/// The palette in place of the strip. The shark tries the skin on while its colours are chosen; what it owns and wears
/// changes only when the player confirms, or has paid.
/// </summary>
public sealed class EquipColors : Component
{
    public UIMenu_Main_SharkEquip m_equip = null!;
    public ColorGrid m_colorGrid = null!;

    /// <summary>With a price while the skin isn't owned, else with a word.</summary>
    public SceneObject m_buyEditableSkinButton = null!, m_priceBox = null!, m_confirmText = null!;
    public RichLabel m_price = null!;
    public Image m_currencyIcon = null!;

    MenuEdit_ItemView m_itemToBuy = null!;
    ShopManager.ShopItem skin = null!;

    public bool m_isEditingColors => Object.ActiveSelf;

    /// <summary>It is only tried on.</summary>
    public bool m_isBuying => m_isEditingColors && !skin.IsPurchased();

    public void OpenEditColorsPanel(MenuEdit_ItemView tile)
    {
        if (m_isEditingColors) return;
        (m_itemToBuy, skin) = (tile, tile.m_shopItem);
        m_equip.m_equipPanel.SetActive(false);
        Object.SetActive(true);
        m_equip.Shark.TryOn(skin);
        m_colorGrid.SetMaterialToChange(m_equip.Shark.Places);
        PopulateSkinButtonAs_BuyOrConfirm();
        m_equip.m_menuMain.ButtonSelectedForJoystick = m_buyEditableSkinButton;
    }

    void PopulateSkinButtonAs_BuyOrConfirm()
    {
        m_priceBox.SetActive(m_isBuying);
        m_confirmText.SetActive(!m_isBuying);
        m_price.Text = Texts.Number(skin.DiscountedPrice);
        m_currencyIcon.Sprite = Atlas.GetCurrencySprite(skin.IsSoldForGems);
    }

    public void OnButton_ConfirmEditedColors()
    {
        if (m_isBuying) m_equip.Shopping.OnButton_Buy(m_itemToBuy);
        else if (!m_equip.m_menuMain.IsMenuTouchBlocked()) WearEdited();
    }

    /// <summary>The skin is the player's.</summary>
    internal void WearEdited()
    {
        (skin.SkinColor1, skin.SkinColor2, skin.SkinColor3) = (m_colorGrid.ColorPart1, m_colorGrid.ColorPart2, m_colorGrid.ColorPart3);
        King._Instance._InventoryManager.SetEquipped(m_equip.m_currentShark, skin.id, true);
        m_equip.MarkRead(m_itemToBuy);
        Close();
        m_equip.Changed();
    }

    public void OnButton_CancelEditedColors()
    {
        if (!m_equip.m_menuMain.IsMenuTouchBlocked()) Close();
    }

    /// <summary>The shark wears again what it has.</summary>
    internal void Close()
    {
        if (!m_isEditingColors) return;
        Object.SetActive(false);
        m_equip.m_equipPanel.SetActive(true);
        m_equip.Shark.TryOn(null);
        m_equip.m_menuMain.ButtonSelectedForJoystick = m_itemToBuy.Object;
    }
}
