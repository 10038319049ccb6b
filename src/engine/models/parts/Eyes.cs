using System.Numerics;

namespace Keel;

public enum Pupil { Round, Slit, Bar }

/// <summary>A pair of eyes: small domes that wear a painted eye, with a lid that gives them their mood.</summary>
public sealed class Eyes : AttachedPart
{
    public float along = 0.1f, around = 0.36f;

    /// <summary>Radius as a share of the body's length, and how far they stand out as a share of that.</summary>
    public float size = 0.02f, bulge = 0.6f;

    /// <summary>How far they look along the body's surface (0) or at the viewer (1).</summary>
    public float turned = 0.6f;

    public Color white = Color.White, iris = new(0.95f, 0.7f, 0.15f), pupil = new(0.02f, 0.02f, 0.04f);
    public Pupil shape;

    /// <summary>Radii as shares of the eye.</summary>
    public float irisSize = 0.72f, pupilSize = 0.42f;

    /// <summary>The upper lid covers this share; it hangs down at the front by as many degrees: angry above 0, sad below.</summary>
    public float lid;
    public float lidTilt = 20;
    public Color lidColor = new(0.3f, 0.35f, 0.4f);
    public int points = 9;

    protected override bool Paired => true;

    protected override void Build(MeshMaker make, ModelRecipe model)
    {
        var body = BodyOf(model);
        body.mouth?.Follow(make, along);
        var radius = size * body.length;
        var outwards = Maths.Normalized(Vector3.Lerp(body.Outwards(along, around), Vector3.UnitZ, turned));
        var ahead = Vector3.Normalize(Vector3.UnitX - outwards * outwards.X);
        var up = Vector3.Cross(outwards, ahead);
        var centre = body.Surface(along, around) - outwards * radius * 0.25f;

        var tile = make.Skin.Tile(name, 48, 48, Paint);
        var many = make.Segments(points, 5);
        var middle = make.Point(centre + outwards * radius * (bulge + 0.25f), tile.At(0.5f, 0.5f), Color.White);
        int inner = Ring(0.6f, 0.8f * bulge + 0.25f), outer = Ring(1, 0);
        for (var i = 0; i < many; i++)
        {
            var next = (i + 1) % many;
            make.Triangle(middle, inner + next, inner + i);
            make.Quad(inner + i, inner + next, outer + next, outer + i);
        }

        int Ring(float wide, float high)
        {
            var first = make.Count;
            for (var i = 0; i < many; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / many);
                var place = centre + (ahead * cos + up * sin) * radius * wide + outwards * radius * high;
                make.Point(place, tile.At(0.5f + 0.5f * cos * wide, 0.5f - 0.5f * sin * wide), Color.White);
            }
            return first;
        }
    }

    /// <summary>Seen from outside with the front to the right.</summary>
    Color Paint(float u, float v)
    {
        float x = u * 2 - 1, y = 1 - v * 2, from = MathF.Sqrt(x * x + y * y);
        var color = Color.Lerp(white, white * 0.7f, Inside(from - 0.85f));
        color = Color.Lerp(color, Color.Lerp(iris, iris * 0.5f, Math.Clamp(from / irisSize, 0, 1)), Inside(irisSize - from));
        var dark = shape switch
        {
            Pupil.Slit => MathF.Sqrt(x * x * 9 + y * y) * 0.75f,
            Pupil.Bar => MathF.Sqrt(x * x + y * y * 9) * 0.75f,
            _ => from,
        };
        color = Color.Lerp(color, pupil, Inside(pupilSize - dark));
        color = Color.Lerp(color, Color.White, Inside(0.2f - MathF.Sqrt((x - 0.25f) * (x - 0.25f) + (y - 0.32f) * (y - 0.32f))));
        color = Color.Lerp(color, Color.White, 0.7f * Inside(0.1f - MathF.Sqrt((x + 0.25f) * (x + 0.25f) + (y + 0.3f) * (y + 0.3f))));
        if (lid > 0)
        {
            var (sin, cos) = MathF.SinCos(lidTilt * Maths.Radians);
            var below = 1 - 2 * lid - (y * cos + x * sin);
            color = Color.Lerp(color, Color.Black, Inside(0.06f - MathF.Abs(below)));
            color = Color.Lerp(color, lidColor, Inside(-below));
        }
        return color;
    }

    static float Inside(float distance) => Math.Clamp(distance * 14 + 0.5f, 0, 1);
}
