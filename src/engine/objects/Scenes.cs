namespace Keel;

/// <summary>A loaded scene; its objects go with it.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => roots;
    public bool Loaded { get; internal set; }
}

/// <summary>A scene on its way; a routine can wait for it.</summary>
public sealed class SceneLoad : IWait
{
    internal SceneLoad(string name) => Name = name;
    public string Name { get; }
    public float Progress { get; internal set; }

    /// <summary>Null until it is done, and when there is no such scene.</summary>
    public Scene? Scene { get; internal set; }
    public bool Done { get; internal set; }
}

/// <summary>Loading, unloading and searching of scenes.</summary>
public static partial class Scenes
{
    /// <summary>The scenes that are loaded, in order of loading. New objects go to <see cref="Current"/>.</summary>
    public static IReadOnlyList<Scene> Loaded => World.scenes;
    public static Scene Current => World.scenes[0];

    /// <summary>A scene is going: code in `OnDestroy` that would create things leaves it.</summary>
    public static bool Unloading => World.unloading;

    /// <summary>Replaces everything that doesn't stay, or adds. All its objects exist before the first `OnCreate`.</summary>
    public static Scene? Load(string name, bool beside = false) => World.LoadScene(name, beside);

    /// <summary>The same over several frames.</summary>
    public static SceneLoad LoadSlowly(string name, bool beside = false) => World.LoadSceneSlowly(name, beside);

    public static void Unload(Scene scene) => World.UnloadScene(scene);

    /// <summary>The first active object with this tag.</summary>
    [Living]
    public static SceneObject? FindByTag(string tag)
    {
        foreach (var one in Registry.Tagged(tag))
            if (one.Active) return one;
        return null;
    }

    public static List<SceneObject> FindAllByTag(string tag)
    {
        var found = new List<SceneObject>();
        FindAllByTag(tag, found);
        return found;
    }

    /// <summary>Appends to the caller's list.</summary>
    public static void FindAllByTag(string tag, List<SceneObject> into)
    {
        foreach (var one in Registry.Tagged(tag))
            if (one.Active) into.Add(one);
    }

    /// <summary>An active object by name, or by a path that starts at a root.</summary>
    [Living]
    public static SceneObject? Find(string nameOrPath)
    {
        var cut = nameOrPath.IndexOf('/');
        foreach (var root in World.Roots())
        {
            var found = cut < 0 ? root.FindActive(nameOrPath)
                : nameOrPath.AsSpan(0, cut).SequenceEqual(root.Name) ? root.Child(nameOrPath.AsSpan(cut + 1), inactiveToo: false) : null;
            if (found && found.Active) return found;
        }
        return null;
    }

    /// <summary>The oldest component of a class, base class or interface; cheap enough to be asked all the time.</summary>
    [Living]
    public static T? FindByType<T>(bool inactiveToo = false) where T : class
    {
        foreach (var component in Registry.All<T>())
            if (inactiveToo || component.Object.Active) return (T)(object)component;
        return null;
    }

    /// <summary>All of them, oldest first.</summary>
    public static List<T> FindAllByType<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        FindAllByType(found, inactiveToo);
        return found;
    }

    /// <summary>Appends to the caller's list.</summary>
    public static void FindAllByType<T>(List<T> into, bool inactiveToo = false) where T : class
    {
        foreach (var component in Registry.All<T>())
            if (inactiveToo || component.Object.Active) into.Add((T)(object)component);
    }

    /// <summary>Every object of every scene, in tree order, inactive ones included.</summary>
    public static IEnumerable<SceneObject> All()
    {
        foreach (var root in World.Roots())
            foreach (var one in Tree(root))
                yield return one;

        static IEnumerable<SceneObject> Tree(SceneObject from)
        {
            yield return from;
            foreach (var child in from.children.ToArray())
                foreach (var one in Tree(child))
                    yield return one;
        }
    }
}
