namespace Brinefang;

/// <summary>Lets a graphic fade out and in again, without end.</summary>
public class FadeTween : Component
{
    /// <summary>Seconds before it begins, and of one way.</summary>
    public float m_delay, m_duration = 1;

    Graphic m_view = null!;
    float m_timer;
    bool m_reverse;

    protected override void OnCreate() => m_view = Get<Graphic>()!;

    protected override void OnUpdate()
    {
        m_delay -= Clock.Delta;
        if (m_delay > 0) return;
        m_timer += Clock.Delta;
        var left = m_duration - m_timer;   // seconds serve as alpha
        m_view.Color = m_view.Color with { A = m_reverse ? 1 - left : left };
        if (m_timer < m_duration) return;
        m_timer = 0;
        m_reverse = !m_reverse;
    }
}
