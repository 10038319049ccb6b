using System.Numerics;

namespace Keel;

/// <summary>
/// A model as a record of numbers: its parts by name, its size and how it moves. It faces +x with its back up.
/// </summary>
public sealed class ModelRecipe : IRecipe<Mesh>
{
    /// <summary>Of the finest mesh and two coarser ones, each with about a third of the triangles of the one before.</summary>
    static readonly float[] Details = [1, 0.58f, 0.34f];
    const float BabySize = 0.5f;   // less than its parents

    /// <summary>From end to end along the spine, in units of the world; 0 leaves the parts' own sizes.</summary>
    public float length;

    /// <summary>1 makes a baby of it: smaller and rounder, with a large head and eyes, small fins and teeth.</summary>
    public float youth;

    /// <summary>Degrees that the finished model is turned: crabs face the viewer.</summary>
    public Vector3 turn;

    /// <summary>In the order in which they are built: a body before what sits on it.</summary>
    public Dictionary<string, ModelPart> parts = [];
    public Dictionary<string, NamedPoint> points = [];

    /// <summary>The colours of all fins that have none of their own.</summary>
    public FinPaint fins = new();
    public Motion motion = new();

    public Mesh Build()
    {
        foreach (var (name, part) in parts)
        {
            part.name = name;
            if (part is Loft body) body.Prepare(youth);
        }
        var skin = new SkinPainter(parts.Values.OfType<Loft>().Any(static body => body.skin.X > 256) ? 512 : 256);
        var makers = Array.ConvertAll(Details, detail => Make(detail, skin));
        var picture = skin.Finish("skin");
        foreach (var make in makers) make.Transform(0, 0, Matrix4x4.CreateFromQuaternion(Maths.FromEuler(turn)));
        var fit = Fit(makers[0].Extent());
        foreach (var make in makers) make.Transform(0, 0, fit);

        var (low, high) = motion.Ends(makers[0].Extent());
        return Finish(makers[0], Array.ConvertAll(makers[1..], make => Finish(make, [])));

        Mesh Finish(MeshMaker make, Mesh[] coarser)
        {
            var mesh = make.Finish(motion.Body(low, high), at => motion.Along(at, low, high), picture, coarser);
            mesh.Pack();   // most models of a sea are never seen in one run
            mesh.Glass?.Pack();
            return mesh;
        }
    }

    internal Loft BodyOf(string body, string asking) => parts.GetValueOrDefault(body) as Loft
        ?? throw new ArgumentException($"\"{asking}\" sits on \"{body}\", which is no body of this model");

    MeshMaker Make(float detail, SkinPainter skin)
    {
        var make = new MeshMaker(detail, skin);
        foreach (var part in parts.Values) part.AddTo(make, this);
        foreach (var (name, point) in points) point.AddTo(make, this, name);
        return make;
    }

    /// <summary>Brings the model to its length, with the middle of its spine at the origin; what grows keeps its foot there.</summary>
    Matrix4x4 Fit(Bounds extent)
    {
        if (length == 0) return Matrix4x4.Identity;
        var (low, high) = motion.Ends(extent);
        var middle = motion.spine switch
        {
            Spine.Ahead => Vector3.UnitX * (low + high) / 2,
            Spine.Down => Vector3.UnitY * (low + high) / 2,
            _ => Vector3.Zero,
        };
        return Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateScale(length * (1 - BabySize * youth) / (high - low));
    }
}

/// <summary>Which way the spine of a model runs from its head, or from its root.</summary>
public enum Spine
{
    /// <summary>Fish, whales, birds: the head is at +x.</summary>
    Ahead,

    /// <summary>Jellyfish: the head is on top.</summary>
    Down,

    /// <summary>Plants and things: the root stays at the origin.</summary>
    Up,
}

/// <summary>How the body of a model moves as a whole.</summary>
public sealed class Motion
{
    const float Centre = 0.35f;   // the point of the spine that stays when it bends, from the head

    public Spine spine;

    /// <summary>Waves that the body shows at once, and the way they push: up and towards +z.</summary>
    public float waves = 0.65f;
    public Vector2 sway = new(0.3f, 1);

    /// <summary>How much a jellyfish narrows with each beat, and how much thicker the body is when puffed up.</summary>
    public float pulse, swell;

    /// <summary>Height of the wave in which the water always keeps it, as a share of its length.</summary>
    public float current;

    internal (float Low, float High) Ends(Bounds extent) =>
        spine == Spine.Ahead ? (extent.Min.X, extent.Max.X) : spine == Spine.Down ? (extent.Min.Y, extent.Max.Y) : (0, extent.Max.Y);

    internal float Along(Vector3 at, float low, float high) => spine switch
    {
        Spine.Ahead => (high - at.X) / (high - low),
        Spine.Down => (high - at.Y) / (high - low),
        _ => Math.Clamp(at.Y / high, 0, 1),
    };

    internal RigBody Body(float low, float high)
    {
        var head = spine == Spine.Up ? low : high;
        var length = spine == Spine.Up ? low - high : high - low;   // the formulas count from the head backwards
        return new RigBody
        {
            Upright = spine != Spine.Ahead,
            Length = length,
            Centre = spine == Spine.Up ? 0 : head - length * Centre,
            Wave = waves * MathF.Tau,
            Sway = sway,
            Pulse = pulse,
            Swell = swell,
            Current = current,
        };
    }
}

/// <summary>A place on a model that other things are put at.</summary>
public sealed class NamedPoint
{
    /// <summary>On this body, by shares of its length and of the way from back to belly, and of that into its axis.</summary>
    public string? on;
    public float along, around, sunk;

    /// <summary>As far along as this part, if the model has it.</summary>
    public string? beside;

    /// <summary>From there, or from the model's origin.</summary>
    public Vector3 at;

    /// <summary>The part that it moves with; on a body with a mouth the head by itself.</summary>
    public string? joint;

    internal void AddTo(MeshMaker make, ModelRecipe model, string name)
    {
        var place = at;
        var girth = Vector2.Zero;
        make.Joint = make.FindJoint(joint);
        make.Weight = 1;
        if (on is not null)
        {
            var body = model.BodyOf(on, name);
            if (beside is not null && model.parts.GetValueOrDefault(beside) is { } part) along = part.along;
            girth = body.Girth(along);
            place = Vector3.Transform(body.Inner(along, around, sunk) + at, body.Place(model));
            if (joint is null) body.mouth?.Follow(make, along);
        }
        make.Name(name, place, girth);
    }
}
