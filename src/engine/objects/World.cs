namespace Keel;

/// <summary>Everything that lives: scenes with their roots, and objects that stay.</summary>
static partial class World
{
    internal static readonly List<Scene> scenes = [new Scene("") { Loaded = true }];
    static readonly List<SceneObject> staying = [];
    static int lastOrder;

    public static int NextOrder() => ++lastOrder;

    public static IEnumerable<SceneObject> Roots() => [.. staying, .. scenes.SelectMany(static scene => scene.roots)];

    public static void AddRoot(SceneObject root)
    {
        if (root.IsTemplate) return;
        if (root.Scene is null && staying.Contains(root)) return;
        SetScene(root, root.Scene ?? scenes[0]);
        root.Scene!.roots.Add(root);
    }

    public static void RemoveRoot(SceneObject root)
    {
        if (root.Scene is null) staying.Remove(root);
        else root.Scene.roots.Remove(root);
    }

    public static void AdoptScene(SceneObject child, SceneObject parent) => SetScene(child, parent.Scene);

    public static void Stay(SceneObject root)
    {
        if (root.Scene is null) return;
        root.Scene.roots.Remove(root);
        SetScene(root, null);
        staying.Add(root);
    }

    static void SetScene(SceneObject tree, Scene? scene)
    {
        tree.Scene = scene;
        foreach (var child in tree.children) SetScene(child, scene);
    }

    public static void ChildrenChanged(SceneObject parent)
    {
        parent.Transform.placement?.ChildrenChanged();
        if (parent.IsTemplate || parent.gone) return;
        foreach (var component in parent.Components)
            if (component.created) Guard(component, static one => one.OnChildrenChanged());
    }

    public static void Reset()
    {
        unloading = true;
        ReplaceScenes();
        while (staying.Count > 0) DestroyNow(staying[^1]);
        unloading = false;
        ForgetFrame();
        slowLoads.Clear();
        Registry.Clear();
        lastOrder = 0;
    }
}
