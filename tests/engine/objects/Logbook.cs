namespace Keel.Tests;

/// <summary>Writes down its callbacks, and does what a test hangs on one of them.</summary>
class Logbook : Component
{
    /// <summary>What all logbooks of a test say, as "Name Callback".</summary>
    public static readonly List<string> heard = [];

    [NotAuthored] public Dictionary<string, Action> on = [];
    public bool m_framesToo;

    public static string[] Take()
    {
        var taken = heard.ToArray();
        heard.Clear();
        return taken;
    }

    protected void Note(string callback)
    {
        heard.Add($"{Name} {callback}");
        if (on.TryGetValue(callback, out var call)) call();
    }

    protected internal override void OnCreate() => Note("create");
    protected internal override void OnEnable() => Note("enable");
    protected internal override void OnStart() => Note("start");
    protected internal override void OnPhysicsStep() { if (m_framesToo) Note("physics"); }
    protected internal override void OnUpdate() { if (m_framesToo) Note("update"); }
    protected internal override void OnLateUpdate() { if (m_framesToo) Note("late"); }
    protected internal override void OnDisable() => Note("disable");
    protected internal override void OnDestroy() => Note("destroy");
}
