/*
 * Checks how crabs walk, cling, fall, pinch and bear a stun, on terrain built from plain blocks.
 * Crab lays a floor with its top at -60 and then makes the crab at an offset from the shark, so
 * tests that move the shark first also move the crab's starting point. Extra rocks go in before
 * the crab, because making it already steps one frame.
 */
using Ground = Brinefang.CrabMovementControl.GroundState;

namespace Brinefang.Tests;

public sealed class CrabTests : CreatureTest
{
    /// <summary>
    /// The depth given by the caller is replaced with -5 to 5, so that each block reaches through
    /// the plane of play at 0.
    /// </summary>
    static void Rock(Vector3 min, Vector3 max) => new SceneObject("Rock").Add<GroundCollider>().AddBlock(min with { Z = -5 }, max with { Z = 5 });

    /// <summary>The sea floor lies 10 below the shark.</summary>
    AICrab Crab(float x, float y = -8, Action<AICrab>? setUp = null, string kind = "PF_CrabNormal")
    {
        Rock(new(-60, -70, 0), new(60, -60, 0));
        return Make<AICrab>("Crabs/" + kind, x, y, setUp);
    }

    static CrabMovementControl Feet(AICrab crab) => crab.Get<CrabMovementControl>()!;

    [Fact]
    public void Crabs_pace_to_and_fro_on_the_floor()
    {
        var crab = Crab(20, setUp: one => one.m_wanderRangeX = 3);
        // Both start beyond the reachable range, so the first sample replaces them. With a home at
        // 20 and a range of 3 the turns are expected near 17 and 23.
        float left = 100, right = -100;
        for (var frame = 0; frame < 900; frame++, Step())
        {
            var at = crab.Transform.Position;
            (left, right) = (MathF.Min(left, at.X), MathF.Max(right, at.X));
            Assert.InRange(at.Y, -60 + Feet(crab).radius - 0.1f, -60 + Feet(crab).radius + 0.1f);
        }
        Assert.InRange(left, 16.5f, 17.6f);
        Assert.InRange(right, 22.4f, 23.5f);
    }

    [Fact]
    public void Crabs_turn_at_walls()
    {
        Rock(new(21.5f, -60, 0), new(25, -50, 0));
        var crab = Crab(20);
        for (var frame = 0; frame < 600; frame++, Step()) Assert.True(crab.Transform.Position.X < 21.5f);
        // Still within 1 of the floor, so it has not climbed the wall.
        Assert.True(crab.Transform.Position.Y < -59);
    }

    [Fact]
    public void Crabs_turn_at_ledges()
    {
        // A block 6 wide with its top at -50; the crab starts at -48, 2 above it.
        Rock(new(17, -60, 0), new(23, -50, 0));
        var crab = Crab(20, 2);
        float left = 100, right = -100;
        for (var frame = 0; frame < 600; frame++, Step())
        {
            var at = crab.Transform.Position;
            (left, right) = (MathF.Min(left, at.X), MathF.Max(right, at.X));
            Assert.True(at.Y > -50, $"Fell at {at.X}");
        }
        Assert.True(right - left > 3);
    }

    [Fact]
    public void Crabs_hang_from_near_ceilings_and_fall_without_ground()
    {
        Rock(new(15, -55, 0), new(25, -50, 0));
        // This puts it at -55.8, 0.8 below the underside of the rock and 4.2 above the floor, so
        // the ceiling is the nearer ground.
        var crab = Crab(20, -5.8f);
        Assert.Equal(Ground.ceiling, Feet(crab).groundState);
        Assert.True(crab.Transform.Up.Y < -0.9f);
        StepSeconds(0.5f);
        Assert.Equal(-55 - Feet(crab).radius, crab.Transform.Position.Y, 0.05f);

        // The rock ends at 25, so here nothing is overhead and the floor is 5 below.
        crab.Transform.Position = new Vector3(40, -55, 0);
        Step(2);
        Assert.Equal(Ground.fall, Feet(crab).groundState);
        StepSeconds(3);
        Assert.Equal(Ground.floor, Feet(crab).groundState);
    }

    [Fact]
    public void Each_claw_pinches_once_in_an_attack()
    {
        Shark.Transform.Position = new Vector3(0, -59, 0);
        // Keeps the shark from swimming out of reach of the claws. A third pinch would bring the
        // loss to 18, above the range.
        Shark.MovementControl.Enabled = false;
        var crab = Crab(0, 0.5f, one => (one.m_wanderRangeX, one.m_damagePointRadius) = (0, 1));
        Step(2);
        Assert.Equal(AnimControl.State.attack, crab.Get<AnimControl>()!.state);
        Assert.InRange(Lost(() => StepSeconds(0.9f)), 12, 15);   // 6 each, and hunger
    }

    [Fact]
    public void A_stunned_crab_stays_where_it_is()
    {
        var crab = Crab(20, kind: "PF_CrabSmall");
        var at = crab.Transform.Position.X;
        crab.Get<Edible>()!.Status.OnLaserStun(2, false);
        StepSeconds(1.9f);
        Assert.Equal(at, crab.Transform.Position.X, 0.1f);
        StepSeconds(1);
        Assert.Equal(AI.State.wander, crab.state);
        Assert.True(MathF.Abs(crab.Transform.Position.X - at) > 0.3f);
    }
}
