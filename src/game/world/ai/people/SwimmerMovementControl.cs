namespace Brinefang;

/// <summary>Moves people to the left and right, and holds them at a height: on the water, or with their feet on the ground.</summary>
public sealed class SwimmerMovementControl : MovementControl
{
    const float FallFrom = 0.1f;    // units above the wanted height
    const float TurnedWithin = 2.5f;   // degrees

    float m_fixedY, m_fallSpeed;
    bool m_snapY;

    protected override void OnUpdate()
    {
        if (!App.paused) canApplyUpdate = true;
    }

    public void MoveTowardsXPos(float px)
    {
        var x = m_transform.Position.X;
        var speed = m_movementSpeed * m_movementSpeedScaleModifier * (GameLogic.ms_player.IsWolf ? m_movementSpeedScalerWolf : 1);
        var distance = MathF.Abs(px - x);
        if (distance > 0 && distance < m_slowDistance) speed *= distance / m_slowDistance;
        MoveTowardsXVel(px < x ? -speed : speed);
    }

    public void MoveTowardsXVel(float vx)
    {
        if (!m_rigidbody) return;
        var speed = Util.MoveTowardsWithDamping(m_rigidbody.Velocity.X, vx, Clock.Delta * 256, 8, 0.125f);
        m_setMovementVelocity = new Vector3(speed, m_fallSpeed, 0);
        RotateToYawAngle(speed >= 0 ? 0 : 180);
    }

    /// <summary>Falls to it from above, and rises to it from below.</summary>
    public void MoveTowardsYPos(float py)
    {
        var y = m_transform.Position.Y;
        m_snapY = y <= py + FallFrom;
        m_fallSpeed = m_snapY ? 0 : m_fallSpeed + Clock.Delta * Physics.Gravity.Y;
        if (m_snapY) m_fixedY = Util.MoveTowardsWithDamping(y, py, Clock.Delta * 256, 8, 0.125f);
    }

    public void RotateToLeftRightDir(bool right) => RotateToYawAngle(right ? 0 : 180);

    public void RotateToYawAngle(float desiredYaw)
    {
        var wanted = Maths.AngleAxis(desiredYaw, Vector3.UnitY);
        var now = m_transform.Rotation;
        m_transform.Rotation = Maths.Angle(now, wanted) <= TurnedWithin ? wanted : Quaternion.Slerp(now, wanted, Clock.Delta * 5);
    }

    public void SnapStop() => m_setMovementVelocity = new Vector3(0, m_fallSpeed, 0);

    public override void ApplyUpdate()
    {
        m_setAngularVelocity = Vector3.Zero;
        base.ApplyUpdate();
        if (m_snapY && m_transform.Position.Y != m_fixedY) m_transform.Position = m_transform.Position with { Y = m_fixedY };
    }

    /// <summary>It holds no height any more.</summary>
    public void OnVortexStun() => m_snapY = false;
}
