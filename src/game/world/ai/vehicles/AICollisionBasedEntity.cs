namespace Brinefang;

/// <summary>
/// Something that breaks when large things hit it. Each point of damage lights one of its fires; the next one after the
/// last blows it up.
/// </summary>
public class AICollisionBasedEntity : AIKillStrings
{
    public Edible? m_edible;

    /// <summary>In the order in which they light up.</summary>
    public ParticleSystem[] m_damageParticles = [];
    public SceneObject? m_explosionPrefab;

    /// <summary>Its own bullets fly through it.</summary>
    public Collider? m_mainCollider;

    protected Body? m_rigidbody;
    int burning;
    bool destroyed;

    protected static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        m_rigidbody = Get<Body>();
        if (Get<DealDamageOnCollision>() is { } size) size.DealtDamage += HandleDealDamage;
    }

    protected override void OnUpdate()
    {
        if (!App.paused && !Afflictions.Tick()) Move();
    }

    /// <summary>One frame of its way.</summary>
    protected virtual void Move() { }

    /// <summary>Lasers don't stop it; ice, stone and blows do, where it is.</summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned => new(MovesOn: true, EndsAtTime: true),
        State.vortexStunned => new(),
        State.frozen or State.medusaStunned or State.hitStunned => new(EndsAtTime: true),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        if (effect != State.laserStunned && Get<MovementControl>() is { } steering) steering.Enabled = false;
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        if (effect == State.vortexStunned) base.UpdateAfflicted(effect, time);
        else if (effect != State.laserStunned && m_rigidbody) m_rigidbody.Velocity = Vector3.Zero;
    }

    protected internal override void OnRecovered(State effect)
    {
        if (effect == State.laserStunned) return;
        Enter(State.wander);
        if (Get<MovementControl>() is { } steering) steering.Enabled = true;
    }

    public void HandleDealDamage(int damage, SceneObject other) => DealDamage(damage, other.Get<Eater>());

    public void DealDamage(int damage, Eater? eater)
    {
        for (; damage > 0 && !destroyed; damage--)
            if (burning == m_damageParticles.Length) Destroy(eater);
            else
            {
                m_damageParticles[burning].Emission = true;
                m_damageParticles[burning++].Play();
            }
    }

    /// <summary>Blows it up, once, for whoever did it.</summary>
    public void Destroy(Eater? eater)
    {
        if (destroyed) return;
        destroyed = true;
        if (Get<DealDamageOnCollision>() is { } size) size.DealtDamage -= HandleDealDamage;
        if (m_explosionPrefab && m_rigidbody) Explode(m_explosionPrefab);
        if (!m_edible) return;
        var kills = new KillAccumulator(Transform.Position, 0, isBite: false);
        m_edible.OnBitten(eater, Edible.KillStyle.instagibs, kills);
        kills.ProcessKills(true);
    }

    void Explode(SceneObject explosion)
    {
        foreach (var fire in m_damageParticles)
        {
            fire.Object.SetParent(null);
            fire.Emission = false;
            Destroy(fire.Object, fire.Lifetime.Y);
        }
        explosion.Instantiate(position: Transform.Position, rotation: Transform.Rotation, scale: Transform.LocalScale);
    }
}
