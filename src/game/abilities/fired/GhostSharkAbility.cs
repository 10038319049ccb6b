namespace Brinefang;

/// <summary>The ghost's: others like it fly out of its mouth, one after the other, and hunt for it.</summary>
public sealed class GhostSharkAbility : FiredPower
{
    const float Interval = 0.5f;   // seconds

    /// <summary>A missile that finds its prey by itself.</summary>
    public AIHommingProyectile m_GhostSharkProjectile = null!;

    /// <summary>While it can be fired, and at each launch.</summary>
    public ParticleSystem? m_GhostSharkReadyPS, m_GhostSharkActivatePS;

    /// <summary>Of the shark's highest speed.</summary>
    public float m_ProjectileSpeedModifier = 1;
    public float m_LifeSpan = 6;   // seconds
    public int m_KillCount = 5;
    public int m_ProjectileCount = 4;

    int launched;

    /// <summary>The meter fills again at once.</summary>
    public override bool IsAbilityActive() => false;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!m_GhostSharkReadyPS || UIHudManager.Instance is not { } hud) return;
        var ready = hud.Abilities.IsAbilityAvailable();
        if (ready && !m_GhostSharkReadyPS.IsPlaying) m_GhostSharkReadyPS.Play();
        else if (!ready && m_GhostSharkReadyPS.IsPlaying) m_GhostSharkReadyPS.Stop();
    }

    protected override void Begin()
    {
        launched = 0;
        PowerTexts.Shout("IG_TEXTPULSE_SHARKNAME_GHOSTSHARKS", 0.9f);
        GoOn();
    }

    protected override void GoOn()
    {
        if (launched < m_ProjectileCount && Age >= launched * Interval) Launch();
        if (Age >= m_ProjectileCount * Interval) Finish();
    }

    void Launch()
    {
        launched++;
        if (m_GhostSharkActivatePS) m_GhostSharkActivatePS.Play();
        var ghost = App.ms_spawnerManager.Spawn(m_GhostSharkProjectile.Object, null, Shark.mouthPoint!.Position with { Z = 0 }, Shark.Transform.Rotation)
            .Get<AIHommingProyectile>()!;
        (ghost.m_KillCount, ghost.m_lifeSpan) = (m_KillCount, m_LifeSpan);
        ghost.Transform.Forward = Shark.Transform.Right;
        ghost.Init(Shark.Steering.GetMaxSpeedAvailable() * m_ProjectileSpeedModifier, Shark.Bite.bitePower);
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_RoboFireMine);
    }

    protected override void End() { }
}
