namespace Brinefang.Bench;

/// <summary>What the main menu costs: while nothing happens, while a player hurries past all sharks and things to wear, and to draw.</summary>
public sealed class Menu : Measure
{
    const double Limit = 40;   // of the longest frame of what flies past, in units

    readonly CountingBackend counter = new();

    public override string Name => "menu";

    public override IEnumerable<Reading> Take()
    {
        yield return new("longest frame on the way past all sharks", LongestFrame(PastSharks), Limit, "U");
        yield return new("longest frame while the equip strip flies past", LongestFrame(PastThings), Limit, "U");
        var (results, frames, time) = AfterRun();
        yield return new("longest frame while the results open", results, 250, "U");
        yield return new("frames until it stands after a run", frames, 20, "");
        yield return new("their time", time, 400, "U");
        Open(DeviceTier.Ultra);
        WaitForPictures();
        yield return new("a frame at rest", InUnits(Engine.Step, 300), 1, "U");
        yield return new("its garbage", Garbage(Engine.Step, 300), 8, "bytes");   // some days count down by the second
        yield return new("most triangles", MostTriangles(), 120_000, "triangles");
        Open(DeviceTier.Low);
        yield return new("most triangles, low tier", MostTriangles(), 35_000, "triangles");
    }

    static UIMenu_Main Main => (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;

    static void Open(DeviceTier tier)
    {
        Reset();
        Device.Tier = tier;
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        for (var frame = 0; frame < 60; frame++) Frame();
    }

    /// <summary>They are made in the background: the icons of the bar, and those of popups.</summary>
    static void WaitForPictures()
    {
        while (!King._FlowManager.FrontEnd.PopupsAhead.IsCompleted ||
            Main.m_sharkNavigator.GetAllInChildren<SharkNavigatorSlot>().Any(static slot => slot.NeedsIcon))
        {
            Engine.Step();
            Thread.Sleep(5);
        }
    }

    /// <summary>Of everything that is shown for the first time.</summary>
    static double LongestFrame(Func<IEnumerable<double>> stretches)
    {
        return OfBestTimes(3, 8, Limit, Afresh, static best => best.Max() * UnitsInASecond());

        IEnumerable<double> Afresh()
        {
            Content.Root = Content.Root;   // forgets what was loaded
            Open(DeviceTier.Ultra);
            return stretches();
        }
    }

    static IEnumerable<double> PastSharks()
    {
        foreach (var _ in EachShark()) yield return LongestOf(40, Frame);
    }

    static IEnumerable<double> PastThings()
    {
        Main.OnButton_Equip();
        yield return LongestOf(20, Frame);
        for (var flight = 0; flight < 5; flight++)
        {
            Main.m_sharkEquip.m_strip.m_scrollRect.Velocity = new(-12_000, 0);
            yield return LongestOf(40, Frame);
        }
    }

    /// <summary>From the end of a run over its results to the menu that it was started from.</summary>
    static (double Results, int Frames, double Time) AfterRun()
    {
        Open(DeviceTier.Ultra);
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips());
        while (King._FlowManager.State != FlowManager.EState.InGame) Engine.Step();
        for (var frame = 0; frame < 120; frame++) Frame();
        App.ms_gameLogic.End.OnPlayerDeath();
        var opening = LongestOf(60, Frame) * UnitsInASecond();
        var results = PopupManager.Instance.GetCurrentPopup<Popup_ResultsScreen>()!;
        results.OnTab_Exit();
        while (!results.m_nextButton.Interactable) Frame();
        results.OnButtonClose();
        var frames = 0;
        var time = OnceInUnits(() =>
        {
            for (; MenuManager.Instance.GetCurrentMenu is not UIMenu_Main || King._FlowManager.State != FlowManager.EState.InFrontEnd; frames++) Frame();
        });
        return (opening, frames, time);
    }

    /// <summary>Past every shark, one click after the other.</summary>
    static IEnumerable<SharkType> EachShark()
    {
        while (Main.m_btnSharkArrowRight.ActiveSelf)
        {
            Main.OnButton_RightArrow();
            yield return SharksCarouselManager.Instance!.ActiveShark;
        }
    }

    double MostTriangles()
    {
        Main.OnTryScrollToShark(SharkType.reef);
        for (var frame = 0; frame < 60; frame++) Frame();
        var most = 0d;
        foreach (var _ in EachShark())
        {
            for (var frame = 0; frame < 40; frame++) Frame();
            counter.Draw(Drawing.Prepare());
            most = Math.Max(most, counter.Triangles);
        }
        return most;
    }
}
