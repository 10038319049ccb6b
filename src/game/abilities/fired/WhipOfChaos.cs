/*
 * Lets the whip animation time the strokes: its shoot event switches the kill trigger on and its
 * miscFX event off again, so one use can kill in several pulses. GoOn ends the power by Age. Begin
 * sets whip as the cause of death on the shark's bite, and End takes that back.
 */
namespace Brinefang;

/// <summary>The kraken's: it lashes about with all its arms, and each stroke kills what it reaches.</summary>
public sealed class WhipOfChaos : FiredPower, IAnimEventReceiver
{
    /// <summary>Kills while it is shown.</summary>
    public SceneObject m_whipKillTrigger = null!;
    public ParticleSystem? m_whipParticle;

    /// <summary>Seconds.</summary>
    public float m_maxDuration = 3;
    public float m_animationSpeed = 2;
    public float m_soundPitch = 1;

    protected override void OnCreate() => m_whipKillTrigger.SetActive(false);

    protected override void Begin()
    {
        Shark.animControl.PlayWhip(m_animationSpeed);
        Shark.Bite.Cause.Set(this, Edible.DeathCause.Whip);
        PowerTexts.Show("IG_TEXTPULSE_KRAKEN_WHIPSOFCHAOS", 0.6f, ScreenMessage.EPresetStyle.Info);
    }

    protected override void GoOn()
    {
        if (Age >= m_maxDuration) Finish();
    }

    void IAnimEventReceiver.OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (Shark.animControl.state != AnimControl.State.whip) return;
        if (animEvent.animEvent == AnimControl.AnimEvent.shoot) Strike();
        else if (animEvent.animEvent == AnimControl.AnimEvent.miscFX) m_whipKillTrigger.SetActive(false);
    }

    void Strike()
    {
        m_whipKillTrigger.SetActive(true);
        if (m_whipParticle) m_whipParticle.Play();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_whip, 1, m_soundPitch);
    }

    protected override void End()
    {
        // The time can run out between the two events, which would leave the trigger on.
        m_whipKillTrigger.SetActive(false);
        Shark.Bite.Cause.TakeBack(this);
        // A rush that is still on gets its own animation instead of the usual swimming.
        if (Shark.GoldRush.IsGoldRush && !Shark.isDead) Shark.animControl.PlaySaw();
        else SwimOn();
    }
}
