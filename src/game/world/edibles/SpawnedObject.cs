namespace Brinefang;

/// <summary>Links a spawned thing with its spawner, and removes it when it drifts away from the camera.</summary>
public partial class SpawnedObject : Component
{
    public Spawner? spawner { get; private set; }
    public AttachedChildSpawner? childSpawner { get; private set; }
    public Spawner? parentSpawner { get; private set; }

    /// <summary>Physics stands still while it is off screen.</summary>
    public bool physicsCull { get; set; }
    public bool offScreenCull { get; set; } = true;

    /// <summary>Made again after it was culled.</summary>
    public bool restore { get; private set; }

    /// <summary>From now on a cull counts as a kill.</summary>
    public bool requestKill { get; set; }
    public bool isOnScreen { get; protected set; }

    /// <summary>It is being removed, but not killed.</summary>
    public bool beingCulled { get; protected set; }

    public void Init(Spawner? initSpawner, AttachedChildSpawner? initChildSpawner) => (spawner, childSpawner) = (initSpawner, initChildSpawner);
    public virtual void OnKilled(bool onlyCulled) { }
    public void SetCullingDependent(Renderer renderer) { }
    public void IncreaseCullingSize(float extraWidth, float extraHeight) { }
}
