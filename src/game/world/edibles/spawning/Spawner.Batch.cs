/*
 * Turns a spawner that came into view into living objects and keeps count of them. OnActivated
 * sizes a fresh batch, or takes up the culled objects, and queues the spawner with the manager.
 * Each SpawnNext then moves one from numSleeping to numActive and makes it. OnSpawnedObjectKilled
 * moves it back when culled and drops it when killed; once both counts are zero, PrepareNextSpawn
 * sets the next due time or ends the spawner.
 */
namespace Brinefang;

/// <summary>
/// Making a batch, one object a frame, and counting what became of it. Every object that exists is active; whatever is
/// still to be made, or was culled, sleeps.
/// </summary>
public partial class Spawner
{
    int m_batchLeft;
    bool m_batchBegun;
    float m_batchScale;
    /// <summary>
    /// The total stays 0 unless m_destroyWhenAttachedChildrenDead is set, which keeps
    /// allChildrenDead false for ordinary spawners.
    /// </summary>
    int m_numChildren, m_numChildrenAlive;
    SpawnerOnBreakableWall? m_spawnerOnBreakableWall;
    AIGenericFishData? m_fishData;
    SceneObject? m_worldObjectRelated;

    /// <summary>The batch brings back what was culled.</summary>
    internal bool restoring { get; private set; }

    /// <summary>A batch is complete.</summary>
    public event Action? OnSpawnedObject;

    /// <summary>One of its objects died, or (true) only left the view.</summary>
    public event Action<Spawner, bool>? OnSpawnedObjectedKilledEvent;

    /// <summary>It came into view.</summary>
    public virtual void OnActivated()
    {
        if (King._FlowManager is { State: not (FlowManager.EState.LoadingGame or FlowManager.EState.InGame) }) return;
        if (state is not (State.waiting or State.sleeping)) return;
        // Read before the state turns active below, as it alone tells a return from a fresh batch.
        restoring = state == State.sleeping;
        if (!restoring)
        {
            m_numChildrenAlive = m_numChildren;
            numSleeping = FreshBatchSize();
            // The state stays waiting, so a later activation can roll the size again.
            if (numSleeping == 0) { WaitUntilOffScreen = true; return; }
        }
        state = State.active;
        m_keepAlive = Enabled = true;
        // Objects still alive count too: 2 active and 3 sleeping make 5, though only the 3 are to
        // be made.
        numSpawned = numActive + numSleeping;
        m_batchLeft = Math.Min(numSleeping, m_maxSpawn);
        m_batchBegun = false;
        // Rolled once, so all objects of a batch and their riders share one scale.
        m_batchScale = Rng.Range(m_scaleMin, m_scaleMax);
        if (m_batchLeft > 0) App.ms_spawnerManager.StartSpawning(this);
    }

    int FreshBatchSize()
    {
        // Comes before the gold rush, so that even a rush can't bring a second one.
        if (SpawnerManager.IsUnique(m_spawnObject) && Alive(Scenes.FindByType<IOneAtATime>())) return 0;
        if (GameLogic.ms_player && GameLogic.ms_player.IsGoldRush) return m_maxSpawn;
        return m_spawnOnlyInGoldrush ? 0 : Util.RandRange(m_minSpawn, m_maxSpawn);
    }

