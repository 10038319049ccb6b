namespace Brinefang;

/// <summary>
/// One item of the shop: what it does, and what it costs. Of some kinds the player can carry several; those are bought here,
/// one by one. For the others it only asks, and whoever opened it sells.
/// </summary>
public class Popup_BuyItem : UIPopup
{
    public RichLabel m_itemName = null!, m_description = null!, m_priceLabel = null!, m_propertiesLabel = null!, m_itemsAmountLabel = null!;
    public SceneObject m_propertiesBox = null!, m_price = null!;

    /// <summary>In place of the price, when no more can be carried.</summary>
    public SceneObject m_full = null!;
    public Image m_icon = null!, m_currencyIcon = null!;
    public Button m_buyButton = null!;

    /// <summary>Of the description, when no more can be carried.</summary>
    public Color m_maxCarriableColor = Color.White;

    ShopManager.ShopItem m_shopItem = null!;
    string? mSetSku;
    int? m_itemsAmountBegining;

    /// <summary>There is nothing more to buy.</summary>
    bool m_itemIsBought;

    int Quantity => King._Instance._InventoryManager.GetItemQuantity(m_shopItem.id);
    bool CanCarrySeveral => m_shopItem.MaxCarryable > 1;
    bool IsShort => (m_shopItem.IsSoldForGems ? Currency.gems : Currency.coins) < m_shopItem.DiscountedPrice;
    bool IsOutOfReach => IsShort && !CanCarrySeveral && m_buyButton.Object.ActiveSelf;

    /// <summary>The first jacket was bought here, and the shark has to put it on.</summary>
    public bool needAttachAccessories => m_shopItem.itemtype == ItemType.FlakJacket && m_itemsAmountBegining == 0 && Quantity > 0;

    /// <summary>What a reward is good for.</summary>
    public static void TellAbout(ShopManager.ShopItem item)
    {
        if (PopupManager.Instance.GetPopup<Popup_BuyItem>(PopupManager.EPopupType.BuyItem) is var popup && !popup) return;
        popup.Setup(item, fromOffersPopup: true);
        popup.ShowPopup(null);
    }

    /// <summary>`fromOffersPopup` only informs. `buyingSkin` sells a skin that the player already tries on.</summary>
    public void Setup(ShopManager.ShopItem shopItem, bool fromOffersPopup = false, bool buyingSkin = false, string? setSku = null)
    {
        (m_shopItem, mSetSku) = (shopItem, setSku);
        m_itemsAmountBegining ??= Quantity;
        m_itemIsBought = !buyingSkin && Quantity >= shopItem.MaxCarryable;
        m_itemName.Text = shopItem.LocalisedName;
        m_icon.Sprite = Atlas.GetShopItem(shopItem);
        Describe();
        ShowPrice();
        ShowQuantity();
        m_price.SetActive(!m_itemIsBought);
        var isForSale = CanCarrySeveral || !m_itemIsBought;
        m_buyButton.Object.SetActive(isForSale && !fromOffersPopup && shopItem.IsLocked() != ShopManager.ShopItem.LockState.lockedVisible);
        ButtonSelectedForJoystick = m_buyButton.Object;
        if (IsOutOfReach) ReportWish(isNew: true);
    }

    static void ReportWish(bool isNew)
    {
        VelkAnalytics.ReportTopUpFunnelStart(isNew);
        VelkAnalytics.ReportTopUpFunnel(VelkAnalytics.ETopUpAction.ConfirmPopup_viewed, VelkAnalytics.ETopUpOrigin.BuyItem, "none", "none");
    }

    void Describe()
    {
        var effects = King._Instance._ShopManager.GetGameplayEffectsForShopItem(m_shopItem)?.GetItemText() ?? "";
        m_propertiesBox.SetActive(effects != "");
        m_propertiesLabel.Text = effects;
        m_description.Text = effects == "" ? m_shopItem.LocalisedDescription : Localization.Format(m_shopItem.DescriptionLocalisationKey, effects, "5");
    }

