using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

public sealed class BattlePassTests : FlowTest
{
    DateTime now = new(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    static BattlePassManager Passes => BattlePassManager.Instance;
    static Record Rules() => SaveJson.TryRead(
        """{"TokensPerInterval":2,"TimeInterval":1,"MaxTokensPerStorage":10,"TokensPerLevel":3,"Rewards":["Coins:50","Gems:2","Coins:70:Sunglasses"],"PremiumRewards":["Coins:90","Empty","Gems:5"]}""")!;

    public BattlePassTests()
    {
        Clock.DeviceUtc = () => now;
        Scenes.Load("MainMenu");
    }

    BattlePassManager.BattlePassEvent Begin(string id = "a")
    {
        Passes.AddBattlePassEvent(Rules(), id, now, now.AddDays(24));
        Assert.True(Passes.TryEnableBattlePass());
        return Passes.m_currentEvent!;
    }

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
    public void Tokens_open_levels_and_the_bought_pass_adds_rewards()
    {
        var season = Begin();
        Assert.Equal(1, season.GetPendantRewardsToCollect());
        for (var i = 0; i < 3; i++) season.CollectableCollected();
        Assert.Equal((2, 0, 2), (season.m_level, season.m_totalTokensCollected, season.GetPendantRewardsToCollect()));
        Passes.ConsumePurchase("pass");
        Assert.Equal(3, season.GetPendantRewardsToCollect());
        for (var i = 0; i < 9; i++) season.CollectableCollected();
        Assert.Equal((3, 0), (season.m_level, season.m_totalTokensCollected));
    }

    [Fact]
    public void A_season_outlives_a_restart_but_never_begins_twice()
    {
        var season = Begin();
        for (var i = 0; i < 4; i++) season.CollectableCollected();
        Passes.GiveReward(season.m_rewards[0], King._Instance.Transform);
        var save = SaveJson.TryRead(SaveJson.Write(Passes.Save()))!;
        Passes.Load(save);
        season = Passes.m_currentEvent!;
        Assert.Equal((2, 1, 1), (season.m_level, season.m_totalTokensCollected, season.GetPendantRewardsToCollect()));

        now = now.AddDays(25);
        Passes.Load(save);
        Assert.Null(Passes.m_currentEvent);
        Passes.AddBattlePassEvent(Rules(), "a", now, now.AddDays(5));
        Assert.False(Passes.TryEnableBattlePass());
        Passes.ConsumePurchase("pass");
        Assert.True(Begin("b").m_premiumBattlePassBought);
    }

    [Theory]
    [InlineData("TokensPerLevel", 0)]
    [InlineData("Rewards", null)]
    [InlineData("PremiumRewards", "Coins:5")]
    public void A_season_that_could_not_be_played_is_left_out(string key, object? value)
    {
        var rules = Rules();
        rules[key] = value;
        ExpectError("[BattlePass]");
        Passes.AddBattlePassEvent(rules, "a", now, now.AddDays(24));
        Assert.False(Passes.TryEnableBattlePass());
    }

    /// <summary>One lies ahead of the shark, and a magnet is enough to get it.</summary>
    [Fact]
    public void A_run_holds_tokens_that_a_magnet_draws_in()
    {
        Boot();
        VelkAnalytics.m_GameLoopCount = 5;
        PlayARun();
        var shark = GameLogic.ms_player;
        var place = Scenes.FindByType<BattlePassSpawnerManager>()!.GetInChildren<Spawner>()!.Transform.Position;
        shark.Transform.Position = place - shark.Transform.Right * (CameraView.screenWorldBoundsFast.w / 2 + 4);
        GameLogic.ms_gameCamera.Snap();
        TypeAttributes? token = null;
        StepUntil(() => token = Scenes.FindAllByType<TypeAttributes>().Find(static one => one.ID == TypeAttributes.TypeID.battlePassToken));
        Assert.False(CameraView.screenWorldBoundsFast.Contains(token!.Transform.Position));

        shark.Object.Add<AttractObjects>().m_objectsToAttract.Add(TypeAttributes.TypeID.battlePassToken);
        shark.Transform.Position = token.Transform.Position - shark.Transform.Right * 1.5f;
        StepUntil(() => Passes.m_currentEvent!.m_tokensCollectedInCurrentGameRun == 1);
        Assert.True(Scenes.FindByType<TicketAnimation>() != null);
    }
}
