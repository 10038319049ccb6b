namespace Brinefang;

/// <summary>
/// Knows every spawner of a run, wakes those that come into view, and is the one maker and remover of spawned objects.
/// </summary>
public partial class SpawnerManager : Component
{
    /// <summary>Each respawn time is multiplied by a random factor between these.</summary>
    public float m_respawnTimeRandomScaleMin = 0.8f;
    public float m_respawnTimeRandomScaleMax = 1.2f;
    public bool m_debugInstantRespawn = true;
    public bool m_debugIgnoreMinSharkLimit;
    public bool m_debugIgnoreMinCreditsLimit;
    public bool m_debugIgnoreRandomSpawnPercent;

    readonly List<SpawnerOnBreakableWall> m_spawnersOnBreakableWalls = [];

    /// <summary>Until one of them is chosen.</summary>
    readonly List<Spawner> m_grinchSpawners = [];

    public List<Spawner> allSpawners { get; } = [];

    /// <summary>These roll for their presence once the shark's accessories have changed the chance.</summary>
    public List<Spawner> lateRandomCheckSpawners { get; } = [];
    public BirdSpawner? birdSpawner { get; private set; }

    protected override void OnCreate()
    {
        birdSpawner = Get<BirdSpawner>();
        App.ms_spawnerManager = this;   // the root would note it too late for the shark
        SpawnPlayer();
    }

    protected override void OnStart()
    {
        AreaTransitionManager.AreaChanged += OnAreaChanged;
        CreateSpawnerGrid();
    }

    protected override void OnDestroy() => AreaTransitionManager.AreaChanged -= OnAreaChanged;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        GoOnSpawning();
        if (GameLogic.ms_gameCamera && GameLogic.ms_gameCamera.hasInitialized) WakeSpawners();
    }

    /// <summary>What belongs to another area than the new one goes.</summary>
    void OnAreaChanged(object? sender, Subject<AreaTransitionManager.Area>.SubjectChangedEventArgs change)
    {
        if (change.Initialising) return;
        foreach (var link in Scenes.FindAllByType<SpawnedObject>()) link.LeaveArea(change.NewValue);
    }

    /// <summary>Makes the shark at the spawn point for its kind.</summary>
    public void SpawnPlayer()
    {
        var points = Scenes.FindAllByType<PlayerSpawnPoint>();
        if (points.Count == 0) return;
        var wanted = WantedSpawnPoint();
        var fitting = points.Find(one => one.m_sharkType == wanted || one.m_sharkType == SharkType.none);
        (fitting ? fitting : points[0]).SpawnPlayer();
        foreach (var one in points) Destroy(one.Object);
    }

    static SharkType WantedSpawnPoint()
    {
        var stats = App.ms_sharkStats;
        if (!stats) return SharkType.none;
        var isChristmasHunt = stats.currentShark != SharkType.reef && King._Instance && King._Instance._CollectablesManager.IsCollectableActive("Sharkmas2018");
        return isChristmasHunt ? SharkType.hammerhead : stats.Current.currentSpawnPointType;
    }

    public void AddSpawner(Spawner spawner)
    {
        m_worldBounds = m_worldBounds.With(spawner.bounds.ToBounds());
        allSpawners.Add(spawner);
        AddSpawnerOnBreakableWall(spawner);
        if (spawner.m_isGrinch) m_grinchSpawners.Add(spawner);
        FileMissionShell(spawner);
    }

    /// <summary>It takes no part after the next building of the grid.</summary>
    public void RemoveSpawner(Spawner spawner)
    {
        allSpawners.Remove(spawner);
        RemoveSpawnerFromBreakableWall(spawner);
        ForgetMissionShells(spawner);
    }

    public void AddLateRandomCheckSpawner(Spawner spawner) => lateRandomCheckSpawners.Add(spawner);

    public void PerformLateRandomChecks()
    {
        foreach (var spawner in lateRandomCheckSpawners) spawner.PerformLateRandomCheck();
        lateRandomCheckSpawners.Clear();
    }

    /// <summary>Keeps one grinch for the run.</summary>
    void PopulateGrinchSpawner()
    {
        if (m_grinchSpawners.Count == 0) return;
        m_grinchSpawners.RemoveAt(Rng.Range(0, m_grinchSpawners.Count));
        foreach (var other in m_grinchSpawners) DestroyNow(other.Object);
        m_grinchSpawners.Clear();
    }

    // Breakable walls

    public void AddSpawnerOnBreakableWall(Spawner spawner)
    {
        if (spawner.Get<SpawnerOnBreakableWall>() is { } behindWall) m_spawnersOnBreakableWalls.Add(behindWall);
    }

    public void RemoveSpawnerFromBreakableWall(Spawner spawner) => m_spawnersOnBreakableWalls.RemoveAll(one => one.Object == spawner.Object);

    public void OnBreakWall(string wallName)
    {
        foreach (var behindWall in m_spawnersOnBreakableWalls.ToArray()) behindWall.OnBreakWall(wallName);
    }

    public void OnBrokenWallRespawn(string wallName)
    {
        foreach (var behindWall in m_spawnersOnBreakableWalls.ToArray()) behindWall.OnBrokenWallRespawn(wallName);
    }
}
