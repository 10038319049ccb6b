namespace Brinefang;

/// <summary>
/// Links a spawned thing with its spawner: tells it what became of the thing, and removes the thing when it is out of view
/// and the spawner asleep. Out of view its physics can stand still.
/// </summary>
public class SpawnedObject : Component
{
    protected readonly FastBounds2D m_cullingBounds = new();
    Vector2 m_requestedExtraCullingSize;
    bool m_initialized, m_left;
    AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;
    Renderer? m_cullingDependent;
    Body? m_rigidbody;
    Collider? m_collider;

    public Spawner? spawner { get; private set; }

    /// <summary>Where it rides, and the spawner that made what it rides on.</summary>
    public AttachedChildSpawner? childSpawner { get; private set; }
    public Spawner? parentSpawner { get; private set; }

    /// <summary>Physics stands still while it is off screen.</summary>
    public bool physicsCull { get; set; }
    public bool offScreenCull { get; set; } = true;

    /// <summary>Made again after it was culled.</summary>
    public bool restore { get; private set; }

    /// <summary>From now on a cull counts as a kill.</summary>
    public bool requestKill { get; set; }

    /// <summary>In or near the view.</summary>
    public bool isOnScreen { get; protected set; }

    /// <summary>It is being removed, but was not killed.</summary>
    public bool beingCulled { get; private set; }

    public void Init(Spawner? initSpawner, AttachedChildSpawner? initChildSpawner)
    {
        spawner = initSpawner;
        childSpawner = initChildSpawner;
        if (childSpawner) parentSpawner = childSpawner.Get<Spawner>();
        if (!spawner) return;
        m_area = spawner.m_area;
        restore = spawner.restoring;
    }

    protected override void OnStart()
    {
        m_rigidbody = Get<Body>();
        m_collider = Get<Collider>();
        var size = CullingSize();
        m_cullingBounds.Set(Transform.Position.X, Transform.Position.Y, size + m_requestedExtraCullingSize.X, size + m_requestedExtraCullingSize.Y);
        isOnScreen = m_cullingBounds.Intersects(CameraView.screenWorldBoundsFast);
        m_initialized = true;
    }

    /// <summary>The diagonal of its model; more in the distance, where the camera sees more of the sea.</summary>
    float CullingSize()
    {
        if (GetInChildren<MeshRenderer>() is var model && !model) return 1;
        var size = model.Bounds.Size;
        var longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) * 1.4142f;
        var camera = GameLogic.ms_gameCamera;
        if (Transform.Position.Z <= 1 || !camera) return longest;
        var distance = Transform.Position.Z - CameraView.positionZ;
        var screen = CameraView.screenWorldBoundsFast;
        return longest + MathF.Max(distance * camera.View.fovFracX - screen.w, distance * camera.View.fovFracY - screen.h);
    }

    /// <summary>What keeps it when only this can still be seen.</summary>
    public void SetCullingDependent(Renderer renderer) => m_cullingDependent = renderer;

    /// <summary>Before its first frame only the last request counts; later ones add up.</summary>
    public void IncreaseCullingSize(float extraWidth, float extraHeight)
    {
        if (m_initialized) m_cullingBounds.UpdateSize(m_cullingBounds.w + extraWidth, m_cullingBounds.h + extraHeight);
        else m_requestedExtraCullingSize = new Vector2(extraWidth, extraHeight);
    }

    protected override void OnUpdate()
    {
        if (!App.paused) UpdateCulling();
    }

    protected virtual void UpdateCulling()
    {
        var place = Transform.Position;
        m_cullingBounds.UpdateCentre(place.X, place.Y);
        isOnScreen = m_cullingBounds.Intersects(CameraView.keepAliveWorldBoundsFast) ||
            (m_cullingDependent && GameLogic.ms_gameCamera.View.IsVisible(m_cullingDependent.Bounds));
        if (physicsCull && m_rigidbody && m_rigidbody.Kinematic == isOnScreen) SwitchPhysics(isOnScreen);
        if (!isOnScreen && offScreenCull && !Object.Parent && IsAsleep(spawner) && IsAsleep(parentSpawner)) Cull();
    }

    static bool IsAsleep(Spawner? one) => !one || one.state != Spawner.State.active;

    void SwitchPhysics(bool on)
    {
        m_rigidbody!.Kinematic = !on;
        if (m_collider) m_collider.Enabled = on;
    }

    protected void Cull() => App.ms_spawnerManager.KillObject(Object, onlyCulled: true);

    /// <summary>The player is in another area now.</summary>
    internal void LeaveArea(AreaTransitionManager.Area now)
    {
        if (spawner && now != m_area && !Object.Parent) Cull();
    }

    /// <summary>It is being removed. False when that has been said before.</summary>
    internal bool Leave(bool onlyCulled)
    {
        if (m_left) return false;
        m_left = true;
        OnKilled(onlyCulled);
        return true;
    }

    protected virtual void OnKilled(bool onlyCulled)
    {
        beingCulled = onlyCulled && !requestKill;
        if (spawner) spawner.OnSpawnedObjectKilled(this, beingCulled);
        if (childSpawner) childSpawner.OnSpawnedObjectKilled(this, beingCulled);
    }

    /// <summary>Another object has taken its place, and the spawner notices nothing.</summary>
    internal void ForgetSpawner() => spawner = null;
}
