namespace Brinefang;

/// <summary>
/// Something that was fired, on either side. The player's kills, freezes and stuns what it meets; an enemy's hurts, chills and
/// pushes the shark. It ends by exploding, sticking, or when its time is up.
/// </summary>
public partial class Projectile : Component
{
    const int DisarmedLayer = GameLogic.layerIndexSolidEdible;
    const float TorpedoMouthReach = 4;   // units

    public Reaction m_reaction;
    public bool m_autoBubbleTrail = true;
    public SoundPlayer.SoundEffect m_shootSfxID = SoundPlayer.SoundEffect.sfx_torpidolauch;

    /// <summary>What a hit does to the shark besides its damage.</summary>
    public Player.DamageBlood m_damageBlood = Player.DamageBlood.small;
    public float m_joltSpeed = 2;
    public float m_coldDamage;   // a second; for the player's shots: above 0 their ice kills

    /// <summary>Seconds of the chill, or of the ice that one of the player's gives.</summary>
    public float m_coldTime;
    public bool m_FreezePlayer;

    /// <summary>Turns what it sticks in to gold.</summary>
    public bool m_convertIntoGold;

    /// <summary>An enemy's reacts to the shark; one that explodes does so at rocks too.</summary>
    public bool m_collideOnPlayer = true, m_collideOnEnvironment;

    /// <summary>Seconds; 0: neither time nor kills end it.</summary>
    public float m_lifeSpan;

    /// <summary>Kills after which it explodes; -1: without end.</summary>
    public int m_KillCount = -1;
    public bool m_DontDestroyOnCollision;
    public PersistantProjectileClass m_PersistantProjectileClass;
    public int m_PersistantDeathPoints, m_PersistantDeathCoins;

    /// <summary>Its explosion; for one that stuns, the stars.</summary>
    public SceneObject? m_effectPrefab;
    public bool m_showObjectStrings = true;

    /// <summary>Seconds of the stun, and that an accurate one sticks.</summary>
    public float m_stunTime;

    /// <summary>Where it returns to.</summary>
    [NotAuthored] public MonoPooler? m_pooler;

    protected bool m_isMoving, m_initialized;
    Body? m_rigidbody;
    Emitter? m_bubbleEmitter;
    Vector3 m_initialDirection;
    float m_damage, m_lifeTime;
    int m_CurrentKillCount;
    bool m_spawnedByPlayer, m_disarmed, m_gone;

    static Player player => GameLogic.ms_player;
    static bool InFrontEnd => King._FlowManager is { State: FlowManager.EState.InFrontEnd };

    TypeAttributes.TypeID Kind => Get<TypeAttributes>() is { } attributes ? attributes.ID : TypeAttributes.TypeID.unassigned;

    protected override void OnCreate()
    {
        m_rigidbody = Get<Body>();
        if (m_rigidbody) m_rigidbody.Kinematic = true;
    }

    public void SetLifeSpan(float seconds) => m_lifeSpan = seconds;
    public void SetKillCount(int kills) => m_KillCount = kills;

    public virtual void Init(Vector3 vel, float damage, bool spawnedByPlayer)
    {
        if (m_rigidbody)
        {
            m_rigidbody.Kinematic = false;
            m_rigidbody.Velocity = vel;
        }
        m_initialDirection = Maths.Normalized(vel);
        (m_damage, m_spawnedByPlayer) = (damage, spawnedByPlayer);
        if (m_autoBubbleTrail) m_bubbleEmitter = ParticleManager.SpawnAttached(ParticleManager.ID.bubbleStream, Transform, float.PositiveInfinity);
        if (spawnedByPlayer) PlaySound(m_shootSfxID);   // it may hit at once, and its own source would fall silent with it
        else Signals.PlayFrom(Object.GetOrAdd<SoundSource>(), m_shootSfxID);
        m_isMoving = m_initialized = true;
        m_gone = false;
    }

    protected override void OnUpdate() => StepLife();

    protected void StepLife()
    {
        if (!Edible.InGame || !m_initialized || m_lifeSpan <= 0) return;
        m_lifeTime += Clock.Delta;
        if (m_lifeTime <= m_lifeSpan && (m_KillCount == -1 || m_CurrentKillCount < m_KillCount)) return;
        m_lifeTime = m_CurrentKillCount = 0;
        Explode();
    }

    // What it meets

    bool IsFriend(SceneObject other) => m_spawnedByPlayer && (IsShark(other) || other.Tag.Contains("BabyShark"));
    static bool IsShark(SceneObject other) => player && other.Root == player.Object;

    /// <summary>Shots of one burst begin in one place.</summary>
    bool IsOfOurSide(SceneObject other) => m_spawnedByPlayer && other.Get<Projectile>() is { m_spawnedByPlayer: true };

