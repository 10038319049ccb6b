/*
 * Finds by reflection which callbacks a component class overrides and packs them into one set of
 * flags. The constructor of Component asks with its runtime type, and the answer is kept per type,
 * so later instances skip the search.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Keel;

/// <summary>Which callbacks a component class overrides.</summary>
[Flags]
enum Callbacks
{
    None = 0,
    /// <summary>
    /// One bit each, so that flags combine: Update with Contacts gives 2 + 8 = 10.
    /// </summary>
    PhysicsStep = 1,
    Update = 2,
    LateUpdate = 4,
    Contacts = 8,
    Triggers = 16,
    App = 32,
}

static class CallbackTable
{
    static readonly ConcurrentDictionary<Type, Callbacks> Known = new();

    /// <summary>
    /// Related callbacks share a flag: overriding OnContactEnd alone already sets Contacts.
    /// </summary>
    static readonly (string Name, Callbacks Flag)[] Names =
    [
        (nameof(Component.OnPhysicsStep), Callbacks.PhysicsStep),
        (nameof(Component.OnUpdate), Callbacks.Update),
        (nameof(Component.OnLateUpdate), Callbacks.LateUpdate),
        (nameof(Component.OnContactBegin), Callbacks.Contacts),
        (nameof(Component.OnContactStay), Callbacks.Contacts),
        (nameof(Component.OnContactEnd), Callbacks.Contacts),
        (nameof(Component.OnTriggerEnter), Callbacks.Triggers),
        (nameof(Component.OnTriggerStay), Callbacks.Triggers),
        (nameof(Component.OnTriggerExit), Callbacks.Triggers),
        (nameof(Component.OnAppPause), Callbacks.App),
        (nameof(Component.OnAppFocus), Callbacks.App),
        (nameof(Component.OnAppQuit), Callbacks.App),
    ];

    public static Callbacks Of(Type type) => Known.GetOrAdd(type, static t =>
    {
        var found = Callbacks.None;
        foreach (var (name, flag) in Names)
            if (Overrides(t, name)) found |= flag;
        return found;
    });

    /// <summary>
    /// Finds the most derived version, so an override inherited from an intermediate class counts
    /// too. An overload with other parameters in a subclass would make the name ambiguous and
    /// throw.
    /// </summary>
    static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}
