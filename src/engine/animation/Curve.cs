using System.Numerics;

namespace Keel;

/// <summary>
/// An authored value over time, which may leave 0 to 1. Its points are joined by straight lines, or softly; before the
/// first and after the last one the value stays. Authored as a number, as [[time, value], ...] or as {"smooth": [...]}.
/// </summary>
public sealed class Curve : Asset
{
    readonly Vector2[] points;

    /// <summary>How steep a soft curve is at each point; none for straight lines.</summary>
    readonly float[]? slopes;

    public Curve(Vector2[] points, bool smooth = false)
    {
        if (points.Length == 0) throw new ArgumentException("a curve needs at least one point");
        for (var i = 1; i < points.Length; i++)
            if (points[i].X < points[i - 1].X) throw new ArgumentException($"the points of a curve go forward in time, {points[i].X} does not");
        this.points = points;
        if (smooth && points.Length > 1) slopes = Slopes(points);
    }

    /// <summary>Soft as well, but as steep at its ends as beside them: for the outlines of models.</summary>
    public static Curve Outline(Vector2[] points)
    {
        var line = new Curve(points, smooth: true);
        if (line.slopes is { } slopes) (slopes[0], slopes[^1]) = (Rise(points[0], points[1]), Rise(points[^2], points[^1]));
        return line;
    }

    public static implicit operator Curve(float constant) => new([new Vector2(0, constant)]);

    public float First => points[0].Y;
    public float Last => points[^1].Y;

    /// <summary>The time of the last point.</summary>
    public float End => points[^1].X;

    /// <summary>The value at a time.</summary>
    public float At(float time)
    {
        var next = Next(time);
        if (next == 0) return First;
        if (next == points.Length) return Last;
        var (a, b) = (points[next - 1], points[next]);
        var t = (time - a.X) / (b.X - a.X);
        if (slopes is null) return a.Y + (b.Y - a.Y) * t;

        var (t2, width) = (t * t, b.X - a.X);
        var t3 = t2 * t;
        return a.Y * (2 * t3 - 3 * t2 + 1) + b.Y * (3 * t2 - 2 * t3) +
            (slopes[next - 1] * (t3 - 2 * t2 + t) + slopes[next] * (t3 - t2)) * width;
    }

    /// <summary>The value when each step between two points multiplies, as the ear hears pitch. Values must be above 0.</summary>
    public float Glide(float time)
    {
        var next = Next(time);
        if (next == 0) return First;
        if (next == points.Length) return Last;
        var (a, b) = (points[next - 1], points[next]);
        return a.Y * MathF.Pow(b.Y / a.Y, (time - a.X) / (b.X - a.X));
    }

    int Next(float time)
    {
        var next = 0;
        while (next < points.Length && points[next].X <= time) next++;
        return next;
    }

    /// <summary>Soft without swinging beyond the points: flat at each peak.</summary>
    static float[] Slopes(Vector2[] points)
    {
        var slopes = new float[points.Length];
        for (var i = 1; i < points.Length - 1; i++)
        {
            var (before, after) = (Rise(points[i - 1], points[i]), Rise(points[i], points[i + 1]));
            if (before * after > 0) slopes[i] = 2 * before * after / (before + after);
        }
        return slopes;
    }

    static float Rise(Vector2 a, Vector2 b) => b.X > a.X ? (b.Y - a.Y) / (b.X - a.X) : 0;

    /// <summary>Reads what authored data gives.</summary>
    internal static Curve Read(DataNode node)
    {
        if (node.Kind == DataKind.Number) return (float)node.Number;
        var smooth = node["smooth"];
        if ((smooth ?? node) is not { Kind: DataKind.List, Items.Count: > 0 } list)
            throw node.Mistake($"expected a curve: a number, [[time, value], ...] or {{\"smooth\": [[time, value], ...]}}, found {node}");
        return new Curve(list.Items.Select(Point).ToArray(), smooth is not null);
    }

    static Vector2 Point(DataNode node) =>
        node.Items is [{ Kind: DataKind.Number } time, { Kind: DataKind.Number } value]
            ? new Vector2((float)time.Number, (float)value.Number)
            : throw node.Mistake($"expected a point [time, value], found {node}");
}
