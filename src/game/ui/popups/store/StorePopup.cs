namespace Brinefang;

/// <summary>A screen that sells packs of coins and gems.</summary>
public abstract class StorePopup : UIPopup
{
    /// <summary>The goods are the player's when the answer comes.</summary>
    public void OnButton_IAPClicked(UIIAPInfoView tile)
    {
        if (King.ShouldIgnoreButtonClick())
        {
            loki_test.SendLog("2", "Popup_IAP_Store", "Popup_IAP_Store_OnButton_IAPClicked", $"{tile.Product.ProductIdentifier} was clicked too soon");
            return;
        }
        BuyingProgress.Instance.BuyIAP(tile.Product, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, result =>
        {
            if (this && result == BuyingProgress.Result.Purchased) OnPurchased(tile);
        });
    }

    protected abstract void OnPurchased(UIIAPInfoView tile);

    /// <summary>They fly to their counter.</summary>
    protected static void ShowGoods(UIIAPInfoView tile) =>
        CurrencyManager.Instance.PlayCurrencies(tile.m_currencyIcon.Transform.Position, tile.Amount, tile.Currency, null);
}
