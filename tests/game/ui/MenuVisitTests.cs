/*
 * Checks which popups open by themselves when the main menu comes up, in what order, and what they
 * leave selected. Tests boot the game, set the run counters or shark states, launch the front end
 * and then step frames by hand. Seen closes whatever popup comes up and returns the names, so a
 * joined empty string means a quiet visit. A further LaunchFrontEnd call makes the next visit, and
 * what an earlier visit left waiting carries over to it.
 */
namespace Brinefang.Tests;

/// <summary>Which popups open by themselves over the main menu.</summary>
public sealed class MenuVisitTests : FlowTest
{
    static PopupManager Popups => PopupManager.Instance;

    /// <summary>Tells the popups of a visit, each closed when it was seen.</summary>
    static List<string> Seen()
    {
        // A menu on top counts as nothing open. Each popup gets 30 frames before Escape and 5 to
        // go away, which come on top of the 240 looks, so several popups in a row don't shorten
        // the watch.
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
        // Counters and events have to be in place before the launch at the end, because that
        // launch is already the first visit the tests look at.
        Boot();
        (Counters.m_GameLoopCount, Counters.m_GameLoopDone) = (runs, runs);
        LiveEventsManager.Instance.Initialize();
        BonusEventManager.Instance.Enable(BonusEventManager.EBonusType.Growth, Clock.Now.AddDays(-1), Clock.Now, Clock.Now.AddDays(2));
        Flow.FrontEnd.LaunchFrontEnd(null);
    }

    /// <summary>
    /// The second visit follows with unchanged counters. After three runs both the contest and the
    /// growth weekend have something to tell, and they take one visit each instead of stacking up.
    /// </summary>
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

    [Fact]
    public void Sharks_that_a_score_has_opened_come_before_contests_and_offers()
    {
        AnnounceAll(runs: 4);
        Assert.Equal("Popup_LiveEventInfo", string.Join(" ", Seen()));
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 400_000);
        GameInterstitialManager.Instance.TryAddInterstitial_SpecialSharkUnlocked();
        // Ice is unlocked only after the shark popups were queued. Two of them are still expected,
        // one a visit, and the growth popup has to wait for the third visit.
        King._Instance._SharkStats.GetStats(SharkType.ice).m_progress.playLocked = false;   // bought meanwhile
        foreach (var expected in (string[])["Popup_GameInterstitial_SpecialSharkUnlocked",
            "Popup_GameInterstitial_SpecialSharkUnlocked", "Popup_GrowthWeekendInterstitial"])
        {
            Flow.FrontEnd.LaunchFrontEnd(new());
            Assert.Equal(expected, string.Join(" ", Seen()));
        }
    }

    [Fact]
    public void Nobody_is_invited_to_a_contest_that_they_have_looked_at()
    {
        Boot();
        AwaitContest();
        // Opened by hand rather than by a visit. The first Seen closes it, and the launch after
        // that must not bring it up again.
        LiveEventsManager.Instance.OpenLiveEventInfoPopup(showLeaderboardButton: true);
        Assert.Equal("Popup_LiveEventInfo", string.Join(" ", Seen()));
        Flow.FrontEnd.LaunchFrontEnd(null);
        Assert.Equal("", string.Join(" ", Seen()));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Nothing_covers_a_shark_that_comes_out_of_the_dark(bool afterInvaders)
    {
        Boot();
        (Counters.m_GameLoopCount, Counters.m_GameLoopDone) = (4, 4);
        LiveEventsManager.Instance.Initialize();
        var sharks = King._Instance._SharkStats;
        sharks.GetStats(SharkType.greatWhite).m_progress.playLocked = false;
        // With the great white playable and the megalodon last seen as a silhouette, the menu has
        // a shark to reveal. The visit must stay free of popups although the counters and live
        // events are set up as for an announcement, and the menu must end on the megalodon.
        sharks.GetStats(SharkType.megalodon).m_lastVisibility = SecretSharkVisibility.siluette;
        Flow.FrontEnd.LaunchFrontEnd(afterInvaders ? new InvadersRun() : null);
        if (afterInvaders) MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
        Assert.Equal("", string.Join(" ", Seen()));
        Assert.Equal(SharkType.megalodon, ((UIMenu_Main)MenuManager.Instance.GetCurrentMenu!).CurrentShark);
    }

    [Fact]
    public void No_shark_comes_out_of_the_dark_behind_a_popup()
    {
        Boot();
        (Counters.m_GameLoopCount, Counters.m_GameLoopDone) = (4, 4);
        var sharks = King._Instance._SharkStats;
        sharks.GetStats(SharkType.greatWhite).m_progress.playLocked = false;
        sharks.GetStats(SharkType.megalodon).m_lastVisibility = SecretSharkVisibility.siluette;
        Flow.FrontEnd.LaunchFrontEnd(null);
        // Opened before a single frame has passed since the launch, so it already covers the menu
        // when the reveal would begin. After 150 frames the stored visibility is still the
        // silhouette and the menu still stands on the reef shark.
        Popups.Messages.OpenShowMessage("", "");
        Step(150);
        Assert.Equal((SecretSharkVisibility.siluette, SharkType.reef),
            (sharks.GetStats(SharkType.megalodon).m_lastVisibility, ((UIMenu_Main)MenuManager.Instance.GetCurrentMenu!).CurrentShark));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Popup_that_comes_with_the_menu_has_the_keys(bool usedBefore)
    {
        AnnounceAll(runs: 2);
        // Uses up the first visit, so that the shark popup queued below arrives together with the
        // next menu.
        Seen();
        King._Instance._GameStats.Raise(GameStats.StatsType.highestScore, 200_000);
        GameInterstitialManager.Instance.TryAddInterstitial_SpecialSharkUnlocked();
        // The arrow key is pressed either before the menu returns or once the popup is up. Both
        // ways the selection must lie inside the top popup, and Escape must hand it to the Play
        // button.
        if (usedBefore) DeviceEvents.Tap(Key.DownArrow);
        Step(5);
        Flow.FrontEnd.LaunchFrontEnd(new());
        Step(60);
        if (!usedBefore) DeviceEvents.Tap(Key.DownArrow);
        Step(5);
        Assert.Equal(Popups.Layers.Top, GUIRoot.Instance.Selected!.GetInParents<UIPopup>());
        DeviceEvents.Tap(Key.Escape);
        Step(30);
        Assert.Equal("Play", GUIRoot.Instance.Selected!.Name);
    }
}
