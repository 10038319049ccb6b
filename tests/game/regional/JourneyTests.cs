/*
 * Plays journeys from departure to reward, partly by the menus and partly on the model directly.
 * StartAt sets the clock, boots and unlocks three sharks; RestartAt boots again at another time
 * and relies on the save for the rest. Time passes by setting the clock or by handing a time to
 * the model, so no test waits for a journey to end. Model and First read the current instance, and
 * therefore show the reloaded state after a restart.
 */
namespace Brinefang.Tests;

/// <summary>Sharks go on journeys and bring something back, once, whatever happens meanwhile.</summary>
public sealed class JourneyTests : RestartTest
{
    /// <summary>
    /// A fixed moment in UTC, from which the other times are counted.
    /// </summary>
    static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    static BrinMissionDiscovery Model => RixManager.Instance.missionDiscovery;
    static MissionData First => Model.missions[0];

    /// <summary>
    /// The clock is set before the boot. The sharks are unlocked both for playing and for buying,
    /// and control returns once the server time is ready.
    /// </summary>
    void StartAt(DateTime time)
    {
        SetTime(time);
        Boot();
        foreach (var shark in (SharkType[])[SharkType.mako, SharkType.hammerhead, SharkType.tiger])
            (Sharks.GetStats(shark).m_progress.playLocked, Sharks.GetStats(shark).m_progress.buyLocked) = (false, false);
        StepUntil(static () => ServerTimeManager.Instance.isReady);
    }

    /// <summary>
    /// Unlocks nothing, unlike StartAt: sharks and journeys have to come back from the save. The
    /// time is set after the reset and before the boot.
    /// </summary>
    void RestartAt(DateTime time)
    {
        Engine.Reset();
        SwitchOn();
        SetTime(time);
        Boot();
        StepUntil(static () => ServerTimeManager.Instance.isReady);
    }

    /// <summary>By the buttons that a player presses.</summary>
    static void Send(SharkType shark)
    {
        MenuManager.Instance.openMissionDiscovery();
        Step(40);
        MenuManager.Instance.GetCurrentMenu!.GetInChildren<ViewMissionDiscovery>()!.OnButton_Select();
        Step(40);
        Assert.NotEqual(SharkType.reef, SharksCarouselManager.Instance!.ActiveShark);   // it begins at one that can go
        // The select button takes no shark but goes by the carousel, so the scrolling gets its
        // frames before the press.
        SharksCarouselManager.Instance.ScrollToShark(shark);
        Step(60);
        ((MenuSelectExplorer)MenuManager.Instance.GetCurrentMenu!).OnButton_Select();
        Step(40);
    }

    [Fact]
    public void A_shark_leaves_and_brings_its_reward_once()
    {
        StartAt(Noon);
        Sharks.currentShark = SharkType.mako;
        Send(SharkType.mako);
        // The current shark itself has left, so another one that is at home takes its place.
        Assert.Equal(("mako", false, SharkType.tiger), (First.explorer, First.hasCompleted(Noon), Sharks.currentShark));
        // A minute past the end of the journey, which has thus finished while the game was not
        // running.
        RestartAt(Noon.AddSeconds(First.time + 60));
        Assert.Equal("mako", First.explorer);
        var before = Currency.coins;
        Model.claim(First);
        // The second claim must add nothing: the coins grow by one base reward.
        Model.claim(First);
        Assert.Equal((before + First.rewardBase.amount, false), (Currency.coins, First.hasExplorer));
        Restart();
        // The claim outlives the restart, so the same journey cannot be claimed again from the
        // save.
        Assert.False(First.hasExplorer);
    }

