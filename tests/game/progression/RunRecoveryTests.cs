/*
 * Ends the game at chosen moments of a run and checks that the next start gives back what the run
 * had earned, a single time. Tests usually boot, start a run, write the session's earnings
 * straight into GameLogic, let time pass or close the game, and restart. The popup behind Offer
 * then carries the result: accepting it and stepping some frames brings the pay. Balances are read
 * before the step that pays, because the tests compare differences. Coins are mostly checked as a
 * range, since a shark that swims on also eats.
 */
namespace Brinefang.Tests;

public sealed class RunRecoveryTests : RestartTest
{
    /// <summary>
    /// Looked up in the scene at each use, so after a restart it finds the new popup, or null if
    /// nothing is offered.
    /// </summary>
    static Popup_GameRunRecovery? Offer => Scenes.FindByType<Popup_GameRunRecovery>();

    /// <summary>With and without the save that comes every minute of play.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void An_interrupted_run_is_given_once(bool savedInBetween)
    {
        Boot();
        PlayARun();
        Step(10);
        // The balance before the session's 120 coins and 3 gems exist; after the restart the coins
        // must still be at this value until the offer is accepted.
        var (coins, gems) = (Sharks.Currency, Sharks.PremiumCurrency);
        (GameLogic.m_sessionStandardCurrency, GameLogic.m_sessionPremiumCurrency, GameLogic.playerScore) = (120, 3, 4500);
        GameLogic.ms_player.Growth.growthFactor = 0.25f;
        VelkAnalytics.ReportSharkLevelUp(2);
        // One second more than the 20 between two backups, so at least one of them holds the
        // values set above.
        StepSeconds(21);
        if (savedInBetween) King.SaveGame(uploadToCloudNOW: false);

        Restart();
        Assert.Equal(MenuManager.EMenuType.Main, MenuManager.Instance.CurrentMenuType);
        Assert.NotNull(Offer);
        Assert.Equal(coins, Sharks.Currency);
        // A save made while the offer is still unanswered must not use it up: it has to be there
        // again after the next restart.
        King.SaveGame(uploadToCloudNOW: false);
        Restart();   // before the player has taken it
        Offer!.OnAcceptClicked();
        Step(30);
        var given = Sharks.Currency - coins;
        Assert.InRange(given, 120, 130);   // it eats on
        Assert.Equal(gems + 3, Sharks.PremiumCurrency);
        Assert.InRange(Sharks.GetStats(SharkType.reef).progress.growth, 0.25f, 0.3f);
        Assert.InRange(King._Instance._GameStats.GetStat(GameStats.StatsType.highestScore), 4500, 5000);

        // The pay has to be on disk by now, and the record of the run gone, or this start would
        // offer it again.
        Restart();
        Assert.Null(Offer);
        Assert.Equal(coins + given, Sharks.Currency);
        // The program started four times, yet the run counts as one, and the totals hold its coins
        // and 3 gems once.
        Assert.Equal((1, given, 3), (Counters.m_GameLoopDone,
            Counters.Total(Counters.ETotal.CoinsCollectedTotal), Counters.Total(Counters.ETotal.GemsCollectedTotal)));
        // The level-up was reported before the first restart; exactly one such line means that it
        // was neither lost nor written again by a later start.
        Assert.Single(File.ReadAllLines(Path.Combine(Device.DataDirectory, "events.txt")),
            static line => line.Contains("Gameplay.LevelUp {\"Shark\":\"Reef\",\"LevelReached\":2,"));
    }

