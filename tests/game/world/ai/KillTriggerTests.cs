/*
 * Checks a trap that kills what enters it and gives the player the points. Trap() builds it from a
 * fixed body and a trigger sphere, 20 units to the right of the shark, and each test puts
 * something in the same place and steps a few frames.
 */
namespace Brinefang.Tests;

public sealed class KillTriggerTests : CreatureTest
{
    TriggerKillEnemies Trap(bool usedUp)
    {
        var trap = new SceneObject("Trap");
        trap.Transform.Position = Shark.position + new Vector3(20, 0, 0);
        trap.Add<Body>().Kinematic = true;
        var volume = trap.Add<SphereCollider>();
        (volume.IsTrigger, volume.Radius) = (true, 3);
        var trigger = trap.Add<TriggerKillEnemies>();
        trigger.m_destroyWhenTriggered = usedUp;
        return trigger;
    }

    /// <summary>
    /// The prey is made in the middle of the sphere. Both kinds of trap pay its 30 points, but only
    /// the one that is used up calls back and disappears. The other stays and tells nobody.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_enters_dies_for_the_player(bool usedUp)
    {
        var trap = Trap(usedUp);
        var told = 0;
        trap.m_callback = _ => told++;
        Prey(trap.Transform.Position, static one => one.m_pointsForKilling = 30);
        StepSeconds(0.1f);
        Assert.Equal((30, usedUp ? 1 : 0, !usedUp), (GameLogic.playerScore, told, (bool)trap));
    }

    [Fact]
    public void Mines_go_off()
    {
        var trap = Trap(usedUp: true);
        // The mine lies 20 units to the right as well, and so inside the trap.
        var mine = Make<AIMine>("Hazards/PF_Mine", 20);
        StepSeconds(0.2f);
        Assert.False(mine);
        Assert.False(trap);
    }
}
