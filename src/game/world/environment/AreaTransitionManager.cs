namespace Brinefang;

/// <summary>Which area the shark is in.</summary>
[Pending("nothing leads to other areas")]
public partial class AreaTransitionManager : Component
{
    static readonly PerSession<AreaTransitionManager?> instance = new();

    /// <summary>There is none outside a run.</summary>
    public static AreaTransitionManager? Instance => instance.Value;

    public Area currentArea => CurrentAreaSubject;
    public Subject<Area> CurrentAreaSubject { get; } = new(Area.MainMap);

    /// <summary>Seconds left in a timed area.</summary>
    public float TimeRestriction { get; set; }

    public static bool InHyperspace => Instance is var areas && areas && areas.currentArea == Area.Hyperspace;

    public bool IsInTransition => false;

    /// <summary>Out of an area with a time limit, back to the sea and healthy. False elsewhere.</summary>
    public bool TryGoBack() => false;
    public void Reset() { }
    public void EnterArea(Area area) => CurrentAreaSubject.SetValue(area).Begin();

    protected override void OnCreate() => instance.Value = this;
}
