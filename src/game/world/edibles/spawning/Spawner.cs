namespace Brinefang;

/// <summary>
/// A place of the sea that makes one kind of thing: when it comes into view, and again some time after all were eaten.
/// What is out of view is culled, and made again later. Every object that exists is active; whatever is still to be made, or
/// was culled, sleeps.
/// </summary>
public class Spawner : Component
{
    public enum State
    {
        invalid, active, waiting, sleeping, dead,
    }

    // What, where and how many
    public SceneObject? m_spawnObject;

    /// <summary>Path of the template, when none is set above.</summary>
    public string m_loadSpawnObject = "";

    /// <summary>When there are any, each object is one of these.</summary>
    public SceneObject[] m_variants = [];
    public int m_minSpawn = 1;
    public int m_maxSpawn = 1;
    public float m_randomSpawnRadius = 4;
    public bool m_spawnAtFixedHeight;
    public float m_scaleMin = 1;
    public float m_scaleMax = 1;
    public bool m_overrideVariant;
    public int m_overrideVariantValue;

    /// <summary>Its objects take its turn and scale.</summary>
    public bool m_inheritTransform;
    public bool m_attachSpawnedObjectToParent;
    public float m_extraBoundsSizeX;
    public float m_extraBoundsSizeY;

    // When
    public float m_baseRespawnTime = 60;   // seconds; below 0: never again
    public float m_randomSpawnPercent = 100;
    public SharkType m_minSharkType = SharkType.reef;
    public SharkType m_exclusiveSharkType = SharkType.none;
    public SharkType[] m_dontSpawnWithShark = [];
    public int m_minCredits;
    public PlatformUtils.DeviceType m_minDeviceQuality;
    public bool m_spawnOnlyInGoldrush;
    public NightDayEffect.Environment.DayState m_dayPhase = NightDayEffect.Environment.DayState.AnyTime;
    public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;
    public float m_minLiveEventSessionActiveTime;   // seconds
    public float m_maxLiveEventSessionActiveTime = float.MaxValue;

    /// <summary>In runs of an event: spawns only below this progress (0 to 1), or only from it on.</summary>
    public float m_evenPointsPercentage;
    public bool m_eventPointsCheckLower;

    /// <summary>One of several; a run keeps one of them.</summary>
    public bool m_isGrinch;

    // Its end
    public bool m_neverDespawn;

    /// <summary>Once eaten it is gone for good.</summary>
    public bool m_permanentDelete;

    /// <summary>Killing all riders of an object counts as killing it.</summary>
    public bool m_destroyWhenAttachedChildrenDead;

    /// <summary>An object of the scene that shows only while something of this spawner lives.</summary>
    public string m_worldObjectRelatedName = "";

    // What its objects take from it
    public float m_overrideAttackDamage;
    public float m_overrideSeeAttackerDistance;
    public float m_overrideWanderRangeX;
    public int m_overridePointsForKilling = -1;
    public int m_overrideCoinsForKilling = -1;
    public int m_overrideGemsForKilling = -1;

    const float OneCellSize = 30;   // a larger box lies in several cells of the grid

    readonly SpawnConditions conditions;
    readonly SpawnMaker maker;
    SpawnerOnBreakableWall? m_spawnerOnBreakableWall;
    SceneObject? m_worldObjectRelated;
    int m_numChildren, m_numChildrenAlive;
    int m_batchLeft;
    bool m_batchBegun;
    float m_waitTime;   // game time at which the next batch is due
    float m_roll;       // in 100; above its chance, it is absent from this run
    bool m_keepAlive;

    public State state { get; set; }
    public FastBounds2D bounds { get; } = new();

    /// <summary>How many the last batch made whole.</summary>
    public int numSpawned { get; private set; }
    public int numActive { get; private set; }

    /// <summary>Out of view, or still to be made.</summary>
    public int numSleeping { get; private set; }
    public int variant => maker.Variant;

    /// <summary>The last search that came upon it.</summary>
    public int checkID { get; set; } = -1;
    public bool WaitUntilOffScreen { get; set; }
    public bool insertIntoMultipleGridCells { get; private set; }
    public TypeAttributes.TypeID spawnType { get; private set; }
    public TypeAttributes? TypeAttributes { get; private set; }
    public bool allChildrenDead => m_numChildren > 0 && m_numChildrenAlive <= 0;

