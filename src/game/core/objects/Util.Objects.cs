namespace Brinefang;

/// <summary>Finds the parts of objects by name and changes whole trees at once.</summary>
public static partial class Util
{
    /// <summary>
    /// The object itself or the first one below it with exactly this name, depth first, inactive ones included.
    /// </summary>
    [Living] public static SceneObject? FindSubObject(SceneObject? obj, string name) => obj ? obj.Find(name) : null;
    [Living] public static SceneObject? FindSubObject(Component comp, string name) => comp.Object.Find(name);
    [Living] public static Transform? FindSubObjectRecursive(Transform trans, string name) => FindSubObjectTransform(trans.Object, name);
    [Living] public static Transform? FindSubObjectTransform(Component comp, string name) => FindSubObjectTransform(comp.Object, name);
    [Living]
    public static Transform? FindSubObjectTransform(SceneObject? obj, string name) =>
        FindSubObject(obj, name) is { } found ? found.Transform : null;

    /// <summary>The component on the object of that name.</summary>
    public static T? FindSubObject<T>(SceneObject? obj, string name) where T : class =>
        FindSubObject(obj, name) is { } found ? found.Get<T>() : null;

    public static Transform[] GetImmediateChildren(Transform trans)
    {
        var children = new Transform[trans.Object.Children.Count];
        for (var i = 0; i < children.Length; i++) children[i] = trans.Object.Children[i].Transform;
        return children;
    }

    /// <summary>From any part of a spawned object to its root; without a marker on the way, to the top of the tree.</summary>
    public static Transform GetRootPrefab(Transform t)
    {
        var marker = t.Object.GetInParents<PrefabInstance>(inactiveToo: true);
        return marker ? marker.Transform : t.Object.Root.Transform;
    }

    public static string GetComponentPathInGameObject(Transform t) => t.Object.Path;

    /// <summary>The nearest one: on the object, on a direct child, then further down among active objects.</summary>
    public static T? GetFirstComponentInChildren<T>(Component comp) where T : class, IComponent =>
        GetFirstComponentInChildren<T>(comp.Object);
    public static T? GetFirstComponentInChildren<T>(SceneObject obj) where T : class, IComponent
    {
        if (obj.Get<T>() is { } own) return own;
        foreach (var child in obj.Children)
            if (child.Get<T>() is { } near) return near;
        return obj.GetAllInChildren<T>().MinBy(found => StepsUp(found.Object, obj));

        static int StepsUp(SceneObject from, SceneObject to) => from == to || !from.Parent ? 0 : 1 + StepsUp(from.Parent, to);
    }

    public static void SetLayerRecursively(SceneObject? obj, string newLayer) => SetLayerRecursively(obj, Layers.Named(newLayer));
    public static void SetLayerRecursively(SceneObject? obj, int newLayer)
    {
        if (!obj) return;
        obj.Layer = newLayer;
        VelkUtilities.SetLayerRecursive(obj.Transform, newLayer);
    }

    /// <summary>Neither pushes the other: someone who stands on a boat or in a cage.</summary>
    public static void LetPass(SceneObject one, SceneObject other)
    {
        var others = other.GetAllInChildren<Collider>();
        foreach (var collider in one.GetAllInChildren<Collider>())
            foreach (var partner in others) collider.Ignore(partner);
    }

    /// <summary>Inactive ones included; null when there are none.</summary>
    public static MeshRenderer[]? GetModelRenderers(SceneObject obj) =>
        obj.GetAllInChildren<MeshRenderer>(inactiveToo: true) is { Count: > 0 } found ? [.. found] : null;

    public static float SetPosX(Transform t, float x) { t.Position = t.Position with { X = x }; return x; }
    public static float SetPosY(Transform t, float y) { t.Position = t.Position with { Y = y }; return y; }
    public static float SetPosZ(Transform t, float z) { t.Position = t.Position with { Z = z }; return z; }
    public static float SetLocalScale(Transform t, float s) { t.LocalScale = new Vector3(s); return s; }

    /// <summary>The size of a thing whose ancestors are evenly scaled.</summary>
    public static float GetGlobalScaleQuick(Transform t) => t.Scale.X;

    public static void CopyFrom(Transform t, Transform from, bool includeScale)
    {
        t.SetPose(from.Position, from.Rotation);
        if (includeScale) t.LocalScale = from.LocalScale;
    }

    /// <summary>
    /// Appends the colliders that a capsule on `transform` would touch, on the layers of the mask. With `zIsZero` it
    /// lies in the play plane, from its first end as far to the object's right as it is high.
    /// </summary>
    public static void OverlapCapsule(Transform transform, CapsuleCollider capsule, int layer, bool zIsZero, List<Collider> found)
    {
        var (end, otherEnd) = CapsuleEnds(transform, capsule);
        if (zIsZero)
        {
            end.Z = 0;
            otherEnd = end + transform.Right * capsule.Height;
        }
        Physics.OverlapCapsule(end, otherEnd, capsule.Radius, found, layer);
    }

    internal static (Vector3, Vector3) CapsuleEnds(Transform transform, CapsuleCollider capsule)
    {
        var axis = capsule.Axis switch { 0 => Vector3.UnitX, 1 => Vector3.UnitY, _ => Vector3.UnitZ };
        var half = axis * (capsule.Height * 0.5f - capsule.Radius);
        return (transform.PointToWorld(capsule.Centre - half), transform.PointToWorld(capsule.Centre + half));
    }
}
