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
    public static ReadOnlySpan<Component> All<T>() => CollectionsMarshal.AsSpan(Of<T>.List.members);

    public static ReadOnlySpan<SceneObject> Tagged(string tag) =>
        tagged.TryGetValue(tag, out var found) ? CollectionsMarshal.AsSpan(found) : [];

    public static void Enter(SceneObject one)
    {
        EnterTag(one);
        foreach (var component in one.components) Enter(component);
    }

    public static void Enter(Component component)
    {
        foreach (var list in ListsFor(component.GetType())) list.Add(component);
    }

    /// <summary>Without its components, which leave by themselves.</summary>
    public static void Leave(SceneObject one) => LeaveTag(one);

    public static void Leave(Component component)
    {
        foreach (var list in ListsFor(component.GetType())) list.Remove(component);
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
        foreach (var list in lists) list.members.Clear();
    }

    static TypeList[] ListsFor(Type type)
    {
        if (!listsFor.TryGetValue(type, out var found))
            listsFor[type] = found = [.. lists.Where(list => type.IsAssignableTo(list.type))];
        return found;
    }

    /// <summary>Begins with the first look-up of its type.</summary>
    static class Of<T>
    {
        public static readonly TypeList List = Begin();

        static TypeList Begin()
        {
            var list = new TypeList(typeof(T));
            foreach (var one in Scenes.All())
                foreach (var component in one.components)
                    if (component is T) list.Add(component);
            lists.Add(list);
            listsFor.Clear();
            return list;
        }
    }

    sealed class TypeList(Type type)
    {
        public readonly Type type = type;
        public readonly List<Component> members = [];

        public void Add(Component component)
        {
            var at = members.Count == 0 || members[^1].order < component.order ? members.Count : Place(component);
            members.Insert(at, component);
        }

        public void Remove(Component component)
        {
            var at = Place(component);
            if (at < members.Count && ReferenceEquals(members[at], component)) members.RemoveAt(at);
        }

        /// <summary>The first place whose member is not older.</summary>
        int Place(Component component)
        {
            int low = 0, high = members.Count;
            while (low < high)
            {
                var middle = (low + high) / 2;
                if (members[middle].order < component.order) low = middle + 1;
                else high = middle;
            }
            return low;
        }
    }
}
