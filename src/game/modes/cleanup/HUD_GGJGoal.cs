namespace Brinefang;

/// <summary>A reward on the bar of the clean-up.</summary>
public sealed class HUD_GGJGoal : Component
{
    public SceneObject m_tick = null!;
    public TweenAnimation m_pulse = null!;

    /// <summary>It is open, and pulses if that is new.</summary>
    public void SetGivenGGJ(bool isNew)
    {
        if (m_tick.ActiveSelf) return;
        m_tick.SetActive(true);
        if (isNew) m_pulse.Play();
    }
}
