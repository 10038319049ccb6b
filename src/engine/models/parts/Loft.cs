using System.Numerics;

namespace Keel;

/// <summary>
/// A long body from nose to tail, drawn by its outlines as seen from the side and its width: points of (share of the
/// length from the nose, distance from the axis as a share of the length). Everything else finds its place on it.
/// </summary>
public sealed class Loft : ModelPart
{
    public float length = 1;
    public Vector2[] top = [new(0, 0.1f)];
    public Vector2[] bottom = [new(0, -0.1f)];

    /// <summary>Half of it.</summary>
    public Vector2[] width = [new(0, 0.08f)];

    /// <summary>How far the round tips reach; the outlines themselves end bluntly.</summary>
    public float noseTip = 0.05f, tailTip = 0.01f;

    /// <summary>2 is an ellipse, more is boxy, less runs out into edges.</summary>
    public float backShape = 2, bellyShape = 2;

    /// <summary>Segments along the body, and around one half of it.</summary>
    public int rings = 16, sides = 8;

    /// <summary>The sides are wings, as a ray's: degrees that they beat with the body's wave, and that they hang down.</summary>
    public float flap, droop;

    public Mouth? mouth;
    public Paint paint = new();

    /// <summary>Pixels of the painted skin.</summary>
    public Vector2 skin = new(256, 96);

    const float WingElbow = 0.5f;   // of the way out: wings bend twice

    int wing, wingTip;
    Curve topLine = 0, bottomLine = 0, widthLine = 0;
    internal float youth;

    protected override bool Halved => true;

    internal void Prepare(float youth)
    {
        this.youth = youth;
        (topLine, bottomLine, widthLine) = (Curve.Outline(top), Curve.Outline(bottom), Curve.Outline(width));
    }

    /// <summary>Where a share of the length lies on the x axis. The heads of babies are larger: the same share reaches farther back.</summary>
    internal float Place(float along) => length * (0.5f - along - 0.55f * youth * along * (1 - along));

    /// <summary>A cross-section: heights of back and belly, and half the width.</summary>
    public (float Top, float Bottom, float Width) Section(float along)
    {
        float high = topLine.At(along), low = bottomLine.At(along), middle = (high + low) / 2;
        var round = Rounded(along / noseTip) * Rounded((1 - along) / tailTip);
        round *= 1 + youth * (0.3f + 0.35f * (1 - along));
        return (middle + (high - middle) * round, middle + (low - middle) * round, widthLine.At(along) * round);

        static float Rounded(float t) => t >= 1 ? 1 : t <= 0 ? 0 : MathF.Sqrt(1 - (1 - t) * (1 - t));
    }

    /// <summary>Half its height and half its width.</summary>
    internal Vector2 Girth(float along)
    {
        var (high, low, wide) = Section(along);
        return length * new Vector2((high - low) / 2, wide);
    }

    /// <summary>A point of the half towards +z; around goes from the back (0) over the side to the belly (1).</summary>
    public Vector3 Surface(float along, float around)
    {
        var (high, low, wide) = Section(along);
        var middle = (high + low) / 2;
        var angle = Math.Clamp(around, 0, 1) * MathF.PI;
        var power = 2 / (around < 0.5f ? backShape : bellyShape);
        var up = MathF.Cos(angle);
        var y = middle + (high - middle) * MathF.CopySign(MathF.Pow(MathF.Abs(up), power), up);
        var z = around is <= 0 or >= 1 ? 0 : wide * MathF.Pow(MathF.Abs(MathF.Sin(angle)), power);
        return new Vector3(Place(along), length * y, length * z);
    }

    /// <summary>A point of the surface (0), of the axis (1) or between them.</summary>
    public Vector3 Inner(float along, float around, float sunk)
    {
        var point = Surface(along, around);
        return Vector3.Lerp(point, new Vector3(point.X, Surface(along, 0.5f).Y, 0), sunk);
    }

    /// <summary>The way out of the body at a point of its surface.</summary>
    public Vector3 Outwards(float along, float around)
    {
        const float Near = 0.01f;
        var ahead = Surface(along - Near, around) - Surface(along + Near, around);
        var down = Surface(along, around + Near) - Surface(along, around - Near);
        return Maths.Normalized(Vector3.Cross(down, ahead));
    }

