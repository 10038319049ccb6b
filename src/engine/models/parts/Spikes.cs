using System.Numerics;

namespace Keel;

/// <summary>Spikes strewn evenly over a body: pufferfish, mines, horned backs.</summary>
public sealed class Spikes : AttachedPart
{
    public float from = 0.1f, to = 0.9f;

    /// <summary>Between the back (0) and the belly (1).</summary>
    public float high, low = 1;

    /// <summary>On one side.</summary>
    public int count = 20;

    /// <summary>Length, and width of the foot as a share of it.</summary>
    public float size = 0.04f, wide = 0.3f;

    /// <summary>Length of the last one as a share of the first.</summary>
    public float last = 1;

    /// <summary>How far they lie back.</summary>
    public float lean = 0.3f;
    public Coat coat = new();

    protected override bool Paired => true;

    protected override void Build(MeshMaker make, ModelRecipe model)
    {
        const float Golden = 0.618034f;
        var body = BodyOf(model);
        for (var i = 0; i < count; i++)
        {
            var t = (i + 0.5f) / count;
            float along = from + (to - from) * t, around = high + (low - high) * (i * Golden % 1), size = this.size * (1 + (last - 1) * t);
            body.mouth?.Follow(make, along);
            var outwards = body.Outwards(along, Math.Clamp(around, 0.03f, 0.97f));
            var foot = body.Surface(along, around) - outwards * size * 0.2f;
            var tip = foot + Vector3.Normalize(outwards - Vector3.UnitX * lean) * size * body.length * 1.2f;
            var side = Vector3.Normalize(Vector3.Cross(outwards, Vector3.UnitX)) * size * wide * 0.5f;
            var ahead = Vector3.Cross(side, outwards);
            make.NewSurface();
            int a = make.Point(foot + side - ahead * 0.6f, coat.color),
            b = make.Point(foot + ahead, coat.color), c = make.Point(foot - side - ahead * 0.6f, coat.color);
            var point = make.Point(tip, coat.Ground(1));
            make.Triangle(a, b, point);
            make.Triangle(b, c, point);
            make.Triangle(c, a, point);
        }
    }
}
