using System.Numerics;

namespace Keel;

/// <summary>Everything that lives: roots, creation, activation, callbacks of one frame, destruction.</summary>
static partial class World
{
    internal static readonly List<Scene> scenes = [new Scene("") { Loaded = true }];
    static readonly List<SceneObject> staying = [];

    static readonly CallbackList physicsSteps = new(), updates = new(), lateUpdates = new();
    static List<Component> due = [], dueNow = [];
    static readonly List<EngineObject> leavers = [];
    static readonly List<(EngineObject Target, double At)> leavingAt = [];
    static int lastOrder;
    internal static bool unloading;

    public static int NextOrder() => ++lastOrder;

    public static IEnumerable<SceneObject> Roots()
    {
        foreach (var root in staying.ToArray()) yield return root;
        foreach (var scene in scenes.ToArray())
            foreach (var root in scene.roots.ToArray()) yield return root;
    }

    // Trees

    public static void AddRoot(SceneObject root)
    {
        if (root.IsTemplate) return;
        if (root.Scene is null && staying.Contains(root)) return;
        SetScene(root, root.Scene ?? scenes[0]);
        root.Scene!.roots.Add(root);
    }

    public static void RemoveRoot(SceneObject root)
    {
        root.Scene?.roots.Remove(root);
        staying.Remove(root);
    }

    public static void AdoptScene(SceneObject child, SceneObject parent) => SetScene(child, parent.Scene);

    public static void Stay(SceneObject root)
    {
        if (root.Scene is null) return;
        root.Scene.roots.Remove(root);
        SetScene(root, null);
        staying.Add(root);
    }

    static void SetScene(SceneObject tree, Scene? scene)
    {
        tree.Scene = scene;
        foreach (var child in tree.children) SetScene(child, scene);
    }

    public static void ChildrenChanged(SceneObject parent)
    {
        if (parent.IsTemplate || parent.gone) return;
        for (var i = 0; i < parent.components.Count; i++)
        {
            var component = parent.components[i];
            if (component.created) Guard(component, component.OnChildrenChanged);
        }
    }

    // Creation and activation

    public static Component AddComponent(SceneObject owner, Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        component.Object = owner;
        owner.components.Add(component);
        if (!owner.IsTemplate && owner.Active)
        {
            Create(component);
            Refresh(component);
        }
        return component;
    }

    public static SceneObject Instantiate(SceneObject template, SceneObject? parent, Vector3? position,
        Quaternion? rotation, Vector3? scale, Action<SceneObject>? before)
    {
        var copy = Copier.Copy(template);   // silent: no callbacks yet
        if (parent) copy.SetParentSilently(parent);
        if (scale is { } size) copy.Transform.LocalScale = size;
        if (rotation is { } turn) copy.Transform.Rotation = turn;
        if (position is { } place) copy.Transform.Position = place;
        before?.Invoke(copy);
        Awaken([copy]);
        return copy;
    }

    /// <summary>Brings silent trees to life: all of them exist, then every `OnCreate` runs, then every `OnEnable`.</summary>
    public static void Awaken(IReadOnlyList<SceneObject> trees)
    {
        foreach (var tree in trees)
        {
            MarkAlive(tree);
            if (!tree.Parent) AddRoot(tree);
            else AdoptScene(tree, tree.Parent);
        }
        foreach (var tree in trees) RefreshActive(tree);
    }

    static void MarkAlive(SceneObject tree)
    {
        tree.IsTemplate = false;
        foreach (var child in tree.children) MarkAlive(child);
    }

    /// <summary>After a switch of an object or a change of its parent: settles the whole tree below.</summary>
    public static void RefreshActive(SceneObject tree)
    {
        if (tree.gone) return;
        var changed = new List<SceneObject>();
        Settle(tree, !tree.Parent || tree.Parent.Active, changed);
        foreach (var one in changed)
            for (var i = 0; i < one.components.Count && one.Active; i++) Create(one.components[i]);
        foreach (var one in changed)
        {
            for (var i = 0; i < one.components.Count; i++) Refresh(one.components[i]);
            if (!one.Active) Routines.ObjectOff(one);
        }
    }