    /// <summary>False when the batch is complete, or was cut short: then the rest sleeps on.</summary>
    internal bool SpawnNext()
    {
        // Frames pass between two calls, so the spawner may have left the active state meanwhile.
        // What wasn't made is still in numSleeping for the next activation.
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
        var aside = Util.RandInsideUnitCircle() * m_randomSpawnRadius;
        if (m_spawnAtFixedHeight) aside.Y = 0;
        var rotation = m_inheritTransform ? Transform.Rotation : Quaternion.Identity;
        var made = App.ms_spawnerManager.Spawn(template, this, Transform.Position + aside, rotation, m_batchScale, variant);
        // Replaces the batch scale given to Spawn, so it has to follow it.
        if (m_inheritTransform) made.Transform.LocalScale = Transform.LocalScale;
        if (m_attachSpawnedObjectToParent) made.SetParent(Object.Parent);
        if (m_spawnerOnBreakableWall) m_spawnerOnBreakableWall.AddSpawnedObject(made);
        if (m_worldObjectRelated) m_worldObjectRelated.SetActive(true);
        InitSpawnedObject(made);
        if (m_fishData && made.Get<AIGenericFish>() is { } fish)
            (fish.m_wanderRangeX, fish.m_wanderRangeY) = (m_fishData.m_moveRangeX, m_fishData.m_moveRangeY);
        if (SettingConfigManager.Instance.generativepersonswitch) PutRidersOn(made);
        // One report for each batch, made for its first object.
        if (!m_batchBegun) ReportBoss(made);
        m_batchBegun = true;
    }

    protected virtual void InitSpawnedObject(SceneObject spawned) { }

    void PutRidersOn(SceneObject made)
    {
        foreach (var component in Object.Components)
            if (component is AttachedChildSpawner { state: AttachedChildSpawner.State.waiting or AttachedChildSpawner.State.sleeping } rider)
                rider.SpawnOn(made, m_batchScale, variant);
    }

    static void ReportBoss(SceneObject made)
    {
        if (made.Get<Edible>() is var edible && !edible) return;
        var boss = VelkAnalytics.BossOf(edible.TypeID);
        if (boss != VelkAnalytics.Boss.None) VelkAnalytics.ReportBossSpawned(boss);
    }

    /// <summary>One of its objects is gone, or (`onlyCulled`) left the view.</summary>
    public virtual void OnSpawnedObjectKilled(SpawnedObject spawned, bool onlyCulled)
    {
        // With its riders all dead, an object that leaves the view counts as killed and isn't
        // brought back.
        if (allChildrenDead) onlyCulled = false;
        numActive--;
        if (onlyCulled) numSleeping++;
        else NoteKill(spawned.Object);
        // Objects not yet made hold this back: if the first of 3 is eaten at once, 2 still sleep
        // and no respawn time starts.
        if (numActive == 0 && numSleeping == 0) PrepareNextSpawn();
        OnSpawnedObjectedKilledEvent?.Invoke(this, onlyCulled);
    }

    void NoteKill(SceneObject killed)
    {
        if (m_spawnerOnBreakableWall) m_spawnerOnBreakableWall.RemoveSpawnedObject(killed);
        if (m_worldObjectRelated) m_worldObjectRelated.SetActive(false);
        if (!m_isGrinch) return;
        // A single kill ends this kind of spawner, whatever its respawn time.
        App.ms_spawnerManager.RemoveSpawner(this);
        Destroy(Object);
    }

    void PrepareNextSpawn()
    {
        if (m_baseRespawnTime < 0 || m_permanentDelete)
        {
            state = State.dead;
            if (m_permanentDelete) SpawnerManager.SetSpawnerPermanentlyDeleted(Name);
            return;
        }
        var manager = App.ms_spawnerManager;
        var factor = Rng.Range(manager.m_respawnTimeRandomScaleMin, manager.m_respawnTimeRandomScaleMax);
        // A base of 60 and a factor of 0.9 at game time 100 give 154; 0 is due at once.
        m_waitTime = manager.m_debugInstantRespawn ? 0 : GameLogic.GameTime + m_baseRespawnTime * factor;
        state = State.waiting;
        foreach (var component in Object.Components)
            if (component is AttachedChildSpawner rider) rider.Reset();
        m_numChildrenAlive = m_numChildren;
    }

    public void OnChildObjectKilled(AttachedChildSpawner child, bool onlyCulled)
    {
        // Culled riders still count as alive, since they may come back. At zero, allChildrenDead
        // turns true and OnSpawnedObjectKilled treats a cull as a kill.
        if (m_destroyWhenAttachedChildrenDead && !onlyCulled) m_numChildrenAlive--;
    }
}

/// <summary>Of everything that has this, the sea holds one at a time.</summary>
public interface IOneAtATime : IComponent;
