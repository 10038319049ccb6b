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

    public static HandlerBase Wire(DataNode node, Type type, Place place)
    {
        var text = node.Text ?? throw ValueReader.Expected(node, "the name of a method");
        var handler = (HandlerBase)Activator.CreateInstance(type)!;
        var dot = text.LastIndexOf('.');
        var method = text[(dot + 1)..];
        if (dot > 0)
        {
            var owner = InTree(node, text[..dot], place);
            if (owner.components.Exists(component => handler.TryBind(component, method))) return handler;
            throw node.Mistake($"nothing on \"{text[..dot]}\" has a method \"{method}\" that fits");
        }
        foreach (var at in Upwards(place))
            if (at.components.Exists(component => handler.TryBind(component, method))) return handler;
        throw node.Mistake($"no component from here upwards has a method \"{method}\" that fits");
    }

    static SceneObject Template(DataNode node, string path) =>
        Content.Load<SceneObject>(path) is var found && found ? found : throw node.Mistake($"there is no template \"{path}\"{Content.NearPath(path)}");

    static SceneObject InTree(DataNode node, string path, Place place)
    {
        var root = place.Root;
        if (!root) throw node.Mistake($"\"{path}\" can't be found from a record; a template starts with \"/\"");
        if (path == ".") return root;
        foreach (var at in Upwards(place))
            if (at.Child(path) is var found && found) return found;
        throw node.Mistake($"there is no object \"{path}\" in {root.Name}");
    }

    static IEnumerable<SceneObject> Upwards(Place place)
    {
        for (var at = place.Holder; at; at = at.Parent)
        {
            yield return at;
            if (ReferenceEquals(at, place.Root)) yield break;
        }
    }
}
