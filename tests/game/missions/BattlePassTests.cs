/*
 * Plays battle pass seasons against a clock that the tests set: how tokens gather and open levels,
 * what purchases add, and what survives saves, wrong clocks and revised rules. The constructor
 * makes Clock.DeviceUtc return the field now, so assigning to it moves time. Begin registers a
 * season of 24 days and returns it enabled. Loading or revising puts a new object in
 * m_currentEvent, so a test has to read it again afterwards. The last test collects a token in a
 * real run.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

public sealed class BattlePassTests : FlowTest
{
    DateTime now = new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static BattlePassManager Passes => BattlePassManager.Instance;
    /// <summary>
    /// Two tokens come each hour, the store holds 10, and three open a level. The text is parsed
    /// anew at each call, so a test may change its copy freely.
    /// </summary>
    static Record Rules() => SaveJson.TryRead(
        """{"TokensPerInterval":2,"TimeInterval":1,"MaxTokensPerStorage":10,"TokensPerLevel":3,"Rewards":["Coins:50","Gems:2","Coins:70:Sunglasses"],"PremiumRewards":["Coins:90","Empty","Gems:5"]}""")!;

    public BattlePassTests()
    {
        Clock.DeviceUtc = () => now;
        Scenes.Load("MainMenu");
    }

    /// <summary>
    /// The season starts at the present value of now, so a test that has moved the clock gets one
    /// that begins on the moved date. The change is applied before the rules are registered.
    /// </summary>
    BattlePassManager.BattlePassEvent Begin(Action<Record>? change = null, string id = "a")
    {
        var rules = Rules();
        change?.Invoke(rules);
        Passes.AddBattlePassEvent(rules, id, now, now.AddDays(24));
        Assert.True(Passes.TryEnableBattlePass());
        return Passes.m_currentEvent!;
    }

    /// <summary>
    /// A season starts with 2 tokens and gains 2 with each full hour. So 0.5 hours give 2, 2.5
    /// hours give 2 + 2 * 2 = 6, and 20 hours would give 42 but stop at 10.
    /// </summary>
    [Theory]
    [InlineData(0.5, 2)]
    [InlineData(2.5, 6)]
    [InlineData(20, 10)]
    public void Tokens_gather_until_the_store_is_full(double hours, int tokens)
    {
        var season = Begin();
        now = now.AddHours(hours);
        Assert.Equal(tokens, season.GetCurrentTokensAvailable());
    }

    [Fact]
    public void Menu_promises_no_more_tokens_than_there_is_room_for()
    {
        var season = Begin();
        now = now.AddHours(20);
        // Asking for the tokens brings the store up to date, here to its full 10. One is then
        // taken, so there is room for one, and the bubble must show +1 although an interval brings
        // two.
        season.GetCurrentTokensAvailable();
        season.CollectableCollected();
        var place = new SceneObject("Bubble");
        place.SetActive(false);
        var bubble = place.Add<BattlePassBubbleView>();
        (bubble.m_amount, bubble.m_time) = (new SceneObject("Amount").Add<RichLabel>(), new SceneObject("Time").Add<RichLabel>());
        bubble.m_icon = new SceneObject("Token").Add<Image>();
        place.SetActive(true);
        Assert.EndsWith("+1", bubble.m_time.Text);
    }

    [Fact]
    public void Tokens_go_on_coming_when_a_clock_that_was_ahead_is_set_right()
    {
        var season = Begin();
        now = now.AddDays(5);
        // Five days ahead the store fills to 10, and taking three leaves 7. After the clock is set
        // back, the call below lets the season count from the earlier time, so an hour later there
        // are 7 + 2 = 9.
        season.GetCurrentTokensAvailable();
        for (var i = 0; i < 3; i++) season.CollectableCollected();
        now = now.AddDays(-4);
        season.GetCurrentTokensAvailable();
        now = now.AddHours(1);
        Assert.Equal(9, season.GetCurrentTokensAvailable());
    }

    [Fact]
    public void Tokens_open_levels_and_the_bought_pass_adds_rewards()
    {
        var season = Begin();
        Assert.Equal(1, season.GetPendantRewardsToCollect());
        // Three tokens open level 2 and the count starts again at 0. With the reward of level 1
        // still waiting, two can be collected.
        for (var i = 0; i < 3; i++) season.CollectableCollected();
        Assert.Equal((2, 0, 2), (season.m_level, season.m_totalTokensCollected, season.GetPendantRewardsToCollect()));
        Passes.ConsumePurchase(BattlePassManager.PremiumPass);
        // The bought pass adds one reward and not two: level 1 has Coins:90, while level 2 has
        // Empty, which isn't counted.
        Assert.Equal(3, season.GetPendantRewardsToCollect());
        // Nine tokens would open three more levels, but the rewards end at level 3, and there no
        // tokens are left over.
        for (var i = 0; i < 9; i++) season.CollectableCollected();
        Assert.Equal((3, 0), (season.m_level, season.m_totalTokensCollected));
    }

    [Fact]
    public void A_season_outlives_a_restart_but_never_begins_twice()
    {
        var season = Begin();
        // Four tokens give level 2 and one over. Two rewards are open and one is handed out, so
        // one is left after loading.
        for (var i = 0; i < 4; i++) season.CollectableCollected();
        Passes.GiveReward(season.m_rewards[0], King._Instance.Transform);
        var save = SaveJson.TryRead(SaveJson.Write(Passes.Save()))!;
        Passes.Load(save);
        season = Passes.m_currentEvent!;
        Assert.Equal((2, 1, 1), (season.m_level, season.m_totalTokensCollected, season.GetPendantRewardsToCollect()));

        // A day past the end the save gives no current season. Its id is still remembered, so "a"
        // can't begin again, and the pass bought in between goes to "b".
        now = now.AddDays(25);
        Passes.Load(save);
        Assert.Null(Passes.m_currentEvent);
        Passes.AddBattlePassEvent(Rules(), "a", now, now.AddDays(5));
        Assert.False(Passes.TryEnableBattlePass());
        Passes.ConsumePurchase(BattlePassManager.PremiumPass);
        Assert.True(Begin(id: "b").m_premiumBattlePassBought);
    }

    /// <summary>
    /// Goes through JSON text, so what a test finds afterwards was really in the save and not just
    /// kept in memory.
    /// </summary>
    static void SaveAndLoad() => Passes.Load(SaveJson.TryRead(SaveJson.Write(Passes.Save()))!);

    /// <summary>Once years ahead, once behind, and saved each time.</summary>
    [Theory]
    [InlineData(1000), InlineData(-1000)]
    public void A_bought_pass_outlives_a_start_with_a_wrong_clock(int daysOff)
    {
        var season = Begin();
        Passes.ConsumePurchase(BattlePassManager.PremiumPass);
        for (var i = 0; i < 4; i++) season.CollectableCollected();
        // Under the wrong clock the season isn't active, and the next save is written in that
        // state. Once the clock is right, that save must still bring back the pass, level 2, the
        // token left over and three rewards, two free and one premium.
        now = now.AddDays(daysOff);
        SaveAndLoad();
        Assert.False(Passes.IsActive());
        now = now.AddDays(-daysOff);
        SaveAndLoad();
        season = Passes.m_currentEvent!;
        Assert.Equal((true, 2, 1, 3), (season.m_premiumBattlePassBought, season.m_level, season.m_totalTokensCollected, season.GetPendantRewardsToCollect()));
    }

    [Fact]
    public void A_pass_that_was_bought_while_the_clock_was_ahead_serves_today_and_then_no_more()
    {
        // A thousand days ahead "a" is over, and the pass is bought for "b". Back on the first
        // date "a" is current again and has the use of the pass. Thirty days later "c" begins
        // without it, as the pass has served its season.
        Begin();
        Start(1000);
        Begin(id: "b");
        Passes.ConsumePurchase(BattlePassManager.PremiumPass);
        Start(-1000);
        Assert.Equal(("a", true), (Passes.m_currentEvent!.m_id, Passes.m_currentEvent.m_premiumBattlePassBought));
        Start(30);
        Begin(id: "c");
        Start(0);
        Assert.Equal(("c", false), (Passes.m_currentEvent!.m_id, Passes.m_currentEvent.m_premiumBattlePassBought));

        // Moves the clock and reloads, like starting the game on that day. With 0 it is a plain
        // restart.
        void Start(int daysLater)
        {
            now = now.AddDays(daysLater);
            SaveAndLoad();
        }
    }

    [Fact]
    public void A_pass_for_the_next_season_waits_in_the_save()
    {
        // No season runs yet, so the purchase has to be kept in the save until "a" takes it. It is
        // then used up and doesn't reach "b".
        Passes.ConsumePurchase(BattlePassManager.PremiumPass);
        SaveAndLoad();
        Assert.True(Begin().m_premiumBattlePassBought);
        SaveAndLoad();
        now = now.AddDays(30);
        SaveAndLoad();
        Assert.False(Begin(id: "b").m_premiumBattlePassBought);
    }

    [Theory]
    [InlineData("TokensPerLevel", 0)]
    [InlineData("Rewards", null)]
    [InlineData("PremiumRewards", "Coins:5")]
    public void A_season_that_could_not_be_played_is_left_out(string key, object? value)
    {
        var rules = Rules();
        rules[key] = value;
        // The error comes while the season is added: for zero tokens per level, for missing
        // rewards, or for text where a list belongs. Nothing is left to enable afterwards.
        ExpectError("[BattlePass]");
        Passes.AddBattlePassEvent(rules, "a", now, now.AddDays(24));
        Assert.False(Passes.TryEnableBattlePass());
    }

    /// <summary>It also helps when it was bought between two seasons.</summary>
    [Fact]
    public void The_fast_pass_brings_tokens_at_once()
    {
        Passes.ConsumePurchase(BattlePassManager.FastPass);
        // The 4 tokens open level 2 and leave one over, but don't count as collected in the run.
        // Three rewards wait, two free and one premium, so this pass opens the premium ones too.
        var season = Begin(rules => rules["FastPremiumTokensToGive"] = 4);
        Assert.Equal((2, 1, 0, 3), (season.m_level, season.m_totalTokensCollected,
            season.m_tokensCollectedInCurrentGameRun, season.GetPendantRewardsToCollect()));
        Assert.False(season.CanUseFastPass);
    }

    /// <summary>The feed may mend a season while it runs.</summary>
    [Theory]
    [InlineData(0, "Coins:50"), InlineData(1, "Coins:99")]
    public void A_revised_season_keeps_what_was_reached(int revision, string firstReward)
    {
        var season = Begin();
        for (var i = 0; i < 4; i++) season.CollectableCollected();
        // Revision 0 is no newer than the running season, so the old reward and the 24 days stay.
        // Revision 1 brings the new reward and 30 days, while level 2 and the one token over are
        // kept.
        var rules = Rules();
        (rules["Revision"], rules["Rewards"]) = (revision, new List<object?> { "Coins:99", "Gems:2", "Gems:3" });
        Passes.AddBattlePassEvent(rules, "a", now, now.AddDays(30));
        season = Passes.m_currentEvent!;
        Assert.Equal((firstReward, 2, 1, revision == 0 ? 24 : 30),
            ($"{season.m_rewards[0].mRewardSku}:{season.m_rewards[0].mRewardAmount}", season.m_level, season.m_totalTokensCollected, season.TimeLeft.Days));
    }

    /// <summary>What has happened before a season was known doesn't start it.</summary>
    [Theory]
    [InlineData("ActivateAtSharkAcquired", "mako", true)]
    [InlineData("ActivateAtMinSharkAcquired", "mako", true)]
    [InlineData("ActivateAtSharkAcquired", "reef", false)]
    public void A_shark_can_start_a_season(string key, string shark, bool starts)
    {
        var rules = Rules();
        rules[key] = shark;
        Passes.AddBattlePassEvent(rules, "a", now, now.AddDays(24));
        Assert.False(Passes.TryEnableBattlePass());
        // The unlocking has to come after the season is added to count. It starts seasons that
        // name mako under either key, but not the one that waits for reef.
        King._Instance._SharkStats.GetStats(SharkType.mako).progress.playLocked = false;
        Assert.Equal(starts, Passes.TryEnableBattlePass());
    }

    [Fact]
    public void A_configured_season_runs_from_now_on()
    {
        // The first entry has no Duration and is passed over, so "week" is chosen. The test's
        // clock stands still, so its time left is the full 7 days.
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs([new NestedDictionary(SaveJson.TryRead(
            """{"BattlePass_v2":{"Skus":{"endless":{"TokensPerLevel":1,"Rewards":["Gems:1"]},"week":{"Duration":"7d","TokensPerLevel":1,"Rewards":["Gems:1"]}}}}""")!)]);
        Passes.AddBattlePassEventsFromRemoteConfig();
        Assert.True(Passes.TryEnableBattlePass());
        Assert.Equal(("week", 7), (Passes.m_currentEvent!.m_id, Passes.m_currentEvent.TimeLeft.Days));
    }

    /// <summary>One lies ahead of the shark, and a magnet is enough to get it.</summary>
    [Fact]
    public void A_run_holds_tokens_that_a_magnet_draws_in()
    {
        Boot();
        Counters.m_GameLoopCount = 5;
        PlayARun();
        var shark = GameLogic.ms_player;
        var spawner = Scenes.FindByType<BattlePassSpawnerManager>()!.GetInChildren<Spawner>()!;
        var (place, made) = (spawner.Transform.Position, 0);
        spawner.OnSpawnedObject += () => made++;
        // The shark is put back at each step, so that it stays where the spawner's place is just
        // too far off. A token made there would be culled at once, so for 200 steps none may be
        // made.
        for (var i = 0; i < 200; i++)
        {
            shark.Transform.Position = place - shark.Transform.Right * (CameraView.keepAliveWorldBoundsFast.w / 2 + 1.7f);   // where it would be culled at once
            GameLogic.ms_gameCamera.Snap();
            Step();
        }
        Assert.Equal(0, made);
        // Now the spawner's place is 4 units beyond the edge of the screen: near enough to make
        // the token, yet out of view, as the assertion below checks.
        shark.Transform.Position = place - shark.Transform.Right * (CameraView.screenWorldBoundsFast.w / 2 + 4);
        GameLogic.ms_gameCamera.Snap();
        TypeAttributes? token = null;
        StepUntil(() => token = Scenes.FindAllByType<TypeAttributes>().Find(static one => one.ID == TypeAttributes.TypeID.battlePassToken));
        Assert.False(CameraView.screenWorldBoundsFast.Contains(token!.Transform.Position));
        var season = Passes.m_currentEvent!;
        // The same season now lives in a new object. The token must be counted there, which is why
        // the last wait reads m_currentEvent again and not the variable.
        Passes.AddBattlePassEvent(new(season.Rules.Data) { ["Revision"] = 1 }, season.m_id, season.m_startDate, season.m_endDate);   // a late answer of the server
        Assert.NotSame(season, Passes.m_currentEvent);

        shark.Object.Add<AttractObjects>().m_objectsToAttract.Add(TypeAttributes.TypeID.battlePassToken);
        // The shark is set down 1.5 units short of the token, with the magnet to bring it in.
        shark.Transform.Position = token.Transform.Position - shark.Transform.Right * 1.5f;
        StepUntil(() => Passes.m_currentEvent!.m_tokensCollectedInCurrentGameRun == 1);
        Assert.True(Scenes.FindByType<TicketAnimation>() != null);
    }
}
