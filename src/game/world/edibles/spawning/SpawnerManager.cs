namespace Brinefang;

/// <summary>
/// Knows every spawner of a run, wakes those that come into view, and is the one maker and remover of spawned objects.
/// </summary>
public class SpawnerManager : Component
{
    /// <summary>Each respawn time is multiplied by a random factor between these.</summary>
    public float m_respawnTimeRandomScaleMin = 0.8f;
    public float m_respawnTimeRandomScaleMax = 1.2f;
    public bool m_debugInstantRespawn = true;
    public bool m_debugIgnoreMinSharkLimit;
    public bool m_debugIgnoreMinCreditsLimit;
    public bool m_debugIgnoreRandomSpawnPercent;

    readonly SpawnerGrid grid = new();
    readonly List<SpawnerOnBreakableWall> m_spawnersOnBreakableWalls = [];

    /// <summary>Until one of them is chosen.</summary>
    readonly List<Spawner> m_grinchSpawners = [];

    readonly List<Spawner> m_spawning = [];

    /// <summary>Scratch lists for the parts of removed objects; removals can cause others.</summary>
    readonly Stack<List<SpawnedObject>> m_spareLinkLists = new();
    readonly Stack<List<PrefabInstance>> m_spareMarkLists = new();

    public List<Spawner> allSpawners { get; } = [];

    /// <summary>These roll for their presence once the shark's accessories have changed the chance.</summary>
    public List<Spawner> lateRandomCheckSpawners { get; } = [];
    public BirdSpawner? birdSpawner { get; private set; }
    public MissionShellMarkers MissionShells { get; } = new();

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
        if (GameLogic.ms_gameCamera && GameLogic.ms_gameCamera.hasInitialized) grid.WakeSpawners();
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

    /// <summary>Built anew after each load of scenes that bring spawners.</summary>
    public void CreateSpawnerGrid()
    {
        if (!FlowManager.IsEventRun) PopulateGrinchSpawner();
        grid.Build(allSpawners);
    }

    public void AddSpawner(Spawner spawner)
    {
        grid.Include(spawner);
        allSpawners.Add(spawner);
        AddSpawnerOnBreakableWall(spawner);
        if (spawner.m_isGrinch) m_grinchSpawners.Add(spawner);
        MissionShells.Add(spawner);
    }

    /// <summary>It takes no part after the next building of the grid.</summary>
    public void RemoveSpawner(Spawner spawner)
    {
        allSpawners.Remove(spawner);
        RemoveSpawnerFromBreakableWall(spawner);
        MissionShells.Remove(spawner);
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

    // The objects of a run

    /// <summary>
    /// Makes an object from a template. It is placed and linked before its own code runs. `specialVariant`: which of its
    /// models it gets, if it has several. `seat`: where it rides on something else.
    /// </summary>
    public SceneObject Spawn(SceneObject prefab, Spawner? spawner, Vector3 position, Quaternion rotation, float scale = 1,
        int specialVariant = -1, AttachedChildSpawner? seat = null) => prefab.Instantiate(position: position, rotation: rotation, before: made =>
    {
        if (scale != 1) made.Transform.LocalScale *= scale;
        made.Add<PrefabInstance>().Init(prefab);
        if (spawner || seat) made.Add<SpawnedObject>().Init(spawner, seat);
        if (specialVariant == -1 || made.GetInChildren<Variant>(inactiveToo: true) is var variant && !variant) return;
        variant.SpecialSpawnVariant = specialVariant;
        variant.OverrideScale = scale;
    });

    /// <summary>Makes a part of something that was spawned, at its place. It stays until its owner lets it go.</summary>
    public SceneObject SpawnPiece(SceneObject prefab, Transform owner, bool hangs)
    {
        var piece = Spawn(prefab, null, owner.Position, owner.Rotation, owner.LocalScale.X);
        piece.Add<SpawnedObject>().Enabled = false;
        if (hangs) piece.SetParent(owner.Object);
        return piece;
    }

    /// <summary>Has a spawner make its batch: one object now, and one in each frame to come.</summary>
    internal void StartSpawning(Spawner spawner)
    {
        if (!m_spawning.Contains(spawner) && spawner.SpawnNext()) m_spawning.Add(spawner);
    }

    void GoOnSpawning()
    {
        for (var i = m_spawning.Count - 1; i >= 0; i--)
            if (!m_spawning[i] || !m_spawning[i].SpawnNext()) m_spawning.RemoveAt(i);
    }

    /// <summary>
    /// Tells the spawner and removes the object; spawned things that ride on it go with it. `onlyCulled`: it left the view
    /// and may come back.
    /// </summary>
    public void KillObject(SceneObject? obj, bool onlyCulled)
    {
        if (!obj) return;
        var link = obj.Get<SpawnedObject>();
        if (link && !link.Leave(onlyCulled)) return;
        if (obj.GetInChildren<Emitter>() is { } emitter) emitter.Kill();

        if (!m_spareLinkLists.TryPop(out var riders)) riders = [];
        obj.GetAllInChildren(riders);
        DetachSpawnedParts(obj);
        EngineObject.Destroy(obj);
        foreach (var rider in riders)
            if (rider != link) KillObject(rider.Object, onlyCulled);
        riders.Clear();
        m_spareLinkLists.Push(riders);
    }

    /// <summary>Things that were made by themselves survive what they hang on.</summary>
    void DetachSpawnedParts(SceneObject obj)
    {
        if (!m_spareMarkLists.TryPop(out var parts)) parts = [];
        obj.GetAllInChildren(parts);
        foreach (var part in parts)
            if (part.Object.Parent) part.Object.SetParent(null);
        parts.Clear();
        m_spareMarkLists.Push(parts);
    }

    /// <summary>There may be only one of its kind at a time.</summary>
    public static bool IsUnique(SceneObject? obj) => obj && Alive(obj.Get<IOneAtATime>());

    /// <summary>Its spawner is dead for the rest of the run.</summary>
    public void KillObjectAndDeactivateSpawner(SceneObject? obj, bool onlyCulled)
    {
        if (!obj) return;
        if (obj.Get<SpawnedObject>() is { } link)
        {
            if (!link.Leave(onlyCulled)) return;
            if (link.spawner) link.spawner.state = Spawner.State.dead;
        }
        DetachSpawnedParts(obj);
        EngineObject.Destroy(obj);
    }
}
