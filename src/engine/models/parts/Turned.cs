using System.Numerics;

namespace Keel;

/// <summary>Turned about its upright axis: barrels, bells, buoys, domes, balls. The outline runs from top to bottom as (radius, height).</summary>
public sealed class Turned : CoatedPart
{
    public Vector2[] outline = [new(0, 0.5f), new(0.5f, 0), new(0, -0.5f)];

    /// <summary>Corners of the outline stay sharp.</summary>
    public bool sharp;

    /// <summary>Rounds that the outline is cut into between two of its points, and around.</summary>
    public int steps = 2, sides = 10;

    /// <summary>Length along z and x as shares of the radius.</summary>
    public Vector2 stretch = Vector2.One;

    /// <summary>Scalloped edge: how many lobes, and how deep they are at the bottom.</summary>
    public int lobes;
    public float lobeDepth;

    protected override void Shape(MeshMaker make)
    {
        var around = make.Segments(sides, Math.Clamp(sides / 2, 4, 8));   // discs and balls stay round
        if (sharp)
            for (var i = 1; i < outline.Length; i++)
            {
                make.NewSurface();
                Rings(make, [outline[i - 1], outline[i]], around, (i - 1f) / (outline.Length - 1), i / (outline.Length - 1f));
            }
        else Rings(make, Smoothed(make.Segments(steps)), around, 0, 1);
    }

    void Rings(MeshMaker make, Vector2[] line, int around, float from, float to)
    {
        var first = make.Count;
        for (var ring = 0; ring < line.Length; ring++)
        {
            var v = from + (to - from) * ring / (line.Length - 1);
            for (var i = 0; i <= around; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
                var wide = line[ring].X * (1 + lobeDepth * v * MathF.Cos(i * MathF.Tau * lobes / around));
                Point(make, new Vector3(cos * wide * stretch.Y, line[ring].Y, -sin * wide * stretch.X), i / (float)around, v);
            }
        }
        make.Sheet(first, line.Length, around + 1);
    }

    Vector2[] Smoothed(int steps)
    {
        var line = new Vector2[(outline.Length - 1) * steps + 1];
        for (var i = 0; i < line.Length; i++)
        {
            var at = Math.Min(i / steps, outline.Length - 2);
            line[i] = Maths.Spline(Corner(at - 1), Corner(at), Corner(at + 1), Corner(at + 2), (i - at * steps) / (float)steps).AsVector2();
            line[i].X = MathF.Max(line[i].X, 0);
        }
        return line;

        Vector3 Corner(int i) => new(outline[Math.Clamp(i, 0, outline.Length - 1)], 0);
    }
}
