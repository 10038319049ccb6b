namespace Brinefang;

/// <summary>Another form of the store, over the whole screen: all packs of one currency at once.</summary>
public class Popup_IAP_Store_Screen : StorePopup
{
    public IAPShopLayout mCurrentLayout = null!;

    public void Setup(PopupManager.EIAPTab tab)
    {
        CurrencyManager.Instance.CurrencyButtonsActive(false);
        mCurrentLayout.Setup(this);
        mCurrentLayout.SetTab(tab);
    }

    protected override void OnPurchased(UIIAPInfoView tile) => ShowGoods(tile);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (CurrencyManager.Instance) CurrencyManager.Instance.CurrencyButtonsActive(true);
    }
}
