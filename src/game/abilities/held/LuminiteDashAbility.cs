namespace Brinefang;

/// <summary>The luminite's boost is a burst of speed, in which its horn is a blade that cuts all it touches.</summary>
public sealed class LuminiteDashAbility : HeldPower
{
    /// <summary>Factors on its boosted speed: at the start, and after a second.</summary>
    public float m_maxSpeedMultiplier = 2.5f, m_minSpeedMultiplier = 1;
    public ParticleSystem? m_fastParticle;

    /// <summary>Seconds in which it gathers itself, still standing, and the burst with which it then starts.</summary>
    public float m_startDashTime;
    public ParticleSystem? m_dashParticle;

    float m_timer;

    public float Speed => !IsOn ? 1 : m_timer < 0 ? 0 : Maths.Lerp(m_maxSpeedMultiplier, m_minSpeedMultiplier, Math.Clamp(m_timer, 0, 1));

    /// <summary>Neither from standing nor in a gold rush.</summary>
    protected override bool CanBegin() => Shark.velocity != Vector3.Zero && !Shark.GoldRush.IsGoldRush;

    protected override void Begin()
    {
        m_timer = -m_startDashTime;
        Shark.Bite.BitesAll.Take(this);
        Shark.Bite.NeverShakes.Take(this);
        Shark.Wounds.NeverFlinches.Take(this);
        Shark.Bite.Cause.Set(this, Edible.DeathCause.HornBlade);
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_luminite_boost);
        PowerTexts.Show("IG_TEXTPULSE_LUMINITE_HORNBLADE", 0.4f, ScreenMessage.EPresetStyle.Info);
        Glow(1.5f);
        if (m_fastParticle) m_fastParticle.Play();
    }

    protected override void GoOn()
    {
        var gathered = m_timer < 0;
        m_timer += Clock.Delta;
        if (gathered && m_timer >= 0 && m_dashParticle) m_dashParticle.Play();
        Shark.Factors.Speed.Set(this, Speed);
    }

    protected override void End()
    {
        Shark.Factors.Speed.TakeBack(this);
        Shark.Bite.BitesAll.Release(this);
        Shark.Bite.NeverShakes.Release(this);
        Shark.Wounds.NeverFlinches.Release(this);
        Shark.Bite.Cause.TakeBack(this);
        Glow(0);
        if (m_fastParticle) m_fastParticle.Stop();
    }

    static void Glow(float intensity)
    {
        if (Shark.GetInChildren<Model>() is { } body) body.Material.Values.Set("_EmissionIntensity", intensity);
    }
}
