/*
 * Charges for m_loadingTime, sets off an explosion and finishes once that object is gone. Begin
 * holds the shark still and starts sound and particles; GoOn waits first for Age and then for what
 * Explode created. The hold therefore lasts through the burst, and End releases it.
 */
namespace Brinefang;

/// <summary>The luminite's: it stands still and gathers light, then bursts and kills all around it.</summary>
public sealed class HeartBeatAbility : FiredPower
{
    public enum EStates { None, Loading, Explode }

    /// <summary>Seconds.</summary>
    public float m_loadingTime = 2.8f;
    public MineExplosion m_explosionPrefab = null!;
    public ParticleSystem? m_explosionParticle, m_chargeParticle;
    public SoundSource? m_chargeSound;

    MineExplosion? m_currentExplosion;

    public EStates m_state { get; private set; }

    protected override void Begin()
    {
        m_state = EStates.Loading;
        Shark.Holds.Still.Take(this);
        Shark.animControl.PlaySimpleOneShot(AnimControl.State.shoot, Shark.Shore.isBeached ? AnimControl.AnimID.custom5 : AnimControl.AnimID.custom4);
        Signals.PlayFrom(m_chargeSound, SoundPlayer.SoundEffect.sfx_luminite_charge);
        // For a loading time of 2.8 a clip of 5.6 seconds gets the pitch 2, and so ends with the
        // burst.
        if (m_chargeSound && m_chargeSound.Clip is { } clip) m_chargeSound.Pitch = clip.Length / m_loadingTime;   // it swells until the burst
        if (m_chargeParticle) m_chargeParticle.Play();
    }

    protected override void GoOn()
    {
        if (m_state == EStates.Loading && Age > m_loadingTime) Explode();
        else if (m_state == EStates.Explode && !m_currentExplosion) Finish();
    }

    void Explode()
    {
        m_state = EStates.Explode;
        StopCharging();
        if (m_explosionParticle) m_explosionParticle.Play();
        m_currentExplosion = m_explosionPrefab.Object.Instantiate(position: Shark.position).Get<MineExplosion>()!;
        m_currentExplosion.m_deathCause = Edible.DeathCause.HeartBeat;
        m_currentExplosion.Configure(damagePlayer: false, damageEdibles: true);
    }

    void StopCharging()
    {
        Signals.Silence(m_chargeSound);
        if (m_chargeParticle) m_chargeParticle.Stop();
    }

    /// <summary>
    /// Comes during loading, too, if SetAbility turns the power off, so it must stop the charging
    /// itself; after a burst that is a repeat.
    /// </summary>
    protected override void End()
    {
        m_state = EStates.None;
        StopCharging();
        Shark.Holds.Still.Release(this);
        SwimOn();
    }
}
