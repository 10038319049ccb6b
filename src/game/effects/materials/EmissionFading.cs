/*
 * Drives _EmissionIntensity on the listed renderers back and forth between the two limits while
 * Blink is on. OnUpdate ramps one way, flips m_state at the end and then ramps the other way.
 */
namespace Brinefang;

/// <summary>Lets models glow and dim in turns.</summary>
public class EmissionFading : Component
{
    public enum EGlowState
    {
        GlowUp, GlowDown,
    }

    public MeshRenderer[] m_renderer = [];
    public float m_minIntensity, m_maxIntensity = 1;

    /// <summary>Seconds from one to the other.</summary>
    public float m_fadeMaxTime = 0.2f;

    EGlowState m_state;
    float m_fadeCurrentTime;
    bool m_blink;

    [Authored]
    public bool Blink
    {
        get => m_blink;
        set
        {
            m_blink = value;
            // Only the glow goes to 0. m_state and m_fadeCurrentTime stay, so the next blink
            // resumes where this one broke off.
            if (!value) Show(0);
        }
    }

    protected override void OnStart() => Show(0);

    protected override void OnUpdate()
    {
        if (!m_blink) return;
        var (from, to) = m_state == EGlowState.GlowUp ? (m_minIntensity, m_maxIntensity) : (m_maxIntensity, m_minIntensity);
        Show(Maths.Lerp(from, to, m_fadeCurrentTime / m_fadeMaxTime));
        var ended = m_fadeCurrentTime >= m_fadeMaxTime;
        // Time beyond m_fadeMaxTime is dropped, so a turn lasts up to a frame longer than set.
        m_fadeCurrentTime = ended ? 0 : m_fadeCurrentTime + Clock.Delta;
        if (ended) m_state = m_state == EGlowState.GlowUp ? EGlowState.GlowDown : EGlowState.GlowUp;
    }

    void Show(float intensity)
    {
        foreach (var renderer in m_renderer) renderer.Material.Values.Set("_EmissionIntensity", intensity);
    }
}
