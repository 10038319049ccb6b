using System.Numerics;

namespace Keel;

/// <summary>Brings objects and components to life, and switches them on and off.</summary>
static class Births
{
    /// <summary>Lists for the objects of one tree that a switch reaches; several are in use when callbacks switch others.</summary>
    static readonly Stack<List<SceneObject>> spareLists = new();

    public static Component AddComponent(SceneObject owner, Type type)
    {
        if (!owner) throw new InvalidOperationException($"{owner} can't get a {type.Name}");
        var component = Attach(owner, type);
        if (owner.IsTemplate) return component;
        Registry.Enter(component);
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

    public static SceneObject Instantiate(SceneObject template, SceneObject? parent, Vector3? position,
        Quaternion? rotation, Vector3? scale, Action<SceneObject>? before)
    {
        if (!template) throw new InvalidOperationException($"{template} can't be copied");
        var copy = Copier.Copy(template);   // silent: no callbacks yet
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
        if (parent && parent.IsTemplate) return copy;
        Awaken([copy]);
        if (parent) World.ChildrenChanged(parent);
        return copy;
    }

    /// <summary>Brings silent trees to life: all of them exist, then every `OnCreate` runs, then every `OnEnable`.</summary>
    public static void Awaken(params ReadOnlySpan<SceneObject> trees)
    {
        foreach (var tree in trees)
        {
            EnterWorld(tree);
            if (tree.Parent is { } parent) World.AdoptScene(tree, parent);
            else World.AddRoot(tree);
        }
        var changed = BorrowList();
        foreach (var tree in trees) Settle(tree, !tree.Parent || tree.Parent.Active, changed);
        TellSwitched(changed);
    }

    static void EnterWorld(SceneObject tree)
    {
        tree.life = Life.Created;
        Registry.Enter(tree);
        foreach (var child in tree.children) EnterWorld(child);
    }

    /// <summary>After a switch of an object or a change of its parent: settles the whole tree below.</summary>
    public static void RefreshActive(SceneObject tree)
    {
        if (tree.Gone || tree.IsTemplate) return;
        var changed = BorrowList();
        Settle(tree, !tree.Parent || tree.Parent.Active, changed);
        TellSwitched(changed);
    }

    static void Settle(SceneObject at, bool parentActive, List<SceneObject> changed)
    {
        var active = parentActive && at.ActiveSelf && at.life < Life.Ending;
        if (at.Active == active) return;
        at.Active = active;
        changed.Add(at);
        foreach (var child in at.children) Settle(child, active, changed);
    }

    /// <summary>All are created before the first is enabled. Any callback may switch or destroy any of them.</summary>
    static void TellSwitched(List<SceneObject> changed)
    {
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
        if (component.life != Life.Silent) return;
        component.life = Life.Created;
        component.Call(static one => one.OnCreate());
    }

    /// <summary>Runs `OnEnable` or `OnDisable` when the component's state asks for it.</summary>
    public static void Refresh(Component component)
    {
        var on = component.Awake && component.Running;
        if (on == component.switchedOn) return;
        if (on) SwitchOn(component);
        else SwitchOff(component);
    }

    static void SwitchOn(Component component)
    {
        component.switchedOn = true;
        component.OnSwitched(true);
        component.Call(static one => one.OnEnable());
        if (component.switchedOn) FrameCalls.AwaitStart(component);
    }

    public static void SwitchOff(Component component)
    {
        if (!component.switchedOn) return;
        component.switchedOn = false;
        component.OnSwitched(false);
        component.Call(static one => one.OnDisable());
    }
}
