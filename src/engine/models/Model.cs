using System.Numerics;

namespace Keel;

/// <summary>Draws a rigged mesh and knows the named places on it, which move with the pose.</summary>
public sealed class Model : MeshRenderer
{
    private protected override float Room => 0.15f;

    /// <summary>
    /// The transform at a named place: the child that follows it, or a new one. Null when the mesh has no such place.
    /// </summary>
    public Transform? Point(string name)
    {
        if (Mesh is null || !Mesh.Points.ContainsKey(name)) return null;
        foreach (var child in Object.Children)
            if (child.Get<ModelPoint>() is { } known && known.Point == name) return known.Transform;
        var point = new SceneObject(name, Object).Add<ModelPoint>();
        point.Point = name;
        point.Follow();
        return point.Transform;
    }
}

/// <summary>Keeps its object, a child of the model, at a named place: hats, mouths and muzzles hang on it.</summary>
public sealed class ModelPoint : Component
{
    static readonly CallbackList all = new();
    static readonly Action<Component> follow = static one => ((ModelPoint)one).Follow();

    [Authored] public string Point { get; set { (field, followed) = (value, null); } } = "";

    Model? model;

    // What it has followed last: bodies that nobody sees keep their pose, and there is nothing to do
    Mesh? followed;
    MeshPoint at;
    Pose pose;

    internal static void StepAll()
    {
        all.Sweep();
        all.Call(follow);
    }

    internal static void Reset() => all.Clear();

    protected internal override void OnCreate()
    {
        all.Add(this);
        Follow();
    }

    /// <summary>Takes the place at once; it happens by itself after the clips of each frame.</summary>
    public void Follow()
    {
        if (!model || model.Object != Object.Parent) model = Object.Parent ? Object.Parent.Get<Model>() : null;
        if (!model || model.Mesh is not { } mesh || (mesh == followed && model.pose == pose)) return;
        if (mesh != followed)
        {
            if (!mesh.Points.TryGetValue(Point, out var found)) return;
            (followed, at) = (mesh, found);
        }
        pose = model.pose;
        Vector3 position = at.Position, ahead = Vector3.UnitX, up = Vector3.UnitY;
        PosedPoint.Apply(mesh.RigInfo, model.pose, at.Rig, ref position, ref ahead, ref up);
        Transform.LocalPosition = position;
        Transform.LocalRotation = Maths.LookRotation(Vector3.Cross(ahead, up), up);
    }
}
