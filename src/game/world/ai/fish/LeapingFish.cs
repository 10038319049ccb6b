namespace Brinefang;

/// <summary>Flees by leaping out of the water, with a trail of bubbles.</summary>
public abstract class LeapingFish : AIGenericFish
{
    /// <summary>Height above the surface at which it aims.</summary>
    const float LeapHeight = 4;

    public ParticleSystem? m_bubbleEmitter;

    protected override void OnStart()
    {
        base.OnStart();
        if (App.LowOrMediumDevice) m_bubbleEmitter = null;
        BlowBubbles(false);
        if (m_edible) m_edible.Look.SetModelRenderersEarly();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        base.OnUpdate();
        BlowBubbles(m_state == State.evade);
    }

    void BlowBubbles(bool on)
    {
        if (m_bubbleEmitter) m_bubbleEmitter.Emission = on;
    }

    protected override void UpdateEvade()
    {
        if (HasTarget && m_movementControl) m_movementControl.MoveTowardsPoint(EscapePoint() with { Y = LeapHeight }, false, false);
        if (!HasTarget || m_stateTime > m_evadeTimeout || Transform.Position.Y > 0) SetStateWander();
    }
}
