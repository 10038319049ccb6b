using System.Numerics;

namespace Keel;

/// <summary>
/// One piece of a model: a body, a fin, a barrel's hoop. Lengths are in the model's own units, angles in degrees; the
/// front is at +x.
/// </summary>
public abstract class ModelPart
{
    /// <summary>
    /// The body that it sits on, and where there: shares of the way from nose (0) to tail (1) and from back (0) over the
    /// side to belly (1). Its +y then points out of the body and its +x to the head. Without a body it stands in the
    /// model's own space.
    /// </summary>
    public string? on;
    public float along, around;

    /// <summary>How deep inside the body it begins, up to the axis (1).</summary>
    public float sunk;

    /// <summary>Moved, turned (degrees) and made larger or smaller from there.</summary>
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

    /// <summary>How much it shines by itself: 0 to 1.</summary>
    public float glow;

    /// <summary>Seen through: how much of it shows where one looks straight at it, from 0 to 1; the rim always does. 0 is solid.</summary>
    public float glass;

    /// <summary>Coarser versions of the mesh than this leave it out; the finest has 1.</summary>
    public float leastDetail;

    internal string name = "";
    int copy;

    /// <summary>Adds its points, in its own space.</summary>
    protected abstract void Build(MeshMaker make, ModelRecipe model);

    /// <summary>`Build` makes only the half towards +z, and the other is added with or without an edge between them.</summary>
    protected virtual bool Halved => false;
    protected virtual bool EdgeBetweenHalves => false;

    /// <summary>A second one on the other side.</summary>
    protected virtual bool Paired => twice;

    /// <summary>The space that it is placed in.</summary>
    protected virtual Matrix4x4 Base(ModelRecipe model) => on is null ? Matrix4x4.Identity : model.BodyOf(on, name).Seat(model, along, around, sunk);

    internal void AddTo(MeshMaker make, ModelRecipe model)
    {
        if (make.Detail < leastDetail) return;
        for (var copy = 0; copy < copies; copy++)
        {
            int points = make.Count, corners = make.Corners, joints = make.Joints.Count;
            make.NewSurface();
            make.Glow = glow;
            make.Opacity = glass > 0 ? glass : 1;
            this.copy = copy;
            Join(make, model);
            Build(make, model);
            make.Joint = 0;
            if (Halved) make.Mirror(points, corners, EdgeBetweenHalves);
            make.Transform(points, joints, PlaceOf(copy) * Base(model));
            if (Paired) make.Mirror(points, corners);
        }
    }

    /// <summary>Its points follow its own hinge, or the part that it names, or the head that it sits on.</summary>
    void Join(MeshMaker make, ModelRecipe model)
    {
        make.Joint = make.FindJoint(follows, copy);
        make.Weight = 1;
        if (follows is null && on is not null) model.BodyOf(on, name).mouth?.Follow(make, along);
        if (joint is not null) Hinge(make, name, joint, joint.pivot);
    }

    /// <summary>New points turn about this hinge, and with it about the one that was in use.</summary>
    protected void Hinge(MeshMaker make, string name, PartJoint joint, Vector3 pivot)
    {
        make.Joint = make.AddJoint(copy == 0 ? name : name + copy, joint.For(make, copy, pivot), joint.alternates);
        make.Weight = 1;
    }

    /// <summary>From its own space to the model's.</summary>
    internal Matrix4x4 Place(ModelRecipe model) => PlaceOf(0) * Base(model);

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

    /// <summary>Swinging counts for a wave of height 1; creatures swim with about 0.1. `step` swings to one side only, as knees do.</summary>
    public float swing, step;

    /// <summary>Degrees when the pose is 1: open mouths and claws, raised arms, bent bodies, puffed-up fish and people who sit.</summary>
    public float open, raise, bend, swell;

    /// <summary>By itself: full turns a second of rotors and wheels; degrees to and fro of what hangs in the wind.</summary>
    public float spin, flutter;

    /// <summary>Left and right swing in turns, as legs do.</summary>
    public bool alternates;

    internal RigJoint For(MeshMaker make, int copy, Vector3 pivot) => new(pivot, axis)
    {
        Parent = on is null ? make.Joint : make.FindJoint(on, copy),
        Phase = (ahead + aheadEach * copy) * MathF.Tau,
        Swing = swing * Maths.Radians,
        Open = open * Maths.Radians,
        Raise = raise * Maths.Radians,
        Bend = bend * Maths.Radians,
        Swell = swell * Maths.Radians,
        Step = step * Maths.Radians,
        Spin = spin,
        Flutter = flutter * Maths.Radians,
    };
}
