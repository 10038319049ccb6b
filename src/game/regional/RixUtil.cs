namespace Brinefang;

/// <summary>Finds all objects of a name, where `Util` finds the first one.</summary>
public static class RixUtil
{
    /// <summary>The object itself counts, too; without `recursive`, only its children besides. Null for none.</summary>
    public static List<SceneObject>? FindSubObjects(SceneObject? obj, string name, bool recursive)
    {
        var found = new List<SceneObject>();
        if (obj) Collect(obj, recursive ? int.MaxValue : 1);
        return found.Count > 0 ? found : null;

        void Collect(SceneObject one, int levels)
        {
            if (one.Name == name) found.Add(one);
            if (levels == 0) return;
            foreach (var child in one.Children) Collect(child, levels - 1);
        }
    }

    public static List<T>? FindSubObjects<T>(SceneObject? obj, string name, bool recursive) where T : class =>
        FindSubObjects(obj, name, recursive)?.Select(static one => one.Get<T>()).OfType<T>().ToList() is { Count: > 0 } found ? found : null;
}
