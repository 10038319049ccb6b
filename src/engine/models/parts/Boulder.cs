using System.Numerics;

namespace Keel;

/// <summary>A stone: a ball with dents and bumps, level at its foot, lighter on top.</summary>
public sealed class Boulder : CoatedPart
{
    public Vector3 size = Vector3.One;

    /// <summary>Depth of the dents as a share of the radius, and how many there are around.</summary>
    public float rough = 0.28f, dents = 1.7f;

    /// <summary>The foot is cut off at this share of its height.</summary>
    public float foot = 0.3f;

    /// <summary>Grown over from above: sand, moss.</summary>
    public Color cover = Color.Clear;

    /// <summary>Edges between all faces.</summary>
    public bool faceted = true;
    public int rings = 6, sides = 9, seed = 1;

    const float Blotches = 2.6f;   // lighter and darker ones on a unit of its surface

    protected override void Shape(MeshMaker make)
    {
        var near = make.Detail > 0.5f;   // with fewer faces it is a box, which only shows from nearby
        int rows = near ? Math.Max(rings, 4) : make.Segments(rings, 3), columns = near ? Math.Max(sides, 7) : make.Segments(sides, 5);
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                Vector3 a = At(row, column), b = At(row, column + 1), c = At(row + 1, column + 1), d = At(row + 1, column);
                Face(make, a, d, c);
                Face(make, a, c, b);
            }

        Vector3 At(int row, int column)
        {
            var (sin, cos) = MathF.SinCos(row * MathF.PI / rows);
            var (turn, ahead) = MathF.SinCos((column % columns + 0.5f * (row & 1)) * MathF.Tau / columns);
            var way = new Vector3(sin * ahead, cos, -sin * turn);
            var bump = Noise.At(way.X * dents + 9, way.Y * dents + 5, way.Z * dents + 7, seed);
            var point = way * (1 - rough + 2 * rough * bump) / 2 * size;
            return point with { Y = MathF.Max(point.Y, -size.Y * (0.5f - foot)) + size.Y * (0.5f - foot) };
        }
    }

    void Face(MeshMaker make, Vector3 a, Vector3 b, Vector3 c)
    {
        if (faceted) make.NewSurface();
        var up = Maths.Normalized(Vector3.Cross(b - a, c - a)).Y;
        make.Triangle(Corner(a), Corner(b), Corner(c));

        int Corner(Vector3 at)
        {
            var height = at.Y / size.Y;
            var shade = (0.6f + 0.4f * Math.Clamp(height * 2.5f, 0, 1)) * (0.75f + 0.5f * Noise.At(at.X * Blotches, at.Y * Blotches, at.Z * Blotches, seed));
            var faces = faceted ? up : height * 2 - 0.5f;   // on round stones it fades out
            var grown = cover.A * Math.Clamp((faces - 0.45f) * 3, 0, 1);
            return make.Point(at, Color.Lerp(coat.Ground(height) * shade, cover.WithAlpha(1), grown));
        }
    }
}
