namespace Brinefang;

/// <summary>In place of a price: leads to where the shark in view can be got.</summary>
public abstract class SaleButton : ButtonOnMenu
{
    static SharkType Shark => SharksCarouselManager.Instance?.ActiveShark ?? SharkType.none;

    public override bool IsShown => Shark is not SharkType.none and var shark && Sells(shark) && King._Instance._SharkStats.GetStats(shark).m_progress.playLocked;

    protected abstract bool Sells(SharkType shark);
}

/// <summary>Sold for the points of duels.</summary>
public sealed class PointSharkButton : SaleButton
{
    protected override bool Sells(SharkType shark) => RixPointShopManager.IsShark(shark) && King._Instance._SharkStats.Unlocks.GetSharkVisibility(shark) == SecretSharkVisibility.shark;

    protected override void Open()
    {
        RixTracking.entrancePointShop("MainMenu");
        RixPVPManager.Instance.TryOpenPVPShop(MenuManager.EMenuType.Main);
    }
}

/// <summary>The last prize for what was paid in a month.</summary>
public sealed class RechargeSharkButton : SaleButton
{
    protected override bool Sells(SharkType shark) => IAPRechargeRewards_CN.isLocked(shark);
    protected override void Open() => MenuManager.Instance.tryOpenRecharge();
}

static class SaleTricks
{
    /// <summary>Best after "rich".</summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = ((SharkType[])[SharkType.sharkeleon, SharkType.cookieCutter]).ToDictionary(static shark => $"want {shark}", static shark => (Action)(() =>
    {
        King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = true;
        MenuManager.Instance.OpenMainMenu(shark, isSharkDiscount: false);
    }));
}
