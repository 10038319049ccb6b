/*
 * Makes the shark bite all, unshaken and unflinching, for as long as the boost lasts. Those three
 * claims are taken in this object's name, so End has to release each one that Begin takes.
 */
namespace Brinefang;

/// <summary>The evolved mosasaur's boost: it spins in scales of steel, and nothing that it touches survives.</summary>
public sealed class SteelScalesAbility : HeldPower
{
    public ParticleSystem? m_twirlVFX;

    protected override void Begin()
    {
        Shark.Bite.BitesAll.Take(this);
        Shark.Bite.NeverShakes.Take(this);
        Shark.Wounds.NeverFlinches.Take(this);
        PowerTexts.Shout("IG_TEXTPULSE_SHARKNAME_STEELSCALES", 0.5f);
        if (m_twirlVFX) m_twirlVFX.Play();
        if (m_changeSkin) m_changeSkin.StartBlendTextures(inverse: false);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_steel_scale);
        Shark.animControl.PlaySimpleLoop(AnimControl.State.swim, AnimControl.AnimID.custom0);
    }

    /// <summary>
    /// Nothing to renew: what Begin starts lasts until End.
    /// </summary>
    protected override void GoOn() { }

    protected override void End()
    {
        Shark.Bite.BitesAll.Release(this);
        Shark.Bite.NeverShakes.Release(this);
        Shark.Wounds.NeverFlinches.Release(this);
        if (m_twirlVFX) m_twirlVFX.Stop();
        if (m_changeSkin) m_changeSkin.StartBlendTextures(inverse: true);
        // The power can also end on a dead shark, whose clip must not give way to swimming.
        if (!Shark.isDead) Shark.animControl.PlaySwim(0);
    }
}