    /// <summary>The batch brings back what was culled.</summary>
    internal bool restoring { get; private set; }

    /// <summary>A batch is complete.</summary>
    public event Action? OnSpawnedObject;

    /// <summary>One of its objects died, or (true) only left the view.</summary>
    public event Action<Spawner, bool>? OnSpawnedObjectedKilledEvent;

    public Spawner() => (conditions, maker) = (new SpawnConditions(this), new SpawnMaker(this));

    public Transform GetTransform() => Transform;

    // Its place in the run

    protected override void OnCreate()
    {
        SwapForLiveEvent();
        AwakeVelk();
    }

    /// <summary>Some events of the year bring things of their own.</summary>
    void SwapForLiveEvent()
    {
        if (!m_spawnObject || LiveEventsManager.Instance.CurrentLiveEvent is not { } liveEvent) return;
        if (m_spawnObject.Name == "PF_GoldPot")
        {
            if (liveEvent.m_targetEnemyType == TypeAttributes.TypeID.RixHeartNationalDay) replaceSpawnObject("Prefabs/Events/PF_HeartNationalDay");
            else if (liveEvent.m_targetEnemyType == TypeAttributes.TypeID.RixMooncake) replaceSpawnObject("Prefabs/Events/PF_Mooncake");
        }
        else if (m_spawnObject.Name is "PF_BabySealEnemy" or "PF_EnemySharkZombie" &&
            RemoteConfigSwitch.liveEventHasVariable(liveEvent, VelkRemoteConfigKey.switchKeySpawnEnemySharkZombie) &&
            replaceSpawnObject("Prefabs/Events/PF_RixEnemySharkZombie"))
        {
            m_dayPhase = NightDayEffect.Environment.DayState.AnyTime;
            m_minSharkType = SharkType.none;
            m_scaleMin = m_scaleMax = 0.38f;
        }
    }

    /// <summary>False when there is no such template.</summary>
    public bool replaceSpawnObject(string path)
    {
        if (Content.Load<SceneObject>(path) is var template && !template) return false;
        m_spawnObject = template;
        if (Get<CrateSpawnerData>() is { } crate) DestroyNow(crate);
        return true;
    }

    protected virtual void AwakeVelk()
    {
        Enabled = false;
        if (!App.ms_spawnerManager) return;   // somebody looks at the scene alone, without a run
        if (!conditions.BelongsToThisRun()) { Destroy(Object); return; }
        if (state == State.dead) return;
        state = State.waiting;
        MeasureBounds();
        App.ms_spawnerManager.AddSpawner(this);

        var rolledLater = m_spawnObject && m_spawnObject.Name == "PF_Gemfish";
        if (!m_spawnObject && m_loadSpawnObject != "") m_spawnObject = Content.Load<SceneObject>(m_loadSpawnObject);
        if (m_spawnObject) Know(m_spawnObject);
        maker.Know(m_spawnObject);
        conditions.FindItem();
        if (m_destroyWhenAttachedChildrenDead) m_numChildren = GetAll<AttachedChildSpawner>().Count;
        m_spawnerOnBreakableWall = Get<SpawnerOnBreakableWall>();
        if (m_worldObjectRelatedName != "") m_worldObjectRelated = Scenes.Find(m_worldObjectRelatedName);

        if (rolledLater) App.ms_spawnerManager.AddLateRandomCheckSpawner(this);
        else PerformLateRandomCheck();
        if (IsGoneForGood) state = State.dead;
    }

    bool IsGoneForGood => m_permanentDelete && DeletedSpawners.IsSpawnerPermanentlyDeleted(Name);

    protected void MeasureBounds()
    {
        var (width, height) = (2 * m_randomSpawnRadius + m_extraBoundsSizeX, 2 * m_randomSpawnRadius + m_extraBoundsSizeY);
        if (m_maxSpawn > 1) (width, height) = (width * 2, height * 2);
        bounds.Set(Transform.Position.X, Transform.Position.Y, width, height);
        insertIntoMultipleGridCells = width >= OneCellSize || height >= OneCellSize;
    }