    static void Settle(SceneObject at, bool parentActive, List<SceneObject> changed)
    {
        var active = parentActive && at.ActiveSelf;
        if (at.Active != active || (active && at.components.Exists(static c => !c.created)))
        {
            at.Active = active;
            changed.Add(at);
        }
        foreach (var child in at.children) Settle(child, active, changed);
    }

    static void Create(Component component)
    {
        if (component.created || component.gone) return;
        component.created = true;
        Guard(component, component.OnCreate);
    }

    /// <summary>Runs `OnEnable` or `OnDisable` when the component's state asks for it.</summary>
    static void Refresh(Component component)
    {
        var running = component.created && component.Running;
        if (component.enabledNow == running) return;
        component.enabledNow = running;
        if (running)
        {
            component.OnSwitched(true);
            Guard(component, component.OnEnable);
            if (!component.started && !component.startDue && component.enabledNow)
            {
                component.startDue = true;
                due.Add(component);
            }
        }
        else SwitchOff(component);
    }

    static void SwitchOff(Component component)
    {
        Guard(component, component.OnDisable);
        component.OnSwitched(false);
    }

    public static void ComponentSwitched(Component component)
    {
        if (component.created && !component.Object.IsTemplate) Refresh(component);
    }

    // One frame

    public static void StartDue()
    {
        if (due.Count == 0) return;
        (due, dueNow) = (dueNow, due);
        dueNow.Sort(static (a, b) => a.order.CompareTo(b.order));
        foreach (var component in dueNow)
        {
            component.startDue = false;
            if (component.gone || component.started || !component.enabledNow) continue;   // due again when switched on
            component.started = true;
            Guard(component, component.OnStart);
            if (component.callbacks.HasFlag(Callbacks.PhysicsStep)) physicsSteps.Add(component);
            if (component.callbacks.HasFlag(Callbacks.Update)) updates.Add(component);
            if (component.callbacks.HasFlag(Callbacks.LateUpdate)) lateUpdates.Add(component);
        }
        dueNow.Clear();
    }

    public static void PhysicsSteps() => physicsSteps.Call(static c => c.OnPhysicsStep());
    public static void Updates() => updates.Call(static c => c.OnUpdate());
    public static void LateUpdates() => lateUpdates.Call(static c => c.OnLateUpdate());

    /// <summary>Every component of an active object, for notices about the program.</summary>
    public static void Tell(Action<Component> notice)
    {
        foreach (var one in Scenes.All().ToArray())
            foreach (var component in one.components.ToArray())
                if (component.created && !component.gone && one.Active && component.callbacks.HasFlag(Callbacks.App))
                    Guard(component, () => notice(component));
    }

    public static void Guard(Component component, Action callback)
    {
        try { callback(); }
        catch (Exception e) { Log.Exception(e, component); }
    }

    // Messages

    public static void Send<T>(SceneObject to, Action<T> call, Reach reach) where T : class
    {
        if (reach is Reach.Parents or Reach.Tree)
            for (var up = to.Parent; up; up = up.Parent) Deliver(up, call);
        if (reach is Reach.Children or Reach.Tree) Down(to, call);
        else Deliver(to, call);

        static void Down(SceneObject at, Action<T> call)
        {
            Deliver(at, call);
            for (var i = 0; i < at.children.Count; i++) Down(at.children[i], call);
        }

        static void Deliver(SceneObject at, Action<T> call)
        {
            for (var i = 0; i < at.components.Count; i++)
                if (at.components[i] is T receiver && !at.components[i].gone)
                    Guard(at.components[i], () => call(receiver));
        }
    }

    // Destruction

    public static void DestroyLater(EngineObject? target)
    {
        if (!target || target.leaving) return;
        target.leaving = true;
        leavers.Add(target);
    }

    public static void DestroyAfter(EngineObject? target, float seconds)
    {
        if (target) leavingAt.Add((target, Clock.ExactTime + seconds));
    }

    public static void DestroyNow(EngineObject? target)
    {
        if (!target) return;
        if (target is Component component)
        {
            Remove(component);
            component.Object.components.Remove(component);
            return;
        }
        var tree = (SceneObject)target;
        Physics.Farewell(tree);
        Bury(tree);
        if (tree.Parent is var parent && parent)
        {
            parent.children.Remove(tree);
            ChildrenChanged(parent);
        }
        else RemoveRoot(tree);
    }

