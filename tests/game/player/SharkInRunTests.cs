/*
 * Plays runs in the booted game and checks what becomes of the shark: its death, the sound of its
 * powers, its health bar and the babies beside it. The run tests share one path: Boot, the choice
 * of a shark where it matters, PlayARun, then steps up to the moment in question. The last test
 * boots nothing and sets up by hand the managers around a spawn point. The shark is a static of
 * GameLogic, so it is looked up anew at each use.
 */
namespace Brinefang.Tests;

public sealed class SharkInRunTests : FlowTest
{
    static Player Shark => GameLogic.ms_player;

    /// <summary>
    /// Leaves a sliver of health for the Step to use up, so death comes out of the game's own
    /// update. The clip is slowed after that Step, because the death clip has to be running by
    /// then.
    /// </summary>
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
        // Kill slows the clip to a hundredth, so this limit has to end the death: after 2.8
        // seconds it still animates, after 3.1 it waits. The second life shows that the count
        // starts afresh.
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

    /// <summary>Its gold rush would begin in the same frame, with a power that shows a clip of its own.</summary>
    [Theory]
    [InlineData(SharkType.kraken)]
    [InlineData(SharkType.tigerEvolved)]
    [InlineData(SharkType.xenoEvolved)]
    public void A_death_comes_to_its_end_whatever_the_shark_was_about_to_do(SharkType shark)
    {
        Boot();
        King._Instance._SharkStats.currentShark = shark;
        ChooseEmptySea();
        PlayARun();
        Step();
        // Points and empty health fall into one frame, so a gold rush and a death are both due;
        // the death has to win and leave no rush behind.
        GameLogic.playerScore += 1_000_000;
        Shark.healthPower = 0;
        StepUntil(() => Shark.deathState == Player.DeathState.waiting);
        Assert.False(Shark.GoldRush.IsGoldRush);
    }

    /// <summary>It bites, and falls silent each time it has shaken its prey.</summary>
    [Theory]
    [InlineData(SharkType.robo, SoundPlayer.SoundEffect.sfx_RoboLoadMine)]
    [InlineData(SharkType.hammerheadEvolved, SoundPlayer.SoundEffect.sfx_hammer_head_evolved_head_shield)]
    public void The_mouth_of_a_shark_leaves_the_sound_of_its_power_alone(SharkType shark, SoundPlayer.SoundEffect sound)
    {
        Boot();
        King._Instance._SharkStats.currentShark = shark;
        ChooseEmptySea();
        PlayARun();
        StepUntil(() => !App.paused);   // the controls have been read
        Signals.PlayFrom(Shark.audioSourceMouth, SoundPlayer.SoundEffect.sfx_Bite1);
        if (Shark.Missiles) Shark.Missiles.IncrementRoboMinesProjectilesStored();
        else Shark.GetInChildren<HeadShield>()!.StartHeadShield();
        Step(2);
        // A power that played through the mouth's own source would be cut off here, and the search
        // below would find no source playing its clip.
        Signals.Silence(Shark.audioSourceMouth);
        var clip = App.ms_soundPlayer.m_sounds[sound].m_audioClip;
        Assert.Contains(Scenes.FindAllByType<SoundSource>(), one => one.IsPlaying && one.Clip == clip);
    }

    [Fact]
    public void The_health_bar_of_a_special_shark_grows_with_it()
    {
        Boot();
        King._Instance._SharkStats.currentShark = SharkType.ice;
        ChooseEmptySea();
        PlayARun();
        Step();
        Shark.Growth.growthFactor = 1;
        Step();
        Assert.Equal(345, Shark.healthPowerMax);
        Assert.Equal(345, UIHudManager.Instance.GetInChildren<UIHud>()!.m_health.m_slider.Max);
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
        // This passes on an empty list, so for ice the count of 0 is the whole check. A baby must
        // keep off the player's spot yet stay within 9 units.
        Assert.All(spawned, one => Assert.True(Vector3.Distance(one.Transform.Position, player.Transform.Position) is > 0.1f and < 9));
        EngineObject.DestroyNow(player);
    }
}
