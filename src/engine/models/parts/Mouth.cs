using System.Numerics;

namespace Keel;

/// <summary>
/// Splits the front of a body into head and lower jaw. The jaw hangs on the mouth's corner, the whole head lifts a
/// little with every bite. Places are shares of the body's length from the nose; "around" goes from back (0) to belly (1).
/// </summary>
public sealed class Mouth
{
    static readonly Color LipColor = new(0.1f, 0.12f, 0.16f);

    /// <summary>The tip of the lower jaw and the corner of the mouth.</summary>
    public float tip = 0.05f, corner = 0.2f;

    /// <summary>Where the line of the lips runs: at the tip, and at the corner.</summary>
    public float aroundTip = 0.75f, aroundCorner = 0.62f;

    /// <summary>Above 1 the corner turns up late: a grin.</summary>
    public float curve = 1.5f;

    /// <summary>Degrees that jaw and head turn when the mouth is wide open.</summary>
    public float open = 38, lift = 9;

    /// <summary>How far the lower jaw stands out, as a share of the mouth's length.</summary>
    public float underbite;

    public Color inside = new(0.45f, 0.06f, 0.09f), gums = new(0.93f, 0.5f, 0.5f), tongue = new(0.95f, 0.42f, 0.5f);
    public Teeth? teeth;

    int neck, head, jaw;   // joints; the neck is that of the whole body, if it has one

    float Length => corner - tip;

    float LipAround(float along)
    {
        var t = Math.Clamp((along - tip) / Length, 0, 1);
        return aroundTip + (aroundCorner - aroundTip) * MathF.Pow(t, curve);
    }

    /// <summary>The rims of the jaws are round seen from below: 0 at the tip to 1.</summary>
    float Round(float along)
    {
        var t = Math.Clamp((along - tip) / (0.6f * Length), 0, 1);
        return tip == 0 ? 1 : MathF.Sqrt(1 - (1 - t) * (1 - t));
    }

    /// <summary>New points belong to the head as far as they are in front of the neck.</summary>
    internal void Follow(MeshMaker make, float along)
    {
        const float Neck = 0.14f;
        make.Weight = Math.Clamp(1 - (along - corner) / Neck, 0, 1);
        if (make.Weight == 0) (make.Joint, make.Weight) = (neck, 1);
        else make.Joint = head;
    }

    void FollowJaw(MeshMaker make, float along)
    {
        make.Weight = 1;
        make.Joint = along < corner ? jaw : head;
    }

    /// <summary>A dark line along them, drawn on the skin.</summary>
    internal void PaintLips(ref Color skin, float along, float around)
    {
        const float Width = 0.022f, Beyond = 0.02f;   // the line curls on behind the corner
        if (along < tip || along > corner + Beyond) return;
        var curl = MathF.Max(along - corner, 0) / Beyond;
        var off = MathF.Abs(around - LipAround(along) + 0.03f * curl);
        skin = Color.Lerp(skin, LipColor, 0.75f * Math.Clamp((Width * (1 - curl) - off) * 120 + 0.5f, 0, 1));
    }

    internal void Build(Loft body, MeshMaker make, SkinTile tile)
    {
        float[] front = tip > 0 ? body.Spread(0, tip, make.Segments(3)) : [0];
        var lips = body.Spread(tip, corner, make.Segments(5, 2));
        var rest = body.Spread(corner, 1, make.Segments(body.rings, 3));
        int upper = make.Segments(body.sides * 0.6f, 2), lower = make.Segments(body.sides * 0.4f);
        AddJoints(body, make);

        body.Shell(make, tile, [.. front, .. lips[1..], .. rest[1..]], upper, static _ => 0, LipAround);
        body.Shell(make, tile, rest, lower, LipAround, static _ => 1);
        if (tip > 0) body.Shell(make, tile, front, lower, LipAround, static _ => 1);
        OuterJaw(body, make, tile, lips, lower);

        make.NewSurface();
        if (tip > 0) LipWall(body, make, tile, lower);
        make.NewSurface();
        Inside(body, make, lips, upwards: true);
        make.NewSurface();
        Inside(body, make, lips, upwards: false);
        make.NewSurface();
        Throat(body, make);
        make.NewSurface();
        Tongue(body, make);
        make.NewSurface();
        teeth?.Build(this, body, make);
    }