    /// <summary>The deferred part of a frame.</summary>
    public static void DestroyLeavers()
    {
        for (var i = leavingAt.Count - 1; i >= 0; i--)
            if (leavingAt[i].At <= Clock.ExactTime + 1e-6)
            {
                DestroyLater(leavingAt[i].Target);
                leavingAt.RemoveAt(i);
            }
        for (var i = 0; i < leavers.Count; i++) DestroyNow(leavers[i]);
        leavers.Clear();
        physicsSteps.Sweep();
        updates.Sweep();
        lateUpdates.Sweep();
    }

    static void Bury(SceneObject tree)
    {
        foreach (var child in tree.children.ToArray()) Bury(child);
        foreach (var component in tree.components.ToArray()) Remove(component);
        tree.gone = tree.Transform.gone = true;
        tree.Active = false;
    }

    static void Remove(Component component)
    {
        if (component.gone) return;
        if (component.enabledNow)
        {
            component.enabledNow = false;
            SwitchOff(component);
        }
        if (component.created) Guard(component, component.OnDestroy);
        Routines.StopAllOf(component);
        component.gone = true;
    }

    // Scenes

    public static Scene? LoadScene(string name, bool beside)
    {
        var trees = Content.BuildScene(name);
        if (trees is null) return null;
        return EnterScene(name, trees, beside);
    }

    public static SceneLoad LoadSceneSlowly(string name, bool beside)
    {
        var load = new SceneLoad(name);
        slowLoads.Add((load, beside));
        return load;
    }

    static readonly List<(SceneLoad Load, bool Beside)> slowLoads = [];

    /// <summary>Scenes that load over several frames: the first frame reads, a later one builds and enters.</summary>
    public static void StepLoads()
    {
        if (slowLoads.Count == 0) return;
        var (load, beside) = slowLoads[0];
        if (load.Progress == 0) { load.Progress = 0.5f; return; }
        slowLoads.RemoveAt(0);
        LoadScene(load.Name, beside);
        load.Progress = 1;
        load.Done = true;
    }

    static Scene EnterScene(string name, IReadOnlyList<SceneObject> trees, bool beside)
    {
        if (!beside)
            foreach (var old in scenes.ToArray()) UnloadScene(old);
        var scene = new Scene(name);
        if (beside) scenes.Add(scene);
        else scenes.Insert(0, scene);
        foreach (var tree in trees) SetScene(tree, scene);
        Awaken(trees);
        scene.Loaded = true;
        return scene;
    }

    public static void UnloadScene(Scene scene)
    {
        unloading = true;
        scene.Loaded = false;
        try
        {
            foreach (var root in scene.roots.ToArray()) DestroyNow(root);
        }
        finally { unloading = false; }
        scenes.Remove(scene);
        if (scenes.Count == 0) scenes.Add(new Scene("") { Loaded = true });
    }

    public static void Reset()
    {
        foreach (var scene in scenes.ToArray()) UnloadScene(scene);
        foreach (var root in staying.ToArray()) DestroyNow(root);
        scenes.Clear();
        scenes.Add(new Scene("") { Loaded = true });
        staying.Clear();
        due.Clear();
        leavers.Clear();
        leavingAt.Clear();
        slowLoads.Clear();
        physicsSteps.Clear();
        updates.Clear();
        lateUpdates.Clear();
        lastOrder = 0;
    }
}

/// <summary>Started components that override one frame callback, in the order in which they were made.</summary>
sealed class CallbackList
{
    readonly List<Component> members = [];
    bool unsorted;

    public void Add(Component component)
    {
        if (members.Count > 0 && members[^1].order > component.order) unsorted = true;
        members.Add(component);
    }

    public void Call(Action<Component> callback)
    {
        if (unsorted)
        {
            members.Sort(static (a, b) => a.order.CompareTo(b.order));
            unsorted = false;
        }
        for (var i = 0; i < members.Count; i++)
        {
            var component = members[i];
            if (!component.enabledNow) continue;
            try { callback(component); }
            catch (Exception e) { Log.Exception(e, component); }
        }
    }

    public void Sweep() => members.RemoveAll(static component => component.gone);
    public void Clear() => members.Clear();
}
