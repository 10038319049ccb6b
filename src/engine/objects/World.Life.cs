/*
 * Takes objects and components from silent creation through activation to destruction. New trees
 * are entered and hung up first; Settle then works out who is active without running callbacks,
 * and TellSwitched runs them from the list it filled. Refresh compares `enabledNow` with the
 * wanted state, so repeated or nested switches don't repeat callbacks. Destruction is either
 * immediate or queued for DestroyLeavers, and runs goodbyes before anything is marked gone.
 */
using System.Numerics;

namespace Keel;

/// <summary>Creation, activation and destruction.</summary>
static partial class World
{
    /// <summary>Lists for the objects of one tree that a switch reaches; several are in use when callbacks switch others.</summary>
    static readonly Stack<List<SceneObject>> spareLists = new();

    static readonly List<EngineObject> leavers = [];
    static readonly List<(EngineObject Target, double At)> leavingAt = [];

    // Creation

    public static Component AddComponent(SceneObject owner, Type type)
    {
        if (!owner) throw new InvalidOperationException($"{owner} can't get a {type.Name}");
        var component = Attach(owner, type);
        if (owner.IsTemplate) return component;
        Registry.Enter(component);
        // On an inactive owner the component stays uncreated until TellSwitched reaches it on
        // activation.
        if (owner.Active)
        {
            Create(component);
            Refresh(component);
        }
        return component;
    }

    /// <summary>A new component, silent.</summary>
    public static Component Attach(SceneObject owner, Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        component.Object = owner;
        owner.components.Add(component);
        return component;
    }

    /// <summary>
    /// Position and rotation are world values, scale is local; what is null keeps the template's
    /// local value.
    /// </summary>
    public static SceneObject Instantiate(SceneObject template, SceneObject? parent, Vector3? position,
        Quaternion? rotation, Vector3? scale, Action<SceneObject>? before)
    {
        if (!template) throw new InvalidOperationException($"{template} can't be copied");
        var copy = Copier.Copy(template);   // silent: no callbacks yet
        // The parent comes before the pose, since the world setters convert through it: under an
        // unturned, unscaled parent at x = 10, position x = 12 becomes local x = 2.
        if (parent) copy.SetParentSilently(parent);
        if (scale is { } size) copy.Transform.LocalScale = size;
        if (rotation is { } turn) copy.Transform.Rotation = turn;
        if (position is { } place) copy.Transform.Position = place;
        try { before?.Invoke(copy); }
        catch
        {
            if (parent) parent.children.Remove(copy);   // nobody will wake it
            throw;
        }
        // A copy hung into a template stays silent and out of the registry.
        if (parent && parent.IsTemplate) return copy;
        Awaken([copy]);
        if (parent) ChildrenChanged(parent);
        return copy;
    }

    /// <summary>Brings silent trees to life: all of them exist, then every `OnCreate` runs, then every `OnEnable`.</summary>
    public static void Awaken(params ReadOnlySpan<SceneObject> trees)
    {
        // Every tree is entered before any is settled, so an `OnCreate` in the first can already
        // find objects of the last.
        foreach (var tree in trees)
        {
            EnterWorld(tree);
            if (tree.Parent) AdoptScene(tree, tree.Parent);
            else AddRoot(tree);
        }
        var changed = BorrowList();
        foreach (var tree in trees) Settle(tree, !tree.Parent || tree.Parent.Active, changed);
        TellSwitched(changed);
    }

    static void EnterWorld(SceneObject tree)
    {
        // Must be cleared throughout the tree, because RefreshActive and ComponentSwitched ignore
        // templates.
        tree.IsTemplate = false;
        Registry.Enter(tree);
        foreach (var child in tree.children) EnterWorld(child);
    }

    // Activation

    /// <summary>After a switch of an object or a change of its parent: settles the whole tree below.</summary>
    public static void RefreshActive(SceneObject tree)
    {
        if (tree.gone || tree.IsTemplate) return;
        var changed = BorrowList();
        Settle(tree, !tree.Parent || tree.Parent.Active, changed);
        TellSwitched(changed);
    }

    static void Settle(SceneObject at, bool parentActive, List<SceneObject> changed)
    {
        var active = parentActive && at.ActiveSelf && !at.dying;
        // Children depend only on this result, so an unchanged object ends the descent. If a child
        // is off by itself, switching its parent off lists the parent and stops at the child.
        if (at.Active == active) return;
        at.Active = active;
        changed.Add(at);
        foreach (var child in at.children) Settle(child, active, changed);
    }

    /// <summary>All are created before the first is enabled. Any callback may switch or destroy any of them.</summary>
    static void TellSwitched(List<SceneObject> changed)
    {
        // Components get `OnCreate` even when disabled; only the object must be active. That is
        // asked again before each one, as an earlier callback may have switched it off.
        foreach (var one in changed)
            if (one.Active)
                foreach (var component in one.Components)
                    if (one.Active) Create(component);
        foreach (var one in changed)
        {
            foreach (var component in one.Components) Refresh(component);
            if (!one.Active) Routines.ObjectOff(one);
        }
        changed.Clear();
        spareLists.Push(changed);
    }

