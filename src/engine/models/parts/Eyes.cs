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

        var tile = make.Skin.Tile(name, 48, 48, (u, v) => look.At(u * 2 - 1, 1 - v * 2));
        var many = make.Segments(points, 5);
        var middle = make.Point(centre + outwards * radius * (bulge + 0.25f), tile.At(0.5f, 0.5f), Color.White);
        int inner = Ring(0.6f, 0.8f * bulge + 0.25f), outer = Ring(1, 0);
        for (var i = 0; i < many; i++)
        {
            var next = (i + 1) % many;
            make.Triangle(middle, inner + i, inner + next);
            make.Quad(inner + i, outer + i, outer + next, inner + next);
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
}