    [Fact]
    public void A_shark_that_has_evolved_stands_ready_in_the_form_that_it_has()
    {
        StartAt(Noon);
        (First.specialRewardConditions, First.baseRewardConditions) = ([], SharkType.hammerhead);
        // The journey asks for hammerhead while the player has its evolved form, which must be
        // accepted in its place.
        Sharks.GetStats(SharkType.hammerheadEvolved).m_progress.playLocked = false;
        SharkEvolution.Change(SharkType.hammerhead);
        // The menu is opened at reef, so that the carousel has to find the right shark and does
        // not merely stay where it was.
        MenuManager.Instance.OpenMainMenu(SharkType.reef, isSharkDiscount: false);
        MenuManager.Instance.openMissionDiscovery();
        Step(40);
        MenuManager.Instance.GetCurrentMenu!.GetInChildren<ViewMissionDiscovery>()!.OnButton_Select();
        Step(40);
        Assert.Equal(SharkType.hammerheadEvolved, SharksCarouselManager.Instance!.ActiveShark);
    }

    [Fact]
    public void Seats_and_days_are_limited()
    {
        StartAt(Noon);
        // Fixes the day to which the journeys below belong.
        Model.checkReset(Noon);
        First.startDiscover(Noon, "mako", viaAd: false);
        // After one departure an ordinary seat is still free, after two the seat for an advert is
        // left, and after three there is none.
        Assert.Equal(BrinMissionDiscovery.SeatType.common, Model.hasSeatType);
        Model.missions[1].startDiscover(Noon, "hammerhead", viaAd: false);
        Assert.Equal(BrinMissionDiscovery.SeatType.ad, Model.hasSeatType);
        Model.missions[2].startDiscover(Noon, "tiger", viaAd: true);
        Assert.Equal(BrinMissionDiscovery.SeatType.none, Model.hasSeatType);
        Assert.True(Model.missions[2].isMax);
        // The day changes at five in the morning and not at midnight: 4:59 still belongs to the
        // day before.
        Assert.False(Model.checkReset(new(2030, 5, 2, 4, 59, 0)));
        Assert.True(Model.checkReset(new(2030, 5, 2, 5, 0, 0)));
        Model.missions[2].stopDiscover();   // it began yesterday
        Model.missions[2].startDiscover(Noon, "tiger", viaAd: false);
        // One start reaches the limit again. Calling back the shark of yesterday must not have
        // earned an extra journey for today.
        Assert.True(Model.missions[2].isMax);
    }

    [Fact]
    public void Who_is_back_keeps_the_reward_when_called_back()
    {
        StartAt(Noon);
        First.startDiscover(Noon, "mako", viaAd: false);
        MenuManager.Instance.OpenMainMenu(SharkType.mako, isSharkDiscount: false);
        Step(40);
        // Exactly at the end of the journey, the first moment at which it counts as completed. The
        // button must then lead to the journeys and leave the explorer in place.
        SetTime(Noon.AddSeconds(First.time));
        MenuManager.Instance.GetCurrentMenu!.GetInChildren<SharkPubStop>()!.OnButton_Open();
        Step(40);
        Assert.True(MenuManager.Instance.GetCurrentMenu is MenuMissionDiscovery && First.hasExplorer);
    }

    [Fact]
    public void Keys_begin_at_who_is_back()
    {
        StartAt(Noon);
        Model.missions[1].startDiscover(Noon, "hammerhead", viaAd: false);
        SetTime(Noon.AddSeconds(Model.missions[1].time));
        MenuManager.Instance.openMissionDiscovery();
        Step(40);
        DeviceEvents.Tap(Key.DownArrow);
        Step(2);
        // The second card holds the shark that is back, so the first press of the arrow selects
        // its button and not one on the first card.
        Assert.Same(MenuManager.Instance.GetCurrentMenu!.GetAllInChildren<ViewMissionDiscovery>()[1].btnCollect, GUIRoot.Instance.Selected);
    }

    [Fact]
    public void Two_quick_presses_of_an_arrow_lead_two_journeys_further()
    {
        StartAt(Noon);
        MenuManager.Instance.openMissionDiscovery();
        Step(40);
        var menu = (MenuMissionDiscovery)MenuManager.Instance.GetCurrentMenu!;
        var row = menu.m_scroll.Content!;
        var start = row.AnchoredPosition.X;
        menu.onRight();
        Step(5);
        // Pressed while the row still moves. The second step has to be counted from where the
        // first one leads, not from where the row happens to be.
        menu.onRight();
        StepSeconds(3);
        // The row moves left, so the start is the larger number. The tolerance of 25 allows for
        // where the scrolling comes to rest.
        Assert.Equal(2 * menu.m_cardStep, start - row.AnchoredPosition.X, 25f);
    }

