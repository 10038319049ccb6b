namespace Brinefang;

/// <summary>Breaks into a dance on the beach now and then, with the face to the viewer.</summary>
public class AIDancer : AISwimmer
{
    /// <summary>Seconds between two moods, and the chance that it is one for dancing.</summary>
    public float m_maxIdleTimer = 5, m_idleProbability = 0.2f;

    float m_currentIdleTimer;

    protected override float IdleYaw => 90;

    protected override void CheckIdle()
    {
        if (!IsOnBeach) return;
        m_currentIdleTimer += Clock.Delta;
        if (m_currentIdleTimer < m_maxIdleTimer) return;
        m_currentIdleTimer = 0;
        if (Rng.Value <= m_idleProbability) Perform(Mode.dance);
    }
}
