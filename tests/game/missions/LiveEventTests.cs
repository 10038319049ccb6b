/*
 * Tests the live events, from the record that a feed gives to the prize, and the season pass that
 * runs beside them. The clock reads the field now, so a test reaches the end of an event by moving
 * that field. Start boots the game, loads a save if there is one and lets the manager ask for
 * events; the answer takes some frames, which is why tests step until an event or a popup is
 * there. Parser tests need no more than Boot and a valid record, into which With writes one
 * change. AfterRestart carries a save through a reset of the engine.
 */
using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

public sealed class LiveEventTests : FlowTest
{
    static readonly DateTime Monday = new(2030, 1, 7, 21, 0, 0, DateTimeKind.Utc);
    DateTime now = Monday;

    static LiveEventsManager Events => LiveEventsManager.Instance;

    /// <summary>
    /// The delegate reads the field when it is called, so a later change of now is seen without
    /// setting the clock again.
    /// </summary>
    public LiveEventTests() => Clock.DeviceUtc = () => now;

    static void Start(Record? save = null)
    {
        Boot();
        Counters.m_GameLoopCount = Counters.m_GameLoopDone = 3;
        // The save goes in before Initialize, so that what the player had scored is known when the
        // answer about running events comes.
        if (save is not null) Events.Load(save);
        Events.Initialize();
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
    }

    /// <summary>
    /// Takes what runs at the clock's current time, so the game has to be booted and now set before
    /// the call.
    /// </summary>
    static Record Valid() => (Record)LocalEvents.Running()[0]!;

    /// <summary>Each day of four weeks has one competition, and all sixteen take their turn.</summary>
    [Fact]
    public void One_competition_always_runs()
    {
        Boot();
        var names = new HashSet<string>();
        // Eight weeks go through the four-week round twice; as 5 and 24 share no divisor, the
        // checks also wander through the hours of the day.
        for (var hour = 0; hour < 24 * 56; hour += 5)
        {
            now = Monday.AddHours(hour);
            var running = LiveEvent.Parse(Valid())!;
            Assert.True(running.StartDate <= now && !running.Ended);
            Assert.Equal(4, running.PrizeTiers.Count);
            // A brace that is left over would be a placeholder without its value.
            Assert.DoesNotContain("{", running.GetLocalisedDescription() + running.GetLocalisedResults(5) + running.GetLocalisedHUDScore(5));
            names.Add(running.GetLocalisedEventName());
        }
        Assert.Equal(16, names.Count);
    }

    /// <summary>Seconds since 1970 no longer fit into an int.</summary>
    [Fact]
    public void Events_go_on_after_2038()
    {
        now = new(2040, 1, 9, 21, 0, 0, DateTimeKind.Utc);
        Start();
        StepUntil(() => Events.CurrentLiveEvent != null);
        Assert.Equal((false, true, true), (Events.CurrentLiveEvent!.Ended, RixSharkHomeManager.Instance.Enabled, BattlePassManager.Instance.IsActive()));
        // The pass goes through its own save and back, so the late dates have to survive there as
        // well.
        BattlePassManager.Instance.Load(BattlePassManager.Instance.Save());
        Assert.True(BattlePassManager.Instance.IsActive());
    }

    [Theory]
    [InlineData("2030-08-20", "Prefabs/EnemySharks/PF_EnemySharkZombie")]
    [InlineData("2030-09-20", "Prefabs/Crates/PF_GoldPot")]
    [InlineData("2030-10-02", "Prefabs/Crates/PF_GoldPot")]
    public void A_festival_brings_what_it_counts(string day, string usual)
    {
        // AssumeUniversal alone would give local time; AdjustToUniversal keeps the day at midnight
        // UTC, whatever the zone of the machine.
        now = DateTime.Parse(day, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);
        Start();
        StepUntil(() => Events.CurrentLiveEvent != null);
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        var place = new SceneObject("Place");
        // The object is off while the spawner is added, so that the spawner wakes with its prefab
        // already set.
        place.SetActive(false);
        var spawner = place.Add<Spawner>();
        spawner.m_spawnObject = Content.Load<SceneObject>(usual);
        place.SetActive(true);
        Assert.Equal(Events.CurrentLiveEvent!.m_targetEnemyType, spawner.spawnType);
        Assert.True(spawner.CanSpawn());
    }

