namespace Brinefang;

/// <summary>A hull that can keep its bow on something while it moves another way.</summary>
public sealed class SubMovementControl : MovementControl
{
    public Vector3 aimingDirection { get; set; } = Vector3.UnitX;
    public bool useAimingDirection { get; set; }

    public override void RotateToPointInDirection(Vector3 dir, bool snap) => base.RotateToPointInDirection(useAimingDirection ? aimingDirection : dir, snap);
}
