/*
 * Gives parts with a single coat their means of adding points. Build fetches the painted tile, or
 * none for a plain coat, and then calls the subclass's Shape, so Point and Rod belong inside
 * Shape. Point colours from that tile or, without one, from the coat's ground colour.
 */
using System.Numerics;

namespace Keel;

/// <summary>A part with one coat all over.</summary>
public abstract class CoatedPart : ModelPart
{
    public Coat coat = new();

    SkinTile? tile;

    protected abstract void Shape(MeshMaker make);

    protected sealed override void Build(MeshMaker make, ModelRecipe model)
    {
        // Tiles are kept by name, so a second part with the same name on this skin wears the first
        // one's picture.
        tile = coat.pattern == Pattern.Plain ? null : make.Skin.Tile(name, coat.pixels, coat.pixels, coat.At);
        Shape(make);
    }

    /// <summary>A straight round piece, with its coat from v to w along it.</summary>
    protected void Rod(MeshMaker make, Vector3 from, Vector3 to, float thick, float thin, int sides, float v = 0, float w = 1, bool closed = false)
    {
        make.NewSurface();
        var way = Vector3.Normalize(to - from);
        // A helper axis parallel to the rod would make the cross product zero and the side NaN,
        // hence x for rods near z.
        var side = Vector3.Normalize(Vector3.Cross(way, MathF.Abs(way.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX));
        var other = Vector3.Cross(side, way);
        var around = make.Segments(sides, 3);
        var first = make.Count;
        for (var end = 0; end < 2; end++)
            for (var i = 0; i <= around; i++)
            {
                // The last point repeats the first place but with u = 1, so the coat closes
                // without running backwards.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
                var place = (end == 0 ? from : to) + (side * cos + other * sin) * (end == 0 ? thick : thin);
                Point(make, place, i / (float)around, end == 0 ? v : w, end == 0 && v == 0 ? 0.6f : 1);
            }
        make.Sheet(first, 2, around + 1);
        if (!closed) return;
        var tip = Point(make, to + way * thin, 0.5f, w);
        for (var i = 0; i < around; i++) make.Triangle(first + around + 1 + i, tip, first + around + 2 + i);
    }

    /// <summary>A point of the surface, at a place of the coat from (0, 0) to (1, 1); `shade` darkens it.</summary>
    protected int Point(MeshMaker make, Vector3 position, float u, float v, float shade = 1) =>
        tile is { } painted ? make.Point(position, painted.At(u, v), Color.White * shade) : make.Point(position, coat.Ground(v) * shade);
}