    /// <summary>From the popup of its start over a run to the prize at the next start.</summary>
    [Fact]
    public void A_score_earns_a_prize_once()
    {
        Start();
        StepUntil(() => Scenes.FindByType<Popup_LiveEventInfo>() != null);
        var liveEvent = Events.CurrentLiveEvent!;
        // This is far above the rivals, so the rank of 1 and the prize of 25 gems can be foretold.
        liveEvent.UpdateScore(100_000_000);
        Events.PostAllDirtyScores(_ => { });
        Step(5);
        Assert.False(liveEvent.DirtyScore);
        IReadOnlyList<Leaderboard.Entry>? board = null;
        Events.RequestLeaderboardEntries(liveEvent, (_, entries) => board = entries);
        Step(5);
        Assert.Equal((1, 100_000_000), (board![0].Rank, board[0].Score));

        var save = Events.Save();
        // Four days on, this competition is over, and the next start has a prize to give for it.
        now = now.AddDays(4);
        AfterRestart(save);
        var gems = King._Instance._SharkStats.PremiumCurrency;
        StepUntil(() => Scenes.FindByType<Popup_LiveEventReward>() != null);
        Assert.Equal(gems + 25, King._Instance._SharkStats.PremiumCurrency);

        // This save was made after the prize was given, so it has to carry the mark that it was
        // claimed.
        AfterRestart(Events.Save());
        Step(100);
        Assert.Null(Scenes.FindByType<Popup_LiveEventReward>());
    }

    [Fact]
    public void A_prize_comes_as_soon_as_the_network_does()
    {
        AllowErrors();
        Start();
        StepUntil(static () => Events.CurrentLiveEvent is not null);
        Events.CurrentLiveEvent!.UpdateScore(100_000_000);
        var save = Events.Save();
        now = now.AddDays(4);
        AfterRestart(save, isOnline: false);
        // LogicUpdate is called by hand until the manager leaves Init, so that the offline start
        // is behind it before the network returns.
        StepUntil(static () =>
        {
            Events.LogicUpdate();
            return Events.State != LiveEventsManager.EState.Init;
        });
        Device.Reachable = true;
        GUIRoot.Instance.CleanPopupLayer();
        Events.AskAgain();
        StepUntil(static () => Scenes.FindByType<Popup_LiveEventReward>() != null);
    }

    /// <summary>A late answer tells it anew.</summary>
    [Fact]
    public void A_run_counts_though_the_server_tells_of_its_contest_meanwhile()
    {
        ChooseEmptySea();
        Start();
        StepUntil(static () => Events.CurrentLiveEvent is not null);
        var old = Events.CurrentLiveEvent;
        PlayARun();
        now = now.AddMinutes(10);   // earlier it would not be asked again
        Events.Initialize();
        StepSeconds(3);
        // The answer made a new object for the event, while the run began with the old one; its
        // score has to reach the object that is current at the end.
        Assert.NotSame(old, Events.CurrentLiveEvent);
        BackToTheMenu();
        Assert.InRange(Events.CurrentLiveEvent!.ScoreToPost, 2, 9);
    }

    [Theory]
    [InlineData(400), InlineData(-400)]
    public void A_score_outlives_a_start_with_a_wrong_clock(int daysOff)
    {
        Start();
        StepUntil(static () => Events.CurrentLiveEvent != null);
        Events.CurrentLiveEvent!.UpdateScore(100_000_000);
        // The two shifts cancel out, so the second start is at the right time again. The start
        // between them sees an event that is long over or not yet begun, and must neither drop the
        // score nor pay for it.
        foreach (var days in new[] { daysOff, -daysOff })
        {
            var save = SaveJson.TryRead(SaveJson.Write(Events.Save()))!;
            now = now.AddDays(days);
            AfterRestart(save);
            StepUntil(static () => Events.CurrentLiveEvent != null);
            Step(100);
        }
        Assert.Equal((100_000_000, false), (Events.CurrentLiveEvent!.ScoreToPost, Events.CurrentLiveEvent.ClaimedReward));
    }

