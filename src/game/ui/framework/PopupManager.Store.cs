namespace Brinefang;

/// <summary>The ways into the store.</summary>
[Pending("there is no store: the player only reads what is missing")]
public partial class PopupManager
{
    public enum EIAPTab { None = -1, Coins, Gems, Ads, AdsFree, Offers }

    public void OpenIAPStore(EIAPTab tab, VelkAnalytics.EIAPStoreOrigin origin) => showMessage("STORE_TITLE", "STORE_NOT_OPEN", "STORE_OK", null, alwaysShowCloseButton: true);

    /// <summary>Offers what is missing to `amountNeeded`; calls back when the offer closes, whatever was bought.</summary>
    public void OpenIAPTopUp(bool gems, int amountNeeded, VelkAnalytics.EIAPStoreOrigin storeOrigin, VelkAnalytics.ETopUpOrigin topUpOrigin, Action<UIPopup.ECloseAction>? onClose) =>
        showMessage("STORE_TITLE", gems ? "STORE_TOO_FEW_GEMS" : "STORE_TOO_FEW_COINS", "STORE_OK", onClose, alwaysShowCloseButton: true);
}
