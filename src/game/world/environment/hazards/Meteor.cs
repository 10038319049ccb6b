/*
 * Moves a burning body from spawn to impact, and is reused through a pool. Throw sets scale,
 * velocity and spin on a spawned object, while OnEnable resets what belongs to a single fall.
 * OnUpdate watches for the water line, ends the fall when the body has nearly stopped, and changes
 * the size if asked to. OnContactBegin either wounds the shark or passes the hit to Eat, whose
 * answer decides between falling on and Despawn.
 */
namespace Brinefang;

/// <summary>Falls burning from the sky. Some hurt the shark, the others kill what they meet, for the shark.</summary>
public sealed class Meteor : Component
{
    const float UsualFall = 40;      // units a second
    const float FarthestFall = 200;
    const float Stopped = -1;        // of its speed downwards
    const float SlowedInWater = 0.3f, TurnsInWater = 0.6f;

    public float m_damage = 3;
    public bool m_DamageToPlayer;
    public Edible.DeathCause m_causeOfDeath = Edible.DeathCause.Meteor;
    public ParticleManager.ID m_impctId = ParticleManager.ID.mineExplosion;
    public SoundPlayer.SoundEffect m_sfxExplosion = SoundPlayer.SoundEffect.sfx_explosion;

    /// <summary>Its size changes to this one on its way down.</summary>
    public bool m_scaleOnFall;
    public float m_scaleTo;
    public AttachedParticleEmitter? m_fireTrail;

    Body body = null!;
    float mass, m_timeToFall, m_timeFalling, m_scaleOrigin = 1, m_previousY;
    bool measured;

    static Player Shark => GameLogic.ms_player;

    [NotAuthored] public MonoPooler? Pooler;
    public bool DamegeToPlayer { set => m_DamageToPlayer = value; }

    /// <summary>Takes one from a pool and lets it fall.</summary>
    public static Meteor Throw(MonoPooler pool, Vector3 place, Vector3 velocity, float scale, Vector3 torque)
    {
        var made = pool.SpawnObject(place, Maths.FromEuler(velocity));
        made.Transform.LocalScale = new Vector3(scale);
        var meteor = made.Get<Meteor>()!;
        meteor.Pooler = pool;
        meteor.body.Velocity = velocity;
        meteor.body.AddRelativeTorque(torque);
        return meteor;
    }

    protected override void OnCreate()
    {
        body = Get<Body>()!;
        // Kept because OnEnable may set the body's mass to 0; a later use of the same object gets
        // its weight back from here.
        mass = body.Mass;
    }

    protected override void OnEnable()
    {
        body.Mass = Shark && Shark.Ailments.FireImmunity ? 0 : mass;   // it pushes nobody whom it can't hurt
        m_previousY = Transform.Position.Y;
        m_timeFalling = 0;
        // Measuring waits for the first update, since Throw sets scale and velocity after the
        // object has been spawned.
        measured = false;
        if (m_previousY < GameLogic.WaterHeight) Sink();
        else Burn();
    }

    void Sink()
    {
        body.Velocity *= SlowedInWater;
        body.AngularVelocity *= TurnsInWater;
        if (m_fireTrail) m_fireTrail.EmissionRate = 0;
    }

    void Burn()
    {
        if (m_fireTrail && PlatformUtils.Instance.m_deviceType > PlatformUtils.DeviceType.low) m_fireTrail.EmissionRate = 1;
    }

    protected override void OnUpdate()
    {
        if (m_scaleOnFall && !measured) MeasureFall();
        // Both heights are compared with the water so that Sink acts once per crossing. It
        // multiplies the velocity, so calling it each frame would soon halt the meteor. A fall of
        // 40 becomes 12, which is still faster than Stopped.
        var (height, water) = (Transform.Position.Y, GameLogic.WaterHeight);
        if (m_previousY >= water && height < water) Sink();
        else if (m_previousY < water && height >= water) Burn();
        // Downwards is negative, so this holds for a body that rests, rises or sinks slower than
        // one unit a second.
        if (body.Velocity.Y > Stopped)
        {
            Despawn();
            return;
        }
        m_previousY = height;
        // Also keeps a fall time of 0 from reaching the division below.
        if (!m_scaleOnFall || m_timeFalling >= m_timeToFall) return;
        m_timeFalling += Clock.Delta;
        Transform.LocalScale = new Vector3(Maths.Lerp(m_scaleOrigin, m_scaleTo, MathF.Min(m_timeFalling / m_timeToFall, 1)));
    }

    void MeasureFall()
    {
        measured = true;
        // Without a hit within FarthestFall the landing height is taken as 0. From a height of 80
        // that gives 80 / 40 = 2 seconds; a meteor of scale 3 with m_scaleTo 1 then has scale 2
        // after one second. The time rests on UsualFall, not on the actual speed.
        var landing = Physics.Ray(Transform.Position, body.Velocity, out var hit, FarthestFall, GameLogic.layerBitDefault) ? hit.Point.Y : 0;
        m_timeToFall = MathF.Abs(landing - Transform.Position.Y) / UsualFall;
        m_scaleOrigin = Transform.LocalScale.X;
    }

    protected override void OnContactBegin(Contact contact)
    {
        // No contact removes a meteor of this kind here; it goes when OnUpdate finds its fall
        // stopped.
        if (m_DamageToPlayer)
        {
            if (Shark.Ailments.FireImmunity) Shark.Shield.FlashFireShield();
            else if (contact.OtherObject.Tag == "Player") Shark.Wounds.OnAttackDamage(m_damage, Object, Player.DamageBlood.none, countBitten: true);
        }
        else if (Eat(contact.Other)) body.Velocity = contact.VelocityBefore;   // and falls on
        else if (!contact.OtherObject.Get<Meteor>()) Despawn();
    }

    void Despawn()
    {
        if (m_impctId == ParticleManager.ID.mineExplosion) ParticleManager.EmitMineExplosion(Transform.Position);
        else ParticleManager.EmitBatchedParticle(m_impctId, Transform.Position);
        Signals.PlayAt(Transform.Position, m_sfxExplosion);
        // One that came from no pool is destroyed instead.
        if (Pooler) Pooler.DespawnObject(Object.GetOrAdd<PooledObject>());
        else Destroy(Object);
    }

    /// <summary>False when it has hit something that is no prey.</summary>
    bool Eat(Collider hit)
    {
        // The collider may sit on a child of the prey, so the root is asked as well.
        var edible = hit.Get<Edible>() ?? hit.Object.Root.Get<Edible>();
        if (!edible) return false;
        if (hit.Object.Tag == "VududozadaBuilding")
        {
            // A building is destroyed through its parent entity, not bitten, and its health value
            // goes to the ability bar if the HUD exists.
            var building = hit.GetInParents<AICollisionBasedEntity>()!;
            building.Destroy(Shark.eater);
            if (UIHudManager.Instance) UIHudManager.Instance.Abilities.AbilityAmount += building.Get<Edible>()!.m_healthForKilling;
            return true;
        }
        // Counts as prey, so the meteor passes through, but is not killed a second time.
        if (edible.isDying) return true;
        var kills = new KillAccumulator(Transform.Position, 0, isBite: false);
        edible.CauseOfDeath = m_causeOfDeath;
        edible.OnBitten(Shark.eater, Edible.KillStyle.instagibs, kills);
        kills.ProcessKills(true);
        return true;
    }
}