    static List<SceneObject> BorrowList() => spareLists.TryPop(out var list) ? list : [];

    static void Create(Component component)
    {
        if (component.created || component.gone) return;
        // Set before the callback, so a nested switch can't run `OnCreate` twice, and one that
        // throws isn't tried again.
        component.created = true;
        Guard(component, static one => one.OnCreate());
    }

    /// <summary>Runs `OnEnable` or `OnDisable` when the component's state asks for it.</summary>
    static void Refresh(Component component)
    {
        var running = component.created && component.Running;
        if (component.enabledNow == running) return;
        if (!running) { SwitchOff(component); return; }
        // Set before `OnEnable`, so switching off from inside it runs `OnDisable`; the test
        // afterwards then keeps the component out of the start queue.
        component.enabledNow = true;
        component.OnSwitched(true);
        Guard(component, static one => one.OnEnable());
        if (component.enabledNow) AwaitStart(component);
    }

    static void SwitchOff(Component component)
    {
        if (!component.enabledNow) return;
        component.enabledNow = false;
        Guard(component, static one => one.OnDisable());
        component.OnSwitched(false);
    }

    public static void ComponentSwitched(Component component)
    {
        // A component not yet created is left alone; its first Refresh follows Create.
        if (component.created && !component.Object.IsTemplate) Refresh(component);
    }

    // Destruction

    public static void DestroyLater(EngineObject? target)
    {
        if (!target || target.leaving || IsTransform(target)) return;
        // Keeps a target to one entry, however often it is asked for.
        target.leaving = true;
        leavers.Add(target);
        if (target is SceneObject { Parent: var parent } && parent) parent.Transform.placement?.ChildrenChanged();
    }

    public static void DestroyAfter(EngineObject? target, float seconds)
    {
        if (target && !IsTransform(target)) leavingAt.Add((target, Clock.ExactTime + seconds));
    }

    public static void DestroyNow(EngineObject? target)
    {
        if (!target || IsTransform(target)) return;
        if (target is Component component) DestroyComponent(component);
        else DestroyTree((SceneObject)target);
    }

    static bool IsTransform(EngineObject target)
    {
        if (target is Transform) Log.Error($"The transform of {((Transform)target).Object} goes only with its object");
        return target is Transform;
    }

    static void DestroyComponent(Component component)
    {
        // Both goodbyes run while the component is still attached to its object; only then is it
        // removed and marked gone.
        SwitchOff(component);
        SayGoodbye(component);
        component.Object.components.Remove(component);
        Bury(component);
    }

    /// <summary>The whole tree is still there while its callbacks run: `OnDisable` everywhere, then `OnDestroy`, parents first.</summary>
    static void DestroyTree(SceneObject tree)
    {
        Physics.Farewell(tree);
        // Makes Settle treat the tree as inactive whatever its own switch says, so RefreshActive
        // runs `OnDisable` below it.
        tree.dying = true;
        RefreshActive(tree);
        SayGoodbye(tree);
        var parent = tree.Parent;
        if (parent) parent.children.Remove(tree);
        else RemoveRoot(tree);
        Bury(tree);
        if (parent) ChildrenChanged(parent);
    }

    static void SayGoodbye(SceneObject tree)
    {
        foreach (var component in tree.Components) SayGoodbye(component);
        foreach (var child in tree.Children) SayGoodbye(child);
    }

    static void SayGoodbye(Component component)
    {
        // A component that never had `OnCreate` gets no `OnDestroy`. Clearing the flag before the
        // callback prevents a second run if it destroys itself again.
        if (!component.created) return;
        component.created = false;
        Guard(component, static one => one.OnDestroy());
    }

    static void Bury(SceneObject tree)
    {
        foreach (var component in tree.components) Bury(component);
        foreach (var child in tree.children) Bury(child);
        if (tree.gone) return;
        Registry.Leave(tree);
        tree.gone = tree.Transform.gone = true;
    }

    static void Bury(Component component)
    {
        if (component.gone) return;
        Routines.StopAllOf(component);
        Registry.Leave(component);
        component.gone = true;
        // Tells SweepCallbacks that the frame lists hold something to remove.
        someGone = true;
    }

    /// <summary>The deferred part of a frame.</summary>
    public static void DestroyLeavers()
    {
        for (var i = 0; i < leavingAt.Count; i++)
        {
            // Forgives rounding: at time 5, a target due at 5.0000005 goes now, one due at 5.00001
            // waits.
            if (leavingAt[i].At > Clock.ExactTime + 1e-6) continue;
            DestroyLater(leavingAt[i].Target);
            // Stepping back keeps the entry that moves into this slot from being skipped.
            leavingAt.RemoveAt(i--);
        }
        // Comes after the timers, so targets that just fell due go in the same call.
        for (var i = 0; i < leavers.Count; i++) DestroyNow(leavers[i]);   // grows while callbacks destroy others
        leavers.Clear();
        SweepCallbacks();
    }
}
