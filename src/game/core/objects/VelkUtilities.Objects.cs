namespace Brinefang;

/// <summary>Components of whole trees.</summary>
public static partial class VelkUtilities
{
    public static T GetOrAddComponent<T>(SceneObject go) where T : Component, new() => go.GetOrAdd<T>();
    public static T? GetMonoBehaviourAs<T>(Component c) where T : class => c.Get<T>();
    public static T? GetMonoBehaviourInChildrenAs<T>(Component c) where T : class => c.GetInChildren<T>();

    /// <summary>Everything below `t`, but not `t` itself.</summary>
    public static void SetLayerRecursive(Transform t, int layer)
    {
        foreach (var child in t.Object.Children) Util.SetLayerRecursively(child, layer);
    }

    public static void PurposefullySetActiveRecursively(SceneObject go, bool newState)
    {
        go.SetActive(newState);
        foreach (var child in go.Children) PurposefullySetActiveRecursively(child, newState);
    }

    /// <summary>On the object and its active descendants, as the next two.</summary>
    public static void DestroyAll<T>(SceneObject go) where T : Component
    {
        foreach (var component in go.GetAllInChildren<T>()) EngineObject.Destroy(component);
    }

    public static void DisableAll<T>(SceneObject go) where T : Component
    {
        foreach (var component in go.GetAllInChildren<T>()) component.Enabled = false;
    }

    public static void DisableAllColliders(SceneObject go) => DisableAll<Collider>(go);

    /// <summary>Empties an object, at once or at the end of the frame. Parts of a template only go when `forced`.</summary>
    public static void DestroyAllExceptTransform(SceneObject go, bool immediate, bool forced)
    {
        if (go.IsTemplate && !forced) return;
        foreach (var component in go.GetAll<Component>())
        {
            if (immediate) EngineObject.DestroyNow(component);
            else EngineObject.Destroy(component);
        }
    }
}
