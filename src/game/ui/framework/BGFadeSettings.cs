namespace Brinefang;

/// <summary>The tint of a background.</summary>
public class BGFadeSettings : Component
{
    public Color m_tintColor = new(0, 1, 1);
    public float m_tintAlpha = 0.5f;

    public Color Tint => m_tintColor with { A = m_tintAlpha };
}
