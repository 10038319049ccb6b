namespace Brinefang;

/// <summary>Draws prey to it for a while, and rests; or stuns it instead.</summary>
public sealed class Lure : Component
{
    const float StunTime = 5;   // seconds

    public ParticleSystem? m_lureParticle;

    /// <summary>Worn by those that it has caught.</summary>
    public SceneObject? m_effectPrefab;
    public float m_radarRadius = 8;

    /// <summary>Seconds at work, and of rest.</summary>
    public float m_lureLifeTime = 10, m_lureActivateTime;

    /// <summary>None: all.</summary>
    public TypeAttributes.Species[] m_speciToLure = [];

    /// <summary>Somebody switches it, not the time.</summary>
    public bool m_activableByPlayer;
    public bool m_stun;

    /// <summary>Creatures that attack the shark are left alone.</summary>
    public bool m_checkEnemyAttacker;

    /// <summary>It also stuns what is too large for the shark.</summary>
    public bool m_ignoreSharkSize;

    readonly RadarCapture m_radar;
    float m_timeLeft;
    bool m_isActive;

    public Lure() => m_radar = new(MayTake, Take, static prey => prey.Status.OnLured(null, false));

    protected override void OnStart()
    {
        if (!m_activableByPlayer) ActivateLure(true);
    }

    protected override void OnDestroy() => m_radar.ReleaseAll();

    public void ActivateLure(bool value)
    {
        m_isActive = value;
        m_timeLeft = value ? m_lureLifeTime : m_lureActivateTime;
        if (!m_lureParticle) return;
        if (value) m_lureParticle.Play();
        else m_lureParticle.Stop();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var radius = m_radarRadius * Transform.Scale.X;
        m_radar.Release(Transform.Position, radius, keeps: prey => m_stun && prey.Status.IsHitStunned());
        if (!GameLogic.ms_player || GameLogic.ms_player.isDead) return;
        if (!m_activableByPlayer && (m_timeLeft -= Clock.Delta) <= 0) ActivateLure(!m_isActive);
        if (m_isActive) m_radar.Capture(Transform.Position, radius);
    }

    bool MayTake(Edible prey)
    {
        if (prey.Get<AIGenericFish>() is not { } fish || (m_checkEnemyAttacker && fish.IsEnemyAttacker())) return false;
        if (m_speciToLure.Length > 0 && prey.Get<TypeAttributes>() is { } kind && !kind.OwnsToSpecies(m_speciToLure)) return false;
        return m_stun ? prey.Status.CanBeHitStunned(m_ignoreSharkSize) : prey.Status.CanBeLured() && prey.CanBeBitten();
    }

    SceneObject? Take(Edible prey)
    {
        if (m_stun) prey.Status.OnStunHitStars(StunTime);
        else prey.Status.OnLured(Transform, true);
        if (!m_effectPrefab) return null;
        var effect = m_effectPrefab.Instantiate(prey.Object);
        if (effect.Get<StunStars>() is { } stars) stars.Init(m_stun ? StunTime : float.PositiveInfinity, prey.Transform);
        return effect;
    }
}