    protected override void OnTriggerEnter(Collider other)
    {
        if (InFrontEnd || IsFriend(other.Object) || IsOfOurSide(other.Object) || (!m_collideOnPlayer && IsShark(other.Object))) return;
        BreakWall(other.Object, Transform.Position);
        TouchKill(other.Object, other.Body ? other.Body.Object : other.Object, countsKill: true);
    }

    protected override void OnContactBegin(Contact contact)
    {
        var other = contact.OtherObject;
        if (InFrontEnd || IsFriend(other)) return;
        var hitPlayer = IsShark(other);
        if (hitPlayer && (IsSwallowed() || !m_collideOnPlayer || IsTurnedAway())) return;

        m_isMoving = false;
        BreakWall(other, contact.Points[0].Position);
        switch (m_reaction)
        {
            case Reaction.explode: Burst(other); break;
            case Reaction.killOnTouch: TouchKill(other, other, countsKill: false); break;
            default: Strike(other, hitPlayer); break;
        }
    }

    /// <summary>Missiles do, where their shark is strong enough.</summary>
    void BreakWall(SceneObject piece, Vector3 at)
    {
        if (piece.Tag == "BreakableWall" && Kind == TypeAttributes.TypeID.robomissile &&
            piece.GetInParents<BreakWallController>() is { } wall && wall.CanBeDestroyed(player.SharkType)) wall.DestroyWall(at);
    }

    /// <summary>Some sharks eat torpedoes: one that comes near their mouth goes dead.</summary>
    bool IsSwallowed()
    {
        if (!player.Bite.isTorpedoEater || Kind != TypeAttributes.TypeID.torpedo) return false;
        if (!m_disarmed && player.mouthPoint is var mouth && mouth && Vector3.Distance(mouth.Position, Transform.Position) < TorpedoMouthReach) Disarm();
        if (m_disarmed) PlaySound(SoundPlayer.SoundEffect.sfx_DeadTorpedoHitRobo);
        return m_disarmed;
    }

    /// <summary>It explodes no more. The next bite gets it, or it fades away.</summary>
    void Disarm()
    {
        m_disarmed = m_gone = true;
        Object.Layer = DisarmedLayer;
        if (m_rigidbody) m_rigidbody.Velocity /= 2;
        if (Get<Edible>() is { } morsel) morsel.Enabled = true;
        StopBubbles();
        Add<AutoDeleter>().Initialize(new(LifeTime: 5, FadeTime: 1));
    }

    /// <summary>Off the shield of an immune shark it flies anywhere.</summary>
    bool IsTurnedAway()
    {
        if (!player.Shield.ProjectileImmunity) return false;
        player.Shield.FlashFireShield();
        Transform.Rotation = Rng.Rotation;
        if (m_rigidbody) m_rigidbody.Velocity = 3 * Transform.Forward;
        return true;
    }

    void TouchKill(SceneObject touched, SceneObject body, bool countsKill)
    {
        var kills = new KillAccumulator(Transform.Position, 0, isBite: false);
        if (touched.Get<AIMine>() is { } mine)
        {
            mine.Explode(damagePlayer: false, killEdibles: true);
            ReduceLifeCount();
        }
        else if (touched.Get<AIHelicopter>() is { } helicopter)
        {
            helicopter.Kill(player.eater, kills, Edible.DeathCause.BlownUp);
            ReduceLifeCount();
        }
        else if (body.Get<Edible>() is { } edible) Kill(edible, kills);
        else
        {
            PlaySound(SoundPlayer.SoundEffect.sfx_CageImpactHard);
            kills.ProcessKills(m_showObjectStrings);
            if (m_effectPrefab) Explode();
            return;
        }
        kills.ProcessKills(m_showObjectStrings);
        if (countsKill) m_CurrentKillCount++;
        Edible.LiveEvent?.AddGenericEvent(Name, 1);
        if (m_effectPrefab) Explode();
    }

