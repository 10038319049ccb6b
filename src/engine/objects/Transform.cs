using System.Numerics;

namespace Keel;

/// <summary>
/// Place, turn and size of a scene object, relative to its parent and in the world. x to the right, y up, z away from
/// the viewer. World values are worked out when read.
/// </summary>
public sealed class Transform : EngineObject
{
    Vector3 localPosition, localScale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 position, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;
    Matrix4x4 matrix = Matrix4x4.Identity;
    bool stale;
    int version;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    [Living]
    public Transform? Parent => Object.Parent is { } parent ? parent.Transform : null;

    /// <summary>Rises whenever the world pose may have changed; physics and layout compare it with what they saw.</summary>
    public int Version { get { Refresh(); return version; } }

    /// <summary>Lays out the rectangle of a UI object before its place is read, and is told when code moved it.</summary>
    internal IPlacement? placement;

    /// <summary>There are colliders on the object, and physics wants to hear of the next change.</summary>
    internal bool watched;

    public Vector3 LocalPosition
    {
        get { placement?.BeforeRead(); return localPosition; }
        set { localPosition = value; Changed(); placement?.Moved(); }
    }

    public Quaternion LocalRotation { get => localRotation; set { localRotation = Maths.Unit(value); Changed(); } }
    public Vector3 LocalScale { get => localScale; set { localScale = value; Changed(); } }

    public Vector3 Position
    {
        get { Refresh(); return position; }
        set => LocalPosition = Parent is { } parent ? parent.PointToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get { Refresh(); return rotation; }
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    /// <summary>Product of the scales up to the root; exact while no turned object sits under an unevenly scaled one.</summary>
    public Vector3 Scale { get { Refresh(); return scale; } }

    /// <summary>Degrees; turned by z first, then x, then y.</summary>
    public Vector3 Euler { get => Maths.ToEuler(Rotation); set => Rotation = Maths.FromEuler(value); }
    public Vector3 LocalEuler { get => Maths.ToEuler(localRotation); set => LocalRotation = Maths.FromEuler(value); }

    /// <summary>The direction a creature faces.</summary>
    public Vector3 Right { get => Vector3.Transform(Vector3.UnitX, Rotation); set => Rotation = Maths.FromTo(Vector3.UnitX, value); }
    public Vector3 Up { get => Vector3.Transform(Vector3.UnitY, Rotation); set => Rotation = Maths.FromTo(Vector3.UnitY, value); }
    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = Maths.LookRotation(value, Vector3.UnitY); }

    /// <summary>From local to world space; row vectors, child × parent.</summary>
    public Matrix4x4 Matrix { get { Refresh(); return matrix; } }

    public Vector3 PointToWorld(Vector3 local) { Refresh(); return Vector3.Transform(local, matrix); }

    public Vector3 PointToLocal(Vector3 world)
    {
        Refresh();
        return Matrix4x4.Invert(matrix, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;
    }

    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);
    public Vector3 DirectionToLocal(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    public void SetPose(Vector3 worldPosition, Quaternion worldRotation)
    {
        Position = worldPosition;
        Rotation = worldRotation;
    }

    /// <summary>Turns about an axis, in degrees: the object's own axis, or one of the world.</summary>
    public void Rotate(Vector3 axis, float degrees, bool worldAxis = false)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * Maths.Radians);
        if (worldAxis) Rotation = turn * Rotation;
        else LocalRotation = localRotation * turn;
    }

    /// <summary>For the one who does the layout: without its help and without a notice to it.</summary>
    internal Vector2 PlacedAt
    {
        get => new(localPosition.X, localPosition.Y);
        set
        {
            if (PlacedAt == value) return;
            localPosition = new Vector3(value, localPosition.Z);
            Changed();
        }
    }

    internal void Changed()
    {
        if (stale) return;   // then everything below is stale, too
        stale = true;
        version++;
        placement?.Posed();
        if (watched) Physics.Moved(this);
        foreach (var child in Object.children) child.Transform.Changed();
    }

    void Refresh()
    {
        placement?.BeforeRead();
        if (stale) WorkOut();
    }

    void WorkOut()
    {
        var parent = Parent;
        if (parent) parent.Refresh();   // its layout may place this one, too
        (position, rotation, scale) = (localPosition, localRotation, localScale);
        matrix = LocalMatrix();
        if (parent)
        {
            matrix *= parent.matrix;
            position = matrix.Translation;
            rotation = parent.rotation * localRotation;
            scale = parent.scale * localScale;
        }
        stale = false;
    }

    Matrix4x4 LocalMatrix()
    {
        var local = Matrix4x4.CreateFromQuaternion(localRotation);
        local.X *= localScale.X;
        local.Y *= localScale.Y;
        local.Z *= localScale.Z;
        local.W = new Vector4(localPosition, 1);
        return local;
    }
}

/// <summary>Whoever computes an object's place from a rectangle.</summary>
interface IPlacement
{
    void BeforeRead();
    void Moved();

    /// <summary>Its place in the world changed, or that of its parents.</summary>
    void Posed();

    /// <summary>It has another parent.</summary>
    void Rehung();

    /// <summary>Children came, went, changed their order, were switched, or are about to be destroyed.</summary>
    void ChildrenChanged();
}
