/*
 * Turns text in authored data into live links: an object or component, a handler bound to a
 * method, or an animated value bound to a property. ValueReader.Read picks Find, Wire or Animated
 * by the type of the field. Paths without a leading slash go through InTree, which needs the Place
 * of the holder. The objects and components named must already exist, so TemplateFields reads
 * fields only after the trees are built.
 */
namespace Keel;

/// <summary>
/// Names of other objects in authored data: "Body/Jaw" is looked up below the object that holds the value, then below
/// its parents up to the root of its file; "." is that root; "/Prefabs/PF_Fish" is another template.
/// </summary>
static class References
{
    /// <summary>An object, or its component of the wanted class.</summary>
    public static object? Find(DataNode node, Type type, Place place)
    {
        if (node.Kind == DataKind.Nothing) return null;
        var path = node.Text ?? throw ValueReader.Expected(node, $"the path of a {type.Name}");
        var found = path.StartsWith('/') ? Template(node, path[1..]) : InTree(node, path, place);
        if (type == typeof(SceneObject)) return found;
        if (type == typeof(Transform)) return found.Transform;
        var component = found.components.Find(type.IsInstanceOfType);
        return component ? component : throw node.Mistake($"\"{path}\" has no {type.Name}");
    }

    /// <summary>"OnClose" or "Menu/Shop.OnClose".</summary>
    public static HandlerBase Wire(DataNode node, Type type, Place place)
    {
        var handler = (HandlerBase)Activator.CreateInstance(type)!;
        var (owner, method) = Split(node, "the name of a method", place);
        var candidates = owner ? [owner] : Upwards(place);
        // Without an owner the nearest object with a fitting method wins. TryBind both tests and
        // binds, so the search must stop at the first success.
        foreach (var at in candidates)
            if (at.components.Exists(component => handler.TryBind(component, method))) return handler;
        throw node.Mistake($"no component {(owner ? $"of {owner.Name}" : "from here upwards")} has a method \"{method}\" that fits");
    }

    /// <summary>"LocalScale" or "Menu/Title.Color".</summary>
    public static AnimatedValue Animated(DataNode node, Place place)
    {
        var value = new AnimatedValue();
        var (owner, property) = Split(node, "the name of a value", place);
        var at = owner ? owner : place.Holder;
        if (at && (value.TryBind(at.Transform, property) || at.components.Exists(component => value.TryBind(component, property)))) return value;
        throw node.Mistake($"{at} has no number, vector or colour called \"{property}\" that can be set");
    }

    static (SceneObject? Owner, string Member) Split(DataNode node, string what, Place place)
    {
        var text = node.Text ?? throw ValueReader.Expected(node, what);
        // "Menu/Shop.OnClose" splits into "Menu/Shop" and "OnClose". Without a dot the index is
        // -1, so the whole text is the member and there is no owner.
        var dot = text.LastIndexOf('.');
        return (dot > 0 ? InTree(node, text[..dot], place) : null, text[(dot + 1)..]);
    }

    static SceneObject Template(DataNode node, string path) =>
        Content.Load<SceneObject>(path) is { } found ? found : throw node.Mistake($"there is no template \"{path}\"{Content.NearPath(path)}");

    static SceneObject InTree(DataNode node, string path, Place place)
    {
        var root = place.Root;
        if (!root) throw node.Mistake($"\"{path}\" can't be found from a record; a template starts with \"/\"");
        if (path == ".") return root;
        // The whole path is tried below each object in turn, so a near "Body/Jaw" hides one
        // further up.
        foreach (var at in Upwards(place))
            if (at.Child(path) is { } found) return found;
        throw node.Mistake($"there is no object \"{path}\" in {root.Name}");
    }

    static IEnumerable<SceneObject> Upwards(Place place)
    {
        for (var at = place.Holder; at; at = at.Parent)
        {
            yield return at;
            // Stopping after the root keeps a template's names from reaching into the tree in
            // which it is used.
            if (ReferenceEquals(at, place.Root)) yield break;
        }
    }
}
