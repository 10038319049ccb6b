namespace Brinefang;

/// <summary>Something that was fired. It flies until it meets something, and blows up there.</summary>
[Pending("it can't stick, stun or freeze yet")]
public partial class Projectile : Component
{
    /// <summary>The explosion that it ends in.</summary>
    public SceneObject? m_effectPrefab;

    /// <summary>Seconds after which it blows up by itself; 0 for never.</summary>
    public float m_lifeSpan;

    float m_lifeTime;
    bool m_spawnedByPlayer, m_exploded;

    public void Init(Vector3 velocity, float damage, bool spawnedByPlayer)
    {
        m_spawnedByPlayer = spawnedByPlayer;
        if (Get<Body>() is { } body) body.Velocity = velocity;
        ParticleManager.SpawnAttached(ParticleManager.ID.bubbleStream, Transform, float.PositiveInfinity);
    }

    protected override void OnUpdate()
    {
        m_lifeTime += Clock.Delta;
        if (m_lifeSpan > 0 && m_lifeTime > m_lifeSpan) Explode(!m_spawnedByPlayer, m_spawnedByPlayer);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        var isFriend = m_spawnedByPlayer && other.Object.Root.Tag is "Player" or "BabyShark";
        if (!isFriend && !other.IsTrigger) Explode(!m_spawnedByPlayer, m_spawnedByPlayer);
    }

    public void Explode(bool damagePlayer, bool damageEdibles)
    {
        if (m_exploded) return;
        m_exploded = true;
        App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
        if (m_effectPrefab) m_effectPrefab.Instantiate(position: Transform.Position).Get<MineExplosion>()!.Configure(damagePlayer, damageEdibles);
    }
}
