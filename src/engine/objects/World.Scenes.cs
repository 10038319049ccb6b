namespace Keel;

/// <summary>Scenes come and go.</summary>
static partial class World
{
    const int MostTries = 10;

    internal static bool unloading;
    static readonly List<(SceneLoad Load, bool Beside)> slowLoads = [];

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
        foreach (var tree in trees) SetScene(tree, scene);
        Awaken([.. trees]);
        scene.Loaded = true;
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
            foreach (var root in scene.roots.ToArray()) DestroyNow(root);
        unloading = outer;
        if (scene.roots.Count > 0) Log.Error($"{scene.roots[0]} is made anew whenever scene \"{scene.Name}\" unloads");
        scenes.Remove(scene);
        if (scenes.Count == 0) scenes.Add(new Scene("") { Loaded = true });
    }
}
