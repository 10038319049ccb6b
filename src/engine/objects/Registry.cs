using System.Runtime.InteropServices;

namespace Keel;

/// <summary>
/// Finds living objects by tag and living components by class or interface without walking the scenes. The game asks for its
/// managers this way all the time.
/// </summary>
static class Registry
{
    static readonly Dictionary<string, List<SceneObject>> tagged = [];
    static readonly List<TypeList> lists = [];

    /// <summary>The lists that take a component of a class.</summary>
    static readonly Dictionary<Type, TypeList[]> listsFor = [];

    /// <summary>All living components that are a `T`, in the order in which they were made.</summary>
    public static ReadOnlySpan<Component> All<T>() => Of<T>.List.Members.Members;

    public static ReadOnlySpan<SceneObject> Tagged(string tag) =>
        tagged.TryGetValue(tag, out var found) ? CollectionsMarshal.AsSpan(found) : [];

    public static void Enter(SceneObject one)
    {
        EnterTag(one);
        foreach (var component in one.components) Enter(component);
    }

    public static void Enter(Component component)
    {
        foreach (var list in ListsFor(component.GetType())) list.Members.Add(component);
    }

    /// <summary>Without its components, which leave by themselves.</summary>
    public static void Leave(SceneObject one) => LeaveTag(one);

    public static void Leave(Component component)
    {
        foreach (var list in ListsFor(component.GetType())) list.Members.Remove(component);
    }

    public static void EnterTag(SceneObject one)
    {
        if (one.Tag == "") return;
        if (!tagged.TryGetValue(one.Tag, out var found)) tagged[one.Tag] = found = [];
        found.Add(one);
    }

    public static void LeaveTag(SceneObject one)
    {
        if (one.Tag != "" && tagged.TryGetValue(one.Tag, out var found)) found.Remove(one);
    }

    public static void Clear()
    {
        tagged.Clear();
        foreach (var list in lists) list.Members.Clear();
    }

    static TypeList[] ListsFor(Type type)
    {
        if (!listsFor.TryGetValue(type, out var found))
            listsFor[type] = found = [.. lists.Where(list => type.IsAssignableTo(list.Type))];
        return found;
    }

    /// <summary>Begins with the first look-up of its type.</summary>
    static class Of<T>
    {
        public static readonly TypeList List = Begin();

        static TypeList Begin()
        {
            var list = new TypeList(typeof(T), new());
            foreach (var one in Scenes.All())
                foreach (var component in one.components)
                    if (component is T) list.Members.Add(component);
            lists.Add(list);
            listsFor.Clear();
            return list;
        }
    }

    sealed record TypeList(Type Type, Roster<Component> Members);
}
