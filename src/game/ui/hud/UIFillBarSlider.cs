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
