/*
 * Destroys either by queue or inside the call: DestroyLater only flags and lists its target, and
 * DestroyAfter keeps it with a due time. DestroyLeavers moves what is due into that list, hands
 * the list to DestroyNow and then has FrameCalls drop the dead. For a tree, DestroyNow switches
 * off and ends its components while the tree is whole, then unhooks it from its parent, and only
 * then buries it as Gone.
 */
namespace Keel;

/// <summary>Takes objects and components out of the world.</summary>
static class Deaths
{
    static readonly List<EngineObject> leavers = [];
    static readonly List<(EngineObject Target, double At)> leavingAt = [];

    public static void DestroyLater(EngineObject? target)
    {
        // A target that is null or gone counts as false here, and one already leaving is not
        // listed twice.
        if (!target || target.leaving || IsTransform(target)) return;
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

    /// <summary>The deferred part of a frame.</summary>
    public static void DestroyLeavers()
    {
        for (var i = 0; i < leavingAt.Count; i++)
        {
            // The small margin lets an entry due at 2.0000005 go when the clock shows 2.0.
            if (leavingAt[i].At > Clock.ExactTime + 1e-6) continue;
            DestroyLater(leavingAt[i].Target);
            // The next entry slides into this slot, so the index steps back to meet it.
            leavingAt.RemoveAt(i--);
        }
        // Counting by index takes in what callbacks append, so that goes in this same pass; a
        // `foreach` would throw.
        for (var i = 0; i < leavers.Count; i++) DestroyNow(leavers[i]);   // grows while callbacks destroy others
        leavers.Clear();
        FrameCalls.Sweep();
    }

    public static void Reset()
    {
        leavers.Clear();
        leavingAt.Clear();
    }

    static bool IsTransform(EngineObject target)
    {
        if (target is Transform) Log.Error($"The transform of {((Transform)target).Object} goes only with its object");
        return target is Transform;
    }

    static void DestroyComponent(Component component)
    {
        End(component);
        component.Object.components.Remove(component);
        Bury(component);
    }

    /// <summary>The whole tree is still there while its callbacks run: `OnDisable` everywhere, then `OnDestroy`, parents first.</summary>
    static void DestroyTree(SceneObject tree)
    {
        Physics.Farewell(tree);
        if (tree.Gone) return;   // whoever heard the farewell was faster
        tree.life = Life.Ending;
        Births.RefreshActive(tree);
        SwitchOff(tree);
        End(tree);
        // Read only now, because the callbacks above may have moved the tree to another parent.
        var parent = tree.Parent;
        if (parent) parent.children.Remove(tree);
        else World.RemoveRoot(tree);
        Bury(tree);
        if (parent) World.ChildrenChanged(parent);
    }

    /// <summary>Those that a switch under way has not reached yet, when one of its callbacks destroys the tree.</summary>
    static void SwitchOff(SceneObject tree)
    {
        foreach (var component in tree.Components) Births.SwitchOff(component);
        foreach (var child in tree.Children) SwitchOff(child);
    }

    static void End(SceneObject tree)
    {
        foreach (var component in tree.Components) End(component);
        foreach (var child in tree.Children) End(child);
    }

    static void End(Component component)
    {
        if (!component.Awake) return;
        component.life = Life.Ending;
        Births.SwitchOff(component);
        component.Call(static one => one.OnDestroy());
    }

    static void Bury(SceneObject tree)
    {
        foreach (var component in tree.Components) Bury(component);
        foreach (var child in tree.Children) Bury(child);
        if (tree.Gone) return;
        Registry.Leave(tree);
        tree.life = tree.Transform.life = Life.Gone;
        // Comes last, since it empties the lists that the loops above walk.
        if (World.unloading) tree.LetGo();
    }

    static void Bury(Component component)
    {
        if (component.Gone) return;
        End(component);   // hung into the tree by a farewell
        Routines.StopAllOf(component);
        Registry.Leave(component);
        component.life = Life.Gone;
        // Without this flag the next sweep returns at once and the frame lists keep the component.
        FrameCalls.SomeGone = true;
    }
}
