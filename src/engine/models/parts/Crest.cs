using System.Numerics;

namespace Keel;

/// <summary>A long fin that follows the back or the belly, drawn by its height: points of (share of its length, height).</summary>
public sealed class Crest : AttachedPart
{
    public float from = 0.3f, to = 0.8f;
    public Vector2[] height = [new(0, 0.05f)];
    public bool belly;

    /// <summary>How far its edge lies behind its foot, as a share of the height.</summary>
    public float lean = 0.4f;

    /// <summary>Every second point of the edge is this much lower: spines.</summary>
    public float jagged;

    public int columns = 6;

    const float End = 0.07f;   // of its length: both ends are round
    public FinPaint paint = new();

    protected override bool Halved => true;
    protected override bool EdgeBetweenHalves => true;

    protected override void Build(MeshMaker make, ModelRecipe model)
    {
        var body = BodyOf(model);
        var tile = make.Skin.Tile(name, paint.pixels * 2, paint.pixels, paint.At);
        var edge = Curve.Outline(height);
        var steps = make.Segments(columns, 2) + 2;
        var first = make.Count;
        for (var row = 0; row < 2; row++)
            for (var i = 0; i <= steps; i++)
            {
                var t = i == 0 ? 0 : i == steps ? 1 : Maths.Lerp(End, 1 - End, (i - 1) / (steps - 2f));
                var along = from + (to - from) * t;
                body.mouth?.Follow(make, along);
                var high = i == 0 || i == steps ? 0.25f * edge.At(t) : edge.At(t) * (i % 2 == 0 ? 1 - jagged : 1);
                high *= body.length * row;
                var foot = body.Surface(along, belly ? 1 : 0);
                foot.Y *= row == 0 ? 0.8f : 1;   // rooted inside the body
                make.Point(foot + new Vector3(-high * lean, belly ? -high : high, 0), tile.At(t, row), Color.White);
            }
        make.Sheet(first, 2, steps + 1, flip: belly);
    }
}
