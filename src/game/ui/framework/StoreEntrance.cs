/*
 * Leads the player into the store through one gate, tryOpenIAP, which shows a spinner, waits
 * briefly, asks for prices and then either runs the given action or shows an error. OpenIAPStore
 * goes there with a chosen tab. OpenIAPTopUp may first recommend a single pack; cancelling that
 * leads on to the store, while any other answer ends the attempt. The close action travels back to
 * the caller through nested callbacks, and the steps of a top-up are reported on the way.
 */
namespace Brinefang;

/// <summary>The ways into the store.</summary>
public sealed class StoreEntrance(PopupManager popups)
{
    const float SecondsToPrepare = 0.3f;

    /// <summary>Goes on once the store can sell. If it can't, the player reads that, and `onFailed` hears that nothing was bought.</summary>
    public void tryOpenIAP(Action toShow, Action<UIPopup.ECloseAction>? onFailed = null,
        VelkAnalytics.EIAPTaskOrigin why = VelkAnalytics.EIAPTaskOrigin.open_store)
    {
        GUIRoot.Instance.SetSpinner(true);
        Atlas.PaintChests();
        // The wait ignores the time scale, so a stopped game clock doesn't hold it up. The spinner
        // stays until the prices are answered, whether the store can sell or not.
        King.Wait(SecondsToPrepare, () => InAppPurchase.Instance.Checkout.AskPrices(why, canSell =>
        {
            GUIRoot.Instance.SetSpinner(false);
            if (canSell) toShow();
            else popups.Messages.showMessage("FE_POPUP_STORE_FAILED", "MGS_ERROR_BUSY", "STORE_OK",
                _ => onFailed?.Invoke(UIPopup.ECloseAction.PopupXButton), alwaysShowCloseButton: true);
        }), ignoreTimescale: true);
    }

    public void OpenIAPStore(PopupManager.EIAPTab tab, VelkAnalytics.EIAPStoreOrigin origin)
    {
        if (tab == PopupManager.EIAPTab.Offers) tryOpenIAP(ShowOffers);
        else OpenStore(tab, showThisTabOnly: false, origin, null);
    }

    /// <summary>Only the large form of the store has room for them.</summary>
    void ShowOffers()
    {
        var store = popups.GetPopup<Popup_IAP_Store_Screen>(PopupManager.EPopupType.IAP_Store_Screen);
        if (!store) return;
        store.Setup(PopupManager.EIAPTab.Offers);
        store.ShowPopup(null);
    }

    /// <summary>Offers more of what the player lacks; calls back when the store closes, whatever was bought.</summary>
    public void OpenIAPTopUp(bool gems, int amountNeeded, VelkAnalytics.EIAPStoreOrigin storeOrigin,
        VelkAnalytics.ETopUpOrigin topUpOrigin, Action<UIPopup.ECloseAction>? onClose)
    {
        var packs = gems ? InAppPurchase.Instance.gemProductLis.Count : InAppPurchase.Instance.coinProductLis.Count;
        var recommended = "none";
        // Without packs of this currency, or with the recommendation switched off, a made-up
        // cancel takes the player straight to the store.
        if (popups.mPopupTopUpEnabled && packs > 0) RecommendPack(gems, amountNeeded, GoOn, pack =>
        {
            // Set before the report, because Tell reads the variable at the moment it is called.
            recommended = pack;
            Tell(VelkAnalytics.ETopUpAction.TopUpPopup_viewed);
        });
        else GoOn(UIPopup.ECloseAction.CancelButton);

        void GoOn(UIPopup.ECloseAction answer)
        {
            // Cancel is the one answer that goes on to the store. A failed price request arrives
            // here as PopupXButton, so it ends the top-up instead of asking for prices a second
            // time.
            if (answer != UIPopup.ECloseAction.CancelButton)
            {
                End(answer, VelkAnalytics.ETopUpAction.TopUpPopup_purchased, VelkAnalytics.ETopUpAction.TopUpPopup_closed);
                return;
            }
            // The amount needed is the whole sum, not the gap: with 500 needed and 120 owned, 380
            // is reported.
            VelkAnalytics.ReportUpsellBegin(gems, amountNeeded - (gems ? Currency.gems : Currency.coins));
            Tell(VelkAnalytics.ETopUpAction.StorePopup_viewed);
            OpenStore(gems ? PopupManager.EIAPTab.Gems : PopupManager.EIAPTab.Coins, showThisTabOnly: true, storeOrigin,
                end => End(end, VelkAnalytics.ETopUpAction.StorePopup_purchased, VelkAnalytics.ETopUpAction.StorePopup_closed));
        }

        // The accept button counts as a purchase and any other answer as closed. The report goes
        // out before the caller hears of it.
        void End(UIPopup.ECloseAction answer, VelkAnalytics.ETopUpAction purchased, VelkAnalytics.ETopUpAction closed)
        {
            Tell(answer == UIPopup.ECloseAction.AcceptButton ? purchased : closed);
            onClose?.Invoke(answer);
        }

        // The last argument names a pack just for a purchase in the recommendation popup; for the
        // other steps it is "none".
        void Tell(VelkAnalytics.ETopUpAction step) => VelkAnalytics.ReportTopUpFunnel(step, topUpOrigin, recommended,
            step == VelkAnalytics.ETopUpAction.TopUpPopup_purchased ? recommended : "none");
    }

    /// <summary>Who cancels wants to see the whole store.</summary>
    void RecommendPack(bool gems, int amountNeeded, Action<UIPopup.ECloseAction> onClose, Action<string> shown) => tryOpenIAP(() =>
    {
        var offer = popups.GetPopup<Popup_IAP_TopUp>(PopupManager.EPopupType.IAP_TopUp);
        if (!offer)
        {
            // Treated like a cancel, so the player still reaches the store; the recommended pack
            // stays "none" because `shown` isn't called.
            onClose(UIPopup.ECloseAction.CancelButton);
            return;
        }
        offer.Setup(gems, amountNeeded);
        offer.ShowPopup(onClose);
        shown(offer.ProductId);
    }, onClose, VelkAnalytics.EIAPTaskOrigin.open_topUp);

    void OpenStore(PopupManager.EIAPTab tab, bool showThisTabOnly, VelkAnalytics.EIAPStoreOrigin origin, Action<UIPopup.ECloseAction>? onClose) =>
        tryOpenIAP(() =>
        {
            // Counted once the prices are there, so an attempt that fails before that is no visit.
            GameProgress.BizLogic.Past.m_storeVisits++;
            var store = popups.GetPopup<Popup_IAP_Store>(PopupManager.EPopupType.IAP);
            if (!store)
            {
                // The caller still gets an answer when there is no store popup to close.
                onClose?.Invoke(UIPopup.ECloseAction.PopupXButton);
                return;
            }
            store.Setup(tab, showThisTabOnly, origin);
            store.ShowPopup(onClose);
            // Comes after the store has been shown. A top-up, which shows one tab, is spared this
            // extra offer.
            if (!showThisTabOnly)
                NewsOfferManager.Instance.TryDisplayPopup(NewsOfferManager.Zones.currency_shop,
                    VelkAnalytics.EOfferOrigin.IAPShopInterstitial, dontDebugLog: false);
        }, onClose);
}
