/*
 * Takes a component from waiting for its start to its frame callbacks. AwaitStart puts it in
 * `due`, Start runs `OnStart` and enters it in the callback lists that its flags ask for, and the
 * three frame methods run those lists. Destroyed components may stay listed until Sweep, which
 * Deaths calls once it has worked off its queue.
 */
namespace Keel;

/// <summary>Calls the components that are due in a frame.</summary>
static class FrameCalls
{
    static readonly CallbackList physicsSteps = new(), updates = new(), lateUpdates = new();

    /// <summary>Components whose `OnStart` comes next frame.</summary>
    static Roster<Component> due = new(), dueNow = new();

    /// <summary>The lists may hold components that are gone.</summary>
    public static bool SomeGone { private get; set; }

    public static void AwaitStart(Component component)
    {
        if (component.life == Life.Created) due.Add(component);
    }

    public static void Start()
    {
        if (due.Members.Length == 0) return;
        (due, dueNow) = (dueNow, due);
        // Whatever an `OnStart` puts up for starting goes into the other roster, so this span is
        // not shifted under the loop; it starts at the next call.
        foreach (var component in dueNow.Members)
        {
            if (component.life != Life.Created || !component.switchedOn) continue;   // due again when switched on
            // Set before the call, so that AwaitStart refuses the component if `OnStart` switches
            // it off and on.
            component.life = Life.Started;
            component.Call(static one => one.OnStart());
            if ((component.callbacks & Callbacks.PhysicsStep) != 0) physicsSteps.Add(component);
            if ((component.callbacks & Callbacks.Update) != 0) updates.Add(component);
            if ((component.callbacks & Callbacks.LateUpdate) != 0) lateUpdates.Add(component);
        }
        dueNow.Clear();
    }

    public static void PhysicsSteps() => physicsSteps.Call(static one => one.OnPhysicsStep());
    public static void Updates() => updates.Call(static one => one.OnUpdate());
    public static void LateUpdates() => lateUpdates.Call(static one => one.OnLateUpdate());

    public static void Sweep()
    {
        if (!SomeGone) return;
        SomeGone = false;
        physicsSteps.Sweep();
        updates.Sweep();
        lateUpdates.Sweep();
    }

    public static void Reset()
    {
        due.Clear();
        dueNow.Clear();
        physicsSteps.Clear();
        updates.Clear();
        lateUpdates.Clear();
    }
}

/// <summary>Started components that override one frame callback, in the order in which they were made.</summary>
sealed class CallbackList
{
    readonly List<Component> members = [];
    bool unsorted;

    public void Add(Component component)
    {
        // With orders 5 and 9 listed, adding 7 sets the flag, and the next Call sorts to 5, 7, 9.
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
            if (members[i].switchedOn) members[i].Call(callback);
    }

    /// <summary>
    /// Keeps the order of the rest, so removing needs no new sort.
    /// </summary>
    public void Sweep() => members.RemoveAll(static component => component.Gone);
    public void Clear() => members.Clear();
}
