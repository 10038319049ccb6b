/*
 * Roars in two stages. Roar starts the clip and resets the timer; the stun waits for the shoot
 * event of an animation, which reaches OnAnimEvent and there plays the effects and strikes the
 * fish in range. The start of a boost sets off the first roar, and OnUpdate the later ones while
 * it lasts.
 */
namespace Brinefang;

/// <summary>The evolved tiger's: it roars as it boosts, and again as long as it does, and fish around it freeze with fear.</summary>
public sealed class FearRoar : SharkPart, IAnimEventReceiver
{
    public float m_fearRadius = 8;

    /// <summary>Seconds.</summary>
    public float m_TimeToNextRoar = 4, m_stunTime = 2;
    public SceneObject? m_effectPrefab;
    public ParticleSystem? m_roarVfx;

    readonly List<Collider> found = [];
    float m_currentTime;

    protected override void OnStart() => Shark.Boost.Began += Roar;

    public void Roar()
    {
        if (Shark.isDead || Shark.animControl.state == AnimControl.State.roar) return;
        // Reset by the first roar too, so time left over from an earlier boost can't bring the
        // second one early.
        m_currentTime = 0;
        Shark.animControl.PlaySimpleOneShot(AnimControl.State.shoot, AnimControl.AnimID.custom0);
        Shark.animControl.SetLocalRateScale(1.3f);
        PowerTexts.Show("IG_TEXTPULSE_SHARKHAN_STUNGROWL", 0.6f);
    }

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead || !Shark.Boost.isBoosting) return;
        m_currentTime += Clock.Delta;
        if (m_currentTime >= m_TimeToNextRoar) Roar();
    }

    void IAnimEventReceiver.OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (animEvent.animEvent != AnimControl.AnimEvent.shoot) return;
        if (m_roarVfx) m_roarVfx.Play();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_sharkhan_roar);
        // The reach grows with the shark: 8 at a scale of 1.5 makes 12 units.
        Physics.OverlapSphere(Shark.position, m_fearRadius * Shark.Transform.LocalScale.X, found, GameLogic.layerBitFish);
        foreach (var collider in found)
        {
            if (collider.Object.Get<Edible>() is not { } prey || !prey.CanBeBitten() || collider.Object.Get<AIGenericFish>() is not { } fish) continue;
            fish.OnLaserStun(m_stunTime);
            StunStars.Show(m_effectPrefab, m_stunTime, prey);
        }
    }
}
