/*
 * Interpolates between points with cubic pieces. The constructor checks the points and works out a
 * slope for each; At finds the piece around x and blends its ends and their slopes. The array is
 * kept, not copied, so it must not change afterwards or the slopes no longer fit.
 */
using System.Numerics;

namespace Keel;

/// <summary>A smooth line through points with rising x. It never swings beyond the points; outside them it stays level.</summary>
public readonly struct SmoothLine
{
    readonly Vector2[] points;
    readonly float[] slopes;

    public SmoothLine(Vector2[] points)
    {
        if (points.Length == 0) throw new ArgumentException("A line needs a point");
        for (var i = 1; i < points.Length; i++)
            if (points[i].X <= points[i - 1].X) throw new ArgumentException($"The points of a line must go on to the right, {points[i]} doesn't");
        this.points = points;
        slopes = new float[points.Length];
        for (var i = 1; i < points.Length - 1; i++)
        {
            float before = Slope(i - 1), after = Slope(i);
            // Harmonic mean, drawn to the flatter side: 1 and 3 give 1.5. At a peak, valley or
            // flat stretch it is 0, which prevents overshoot.
            slopes[i] = before * after <= 0 ? 0 : 2 * before * after / (before + after);
        }
        if (points.Length < 2) return;
        slopes[0] = Slope(0);
        slopes[^1] = Slope(points.Length - 2);
    }

    float Slope(int i) => (points[i + 1].Y - points[i].Y) / (points[i + 1].X - points[i].X);

    public float At(float x)
    {
        if (x <= points[0].X) return points[0].Y;
        for (var i = 1; i < points.Length; i++)
        {
            if (x > points[i].X) continue;
            var (from, to) = (points[i - 1], points[i]);
            float wide = to.X - from.X, t = (x - from.X) / wide, back = 1 - t;
            // Hermite cubic: t = 0 gives from.Y and t = 1 gives to.Y.
            return from.Y * back * back * (1 + 2 * t) + to.Y * t * t * (3 - 2 * t)
                + wide * t * back * (slopes[i - 1] * back - slopes[i] * t);
        }
        return points[^1].Y;
    }
}
