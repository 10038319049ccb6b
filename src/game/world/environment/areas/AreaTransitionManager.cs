namespace Brinefang;

/// <summary>
/// Knows which area the shark is in and tells everything that changes with it, and counts down the time that it may stay
/// in some of them.
/// </summary>
public partial class AreaTransitionManager : Component
{
    const float PauseOfTitanicPortal = 5;   // seconds

    public List<AreaTransition> m_areaTransitions = [];

    AreaTransition? m_lastTransition;
    Vector3 m_originalPlayerPosition;
    float m_timeRestriction, m_timeLimit = float.PositiveInfinity;
    readonly VortexTravel vortex;

    /// <summary>There is none outside a run.</summary>
    [PerSession] public static partial AreaTransitionManager? Instance { get; private set; }

    public static bool InHyperspace => Instance is { } areas && areas.currentArea == Area.Hyperspace;

    /// <summary>As <see cref="CurrentAreaSubject"/> tells it. Outside a run there is nobody to listen to.</summary>
    public static event EventHandler<Subject<Area>.SubjectChangedEventArgs> AreaChanged
    {
        add { if (Instance is { } areas) areas.CurrentAreaSubject.Changed += value; }
        remove { if (Instance is { } areas) areas.CurrentAreaSubject.Changed -= value; }
    }

    public Area currentArea { get; private set; } = Area.MainMap;
    public Subject<Area> CurrentAreaSubject { get; } = new(Area.MainMap);

    /// <summary>The one that runs now.</summary>
    public AreaTransition? currentTransition { get; private set; }
    public bool IsInTransition => currentTransition is not null;

    /// <summary>Where the shark will be in a moment, so that what is seen there can be put up before.</summary>
    [NotAuthored] public Vector3? Destination;

    /// <summary>The clock runs here. The Arctic has a time limit too, but only so that it heals and lets nobody die.</summary>
    public bool IsTimed => currentArea is Area.VolcanoIsland or Area.Titanic;

    /// <summary>Seconds left in a timed area; never more than it began with.</summary>
    public float TimeRestriction { get => m_timeRestriction; set => m_timeRestriction = MathF.Min(value, m_timeLimit); }

    static Player Shark => GameLogic.ms_player;

    public AreaTransitionManager() => vortex = new(this);

    protected override void OnCreate()
    {
        PortalLocks.LoadRemoteConfiguration(RemoteConfigManager.Instance);
        if (Instance)
        {
            VelkLogger.LogError("Awake(..) Instance already exists!");
            Destroy(Object);
            return;
        }
        Instance = this;
    }

    protected override void OnStart() => LoadAreasTime(RemoteConfigManager.Instance);

    protected override void OnUpdate()
    {
        if (App.paused || !IsTimed || m_timeRestriction <= 0) return;
        m_timeRestriction -= Clock.Delta;
        if (m_timeRestriction <= 0 && !IsInTransition) GoBack();   // a kill may give some time when it is on its way home
    }

    void LoadAreasTime(RemoteConfigManager provider)
    {
        foreach (var transition in m_areaTransitions)
            transition.m_timeRestriction = (float)provider.GetVariableDouble($"Portals.{transition.area}.AreaDuration", transition.m_timeRestriction);
    }

    /// <summary>
    /// The caller begins it. `suckIn`: along a spiral to the end point, as wide as the curve says; else the shark shrinks where it is.
    /// </summary>
    public Transition CreateVortexAreaTransition(AreaTransition areaTransition, bool suckIn, Vector3 suckEndPoint, Curve? suckRadiusCurve)
    {
        if (currentTransition is { } running)
        {
            VelkLogger.LogError($"Cannot CreateVortexAreaTransition to {areaTransition.area}, another transition (to {running.area}) " +
                "is already in progress! Returning NullTransition to avoid exception.");
            return new NullTransition();
        }
        currentTransition = areaTransition;
        Destination = areaTransition.targetPos;
        return vortex.Create(suckIn, suckEndPoint, suckRadiusCurve);
    }

    internal void Arrive(AreaTransition way)
    {
        currentArea = way.area;
        m_originalPlayerPosition = Shark.position;
        Shark.Transform.Position = way.targetPos;
        Destination = null;
        Shark.velocity = Vector3.Zero;
        m_timeRestriction = m_timeLimit = way.m_timeRestriction;
        GameLogic.ms_gameCamera.Snap();
        CurrentAreaSubject.SetValue(way.area).Begin();
    }

    internal void EndTransition()
    {
        m_lastTransition = currentTransition! with { };
        currentTransition = null;
    }

    /// <summary>At once, without a vortex.</summary>
    public void EnterArea(Area area)
    {
        currentArea = area;
        CurrentAreaSubject.SetValue(area).Begin();
    }

    public AreaTransition GetAreaTransition(Area area) =>
        m_areaTransitions.Find(one => one.area == area) ?? throw new InvalidOperationException($"AreaTransition not found for area: {area}");

    /// <summary>Out of an area with a time limit, back to the sea and healthy. False elsewhere.</summary>
    public bool TryGoBack()
    {
        if (m_lastTransition is not { IsTimedTransition: true }) return false;
        GoBack();
        return true;
    }

    public void GoBack()
    {
        Shark.healthPower = Shark.healthPowerMax;
        var home = new AreaTransition
        {
            targetPos = m_originalPlayerPosition,
            area = Area.MainMap,
            m_particleEffect = m_lastTransition?.m_particleEffect ?? ParticleManager.ID.none,
        };
        CreateVortexAreaTransition(home, suckIn: false, Shark.position, null).Begin();
        Shark.ConstantForce.Force = Vector3.Zero;
        Shark.ConstantForce.Enabled = false;
        SetWaitingTimerToPortal();
        HideAbilityButton(true);
    }

    /// <summary>Gives the whole time again while the shark is on its way.</summary>
    public void Reset()
    {
        if (currentTransition is { } running) m_timeRestriction = running.m_timeRestriction;
    }

    /// <summary>The portal to the wreck doesn't take the shark in again at once.</summary>
    public void SetWaitingTimerToPortal()
    {
        if (currentArea != Area.Titanic) return;
        var entry = Scenes.Find("PF_TitanicPortalEntry");
        var portal = entry ? entry.Get<AreaTransitionPortal>() : null;
        if (!portal) return;
        portal.m_waitingTimer = PauseOfTitanicPortal;
        portal.ChangePortalMaterial();
    }

    internal static void HideAbilityButton(bool hide)
    {
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.HideAbilityButton(hide);
    }
}
