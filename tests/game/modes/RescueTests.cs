/*
 * Plays the rescue event chapter by chapter and checks its points, triggers, rewards and saves,
 * and how it takes broken settings. Announce starts the event from its configuration, as the
 * server would, and Play then begins a run with the rescue prefab in the sea. The current trigger
 * tells which part of a chapter is on, such as Collect1, then SaveMantaRay1, then Collect2. Event
 * outlives a single run, so tests go back to the menu, save, load or announce again to see what is
 * kept.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>The rescue of May, in a sea without ground.</summary>
public sealed class RescueTests : FlowTest
{
    static GameEventManager Event => GameEventManager.Instance;
    static string Trigger => GameTriggersManager.Instance.GetCurrentGameTriggerSku();
    static BattlePassManager.Reward.EState[] Rewards => [.. Event.mRewards.Select(static reward => reward.mState)];

    static void Announce()
    {
        var may = LiveEvent.Parse(LocalEvents.MonthOf("Rescue", Clock.UtcNow.Date))!;
        Event.InitGameEvent((Record)may.Config["GameEvents"]!, may);
    }

    /// <summary>
    /// The player is moved away from the surface before the first dialog is closed, so a test
    /// begins with the game running and its first trigger set.
    /// </summary>
    static void Play()
    {
        PlayARun(new GameEventRun());
        Content.Load<SceneObject>("Prefabs/Rescue/Rescue")!.Instantiate();
        GameLogic.ms_player.Transform.Position = new(0, -30, 0);
        Step(2);
        CloseDialogs();
    }

    /// <summary>
    /// A dialog needs time to appear before it can be tapped. If none has come, this only lets 83
    /// frames pass.
    /// </summary>
    static void CloseDialogs()
    {
        Step(80);
        if (Scenes.FindByType<DialogView>() is { } dialog) dialog.OnTab_Screen();
        Step(3);
    }

    [Fact]
    public void A_chapter_is_a_hundred_pieces_and_a_ray_led_home()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        Counters.m_GameLoopCount = 3;
        Announce();
        ChooseEmptySea();
        Play();
        Assert.Equal("Collect1", Trigger);
        RunKind.Now.CollectAt(default, 70);
        // 70 + 70 would be 140, but the first chapter ends at 100 and the surplus is lost.
        RunKind.Now.CollectAt(default, 70);
        Assert.Equal(100, Event.TotalEventPointsCollected);
        CloseDialogs();
        Assert.Equal("SaveMantaRay1", Trigger);
        var place = GGJ2023SpawnersController.Instance.CurrentPlace!.Transform.Position;
        // The player is put within reach of the ray, and the camera jumps along instead of gliding
        // there. From here on the ray follows, and no points can be collected until it is home.
        GameLogic.ms_player.Transform.Position = place - new Vector3(4, 0, 0);
        GameLogic.ms_gameCamera.Snap();
        Step(10);
        Assert.Equal(AIManta.State.FollowPlayer, Scenes.FindByType<AIManta>()!.m_state);
        Assert.False(Event.CanGetEventPoints);

        GameLogic.ms_player.Transform.Position = Scenes.Find("SafeMantaArea")!.Transform.Position;
        GameLogic.ms_gameCamera.Snap();
        StepUntil(static () => Trigger == "Collect2");
        Assert.Equal((BattlePassManager.Reward.EState.Ready, 1, true), (Rewards[0], Event.mSegmentIndex, Event.CanGetEventPoints));
        Announce();   // the server tells it again
        Assert.Equal(("Collect2", BattlePassManager.Reward.EState.Ready, 100), (Trigger, Rewards[0], Event.TotalEventPointsCollected));

        BackToTheMenu();
        StepUntil(static () => PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards_2023>());
    }

    /// <summary>Each part of the chapter takes place in a run of its own.</summary>
    [Fact]
    public void What_a_run_leaves_undone_waits_in_the_next_one()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        Counters.m_GameLoopCount = 3;
        ChooseEmptySea();
        Event.Load(new() { ["Rescue2026"] = new Record { ["CurrentGameEvent"] = "Start" } });   // that of another year
        Announce();
        Play();
        // A full chapter of points in one go, so that the run ends with the ray still to be saved.
        RunKind.Now.CollectAt(default, 100);
        CloseDialogs();
        BackToTheMenu();
        // The state goes through a save between the runs, so what the next run shows has to come
        // from it.
        var saved = Event.Save();
        Event.Load(saved);
        Play();
        Assert.Equal(("SaveMantaRay1", false, true), (Trigger, Event.CanGetEventPoints, HUD_GGJ2023_FillBar.Instance.m_missionBox.ActiveSelf));
        Assert.True(UIHudManager.Instance.GetInChildren<UIHudRadar>());
        Signals.Show("A new level");   // whoever beats a villain may grow by that
        // This reports the rescue directly instead of leading the ray home.
        GameTriggersManager.BroadCast("SavedFriend", "mantaRay1");
        Step(2);
        Assert.Equal(("Collect2", BattlePassManager.Reward.EState.Ready), (Trigger, Rewards[0]));
        Assert.Contains(Scenes.FindAllByType<TextPreset>(), static text =>
            text.IsActive() && text.Get<Label>()!.Text == Localization.Get("IG_TEXTPULSE_GGJ23_REWARD"));
        // The reward is taken before the event is announced again, and that must not make it ready
        // once more.
        Event.GiveReward(Event.mRewards[0], null);
        BackToTheMenu();
        Announce();
        Assert.Equal(("Collect2", BattlePassManager.Reward.EState.Given, 0), (Trigger, Rewards[0], Event.RewardsWaiting));
    }

    [Fact]
    public void What_nobody_took_by_the_end_waits_at_the_next_start()
    {
        // The clock is set before the boot to a day after the end of May, so the event is over
        // from the start.
        Clock.DeviceUtc = static () => new(2026, 6, 20, 12, 0, 0, DateTimeKind.Utc);
        Boot();
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 3;
        // One chapter is done and its reward is ready but not taken. The popup therefore offers
        // it, while its play button stays disabled.
        Event.Load(new() { ["Rescue2026"] = new Record { ["SegmentIndex"] = 1, ["RewardState0"] = 1 } });
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        StepUntil(static () => PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards_2023>());
        Assert.Equal((false, 1), (PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards_2023>()!.m_play.Interactable, Event.RewardsWaiting));
    }

    /// <summary>Also the last one, whose title never gets to the top of the list.</summary>
    [Theory]
    [InlineData(2), InlineData(4)]
    public void A_subject_stays_chosen_when_the_list_has_got_there(int subject)
    {
        Boot();
        Announce();
        var tips = PopupManager.Instance.GetPopup<Popup_GGJ_2023_Tips>(PopupManager.EPopupType.GGJ_2023_Tips)!;
        tips.Setup();
        tips.ShowPopup(null);
        Step(40);
        tips.m_categories[subject].OnButton_Category();
        // The list needs these frames to scroll. Only then does it show whether the scrolling
        // itself has moved the highlight to another subject.
        Step(60);
        Assert.Equal(subject, Array.FindIndex(tips.m_categories, static one => one.m_highlight.Active));
    }

    /// <summary>Else all rewards could be taken again.</summary>
    [Fact]
    public void A_start_in_the_wrong_year_forgets_nothing()
    {
        Boot();
        Counters.m_GameLoopCount = 3;
        var (may, config) = (Clock.UtcNow.Date, LiveEvent.Parse(LocalEvents.MonthOf("Rescue", Clock.UtcNow.Date))!.Config);
        var save = new Record { [$"Rescue{may:yyyy}"] = new Record { ["SegmentIndex"] = 1, ["RewardState0"] = 2 } };
        // Each round uses a new manager that knows only the save of the round before. The middle
        // one starts a year ahead and must still write this year's entry, or the third would find
        // no reward given.
        GameEventManager start = null!;
        foreach (var years in new[] { 0, 1, 0 })
        {
            start = new();
            start.Load(save);
            start.InitGameEvent((Record)config["GameEvents"]!, LiveEvent.Parse(LocalEvents.MonthOf("Rescue", may.AddYears(years)))!);
            save = start.Save();
        }
        Assert.Equal((1, BattlePassManager.Reward.EState.Given), (start.mSegmentIndex, start.mRewards[0].mState));
    }

    /// <summary>Who breaks his boat and lets him go isn't stuck for the rest of the run.</summary>
    [Fact]
    public void A_smuggler_who_got_away_comes_with_another_boat()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;
        Counters.m_GameLoopCount = 3;
        ChooseEmptySea();
        Announce();
        // Once the event is announced, its save has a single key, the id under which the progress
        // below has to be stored.
        var id = Event.Save().Keys.Single();
        // Three chapters are done with 400 points, and the fourth stands at its boss.
        Event.Load(new() { [id] = new Record { ["SegmentIndex"] = 3, ["TotalEventPointsCollected"] = 400, ["CurrentGameEvent"] = "KillBoss2" } });
        Play();
        var first = GGJ2023SpawnersController.Instance.CurrentPlace!;
        GameLogic.ms_player.Transform.Position = first.Transform.Position - new Vector3(3, 9, 0);
        GameLogic.ms_gameCamera.Snap();
        Step(20);
        var boat = GGJ2023SpawnersController.Instance.Target!;
        Assert.True(boat.Get<EnemyHitsCounter>());
        // The boat is taken out of the sea without a win being reported, as when it gets away.
        App.ms_spawnerManager.KillObjectAndDeactivateSpawner(boat, onlyCulled: false);
        Step(3);
        Assert.NotEqual(first, GGJ2023SpawnersController.Instance.CurrentPlace);
        // Until the next boat has come, the target is the place itself.
        Assert.Equal(GGJ2023SpawnersController.Instance.CurrentPlace, GGJ2023SpawnersController.Instance.Target);
    }

    /// <summary>
    /// There is one reward for each chapter, since settings in which the two numbers differ are
    /// refused.
    /// </summary>
    static Record Rules(int goal, int chapters, string triggers = "Rescue") => new()
    {
        ["TotalEventPointsToCollect"] = goal,
        ["EventPointsSegmentGoals"] = chapters,
        ["GameTriggers"] = triggers,
        ["MinRunsToActivate"] = 0,
        ["Rewards"] = Enumerable.Repeat((object?)"Coins:1", chapters).ToList(),
    };

    /// <summary>Nothing counts beyond the end of a chapter; the last one takes what is left over.</summary>
    [Theory]
    [InlineData(100, 3, 0, 30, 10, 33)]
    [InlineData(100, 3, 0, 33, 10, 33)]
    [InlineData(100, 3, 0, 0, 200, 33)]
    [InlineData(100, 3, 2, 99, 5, 100)]
    [InlineData(100, 0, 0, 0, 5, 0)]
    public void Points_end_with_their_chapter(int goal, int chapters, int chapter, int before, int gain, int after)
    {
        Boot();
        // The progress is loaded first, under the same id "x" that the event below carries.
        Event.Load(new() { ["x"] = new Record { ["SegmentIndex"] = chapter, ["TotalEventPointsCollected"] = before } });
        Event.InitGameEvent(Rules(goal, chapters), LiveEvent.Parse(new()
        {
            ["eventID"] = "x",
            ["start"] = 0,
            ["end"] = 1,
            ["isDBUpdate"] = true,
            ["rawData"] = Content.Text("JsonConfig/RescueConfig")
        })!);
        // Three chapters of 100 points end at 100 / 3 = 33, so 30 + 10 stops there, and so does a
        // gain of 200. The last one runs to the full 100, which holds 99 + 5 at 100. With no
        // chapters nothing is counted.
        Event.OnEventPointsCollected(gain);
        Assert.Equal(after, Event.TotalEventPointsCollected);
    }

    /// <summary>One line in the log, and nothing takes place.</summary>
    [Theory]
    [InlineData("GameTriggers", "Nowhere", "holds no triggers")]
    [InlineData("WorldToLoad", "../../secret", "There is no world")]
    [InlineData("GameEventHUD", "Rescue,Nothing", "There is no part of the HUD")]
    [InlineData("EventPointsSegmentGoals", "many", "should be of the kind")]
    [InlineData("EventPointsSegmentGoals", 9, "rewards for 9 chapters")]
    public void A_broken_document_leaves_the_game_as_it_was(string key, object value, string mistake)
    {
        Boot();
        Counters.m_GameLoopCount = 3;
        var may = LiveEvent.Parse(LocalEvents.MonthOf("Rescue", Clock.UtcNow.Date))!;
        // This is the record inside the parsed event, so the one broken value reaches the manager
        // both ways.
        var rules = (Record)may.Config["GameEvents"]!;
        rules[key] = value;
        ExpectError(mistake);
        // Announced twice, because a repeated announcement must not start what the first one
        // refused.
        for (var i = 0; i < 2; i++) Event.InitGameEvent(rules, may);
        Assert.Equal((false, ""), (Event.IsActive(), Trigger));
    }

    /// <summary>Nobody has to look for them in the ground.</summary>
    [Fact]
    public void All_that_is_hidden_lies_in_free_water()
    {
        var sea = Content.Load<SeaPlan>("sea/worlds/mangrove")!.Map;
        // The places are read from the prefab without putting it into a scene, and inactive ones
        // count as well.
        var hidden = Content.Load<SceneObject>("Prefabs/Rescue/Rescue")!.GetAllInChildren<Spawner>(inactiveToo: true);
        Assert.Equal(22 + 4, hidden.Count);
        // A place at height 0 is judged by the water eight units below it, which needs a clearance
        // of more than 6. Others need free water around them, 1.5 for a token and 3 for anything
        // else. Those that fail are turned into text with name, position and clearance, so a
        // failure tells what to move.
        Assert.Empty(hidden.Where(spawner => spawner.Transform.Position is var at &&
            !(at.Y == 0 ? sea.Clearance(at.X, -8) > 6 : sea.IsFreeWater(at.X, at.Y, spawner is MantaTriviaTokenSpawner ? 1.5f : 3)))
            .Select(spawner => $"{spawner.Name} at {spawner.Transform.Position}: {sea.Clearance(spawner.Transform.Position.X, spawner.Transform.Position.Y)}"));
    }
}
