namespace Brinefang;

/// <summary>Another form of the store, for one that lacks either coins or gems. The first purchase closes it.</summary>
public class Popup_IAP_Store_Window : StorePopup
{
    public StoreShelf m_packs = null!;

    public void Setup(PopupManager.EIAPTab tab)
    {
        m_packs.Fill(this, tab == PopupManager.EIAPTab.Coins ? InAppPurchase.Instance.coinProductLis : InAppPurchase.Instance.gemProductLis);
        ButtonSelectedForJoystick = m_packs.First;
        Visit.Open(tab, VelkAnalytics.EIAPStoreOrigin.TopUpButton);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!IsPopupOver()) m_packs.FollowSelection();
    }

    protected override void OnPurchased(UIIAPInfoView tile)
    {
        CurrencyManager.Instance.ShowBalance(tile.Currency);
        Close(ECloseAction.AcceptButton);
    }
}
