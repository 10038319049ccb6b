/*
 * Keeps the spawners of mission shells by the shark they belong to, and puts a copy of their
 * shells on the map layer on demand. Add and Remove maintain the spawners; SpwanMissionShellsInMap
 * makes markers from the list of the current shark, and RemoveMissionShellsFromMap destroys them.
 * Call these two in turn, since showing twice would put a second set over the first.
 */
namespace Brinefang;

/// <summary>Markers on the map for the shells that the missions of the current shark hide in the sea.</summary>
public sealed class MissionShellMarkers
{
    /// <summary>Of its look in the sea, which would be a dot among the other signs.</summary>
    const float SignSize = 2.5f;

    readonly Dictionary<SharkType, List<MissionShellSpawner>> m_missionShells = [];
    readonly List<SceneObject> m_missionShellsSpawned = [];

    internal void Add(Spawner spawner)
    {
        // Other spawners, and shells without MissionShellData, are passed over, so the caller need
        // not sort them out first.
        if (spawner is not MissionShellSpawner shell || shell.Get<MissionShellData>() is var data && !data) return;
        if (!m_missionShells.TryGetValue(data.sharkType, out var shells)) m_missionShells[data.sharkType] = shells = [];
        shells.Add(shell);
    }

    internal void Remove(Spawner spawner)
    {
        if (spawner.Get<MissionShellData>() is { } data) m_missionShells.Remove(data.sharkType);
    }

    public void SpwanMissionShellsInMap()
    {
        if (!m_missionShells.TryGetValue(App.ms_sharkStats.currentShark, out var shells)) return;
        foreach (var shell in shells)
        {
            // A shell is shown only if its spawner could spawn now; spawners destroyed since they
            // were added are skipped.
            if (!shell || !shell.m_spawnObject || !shell.CanSpawn()) continue;
            var marker = App.ms_spawnerManager.Spawn(shell.m_spawnObject, shell, shell.Transform.Position, Quaternion.Identity);
            var resizer = marker.Add<MapObjectResizer>();
            (resizer.m_scaleMaxOrtho, resizer.m_scaleMinOrtho) = (new Vector3(5), new Vector3(2));
            foreach (var look in marker.Children) look.Transform.LocalScale *= SignSize;
            Util.SetLayerRecursively(marker, "MapObject");
            m_missionShellsSpawned.Add(marker);
        }
    }

    public void RemoveMissionShellsFromMap()
    {
        foreach (var marker in m_missionShellsSpawned) EngineObject.Destroy(marker);
        m_missionShellsSpawned.Clear();
    }
}
