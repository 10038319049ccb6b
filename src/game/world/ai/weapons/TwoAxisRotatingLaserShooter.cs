namespace Brinefang;

/// <summary>A gun on a base that turns, with a barrel that rises and sinks. Nothing blocks its view.</summary>
public sealed class TwoAxisRotatingLaserShooter : LaserShooter
{
    const float turretRotationSpeed = 200;   // degrees a second
    const float AimRate = 5;                 // share of the way a second

    /// <summary>The barrel's z axis points to the target while the base stands at 0 and the target is to the right.</summary>
    public Transform m_transBase = null!, m_transBarrel = null!;

    /// <summary>Degrees that it has turned from the viewer for each unit that the target is aside.</summary>
    public float m_yawForUnit = 5;

    float m_oldYaw, m_oldPitch;
    float m_inactiveTimer, m_inactiveDestPitch, m_inactiveDestYaw;

    protected override void UpdateStateActive()
    {
        var could = m_canAttackTarget;
        LookForTarget();
        if (could && !m_canAttackTarget) m_inactiveTimer = m_inactiveDestPitch = m_inactiveDestYaw = 0;
        if (!m_canAttackTarget) LookAbout();
        else
        {
            Aim(player.position);
            if (IsLoaded()) Shoot();
        }
    }

    void Aim(Vector3 target)
    {
        var right = target.X > m_transBase.Position.X;
        var way = Maths.Normalized(target - m_transBarrel.Position);
        var angle = MathF.Acos(Math.Clamp(-way.X, -1, 1)) * Maths.Degrees;   // from the left
        var pitch = way.Y < 0 ? right ? 180 - angle : angle - 360 : right ? angle - 180 : 360 - angle;
        m_oldPitch += Util.FixAnglePlusMinusDegrees(pitch - m_oldPitch) * MathF.Min(AimRate * Clock.Delta, 1);
        TurnTo(Math.Clamp((target.X - m_transBase.Position.X) * m_yawForUnit, -90, 90) - 90);
    }

    void LookAbout()
    {
        if (Clock.Delta <= 0) return;
        m_inactiveTimer -= Clock.Delta;
        if (m_inactiveTimer <= 0)
        {
            m_inactiveTimer = Util.RandRange(0.9f, 2);
            (m_inactiveDestPitch, m_inactiveDestYaw) = (Util.RandRange(-40f, 40f), Util.RandRange(-180f, 180f));
        }
        m_oldPitch += Step(m_inactiveDestPitch - m_oldPitch);
        TurnTo(m_inactiveDestYaw);
    }

    void TurnTo(float yaw)
    {
        m_oldYaw += Step(yaw - m_oldYaw);
        m_transBase.LocalRotation = Maths.AngleAxis(m_oldYaw, Vector3.UnitY);
        m_transBarrel.LocalRotation = Maths.AngleAxis(m_oldPitch, Vector3.UnitX);
    }

    static float Step(float way)
    {
        var most = turretRotationSpeed * Clock.Delta;
        return Math.Clamp(Util.FixAnglePlusMinusDegrees(way), -most, most);
    }
}