    /// <summary>Who comes back after both have ended gets one after the other.</summary>
    [Fact]
    public void Two_prizes_are_handed_out_at_one_start()
    {
        Start();
        var saves = new List<Record>();
        for (var competition = 0; competition < 2; competition++)
        {
            StepUntil(() => Events.CurrentLiveEvent is not null);
            Events.CurrentLiveEvent!.UpdateScore(100_000_000);
            saves.Add(Events.Save());
            now = now.AddDays(4);
            // An empty save keeps the first competition out of the second save, so that the two
            // hold one unpaid score apiece.
            AfterRestart([]);
        }
        AfterRestart(saves[0]);
        // Load adds the second event to what the start took from the first save, and Initialize
        // then finds two that are over.
        Events.Load(saves[1]);
        Events.Initialize();
        var gems = King._Instance._SharkStats.PremiumCurrency;
        for (var prize = 1; prize <= 2; prize++)
        {
            Popup_LiveEventReward? popup = null;
            StepUntil(() => (popup = Scenes.FindByType<Popup_LiveEventReward>()) != null);
            // At the first popup the gain is 25 gems and at the second 50, so the second prize
            // isn't paid while the first is still on show.
            Assert.Equal(gems + 25 * prize, King._Instance._SharkStats.PremiumCurrency);
            popup!.OnButtonClose();
            // The next search must not find the popup that is closing.
            StepUntil(() => !popup);
            Scenes.FindByType<Popup_LiveEventInfo>()?.OnButtonClose();   // of the one that runs now
        }
        Step(100);
        Assert.Null(Scenes.FindByType<Popup_LiveEventReward>());
    }

    /// <summary>In its own words, if it has any.</summary>
    [Fact]
    public void An_event_that_needs_explaining_does_so_before_its_prizes()
    {
        Start();
        Assert.False(LiveEventTip.TryShow(LiveEvent.Parse(Valid())!));
        // The RIX part of remoteConfig names the tip and may replace its texts: info2 becomes the
        // second one, m_infos[1].
        Events.CurrentLiveEvent =
            LiveEvent.Parse(With(static document => ((Record)document["remoteConfig"]!)["RIX"] = new Record { ["tip"] = "babyShark", ["info2"] = "<b>" }))!;
        Assert.True(LiveEventTip.TryShow(Events.CurrentLiveEvent));
        Step();
        Assert.Equal("‹b>", Scenes.FindByType<LiveEventTip>()!.m_infos[1].Text);
        Scenes.FindByType<Popup_Message>()!.OnAcceptClicked();
        StepUntil(() => Scenes.FindByType<Popup_LiveEventInfo>() != null);
    }

    /// <summary>Whatever it says is text, and whatever it names and nobody has drawn looks like another thing.</summary>
    [Fact]
    public void A_feed_can_not_spoil_the_looks()
    {
        Boot();
        // Swapping the opening signs is enough to break a tag: [ and < become look-alikes, while ]
        // and > stay.
        Assert.Equal("［FF0000]‹b>", LiveEvent.Parse(With(static document => document["nameKey"] = "[FF0000]<b>"))!.GetLocalisedEventName());
        // The prefab name points out of its folder and is not followed; the token falls back to
        // PF_TokenTicket.
        var rules = SeasonRules.Parse(SaveJson.TryRead("""{"TokensPerLevel":3,"Rewards":["Gems:2"],"PrefabName":"../PF_Tuna"}""")!, "a")!;
        Assert.Equal("PF_TokenTicket", rules.Token!.Name);
        Assert.NotNull(rules.Icon);
    }

    static void AfterRestart(Record save, bool isOnline = true)
    {
        // The clock is carried over the reset, and it and the network are set before Start, which
        // already asks for events.
        var clock = Clock.DeviceUtc;
        // Going through JSON text leaves the save as a file would, with no object shared with the
        // game before the reset.
        save = SaveJson.TryRead(SaveJson.Write(save))!;
        Engine.Reset();
        Clock.DeviceUtc = clock;
        Device.Reachable = isOnline;
        Start(save);
    }