    [Fact]
    public void The_treasure_of_the_frozen_hold_is_found_and_paid_once()
    {
        Device.Tier = DeviceTier.High;
        Boot();
        PlayARun();
        AreaTransitionManager.Instance!.EnterArea(AreaTransitionManager.Area.Titanic);
        GameLogic.ms_player.Holds.Invulnerable.Take(this);
        string[] crates = ["Coins of the frozen hold", "Gems of the frozen hold"];
        foreach (var crate in crates)
        {
            // The shark goes to the spawner first, with the camera after it, and waits until the
            // crate is there; only then can it be moved onto the crate itself. The spawner counts
            // as deleted once the crate is taken.
            GameLogic.ms_player.Transform.Position = Scenes.Find(crate)!.Transform.Position;
            GameLogic.ms_gameCamera.Snap();
            CrateEdible? Found() => Scenes.FindAllByType<CrateEdible>().Find(one => one.Get<SpawnedObject>()!.spawner!.Name == crate);
            StepUntil(() => Found());
            GameLogic.ms_player.Transform.Position = Found()!.Transform.Position;
            StepUntil(() => DeletedSpawners.IsSpawnerPermanentlyDeleted(crate));
        }

        // The test asks for no save and waits for no backup after the last crate, so the finds
        // must have been recorded by the game itself.
        Restart();
        Assert.All(crates, static crate => Assert.True(DeletedSpawners.IsSpawnerPermanentlyDeleted(crate)));
        // Read after the restart and before accepting, so the differences below are what the offer
        // pays and what is eaten in 30 frames.
        var (coins, gems) = (Sharks.Currency, Sharks.PremiumCurrency);
        Offer!.OnAcceptClicked();
        Step(30);
        Assert.InRange(Sharks.Currency - coins, 150, 180);   // it eats, too
        Assert.Equal(gems + 2, Sharks.PremiumCurrency);
    }

    /// <summary>As honor and for challenges, with and without the save that comes every minute of play.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Invaders_beaten_in_an_interrupted_run_count_once(bool savedInBetween)
    {
        Boot();
        ChooseEmptySea();
        Sharks.GetStats(SharkType.hammerhead).m_progress.playLocked = false;
        Sharks.currentShark = SharkType.hammerhead;
        PlayARun(new InvadersRun());
        Content.Load<SceneObject>("Prefabs/SeassonalSpawners/SP_SharkInvaders")!.Instantiate();
        // The events of the run are called by hand, so two invaders can lose without a fight.
        SharkInvadersManager.Instance.OnGamePlay_GameRunStarted();
        // This save knows of no beaten invader. Without the later one, the 2 can come only from
        // the backup; with it, save and backup both hold them, and adding them up would give 4.
        King.SaveGame(uploadToCloudNOW: false);
        for (var i = 0; i < 2; i++) SharkInvadersManager.Instance.OnGamePlay_SuperSharkLose(SharkInvadersManager.Instance.Placement.mSuperSharks[i].mSpawner);
        if (savedInBetween) King.SaveGame(uploadToCloudNOW: false);
        StepSeconds(21);
        // Nobody answers the offer here, so the kills must count without it. The second round
        // shows that the first start did not leave them to be added again.
        for (var i = 0; i < 2; i++)
        {
            Restart();
            Assert.Equal((2, 2), (SharkInvadersManager.Instance.GetTotalKillsAmount(), SharkInvadersManager.Instance.Challenges.mMissions[0].mStep));
            King.SaveGame(uploadToCloudNOW: false);
        }
    }

    /// <summary>As at the end of a run that was not interrupted, where the last size level is enough.</summary>
    [Theory]
    [InlineData(1), InlineData(0.97f)]
    public void A_shark_that_was_full_grown_when_the_program_died_opens_the_next(float growth)
    {
        Boot();
        PlayARun();
        Step(10);
        GameLogic.m_sessionStandardCurrency = 120;
        // With 0.97 the backup holds a shark that is not quite full, yet after accepting its
        // growth must be at least 1 and the mako open.
        GameLogic.ms_player.Growth.growthFactor = growth;
        StepSeconds(21);
        Restart();
        Offer!.OnAcceptClicked();
        Step(30);
        Assert.True(Sharks.GetStats(SharkType.reef).progress.growth >= 1);
        Assert.True(Sharks.Unlocks.IsSharkUnlocked(SharkType.mako));
        // Locked again by hand and saved, so the next start has to open the mako on the strength
        // of the full-grown reef shark. The hammerhead shows that it opens no more than that.
        Sharks.GetStats(SharkType.mako).m_progress.buyLocked = true;   // as it was left once
        King.SaveGame(uploadToCloudNOW: false);
        Restart();
        Assert.True(Sharks.Unlocks.IsSharkUnlocked(SharkType.mako));
        Assert.False(Sharks.Unlocks.IsSharkUnlocked(SharkType.hammerhead));
    }