    [Fact]
    public void The_next_start_begins_with_a_shark_that_is_at_home()
    {
        StartAt(Noon);
        Sharks.lastPlayedBasicShark = SharkType.tiger;
        // The shark that was played last is sent away and the game saved, so the next start cannot
        // simply take it up again.
        First.startDiscover(Noon, "tiger", viaAd: false);
        King.SaveGame(false);
        RestartAt(Noon.AddSeconds(60));
        // With none given the menu chooses for itself.
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        Assert.Equal(SharkType.hammerhead, Sharks.currentShark);
    }

    [Fact]
    public void A_video_for_a_seat_counts_until_somebody_leaves()
    {
        StartAt(Noon);
        Sharks.GetStats(SharkType.greatWhite).m_progress.playLocked = false;
        First.startDiscover(Noon, "mako", viaAd: false);
        Model.missions[1].startDiscover(Noon, "hammerhead", viaAd: false);
        // Both ordinary seats are taken. A seat earned beforehand makes the card show its ordinary
        // button instead of the one for an advert.
        Model.HasAdSeat = true;
        MenuManager.Instance.openMissionDiscovery();
        Step(40);
        var card = MenuManager.Instance.GetCurrentMenu!.GetAllInChildren<ViewMissionDiscovery>()[2];
        Assert.Equal((true, false), (card.btnSelect.ActiveSelf, card.btnSelectAd.ActiveSelf));
        card.OnButton_Select();
        Step(40);
        ((MenuSelectExplorer)MenuManager.Instance.GetCurrentMenu!).OnButton_Select();
        // The journey is still marked as one by advert, and the departure uses up the earned seat.
        Assert.Equal((true, true, false), (Model.missions[2].hasExplorer, Model.missions[2].isAd, Model.HasAdSeat));
    }

    [Fact]
    public void A_clock_that_is_set_back_keeps_nobody_away()
    {
        StartAt(Noon);
        // Leaves three days ahead of the clock, as after the device was set back.
        First.startDiscover(Noon.AddDays(3), "mako", viaAd: false);
        Assert.False(First.hasCompleted(Noon));
        // The wait is the length of the journey counted from Noon, and not three days more.
        Assert.True(First.hasCompleted(Noon.AddSeconds(First.time)));
    }

    [Fact]
    public void The_menu_asks_for_journeys_only_while_one_can_be_made()
    {
        StartAt(Noon);
        Model.checkReset(Noon);
        // Two journeys on each of the first two places use up what the day offers; before each of
        // them one is still announced.
        foreach (var place in (int[])[0, 0, 1, 1])
        {
            Assert.Equal(1, Model.Waiting);
            // Departed a day earlier, so that it is long over when it is claimed.
            Model.missions[place].startDiscover(Noon.AddDays(-1), "mako", viaAd: false);
            Model.claim(Model.missions[place]);
        }
        Assert.Equal(0, Model.Waiting);
        SetTime(Noon.AddDays(1));
        // Noon of the next day lies past the change of day, and the count is renewed without a
        // call to checkReset here.
        Assert.Equal(1, Model.Waiting);
    }

    /// <summary>
    /// The rates add up to limits of 20, 50 and 90, and a limit belongs to its own prize: 20 draws
    /// the first and 21 the second. What lies above 90 falls to the first prize.
    /// </summary>
    [Theory]
    [InlineData(1, 0), InlineData(20, 0), InlineData(21, 1), InlineData(50, 1), InlineData(51, 2), InlineData(90, 2), InlineData(91, 0)]
    public void Prizes_are_drawn_by_their_rates(int percent, int expected) =>
        Assert.Equal(expected, MissionData.Draw([new() { rate = 0.2f }, new() { rate = 0.3f }, new() { rate = 0.4f }], percent));
}
