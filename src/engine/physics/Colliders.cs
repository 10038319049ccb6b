using System.Numerics;

namespace Keel;

/// <summary>A shape that others touch, enter or find.</summary>
public abstract partial class Collider : Component
{
    [Authored] public bool IsTrigger { get; set; }
    [Authored] public Vector3 Centre { get; set; }

    /// <summary>The body that it belongs to, on its object or above; none for the world.</summary>
    public Body? Body => GetInParents<Body>();

    /// <summary>In the world, scaled and turned as it is now.</summary>
    public abstract Bounds Bounds { get; }
}

public sealed partial class SphereCollider : Collider
{
    [Authored] public float Radius { get; set; } = 0.5f;
    public override Bounds Bounds => throw new NotImplementedException();
}

public sealed partial class CapsuleCollider : Collider
{
    [Authored] public float Radius { get; set; } = 0.5f;

    /// <summary>From end to end, the round caps included.</summary>
    [Authored] public float Height { get; set; } = 2;

    /// <summary>Direction of the length: 0 x, 1 y, 2 z.</summary>
    [Authored] public int Axis { get; set; }
    public override Bounds Bounds => throw new NotImplementedException();
}

public sealed partial class BoxCollider : Collider
{
    [Authored] public Vector3 Size { get; set; } = Vector3.One;
    public override Bounds Bounds => throw new NotImplementedException();
}

/// <summary>Fixed ground made of convex blocks, each at least 1 unit thick: fast bodies pass through thinner ones.</summary>
public sealed partial class GroundCollider : Collider
{
    /// <summary>Corner points of each convex block, in local space.</summary>
    [NotAuthored] public List<Vector3[]> blocks = [];
    public override Bounds Bounds => throw new NotImplementedException();
}