    /// <summary>Whatever is wrong with it costs one line and nothing else.</summary>
    [Theory]
    [InlineData("eventID", null)]
    [InlineData("end", "soon")]
    [InlineData("rawData", "{")]
    [InlineData("prizeTiers", "[]")]
    [InlineData("prizeTiers", new[] { "{}" })]
    public void A_broken_record_is_left_out(string key, object? value)
    {
        Boot();
        var record = Valid();
        // The attribute gives an array, which becomes the list that a record holds; "[]" goes in
        // as plain text.
        record[key] = value is string[] tiers ? tiers.ToList<object?>() : value;
        ExpectError("[LiveEvents]");
        Assert.Null(LiveEvent.Parse(record));
    }

    [Theory]
    [InlineData(LiveEvent.Type.SCORE_MAX, 500, 300, 500)]
    [InlineData(LiveEvent.Type.COINS_SUM, 30, 50, 80)]
    [InlineData(LiveEvent.Type.ENEMY_TIME_MIN, 7, 5, 5)]
    public void Runs_merge_by_the_type_of_the_event(LiveEvent.Type type, int first, int second, int score)
    {
        var liveEvent = new LiveEvent { EventType = type };
        liveEvent.UpdateScore(first);
        liveEvent.UpdateScore(second);
        // Zero must leave the score alone: as the smallest time it would beat the 5 that is left
        // of 7 and 5 for ENEMY_TIME_MIN.
        liveEvent.UpdateScore(0);
        Assert.Equal(score, liveEvent.ScoreToPost);
    }

    /// <summary>No rival falls back, and the last board promises what the prize is.</summary>
    [Fact]
    public void Rivals_only_climb()
    {
        Boot();
        var id = (string)Valid()["eventID"]!;
        var before = new Dictionary<string, long>();
        // The id stays that of the first moment while the clock goes 24 times three hours ahead,
        // so it is one board that is compared with itself. A rival not seen before counts from 0.
        for (; now < Monday.AddDays(3); now = now.AddHours(3))
            foreach (var rival in LocalEvents.Board(id, "-1").Cast<Record>())
            {
                var (name, score) = ((string)rival["name"]!, (long)rival["score"]!);
                Assert.True(score >= before.GetValueOrDefault(name));
                before[name] = score;
            }
        var mine = LocalEvents.Board(id, "5000").Cast<Record>().First(one => (string)one["velkID"]! != "");
        // The clock now stands three days on, and the same 5000 has to come to the same position
        // on the board and among the prizes.
        var prize = (Record)LocalEvents.Prizes($$"""{"{{id}}":5000}""")[id]!;
        Assert.Equal(Convert.ToInt32(mine["position"]), prize["position"]);
    }

    static Record With(Action<Record> change)
    {
        // The rules sit in rawData as JSON text within the record, so they have to be read,
        // changed and written back.
        var (record, document) = (Valid(), SaveJson.TryRead((string)Valid()["rawData"]!)!);
        change(document);
        record["rawData"] = SaveJson.Write(document);
        return record;
    }

    /// <summary>
    /// A null shark is refused like an unknown one. Enum.TryParse in .NET takes a number in text
    /// even if no member has it, so a type such as "7" calls for a check of its own.
    /// </summary>
    [Theory]
    [InlineData("requiredShark", null)]
    [InlineData("requiredShark", "nobody")]
    [InlineData("requiredAccessory", "Nothing")]
    [InlineData("requiredArea", "Moon")]
    [InlineData("type", "7")]
    public void So_is_one_whose_rules_nobody_could_play_by(string key, string? value)
    {
        Boot();
        ExpectError("[LiveEvents]");
        Assert.Null(LiveEvent.Parse(With(document => document[key] = value)));
    }

