using System.Numerics;

namespace Keel;

/// <summary>
/// Bodies, solid contacts and triggers; `Physics.Queries.cs` has the questions. One step lasts as long as the game time
/// of its frame.
/// </summary>
public static partial class Physics
{
    public const int AllLayers = -1;

    static Space space = new();
    static LayerTable? solidPairs, triggerPairs;

    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    /// <summary>Which layers are solid to each other.</summary>
    public static LayerTable SolidPairs => solidPairs ??= LayerTable.Authored("solid");

    /// <summary>Which layers are told when a trigger is entered.</summary>
    public static LayerTable TriggerPairs => triggerPairs ??= LayerTable.Authored("triggers");

    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers) mask |= 1 << layer;
        return mask;
    }

    internal static void Step(float seconds) => space.Step(seconds);

    internal static void Reset()
    {
        space = new Space();
        solidPairs = triggerPairs = null;
        Gravity = new(0, -9.81f, 0);
    }

    internal static void Add(Body body) => space.Add(body);
    internal static void Remove(Body body) => space.Remove(body);
    internal static void Add(Collider collider) => space.Add(collider);
    internal static void Remove(Collider collider) => space.Remove(collider);
    internal static void Add(DistanceJoint joint) => space.Add(joint);
    internal static void Remove(DistanceJoint joint) => space.Remove(joint);
    internal static void TakeOut(Collider collider) => space.TakeOut(collider);

    /// <summary>An object with colliders was moved, turned or scaled by anyone.</summary>
    internal static void Moved(Transform transform) => space.Moved(transform);

    /// <summary>A tree was hung elsewhere, or has a new body.</summary>
    internal static void Rehung(SceneObject tree)
    {
        foreach (var component in tree.components)
            if (component is Collider collider) collider.ForgetBody();
        foreach (var child in tree.children) Rehung(child);
    }

    /// <summary>Ends all contacts of a tree while it is still whole.</summary>
    internal static void Farewell(SceneObject tree)
    {
        for (var i = 0; i < tree.components.Count; i++)
            if (tree.components[i] is Collider collider) Farewell(collider);
        for (var i = 0; i < tree.children.Count; i++) Farewell(tree.children[i]);
    }

    internal static void Farewell(Collider collider) => space.Farewell(collider);
}
