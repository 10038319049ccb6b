/*
 * Draws a gate from one number, 0 for closed and 1 for open. Show starts a tween that takes its
 * start from GetStartValue and writes each step through Output, which scales particles, spin and
 * alpha. OnCreate records the authored values as those of a fully open gate, so it has to run
 * before Show. The lamps and the ticket texture are switched apart from that number.
 */
namespace Brinefang;

/// <summary>What is seen of a gate: a whirl that grows as it opens, bubbles, and lamps that count the time until it does.</summary>
public sealed class GateLook : Component, FloatTweenOutput.IFloatTweenOutputHelper
{
    const float SecondsToOpen = 5;
    const float OpenAlpha = 0.75f;

    public MeshRenderer[] m_cooldownIndicators = [];
    public Material? m_cooldownIndicatorOffMaterial, m_cooldownIndicatorOnMaterial;
    public ParticleSystem m_bubbleParticles = null!;
    public SpinTransform m_bubblesSpinner = null!;
    public SpinTransform[] m_portalSpinners = [];
    public MeshRenderer m_portalWormhole = null!;

    /// <summary>Later ones are drawn on top. They show whether a ticket opens the gate.</summary>
    public MeshRenderer[] m_renderersToOffset = [];
    public Texture? m_originalPortalTexture, m_ticketPortalTexture;

    float m_portalAnimationAmount;
    float m_initialParticlesEmissionRate;
    Vector3 m_initialBubbleSpinAmount;
    Vector3[] m_initialPortalSpinAmounts = [];

    protected override void OnCreate()
    {
        m_initialParticlesEmissionRate = m_bubbleParticles.Rate;
        m_initialBubbleSpinAmount = m_bubblesSpinner.SpinAmount;
        m_initialPortalSpinAmounts = [.. m_portalSpinners.Select(static one => one.SpinAmount)];
        // Adds to the authored order: three renderers at 10 become 10, 11 and 12.
        for (var i = 0; i < m_renderersToOffset.Length; i++) m_renderersToOffset[i].SortOrder += i;
        // Closes the gate only after the values above are read; earlier, they would be recorded as
        // zero.
        Output(0);
    }

    /// <summary>It opens or closes within seconds; the lamps show at once which.</summary>
    public void Show(bool open)
    {
        // Starts from the present amount, so a gate that is half open closes from there without a
        // jump, still in five seconds.
        TweenFactory.ValueTo(Object, open ? 1 : 0, this, duration: SecondsToOpen).Begin();
        for (var i = 0; i < m_cooldownIndicators.Length; i++) Light(i, open);
    }

    /// <summary>
    /// The index must lie within m_cooldownIndicators.
    /// </summary>
    public void Light(int lamp, bool on) =>
        m_cooldownIndicators[lamp].SharedMaterial = on ? m_cooldownIndicatorOnMaterial : m_cooldownIndicatorOffMaterial;

    public void ShowTicket(bool opensIt)
    {
        foreach (var renderer in m_renderersToOffset)
            renderer.Material.Values.Set("_MainTex", opensIt ? m_ticketPortalTexture : m_originalPortalTexture);
    }

    public float GetStartValue() => m_portalAnimationAmount;

    /// <summary>
    /// At 0.5 bubbles and spinners run at half their authored rate and the alpha is 0.375.
    /// </summary>
    public void Output(float value)
    {
        // Kept for GetStartValue, where the next tween picks up.
        m_portalAnimationAmount = value;
        m_bubbleParticles.Emission = value > 0;
        m_bubbleParticles.Rate = m_initialParticlesEmissionRate * value;
        m_bubblesSpinner.SpinAmount = m_initialBubbleSpinAmount * value;
        for (var i = 0; i < m_portalSpinners.Length; i++)
        {
            // Paired by index with the amounts read in OnCreate, so the spinners must not be added
            // to or reordered later.
            m_portalSpinners[i].SpinAmount = m_initialPortalSpinAmounts[i] * value;
            Fade(m_portalSpinners[i].Get<MeshRenderer>()!, value);
        }
        Fade(m_portalWormhole, value);
    }

    static void Fade(MeshRenderer part, float open) => part.Material.Values.Set("_Alpha", open * OpenAlpha);
}