    /// <summary>
    /// The user is a child in these rows, so a list with Children hides the event, in upper or
    /// lower case and beside another word, while Adults does not. A list of countries hides it from
    /// a place that is not on it.
    /// </summary>
    [Theory]
    [InlineData("hiddenFor", "Children,Nobody", true)]
    [InlineData("HiddenFor", "children", true)]
    [InlineData("hiddenFor", "Adults", false)]
    [InlineData("hiddenForChildren", true, true)]
    [InlineData("countriesAllowed", "US,FR", true)]
    public void Some_events_are_not_for_children_or_for_a_country(string key, object value, bool hidden)
    {
        Boot();
        AgeGateManager.Instance.mUserIsAChild = true;
        Assert.Equal(hidden, LiveEvent.Parse(With(document => document[key] = value))!.IsHiddenForX);
    }

    /// <summary>It is read from the save first, then from the server's answer.</summary>
    [Fact]
    public void An_experiment_holds_each_time_its_event_is_read()
    {
        Boot();
        // Both groups set the same type, so the result does not hang on the group that is drawn;
        // reading the record twice shows that parsing leaves the experiment in place.
        var record = With(static document => document["AB-Test"] = SaveJson.TryRead("""
            {"Enabled":true,"Experiment":"Coins","Groups":"A,B","GroupDefinitions":{"A":{"type":"COINS_MAX"},"B":{"type":"COINS_MAX"}}}
            """));
        for (var time = 0; time < 2; time++) Assert.Equal(LiveEvent.Type.COINS_MAX, LiveEvent.Parse(record)!.EventType);
    }

    /// <summary>Whoever starts without the baby that counts is told, and led to the babies.</summary>
    [Fact]
    public void A_run_that_would_not_count_says_so_first()
    {
        Start();
        Events.CurrentLiveEvent = LiveEvent.Parse(With(static document => document["requiredAccessory"] = "baby"));
        var (asked, started) = ("", 0);
        // Three closings lead to the item once and start the run once. The check still asks after
        // the first two and no more after the third.
        foreach (var button in new[] { UIPopup.ECloseAction.AcceptButton, UIPopup.ECloseAction.PopupXButton, UIPopup.ECloseAction.CancelButton })
        {
            Assert.True(Events.checkBeforeGameStart(item => asked += item, () => started++));
            Scenes.FindByType<Popup_Message>()!.Close(button);
            StepUntil(() => Scenes.FindByType<Popup_Message>() == null);
        }
        Assert.Equal(("baby", 1), (asked, started));
        Assert.False(Events.checkBeforeGameStart(_ => { }, () => { }));   // the player wants it so
        var another = With(static document => document["requiredAccessory"] = "baby");
        // Consent belongs to the eventID, so the same rule under another id is asked about again.
        another["eventID"] = "another";
        Events.CurrentLiveEvent = LiveEvent.Parse(another);
        Assert.True(Events.checkBeforeGameStart(_ => { }, () => { }));
        King._Instance._SharkStats.currentShark = SharkType.ice;   // which can't wear one
        Assert.False(Events.checkBeforeGameStart(_ => { }, () => { }));
        King._Instance._SharkStats.currentShark = SharkType.reef;
        // A baby that fits the current shark and is worn at once by autoEquip meets the rule, so
        // nothing is asked.
        King._Instance._InventoryManager.AddItemToInventory("Baby Reef", 1, autoEquip: true, SharkType.reef);
        Assert.False(Events.checkBeforeGameStart(_ => { }, () => { }));
    }

    /// <summary>
    /// Puts a season of 24 days with the given rules in place of the running one: Load with an
    /// empty save clears the pass, the new event is added and enabled, and the popup opens last.
    /// </summary>
    Popup_BattlePassRewards OpenPass(string rules)
    {
        Start();
        Step(100);
        GUIRoot.Instance.CleanPopupLayer();   // what the running event tells
        Step(20);
        var passes = BattlePassManager.Instance;
        passes.Load([]);
        passes.AddBattlePassEvent(SaveJson.TryRead(rules)!, "a", now, now.AddDays(24));
        passes.TryEnableBattlePass();
        passes.OpenPopupBattlePass();
        Step(5);
        return Scenes.FindByType<Popup_BattlePassRewards>()!;
    }

