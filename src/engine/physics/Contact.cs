using System.Numerics;

namespace Keel;

public readonly record struct ContactPoint(Vector3 Position, Vector3 Normal);

/// <summary>
/// Two solid colliders that touch, as one side sees it. Valid during the callback. Normals point away from the other
/// one: the sea floor's point up. Relative velocity is other minus own, before the contact changed them.
/// </summary>
public sealed class Contact
{
    public Collider Own { get; internal set; } = null!;
    public Collider Other { get; internal set; } = null!;
    public SceneObject OtherObject => Other.Object;
    public Body? OtherBody => Other.Body;
    public List<ContactPoint> Points { get; } = [];
    public Vector3 RelativeVelocity { get; internal set; }

    /// <summary>The own body's velocity before the contact changed it.</summary>
    public Vector3 VelocityBefore { get; internal set; }
}
