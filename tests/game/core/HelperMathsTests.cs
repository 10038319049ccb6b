/*
 * Checks the numeric helpers: angles, damped movement, clamping, curves, aiming, rotation,
 * averages and ranges. Most tests compare a call with a number worked out by hand, while the
 * aiming test follows shot and target through time and the random test judges many draws together.
 */
namespace Brinefang.Tests;

public class HelperMathsTests : EngineTest
{
    /// <summary>
    /// The positive form lies in 0 up to but not including 360, the other in -180 up to but not
    /// including 180, so 180 becomes -180 there. -1e-9 + 360 rounds to 360 in a float, and still
    /// has to come out as 0.
    /// </summary>
    [Theory]
    [InlineData(360, 0, 0)]
    [InlineData(-1, 359, -1)]
    [InlineData(180, 180, -180)]
    [InlineData(-180, 180, -180)]
    [InlineData(730, 10, 10)]
    [InlineData(-1e-9f, 0, 0)]
    public void Angles_wrap(float angle, float positive, float plusMinus)
    {
        Assert.Equal(positive, Util.FixAngleDegrees(angle));
        Assert.Equal(plusMinus, Util.FixAnglePlusMinusDegrees(angle), 1e-5f);
        Assert.Equal(positive * Maths.Radians, Util.FixAngleRadians(angle * Maths.Radians), 1e-5f);
    }

    /// <summary>
    /// The arguments 2, 8 and 0.125 are the full step, the distance at which damping starts and the
    /// smallest step. From 9.9 the damped step is 0.1 / 8 * 2 = 0.025; raised to 0.125 it would
    /// reach 10.025, so it stops at 10.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 2)]
    [InlineData(9, 10, 9.25f)]      // an eighth of the way left: an eighth of the step
    [InlineData(9.9f, 10, 10)]      // the smallest step would overshoot
    [InlineData(10, 6, 9)]          // backwards, half the damping range left
    [InlineData(3, 3, 3)]
    public void Approach_slows_down_and_never_overshoots(float from, float to, float expected) =>
        Assert.Equal(expected, Util.MoveTowardsWithDamping(from, to, 2, 8, 0.125f));

    [Theory]
    [InlineData(350, 10, 355)]
    [InlineData(358, 10, 3)]
    [InlineData(10, 350, 5)]
    public void Turn_takes_the_shorter_way(float from, float to, float expected) =>
        Assert.Equal(expected, Util.MoveTowardsAngleDegreesWithDamping(from, to, 5, 0, 1), 1e-4f);

    /// <summary>
    /// Results stay within the output range, and the input range may run backwards. One of no width
    /// gives the far end for a value above it, not a division by zero.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 10, 100, 200, 150)]
    [InlineData(-3, 0, 10, 100, 200, 100)]
    [InlineData(5, 10, 0, 0, 1, 0.5f)]
    [InlineData(7, 4, 4, 0, 1, 1)]
    public void Remap(float value, float in0, float in1, float out0, float out1, float expected) =>
        Assert.Equal(expected, Util.Remap(value, in0, in1, out0, out1));

    [Fact]
    public void Floors_and_ceilings_tell_when_they_are_reached()
    {
        var f = 5f;
        // f carries over from call to call: 5 - 5 reaches the floor 0, 0 + 2 stays below 3, and 2
        // + 2 is cut to 3.
        Assert.True(Util.SubClamp(ref f, 5, 0));
        Assert.False(Util.AddClamp(ref f, 2, 3));
        Assert.True(Util.AddClamp(ref f, 2, 3));
        Assert.Equal(3, f);
        Assert.Equal((2, 0), (Util.ScaleFromPercClamped(250), Util.ScaleFromPercClamped(-150)));
        // Mod takes the sign of the divisor; the % operator would give -1 here.
        Assert.Equal((4, 4f), (VelkUtilities.Mod(-1, 5), VelkUtilities.Mod(-1f, 5f)));
    }

    [Fact]
    public void Whole_random_numbers_include_both_ends()
    {
        // With three equally likely values, 200 draws miss one of them with a chance far below one
        // in a billion.
        var drawn = Enumerable.Range(0, 200).Select(_ => Util.RandRange(0, 2)).ToHashSet();
        Assert.Equal([0, 1, 2], drawn.Order());
    }

