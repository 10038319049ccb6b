namespace Brinefang;

/// <summary>A gun whose head turns to the shark, or looks about. It covers only the half of the sea on its side: above or below.</summary>
public sealed class RotatingLaserShooter : LaserShooter
{
    const float TurnRate = 7;   // share of the way a second

    /// <summary>Its z axis points to the target.</summary>
    public Transform m_toRatate = null!;

    Quaternion m_targetRotation = Quaternion.Identity;
    float m_randChangeTimer = 5, m_nextRandChange;   // seconds
    bool upwards;

    protected override void OnStart()
    {
        base.OnStart();
        upwards = m_toRatate.Position.Y > Util.GetRootPrefab(Transform).Position.Y;
    }

    protected override bool CalculateCanAttackTarget() =>
        base.CalculateCanAttackTarget() && (upwards ? m_directionToTarget.Y >= 0 : m_directionToTarget.Y <= 0);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (App.paused) return;
        if (m_canAttackTarget) LookAlong(m_directionToTarget);
        else LookAbout();
        m_toRatate.Rotation = Quaternion.Slerp(m_toRatate.Rotation, m_targetRotation, MathF.Min(TurnRate * Clock.Delta, 1));
    }

    void LookAlong(Vector3 direction) => m_targetRotation = Maths.LookRotation(direction, Vector3.UnitY);

    void LookAbout()
    {
        m_randChangeTimer += Clock.Delta;
        if (m_randChangeTimer < m_nextRandChange) return;
        (m_randChangeTimer, m_nextRandChange) = (0, Util.RandRange(1f, 5f));
        var height = Util.Rand01();
        LookAlong(new Vector3(Util.RandMinus1To1(), upwards ? height : -height, Util.RandMinus1To1()));
    }
}
