namespace Brinefang;

/// <summary>A sphere that grows for a moment, hurts what it reaches and then shows what it has killed.</summary>
public abstract class MineExplosion : Component
{
    /// <summary>Share of its life after which it hurts nothing more.</summary>
    const float HurtingShare = 0.75f;

    public MineExplosionData m_mineExplosionData = new();
    public Collider? m_collider;

    /// <summary>Fades with the explosion.</summary>
    public MeshRenderer? m_renderer;
    public Edible.DeathCause m_deathCause = Edible.DeathCause.BlownUp;

    protected bool m_damagePlayer, m_damageEdibles;
    protected KillAccumulator m_killAccumulator = null!;
    float m_age;
    bool m_processedKills;

    protected static Player player => GameLogic.ms_player;

    /// <summary>The end of everything that blows up: its pieces fly, it explodes, counts as killed, and is gone.</summary>
    public static void BlowUp(SceneObject thing, SceneObject? explosion, bool damagePlayer, bool killEdibles, Edible.DeathCause cause)
    {
        if (thing.Get<RingDebris>() is { } pieces) pieces.Throw();
        if (explosion)
            explosion.Instantiate(position: thing.Transform.Position,
                rotation: Quaternion.Identity).Get<MineExplosion>()!.Configure(damagePlayer, killEdibles, thing);
        KillNews.Tell(thing.Get<TypeAttributes>(), cause);
        App.ms_spawnerManager.KillObject(thing, onlyCulled: false);
    }

    protected override void OnCreate() =>
        m_killAccumulator = new KillAccumulator(Transform.Position, Clock.Time + m_mineExplosionData.m_duration, isBite: false);

    /// <summary>Right after it was made. Whom it kills was killed by `origin`, if that is of a kind.</summary>
    public void Configure(bool damagePlayer, bool damageEdibles, SceneObject? origin = null)
    {
        if (origin && origin.Get<TypeAttributes>() is { } kind) Object.GetOrAdd<TypeAttributes>().ID = kind.ID;
        (m_damagePlayer, m_damageEdibles) = (damagePlayer, damageEdibles);
        if (damagePlayer || damageEdibles)
            Object.Layer = Layers.Named(!damageEdibles ? "HitPlayerOnly" : !damagePlayer ? "HitAllEdibles" : "Default");
        else StopHurting();
        UpdateGrowth();
    }

    protected override void OnStart()
    {
        var (look, at) = (m_mineExplosionData, Transform.Position);
        if (GameLogic.ms_gameCamera) GameLogic.ms_gameCamera.ApplyCameraShake(look.m_screenShakeAmount);
        if (look.m_particlesToPlay == ParticleManager.ID.mineExplosion) ParticleManager.EmitMineExplosion(at, look.m_particlesScale);
        else ParticleManager.EmitBatchedParticle(look.m_particlesToPlay, at, look.m_particlesScale);
        Signals.PlayAt(at, look.m_soundToPlay);
    }

    protected override void OnPhysicsStep()
    {
        m_age += Clock.Delta;
        UpdateGrowth();
    }

    protected override void OnUpdate()
    {
        if (m_renderer) m_renderer.Material.Values.Set("_Alpha", m_mineExplosionData.m_fadeCurve.At(m_age));
    }

    void UpdateGrowth()
    {
        var age = m_age / m_mineExplosionData.m_duration;
        Transform.LocalScale = new Vector3(m_mineExplosionData.m_maxScale * m_mineExplosionData.m_scaleCurve.At(age));
        if (age >= HurtingShare && !m_processedKills)
        {
            StopHurting();
            ProcessKills();
        }
        if (age >= 1) Destroy(Object);
    }

    void StopHurting()
    {
        if (m_collider) m_collider.Enabled = false;
    }

    /// <summary>Shows points and texts, once.</summary>
    public void ProcessKills()
    {
        if (m_processedKills) return;
        m_processedKills = true;
        m_killAccumulator.ProcessKills(true);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (m_damagePlayer && other.Object.Tag == "Player" && !player.GoldRush.IsGoldRushAndInvencible) HurtPlayer();
        if (m_damageEdibles) HurtEdible(other);
    }

    protected abstract void HurtPlayer();
    protected abstract void HurtEdible(Collider other);

    /// <summary>How much of it reaches the shark: all in the middle, nothing at its full radius.</summary>
    protected (float Share, Vector3 Direction) GetPlayerDamageInfo()
    {
        var way = player.position - Transform.Position;
        return (Math.Clamp(1 - way.Length() / m_mineExplosionData.m_maxScale, 0, 1), Maths.Normalized(way));
    }
}
