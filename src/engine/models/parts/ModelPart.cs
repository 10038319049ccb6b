using System.Numerics;

namespace Keel;

/// <summary>
/// One piece of a model: a body, a fin, a barrel's hoop. Lengths are in the model's own units, angles in degrees; the
/// front is at +x.
/// </summary>
public abstract class ModelPart
{
    /// <summary>Where it sits and how it is turned; parts that find their place on a body take it from there.</summary>
    public Vector3 at, turn;
    public float scale = 1;

    /// <summary>A second one on the other side; eyes and side fins have it anyway.</summary>
    public bool twice;

    /// <summary>Copies in a row or a ring: each is moved and turned once more than the one before.</summary>
    public int copies = 1;
    public Vector3 copyMove, copyTurn;

    /// <summary>Its own hinge, or the name of a part or joint that it moves with.</summary>
    public PartJoint? joint;
    public string? follows;

    public float glow;

    /// <summary>Coarser versions of the mesh than this leave it out; the finest has 1.</summary>
    public float leastDetail;

    internal string name = "";

    /// <summary>Adds its points, in its own space.</summary>
    protected abstract void Build(MeshMaker make, ModelRecipe model);

    /// <summary>`Build` makes only the half towards +z, and the other is added with or without an edge between them.</summary>
    protected virtual bool Halved => false;
    protected virtual bool EdgeBetweenHalves => false;

    /// <summary>A second one on the other side.</summary>
    protected virtual bool Paired => twice;

    /// <summary>The space that it is placed in.</summary>
    protected virtual Matrix4x4 Base(ModelRecipe model) => Matrix4x4.Identity;

    internal void AddTo(MeshMaker make, ModelRecipe model)
    {
        if (make.Detail < leastDetail) return;
        for (var copy = 0; copy < copies; copy++)
        {
            int points = make.Count, corners = make.Corners, joints = make.Joints.Count;
            make.NewSurface();
            make.Glow = glow;
            make.Joint = joint is not null ? make.AddJoint(copy == 0 ? name : name + copy, joint.For(make, copy), joint.alternates)
                : make.FindJoint(follows, copy);
            make.Weight = 1;
            Build(make, model);
            make.Joint = 0;
            if (Halved) make.Mirror(points, corners, EdgeBetweenHalves);
            make.Transform(points, joints, PlaceOf(copy) * Base(model));
            if (Paired) make.Mirror(points, corners);
        }
    }

    internal Matrix4x4 PlaceOf(int copy)
    {
        var place = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(Maths.FromEuler(turn)) * Matrix4x4.CreateTranslation(at);
        if (copy == 0) return place;
        var step = Matrix4x4.CreateFromQuaternion(Maths.FromEuler(copyTurn)) * Matrix4x4.CreateTranslation(copyMove);
        for (var i = 0; i < copy; i++) place *= step;
        return place;
    }
}

/// <summary>The hinge of a part, in the part's own space: how many degrees it turns for each value of the pose.</summary>
public sealed class PartJoint
{
    public Vector3 pivot;
    public Vector3 axis = Vector3.UnitZ;

    /// <summary>Another part that it moves with.</summary>
    public string? on;

    /// <summary>How much of a wave's cycle it is ahead, and how much more with each copy.</summary>
    public float ahead, aheadEach;

    /// <summary>Swinging counts for a wave of height 1; creatures swim with about 0.1.</summary>
    public float swing, open, raise, bend;

    /// <summary>Left and right swing in turns, as legs do.</summary>
    public bool alternates;

    internal RigJoint For(MeshMaker make, int copy) => new(pivot, axis)
    {
        Parent = make.FindJoint(on, copy),
        Phase = (ahead + aheadEach * copy) * MathF.Tau,
        Swing = swing * Maths.Radians,
        Open = open * Maths.Radians,
        Raise = raise * Maths.Radians,
        Bend = bend * Maths.Radians,
    };
}
