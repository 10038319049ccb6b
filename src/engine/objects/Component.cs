using System.Collections;
using System.Numerics;

namespace Keel;

/// <summary>The base of all interfaces that components implement, so that look-ups and the analyzer know them.</summary>
public interface IComponent
{
    SceneObject Object { get; }
}

/// <summary>
/// One behaviour of a scene object. Only callbacks that a class overrides are called for it, in the order in which
/// the components were made.
/// </summary>
public abstract class Component : EngineObject, IComponent
{
    internal readonly int order = World.NextOrder();
    internal readonly Callbacks callbacks;

    /// <summary>`OnEnable` has come, and `OnDisable` not yet.</summary>
    internal bool switchedOn;
    internal List<Routine>? routines;
    bool enabled = true;

    protected Component() => callbacks = CallbackTable.Of(GetType());

    public SceneObject Object
    {
        get;
        internal set
        {
            field = value;
            OnAttached();
        }
    } = null!;

    public Transform Transform => Object.Transform;
    public string Name => Object.Name;

    /// <summary>Off: no updates. Calls, messages, contacts and triggers are still answered.</summary>
    [Authored]
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Births.Refresh(this);
        }
    }

    /// <summary>Enabled, on an object that is active with all its parents.</summary>
    public bool Running => enabled && !Gone && Object.Active;

    /// <summary>Its callbacks can come: it was created, and isn't being destroyed.</summary>
    internal bool Awake => life is Life.Created or Life.Started;

    /// <summary>Runs one of its callbacks. An error in it is logged, and the frame goes on.</summary>
    internal void Call(Action<Component> callback)
    {
        try { callback(this); }
        catch (Exception e) { Log.Exception(e, this); }
    }

    protected internal virtual void OnCreate() { }
    protected internal virtual void OnEnable() { }
    protected internal virtual void OnStart() { }
    protected internal virtual void OnPhysicsStep() { }
    protected internal virtual void OnUpdate() { }
    protected internal virtual void OnLateUpdate() { }
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }

    /// <summary>It belongs to an object now, which may still be silent.</summary>
    internal virtual void OnAttached() { }

    /// <summary>It is switched on or off for the engine; comes before `OnEnable` and `OnDisable`, which may switch it again.</summary>
    internal virtual void OnSwitched(bool on) { }

    /// <summary>A copy takes over state that is not authored, such as a material of its own.</summary>
    internal virtual void OnCopied(Component original) { }

    protected internal virtual void OnContactBegin(Contact contact) { }
    protected internal virtual void OnContactStay(Contact contact) { }
    protected internal virtual void OnContactEnd(Collider other) { }
    protected internal virtual void OnTriggerEnter(Collider other) { }
    protected internal virtual void OnTriggerStay(Collider other) { }
    protected internal virtual void OnTriggerExit(Collider other) { }

    /// <summary>The program was minimised (true) or restored (false).</summary>
    protected internal virtual void OnAppPause(bool paused) { }
    protected internal virtual void OnAppFocus(bool focused) { }
    protected internal virtual void OnAppQuit() { }
    protected internal virtual void OnChildrenChanged() { }

    /// <summary>Starts a routine; its first stretch runs inside this call.</summary>
    public Routine Run(IEnumerator steps) => Routines.Start(this, steps);

    /// <summary>Ends a routine, its `finally` blocks included.</summary>
    public static void Stop(Routine? routine) => routine?.Stop();

    /// <summary>Ends all routines and delayed calls of this component.</summary>
    public void StopAll() => Routines.StopAllOf(this);

    /// <summary>Calls after some seconds; dropped with this component. Stop it through the returned handle.</summary>
    public Routine Delay(float seconds, Action call, bool realTime = false) => Routines.Delay(this, seconds, call, realTime);

    public T Add<T>() where T : Component, new() => Object.Add<T>();
    [Living] public T? Get<T>() where T : class => Object.Get<T>();
    [Living] public T? GetInChildren<T>(bool inactiveToo = false) where T : class => Object.GetInChildren<T>(inactiveToo);
    [Living] public T? GetInParents<T>(bool inactiveToo = false) where T : class => Object.GetInParents<T>(inactiveToo);
    public List<T> GetAll<T>() where T : class => Object.GetAll<T>();
    public List<T> GetAllInChildren<T>(bool inactiveToo = false) where T : class => Object.GetAllInChildren<T>(inactiveToo);
}

/// <summary>Copies of templates and of live objects.</summary>
public static class Copies
{
    /// <summary>
    /// Copies an object tree and runs `OnCreate` and `OnEnable` of everything active in it before returning.
    /// Position and rotation are in world space; what is left out stays as authored, relative to the parent.
    /// `before` runs on the placed copy ahead of the first `OnCreate`.
    /// </summary>
    public static SceneObject Instantiate(this SceneObject template, SceneObject? parent = null, Vector3? position = null,
        Quaternion? rotation = null, Vector3? scale = null, Action<SceneObject>? before = null) =>
        Births.Instantiate(template, parent, position, rotation, scale, before);

    /// <summary>Copies the whole object of a component and returns the copy's component.</summary>
    public static T Instantiate<T>(this T template, SceneObject? parent = null, Vector3? position = null,
        Quaternion? rotation = null, Vector3? scale = null, Action<T>? before = null) where T : Component
    {
        var index = template.Object.components.IndexOf(template);
        T? copy = null;
        Births.Instantiate(template.Object, parent, position, rotation, scale, made =>
        {
            copy = (T)made.components[index];
            before?.Invoke(copy);
        });
        return copy!;
    }
}
