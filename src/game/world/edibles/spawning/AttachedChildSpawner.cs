namespace Brinefang;

/// <summary>Puts a rider on a named point of each object that the spawner beside it makes, and remembers how he was left.</summary>
public class AttachedChildSpawner : Component
{
    public enum State
    {
        waiting, dead, alive, sleeping,
    }

    public string m_parentAttachPointName = "";
    public SceneObject? m_childObject;

    /// <summary>What he is called, when that matters.</summary>
    public string m_objectName = "";

    /// <summary>Room for what the rider wants to find again.</summary>
    [NotAuthored] public Vector3 userVector0;
    [NotAuthored] public int userInt0;
    [NotAuthored] public float userFloat0;

    public State state { get; private set; }

    public void Reset() => state = State.waiting;

    internal void SpawnOn(SceneObject vehicle, float scale, int variant)
    {
        if (!m_childObject || vehicle.Find(m_parentAttachPointName) is var point && !point) return;
        var rider = App.ms_spawnerManager.Spawn(m_childObject, null, point.Transform.Position, point.Transform.Rotation, scale, variant, seat: this);
        Util.LetPass(rider, vehicle);
        rider.SetParent(vehicle);
        OnSpawned(rider.Get<SpawnedObject>()!);
    }

    public void OnSpawned(SpawnedObject child)
    {
        if (state == State.sleeping) child.Object.Send<ISpawnedStateKeeper>(keeper => keeper.RestoreSpawnedState(this));
        state = State.alive;
        if (m_objectName != "") child.Object.Name = m_objectName;
    }

    public void OnSpawnedObjectKilled(SpawnedObject child, bool onlyCulled)
    {
        if (onlyCulled)
        {
            state = State.sleeping;
            child.Object.Send<ISpawnedStateKeeper>(keeper => keeper.SaveSpawnedState(this));
        }
        else if (state == State.alive) state = State.dead;
        if (Get<Spawner>() is { } spawner) spawner.OnChildObjectKilled(this, onlyCulled);
    }
}

/// <summary>Heard by riders that are culled or come back.</summary>
public interface ISpawnedStateKeeper : IComponent
{
    void SaveSpawnedState(AttachedChildSpawner spawner);
    void RestoreSpawnedState(AttachedChildSpawner spawner);
}
