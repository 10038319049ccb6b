/*
 * Replaces the requested heading with aimingDirection while the attack clip plays, so that a
 * shooting diver can swim one way and face another.
 */
namespace Brinefang;

/// <summary>Looks along its aim while it shoots.</summary>
public sealed class DiverSpearGunMovementControl : FishMovementControl
{
    public Vector3 aimingDirection { get; set; } = Vector3.UnitX;

    public override void RotateToPointInDirection(Vector3 dir, bool snap) =>
        base.RotateToPointInDirection(m_animControl && m_animControl.state == AnimControl.State.attack ? aimingDirection : dir, snap);
}
