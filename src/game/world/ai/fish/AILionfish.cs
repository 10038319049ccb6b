/*
 * A failed bite raises the spines, starts m_spikeTimer and hurts the biter, while OnUpdate counts
 * the timer down and lowers the spines once, in the frame in which it runs out.
 */
namespace Brinefang;

/// <summary>Raises its spines against a bite that fails.</summary>
public class AILionfish : AIGenericFish
{
    /// <summary>Seconds with the spines up.</summary>
    public float m_spikeTime = 2;

    LionfishAnimControl? m_lionfishAnimControl;
    SoundSource m_audioSource = null!;
    float m_spikeTimer;

    protected override void OnCreate() => m_audioSource = Add<SoundSource>();

    protected override void OnStart()
    {
        base.OnStart();
        m_lionfishAnimControl = Get<LionfishAnimControl>();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        base.OnUpdate();
        if (m_spikeTimer <= 0) return;
        m_spikeTimer -= Clock.Delta;
        if (m_spikeTimer <= 0) RaiseSpikes(false);
    }

    public override void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud)
    {
        RaiseSpikes(true);
        // Refilled by each failed bite: a second one after 1.5 of the 2 seconds keeps the spines
        // up for 2 more.
        m_spikeTimer = m_spikeTime;
        Attack.HurtBiter(eater, m_audioSource, SoundPlayer.SoundEffect.sfx_lion_poison);
    }

    void RaiseSpikes(bool on)
    {
        if (m_lionfishAnimControl) m_lionfishAnimControl.spikesOut = on;
    }
}
