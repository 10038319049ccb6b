namespace Brinefang;

/// <summary>A photo on the line of the camera's room: a head and two lines, or what such a photo is for.</summary>
public sealed class HeadPhoto : Component
{
    public HeadView m_head = null!;
    public Label m_title = null!, m_text = null!;
    public SceneObject m_empty = null!;

    /// <summary>Something can be done here.</summary>
    public SceneObject m_glow = null!;

    public void Show(CameraHeadConfig? head, int level, string title, string text, bool glows = false)
    {
        m_head.Object.SetActive(head is not null);
        m_empty.SetActive(head is null);
        if (head is not null) m_head.Show(head, level);
        (m_title.Text, m_text.Text) = (title, text);
        m_glow.SetActive(glows);
    }
}
