namespace Brinefang;

/// <summary>Colours the glow of a shark by its health. A clear colour leaves it as it is painted.</summary>
public class Luminiscence : Component
{
    public Color m_colorHigh = new(0, 0, 1), m_colorMedium = new(1, 0.92f, 0.016f), m_colorLow = new(1, 0, 0);
    public MeshRenderer m_renderer = null!;

    /// <summary>Seconds from one colour to the next.</summary>
    public float m_transitionTime = 0.3f;

    Player m_player = null!;
    Color m_currentColor, m_newColor;
    float m_currentTime;
    bool m_isInTransition;

    protected override void OnCreate()
    {
        m_player = Get<Player>()!;
        Show(m_currentColor = m_newColor = m_colorHigh);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var wanted = ColorOf(m_player.healthPower / m_player.healthPowerMax);
        if (wanted != m_newColor) Begin(wanted);
        if (m_isInTransition) Blend();
    }

    Color ColorOf(float health) => health <= 0.25f ? m_colorLow : health <= 0.5f ? m_colorMedium : m_colorHigh;

    /// <summary>One that still runs jumps to its end.</summary>
    void Begin(Color next)
    {
        (m_currentColor, m_newColor) = (m_newColor, next);
        (m_currentTime, m_isInTransition) = (0, true);
    }

    void Blend()
    {
        m_currentTime += Clock.Delta;
        Show(Color.Lerp(m_currentColor, m_newColor, MathF.Min(m_currentTime / m_transitionTime, 1)));
        if (m_currentTime < m_transitionTime) return;
        (m_currentColor, m_isInTransition) = (m_newColor, false);
    }

    void Show(Color color) => m_renderer.Material.Values.Set("_ColorR", color);
}
