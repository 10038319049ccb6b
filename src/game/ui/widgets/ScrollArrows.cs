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
        Show(m_left.Object, isWider && place > End, m_right.Object);
        Show(m_right.Object, isWider && place < 1 - End, m_left.Object);
    }

    /// <summary>Keys that have reached the end go on at the other arrow: one press too many does nothing else.</summary>
    public static void Show(SceneObject arrow, bool shows, SceneObject other)
    {
        if (!shows && GUIRoot.Instance.Selected == arrow) GUIRoot.Instance.Selected = other;
        arrow.SetActive(shows);
    }
}
