namespace Brinefang;

/// <summary>Rolls upwards by itself, rests at the end and begins anew. A finger on it holds it.</summary>
public class Menu_Credits : Component, IPointerDown, IPointerUp
{
    const float SpeedGain = 3, AtEnd = 0.01f;   // units a second more in each frame; share of the way

    /// <summary>Units a second.</summary>
    public float m_speed = 20;

    /// <summary>Seconds.</summary>
    public float m_startDelay = 1;

    ScrollArea m_scrollRect = null!;
    float m_currentSpeed, m_startTimer;
    bool m_scrollReachedEnd, held;

    protected override void OnStart() => m_scrollRect = GetInParents<ScrollArea>()!;

    public void OnPointerDown(PointerEvent e) => held = true;
    public void OnPointerUp(PointerEvent e) => held = false;

    protected override void OnUpdate()
    {
        if (held || m_scrollRect.Dragging) return;
        m_scrollRect.Scroll(m_currentSpeed * Clock.RealDelta);
        if (!m_scrollReachedEnd && m_scrollRect.Position.Y <= AtEnd) (m_scrollReachedEnd, m_currentSpeed, m_startTimer) = (true, 0, 0);
        if (m_startTimer < m_startDelay) m_startTimer += Clock.RealDelta;
        else if (m_scrollReachedEnd)
        {
            (m_scrollReachedEnd, m_startTimer) = (false, 0);
            m_scrollRect.Position = new(0, 1);
        }
        else m_currentSpeed = MathF.Min(m_currentSpeed + SpeedGain, m_speed);
    }
}