    void AddJoints(Loft body, MeshMaker make)
    {
        var hinge = body.Surface(corner, LipAround(corner)) with { Z = 0 };
        var nape = body.Surface(corner + 0.1f, 0.5f) with { Z = 0 };
        neck = make.Joint;
        head = make.AddJoint("head", new RigJoint(nape, Vector3.UnitZ) { Open = lift * Maths.Radians, Parent = neck });
        jaw = make.AddJoint("jaw", new RigJoint(hinge, -Vector3.UnitZ) { Open = (open + lift) * Maths.Radians, Parent = head });
    }

    /// <summary>A point of the jaw's outside: thin and round at the tip, one with the body at the corner.</summary>
    Vector3 JawSurface(Loft body, float along, float around)
    {
        var lip = body.Surface(along, LipAround(along));
        var skin = body.Surface(along, around);
        var t = (along - tip) / Length;
        var thick = tip == 0 ? 1 : MathF.Sqrt(Math.Clamp(3 * t, 0, 1));
        return new Vector3(skin.X + underbite * Length * body.length * (1 - t), lip.Y + (skin.Y - lip.Y) * thick, skin.Z * Round(along));
    }

    void OuterJaw(Loft body, MeshMaker make, SkinTile tile, float[] lips, int columns)
    {
        var first = make.Count;
        foreach (var along in lips)
        {
            FollowJaw(make, along);
            for (var i = 0; i <= columns; i++)
            {
                var around = LipAround(along) + (1 - LipAround(along)) * i / columns;
                make.Point(JawSurface(body, along, around), tile.At(along, around), Color.White);
            }
        }
        make.Sheet(first, lips.Length, columns + 1);
    }

    /// <summary>The step behind the snout that the jaw's tip closes.</summary>
    void LipWall(Loft body, MeshMaker make, SkinTile tile, int columns)
    {
        Follow(make, tip);
        var first = make.Count;
        var height = body.Surface(tip, LipAround(tip)).Y;
        for (var row = 0; row < 2; row++)
            for (var i = 0; i <= columns; i++)
            {
                var around = LipAround(tip) + (1 - LipAround(tip)) * i / columns;
                var point = body.Surface(tip, around);
                make.Point(row == 0 ? point : point with { Y = height }, tile.At(tip, around), Color.White);
            }
        make.Sheet(first, 2, columns + 1);
    }

    /// <summary>Palate or floor: from the rim over the gums to the middle, hollow and dark.</summary>
    void Inside(Loft body, MeshMaker make, float[] lips, bool upwards)
    {
        var first = make.Count;
        foreach (var along in lips)
        {
            if (upwards) Follow(make, along); else FollowJaw(make, along);
            var t = (along - tip) / Length;
            var rim = upwards ? body.Surface(along, LipAround(along)) : JawSurface(body, along, LipAround(along));
            var (high, low, _) = body.Section(along);
            var room = (upwards ? high * body.length - rim.Y : low * body.length - rim.Y) * 0.6f * MathF.Sin(MathF.PI * MathF.Sqrt(t));
            var depth = Color.Lerp(inside, inside * 0.45f, t);
            make.Point(rim, gums);
            make.Point(rim with { Z = rim.Z * 0.72f, Y = rim.Y + room * 0.35f }, Color.Lerp(gums, depth, 0.7f));
            make.Point(rim with { Z = 0, Y = rim.Y + room }, depth);
        }
        make.Sheet(first, lips.Length, 3, flip: !upwards);
    }

    /// <summary>A wall along the middle, stretched between the jaws: nobody looks through an open mouth.</summary>
    void Throat(Loft body, MeshMaker make)
    {
        const float Aside = 0.003f;   // each side has a face of its own
        var first = make.Count;
        var columns = make.Segments(3, 2);
        for (var column = 0; column <= columns; column++)
            for (var row = 0; row < 3; row++)
            {
                var t = Maths.Lerp(row == 1 ? 0.45f : 0.12f, 1, column / (float)columns);   // its front edge is hollow
                var along = tip + Length * t;
                Vector3 upper = body.Surface(along, LipAround(along)), lower = JawSurface(body, along, LipAround(along));
                (make.Joint, make.Weight) = row == 0 ? (head, 1) : (jaw, row / 2f);
                make.Point(Vector3.Lerp(upper, lower, row / 2f) with { Z = Aside * body.length }, Color.Lerp(inside, inside * 0.4f, t * t));
            }
        make.Sheet(first, columns + 1, 3);
    }

