namespace Brinefang;

/// <summary>A net full of mantas behind a boat: it glows, tears after some rams, and lets them go.</summary>
public sealed class NetHitsCounter : Component
{
    const string Glow = "_FresnelIntensity";
    const float BrightGlow = 5, FaintGlow = 1, GlowSeconds = 0.5f;

    public int m_totalHits = 5;

    /// <summary>Seconds until another ram can count.</summary>
    public float m_timeToNextHit = 5;

    /// <summary>Two kinds, equally common.</summary>
    public SceneObject[] m_mantas = [];

    /// <summary>Least and most: how many are freed, and their size.</summary>
    public Vector2 m_spawns = new(1, 3), m_scales = Vector2.One;
    public UIHudHealthBar? m_healthBar;

    EnemyHitsCounter? m_boat;
    int m_currentHits;
    bool m_canBeHit = true;

    bool IsTorn => m_currentHits >= m_totalHits;

    protected override void OnStart()
    {
        m_boat = GetInParents<EnemyHitsCounter>();
        ShowHits();
        if (m_healthBar) m_healthBar.SetTitle("");
        if (GetInChildren<MeshRenderer>() is { } mesh)
            Tween.Between(this, BrightGlow, FaintGlow, GlowSeconds, value => mesh.Material.Values.Set(Glow, value)).Repeat(backAndForth: true);
    }

    void ShowHits()
    {
        if (m_healthBar) m_healthBar.SetHealth(m_currentHits, m_totalHits);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!m_canBeHit || GameLogic.ms_player.Bumps.FindRam(contact) is not { } impact) return;
        m_currentHits++;
        m_canBeHit = false;
        ShowHits();
        Signals.PlayAt(impact, SoundPlayer.SoundEffect.sfx_crabgiant_impact);
        if (IsTorn)
        {
            if (m_boat) m_boat.OnNetDestroyed();
            return;
        }
        if (m_boat) m_boat.OnNetHit();
        Delay(m_timeToNextHit, () => m_canBeHit = true);
    }

    /// <summary>One that only leaves the view with its boat keeps what it has caught.</summary>
    protected override void OnDestroy()
    {
        if (Scenes.Unloading || !IsTorn) return;
        if (m_mantas.Length > 0)
            for (var left = (int)Rng.Range(m_spawns.X, m_spawns.Y); left > 0; left--)
                App.ms_spawnerManager.Spawn(VelkUtilities.Rand(m_mantas)!, null, Transform.Position, Quaternion.Identity, Rng.Range(m_scales.X, m_scales.Y));
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.netExplosion, Transform.Position);
        if (m_boat) m_boat.ActivateHealthBar();
    }
}
