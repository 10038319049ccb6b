namespace Brinefang;

/// <summary>Leads to where the shark in view can be got, if not for coins or gems.</summary>
public abstract class SaleButton : ButtonOnMenu
{
    protected static SharkType Shark => SharksCarouselManager.Instance?.ActiveShark ?? SharkType.none;

    public override bool IsShown =>
        Shark is not SharkType.none and var shark && Sells(shark) && King._Instance._SharkStats.GetStats(shark).m_progress.playLocked;

    protected abstract bool Sells(SharkType shark);
}

/// <summary>Sold for the points of duels.</summary>
public sealed class PointSharkButton : SaleButton
{
    protected override bool Sells(SharkType shark) =>
        RixPointShopManager.IsShark(shark) && King._Instance._SharkStats.Unlocks.GetSharkVisibility(shark) == SecretSharkVisibility.shark;

    protected override void Open()
    {
        RixTracking.entrancePointShop($"{Shark}");
        RixPVPManager.Instance.TryOpenPVPShop(MenuManager.EMenuType.Main);
    }
}

/// <summary>The last prize for what was paid in a month.</summary>
public sealed class RechargeSharkButton : SaleButton
{
    protected override bool Sells(SharkType shark) => IAPRechargeRewards_CN.isLocked(shark);
    protected override void Open() => MenuManager.Instance.tryOpenRecharge();
}

/// <summary>Two of the first sharks come in a pack, too, as long as they can't be bought yet.</summary>
public sealed class GiftSharkButton : SaleButton
{
    static readonly IReadOnlyDictionary<SharkType, string> sharkPIDs = new Dictionary<SharkType, string>
    {
        [SharkType.hammerhead] = "com.velk.Brinefang.expand1",
        [SharkType.tiger] = "com.velk.Brinefang.expand2",
    };

    protected override bool Sells(SharkType shark) => sharkPIDs.ContainsKey(shark) && King._Instance._SharkStats.GetStats(shark).m_progress.buyLocked;
    protected override void Open() => Show(Shark);

    internal static void Show(SharkType shark) => PopupManager.Instance.Store.tryOpenIAP(() =>
    {
        if (InAppPurchase.Instance.GetByProductId(sharkPIDs[shark]) is PackLocalStoreProduct pack)
            IAPPack.Open("prefabs/IAPPackSharkCoinGem", pack, onClose: null, isWide: true);
    });
}

static class SaleTricks
{
    /// <summary>Best after "rich".</summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } =
        ((SharkType[])[SharkType.sharkeleon, SharkType.cookieCutter, SharkType.hammerhead]).ToDictionary(static shark => $"want {shark}",
            static shark => (Action)(() =>
            {
                King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = true;
                MenuManager.Instance.OpenMainMenu(shark, isSharkDiscount: false);
            })).Append(new("show GiftShark", static () => GiftSharkButton.Show(SharkType.hammerhead))).ToDictionary();
}
