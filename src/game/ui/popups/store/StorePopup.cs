/*
 * Ties the life of a store screen to its StoreVisit and takes a pack from click to purchase. Each
 * frame ticks the visit, and destroying the popup ends it. A click goes to BuyingProgress, whose
 * answer comes through a callback that reports the outcome and lets the subclass react in
 * OnPurchased.
 */
namespace Brinefang;

/// <summary>A screen that sells packs of coins and gems.</summary>
public abstract class StorePopup : UIPopup
{
    public StoreVisit Visit { get; } = new();

    protected override void OnUpdate()
    {
        base.OnUpdate();
        Visit.Tick();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Visit.End();
        if (!Scenes.Unloading) RixManager.Instance.RefreshTotalRechargeCount();   // what was paid here may bring prizes
    }

    /// <summary>The goods are the player's when the answer comes.</summary>
    public void OnButton_IAPClicked(UIIAPInfoView tile)
    {
        if (King.ShouldIgnoreButtonClick())
        {
            loki_test.SendLog("2", "Popup_IAP_Store", "Popup_IAP_Store_OnButton_IAPClicked", $"{tile.Product.ProductIdentifier} was clicked too soon");
            return;
        }
        VelkAnalytics.ReportUpsellAction(VelkAnalytics.EUpsellAction.PurchaseStart);
        Report(tile, VelkAnalytics.EIAPStoreAction.Click);
        BuyingProgress.Instance.BuyIAP(tile.Product, VelkAnalytics.EIAPOrigin.IAP_ShopPopup, result =>
        {
            // The answer may come after the popup is destroyed: then OnPurchased is skipped, but
            // the reports below still go out.
            if (this && result == BuyingProgress.Result.Purchased) OnPurchased(tile);
            // A pending purchase is neither a success nor a failure yet, so nothing is reported
            // for it.
            if (result == BuyingProgress.Result.PendingPurchase) return;
            Report(tile, result == BuyingProgress.Result.Purchased
                ? VelkAnalytics.EIAPStoreAction.PurchaseSuccess : VelkAnalytics.EIAPStoreAction.PurchaseFailed);
            if (result == BuyingProgress.Result.Purchased) VelkAnalytics.ReportUpsellAction(VelkAnalytics.EUpsellAction.PurchaseCompleted);
        });
    }

    /// <summary>
    /// Whatever isn't a gems product is counted under the Coins key.
    /// </summary>
    static void Report(UIIAPInfoView tile, VelkAnalytics.EIAPStoreAction action) => VelkAnalytics.ReportIAPStoreProductAction(action,
        tile.Product is GemsLocalStoreProduct ? VelkAnalytics.EIAPStoreKey.Gems : VelkAnalytics.EIAPStoreKey.Coins, tile.Product.ProductIdentifier);

    protected abstract void OnPurchased(UIIAPInfoView tile);

    /// <summary>They fly to their counter.</summary>
    protected static void ShowGoods(UIIAPInfoView tile) =>
        CurrencyManager.Instance.PlayCurrencies(tile.m_currencyIcon.Transform.Position, tile.Amount, tile.Currency, null);
}
