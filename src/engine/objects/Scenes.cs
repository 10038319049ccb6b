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

    public static SceneObject? FindByTag(string tag) => All().FirstOrDefault(o => o.Active && o.Tag == tag);
    public static List<SceneObject> FindAllByTag(string tag) => All().Where(o => o.Active && o.Tag == tag).ToList();

    /// <summary>An active object by name, or by a path that starts at a root.</summary>
    public static SceneObject? Find(string nameOrPath)
    {
        if (!nameOrPath.Contains('/')) return All().FirstOrDefault(o => o.Active && o.Name == nameOrPath);
        var cut = nameOrPath.IndexOf('/');
        foreach (var root in World.Roots())
            if (root.Name == nameOrPath[..cut] && root.Child(nameOrPath[(cut + 1)..]) is var found && found && found.Active) return found;
        return null;
    }

    public static T? FindByType<T>(bool inactiveToo = false) where T : class
    {
        foreach (var root in World.Roots())
            if (root.GetInChildren<T>(inactiveToo) is { } found) return found;
        return null;
    }

    public static List<T> FindAllByType<T>(bool inactiveToo = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in World.Roots()) root.GetAllInChildren(found, inactiveToo);
        return found;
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
