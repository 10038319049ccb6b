namespace Brinefang;

/// <summary>Rides the water under forces: it bobs, drives to a speed, and has no grip in the air.</summary>
public class JetSkiMovementControl : MovementControl
{
    const float ThrustHeight = 1;   // units above the water at which the engine loses it

    public float m_gravityScale = 0.5f;
    public float m_buoyancy = 50, m_buoyancyMaxDepth = 2;

    /// <summary>Degrees of the swell a second, and its height.</summary>
    public float m_bobbingRate = 263, m_bobbingRange = 0.6f;
    public float m_maxDrivingForce = 10;

    /// <summary>So near to its speed it drives less.</summary>
    public float m_slowRange = 1;
    public float m_dragAir, m_dragWater = 0.1f;

    float m_bobbingPhase, m_drivingForce, m_yaw;

    protected override void OnUpdate()
    {
        if (App.paused || !m_rigidbody) return;
        m_bobbingPhase = Util.FixAngleDegrees(m_bobbingPhase + Clock.Delta * m_bobbingRate);
        var level = m_transform.Position.Y + MathF.Sin(m_bobbingPhase * Maths.Radians) * m_bobbingRange;
        var push = SeaPhysics.Acceleration(level, m_rigidbody.Velocity, m_buoyancy, m_buoyancyMaxDepth, m_gravityScale, m_dragWater, m_dragAir);
        m_rigidbody.AddForce(push + new Vector3(m_drivingForce, Lift(level), 0), ForceMode.Acceleration);
        m_drivingForce = 0;   // stunned or in ice nobody asks for more
        canApplyUpdate = true;
    }

    /// <summary>What else pushes it up, units a second squared.</summary>
    protected virtual float Lift(float level) => 0;

    public virtual void MoveTowardsVelocityX(float vx)
    {
        if (!m_rigidbody) return;
        m_yaw = Util.MoveTowardsAngleDegreesWithDamping(m_yaw, vx >= 0 ? 0 : 180, Clock.Delta * 150, 20, 0.125f);
        var lag = vx - m_rigidbody.Velocity.X;
        m_drivingForce = m_transform.Position.Y <= ThrustHeight ? m_maxDrivingForce * Math.Clamp(lag / m_slowRange, -1, 1) : 0;
    }

    public override void ApplyUpdate() => m_transform.Rotation = Maths.AngleAxis(m_yaw, Vector3.UnitY);
}
