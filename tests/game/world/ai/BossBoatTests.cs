/*
 * Follows the boss fisherman through his states, on his boat and in the water. The constructor
 * spawns the boat and finds him, and xUnit makes a new instance for each test, so neither test
 * sees what the other did to him. The tests move the shark by hand to bring it near him or take it
 * away.
 */
namespace Brinefang.Tests;

/// <summary>The fisherman on the boss boat, as its spawner makes them.</summary>
public sealed class BossBoatTests : CreatureTest
{
    readonly AIFishermanBoss boss;

    public BossBoatTests()
    {
        // The same steps as Launch in the base class, but 30 units from the shark's column instead
        // of 100.
        var spawner = Content.Load<SceneObject>("Prefabs/Boats/SP_BossBoat")!.Instantiate(position: new(30, 0, 0)).Get<Spawner>()!;
        spawner.m_neverDespawn = true;
        spawner.OnActivated();
        Step(3);
        boss = Scenes.FindByType<AIFishermanBoss>()!;
    }

    /// <summary>
    /// The first approach shows that he doesn't duck before he has threatened. The threat has
    /// turned into a stun after 1.5 s and is over after 4 s; only then does the same approach make
    /// him evade.
    /// </summary>
    [Fact]
    public void He_threatens_after_a_hit_and_ducks_from_then_on()
    {
        StandBeside();
        Step(3);
        Assert.Equal(AI.State.none, boss.state);

        Shark.Transform.Position = Middle;
        boss.SetStateThreat();
        StepSeconds(1.5f);
        Assert.Equal(AI.State.stunned, boss.state);
        StepSeconds(2.5f);
        Assert.Equal(AI.State.idle, boss.state);

        StandBeside();
        Step(3);
        Assert.Equal(AI.State.evade, boss.state);
        Shark.Transform.Position = Middle;
        Step(3);
        Assert.Equal(AI.State.idle, boss.state);
    }

    void StandBeside() => Shark.Transform.Position = boss.Transform.Position + new Vector3(-3, 2, 0);

    [Fact]
    public void Overboard_he_floats_can_be_frozen_and_is_gone_when_nobody_looks()
    {
        Shark.Transform.Position = boss.Transform.Position - new Vector3(0, 10, 0);
        StepSeconds(2);
        Assert.False(boss.CanBeFrozen());
        boss.Eject();
        StepSeconds(3);
        Assert.Equal(AI.State.wander, boss.state);
        // Frozen for 1 s, so he is looked at after 0.5 s and again after 1.5 s.
        boss.OnFreeze(1);
        StepSeconds(0.5f);
        Assert.Equal(AI.State.frozen, boss.state);
        StepSeconds(1);
        Assert.Equal(AI.State.wander, boss.state);
        Assert.InRange(boss.Transform.Position.Y, -3, 1);

        App.ms_spawnerManager.KillObject(Scenes.FindByType<EnemyHitsCounter>()!.Object, onlyCulled: false);
        boss.Transform.Position += new Vector3(300, 0, 0);
        Step(3);
        Assert.Empty(Scenes.FindAllByType<AI>());
    }
}