    void Know(SceneObject template)
    {
        TypeAttributes = template.Get<TypeAttributes>();
        if (TypeAttributes) spawnType = TypeAttributes.ID;
        Configure("OverridePointsForKilling", ref m_overridePointsForKilling);
        Configure("OverrideCoinsForKilling", ref m_overrideCoinsForKilling);
        Configure("OverrideGemsForKilling", ref m_overrideGemsForKilling);

        void Configure(string name, ref int own)
        {
            var (configuration, key) = (RemoteConfigManager.Instance, $"Spawner.{template.Name}.{name}");
            if (configuration.HasVariable(key)) own = configuration.GetVariableInt(key, own);   // else the first place's would hold for all
        }
    }

    /// <summary>Rolls for its presence in this run.</summary>
    public void PerformLateRandomCheck()
    {
        if (m_randomSpawnPercent >= 100 || App.ms_spawnerManager.m_debugIgnoreRandomSpawnPercent) return;
        m_roll = Rng.Range(0f, 100f);
        if (m_roll > m_randomSpawnPercent) state = State.dead;
    }

    /// <summary>Whatever it has rolled already may be enough then.</summary>
    public void AddChance(float percentagePoints)
    {
        var wasAbsent = m_roll > m_randomSpawnPercent;
        m_randomSpawnPercent = Math.Clamp(m_randomSpawnPercent + percentagePoints, 0, 100);
        if (wasAbsent && m_roll <= m_randomSpawnPercent && !IsGoneForGood) state = State.waiting;
    }

    public virtual bool CanSpawn() => conditions.IsAllowed() && CanSpawnVelk();

    protected virtual bool CanSpawnVelk() => (state != State.waiting || m_waitTime <= GameLogic.GameTime) && conditions.AreMet();

    protected override void OnDestroy()
    {
        if (App.ms_spawnerManager) App.ms_spawnerManager.RemoveSpawner(this);
    }

    // Its frames: only while it is active

    public void KeepAliveTick() => m_keepAlive = true;

