namespace Brinefang.Tests;

/// <summary>Which popups open by themselves over the main menu.</summary>
public sealed class MenuVisitTests : FlowTest
{
    static PopupManager Popups => PopupManager.Instance;

    /// <summary>Tells the popups of a visit, each closed when it was seen.</summary>
    static List<string> Seen()
    {
        var seen = new List<string>();
        for (var frame = 0; frame < 240; frame++)
        {
            Step();
            if (Popups.Layers.Top is not { } top || top is UIMenu) continue;
            seen.Add(top.Name);
            Step(30);
            DeviceEvents.Tap(Key.Escape);
            Step(5);
        }
        return seen;
    }

    static void AnnounceAll(int runs)
    {
        Boot();
        (Counters.m_GameLoopCount, Counters.m_GameLoopDone) = (runs, runs);
        LiveEventsManager.Instance.Initialize();
        BonusEventManager.Instance.Enable(BonusEventManager.EBonusType.Growth, Clock.Now.AddDays(-1), Clock.Now, Clock.Now.AddDays(2));
        Flow.FrontEnd.LaunchFrontEnd(null);
    }

    [Theory]
    [InlineData(1, "", "")]
    [InlineData(2, "", "Popup_GrowthWeekendInterstitial")]
    [InlineData(3, "Popup_LiveEventInfo", "Popup_GrowthWeekendInterstitial")]
    public void One_for_each_visit_and_none_after_the_first_run(int runs, string expected, string then)
    {
        AnnounceAll(runs);
        Assert.Equal(expected, string.Join(" ", Seen()));
        Flow.FrontEnd.LaunchFrontEnd(new());
        Assert.Equal(then, string.Join(" ", Seen()));
    }
}
