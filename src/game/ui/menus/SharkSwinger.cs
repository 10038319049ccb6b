namespace Brinefang;

/// <summary>Sways about the x axis, each in its own time.</summary>
public sealed class SharkSwinger : Component
{
    public float m_rotRange = 5, m_baseRotRate = 150;   // degrees, and degrees of the swing a second

    Vector3 m_initRot;
    float m_rotPhase, m_rotRate;

    protected override void OnStart()
    {
        m_initRot = Transform.LocalEuler;
        m_rotPhase = Util.RandAngleDegrees();
        m_rotRate = m_baseRotRate * Rng.Range(0.9f, 1.1f);
    }

    protected override void OnUpdate()
    {
        Transform.LocalEuler = m_initRot with { X = m_initRot.X + MathF.Sin(m_rotPhase * Maths.Radians) * m_rotRange };
        m_rotPhase = Util.FixAngleDegrees(m_rotPhase + Clock.Delta * m_rotRate);
    }
}
