/*
 * Holds the settings, counts and state of one spawn place, and is the base for special kinds of
 * spawner. Derived classes hook in through the virtual methods, while outside code listens to two
 * events: one is raised by OnActivated, the other by OnSpawnedObjectKilled. The counts and the
 * variant can be read from anywhere but are set only by this class and those derived from it.
 */
namespace Brinefang;

/// <summary>A place of the sea that makes one kind of thing, and makes it again some time after it was eaten.</summary>
public partial class Spawner : Component
{
    public enum State
    {
        /// <summary>
        /// The value 0 is invalid, so a spawner is in that state until something sets another.
        /// </summary>
        invalid, active, waiting, sleeping, dead,
    }

    public SceneObject? m_spawnObject;
    public string m_loadSpawnObject = "";
    public int m_minSpawn = 1;
    public int m_maxSpawn = 1;
    public float m_randomSpawnRadius = 4;
    public bool m_spawnAtFixedHeight;
    public float m_baseRespawnTime = 60;   // seconds; below 0: never again
    public SharkType m_minSharkType = SharkType.reef;
    public SharkType m_exclusiveSharkType = SharkType.none;
    public SharkType[] m_dontSpawnWithShark = [];
    public int m_minCredits;
    public float m_scaleMin = 1;
    public float m_scaleMax = 1;
    /// <summary>
    /// Starts at 100, unlike m_evenPointsPercentage, which runs from 0 to 1; the two must not be
    /// mixed up.
    /// </summary>
    public float m_randomSpawnPercent = 100;
    public bool m_overrideVariant;
    public int m_overrideVariantValue;
    public float m_overrideAttackDamage;
    public float m_overrideSeeAttackerDistance;
    public float m_overrideWanderRangeX;
    public bool m_destroyWhenAttachedChildrenDead;
    public DeviceTier m_minDeviceQuality;
    public float m_extraBoundsSizeX;
    public float m_extraBoundsSizeY;
    public bool m_permanentDelete;
    public bool m_spawnOnlyInGoldrush;
    public float m_minLiveEventSessionActiveTime;
    /// <summary>
    /// The default leaves the range open at the top, so with a minimum of 0 no session time of 0 or
    /// more falls outside it.
    /// </summary>
    public float m_maxLiveEventSessionActiveTime = float.MaxValue;
    public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;
    public bool m_attachSpawnedObjectToParent;
    public SceneObject[] m_variants = [];
    public bool m_neverDespawn;
    public bool m_inheritTransform;
    public NightDayEffect.Environment.DayState m_dayPhase = NightDayEffect.Environment.DayState.AnyTime;
    public string m_worldObjectRelatedName = "";
    public float m_evenPointsPercentage;   // 0 to 1
    public bool m_eventPointsCheckLower;
    public bool m_isGrinch;
    /// <summary>
    /// These three start at -1 rather than 0, so a reward of 0 can be told from an untouched
    /// setting.
    /// </summary>
    public int m_overridePointsForKilling = -1;
    public int m_overrideCoinsForKilling = -1;
    public int m_overrideGemsForKilling = -1;

    public State state { get; set; }
    public FastBounds2D bounds { get; } = new();
    public int numSpawned { get; protected set; }
    public int numActive { get; protected set; }
    public int numSleeping { get; protected set; }
    /// <summary>
    /// TypeAttributes adds this to the ID of a sunken item and counts a negative value as 0. With
    /// -1 or 0 the item stays collectableItem1, with 3 it becomes collectableItem4.
    /// </summary>
    public int variant { get; protected set; } = -1;
    public int checkID { get; set; } = -1;
    public bool WaitUntilOffScreen { get; set; }
    public bool insertIntoMultipleGridCells { get; protected set; }
    public TypeAttributes.TypeID spawnType { get; protected set; }
    public TypeAttributes? TypeAttributes { get; protected set; }
    public bool allChildrenDead => false;

    /// <summary>A batch is complete.</summary>
    public event Action? OnSpawnedObject;

    /// <summary>One of its objects died, or (true) only left the view.</summary>
    public event Action<Spawner, bool>? OnSpawnedObjectedKilledEvent;

    protected virtual void AwakeVelk() { }
    /// <summary>
    /// An override has to call the base or raise nothing: OnSpawnedObject can be invoked only from
    /// within this class.
    /// </summary>
    public virtual void OnActivated() => OnSpawnedObject?.Invoke();
    protected virtual void InitSpawnedObject(SceneObject spawned) { }
    /// <summary>
    /// Passes the spawner itself along, so one listener can serve many spawners and tell them
    /// apart. Here too an override that leaves out the base call silences the event.
    /// </summary>
    public virtual void OnSpawnedObjectKilled(SpawnedObject spawned, bool onlyCulled) => OnSpawnedObjectedKilledEvent?.Invoke(this, onlyCulled);
    protected virtual bool CanSpawnVelk() => true;
    /// <summary>
    /// Callers ask this one, and it defers to the protected CanSpawnVelk. A derived class that
    /// overrides CanSpawn without calling the base also drops the rule in CanSpawnVelk.
    /// </summary>
    public virtual bool CanSpawn() => CanSpawnVelk();

    public void KeepAliveTick() { }
    public void OnChildObjectKilled(AttachedChildSpawner child, bool onlyCulled) { }
    public void PerformLateRandomCheck() { }
    public Transform GetTransform() => Transform;
    public bool replaceSpawnObject(string path) => false;

    /// <summary>
    /// The caller hands in its own value by reference, so it keeps that value wherever nothing is
    /// written to it.
    /// </summary>
    public static void CheckOverrideAttackDamage(SceneObject obj, ref float damage) { }
    public static void CheckOverrideSeeAttackerDistance(SceneObject obj, ref float distance) { }
    public static void CheckOverrideWanderRangeX(SceneObject obj, ref float range) { }
}
