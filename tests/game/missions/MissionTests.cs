/*
 * Tests the missions of the sharks: how events add to them, how they pay, how the ninth one opens
 * and what a save keeps. Small goals made by Goal are fed with coin events fired by hand, without
 * a run. Tests of the real lists choose a shark, then call Run, since its missions become active
 * with a run. Progress travels from MissionEventManager to the listening missions, whose status
 * and reward the tests then read.
 */
namespace Brinefang.Tests;

public sealed class MissionTests : FlowTest
{
    static MissionAchievementsManager Manager => King._Instance._MissionAchievementsManager;
    static NewMission[] Reef => Manager.MissionsOf(SharkType.reef);

    /// <summary>
    /// Without criteria of its own the goal counts coin events. It hears nothing until the test
    /// calls SetActive, so amounts and windows are set before that.
    /// </summary>
    static T Goal<T>(int required, Criteria? counts = null) where T : EventSumMission, new() =>
        new() { requiredEventQuantity = required, m_eventCriteria = counts ?? new MustBeType { m_requiredTypeString = nameof(CoinsMissionEvent) } };

    static void Boot(SharkType shark)
    {
        Boot();
        King._Instance._SharkStats.currentShark = shark;
    }

    /// <summary>A run without a sea, in which missions count.</summary>
    static void Run()
    {
        ChooseEmptySea();
        PlayARun();
        Step(2);
    }

    /// <summary>The first one pays in coins while the event is under way, and leaves the list.</summary>
    [Fact]
    public void All_missions_hear_of_a_coin_also_when_one_of_them_pays()
    {
        Boot();
        // The paying goal is registered first and leaves the list of listeners while the event is
        // still being passed on; the other one, next in line, must not be skipped.
        var paying = Goal<EventSumMission>(5);
        var other = Goal<EventSumMission>(100);
        paying.rewardAmount = 7;
        paying.SetActive();
        other.SetActive();
        MissionEventManager.FireCoinsEvent(5);
        Assert.Equal((MissionStatus.eCompleted, 5), (paying.Status, other.currentEventQuantity));
        Assert.Equal(7, GameLogic.m_sessionStandardCurrency);
    }

    /// <summary>Its companions go on hunting, and it may come back.</summary>
    [Fact]
    public void What_a_mission_pays_while_the_shark_is_dead_is_seen()
    {
        Boot(SharkType.reef);
        Run();
        // The reward is given while the player waits in death, and the label must still show the
        // saved coins plus the reward.
        GameLogic.ms_player.deathState = Player.DeathState.waiting;
        Reef[0].SetComplete();
        Step(60);
        Assert.Equal(Reef[0].rewardAmount, GameLogic.m_sessionStandardCurrency);
        Assert.Equal(Texts.Number(King._Instance._SharkStats.Currency + Reef[0].rewardAmount), UIHudManager.Instance.m_credits.m_goldLabel.Text);
    }

    sealed class Nested : IEventListener<MissionEventBase>
    {
        public void EventFired(MissionEventBase eb)
        {
            // The inner event comes back here with a count of 30, so the test for 5 keeps this
            // from calling itself without end.
            if (eb.Count == 5) MissionEventManager.FireCoinsEvent(30);
        }
    }

    [Fact]
    public void An_event_within_an_event_leaves_the_outer_amount_as_it_was()
    {
        Boot();
        // This listener is added before the goal, so the goal hears the inner 30 first and then
        // the outer 5, which makes 35. If the inner event overwrote the outer one, it would be 60.
        MissionEventManager.Instance.AddListener(new Nested());
        var counting = Goal<EventSumMission>(100);
        counting.SetActive();
        MissionEventManager.FireCoinsEvent(5);
        Assert.Equal(35, counting.currentEventQuantity);
    }

