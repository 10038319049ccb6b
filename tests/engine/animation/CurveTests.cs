/*
 * Checks the values of a curve through a few points: straight, smoothed and gliding by ratio. The
 * tests are pure calculation and need no engine.
 */
namespace Keel.Tests;

public class CurveTests
{
    static readonly Vector2[] Hill = [new(0, 1), new(1, 3), new(3, -1)];

    /// <summary>
    /// Before the first and after the last point the curve keeps their values.
    /// </summary>
    [Theory]
    [InlineData(-1, 1)]
    [InlineData(0.5, 2)]
    [InlineData(1, 3)]
    [InlineData(2, 1)]
    [InlineData(9, -1)]
    public void GoesStraightFromPointToPoint(float time, float expected) => Assert.Equal(expected, new Curve(Hill).At(time), 4);

    [Fact]
    public void ASoftCurveStaysWithinItsPoints()
    {
        var soft = new Curve(Hill, smooth: true);
        for (var t = 0f; t <= 3; t += 0.05f) Assert.InRange(soft.At(t), -1, 3);
        Assert.Equal(3, soft.At(1));
        Assert.True(soft.At(0.9f) > new Curve(Hill).At(0.9f));
    }

    /// <summary>
    /// Equal ratios, not equal differences: halfway from 100 to 400 is 200, not 250.
    /// </summary>
    [Fact]
    public void PitchGlidesByEqualSteps() => Assert.Equal(200, new Curve([new(0, 100), new(1, 400)]).Glide(0.5f), 3);
}
