using System.Numerics;

namespace Keel;

/// <summary>A small tree: corals, roots, bare bushes. Each stem ends in several thinner ones.</summary>
public sealed class Branches : CoatedPart
{
    /// <summary>Times that it forks, and stems at each fork.</summary>
    public int forks = 3, stems = 2;

    /// <summary>Of the first stem; each later one has these shares of the one before.</summary>
    public float length = 0.4f, radius = 0.06f;
    public float shorter = 0.75f, thinner = 0.72f;

    /// <summary>Degrees between a stem and its branches, and how much both differ.</summary>
    public float spread = 32, stray = 0.35f;

    /// <summary>How flat it grows: 1 a fan in the plane of the sea.</summary>
    public float flat = 0.4f;

    /// <summary>How much the tips are thicker than their stems.</summary>
    public float knobs;

    /// <summary>Tips turn upwards by this share at each fork.</summary>
    public float rising = 0.2f;
    public int sides = 4, seed = 1;

    int stem;

    protected override void Shape(MeshMaker make)
    {
        stem = 0;
        var deepest = make.Detail < 0.5f ? forks - 1 : forks;
        Grow(make, Vector3.Zero, Vector3.UnitY, length, radius, 0, deepest);
    }

    void Grow(MeshMaker make, Vector3 from, Vector3 way, float length, float radius, int fork, int forks)
    {
        var id = stem++;
        length *= 1 + stray * (Random(id, 1) - 0.5f);
        var to = from + way * length;
        var last = fork == forks;
        var end = last ? radius * (0.7f + knobs) : radius * thinner;
        Rod(make, from, to, radius, end, sides, fork / (forks + 1f), (fork + 1) / (forks + 1f), last);
        if (last) return;
        for (var i = 0; i < stems; i++)
        {
            var around = (i + (flat < 1 ? 0.5f * (fork & 1) : 0) + stray * (Random(id, i + 2) - 0.5f)) * MathF.Tau / stems + (stems == 2 ? 0 : id);
            var (sin, cos) = MathF.SinCos(around);
            var side = Vector3.Normalize(Vector3.Cross(way, Vector3.UnitZ));
            var outwards = side * cos + Vector3.Cross(side, way) * (sin * (1 - flat));
            var angle = spread * (1 + stray * (Random(id, i + 9) - 0.5f)) * Maths.Radians;
            var next = way * MathF.Cos(angle) + Maths.Normalized(outwards) * MathF.Sin(angle) + Vector3.UnitY * rising;
            Grow(make, to, Vector3.Normalize(next), length * shorter, radius * thinner, fork + 1, forks);
        }
    }

    float Random(int stem, int what) => Noise.Cell(stem, what, seed);
}
