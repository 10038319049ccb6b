namespace Brinefang;

/// <summary>Puts a rider on a named point of each object that the spawner beside it makes, and remembers how he was left.</summary>
public partial class AttachedChildSpawner : Component
{
    public enum State
    {
        waiting, dead, alive, sleeping,
    }

    public string m_parentAttachPointName = "";
    public SceneObject? m_childObject;
    public string m_objectName = "";

    /// <summary>Room for what the rider wants to find again.</summary>
    [NotAuthored] public Vector3 userVector0;
    [NotAuthored] public int userInt0;
    [NotAuthored] public float userFloat0;

    public State state { get; private set; }

    public void Reset() => state = State.waiting;
    public void OnSpawned(SpawnedObject child) { }
    public void OnSpawnedObjectKilled(SpawnedObject child, bool onlyCulled) { }
}

/// <summary>Heard by riders that were culled or come back.</summary>
public interface ISpawnedStateKeeper : IComponent
{
    void SaveSpawnedState(AttachedChildSpawner spawner);
    void RestoreSpawnedState(AttachedChildSpawner spawner);
}
