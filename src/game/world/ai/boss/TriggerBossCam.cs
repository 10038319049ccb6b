namespace Brinefang;

/// <summary>Has the camera frame its object while the shark is near.</summary>
public sealed class TriggerBossCam : Component
{
    /// <summary>Where the framing begins, and where it is full; from its creation on they are squares.</summary>
    public float m_startDistance = 25, m_endDistance = 15;

    /// <summary>Its death ends the framing.</summary>
    public AI? m_targetAI;

    public float StartDistance { get => m_startDistance; set => m_startDistance = value; }
    public float EndDistance { get => m_endDistance; set => m_endDistance = value; }
    public AI? TargetAi { get => m_targetAI; set => m_targetAI = value; }

    protected override void OnCreate()
    {
        m_startDistance *= m_startDistance;
        m_endDistance *= m_endDistance;
    }

    protected override void OnUpdate()
    {
        var camera = GameLogic.ms_gameCamera;
        if (camera && !(m_targetAI && m_targetAI.state == AI.State.die)) camera.Bosses.CheckBossCam(Transform, m_startDistance, m_endDistance);
    }
}
