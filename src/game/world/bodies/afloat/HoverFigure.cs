namespace Brinefang;

/// <summary>The way of things that hover: two waves, aside and up, each at its own pace.</summary>
/// <param name="size">Width and height of the whole figure.</param>
/// <param name="rates">Degrees of each wave a second.</param>
public sealed class HoverFigure(Vector2 size, Vector2 rates)
{
    Vector2 phase = new(Util.RandAngleDegrees(), Util.RandAngleDegrees());

    /// <summary>Where it is now, seen from the middle. Then time goes on.</summary>
    public Vector2 Next()
    {
        var now = new Vector2(Wave(phase.X), Wave(phase.Y)) * size / 2;
        phase += rates * Clock.Delta;
        phase = new Vector2(Util.FixAngleDegrees(phase.X), Util.FixAngleDegrees(phase.Y));
        return now;
    }

    static float Wave(float degrees) => MathF.Sin(degrees * Maths.Radians);
}