    /// <summary>Thick and round, from the throat almost to the teeth.</summary>
    void Tongue(Loft body, MeshMaker make)
    {
        const int Columns = 3;
        (make.Joint, make.Weight) = (jaw, 1);
        var first = make.Count;
        var rows = make.Segments(4, 2);
        for (var row = 0; row <= rows; row++)
        {
            var t = 0.16f + 0.8f * row / rows;
            var along = tip + Length * t;
            var rim = JawSurface(body, along, LipAround(along));
            var full = MathF.Sqrt(Math.Min(row / 1.5f, 1));
            for (var column = 0; column <= Columns; column++)
            {
                var (sin, cos) = MathF.SinCos(column * MathF.PI / 2 / Columns);
                var high = Length * 0.13f * full * cos - 0.02f * (1 - full);
                make.Point(new Vector3(rim.X, rim.Y + high * body.length, rim.Z * 0.55f * full * sin), Color.Lerp(tongue, tongue * 0.6f, t * t));
            }
        }
        make.Sheet(first, rows + 1, Columns + 1);
    }

    /// <summary>A point of the rim that teeth stand on: t goes from the tip to the corner.</summary>
    internal Vector3 Rim(Loft body, float t, bool upper)
    {
        var along = tip + Length * t;
        var rim = JawSurface(body, along, LipAround(along));
        return upper ? rim with { X = body.Surface(along, 0).X } : rim;
    }

    internal void FollowTeeth(MeshMaker make, bool upper)
    {
        make.Weight = 1;
        make.Joint = upper ? head : jaw;
    }
}

/// <summary>A row of teeth on each jaw.</summary>
public sealed class Teeth
{
    /// <summary>On one side of one jaw.</summary>
    public int count = 10;

    /// <summary>Height at the front, as a share of the body's length, and how much of it is left at the corner.</summary>
    public float size = 0.018f, last = 0.4f;

    /// <summary>Height of the lower ones as a share of the upper ones.</summary>
    public float lower = 0.8f;
    public Color color = new(1, 0.99f, 0.94f);

    internal void Build(Mouth mouth, Loft body, MeshMaker make)
    {
        var many = make.Segments(count, 3);
        make.Glow = 0.25f;   // white even in the shade of the snout
        for (var jaw = 0; jaw < 2; jaw++)
        {
            mouth.FollowTeeth(make, upper: jaw == 0);
            for (var i = 0; i < many; i++) Tooth(mouth, body, make, (i + 0.5f * jaw) / many, 1f / many, upper: jaw == 0);
        }
    }

    void Tooth(Mouth mouth, Loft body, MeshMaker make, float at, float wide, bool upper)
    {
        const float Last = 0.88f;   // of the way to the corner
        var from = mouth.Rim(body, Along(at), upper);
        var to = mouth.Rim(body, Along(at + wide * 0.95f), upper);
        var height = size * (1 - 0.5f * body.youth) * body.length * (1 + (last - 1) * at) * (upper ? -1 : lower);
        var stand = upper ? 1.02f : 0.9f;   // the upper ones bite outside the lower lip
        from.Z *= stand;
        to.Z *= stand;
        var middle = (from + to) / 2;
        var inner = middle with { Z = middle.Z * 0.8f };
        int a = make.Point(from, color), b = make.Point(to, color), c = make.Point(inner, color);
        var point = make.Point(middle + new Vector3(-0.15f * MathF.Abs(height), height, 0), color);
        if (upper) (a, b) = (b, a);
        make.Triangle(a, point, b);
        make.Triangle(b, point, c);
        make.Triangle(c, point, a);

        float Along(float t) => MathF.Pow(t, 1.4f) * Last;
    }
}
