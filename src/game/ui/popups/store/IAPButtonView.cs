namespace Brinefang;

/// <summary>A pack of coins or gems, or a shark for real money, beside what it costs in the game's own.</summary>
public sealed class IAPButtonView : Component
{
    public RichLabel m_amountLabel = null!, m_priceLabel = null!, m_discountLabel = null!;
    public SceneObject m_coinIcon = null!, m_gemIcon = null!;

    /// <summary>The shark's ordinary price, with the currency it is in.</summary>
    public SceneObject m_discountPrice = null!, m_coin = null!, m_gem = null!;
    public SceneObject m_okButton = null!;

    SharkType m_sharkType;

    public void Setup(ILocalStoreProduct iapProduct, SharkType sharkType)
    {
        m_sharkType = sharkType;
        m_priceLabel.Text = iapProduct.RemoteProductInfo?.FormattedPrice ?? "";
        m_coinIcon.SetActive(sharkType == SharkType.none && iapProduct is CoinsLocalStoreProduct);
        m_gemIcon.SetActive(sharkType == SharkType.none && iapProduct is GemsLocalStoreProduct);
        m_discountPrice.SetActive(sharkType != SharkType.none);
        m_okButton.SetActive(sharkType != SharkType.none);
        if (sharkType != SharkType.none) ShowShark(King._Instance._SharkStats.GetStats(sharkType));
        else m_amountLabel.Text = Texts.Number((iapProduct as CoinsLocalStoreProduct)?.NumCoins ?? (iapProduct as GemsLocalStoreProduct)?.NumGems ?? 0);
    }

    /// <summary>One that isn't for sale yet can only be had for gems.</summary>
    void ShowShark(SharkStats.Stats shark)
    {
        var isLocked = shark.IsBuyLocked();
        m_coin.SetActive(!isLocked);
        m_gem.SetActive(isLocked);
        m_discountLabel.Text = Texts.Number(isLocked ? shark.PriceInGems : shark.PriceInCoins);
        m_amountLabel.Text = shark.LocalisedShortName;
    }

    public void OnButton_Info()
    {
        if (m_sharkType == SharkType.none) return;
        var popup = PopupManager.Instance.GetPopup<Popup_SharkInfo>(PopupManager.EPopupType.SharkInfo);
        if (!popup) return;
        popup.SetShark(m_sharkType, null, isBuying: false, useGems: false, fromOffers: true);
        popup.ShowPopup(null);
    }
}
