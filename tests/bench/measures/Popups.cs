namespace Brinefang.Bench;

/// <summary>What a popup costs over the first menu: when it opens for the first time and later, and while it is open.</summary>
public sealed class Popups : Measure
{
    const string Store = "Store";

    static readonly string[] Kinds = ["DailyReward", "Upgrades", "SharkInfo", "BuyItem", "Missions", "Options", "Pages",
        "Keys", "Pause", "Recovery", Store, "TopUp", "StoreScreen", "Event", "Leaderboard", "EventPrize", "Pass", "PassOffers"];

    public override string Name => "popups";

    public override IEnumerable<Reading> Take()
    {
        OpenMenu();
        foreach (var kind in Kinds)
        {
            yield return new($"{kind}: first opening", OnceInUnits(() => Open(kind)), 250, "U");
            Close();
            yield return new($"{kind}: later openings", InUnits(() => { Open(kind); Close(); }, 100), 10, "U");
        }
        var (time, garbage) = (InUnits(Frame, 300), Garbage(Frame, 300));
        foreach (var kind in Kinds)
        {
            Open(kind);
            for (var frame = 0; frame < 60; frame++) Frame();
            // Whatever moves in the menu below has both painted again
            yield return new($"{kind}: a frame at rest, more than the menu's", InUnits(Frame, 300) - time, 0.8, "U");
            yield return new($"{kind}: its garbage", Math.Max(0, Garbage(Frame, 300) - garbage), 0, "bytes");
            Close();
        }
    }

    static void OpenMenu()
    {
        Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        Wait(60);
    }

    static void Open(string kind)
    {
        if (kind == Store) OpenStore();
        else PopupTricks.All["show " + kind]();
        Frame();
    }

    /// <summary>At once: the way through the menu waits for prices first.</summary>
    static void OpenStore()
    {
        var store = PopupManager.Instance.GetPopup<Popup_IAP_Store>(PopupManager.EPopupType.IAP)!;
        store.Setup(PopupManager.EIAPTab.Gems, showThisTabOnly: false, VelkAnalytics.EIAPStoreOrigin.MenuButton);
        store.ShowPopup(null);
    }

    static void Close()
    {
        GUIRoot.Instance.CleanPopupLayer();
        Frame();
    }
}
