namespace Brinefang.Tests;

public sealed class SharkInRunTests : FlowTest
{
    static Player Shark => GameLogic.ms_player;

    static void Kill()
    {
        Shark.healthPower = 0.001f;
        Step();
        Shark.animControl.SetLocalRateScale(0.01f);   // a death clip without end
    }

    [Fact]
    public void The_vikings_death_is_handed_over_once_after_three_seconds_each_time()
    {
        Boot();
        PlayARun();
        StepSeconds(1);
        StepUntil(() => Shark.SharkCanMove && !Shark.Steering.isFallingFromSky);   // the intro is over
        Shark.Death.m_deathSeconds = 3;
        GameLogic.IsGameOver = true;   // the books are closed: no results come up
        for (var life = 0; life < 2; life++)
        {
            Kill();
            StepSeconds(2.8f);
            Assert.Equal(Player.DeathState.animating, Shark.deathState);
            StepSeconds(0.3f);
            Assert.Equal(Player.DeathState.waiting, Shark.deathState);
            Step(10);
            Assert.Equal(Player.DeathState.waiting, Shark.deathState);
            Shark.Death.ComeBackToLife(false);
            Shark.Holds.Invulnerable.Take(this);
            StepSeconds(2.1f);
            Shark.Holds.Invulnerable.Release(this);
        }
    }

    [Theory]
    [InlineData(SharkType.reef, 1)]
    [InlineData(SharkType.ice, 0)]
    public void Baby_sharks_come_along_with_basic_sharks_only(SharkType shark, int babies)
    {
        App.ms_sharkStats = Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Instantiate().Get<SharkStats>()!;
        App.ms_sharkStats.Init();
        App.ms_sharkStats.currentShark = shark;
        App.ms_sharkStats.Current.RefreshCurrentSharkStats();
        App.ms_InventoryManager = new InventoryManager();
        App.ms_InventoryManager.m_inGameBabySharksRefs.Add(new SceneObject("PF_Baby"));
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        var start = new SceneObject("Start").Add<PlayerSpawnPoint>();
        start.Transform.Position = new(40, -20, 0);
        start.SpawnPlayer();

        var player = Scenes.FindByTag("Player")!;
        Assert.Equal(start.Transform.Position, player.Transform.Position);
        var spawned = Scenes.FindAllByType<PrefabInstance>().Where(one => one.Name == "PF_Baby").ToList();
        Assert.Equal(babies, spawned.Count);
        Assert.All(spawned, one => Assert.True(Vector3.Distance(one.Transform.Position, player.Transform.Position) is > 0.1f and < 9));
        EngineObject.DestroyNow(player);
    }
}
