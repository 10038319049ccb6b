using System.Numerics;

namespace Keel;

/// <summary>Many thin blades that grow from one spot: sea grass, kelp leaves, palm crowns, feathers.</summary>
public sealed class Tuft : CoatedPart
{
    public int blades = 9;
    public float height = 1, width = 0.08f;

    /// <summary>Radius of the spot, how far the tips lean out, and how much the blades differ in height.</summary>
    public float spot = 0.15f, lean = 0.35f, vary = 0.4f;

    /// <summary>The widest place, from root (0) to tip (1).</summary>
    public float belly = 0.4f;

    public int rows = 3, seed = 1;

    protected override void Shape(MeshMaker make)
    {
        var many = make.Segments(blades, 3);
        var wider = MathF.Sqrt(blades / (float)many);   // fewer blades cover as much
        for (var i = 0; i < many; i++) Blade(make, i, i * MathF.Tau * 0.618f, width * wider);
    }

    void Blade(MeshMaker make, int i, float around, float width)
    {
        var (sin, cos) = MathF.SinCos(around);
        var outwards = new Vector3(cos, 0, sin);
        var root = outwards * spot * MathF.Sqrt(Noise.Cell(i, 1, seed));
        var tall = height * (1 - vary * Noise.Cell(i, 2, seed));
        var turned = around + Noise.Cell(i, 3, seed) * 2;
        var side = Vector3.Normalize(new Vector3(1, 0, 0.6f * MathF.Sin(turned))) * width / 2;   // broadside to the viewer
        var steps = make.Segments(rows);
        foreach (var face in (ReadOnlySpan<int>)[1, -1])
        {
            make.NewSurface();
            var first = make.Count;
            for (var row = 0; row <= steps; row++)
            {
                var t = row / (float)steps;
                var wide = t == 1 ? 0.12f : t <= belly ? 0.55f + 0.45f * t / belly : 1 - 0.75f * (t - belly) / (1 - belly);
                var middle = root + outwards * (lean * tall * t * t) + Vector3.UnitY * (tall * t);
                Point(make, middle - side * wide, 0, t, 0.55f + 0.45f * t);
                Point(make, middle + side * wide, 1, t, 0.55f + 0.45f * t);
            }
            make.Sheet(first, steps + 1, 2, flip: face > 0);
        }
    }
}