    /// <summary>Five within ten seconds.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(2.4f, true)]
    [InlineData(3, false)]
    public void A_stretch_of_time_forgets_what_is_too_old(float seconds, bool reached)
    {
        Boot();
        var mission = Goal<TimeLimitEventSumMission>(5);
        mission.m_timeWindow = 10;
        mission.SetActive();
        for (var i = 0; i < 5; i++)
        {
            MissionEventManager.FireCoinsEvent(1);
            // Time passes for the mission by frames of a sixtieth of a second. From the first coin
            // to the fifth there are four gaps: 8 or 9.6 seconds fit into the window of 10, while
            // 12 do not.
            for (var frame = 0; frame < seconds * 60; frame++) mission.PrefabUpdate();
        }
        Assert.Equal(reached, mission.Status == MissionStatus.eCompleted);
    }

    [Fact]
    public void What_comes_after_the_limit_is_too_late()
    {
        Boot();
        var mission = Goal<LapseTimeLimitEventSumMission>(2);
        mission.m_timeWindow = 1;
        mission.SetActive();
        MissionEventManager.FireCoinsEvent(1);
        // Seventy frames are a little more than the window of one second, so the 5 coins that
        // follow would be enough for the goal of 2 but no longer count.
        for (var frame = 0; frame < 70; frame++) mission.PrefabUpdate();
        MissionEventManager.FireCoinsEvent(5);
        Assert.Equal((MissionStatus.eActive, 0f), (mission.Status, mission.GetPercentageOfCompletionNormalized));
    }

    [Fact]
    public void The_super_mission_opens_after_all_others()
    {
        Boot(SharkType.reef);
        Run();
        Assert.Equal(9, Reef.Length);
        Assert.All(Reef[..8], mission => Assert.Equal(MissionStatus.eActive, mission.Status));
        foreach (var mission in Reef[..4]) mission.SetComplete();
        // Half of the eight is not enough; the ninth, at index 8, opens when the last of them is
        // done.
        Assert.Equal(MissionStatus.eUnavailable, Reef[8].Status);
        foreach (var mission in Reef[4..8]) mission.SetComplete();
        Step();
        Assert.Equal((MissionStatus.eActive, 8), (Reef[8].Status, Manager.GetTotalNumCompleteMissions()));
        StepUntil(() => UIHudManager.ScreenMessage!.m_presetInfoBlink.Get<Label>()!.Text == Localization.Get("IG_TEXTPULSE_SUPERMISSION"));
    }

    static MissionShell? Shell => Scenes.FindByType<MissionShell>();

    /// <summary>Where the shark meets it after some way.</summary>
    static void HideShell(SharkType owner)
    {
        // The owner is set before the spawner grid is built, so that the shell is already known as
        // that shark's when spawning is decided.
        Content.Load<SceneObject>("Prefabs/Treasures/SP_MissionShell")!.Instantiate(position: GameLogic.ms_player.position + Vector3.UnitX * 8)
            .Get<MissionShellData>()!.sharkType = owner;
        App.ms_spawnerManager.CreateSpawnerGrid();
        Step(5);
    }

    [Fact]
    public void A_shell_opens_the_super_mission_of_its_shark()
    {
        Boot(SharkType.reef);
        Run();
        HideShell(SharkType.mako);
        // A shell of the mako does not appear for the reef shark.
        Assert.Null(Shell);
        HideShell(SharkType.reef);
        Assert.Equal(Reef[8], Shell!.MissionToUnlock);
        GameLogic.ms_player.Transform.Position = Shell.Transform.Position;
        Step(5);
        Assert.Equal(MissionStatus.eAvailable, Reef[8].Status);   // eight others are active
        Assert.Null(Shell);
        // The shell was taken, so it must not spawn again while the shark stays at its place.
        Step(60);
        Assert.Null(Shell);
    }

