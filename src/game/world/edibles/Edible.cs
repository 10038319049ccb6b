namespace Brinefang;

/// <summary>
/// What makes a thing eatable or destroyable: what its kill is worth, who may eat it, and how it dies. Every kill of the
/// game goes through <see cref="OnBitten"/>.
/// </summary>
public partial class Edible : EdibleBase
{
    public int m_pointsForKilling;
    public int m_healthForKilling;
    public int m_boostForKilling;
    public int m_coinsForKilling;
    public float m_chanceOfCoinsFactor;   // 0 to 1
    public int m_gemsForKilling;
    public float m_chanceOfGemsFactor;    // 0 to 1
    public float m_growthForKilling;
    public int m_ggjGarbageAmount;

    public int m_playerShakesMinPower = 4;
    public int m_playerShakesMaxPower = 1;
    public float m_playerShakeSpeedModifier = 0.5f;

    public bool m_canBeSwallowed = true;
    public RotateToMouthType m_rotateToAttackerMouth;
    public SceneObject? m_corpsePrefab;
    public bool m_forceShowCorpse;
    public bool m_useSwallowShader;
    public bool m_fadeOut;
    public GibSpawnType m_gibSpawn;
    public bool m_noBloodOrGibs;
    public bool m_dontAttachToEater;

    public SharkType m_minSharkType = SharkType.reef;
    public SharkType m_minBabySharkKill = SharkType.none;
    public SharkType m_minBabySharkStun = SharkType.none;
    public bool m_useMinSharkType = true;
    public bool m_playerIgnoresIfCantEat;

    public bool m_allowLaserStun = true;
    public bool m_allowFreeze = true;
    public bool m_allowMedusaStunned = true;
    public bool m_allowVortexStun = true;
    public bool m_allowIgnite = true;
    public bool m_brightLaserTint;
    public bool m_bigLaserStunParticle = true;
    public float m_hitStunColdDown = 2;   // seconds
    public float m_poisonedMaxTime = 2;   // seconds

    public bool m_alwaysMegaBreach;
    public bool m_activatesAlienMouth = true;
    public bool m_projectileHitImmunity;
    public AreaTransitionManager.Area m_areaTransitionDestination;
    public float m_areaTransitionTimeBonus;   // seconds
    public bool m_canSwitchToShinyMaterial = true;
    public bool m_spinYEdge;
    public ImpaleBehaviour m_theImpaleBehaviour;
    public TypeAttributes.Species[] largeEnemiesList =
    [
        TypeAttributes.Species.fish, TypeAttributes.Species.shark, TypeAttributes.Species.human,
        TypeAttributes.Species.sharkInvader, TypeAttributes.Species.crab,
    ];
    public TypeAttributes.TypeID m_typeID;

    AI? m_ai;
    SpawnedObject? m_spawnedObject;
    bool m_initialized;

    /// <summary>What it is. An error line names a thing that doesn't say so.</summary>
    public TypeAttributes.TypeID TypeID
    {
        get
        {
            if (m_typeID != TypeAttributes.TypeID.unassigned) return m_typeID;
            if (TypeAttributes is { } attributes) m_typeID = attributes.ID;
            else VelkLogger.LogError($"TypeID is unassigned! {Object.Path}");
            return m_typeID;
        }
        set => m_typeID = value;
    }

    [Living]
    public TypeAttributes? TypeAttributes => field ? field : field = Get<TypeAttributes>();
    public ObjectStrings? ObjectStrings { get; private set; }
    public AIGenericFish? AIGenericFish { get; set; }

    /// <summary>The baby shark that hunts it.</summary>
    public BabyShark? Predator { get; set; }
    public ImpaleBehaviour TheImpaleBehaviour => m_theImpaleBehaviour;
    public bool useMinSharkType { get => m_useMinSharkType; set => m_useMinSharkType = value; }

    static SharkType Tier => App.ms_sharkStats ? App.ms_sharkStats.Current.currentGameplaySharkType : SharkType.reef;
    static LiveEventSession? LiveEvent => App.ms_gameLogic ? App.ms_gameLogic.m_liveEventSession : null;

    protected override void OnCreate() => ApplyContentChangesInEnemy();

    protected override void OnStart()
    {
        var eatenByRobo = IsEatenByRobo();
        if (eatenByRobo) m_useMinSharkType = false;

        m_ai = Get<AI>();
        AIGenericFish = m_ai as AIGenericFish;
        m_spawnedObject = Get<SpawnedObject>();
        ObjectStrings = Get<ObjectStrings>();
        hold.downThroat = m_canBeSwallowed;
        hold.canFade = m_fadeOut;
        TakeSpawnersRewards();
        RollRewards();

        if (m_playerIgnoresIfCantEat && Tier < m_minSharkType && !eatenByRobo)
        {
            Enabled = false;   // sharks bite only what is switched on
            return;
        }
        LiveEvent?.ResetEnemeyMinTimeEnvet(TypeID);
        m_initialized = true;
    }

    /// <summary>The robo shark eats some hard things whatever its size.</summary>
    bool IsEatenByRobo() => App.ms_sharkStats && App.ms_sharkStats.currentShark == SharkType.robo &&
        TypeID is TypeAttributes.TypeID.fishingBoat or TypeAttributes.TypeID.jellyfish2 or TypeAttributes.TypeID.jellyfish3
            or TypeAttributes.TypeID.mine or TypeAttributes.TypeID.space_mine or TypeAttributes.TypeID.sharkFinningBoat;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (!isDying) FollowGoldRush();
        StepHitStun();
        LiveEvent?.AddEnemyTimeMin(Clock.Delta, TypeID);
        if (m_isPoisoned) StepPoison();
        base.OnUpdate();
    }

    protected override void OnDestroy()
    {
        LiveEvent?.ResetEnemeyMinTimeEnvet(TypeID);
        if (Get<AttachedParticleEmitter>() is { } emitter) ParticleManager.StopBatchedParticle(emitter.m_particlesToEmit);
        if (Scenes.Unloading || !InGame) return;

        var burning = m_ai && m_ai.state == AI.State.ignited && !isDying;
        if (burning) PayForBurntOne();
        if ((burning || isDying) && m_ai && m_ai.state is AI.State.stunned or AI.State.frozen or AI.State.ignited)
            MissionEventManager.FireKillByStoleSkillEvent();
    }

    /// <summary>It left the sea in flames before it could blow up.</summary>
    void PayForBurntOne()
    {
        if (Rng.Chance(0.2f))
            PlaySound(SoundPlayer.SoundEffect.sfx_explosion_short, Rng.Range(0.3f, 0.5f), Rng.Range(0.7f, 1.3f));
        m_despawnedWhileIgnited = true;
        var kills = new KillAccumulator(position, Clock.Time, isBite: false);
        AwardPointsForKill(PlayersMouth, kills);
        kills.ProcessKills(showObjectStrings: true);
    }

    static bool InGame => King._FlowManager is null or { State: FlowManager.EState.InGame };
    static Eater? PlayersMouth => GameLogic.ms_player is var player && player ? player.eater : null;

    protected void PlaySound(SoundPlayer.SoundEffect sound)
    {
        if (App.ms_soundPlayer) App.ms_soundPlayer.PlaySoundEffectAtPos(sound, position);
    }

    protected void PlaySound(SoundPlayer.SoundEffect sound, float volume, float pitch)
    {
        if (App.ms_soundPlayer) App.ms_soundPlayer.PlaySoundEffectAtPos(sound, position, overrideVals: true, volume, pitch);
    }
}
