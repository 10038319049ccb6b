using System.Numerics;

namespace Keel;

/// <summary>
/// A boat's hull from bow to stern: lines of (share of its length from the bow, value) give half its width, its depth
/// below the rim, and the height of the rim.
/// </summary>
public sealed class BoatHull : CoatedPart
{
    public float length = 3;
    public Vector2[] width = [new(0, 0.5f)], depth = [new(0, 0.5f)], rim = [new(0, 0)];

    /// <summary>The deck lies this far below the rim, as a share of the depth.</summary>
    public float deck = 0.35f;
    public Color inside = new(0.7f, 0.5f, 0.3f);
    public int rings = 8, sides = 4;

    protected override bool Halved => true;

    protected override void Shape(MeshMaker make)
    {
        Curve wide = Curve.Outline(width), deep = Curve.Outline(depth), high = Curve.Outline(rim);
        int steps = make.Segments(rings, 3), around = make.Segments(sides, 2);

        var first = make.Count;
        for (var ring = 0; ring <= steps; ring++)
            for (var i = 0; i <= around; i++) Outside(ring / (float)steps, i / (float)around);
        make.Sheet(first, steps + 1, around + 1);

        make.NewSurface();
        first = make.Count;
        for (var i = 0; i <= around; i++)   // the stern
        {
            Outside(1, i / (float)around);
            make.Point(At(1, i / (float)around) with { Z = 0 }, coat.Ground(i / (float)around) * 0.9f);
        }
        make.Sheet(first, around + 1, 2, flip: true);

        make.NewSurface();
        first = make.Count;
        for (var ring = 0; ring <= steps; ring++)
        {
            var along = ring / (float)steps;
            var edge = At(along, 0);
            var floor = edge.Y - deep.At(along) * deck;
            make.Point(edge, inside);
            make.Point(edge with { Z = edge.Z * 0.88f, Y = floor }, inside * 0.8f);
            make.Point(edge with { Z = 0, Y = floor }, inside);
        }
        make.Sheet(first, steps + 1, 3, flip: true);

        int Outside(float along, float down) => Point(make, At(along, down), along, down);

        Vector3 At(float along, float down)
        {
            var turn = down * MathF.PI / 2;
            var full = MathF.Pow(MathF.Max(MathF.Cos(turn), 0), 0.6f);
            return new Vector3(length * (0.5f - along), high.At(along) - deep.At(along) * MathF.Sin(turn), wide.At(along) * full);
        }
    }
}