    /// <summary>Progress doesn't outlive a run, what was done does, and it also counts for the evolved shark.</summary>
    [Fact]
    public void What_was_done_is_saved()
    {
        Boot(SharkType.hammerhead);
        Run();
        // The evolved shark shares its missions with the hammerhead, so completing one here shows
        // in the other list. Switching the system off then takes the active one back to
        // eAvailable.
        Manager.MissionsOf(SharkType.hammerheadEvolved)[1].SetComplete();
        Manager.SetMissionsSystemEnabled(false);
        var missions = Manager.MissionsOf(SharkType.hammerhead);
        Assert.Equal([MissionStatus.eAvailable, MissionStatus.eCompleted], missions[..2].Select(mission => mission.Status));

        var document = new PersistenceData("tester");
        new PersistencePopulation().GenerateData(document);
        Assert.Equal(3, document["MissionStatus[25][1]"]);
        // 77 is no valid status. It goes into the entries of both sharks, as either could
        // otherwise restore the shared mission.
        document["MissionStatus[2][0]"] = document["MissionStatus[25][0]"] = 77;
        // With all of them set back, a completed mission can come from the document alone, and the
        // one with 77 stays unavailable.
        foreach (var mission in missions) mission.SetUnavailable();
        new PersistencePopulation().ApplyData(document);
        Assert.Equal([MissionStatus.eUnavailable, MissionStatus.eCompleted], missions[..2].Select(mission => mission.Status));
    }

    [Fact]
    public void Every_shark_has_eight_goals_and_a_super_mission_with_names_of_their_own()
    {
        Boot();
        // Distinct compares the arrays by reference, so sharks that share a list count once: 34
        // entries hold 28 lists, and 28 times 9 gives the 252 names.
        var all = Manager.newMissions.Distinct().ToList();
        Assert.Equal((28, 34), (all.Count, Manager.newMissions.Length));
        Assert.All(all, missions => Assert.Equal(9, missions.Length));
        Assert.Equal(252, all.SelectMany(missions => missions).Select(mission => mission.LocalisedName).Distinct().Count());
        Assert.All(all.SelectMany(missions => missions), mission => Assert.True(mission.GetIcon is not null && !mission.LocalisedDescription.Contains('{')));
        Assert.All(all.SelectMany(missions => missions), mission => Assert.NotEqual(SoundPlayer.SoundEffect.sfx_Illegal, mission.m_SfxCompletion));
    }

    [Fact]
    public void The_button_of_a_run_opens_the_list_and_stops_the_run()
    {
        Boot(SharkType.reef);
        Run();
        MissionEventManager.FireScoreEvent(1000);
        var button = UIHudManager.Instance.m_hud.m_missionsButton!;
        UIHudManager.Instance.Buttons.ShowMissionsButton(true);   // it was an event run
        Step();
        // The centre of the button is in canvas units and has to be turned into screen units for
        // the click.
        DeviceEvents.Click(button.GetInParents<UiCanvas>()!.ToScreen(button.Get<UiRect>()!.Centre));
        Step(60);
        var rows = Scenes.FindByType<Popup_MissionsView>()!.m_missionInfoPrefab.Object.Parent!.GetAllInChildren<MissionInfoView>();
        Assert.Equal(9, rows.Count);
        Assert.True(App.paused);
    }

    /// <summary>Nine missions in three pages, each with a dot.</summary>
    [Fact]
    public void The_missions_on_the_card_of_a_shark_turn_by_pages()
    {
        Boot();
        var card = PopupManager.Instance.GetPopup<Popup_SharkInfo_Screen>(PopupManager.EPopupType.SharkInfo_Screen)!;
        card.Setup(SharkType.reef, Popup_SharkInfo_Screen.EInfoTab.Goal);
        card.ShowPopup(null);
        Step(30);
        var scroll = card.GetInChildren<MissionScroll>()!;
        // With game time stopped, the pages still have to turn.
        Clock.Scale = 0;
        DeviceEvents.Key(Key.DownArrow, true);
        Step(30);
        DeviceEvents.Key(Key.DownArrow, false);
        Step(30);
        Assert.Equal((2, 3), (scroll.selectedIdx, scroll.items.Count));
        // With three missions to a page the third page begins at row 6, so the content has moved
        // by the distance from row 0 to row 6.
        Assert.Equal(Height(0) - Height(6), scroll.m_scrollContent.AnchoredPosition.Y, 1f);

        float Height(int row) => scroll.m_scrollContent.Object.Children[row].Get<UiRect>()!.AnchoredPosition.Y;
    }
}
