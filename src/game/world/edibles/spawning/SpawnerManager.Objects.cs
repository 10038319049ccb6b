namespace Brinefang;

/// <summary>Makes and removes the objects of a run.</summary>
public partial class SpawnerManager
{
    readonly List<Spawner> m_spawning = [];

    /// <summary>Scratch lists for the parts of removed objects; removals can cause others.</summary>
    readonly Stack<List<SpawnedObject>> m_spareLinkLists = new();
    readonly Stack<List<PrefabInstance>> m_spareMarkLists = new();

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
