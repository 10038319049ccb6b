/*
 * Queues components for `OnStart`, runs the frame callbacks and delivers messages within a tree.
 * StartDue takes what AwaitStart queued and enters each started component in the CallbackList of
 * the callbacks it has, which PhysicsSteps, Updates and LateUpdates then call. Destroyed
 * components stay listed until SweepCallbacks, so destruction doesn't shift a list that is being
 * called. Exceptions from callbacks are logged and the next component still gets its turn.
 */
namespace Keel;

/// <summary>Callbacks of a frame, notices and messages.</summary>
static partial class World
{
    static readonly CallbackList physicsSteps = new(), updates = new(), lateUpdates = new();

    /// <summary>Components whose `OnStart` comes next frame.</summary>
    static List<Component> due = [], dueNow = [];
    static bool someGone;

    static void AwaitStart(Component component)
    {
        // `started` limits `OnStart` to one run; `startDue` prevents a second entry when a
        // component goes on, off and on again before StartDue.
        if (component.started || component.startDue) return;
        component.startDue = true;
        due.Add(component);
    }

    public static void StartDue()
    {
        // The lists change places below, so a component enabled by an `OnStart` joins the other
        // list and waits for the next call.
        if (due.Count == 0) return;
        (due, dueNow) = (dueNow, due);
        dueNow.Sort(static (a, b) => a.order.CompareTo(b.order));
        foreach (var component in dueNow)
        {
            // Cleared before the test, or a component skipped here could not be queued again.
            component.startDue = false;
            if (component.gone || !component.enabledNow) continue;   // due again when switched on
            component.started = true;
            Guard(component, static one => one.OnStart());
            // Entered once and kept through later switches; Call passes over it while it is off.
            if ((component.callbacks & Callbacks.PhysicsStep) != 0) physicsSteps.Add(component);
            if ((component.callbacks & Callbacks.Update) != 0) updates.Add(component);
            if ((component.callbacks & Callbacks.LateUpdate) != 0) lateUpdates.Add(component);
        }
        dueNow.Clear();
    }

    public static void PhysicsSteps() => physicsSteps.Call(static one => one.OnPhysicsStep());
    public static void Updates() => updates.Call(static one => one.OnUpdate());
    public static void LateUpdates() => lateUpdates.Call(static one => one.OnLateUpdate());

    static void SweepCallbacks()
    {
        if (!someGone) return;
        someGone = false;
        physicsSteps.Sweep();
        updates.Sweep();
        lateUpdates.Sweep();
    }

    static void ForgetFrame()
    {
        due.Clear();
        dueNow.Clear();
        leavers.Clear();
        leavingAt.Clear();
        physicsSteps.Clear();
        updates.Clear();
        lateUpdates.Clear();
    }

    public static void Guard(Component component, Action<Component> callback)
    {
        try { callback(component); }
        catch (Exception e) { Log.Exception(e, component); }
    }

    /// <summary>Every component of an active object, for notices about the program.</summary>
    public static void Tell(Action<Component> notice)
    {
        // Walks a copy, because a notice may change the tree.
        foreach (var one in Scenes.All().ToArray())
            foreach (var component in one.Components)
                if (one.Active && component.created && (component.callbacks & Callbacks.App) != 0) Guard(component, notice);
    }

    // Messages

    public static void Send<T>(SceneObject to, Action<T> call, Reach reach) where T : class
    {
        // Receivers are gathered before the first call, so calls may change the tree. With
        // Reach.Parents, an object under B under A gives B, A, then the object itself.
        var receivers = Receivers<T>.Borrow();
        if (reach is Reach.Parents or Reach.Tree)
            for (var up = to.Parent; up; up = up.Parent) Collect(up, receivers);
        if (reach is Reach.Children or Reach.Tree) CollectTree(to, receivers);
        else Collect(to, receivers);

        foreach (var receiver in receivers)
        {
            var component = (Component)(object)receiver;
            if (component.gone) continue;   // by an earlier receiver
            try { call(receiver); }
            catch (Exception e) { Log.Exception(e, component); }
        }
        Receivers<T>.Return(receivers);
    }

    static void CollectTree<T>(SceneObject at, List<T> into) where T : class
    {
        Collect(at, into);
        foreach (var child in at.children) CollectTree(child, into);
    }

    /// <summary>
    /// Asks for an active object and a created component, not an enabled one, so switched-off
    /// components get messages too.
    /// </summary>
    static void Collect<T>(SceneObject at, List<T> into) where T : class
    {
        if (!at.Active) return;
        foreach (var component in at.components)
            if (component.created && component is T receiver) into.Add(receiver);
    }

    static class Receivers<T>
    {
        static readonly Stack<List<T>> spare = new();

        /// <summary>
        /// A Send nested in a receiver's call finds the outer list taken and gets another.
        /// </summary>
        public static List<T> Borrow() => spare.TryPop(out var list) ? list : [];

        public static void Return(List<T> list)
        {
            list.Clear();
            spare.Push(list);
        }
    }
}

/// <summary>Started components that override one frame callback, in the order in which they were made.</summary>
sealed class CallbackList
{
    readonly List<Component> members = [];
    bool unsorted;

    public void Add(Component component)
    {
        // Orders 3, 8, then 5: 8 is above 5, so the next Call sorts to 3, 5, 8.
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
            if (members[i].enabledNow) World.Guard(members[i], callback);
    }

    public void Sweep() => members.RemoveAll(static component => component.gone);
    public void Clear() => members.Clear();
}