    [Fact]
    public void Curve_passes_through_its_middle_point()
    {
        // p1 lies on the curve at 0.5, unlike the control point of a Bézier curve. A position
        // below 0 counts as 0.
        Vector3 p0 = new(0, 0, 1), p1 = new(3, 7, 2), p2 = new(4, 0, 5);
        Assert.Equal(p0, Util.GetSimpleSplinePoint(p0, p1, p2, -1));
        Assert.Equal(0, Vector3.Distance(p1, Util.GetSimpleSplinePoint(p0, p1, p2, 0.5f)), 1e-5f);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, 6)]
    [InlineData(-5, 3)]
    [InlineData(9, 0)]
    public void Shot_meets_a_moving_target(float vx, float vy)
    {
        Vector3 muzzle = new(1, 2, 0), target = new(13, 7, 0), velocity = new(vx, vy, 0);
        var direction = Util.GetInterceptDirectionXY(muzzle, 10, target, velocity);
        Assert.Equal(1, direction.Length(), 1e-4f);
        // Looks for the closest approach over 20 seconds in steps of a millisecond. The target
        // fleeing at 9 is caught only after about 12.1 seconds, so a shorter search would fail.
        var nearest = Enumerable.Range(0, 20000).Select(i => i * 0.001f)
            .Min(t => Vector3.Distance(muzzle + direction * 10 * t, target + velocity * t));
        Assert.Equal(0, nearest, 0.05f);
    }

    [Fact]
    public void Rotation_blend_turns_the_short_way_and_slows_down()
    {
        var to = Maths.FromEuler(0, 0, -90);
        var full = Util.GetAngularVelocityForRotationBlend(Quaternion.Identity, to, 60, 45);
        Assert.Equal(-60 * Maths.Radians, full.Z, 1e-4f);
        // 15 of the 45 degrees of damping are left, so the speed is 15 / 45 * 60 = 20 degrees a
        // second.
        var damped = Util.GetAngularVelocityForRotationBlend(Maths.FromEuler(0, 0, -75), to, 60, 45);
        Assert.Equal(-20 * Maths.Radians, damped.Z, 1e-3f);
        Assert.Equal(Vector3.Zero, Util.GetAngularVelocityForRotationBlend(to, to, 60, 45));
    }

    [Fact]
    public void Capsule_ends_follow_scale_and_turn()
    {
        var thing = new SceneObject("shark");
        thing.Transform.SetPose(new Vector3(10, 0, 0), Maths.FromEuler(0, 0, 90));
        thing.Transform.LocalScale = new Vector3(2);
        var capsule = thing.Add<CapsuleCollider>();
        (capsule.Radius, capsule.Height) = (0.5f, 3);
        // Scale 2 makes the radius 1 and the height 6, so the end centres lie 6 / 2 - 1 = 2 from
        // the middle. The quarter turn puts them above and below it.
        Assert.Equal(1, MathUtils.GetCapsuleColliderInfo2D(capsule, out _, out var a, out var b));
        Assert.Equal(0, Vector2.Distance(new Vector2(10, 2), a) + Vector2.Distance(new Vector2(10, -2), b), 1e-4f);
    }

    [Fact]
    public void Facing_is_a_cosine()
    {
        Transform from = new SceneObject("a").Transform, to = new SceneObject("b").Transform;
        to.Position = new Vector3(1, 1, 0);
        // The target is 45 degrees off, a cosine of about 0.707, between the two limits.
        Assert.True(VelkUtilities.isFacing(from, to, 0.7f));
        Assert.False(VelkUtilities.isFacing(from, to, 0.8f));
    }

    [Fact]
    public void Averages()
    {
        var average = new RollingAverage();
        foreach (var sample in (double[])[2, 4, 9]) average.AddSample(sample);
        Assert.Equal(5, average.GetAverage());

        var layers = NestedRollingAverage.CreateRollingAverage(2, 4);
        for (var i = 1; i <= 10; i++) layers.AddSample(i);
        Assert.Equal(5.5, layers.GetAverage());
    }

    [Fact]
    public void Range_of_numbers()
    {
        // A new Range runs from 0 to 1, so this one runs from 2 to 5.
        var range = new Range() * 3 + 2;
        Assert.Equal("[2 - 5]", range.ToString());
        Assert.Equal((3, 3.5f, 5, 0.5f), (range.distance, range.center, range.Clamp(9), range.InverseLerp(3.5f)));
        Assert.True(range.Contains(5) && !range.Contains(5.1f));
    }
}
