namespace Brinefang;

/// <summary>
/// A place of the sea that makes one kind of thing: when it comes into view, and again some time after all were eaten.
/// What is out of view is culled, and made again later.
/// </summary>
public partial class Spawner : Component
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

    public State state { get; set; }
    public FastBounds2D bounds { get; } = new();

    /// <summary>How many the last batch made whole.</summary>
    public int numSpawned { get; private set; }
    public int numActive { get; private set; }

    /// <summary>Out of view, or still to be made.</summary>
    public int numSleeping { get; private set; }
    public int variant { get; private set; } = -1;

    /// <summary>The last search that came upon it.</summary>
    public int checkID { get; set; } = -1;
    public bool WaitUntilOffScreen { get; set; }
    public bool insertIntoMultipleGridCells { get; private set; }
    public TypeAttributes.TypeID spawnType { get; private set; }
    public TypeAttributes? TypeAttributes { get; private set; }
    public bool allChildrenDead => m_numChildren > 0 && m_numChildrenAlive <= 0;

    float m_waitTime;   // game time at which the next batch is due
    bool m_keepAlive;

    public Transform GetTransform() => Transform;
    public void KeepAliveTick() => m_keepAlive = true;

    /// <summary>Runs only while it is active: asleep as soon as the camera has gone.</summary>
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

    protected override void OnDestroy()
    {
        if (App.ms_spawnerManager) App.ms_spawnerManager.RemoveSpawner(this);
    }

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
