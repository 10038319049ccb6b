using System.Numerics;

namespace Keel;

/// <summary>A pair of eyes: small domes that wear a painted eye, with a lid that gives them their mood.</summary>
public sealed class Eyes : AttachedPart
{
    public Eyes() => (along, around) = (0.1f, 0.36f);

    /// <summary>Radius as a share of the body's length, and how far they stand out as a share of that.</summary>
    public float size = 0.02f, bulge = 0.6f;

    /// <summary>How far they look along the body's surface (0) or at the viewer (1).</summary>
    public float turned = 0.6f;

    /// <summary>Looks this way instead, for eyes on stalks.</summary>
    public Vector3? facing;
    public EyeLook look = new();
    public int points = 9;

    const float LooksAside = 0.3f;   // of the radius

    protected override bool Paired => true;

    protected override void Build(MeshMaker make, ModelRecipe model)
    {
        var body = BodyOf(model);
        body.mouth?.Follow(make, along);
        var radius = size * body.length * (1 + model.youth);
        var outwards = Maths.Normalized(facing ?? Vector3.Lerp(body.Outwards(along, around), Vector3.UnitZ, turned));
        var up = Vector3.Normalize(Vector3.UnitY - outwards * outwards.Y);
        var ahead = Vector3.Cross(up, outwards);
        var centre = body.Surface(along, around) - outwards * radius * 0.25f;

        var skull = (make.Joint, make.Weight);
        make.Joint = make.AddJoint(name, new RigJoint(centre, outwards) { Parent = skull.Joint, Look = LooksAside * radius });
        var tile = make.Skin.Tile(name, 64, 64, (u, v) => look.Open(u * 2 - 1, 1 - v * 2));
        var many = make.Segments(points, 5);
        make.Weight = 1;
        var middle = make.Point(centre + outwards * radius * (bulge + 0.25f), tile.At(0.5f, 0.5f), Color.White);
        int inner = Ring(0.6f, 0.8f * bulge + 0.25f, 0.75f), outer = Ring(1, 0, 0);
        for (var i = 0; i < many; i++)
        {
            var next = (i + 1) % many;
            make.Triangle(middle, inner + i, inner + next);
            make.Quad(inner + i, outer + i, outer + next, inner + next);
        }
        if (look.lid > 0) Lid(make, skull.Joint, centre, up, outwards, radius);

        int Ring(float wide, float high, float moves)
        {
            make.Weight = moves;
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

    /// <summary>A piece of a ball that waits in the skull, all but its edge, and turns over the eye.</summary>
    void Lid(MeshMaker make, int skull, Vector3 centre, Vector3 up, Vector3 outwards, float radius)
    {
        const float Thick = 1.07f, Closed = 140, Behind = 100;   // radii; degrees from the top of the eye
        var (sin, cos) = MathF.SinCos(look.lidTilt * Maths.Radians);
        up = up * cos + Vector3.Cross(up, outwards) * sin;
        var hinge = Vector3.Cross(up, outwards);
        var edge = MathF.Acos(Math.Clamp(1 - 2 * look.lid, -1, 1)) * Maths.Degrees;
        make.NewSurface();
        make.Joint = make.AddJoint(name + ".lid", new RigJoint(centre, hinge) { Parent = skull, Blink = (Closed - edge) * Maths.Radians });
        make.Weight = 1;
        int columns = make.Segments(6, 3), rows = make.Segments(3, 2), first = make.Count;
        for (var column = 0; column <= columns; column++)
            for (var row = 0; row <= rows; row++)
            {
                var (high, ahead) = MathF.SinCos(column * MathF.PI / columns);
                var (over, above) = MathF.SinCos((edge - (edge + Behind) * (rows - row) / rows) * Maths.Radians);
                var place = hinge * ahead + (up * above + outwards * over) * high;
                make.Point(centre + place * radius * Thick, look.lidColor * (row == rows ? 0.5f : 1));
            }
        make.Sheet(first, columns + 1, rows + 1);
    }
}