    /// <summary>It lies just above its limit.</summary>
    [Fact]
    public void A_size_level_that_was_a_present_outlives_an_interrupted_run()
    {
        ChooseEmptySea();
        Boot();
        for (var present = 0; present < 2; present++) Sharks.Levels.addOneLevelForPlayerMaxBasicShark();
        King.SaveGame(uploadToCloudNOW: false);
        PlayARun();
        GameLogic.m_sessionStandardCurrency = 120;
        StepSeconds(21);
        Restart();
        // Makes sure that the start really went through the recovery of a run; otherwise the level
        // below would prove little.
        Assert.NotNull(Offer);
        Assert.Equal(3, Sharks.GetStats(SharkType.reef).m_progress.sizeLevel);
    }

    /// <summary>They get their coins twice, not four times.</summary>
    [Fact]
    public void Who_bought_the_ads_away_is_paid_the_same_when_the_program_dies_after_the_shark()
    {
        Boot();
        GameProgress.BizLogic.IsAdsFree = true;
        // The purchase must be on disk before the run, as the restart keeps nothing that is only
        // in memory.
        King.SaveGame(uploadToCloudNOW: false);
        PlayARun();
        StepSeconds(2);
        GameLogic.m_sessionStandardCurrency = 100;
        var before = Sharks.Currency;
        // Death pays out at once: 100 session coins become 200, and what was eaten in the two
        // seconds is doubled as well, hence the limit of 220.
        App.ms_gameLogic.End.OnPlayerDeath();
        var earned = Sharks.Currency - before;
        Assert.InRange(earned, 200, 220);
        Restart();
        Offer!.OnAcceptClicked();
        Step(30);
        // The offer must lead to the very same sum; doubling a sum that was already doubled would
        // give 400 or more.
        Assert.Equal(earned, Sharks.Currency - before);
    }

    /// <summary>Between the backups of each 20 seconds.</summary>
    [Fact]
    public void A_run_goes_on_after_the_game_was_closed_in_its_middle()
    {
        Boot();
        PlayARun();
        StepSeconds(2);
        GameLogic.m_sessionStandardCurrency = 45;
        // Only two seconds have passed, so no regular backup is due and closing the game has to
        // record the 45 coins.
        AppNotices.Quit();
        Restart();
        Offer!.OnAcceptClicked();
        Step(30);
        Assert.Equal(45, Sharks.Currency);
    }

    /// <summary>It is neither lost with its pay nor paid again; one that was half done starts anew.</summary>
    [Fact]
    public void A_mission_done_just_before_the_program_died_stays_done_and_is_paid()
    {
        Boot();
        PlayARun();
        StepSeconds(2);
        var done = Missions[0];
        // Neither a backup interval nor an orderly end follows, so the completion must be recorded
        // when it happens.
        done.SetComplete();

        Restart();
        Assert.Equal([MissionStatus.eCompleted, MissionStatus.eActive], Missions[..2].Select(static mission => mission.Status));
        Offer!.OnAcceptClicked();
        Step(30);
        // The object from before the restart serves only for its amount. The whole balance equals
        // it, so the reward came once and nothing else was paid.
        Assert.Equal(done.rewardAmount, Sharks.Currency);
    }