    void ShowPrice()
    {
        var price = m_shopItem.DiscountedPrice;
        m_currencyIcon.Object.SetActive(price > 0 && !m_shopItem.liveEventOnly && !m_shopItem.isCollectablesReward);
        m_currencyIcon.Sprite = Atlas.GetCurrencySprite(m_shopItem.IsSoldForGems);
        m_priceLabel.Text = m_shopItem.liveEventOnly ? Localization.Get("FE_EVENT_VIEW_EVENT")
            : m_shopItem.isCollectablesReward ? Localization.Get("IG_POPUP_RESULTSCREEN_GET")
            : price == 0 ? Localization.Get("FE_POPUP_IAP_FREE") : Texts.Number(price);
    }

    void ShowQuantity()
    {
        m_itemsAmountLabel.Object.SetActive(CanCarrySeveral && Quantity > 0);
        m_itemsAmountLabel.Text = $"X{Quantity}";
        if (!CanCarrySeveral) return;
        if (!m_itemIsBought)
        {
            m_itemsAmountLabel.Transform.LocalScale = Vector3.One;
            m_itemsAmountLabel.Transform.ScaleTo(new Vector3(1.5f), 0.25f).Repeat(2, backAndForth: true).InRealTime();
            return;
        }
        m_buyButton.Interactable = false;
        m_full.SetActive(true);
        m_description.Text = Localization.Get("FE_POPUP_STOREITEM_MAX");
        m_description.Color = m_maxCarriableColor;
        if (m_buyButton.Get<ButtonAddOns>() is { } looks) looks.RenderAs_Disabled();
    }

    /// <summary>A prize for who plays another game, too: the button leads there.</summary>
    public void Promote(string descriptionKey, string buttonKey)
    {
        m_description.Text = Localization.Get(descriptionKey);
        m_price.SetActive(false);
        m_full.SetActive(true);
        m_full.Get<UILocalizePro>()!.SetKey(buttonKey);
    }

    /// <summary>The information and the buttons of a price are both gone.</summary>
    public void showInfoOnly()
    {
        hideBuyButton();
        m_price.SetActive(false);
    }

    public void hideBuyButton() => m_buyButton.Object.SetActive(false);

    public void OnBuyItemClicked()
    {
        if (m_itemIsBought) Close(ECloseAction.PopupXButton);
        else if (m_shopItem.liveEventOnly) LiveEventsManager.Instance.OpenLiveEventInfoPopup(showLeaderboardButton: true, "RewardedItemPopup");
        else if (m_shopItem.isCollectablesReward) GoHunting();
        else Buy();
    }

    void Buy()
    {
        if (IsShort) VelkAnalytics.ReportViewedItemPopUp(m_shopItem, VelkAnalytics.ViewedItemPopupAction.ClickForMoreCurrency, mSetSku);
        VelkAnalytics.ReportUpsellSetup_Item(m_shopItem.id);
        if (CanCarrySeveral) BuyingProgress.Instance.BuyAndKeepItem(m_shopItem, mSetSku, OnUnitBought);
        else if (m_shopItem.DiscountedPrice == 0) Close(ECloseAction.AcceptButton);
        else BuyingProgress.Instance.UpsellWithX(m_shopItem.IsSoldForGems, m_shopItem.DiscountedPrice, VelkAnalytics.ETopUpOrigin.BuyItem, OnPayable);
    }

    /// <summary>The main menu starts the run, with everything that it checks before.</summary>
    void GoHunting()
    {
        UseCloseCallback += static _ =>
        {
            if (MenuManager.Instance.GetCurrentMenu is UIMenu_Main menu) menu.OnButton_Play();
        };
        Close(ECloseAction.PopupXButton);
    }

    void OnPayable(bool canPay)
    {
        if (!this) return;
        if (canPay) Close(ECloseAction.AcceptButton);
        else ReportWish(isNew: false);
    }

    void OnUnitBought(bool bought)
    {
        if (bought && this) Setup(m_shopItem, setSku: mSetSku);
    }

    public override void OnButtonClose()
    {
        if (CanCarrySeveral && Quantity > m_itemsAmountBegining) Close(ECloseAction.AcceptButton);
        else base.OnButtonClose();
        if (IsPopupOver() && IsOutOfReach)
            VelkAnalytics.ReportTopUpFunnel(VelkAnalytics.ETopUpAction.ConfirmPopup_closed, VelkAnalytics.ETopUpOrigin.BuyItem, "none", "none");
    }
}
