/*
 * Picks one pack of gems or coins for a player who can't pay, and sells it. Setup works out how
 * much is missing, lets PlaceFor choose the pack, and keeps its product for the purchase. The
 * popup closes with a different ECloseAction for a purchase, a pending one and the wish to see the
 * whole shop, so that its opener can tell them apart.
 */
namespace Brinefang;

/// <summary>Offers the one pack that makes up for what the player lacks.</summary>
public class Popup_IAP_TopUp : UIPopup
{
    public RichLabel m_TxtMessage = null!, m_iapPackAmount = null!, m_iapPackPrice = null!;
    public Image m_iapPackImage = null!, m_currencyIcon = null!;

    ILocalStoreProduct mProduct = null!;
    public string ProductId => mProduct.ProductIdentifier;

    public void Setup(bool isGem, int amountNeeded)
    {
        var currency = Localization.Get(isGem ? "FE_POPUP_IAP_GEMS" : "FE_POPUP_IAP_COINS").ToLower();
        SetPopupTitle(Localization.Format("TID_NOT_ENOUGH_CURRENCY", currency));
        m_TxtMessage.Text = Localization.Format("TID_RECOMMENDED_PACK_DESC", $"<color={(isGem ? "@good" : "@gold")}>{currency}</color>");
        (int, ILocalStoreProduct)[] packs = isGem
            ? [.. InAppPurchase.Instance.gemProductLis.Select(static pack => (pack.NumGems, (ILocalStoreProduct)pack))]
            : [.. InAppPurchase.Instance.coinProductLis.Select(static pack => (pack.NumCoins, (ILocalStoreProduct)pack))];
        var sharks = King._Instance._SharkStats;
        // amountNeeded is the full price, and what the player owns is taken off here: 500 needed
        // and 120 owned leave 380 missing.
        var place = PlaceFor(Math.Max(0, amountNeeded - (isGem ? sharks.PremiumCurrency : sharks.Currency)), [.. packs.Select(static pack => pack.Item1)]);
        (var amount, mProduct) = packs[place];
        m_iapPackAmount.Text = $"{amount}";
        m_iapPackPrice.Text = mProduct.RemoteProductInfo?.FormattedPrice ?? "";
        // The place in the product list also picks the picture, so the order of that list matters
        // here.
        m_iapPackImage.Sprite = isGem ? Atlas.GetChestOfGems(place) : Atlas.GetChestOfCoins(place);
        m_currencyIcon.Sprite = Atlas.GetCurrencySprite(isGem);
    }

    /// <summary>The smallest that is enough, else the largest; the first of equal ones.</summary>
    public static int PlaceFor(int missing, int[] amounts)
    {
        // The amounts need no order, but there must be at least one, as Max throws on an empty
        // array. Of 100, 400 and 900, 380 missing gives 400 at place 1; 1000 missing finds none
        // that is enough and gives 900 at place 2.
        var enough = amounts.Where(amount => amount >= missing).DefaultIfEmpty(amounts.Max()).Min();
        return Array.IndexOf(amounts, enough);
    }

    public void OnButton_PurchaseIapPack()
    {
        if (!King.ShouldIgnoreButtonClick()) BuyingProgress.Instance.BuyIAP(mProduct, VelkAnalytics.EIAPOrigin.IAP_TopUpPopup, OnBought);
    }

    void OnBought(BuyingProgress.Result result)
    {
        if (!this) return;
        if (result == BuyingProgress.Result.PendingPurchase) Close(ECloseAction.PopupXButton);
        if (result != BuyingProgress.Result.Purchased) return;
        CurrencyManager.Instance.ShowBalances();
        Close(ECloseAction.AcceptButton);
    }

    public void OnButton_OpenIapShop() => Close(ECloseAction.CancelButton);
}
