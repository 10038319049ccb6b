namespace Brinefang;

/// <summary>For people who float upright: they can look anywhere while they move, or stay.</summary>
public sealed class CageDiverMovementControl : MovementControl
{
    /// <summary>Faces its aim, wherever it swims.</summary>
    public bool lockedOn { get; set; }
    public Vector3 aimingDirection { get; set; } = Vector3.UnitX;
    public bool RotatesToMovement { get => m_rotateToMovementDirection; set => m_rotateToMovementDirection = value; }

    public override void RotateToPointInDirection(Vector3 dir, bool snap) => base.RotateToPointInDirection(lockedOn ? aimingDirection : dir, snap);

    public void RotateToPointInDirection3D(Vector3 dir) =>
        m_setAngularVelocity = Util.GetAngularVelocityForRotationBlend(m_transform.Rotation,
            Maths.FromTo(Vector3.UnitX, Maths.Normalized(dir)), m_rotBlendSpeed, 20);
}
