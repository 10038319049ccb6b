/*
 * Instantiates sets of spawners from the content folder once, when the component is created. Each
 * season is brought if its remote switch is on; the portals, buildings and invaders depend on the
 * current shark and the kind of run. They all go through Bring, which loads a set by name and
 * reports whether it was there.
 */
namespace Brinefang;

/// <summary>Brings the sets of spawners that belong to a season, a shark or a mode into a run.</summary>
public sealed class LoadSeassonalSpawner : Component
{
    const string Folder = "Prefabs/SeassonalSpawners/";

    /// <summary>A set, and the switch that brings it.</summary>
    public sealed class Seasson
    {
        public string m_seassonKey = "", m_seassonSpawnerPrefabName = "";
        public bool m_defaultValue;
    }

    public Seasson[] m_seassons = [];
    public string m_nessiePortalsPrefabName = "", m_buildingsPrefabName = "", m_sharkInvadersSpawnerPrefabPath = "";
    public SceneObject? m_nessiePortalsParent;

    protected override void OnCreate()
    {
        foreach (var season in m_seassons)
            if (RemoteConfigSwitch.IsOn(season.m_seassonKey, season.m_defaultValue) && !Bring(season.m_seassonSpawnerPrefabName, Object))
                VelkLogger.LogError($"Spawners Prefab with path {Folder}{season.m_seassonSpawnerPrefabName} can't be found");

        // Without shark stats this is none, which matches neither of the two shark checks below.
        var shark = App.ms_sharkStats ? App.ms_sharkStats.currentShark : SharkType.none;
        if (shark == SharkType.nessie) Bring(m_nessiePortalsPrefabName, m_nessiePortalsParent);
        if (shark is SharkType.sharkjira or SharkType.sharkjiraEvolved or SharkType.behemoth) Bring(m_buildingsPrefabName, Object);
        if (RunKind.Now is InvadersRun) Bring(m_sharkInvadersSpawnerPrefabPath, Object);
    }

    /// <summary>
    /// Returns false for an empty name just as for a set that can't be loaded. Only the seasons log
    /// that; the other sets are then left out silently.
    /// </summary>
    static bool Bring(string name, SceneObject? parent)
    {
        if (name == "" || Content.Load<SceneObject>(Folder + name) is var set && !set) return false;
        set.Instantiate(parent).Name = name;
        return true;
    }
}
