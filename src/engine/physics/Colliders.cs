using System.Numerics;

namespace Keel;

/// <summary>
/// A shape that others touch, enter or find. It follows its object's place, turn and size, and every value can be
/// changed at any time; queries made right after see it.
/// </summary>
public abstract partial class Collider : Component
{
    internal Piece[] pieces = [];
    internal bool live;

    /// <summary>The frame in which it came to be; contacts and triggers begin with the next one, after `OnStart`.</summary>
    internal int since;

    /// <summary>Marks colliders of several pieces that a search has already found.</summary>
    internal uint found;

    /// <summary>Code has moved or changed it since it was made: without a body it is a thing nevertheless, not scenery.</summary>
    internal bool restless;

    Body? body;
    bool bodyKnown, shapeChanged = true;
    int placedAt = -1;
    List<Collider>? ignored;

    /// <summary>Felt, but solid to nothing.</summary>
    [Authored] public bool IsTrigger { get; set; }

    [Authored] public Vector3 Centre { get; set { field = value; Reshape(); } }

    /// <summary>The body that it belongs to, on its object or above; none for the world.</summary>
    public Body? Body
    {
        get
        {
            if (!bodyKnown || (!ReferenceEquals(body, null) && body.Gone)) body = GetInParents<Body>(inactiveToo: true);
            bodyKnown = true;
            return body;
        }
    }

    /// <summary>Its body, when physics moves that in the running step.</summary>
    [Living]
    internal Body? MovingBody => Body is var own && own && own.moves ? own : null;

    /// <summary>The upright box around it, scaled and turned as it is now.</summary>
    public Bounds Bounds
    {
        get
        {
            Place();
            if (pieces.Length == 0) return new Bounds(Transform.Position, Transform.Position);
            var bounds = pieces[0].box;
            for (var i = 1; i < pieces.Length; i++) bounds = bounds.With(pieces[i].box);
            return bounds;
        }
    }

    /// <summary>Lets these two pass through each other, without contacts and triggers. Queries still find both.</summary>
    public void Ignore(Collider other, bool ignore = true)
    {
        Note(this, other);
        Note(other, this);

        void Note(Collider at, Collider partner)
        {
            (at.ignored ??= []).RemoveAll(one => !one || one == partner);
            if (ignore) at.ignored.Add(partner);
        }
    }

    internal bool Ignores(Collider other) => ignored is not null && ignored.Contains(other);

    /// <summary>Its object, or one above, was hung elsewhere or has a new body.</summary>
    internal void ForgetBody() => bodyKnown = false;

    protected private void Reshape()
    {
        shapeChanged = true;
        if (live && Transform.watched) Physics.Moved(Transform);
    }

    /// <summary>Brings the pieces to where the object is now.</summary>
    internal void Place()
    {
        var version = Transform.Version;
        if (!shapeChanged && placedAt == version) return;
        restless |= placedAt >= 0 && Clock.Frame > since;
        shapeChanged = false;
        placedAt = version;
        Shape(Transform.Matrix);
    }

    protected private abstract void Shape(in Matrix4x4 toWorld);

    protected internal override void OnCreate() => since = Clock.Frame;
    protected internal override void OnEnable() => Physics.Add(this);
    protected internal override void OnDisable() => Physics.Remove(this);
    protected internal override void OnDestroy() => Physics.Farewell(this);
}

public sealed partial class SphereCollider : Collider
{
    [Authored] public float Radius { get; set { field = value; Reshape(); } } = 0.5f;

    protected private override void Shape(in Matrix4x4 toWorld)
    {
        if (pieces.Length == 0) pieces = [new Piece(this)];
        var (x, y, z) = toWorld.Axes();
        var scale = MathF.Sqrt(MathF.Max(x.LengthSquared(), MathF.Max(y.LengthSquared(), z.LengthSquared())));
        pieces[0].BecomeLine(Vector3.Transform(Centre, toWorld), Vector3.Zero, Radius * scale);
    }
}

