/*
 * Drives the ship along its own right axis at m_speed and puts it back on the plane Z = 0 after
 * each move.
 */
namespace Brinefang;

/// <summary>A huge ship that cruises straight ahead.</summary>
public sealed class AIStarDestroyer : AICollisionBasedEntity
{
    public float m_speed = 10;
    public MovementControl m_movementControl = null!;

    protected override void Move()
    {
        m_movementControl.MoveTowardsVelocity(Transform.Right * m_speed, true, false);
        Transform.Position = Transform.Position with { Z = 0 };
    }
}
