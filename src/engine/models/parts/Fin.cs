using System.Numerics;

namespace Keel;

/// <summary>
/// A fin, tail lobe, flipper or wing: a thin blade that grows out of a body. Fins on the middle line stand upright,
/// others come in pairs. Lengths are shares of the body's length.
/// </summary>
public sealed class Fin : AttachedPart
{
    /// <summary>Its front edge meets the body at `along`.</summary>
    public Fin() => (along, sunk) = (0.4f, 0.3f);

    /// <summary>Width at the body and at the tip, length, and how far back the tip lies.</summary>
    public float root = 0.12f, tip = 0.02f, span = 0.12f, sweep = 0.1f;

    /// <summary>The front edge bends back towards the tip; the rear edge is hollow, or round below 0.</summary>
    public float lead = 0.5f, hollow = 0.4f;

    /// <summary>Share of its width.</summary>
    public float thick = 0.12f;

    /// <summary>Degrees below the horizontal for fins in pairs, and how much more towards the tip.</summary>
    public float droop = 40, curl;

    /// <summary>Degrees that it beats with the body's wave, and that it lifts when the pose raises it.</summary>
    public float swing, raise;

    /// <summary>Wings have a second joint: degrees that their outer half beats on top of that, a little later.</summary>
    public float tipSwing;

    /// <summary>The share of its length that bends; what follows is stiff.</summary>
    public float bends = 1;

    public int rows = 4;

    /// <summary>Where it differs from the model's other fins.</summary>
    public FinPaint? paint;

    const float Elbow = 0.42f;      // of its length
    const float Grown = 0.3f;       // of its length, until it has a colour of its own
    const float RootThick = 1.6f;   // more than farther out

    float youth;

    bool Upright => around is 0 or 1;
    protected override bool Halved => Upright;
    protected override bool EdgeBetweenHalves => true;
    protected override bool Paired => !Upright;

    protected override void Build(MeshMaker make, ModelRecipe model)
    {
        var body = BodyOf(model);
        youth = model.youth;
        Vector3 front = Root(body, along), rear = Root(body, along + root);
        var back = Maths.Normalized(rear - front);
        var moves = swing != 0 || raise != 0;
        if (moves) make.Joint = make.AddJoint(name, new RigJoint(front, back) { Swing = swing * Maths.Radians, Raise = raise * Maths.Radians });
        else body.mouth?.Follow(make, along);

        var colors = paint ?? model.fins;
        var tile = make.Skin.Tile(name, colors.pixels, colors.pixels,
            (across, up) => Color.Lerp(SkinAt(body, across), colors.At(across, up), Maths.Eased(up / Grown)));
        var steps = make.Segments(rows, tipSwing == 0 ? 1 : 2);
        int wing = make.Joint, tip = 0;
        if (tipSwing != 0)
        {
            Hinge(make, name + ".tip", new PartJoint { axis = back, swing = tipSwing, ahead = -0.1f }, front + Blade(Elbow, 0.3f, back, 0) * body.length);
            tip = make.Joint;
        }
        var foot = Direction(0) * (Upright ? 0 : 0.15f * span);   // hidden in the body, which curves away from it
        foreach (var face in around == 0 ? [1] : around == 1 ? [-1] : (ReadOnlySpan<int>)[1, -1])
        {
            make.NewSurface();
            var first = make.Count;
            for (var row = 0; row <= steps; row++)
            {
                var up = 1 - MathF.Pow(1 - row / (float)steps, 1.4f);   // closer towards the tip
                if (tip != 0 && up > Elbow) (make.Joint, make.Weight) = (tip, Math.Clamp((up - Elbow) / 0.3f, 0, 1));
                else if (moves) (make.Joint, make.Weight) = (wing, Math.Clamp(up / (tip == 0 ? bends : Elbow), 0, 1));
                foreach (var across in (ReadOnlySpan<float>)[0, 0.3f, 1])
                    make.Point(front + (Blade(up, across, back, face) - (row == 0 ? foot : default)) * body.length, tile.At(across, up), Color.White);
            }
            make.Sheet(first, steps + 1, 3, flip: face < 0);
        }
    }

    /// <summary>The body's colour where it begins; tails take that of the flank before them.</summary>
    Color SkinAt(Loft body, float across)
    {
        var at = Math.Clamp(along + root * across, 0, 0.97f);
        return body.paint.At(body, at, along > 0.85f ? 0.3f : around);
    }

    /// <summary>From the root's front to a point of one face.</summary>
    Vector3 Blade(float up, float across, Vector3 back, int face)
    {
        var outwards = Direction(up);
        var lead = sweep * MathF.Pow(up, 1 + this.lead);
        var wide = MathF.Max(root + (sweep + tip - root) * up - hollow * root * 2 * up * (1 - up) - lead, 0.002f);
        var round = Math.Clamp((up - 0.75f) * 4, 0, 1);
        wide *= 1 - 0.85f * round * round;
        lead += 0.15f * wide * round;
        var bulge = across is > 0 and < 1 ? thick * wide * 0.5f * face * (1 + RootThick * MathF.Pow(1 - up, 3)) : 0;
        return back * (lead + wide * across) + outwards * (span * (1 - 0.15f * youth) * up) + Vector3.Normalize(Vector3.Cross(outwards, back)) * bulge;
    }

    Vector3 Root(Loft body, float at) => body.Inner(MathF.Min(at, 1), around, sunk) with { X = body.Place(at) };

    Vector3 Direction(float t)
    {
        if (Upright) return around == 0 ? Vector3.UnitY : -Vector3.UnitY;
        var angle = (droop + curl * t) * Maths.Radians;
        return new Vector3(0, -MathF.Sin(angle), MathF.Cos(angle));
    }
}

/// <summary>Colours of a fin: from its root to its tip, with rays, an edge and a tip of its own colour.</summary>
public sealed class FinPaint
{
    public Color root = new(0.5f, 0.5f, 0.5f), tip = new(0.4f, 0.4f, 0.4f);

    /// <summary>The outermost part in one colour, and where it begins.</summary>
    public Color mark = Color.Clear;
    public float markFrom = 0.75f;

    /// <summary>A line along the edges, as wide as this share.</summary>
    public Color edge = Color.Clear;
    public float edgeWidth = 0.12f;

    /// <summary>Lines from root to tip: how many, their colour, and how much of it they have.</summary>
    public int rays;
    public Color rayColor = Color.Black;
    public float raysDark = 0.2f;
    public int pixels = 48;

    internal Color At(float across, float up)
    {
        var color = Color.Lerp(root, tip, up);
        if (rays > 0) color = Color.Lerp(color, rayColor, raysDark * MathF.Pow(MathF.Abs(MathF.Cos(across * rays * MathF.PI)), 6));
        color = Over(color, mark, Soft(up - markFrom));
        return Over(color, edge, Soft(MathF.Max(up, MathF.Max(across, 1 - across * 1.5f)) - (1 - edgeWidth)));
    }

    static float Soft(float inside) => Math.Clamp(inside * 20 + 0.5f, 0, 1);
    static Color Over(Color below, Color above, float cover) => Color.Lerp(below, above.WithAlpha(1), cover * above.A);
}
