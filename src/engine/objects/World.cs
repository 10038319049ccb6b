namespace Keel;

/// <summary>Everything that lives: scenes with their roots, and objects that stay.</summary>
static class World
{
    const int MostTries = 10;

    internal static readonly List<Scene> scenes = [new Scene("") { Loaded = true }];
    internal static bool unloading;

    /// <summary>The home of all that outlives the scenes.</summary>
    static readonly Scene staying = new("") { Loaded = true };
    static readonly List<(SceneLoad Load, bool Beside)> slowLoads = [];
    static int lastOrder;

    public static int NextOrder() => ++lastOrder;

    public static IEnumerable<SceneObject> Roots() => [.. staying.roots, .. scenes.SelectMany(static scene => scene.roots)];

    // Homes

    /// <summary>New roots belong to the first scene; what leaves its parent stays where that is at home.</summary>
    public static void AddRoot(SceneObject root)
    {
        if (root.IsTemplate) return;
        if (root.home is null) SetHome(root, scenes[0]);
        root.home!.roots.Add(root);
    }

    public static void RemoveRoot(SceneObject root) => root.home?.roots.Remove(root);

    public static void AdoptScene(SceneObject child, SceneObject parent) => SetHome(child, parent.home);

    public static void Stay(SceneObject root)
    {
        if (root.IsTemplate || Stays(root)) return;
        RemoveRoot(root);
        SetHome(root, staying);
        AddRoot(root);
    }

    public static bool Stays(SceneObject one) => one.home == staying;

    static void SetHome(SceneObject tree, Scene? scene)
    {
        if (tree.home == scene) return;   // then all below it, too
        tree.home = scene;
        foreach (var child in tree.children) SetHome(child, scene);
    }

    public static void ChildrenChanged(SceneObject parent)
    {
        parent.Transform.placement?.ChildrenChanged();
        if (parent.IsTemplate || parent.Gone) return;
        foreach (var component in parent.Components)
            if (component.Awake) component.Call(static one => one.OnChildrenChanged());
    }

    // Scenes come and go

    public static Scene? LoadScene(string name, bool beside)
    {
        var trees = Content.BuildScene(name);
        return trees is null ? null : EnterScene(name, trees, beside);
    }

    public static SceneLoad LoadSceneSlowly(string name, bool beside)
    {
        var load = new SceneLoad(name);
        slowLoads.Add((load, beside));
        return load;
    }

    /// <summary>One scene after the other: the frame after the call shows it as begun, the next one builds it.</summary>
    public static void StepLoads()
    {
        if (slowLoads.Count == 0) return;
        var (load, beside) = slowLoads[0];
        if (load.Progress == 0) { load.Progress = 0.5f; return; }
        slowLoads.RemoveAt(0);
        load.Scene = LoadScene(load.Name, beside);
        load.Progress = 1;
        load.Done = true;
    }

    static Scene EnterScene(string name, IReadOnlyList<SceneObject> trees, bool beside)
    {
        var scene = new Scene(name);
        if (beside) scenes.Add(scene);
        else
        {
            ReplaceScenes();
            scenes[0] = scene;
        }
        foreach (var tree in trees) SetHome(tree, scene);
        Births.Awaken([.. trees]);
        scene.Loaded = scenes.Contains(scene);   // one of its objects may have loaded the next one
        return scene;
    }

    /// <summary>Leaves a single empty scene.</summary>
    static void ReplaceScenes()
    {
        while (scenes.Count > 1) UnloadScene(scenes[^1]);
        UnloadScene(scenes[0]);
    }

    public static void UnloadScene(Scene scene)
    {
        if (!scenes.Contains(scene)) return;
        var outer = unloading;
        unloading = true;
        scene.Loaded = false;   // from here on its objects hear no more of contacts
        for (var tries = 0; scene.roots.Count > 0 && tries < MostTries; tries++)   // `OnDestroy` may have made new ones
            foreach (var root in scene.roots.ToArray()) EngineObject.DestroyNow(root);
        unloading = outer;
        if (scene.roots.Count > 0) Log.Error($"{scene.roots[0]} is made anew whenever scene \"{scene.Name}\" unloads");
        scenes.Remove(scene);
        if (scenes.Count == 0) scenes.Add(new Scene("") { Loaded = true });
    }

    public static void Reset()
    {
        unloading = true;
        ReplaceScenes();
        while (staying.roots.Count > 0) EngineObject.DestroyNow(staying.roots[^1]);
        unloading = false;
        FrameCalls.Reset();
        Deaths.Reset();
        slowLoads.Clear();
        Registry.Clear();
        lastOrder = 0;
    }
}