    /// <summary>The competition that runs adds up how long sharks live.</summary>
    [Fact]
    public void An_interrupted_run_counts_once_in_a_live_event()
    {
        Start();
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 3;
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        StepUntil(static () => LiveEventsManager.Instance.CurrentLiveEvent is not null);
        // Gives the event 100 points before the run. Five seconds of life then make about 105,
        // with one point of play either way.
        LiveEventsManager.Instance.CurrentLiveEvent!.UpdateScore(100);
        King.SaveGame(uploadToCloudNOW: false);
        PlayARun();
        StepSeconds(5);
        GameLogic.m_sessionStandardCurrency = 45;
        AppNotices.Quit();
        // The offer is accepted at the first start only. The second must show the same score, not
        // about 110.
        for (var start = 0; start < 2; start++)
        {
            Engine.Reset();
            Start();
            if (start == 0) Offer!.OnAcceptClicked();
            StepUntil(static () => LiveEventsManager.Instance.CurrentLiveEvent is not null);
            Assert.InRange(LiveEventsManager.Instance.CurrentLiveEvent!.ScoreToPost, 104, 106);
        }

        // Used in place of Restart because the clock has to be set between the reset and the boot,
        // so that the same event runs each time.
        void Start()
        {
            Clock.DeviceUtc = static () => new DateTime(2030, 1, 8, 12, 0, 0, DateTimeKind.Utc);
            SwitchOn();
            Boot();
        }
    }

    /// <summary>
    /// Asked anew at each use, so after a restart these are the missions that were loaded, not the
    /// old objects.
    /// </summary>
    static NewMission[] Missions => King._Instance._MissionAchievementsManager.MissionsOf(SharkType.reef);

    /// <summary>Time goes on some frames before play begins.</summary>
    [Fact]
    public void A_save_while_the_run_still_loads_does_not_count_it_as_played()
    {
        Boot();
        King._Instance.Run(Flow.RunStart.LaunchGamePlay_fromLoadingTips());
        StepUntil(() => Counters.m_GameLoopCount == 1);
        // The condition does work as well: at each check before play begins it writes a save,
        // while the run is already counted as started but not as done.
        StepUntil(() =>
        {
            if (Flow.State == FlowManager.EState.InGame) return true;
            King.SaveGame(uploadToCloudNOW: false);
            return false;
        });
        Scenes.FindByType<Popup_ShowControlsOrCalibration>()!.OnAcceptClicked();
        GameLogic.m_sessionStandardCurrency = 45;
        StepSeconds(1);
        Restart();
        Assert.Equal(0, Counters.m_GameLoopDone);
        Assert.NotNull(Offer);
    }

    /// <summary>The program died while the video ran.</summary>
    [Fact]
    public void Coins_that_were_about_to_double_are_doubled_once()
    {
        Boot();
        Sharks.Currency = 200;
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 1;
        // A record of 150 coins makes the offer appear. It is closed, not accepted, so these coins
        // must not show up in the balance.
        Preferences.Set("RunRecovery", "{\"r\":1,\"c\":150}");
        RunRecovery.BackupGameCoinsMultiply(200, 2);
        King.SaveGame(uploadToCloudNOW: false);
        for (var start = 0; start < 2; start++)
        {
            Restart();
            if (start == 0) Offer!.OnButtonClose();
            else Assert.Null(Offer);
            Step(2);
            // 200 coins times 2 make 400. The second start must find the doubling settled and
            // leave the sum alone.
            Assert.Equal(400, Sharks.Currency);
        }
    }

    /// <summary>
    /// In turn: a record with nothing to pay, one with another r than the records that are offered,
    /// values of the wrong type, a list in place of an object, and text that breaks off. Each must
    /// let the game start as usual.
    /// </summary>
    [Theory]
    [InlineData("{\"r\":1,\"c\":0,\"g\":0}"), InlineData("{\"r\":2,\"c\":50}"),
        InlineData("{\"r\":\"x\",\"c\":[]}"), InlineData("[1]"), InlineData("{\"r\":1,")]
    public void Nothing_is_offered_for(string record)
    {
        Preferences.Set("RunRecovery", record);
        Boot();
        Assert.Equal(MenuManager.EMenuType.FirstRun, MenuManager.Instance.CurrentMenuType);
        Assert.Null(Offer);
    }
}
