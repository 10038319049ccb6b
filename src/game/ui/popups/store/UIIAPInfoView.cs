namespace Brinefang;

/// <summary>One pack in the store: how much it holds, what it costs, and why one would take it.</summary>
public sealed class UIIAPInfoView : Component
{
    const int PopularPlace = 2;
    const int BonusStep = 5;   // percent

    public RichLabel m_amountLabel = null!, m_priceLabel = null!, m_discountLabel = null!, m_bestValueLabel = null!;

    /// <summary>Coins fly from here.</summary>
    public Image m_currencyIcon = null!;
    public SceneObject m_priceDiscount = null!, m_bestValue = null!;

    /// <summary>Turns behind the chest of a pack with a badge, on the strongest devices.</summary>
    public SceneObject m_shine = null!;
    public Color m_gemsColor = Color.White;

    StorePopup store = null!;

    public ILocalStoreProduct Product { get; private set; } = null!;
    public int Amount { get; private set; }
    public CurrencyManager.ECurrencyType Currency =>
        Product is GemsLocalStoreProduct ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins;

    /// <summary>`index` is its place in the catalogue.</summary>
    public void Setup(ILocalStoreProduct product, StorePopup popupStore, int index)
    {
        (Product, store) = (product, popupStore);
        var catalogue = InAppPurchase.Instance;
        var isGems = product is GemsLocalStoreProduct;
        var bonus = product switch
        {
            CoinsLocalStoreProduct coins => Bonus(coins.AmountPerPrice, catalogue.coinProductLis[0].AmountPerPrice),
            GemsLocalStoreProduct gems => Bonus(gems.AmountPerPrice, catalogue.gemProductLis[0].AmountPerPrice),
            _ => 0,
        };
        Amount = product is CoinsLocalStoreProduct { NumCoins: var numCoins }
            ? numCoins : product is GemsLocalStoreProduct { NumGems: var numGems } ? numGems : 0;
        if (Amount == 0) VelkLogger.LogError($"The store shows packs of coins and gems, not {product.ProductIdentifier}");

        m_amountLabel.Text = Texts.Number(Amount);
        if (isGems) m_amountLabel.Color = m_gemsColor;
        m_currencyIcon.Sprite = isGems ? Atlas.GetChestOfGems(index) : Atlas.GetChestOfCoins(index);
        m_priceLabel.Text = product.RemoteProductInfo?.FormattedPrice ?? "";
        m_priceDiscount.SetActive(bonus > 0);
        m_discountLabel.Text = "+" + Localization.Format("FE_POPUP_IAP_BONUS_PERCENTAGE", bonus);
        var isPopular = index == PopularPlace;
        m_bestValue.SetActive(isPopular || product.IsBestValue);
        m_shine.SetActive(m_bestValue.ActiveSelf && PlatformUtils.Instance.m_deviceType == PlatformUtils.DeviceType.ultra);
        m_bestValueLabel.Text = Localization.Get(isPopular ? "FE_POPUP_IAP_COINS_POPULAR" : "TID_BEST_VALUE_PACKS");
    }

    /// <summary>How much more one gets for the money than in the first pack, in percent.</summary>
    static int Bonus(decimal own, decimal first) => first > 0 ? BonusStep * (int)Math.Round((own / first - 1) * 100 / BonusStep, MidpointRounding.ToEven) : 0;

    public void OnButton_Buy()
    {
        loki_test.SendLog("0", nameof(UIIAPInfoView), "UIIAPInfoView_OnButton_Buy", "点击了购买产品按钮：" + Product.ProductIdentifier);
        store.OnButton_IAPClicked(this);
    }
}