    /// <summary>The space of something that sits on the surface: y points outwards, x to the head.</summary>
    internal Matrix4x4 Seat(ModelRecipe model, float along, float around, float sunk)
    {
        var up = around <= 0 ? Vector3.UnitY : around >= 1 ? -Vector3.UnitY : Outwards(along, around);
        var ahead = Vector3.Normalize(Vector3.UnitX - up * up.X);
        var side = Vector3.Cross(ahead, up);
        var place = Inner(along, around, sunk);
        return new Matrix4x4(ahead.X, ahead.Y, ahead.Z, 0, up.X, up.Y, up.Z, 0, side.X, side.Y, side.Z, 0, place.X, place.Y, place.Z, 1) * Place(model);
    }

    protected override void Build(MeshMaker make, ModelRecipe model)
    {
        if (flap != 0)
        {
            make.Joint = wing = make.AddJoint(name, new RigJoint(Vector3.Zero, -Vector3.UnitX) { Swing = flap * Maths.Radians });
            var elbow = Vector3.Transform(Vector3.UnitZ * (WingElbow * width.Max(static one => one.Y) * length), Drooping(WingElbow));
            wingTip = make.AddJoint(name + ".tip", new RigJoint(elbow, -Vector3.UnitX) { Parent = wing, Swing = flap * Maths.Radians, Phase = -0.6f });
        }
        var tile = make.Skin.Tile(name, (int)skin.X, (int)skin.Y, PaintAt);
        if (mouth is not null) mouth.Build(this, make, tile);
        else Shell(make, tile, Cuts(make.Segments(rings, 3)), make.Segments(sides, 2), static _ => 0, static _ => 1);
    }

    /// <summary>The first ring stands close behind the tip, or the nose would be a cone.</summary>
    float[] Cuts(int segments) => segments < 5 ? Spread(0, 1, segments) : [0, .. Spread(noseTip * 0.3f, 1, segments - 1)];

    /// <summary>The farther out, the more it hangs and beats.</summary>
    Vector3 Winged(MeshMaker make, Vector3 point)
    {
        if (flap == 0) return point;
        var outwards = point.Z / (width.Max(static one => one.Y) * length);
        (make.Joint, make.Weight) = outwards > WingElbow ? (wingTip, (outwards - WingElbow) / (1 - WingElbow)) : (wing, outwards / WingElbow);
        return Vector3.Transform(point, Drooping(outwards));
    }

    Quaternion Drooping(float outwards) => Quaternion.CreateFromAxisAngle(Vector3.UnitX, droop * outwards * Maths.Radians);

    Color PaintAt(float along, float around)
    {
        var color = paint.At(this, along, around);
        mouth?.PaintLips(ref color, along, around);
        return color;
    }

    /// <summary>The surface between two lines along the body, as a sheet of points.</summary>
    internal void Shell(MeshMaker make, SkinTile tile, ReadOnlySpan<float> cuts, int columns, Func<float, float> from, Func<float, float> to)
    {
        var first = make.Count;
        foreach (var along in cuts)
        {
            mouth?.Follow(make, along);
            for (var i = 0; i <= columns; i++)
            {
                var around = from(along) + (to(along) - from(along)) * i / columns;
                make.Point(Winged(make, Surface(along, around)), tile.At(along, around), Color.White);
            }
        }
        make.Sheet(first, cuts.Length, columns + 1);
    }

    /// <summary>Cuts the body so that rings stand close where its shape changes.</summary>
    internal float[] Spread(float from, float to, int segments)
    {
        const int Samples = 120;
        Span<float> effort = stackalloc float[Samples + 1];
        Vector3 last = Shape(0), lastWay = default;
        for (var i = 1; i <= Samples; i++)
        {
            var way = Shape(i) - last;
            effort[i] = effort[i - 1] + way.Length() + (i == 1 ? 0 : 0.3f * (Vector3.Normalize(way) - lastWay).Length());
            lastWay = Vector3.Normalize(way);
            last += way;
        }

        var cuts = new float[segments + 1];
        var at = 0;
        for (var i = 0; i <= segments; i++)
        {
            var wanted = effort[^1] * i / segments;
            while (at < Samples - 1 && effort[at + 1] < wanted) at++;
            var within = (wanted - effort[at]) / MathF.Max(effort[at + 1] - effort[at], 1e-6f);
            cuts[i] = from + (to - from) * Math.Clamp((at + within) / Samples, 0, 1);
        }
        return cuts;

        Vector3 Shape(int i)
        {
            var along = from + (to - from) * i / Samples;
            var (high, low, wide) = Section(along);
            return new Vector3(along, high - low, wide + high);
        }
    }
}