public sealed partial class CapsuleCollider : Collider
{
    [Authored] public float Radius { get; set { field = value; Reshape(); } } = 0.5f;

    /// <summary>From end to end, the round caps included.</summary>
    [Authored] public float Height { get; set { field = value; Reshape(); } } = 2;

    /// <summary>Direction of the length: 0 x, 1 y, 2 z.</summary>
    [Authored] public int Axis { get; set { field = value; Reshape(); } }

    protected private override void Shape(in Matrix4x4 toWorld)
    {
        if (pieces.Length == 0) pieces = [new Piece(this)];
        var (x, y, z) = toWorld.Axes();
        var (along, side, otherSide) = Axis switch { 0 => (x, y, z), 1 => (y, x, z), _ => (z, x, y) };
        var radius = Radius * MathF.Sqrt(MathF.Max(side.LengthSquared(), otherSide.LengthSquared()));
        var length = along.Length();
        var half = MathF.Max(0, Height * length / 2 - radius);
        pieces[0].BecomeLine(Vector3.Transform(Centre, toWorld), length > 0 ? along / length * half : Vector3.Zero, radius);
    }
}

public sealed partial class BoxCollider : Collider
{
    [Authored] public Vector3 Size { get; set { field = value; Reshape(); } } = Vector3.One;

    protected private override void Shape(in Matrix4x4 toWorld)
    {
        if (pieces.Length == 0) pieces = [new Piece(this)];
        var (x, y, z) = toWorld.Axes();
        var half = Vector3.Abs(Size) / 2;
        pieces[0].BecomeBox(Vector3.Transform(Centre, toWorld), x * half.X, y * half.Y, z * half.Z);
    }
}

/// <summary>Fixed ground made of convex blocks.</summary>
public sealed partial class GroundCollider : Collider
{
    /// <summary>Corner points of each convex block, in local space.</summary>
    readonly List<Vector3[]> blocks = [];

    /// <summary>Adds a convex block by its corner points, in any order: at least four that don't lie in one plane.</summary>
    public void AddBlock(params Vector3[] corners)
    {
        blocks.Add(corners);
        Reshape();
    }

    /// <summary>Adds an upright block by two opposite corners.</summary>
    public void AddBlock(Vector3 min, Vector3 max) => AddBlock(
        new(min.X, min.Y, min.Z), new(max.X, min.Y, min.Z), new(min.X, max.Y, min.Z), new(max.X, max.Y, min.Z),
        new(min.X, min.Y, max.Z), new(max.X, min.Y, max.Z), new(min.X, max.Y, max.Z), new(max.X, max.Y, max.Z));

    public void Clear()
    {
        blocks.Clear();
        Reshape();
    }

    protected private override void Shape(in Matrix4x4 toWorld)
    {
        if (pieces.Length != blocks.Count)
        {
            Physics.TakeOut(this);
            pieces = new Piece[blocks.Count];
            for (var i = 0; i < pieces.Length; i++) pieces[i] = new Piece(this);
        }
        for (var i = 0; i < pieces.Length; i++)
        {
            var corners = new Vector3[blocks[i].Length];
            for (var j = 0; j < corners.Length; j++) corners[j] = Vector3.Transform(blocks[i][j] + Centre, toWorld);
            pieces[i].BecomeHull(corners);
            if (pieces[i].faces.Length >= 4) continue;
            Log.Error($"Block {i} of the ground {Object.Path} is flat");
            pieces[i].BecomeLine(pieces[i].centre, Vector3.Zero, 0);
        }
    }
}

static class MatrixAxes
{
    /// <summary>Where the local axes point, with their scale.</summary>
    public static (Vector3 X, Vector3 Y, Vector3 Z) Axes(this in Matrix4x4 m) =>
        (new(m.M11, m.M12, m.M13), new(m.M21, m.M22, m.M23), new(m.M31, m.M32, m.M33));
}
