namespace Brinefang;

/// <summary>Floats above nets, cages and creatures and shows the damage done to them. It stays upright and at one height.</summary>
public class UIHudHealthBar : Component
{
    const float Seconds = 0.2f;

    public UiRect m_fillRect = null!;

    float m_maxWidth, m_healthBarY;
    Label? m_title;
    Tween? m_heathBarTween;

    protected override void OnCreate()
    {
        m_maxWidth = m_fillRect.Width;
        m_title = GetInChildren<Label>();
        if (m_title) m_title.Object.SetActive(false);
    }

    protected override void OnStart() => m_healthBarY = Transform.LocalPosition.Y;

    /// <summary>`current`: what is lost.</summary>
    public void SetHealth(float current, float max)
    {
        m_heathBarTween?.Kill();
        m_heathBarTween = Tween.To(this, () => m_fillRect.Width, width => m_fillRect.Width = width, (1 - current / max) * m_maxWidth, Seconds);
    }

    public void SetTitle(string text)
    {
        if (m_title) m_title.Text = text;
    }

    protected override void OnUpdate()
    {
        Transform.LocalPosition = Transform.LocalPosition with { Y = m_healthBarY };
        Transform.Rotation = Quaternion.Identity;
    }
}
