namespace Brinefang;

/// <summary>Shows each of the two arrows beside a row only while there is more that way.</summary>
public sealed class ScrollArrows : Component
{
    const float End = 0.001f;   // of the way

    public ScrollArea m_scroll = null!;
    public Button m_left = null!, m_right = null!;

    protected override void OnUpdate()
    {
        var (place, isWider) = (m_scroll.Position.X, m_scroll.Content!.Width > m_scroll.Rect.Width);
        Show(m_left, isWider && place > End, m_right);
        Show(m_right, isWider && place < 1 - End, m_left);
    }

    /// <summary>Keys that have reached the end go on at the other arrow.</summary>
    static void Show(Button arrow, bool shows, Button other)
    {
        if (!shows && arrow.IsSelected) other.Select();
        arrow.Object.SetActive(shows);
    }
}
