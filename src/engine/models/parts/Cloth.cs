using System.Numerics;

namespace Keel;

/// <summary>
/// A sheet of cloth between four corners, seen from both sides: sails, flags, awnings. It is held between the first two
/// corners and hangs free towards the other two; let the last two be one point for a triangle.
/// </summary>
public sealed class Cloth : CoatedPart
{
    public Vector3[] corners = [default, Vector3.UnitY, new(-1.5f, 1, 0), new(-1.5f, 0, 0)];

    /// <summary>How far its middle is blown out, towards +z, and how deep its folds are: both as shares of its length.</summary>
    public float billow, folds;

    /// <summary>Degrees that the free edge moves to and fro in the wind.</summary>
    public float flutter = 20;
    public int columns = 6, rows = 3;

    protected override void Shape(MeshMaker make)
    {
        Vector3 up = corners[1] - corners[0], away = corners[3] - corners[0] + corners[2] - corners[1];
        var outwards = Maths.Normalized(Vector3.Cross(up, away)) * away.Length() / 2;
        if (outwards.Z < 0) outwards = -outwards;
        if (flutter != 0) Hinge(make, name + ".wind", new PartJoint { axis = Vector3.Normalize(up), flutter = flutter }, corners[0]);

        int across = make.Segments(columns, 2), down = make.Segments(rows, 1);
        foreach (var face in (ReadOnlySpan<int>)[1, -1])
        {
            make.NewSurface();
            var first = make.Count;
            for (var column = 0; column <= across; column++)
                for (var row = 0; row <= down; row++)
                {
                    float u = column / (float)across, v = row / (float)down;
                    make.Weight = u;
                    var flat = Vector3.Lerp(Vector3.Lerp(corners[1], corners[0], v), Vector3.Lerp(corners[2], corners[3], v), u);
                    var blown = billow * 4 * u * (1 - u) * (0.4f + 0.6f * MathF.Sin(MathF.PI * v)) + folds * u * MathF.Sin(u * 9 + v);
                    Point(make, flat + outwards * blown, u, v, 0.85f + 0.15f * MathF.Cos(u * 9 + v));
                }
            make.Sheet(first, across + 1, down + 1, flip: face < 0);
        }
    }
}
