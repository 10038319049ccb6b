using System.Numerics;

namespace Keel;

/// <summary>
/// A tube along a line of points: tentacles, whiskers, legs, horns, ropes, stems. Its radius is drawn as points of
/// (share of its length, radius).
/// </summary>
public sealed class Tube : CoatedPart
{
    public Vector3[] path = [default, Vector3.UnitY];
    public Vector2[] radius = [new(0, 0.05f)];

    /// <summary>Thickness towards the viewer as a share of the radius: below 1 a ribbon.</summary>
    public float flat = 1;
    public int rings = 6, sides = 6;

    /// <summary>Flat ends, for tubes that don't run out into points.</summary>
    public bool closed;

    /// <summary>With a joint: the share of its length that bends; what follows is stiff.</summary>
    public float bends = 0.3f;

    /// <summary>A second joint farther along, an elbow or a knee, under one skin. What sits at the end follows "NAME.tip".</summary>
    public PartJoint? knee;
    public float kneeAt = 0.5f;

    const float KneeLength = 0.24f;   // of the tube

    protected override void Shape(MeshMaker make)
    {
        var thick = Curve.Outline(radius);
        int steps = make.Segments(rings), around = make.Segments(sides, 3);
        var first = make.Count;
        var side = Vector3.Zero;
        int root = make.Joint, tip = 0;
        var hold = make.Weight;
        if (knee is not null)
        {
            Hinge(make, name + ".tip", knee, At(kneeAt));
            tip = make.Joint;
        }
        for (var ring = 0; ring <= steps; ring++)
        {
            var t = ring / (float)steps;
            var way = Vector3.Normalize(At(t + 0.01f) - At(t - 0.01f));
            side = Across(way, side);
            var other = Vector3.Cross(side, way);
            var bent = knee is null ? 0 : Math.Clamp((t - kneeAt) / KneeLength + 0.5f, 0, 1);
            make.Joint = bent > 0 ? tip : root;
            make.Weight = bent > 0 ? bent : joint is null ? hold : bends <= 0 ? 1 : Math.Clamp(t / bends, 0, 1);
            for (var i = 0; i <= around; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
                Point(make, At(t) + (side * (cos * flat) + other * sin) * thick.At(t), i / (float)around, t);
            }
        }
        make.Sheet(first, steps + 1, around + 1);
        if (!closed) return;
        Close(make, first, around, At(0), flip: false);
        Close(make, first + steps * (around + 1), around, At(1), flip: true);
    }

    void Close(MeshMaker make, int ring, int around, Vector3 middle, bool flip)
    {
        make.NewSurface();
        var centre = Point(make, middle, 0.5f, flip ? 1 : 0);
        var first = make.Count;
        for (var i = 0; i <= around; i++) Point(make, make.Positions[ring + i], i / (float)around, flip ? 1 : 0);
        for (var i = first; i < first + around; i++)
            if (flip) make.Triangle(centre, i, i + 1);
            else make.Triangle(centre, i + 1, i);
    }

    /// <summary>Keeps the rings from twisting against each other.</summary>
    static Vector3 Across(Vector3 way, Vector3 last)
    {
        if (last == Vector3.Zero) last = MathF.Abs(way.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX;
        return Vector3.Normalize(last - way * Vector3.Dot(last, way));
    }

    /// <summary>A smooth line through all points; it goes straight on beyond its ends.</summary>
    Vector3 At(float t)
    {
        var place = t * (path.Length - 1);
        var i = Math.Clamp((int)MathF.Floor(place), 0, path.Length - 2);
        var u = place - i;
        Vector3 a = path[i], b = path[i + 1];
        Vector3 before = i > 0 ? path[i - 1] : a * 2 - b, after = i < path.Length - 2 ? path[i + 2] : b * 2 - a;
        if (u is < 0 or > 1) return a + (b - a) * u;
        return Maths.Spline(before, a, b, after, u);
    }
}
