/*
 * Opens the store, or a single offer in its place, once the prices have been asked for.
 * OpenIAPStore and OpenIAPTopUp both end in OpenStore, which waits in tryOpenIAP and then shows
 * the store popup if its template loads, or else goes on to OfferPack and BuyPack. An amountNeeded
 * of 0 means plain browsing, while more than 0 limits the store to one tab.
 */
namespace Brinefang;

/// <summary>The ways into the store.</summary>
public partial class PopupManager
{
    public enum EIAPTab { None = -1, Coins, Gems, Ads, AdsFree, Offers }

    /// <summary>Goes on once the store can sell. If it can't, the player reads that, and `onFailed` runs afterwards.</summary>
    public void tryOpenIAP(Action toShow, Action<UIPopup.ECloseAction>? onFailed = null)
    {
        // The spinner also switches off the event system, so it has to go before either outcome
        // opens a popup that needs input.
        GUIRoot.Instance.SetSpinner(true);
        InAppPurchase.Instance.Checkout.AskPrices(canSell =>
        {
            GUIRoot.Instance.SetSpinner(false);
            if (canSell) toShow();
            else showMessage("FE_POPUP_STORE_FAILED", "MGS_ERROR_BUSY", "STORE_OK", onFailed, alwaysShowCloseButton: true);
        });
    }

    public void OpenIAPStore(EIAPTab tab, VelkAnalytics.EIAPStoreOrigin origin) => OpenStore(tab, 0, origin, null);

    /// <summary>Offers what is missing to `amountNeeded`; calls back when the offer closes, whatever was bought.</summary>
    public void OpenIAPTopUp(bool gems, int amountNeeded, VelkAnalytics.EIAPStoreOrigin storeOrigin, VelkAnalytics.ETopUpOrigin topUpOrigin, Action<UIPopup.ECloseAction>? onClose) =>
        OpenStore(gems ? EIAPTab.Gems : EIAPTab.Coins, amountNeeded, storeOrigin, onClose);

    /// <summary>
    /// onClose is passed twice, to what opens when the store can sell and as onFailed when it
    /// can't; one answer takes just one of these ways.
    /// </summary>
    void OpenStore(EIAPTab tab, int amountNeeded, VelkAnalytics.EIAPStoreOrigin origin, Action<UIPopup.ECloseAction>? onClose) => tryOpenIAP(() =>
    {
        // Counted only after the store can sell, and also when a single pack is offered instead of
        // the popup.
        GameProgress.BizLogic.Past.m_storeVisits++;
        // Tested before GetPopup, as its result is used below without a null check.
        if (Content.Load<SceneObject>(POPUPS_PATH + "Popup_IAP_Store") is var template && !template)
        {
            OfferPack(tab == EIAPTab.Gems, amountNeeded, onClose);
            return;
        }
        var store = GetPopup<Popup_IAP_Store>(EPopupType.IAP)!;
        store.Setup(tab, showThisTabOnly: amountNeeded > 0, origin);
        store.ShowPopup(onClose);
    }, onClose);

    /// <summary>Without a store popup: the smallest pack that is enough.</summary>
    void OfferPack(bool gems, int amountNeeded, Action<UIPopup.ECloseAction>? onClose)
    {
        // With 500 needed and 120 held, 380 are missing. With 0 needed the difference is negative
        // and becomes 0, which picks the STORE_OFFER text below.
        var missing = Math.Max(0, amountNeeded - (gems ? Currency.gems : Currency.coins));
        if (InAppPurchase.Instance.SmallestPack(gems, missing) is not { } pack)
        {
            showMessage("STORE_TITLE", "STORE_NOT_OPEN", "STORE_OK", onClose, alwaysShowCloseButton: true);
            return;
        }
        // A pack that isn't of gems must be of coins, or the cast throws.
        var amount = pack is GemsLocalStoreProduct gemsPack ? gemsPack.NumGems : ((CoinsLocalStoreProduct)pack).NumCoins;
        var text = Localization.Format(missing > 0 ? gems ? "STORE_LACK_GEMS" : "STORE_LACK_COINS" : "STORE_OFFER",
            pack.GetPackTitle(), pack.RemoteProductInfo?.FormattedPrice, Texts.Number(missing));
        var popup = showMessage("STORE_TITLE", text, "STORE_BUY", "STORE_LATER", action =>
        {
            // On accept, onClose waits for the end of the purchase; any other action reaches it at
            // once.
            if (action == UIPopup.ECloseAction.AcceptButton) BuyPack(pack, onClose);
            else onClose?.Invoke(action);
        }, alwaysShowCloseButton: true);
        if (Atlas.GetCurrencyIconByAmount(amount, gems ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins) is { } chest) popup.SetImage(chest);
    }

    static void BuyPack(ILocalStoreProduct pack, Action<UIPopup.ECloseAction>? onClose) =>
        BuyingProgress.Instance.BuyIAP(pack, VelkAnalytics.EIAPOrigin.IAP_TopUpPopup, result =>
        {
            CurrencyManager.Instance.ShowBalance(CurrencyManager.ECurrencyType.Coins);
            CurrencyManager.Instance.ShowBalance(CurrencyManager.ECurrencyType.Gems);
            // Purchased is told as AcceptButton, every other result as if the player had closed
            // the popup.
            onClose?.Invoke(result == BuyingProgress.Result.Purchased ? UIPopup.ECloseAction.AcceptButton : UIPopup.ECloseAction.PopupXButton);
        });
}