    /// <summary>Asleep as soon as the camera has gone.</summary>
    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (!m_keepAlive)
        {
            if (state == State.active) FallAsleep();
            Enabled = false;
        }
        m_keepAlive = m_neverDespawn;
    }

    void FallAsleep()
    {
        state = State.sleeping;
        if (restoring || m_batchLeft == 0 || m_batchLeft < numSpawned) return;
        state = State.waiting;   // nothing of a fresh batch was made yet
        numSleeping = 0;
    }

    // Its batches, one object a frame

    /// <summary>It came into view.</summary>
    public virtual void OnActivated()
    {
        if (King._FlowManager is { State: not (FlowManager.EState.LoadingGame or FlowManager.EState.InGame) }) return;
        if (state is not (State.waiting or State.sleeping)) return;
        restoring = state == State.sleeping;
        if (!restoring)
        {
            m_numChildrenAlive = m_numChildren;
            numSleeping = FreshBatchSize();
            if (numSleeping == 0) { WaitUntilOffScreen = true; return; }
        }
        state = State.active;
        m_keepAlive = Enabled = true;
        numSpawned = numActive + numSleeping;
        m_batchLeft = Math.Min(numSleeping, m_maxSpawn);
        m_batchBegun = false;
        maker.BeginBatch();
        if (m_batchLeft > 0) App.ms_spawnerManager.StartSpawning(this);
    }

    int FreshBatchSize()
    {
        if (SpawnerManager.IsUnique(m_spawnObject) && Alive(Scenes.FindByType<IOneAtATime>())) return 0;
        if (GameLogic.ms_player && GameLogic.ms_player.GoldRush.IsGoldRush) return m_maxSpawn;
        return m_spawnOnlyInGoldrush ? 0 : Util.RandRange(m_minSpawn, m_maxSpawn);
    }

    /// <summary>False when the batch is complete, or was cut short: then the rest sleeps on.</summary>
    internal bool SpawnNext()
    {
        if (state != State.active || m_batchLeft == 0) return false;
        m_batchLeft--;
        numSleeping--;
        numActive++;
        if (m_variants.Length > 0) Make(m_variants[Rng.Range(0, m_variants.Length)]);
        else if (m_spawnObject) Make(m_spawnObject);
        if (m_batchLeft > 0) return true;
        OnSpawnedObject?.Invoke();
        return false;
    }

    void Make(SceneObject template)
    {
        var made = maker.Make(template);
        if (m_spawnerOnBreakableWall) m_spawnerOnBreakableWall.AddSpawnedObject(made);
        if (m_worldObjectRelated) m_worldObjectRelated.SetActive(true);
        InitSpawnedObject(made);
        maker.Finish(made);
        if (!m_batchBegun) ReportBoss(made);
        m_batchBegun = true;
    }

    protected virtual void InitSpawnedObject(SceneObject spawned) { }

    static void ReportBoss(SceneObject made)
    {
        if (made.Get<Edible>() is var edible && !edible) return;
        var boss = VelkAnalytics.BossOf(edible.TypeID);
        if (boss != VelkAnalytics.Boss.None) VelkAnalytics.ReportBossSpawned(boss);
    }

    /// <summary>One of its objects is gone, or (`onlyCulled`) left the view.</summary>
    public virtual void OnSpawnedObjectKilled(SpawnedObject spawned, bool onlyCulled)
    {
        if (allChildrenDead) onlyCulled = false;
        numActive--;
        if (onlyCulled) numSleeping++;
        else NoteKill(spawned.Object);
        if (numActive == 0 && numSleeping == 0 && state != State.dead) PrepareNextSpawn();
        OnSpawnedObjectedKilledEvent?.Invoke(this, onlyCulled);
    }

    void NoteKill(SceneObject killed)
    {
        if (m_spawnerOnBreakableWall) m_spawnerOnBreakableWall.RemoveSpawnedObject(killed);
        if (m_worldObjectRelated) m_worldObjectRelated.SetActive(false);
        if (!m_isGrinch) return;
        App.ms_spawnerManager.RemoveSpawner(this);
        Destroy(Object);
    }

    void PrepareNextSpawn()
    {
        if (m_baseRespawnTime < 0 || m_permanentDelete)
        {
            state = State.dead;
            if (m_permanentDelete) DeleteForGood();
            return;
        }
        var manager = App.ms_spawnerManager;
        var factor = Rng.Range(manager.m_respawnTimeRandomScaleMin, manager.m_respawnTimeRandomScaleMax);
        m_waitTime = manager.m_debugInstantRespawn ? 0 : GameLogic.GameTime + m_baseRespawnTime * factor;
        state = State.waiting;
        foreach (var component in Object.Components)
            if (component is AttachedChildSpawner rider) rider.Reset();
        m_numChildrenAlive = m_numChildren;
    }

    /// <summary>Kept together with what it paid: should the program end now, nobody finds it twice.</summary>
    void DeleteForGood()
    {
        DeletedSpawners.SetSpawnerPermanentlyDeleted(Name);
        if (King._Instance && King._FlowManager.State == FlowManager.EState.InGame && !GameLogic.IsGameOver) Presence.KeepEverything();
    }

    public void OnChildObjectKilled(AttachedChildSpawner child, bool onlyCulled)
    {
        if (m_destroyWhenAttachedChildrenDead && !onlyCulled) m_numChildrenAlive--;
    }

    // What its objects take from it

    static bool TryGetSpawner(SceneObject obj, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out Spawner? spawner)
    {
        spawner = obj.Get<SpawnedObject>() is { } link ? link.spawner : null;
        return spawner;
    }

    public static void CheckOverrideAttackDamage(SceneObject obj, ref float damage)
    {
        if (TryGetSpawner(obj, out var spawner) && spawner.m_overrideAttackDamage > 0) damage = spawner.m_overrideAttackDamage;
    }

    public static void CheckOverrideSeeAttackerDistance(SceneObject obj, ref float distance)
    {
        if (TryGetSpawner(obj, out var spawner) && spawner.m_overrideSeeAttackerDistance > 0) distance = spawner.m_overrideSeeAttackerDistance;
    }

    public static void CheckOverrideWanderRangeX(SceneObject obj, ref float range)
    {
        if (TryGetSpawner(obj, out var spawner) && spawner.m_overrideWanderRangeX > 0) range = spawner.m_overrideWanderRangeX;
    }
}

/// <summary>Of everything that has this, the sea holds one at a time.</summary>
public interface IOneAtATime : IComponent;
