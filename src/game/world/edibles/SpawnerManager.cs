namespace Brinefang;

/// <summary>Knows every spawner of a run, wakes those near the camera, and makes and removes all spawned objects.</summary>
public partial class SpawnerManager : Component
{
    public float m_respawnTimeRandomScaleMin = 0.8f;
    public float m_respawnTimeRandomScaleMax = 1.2f;
    public bool m_debugInstantRespawn = true;
    public bool m_debugIgnoreMinSharkLimit;
    public bool m_debugIgnoreMinCreditsLimit;
    public bool m_debugIgnoreRandomSpawnPercent;

    public List<Spawner> allSpawners { get; } = [];
    public List<Spawner> lateRandomCheckSpawners { get; } = [];
    public BirdSpawner? birdSpawner { get; private set; }

    public void AddSpawner(Spawner spawner) { }
    public void RemoveSpawner(Spawner spawner) { }
    public void CreateSpawnerGrid() { }

    /// <summary>Makes an object from a template, placed and linked to its spawner before its own code runs.</summary>
    public SceneObject Spawn(SceneObject prefab, Spawner? spawner, Vector3 position, Quaternion rotation, float scale = 1,
        int specialVariant = -1) => prefab.Instantiate(null, position, rotation);

    /// <summary>Tells the spawner and removes the object. `onlyCulled`: it left the view and may come back.</summary>
    public void KillObject(SceneObject? obj, bool onlyCulled) => Destroy(obj);
    public void KillObjectAndDeactivateSpawner(SceneObject? obj, bool onlyCulled) => Destroy(obj);

    public void AddLateRandomCheckSpawner(Spawner spawner) { }
    public void PerformLateRandomChecks() { }
    public static string GetPermanentDeletedSpawners() => "";
    public static void LoadPermanentDeletedSpawners(string? names) { }
    public static bool IsSpawnerPermanentlyDeleted(string name) => false;
    public static void SetSpawnerPermanentlyDeleted(string name) { }
    public static bool IsUnique(SceneObject? obj) => false;
    public void SpawnPlayer() { }
    public void SpwanMissionShellsInMap() { }
    public void RemoveMissionShellsFromMap() { }
    public void AddSpawnerOnBreakableWall(Spawner spawner) { }
    public void RemoveSpawnerFromBreakableWall(Spawner spawner) { }
    public void OnBreakWall(string wallName) { }
    public void OnBrokenWallRespawn(string wallName) { }
}
