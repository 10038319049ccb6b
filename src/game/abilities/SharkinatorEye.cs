/*
 * Counts a random wait down, plays the effect when it runs out and draws the next wait; a paused
 * game freezes the count.
 */
namespace Brinefang;

/// <summary>An eye that flashes every now and then.</summary>
public sealed class SharkinatorEye : Component
{
    public ParticleSystem m_eyeEffect = null!;

    /// <summary>Seconds.</summary>
    public float m_minRandTime = 1, m_maxRandTime = 5;

    float timeLeft;

    /// <summary>
    /// Without this first draw the wait would be 0 and the eye would flash on its first update.
    /// </summary>
    protected override void OnStart() => timeLeft = Rng.Range(m_minRandTime, m_maxRandTime);

    protected override void OnUpdate()
    {
        if (App.paused) return;
        timeLeft -= Clock.Delta;
        if (timeLeft > 0) return;
        timeLeft = Rng.Range(m_minRandTime, m_maxRandTime);
        m_eyeEffect.Play();
    }
}
