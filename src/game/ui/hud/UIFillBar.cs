/*
 * Shows a value as its share of m_maxValue and can size the bar to that maximum.
 */
namespace Brinefang;

/// <summary>An image that fills, on a background that is a little larger.</summary>
public class UIFillBar : Component
{
    public Image m_fill = null!, m_background = null!;
    public float m_bgOffsetX = 13, m_bgOffsetY, m_maxWidth = 1780;
    public float m_maxValue = 1;

    float m_currentValue, m_minWidthFill;

    public float Value { get => m_currentValue; set { m_currentValue = value; SetFill(value / m_maxValue); } }
    /// <summary>
    /// The fill stays as it was until Value is set again.
    /// </summary>
    public float MaxValue { set => m_maxValue = value; }

    protected override void OnCreate() => m_minWidthFill = m_fill.Rect.Width;

    public void SetFill(float fill) => m_fill.FillAmount = fill;

    public void SetBarSize(float size)
    {
        m_fill.Rect.Width = size;
        m_background.Rect.Size = new Vector2(size + m_bgOffsetX, m_background.Rect.Height + m_bgOffsetY);
    }

    /// <summary>
    /// One unit per point: a maximum of 2500 gives 1780. Clamp throws if the fill's first width
    /// exceeds m_maxWidth.
    /// </summary>
    public void CalculateWidth() => SetBarSize(Math.Clamp(m_maxValue, m_minWidthFill, m_maxWidth));
}
