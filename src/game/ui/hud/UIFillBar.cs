namespace Brinefang;

/// <summary>A slider that is the wider, the more it can hold.</summary>
public class UIFillBarSlider : Component
{
    public Slider m_slider = null!;

    /// <summary>Widths in units, and the size at which it is widest.</summary>
    public float m_minWidth = 279, m_maxWidth = 964, m_maxValue = 650;

    public float Value { get => m_slider.Value; set => m_slider.Value = value; }

    public void SetSize(float size) => m_slider.Rect.Width = m_minWidth + (m_maxWidth - m_minWidth) * Math.Clamp(size / m_maxValue, 0, 1);
    public void SetMaxValue(float value) => m_slider.Max = value;
}

/// <summary>An image that fills, on a background that is a little larger.</summary>
public class UIFillBar : Component
{
    public Image m_fill = null!, m_background = null!;
    public float m_bgOffsetX = 13, m_bgOffsetY, m_maxWidth = 1780;
    public float m_maxValue = 1;

    float m_currentValue, m_minWidthFill;

    public float Value { get => m_currentValue; set { m_currentValue = value; SetFill(value / m_maxValue); } }
    public float MaxValue { set => m_maxValue = value; }

    protected override void OnCreate() => m_minWidthFill = m_fill.Rect.Width;

    public void SetFill(float fill) => m_fill.FillAmount = fill;

    public void SetBarSize(float size)
    {
        m_fill.Rect.Width = size;
        m_background.Rect.Size = new Vector2(size + m_bgOffsetX, m_background.Rect.Height + m_bgOffsetY);
    }

    public void CalculateWidth() => SetBarSize(Math.Clamp(m_maxValue, m_minWidthFill, m_maxWidth));
}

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

    /// <summary>The fill covers what is lost.</summary>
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
