namespace Brinefang;

/// <summary>Base of those that lead from the main menu to a pack with a shark.</summary>
public abstract class SharkPackButton : ButtonOnMenu
{
    /// <summary>Of the pack.</summary>
    public string productID = "";

    /// <summary>Who has never scored as much has other things to find out.</summary>
    public int m_fromScore;
    public Image m_icon = null!;
    public RichLabel packName = null!, xDiscount = null!;

    protected PackLocalStoreProduct? Pack { get; private set; }

    public override bool IsShown => Pack is not null && King._Instance._GameStats.GetStat(GameStats.StatsType.highestScore) >= m_fromScore &&
        IsWanted(King._Instance._SharkStats.GetStats(Pack.Goods.Sharks[0]).m_progress);

    protected abstract bool IsWanted(SharkProgress shark);
    protected abstract void Show(PackLocalStoreProduct pack);

    protected override void OnCreate()
    {
        base.OnCreate();
        Pack = InAppPurchase.Instance.GetByProductId(productID) as PackLocalStoreProduct;
        if (Pack is { Goods.Sharks.Count: > 0 }) return;
        VelkLogger.LogError($"The store has no pack {productID} with a shark");
        Pack = null;
    }

    protected override void OnStart()
    {
        if (Pack is null) return;
        (m_icon.Sprite, packName.Text, xDiscount.Text) = (Atlas.GetSharkMuseum(Pack.Goods.Sharks[0]), Pack.PackName, Pack.Discount);
        xDiscount.Object.Parent!.SetActive(Pack.Discount != "");
    }

    protected override void Open()
    {
        if (Pack is null) return;
        RixTracking.IAPPackClick(Pack.AnalyticsName, "MainMenu", "IAPShow");
        Show(Pack);
    }
}

/// <summary>For a shark that can't be had otherwise yet. The pack opens in a popup.</summary>
public sealed class IAPPackButtonViaShark : SharkPackButton
{
    protected override bool IsWanted(SharkProgress shark) => shark is { playLocked: true, buyLocked: true };

    protected override void Show(PackLocalStoreProduct pack) => PopupManager.Instance.Store.tryOpenIAP(() =>
    {
        if (!this) return;
        var view = BrinAPI.showOnPopup("prefabs/IAPPackShark", "", action =>
        {
            if (action != UIPopup.ECloseAction.AcceptButton) RixTracking.IAPPackClick(pack.AnalyticsName, "PopupHolidayPack", "IAPCancel");
        }, alwaysShowClose: true);
        var popup = (Popup_Message)BrinAPI.getUIPopup(view.Transform);
        popup.SetTitle(pack.PackName);
        popup.SetSize(new(1400, 820));
        view.Get<Popup_HolidayPack>()!.Step(pack);
    });
}

/// <summary>For a shark that the player doesn't own. The pack has a screen of its own.</summary>
public sealed class RixIAPShark : SharkPackButton
{
    protected override bool IsWanted(SharkProgress shark) => shark.playLocked;

    protected override void Show(PackLocalStoreProduct pack)
    {
        MenuManager.Instance.showSharkCarousel = false;
        if (MenuManager.Instance.openMenuDino() is var menu && menu) menu.setup(pack);
    }
}