    /// <summary>A level of the pass may give a shark, or nothing.</summary>
    [Fact]
    public void The_menu_shows_a_shark_that_the_pass_gave()
    {
        var popup = OpenPass("""{"Priority":9,"TokensPerLevel":3,"Rewards":["Coins:50:mako","Empty","Gems:2"]}""");
        var passes = BattlePassManager.Instance;
        // The Empty level keeps its place with its reward hidden, so positions still match the
        // rules.
        Assert.Equal([true, false, true], popup.GetAllInChildren<BattlePassLevelView>().ConvertAll(static level => level.m_free.Object.ActiveSelf));
        passes.GiveReward(passes.m_currentEvent!.m_rewards[0], popup.Transform);
        popup.OnButtonClose();
        Step(20);
        Assert.Equal(SharkType.mako, ((UIMenu_Main)MenuManager.Instance.GetCurrentMenu!).CurrentShark);
    }

    [Fact]
    public void Keys_see_every_reward_of_the_pass()
    {
        var popup = OpenPass($$"""{"Priority":9,"TokensPerLevel":3,"Rewards":["Coins:50"{{string.Concat(Enumerable.Repeat(",\"Gems:2\"", 24))}}]}""");
        foreach (var key in (Key[])[Key.DownArrow, Key.Enter, Key.Enter])   // the first one shows where one is, the others take a reward
        {
            DeviceEvents.Tap(key);
            Step(60);
        }
        Assert.Same(popup.GetAllInChildren<BattlePassLevelView>()[1].m_free.Object, GUIRoot.Instance.Selected);
        // From the second of 25 levels, 23 steps reach the last, so the other 7 presses must stay
        // there.
        for (var i = 0; i < 30; i++)
        {
            DeviceEvents.Tap(Key.RightArrow);
            Step(5);
        }
        Step(60);
        var (last, view) = (popup.GetAllInChildren<BattlePassLevelView>()[^1].m_free, popup.m_scrollRect.Get<UiRect>()!);
        Assert.Same(last.Object, GUIRoot.Instance.Selected);
        Assert.InRange(last.Get<UiRect>()!.Centre.X, view.Centre.X, view.Centre.X + view.Width / 2);
    }

    [Fact]
    public void No_pass_is_sold_for_a_season_that_ends_while_one_looks_at_it()
    {
        var popup = OpenPass("""{"Priority":9,"TokensPerLevel":3,"Rewards":["Coins:50","Gems:2"],"PremiumRewards":["Coins:90","Gems:5"]}""");
        Assert.True(popup.m_upgradeButton.ActiveSelf);
        // This is a day past the end of the season, and the open popup has to notice it within a
        // few frames.
        now = now.AddDays(25);
        Step(5);
        Assert.False(popup.m_upgradeButton.ActiveSelf);
    }

    [Fact]
    public void Event_leads_to_the_thing_that_it_asks_for()
    {
        Start();
        Step(100);
        GUIRoot.Instance.CleanPopupLayer();   // what the running event tells
        Step(20);
        Events.CurrentLiveEvent = LiveEvent.Parse(With(static document => document["requiredAccessory"] = "Sunglasses"));
        var menu = (UIMenu_Main)MenuManager.Instance.GetCurrentMenu!;
        menu.OnButton_Play();
        Step(20);
        PopupManager.Instance.GetCurrentPopup<Popup_Message>()!.OnAcceptClicked();
        Step(80);
        var strip = menu.m_sharkEquip.m_strip;
        var (tile, view) = (strip.Tiles.Single(static tile => tile.m_shopItem.id == "Sunglasses").Get<UiRect>()!, strip.m_scrollRect.Get<UiRect>()!);
        // Being in the strip is not enough: the centre of the tile has to lie within the visible
        // width.
        Assert.InRange(tile.Centre.X, view.Centre.X - view.Width / 2, view.Centre.X + view.Width / 2);
        Assert.Equal(King._Instance._ShopManager.GetShopItemCategory(King._Instance._ShopManager.GetItemFromName("Sunglasses")!),
            menu.m_sharkEquip.m_currentCategory);
    }
}
