/*
 * Shows one store offer and sells it. Setup fills the panel from a NewsOffer and looks up the
 * store product behind it; it has to run before the first OnUpdate, which reads mOffer for the
 * countdown. A purchase goes through BuyingProgress, and its result comes back to PurchaseDone,
 * which marks the offer itself as bought and lets ShowState redraw. Each reward tile shows one
 * content of the offer and finds its way back to the offer through its parents.
 */
namespace Brinefang;

/// <summary>One offer of the news in the store: what it brings, for how much, and for how long.</summary>
public sealed class OffersPanelView : Component
{
    const int MostDiscount = 99;   // percent

    /// <summary>As many as an offer can show.</summary>
    public NewsOfferItemRewardView[] m_rewardedItems = [];
    public RichLabel m_offerTitle = null!, m_discountLabel = null!, m_discountTimer = null!, m_priceLabel = null!;

    /// <summary>For an offer that the player has never seen, and for one that is bought.</summary>
    public SceneObject m_notification = null!, m_purchasedPanel = null!;
    public SceneObject m_buyButton = null!;

    ILocalStoreProduct? product;
    int shownSeconds = -1;

    public NewsOffer mOffer { get; private set; } = null!;

    public void Setup(NewsOffer offer)
    {
        mOffer = offer;
        product = InAppPurchase.Instance.GetByProductId(offer.iapProductID);
        if (product is null) VelkLogger.LogError($"The offer {offer.sku} sells {offer.iapProductID}, which the store doesn't have");
        m_offerTitle.Text = offer.title;
        // The cap is written back to the offer, not just to the label: 100 becomes 99 for whoever
        // reads the offer later.
        offer.discount = Math.Min(offer.discount, MostDiscount);
        m_discountLabel.Text = $"-{offer.discount}%";
        m_discountLabel.Object.Parent!.SetActive(offer.discount > 0);
        m_priceLabel.Text = product?.RemoteProductInfo?.FormattedPrice ?? "";
        m_notification.SetActive(offer.numberOfViews == 0);
        var contents = offer.Contents();
        // Slots without a content are hidden, and contents beyond the last slot aren't shown: with
        // 4 slots and 2 contents, slots 0 and 1 stay.
        for (var i = 0; i < m_rewardedItems.Length; i++)
        {
            m_rewardedItems[i].Object.SetActive(i < contents.Count);
            if (i < contents.Count) m_rewardedItems[i].Show(contents[i].itemKey, contents[i].quantity);
        }
        ShowState();
    }

    void ShowState()
    {
        var isBought = mOffer.availableState == NewsOfferManager.AvailabilityState.Purchased;
        m_purchasedPanel.SetActive(isBought);
        m_buyButton.SetActive(!isBought && product is not null);
        m_discountTimer.Object.SetActive(!isBought);
        m_offerTitle.Color = m_offerTitle.Color with { A = isBought ? 0.5f : 1 };
    }

    protected override void OnUpdate()
    {
        // The fraction is cut off, so 90.7 and 90.2 seconds both give 90 and the text is built
        // once a second, not in each frame.
        if ((int)(mOffer.endDateTime - Clock.Now).TotalSeconds is var seconds && seconds == shownSeconds) return;
        shownSeconds = seconds;
        m_discountTimer.Text = TimeLeftLabel.TextOf(Math.Max(seconds, 0));
    }

    public void OnButton_Purchase()
    {
        if (product is null || King.ShouldIgnoreButtonClick()) return;
        BuyingProgress.Instance.BuyIAP(product, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, result =>
        {
            if (result == BuyingProgress.Result.Purchased) PurchaseDone();
        }, NewsOfferManager.ExtrasOf(mOffer));
    }

    void PurchaseDone()
    {
        // The offer is marked before the check, because the panel may be destroyed while the store
        // works and the purchase has to count all the same.
        mOffer.availableState = NewsOfferManager.AvailabilityState.Purchased;
        if (!this) return;
        CurrencyManager.Instance.ShowBalances();
        ShowState();
    }
}

/// <summary>One thing that an offer brings.</summary>
public sealed class NewsOfferItemRewardView : Component
{
    public Image m_icon = null!;
    public RichLabel m_text = null!;

    /// <summary>For fingers: keys and gamepads would stop at each of them.</summary>
    public SceneObject m_btnInfo = null!;

    string shown = "";

    public void Show(string sku, int amount)
    {
        shown = sku;
        (m_icon.Sprite, m_text.Text) = Atlas.Reward(sku, amount);
        // Only things that can be carried in numbers get the suffix: 3 of them add " x3". A sku
        // that the shop doesn't know gets none.
        if (amount > 1 && King._Instance._ShopManager.GetItemFromName(sku) is { MaxCarryable: > 1 }) m_text.Text += $" x{amount}";
        m_btnInfo.SetActive(sku is not (GameProgress.Coins or GameProgress.Gems) &&
            PlatformUtils.Instance is { IsAndroidPC: false, IsConsole: false } && !VelkControllerMapper.HasJoypadConnected());
    }

    public void OnButton_Info()
    {
        // A shark's name is tried before the shop's items. If neither knows the sku, nothing
        // opens, but the tap is still reported.
        if (GameProgress.SharkNamed(shown) is var shark and not SharkType.none) RixShowSharkInfo.showSharkInfo(shark);
        else if (King._Instance._ShopManager.GetItemFromName(shown) is { } item) Popup_BuyItem.TellAbout(item);
        GetInParents<IAPOfferPanel>()!.Report(GetInParents<OffersPanelView>()!.mOffer, VelkAnalytics.EOfferAction.Click_InfoPopUp);
    }
}
