namespace Brinefang;

/// <summary>The ways into the store.</summary>
public sealed class StoreEntrance(PopupManager popups)
{
    const float SecondsToPrepare = 0.3f;

    /// <summary>Goes on once the store can sell. If it can't, the player reads that, and `onFailed` runs afterwards.</summary>
    public void tryOpenIAP(Action toShow, Action<UIPopup.ECloseAction>? onFailed = null)
    {
        GUIRoot.Instance.SetSpinner(true);
        Atlas.PaintChests();
        King.Wait(SecondsToPrepare, () => InAppPurchase.Instance.Checkout.AskPrices(canSell =>
        {
            GUIRoot.Instance.SetSpinner(false);
            if (canSell) toShow();
            else popups.Messages.showMessage("FE_POPUP_STORE_FAILED", "MGS_ERROR_BUSY", "STORE_OK", onFailed, alwaysShowCloseButton: true);
        }), ignoreTimescale: true);
    }

    public void OpenIAPStore(PopupManager.EIAPTab tab, VelkAnalytics.EIAPStoreOrigin origin) => OpenStore(tab, showThisTabOnly: false, origin, null);

    /// <summary>Offers more of what the player lacks; calls back when the store closes, whatever was bought.</summary>
    public void OpenIAPTopUp(bool gems, int amountNeeded, VelkAnalytics.EIAPStoreOrigin storeOrigin, VelkAnalytics.ETopUpOrigin topUpOrigin, Action<UIPopup.ECloseAction>? onClose) =>
        OpenStore(gems ? PopupManager.EIAPTab.Gems : PopupManager.EIAPTab.Coins, showThisTabOnly: true, storeOrigin, onClose);

    void OpenStore(PopupManager.EIAPTab tab, bool showThisTabOnly, VelkAnalytics.EIAPStoreOrigin origin, Action<UIPopup.ECloseAction>? onClose) => tryOpenIAP(() =>
    {
        GameProgress.BizLogic.Past.m_storeVisits++;
        var store = popups.GetPopup<Popup_IAP_Store>(PopupManager.EPopupType.IAP);
        if (!store)
        {
            onClose?.Invoke(UIPopup.ECloseAction.PopupXButton);
            return;
        }
        store.Setup(tab, showThisTabOnly, origin);
        store.ShowPopup(onClose);
    }, onClose);
}
