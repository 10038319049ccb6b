/*
 * Checks how a fish's movement control turns wishes into the velocity and spin of its physics
 * body. The constructor builds the fish and puts it 50 below the surface, so a test runs in deep
 * water unless it calls At. Most tests go through Towards, which states a wish, runs one step of a
 * sixtieth of a second and reads the velocity that came of it.
 */
namespace Brinefang.Tests;

public sealed class MovementControlTests : EngineTest
{
    readonly MovementControl control;
    readonly Body body;

    public MovementControlTests()
    {
        var fish = new SceneObject("Fish");
        body = fish.Add<Body>();
        fish.Add<SphereCollider>();
        control = fish.Add<MovementControl>();
        At(-50);
        Step();
    }

    void At(float height) => control.Transform.Position = new(0, height, 0);

    /// <summary>The velocity that the body has after the next physics step.</summary>
    Vector3 Towards(Vector3 desired, bool snap = true)
    {
        control.MoveTowardsVelocity(desired, snap, false);
        Step();
        return body.Velocity;
    }

    [Theory]
    [InlineData(10, 0.5f, 5, false)]
    [InlineData(0.25f, 0.5f, 2.5f, false)]        // half way through the slow distance: half the speed
    [InlineData(0.1f, 0.01f, 3, true)]            // reached within a thirtieth of a second
    [InlineData(0.0005f, 0.5f, 0.0005f, true)]    // there
    public void A_target_is_approached_without_shooting_past_it(float distance, float slowDistance, float speed, bool arrived)
    {
        // The distance limits the speed: 0.25 of a slow distance of 0.5 gives half of 5, and 0.1
        // times 30 gives 3.
        control.slowDistance = slowDistance;
        control.MoveTowardsPoint(control.Transform.Position + new Vector3(distance, 0, 0), true, false);
        Step();

        Assert.Equal(speed, body.Velocity.X, 0.0001f);
        Assert.Equal(arrived, control.atTargetPoint);
    }

    [Fact]
    public void A_change_of_velocity_ends_softly()
    {
        // The speed changes by 256 a second at most, which is about 4.27 in one step.
        Assert.Equal(256f / 60, Towards(new(40, 0, 0), snap: false).X, 0.001f);

        Towards(new(36, 0, 0));
        // Within 8 of the goal the change shrinks in proportion: 4 are missing, so half of 4.27 is
        // added and 38.13 comes out.
        Assert.Equal(36 + 256f / 60 * 4 / 8, Towards(new(40, 0, 0), snap: false).X, 0.001f);

        Towards(Vector3.Zero);
        control.smoothVelocityChange = true;
        Assert.Equal(32f / 60, Towards(new(40, 0, 0), snap: false).X, 0.001f);
    }

    [Fact]
    public void Above_the_water_it_falls_and_steers_only_sideways()
    {
        At(20);
        var velocity = Towards(new(40, 40, 0), snap: false);

        Assert.Equal(32f / 60, velocity.X, 0.001f);
        // It falls with three times the normal gravity, and the wish to rise at 40 adds nothing.
        // Sideways it gains 32 a second, an eighth of the rate in the water.
        Assert.Equal(-9.81f * 3 / 60, velocity.Y, 0.001f);
    }

    [Fact]
    public void Back_in_the_water_it_may_not_leap_again_at_once()
    {
        At(1);
        Step();
        At(-0.4f);
        Step();
        body.Velocity = Vector3.Zero;
        // Having just come back from the air, it is held to about 0.4 instead of the 20 it wants.
        Assert.Equal(0.4f, Towards(new(0, 20, 0)).Y, 0.01f);

        At(-2);
        Assert.Equal(20, Towards(new(0, 20, 0)).Y, 0.001f);
        At(-0.4f);
        // The dive to -2 has lifted the limit, so the same height of -0.4 now allows the full
        // speed.
        Assert.Equal(20, Towards(new(0, 20, 0)).Y, 0.001f);
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1.5f, 0.5f)]
    [InlineData(5, 1)]
    public void It_turns_to_its_motion_unless_it_hardly_moves(float speed, float share)
    {
        Towards(new(0, speed, 0));
        // A speed of 1.5 gives half the full turning rate, 250 degrees a second, and 0.5 gives no
        // turn.
        Assert.Equal(500 * share * Maths.Radians, body.AngularVelocity.Length(), 0.001f);
    }

    [Theory]
    [InlineData(-5, 0, false)]
    [InlineData(-5, 0, true)]
    [InlineData(-3, 3, true)]
    public void It_keeps_its_back_up_to_the_left(float x, float y, bool flat)
    {
        control.m_rotateFlat = flat;
        for (var frame = 0; frame < 90; frame++) Towards(new(x, y, 0));

        AssertNear(Vector3.Normalize(new(x, y, 0)), control.Transform.Right);
        // On the slope of 45 degrees an upright back has an Up.Y of 0.707, just above the limit.
        Assert.True(control.Transform.Up.Y > 0.7f);
    }

    [Fact]
    public void It_bounces_off_walls()
    {
        var wall = new SceneObject("Wall");
        wall.Transform.Position = new(3, -50, 0);
        wall.Add<BoxCollider>().Size = new(2, 20, 4);
        var fastestBack = 0f;
        // The wall's near face is at x = 2. The velocity is negated so that the maximum keeps the
        // fastest rebound.
        for (var frame = 0; frame < 60; frame++) fastestBack = MathF.Max(fastestBack, -Towards(new(10, 0, 0), snap: false).X);

        Assert.InRange(fastestBack, 3, 9);
        Assert.True(control.Transform.Position.X < 1.6f);
    }

    [Fact]
    public void A_jolt_takes_the_body_out_of_its_own_hands_for_a_quarter_of_a_second()
    {
        control.ApplyJolt(new(-20, 0, 0), 1);
        // Fifteen steps are a quarter of a second. The step that ends the loop has already obeyed
        // the wish, so the velocity is read without another.
        var held = 0;
        while (Towards(new(10, 0, 0)).X < -19.9f) held++;
        Assert.InRange(held, 14, 16);
        Assert.Equal(10, body.Velocity.X);
    }

    [Fact]
    public void A_pause_leaves_the_body_as_it_is()
    {
        Towards(new(5, 0, 0));
        App.pausedForResults = true;
        Step();
        Assert.Equal(5, Towards(new(9, 0, 0)).X);
        App.pausedForResults = false;
    }

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.05f, $"Expected {expected}, found {actual}");
}