    void Kill(Edible edible, KillAccumulator kills)
    {
        edible.Enabled = true;
        edible.OnBitten(player.eater, Edible.KillStyle.instagibs, kills);
        if (m_damageBlood != Player.DamageBlood.none) ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, player.position);
        ReduceLifeCount();
        if (edible.TypeID is not (TypeAttributes.TypeID.sharkCageSmall or TypeAttributes.TypeID.sharkCageLarge)) ShowText(Transform.Position);
    }

    void Burst(SceneObject other)
    {
        if (!m_collideOnEnvironment && other.Layer == GameLogic.layerIndexDefault)
        {
            PlaySound(SoundPlayer.SoundEffect.sfx_CageImpactHard);
            return;
        }
        if (!m_DontDestroyOnCollision) Explode();
        if (m_showObjectStrings && Get<ObjectStrings>() is { } strings && strings.StrSingleKill(false, false, false, -1) is { Length: > 0 } text)
            FloatingText.Quip(text, Transform.Position);
    }

    /// <summary>Sticks or stops there, and does to it what it can.</summary>
    void Strike(SceneObject other, bool hitPlayer)
    {
        if (m_rigidbody) m_rigidbody.Kinematic = true;
        if (Get<Collider>() is { } collider) collider.Enabled = false;
        if (m_reaction != Reaction.Stun && !other.IsBelow(Object)) Object.SetParent(other);   // of two shots that meet one sticks to the other
        if (Transform.LocalPosition.Length() > 0.5f && Object.Parent) Transform.LocalPosition = 0.5f * Maths.Normalized(Transform.LocalPosition);

        var edible = other.Get<Edible>();
        if (hitPlayer) HurtPlayer();
        else if (m_spawnedByPlayer && m_coldTime > 0 && edible && edible.Status.CanBeFrozen())
            edible.Status.OnFreeze(m_coldTime, noSound: false, killOnFreeze: m_coldDamage > 0);
        if (m_convertIntoGold && edible && edible.Reward.CanBeConvertedIntoGold()) edible.Reward.ConvertToGoldForced();
        if (m_reaction != Reaction.stick) Stun(other, edible);
    }

    void HurtPlayer()
    {
        player.Wounds.OnAttackDamage(m_damage, Object, m_damageBlood, true);
        if (m_damageBlood != Player.DamageBlood.none) ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, player.position);
        if (m_coldDamage != 0) player.Ailments.OnIceTouch(m_coldDamage, m_coldTime, new Color(0, 0, 1), null, m_FreezePlayer, "");
        if (!player.Wounds.m_unstoppable) player.Steering.ApplyJolt(m_initialDirection * m_joltSpeed, 1);
        if (!m_DontDestroyOnCollision) StopBubbles();
    }

    void Stun(SceneObject other, Edible? edible)
    {
        MissionEventManager.FireStunEvent(1);
        if (!edible || !edible.Status.CanBeStunnedByHit()) return;
        edible.Status.OnStunHitStars(m_stunTime);
        StunStars.Show(m_effectPrefab, m_stunTime, edible);
        if (m_reaction != Reaction.stickAndStun || other.Child("StickPoint") is var point && !point) return;
        Transform.LocalPosition = Transform.LocalPosition with { Y = point.Transform.LocalPosition.Y };
        Transform.LocalRotation = Maths.AngleAxis(270, Vector3.UnitZ);
    }

    // Its end

    protected void Explode() => Explode(!m_spawnedByPlayer, m_spawnedByPlayer);

    public virtual void Explode(bool damagePlayer, bool damageEdibles)
    {
        if (!Edible.InGame || m_gone) return;
        if (!m_DontDestroyOnCollision)
        {
            m_gone = true;   // two things can be hit in one frame
            StopBubbles();
            DestroyProjectile();
        }
        if (!m_effectPrefab || m_effectPrefab.Instantiate(position: Transform.Position).Get<MineExplosion>() is var explosion && !explosion) return;
        if (!m_spawnedByPlayer && m_damage > 0 && explosion is DamageMineExplosion blast) blast.m_damageAmount = m_damage;
        explosion.Configure(damagePlayer, damageEdibles, Object);
    }

    public void DestroyProjectile()
    {
        if (m_pooler && Get<PooledObject>() is { } pooled) m_pooler.DespawnObject(pooled);
        else App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }

    /// <summary>For projectiles that talk about their first kill.</summary>
    public virtual void ShowText(Vector3 textPosition) { }

    void StopBubbles()
    {
        if (m_bubbleEmitter) m_bubbleEmitter.SwitchOff();
    }

    void PlaySound(SoundPlayer.SoundEffect sound)
    {
        Signals.PlayAt(Transform.Position, sound);
    }

    // Lives that all death balls of a run share

    const int LivesOfARun = 25;

    static readonly PerSession<int> m_PersistantProjectileLives_deathBall = new(static () => -1);

    public static void ResetPersistantLives() => m_PersistantProjectileLives_deathBall.Value = LivesOfARun;

    public void ReduceLifeCount()
    {
        var lives = m_PersistantProjectileLives_deathBall.Value;
        if (m_PersistantProjectileClass != PersistantProjectileClass.deathBall || lives < 1) return;
        m_PersistantProjectileLives_deathBall.Value = --lives;
        FloatingText.Quip($"{LivesOfARun - lives}/{LivesOfARun}", Transform.Position);
        if (lives > 0) return;
        CoinsDealer.Instance.InstantiateCoins(Transform.Position, m_PersistantDeathCoins, isTrash: false);
        App.ms_spawnerManager.KillObjectAndDeactivateSpawner(Object, onlyCulled: false);
        PlaySound(SoundPlayer.SoundEffect.sfx_PumpkinLaugh1);
        player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(m_PersistantDeathPoints, 0, 0, m_PersistantDeathCoins, 0, 0);
    }
}
