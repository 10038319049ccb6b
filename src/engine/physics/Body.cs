using System.Numerics;

namespace Keel;

[Flags]
public enum Axes { None = 0, X = 1, Y = 2, Z = 4, All = 7 }

/// <summary>
/// How a body takes a force. Forces and accelerations last for the next step, and only a force minds the mass; a change of
/// velocity happens at once.
/// </summary>
public enum ForceMode { Force, Acceleration, VelocityChange }

/// <summary>
/// Makes its object move by physics; colliders on it and below it are its shape. Contacts change the velocity, never
/// the angular velocity. The place is the transform's: code may write it at any time.
/// </summary>
public sealed partial class Body : Component
{
    Vector3 acceleration, turning;   // from forces, until the next step

    /// <summary>0 pushes nothing and is pushed by all.</summary>
    [Authored] public float Mass { get; set; } = 1;
    [Authored] public bool UseGravity { get; set; }

    /// <summary>Part of the velocity lost in a second, for small values; also of the angular velocity.</summary>
    [Authored] public float Drag { get; set; }

    /// <summary>Moved only by code; still meets triggers and is found by queries. Keeps its velocities for later.</summary>
    [Authored] public bool Kinematic { get; set; }

    /// <summary>Positions that physics leaves alone; creatures are locked in z and freed for cinematics.</summary>
    [Authored] public Axes Locked { get; set; } = Axes.Z;

    /// <summary>Units a second at which it is pushed out of what it is stuck in.</summary>
    [Authored] public float MaxDepenetrationSpeed { get; set; } = 10;

    /// <summary>The place on the object about which it turns.</summary>
    public Vector3 CentreOfMass { get; set; }

    /// <summary>Units a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second about the axes of the world.</summary>
    public Vector3 AngularVelocity { get; set; }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        if (Kinematic) return;
        if (mode == ForceMode.VelocityChange) Velocity += force;
        else acceleration += mode == ForceMode.Force ? force / MassForForces : force;
    }

    /// <summary>A force along the object's own axes.</summary>
    public void AddRelativeForce(Vector3 force, ForceMode mode = ForceMode.Force) =>
        AddForce(Transform.DirectionToWorld(force), mode);

    /// <summary>Radians a second squared (or a second, as a change), about the axes of the world.</summary>
    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        if (Kinematic) return;
        if (mode == ForceMode.VelocityChange) AngularVelocity += torque;
        else turning += mode == ForceMode.Force ? torque / MassForForces : torque;
    }

    /// <summary>A torque about the object's own axes.</summary>
    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Force) =>
        AddTorque(Transform.DirectionToWorld(torque), mode);

    /// <summary>How fast a point of it moves that is now at this place.</summary>
    public Vector3 VelocityAt(Vector3 point) => Velocity + Vector3.Cross(AngularVelocity, point - Transform.PointToWorld(CentreOfMass));

    float MassForForces => Mass > 0 ? Mass : 1;

    protected internal override void OnCreate()
    {
        since = Clock.Frame;
        Physics.Rehung(Object);
    }

    protected internal override void OnEnable() => Physics.Add(this);
    protected internal override void OnDisable() { moves = false; Physics.Remove(this); }

    // The running step

    int since;

    /// <summary>Physics moves it in this step.</summary>
    internal bool moves;

    /// <summary>No contact has a say: it flies on an exact curve, whatever the length of the step.</summary>
    internal bool free;

    internal Vector3 speed, before, push;
    Vector3 lead;

    /// <summary>1 / mass for each axis, 0 for locked ones.</summary>
    internal Vector3 Lightness => Unlocked / MassForForces;

    Vector3 Unlocked => new(
        (Locked & Axes.X) == 0 ? 1 : 0, (Locked & Axes.Y) == 0 ? 1 : 0, (Locked & Axes.Z) == 0 ? 1 : 0);

    internal void BeginStep(float seconds)
    {
        moves = !Kinematic && since != Clock.Frame;
        if (!moves) return;
        var unlocked = Unlocked;
        before = Velocity * unlocked;
        var gain = (UseGravity ? acceleration + Physics.Gravity : acceleration) * unlocked * seconds;
        var kept = Drag > 0 ? MathF.Exp(-Drag * seconds) : 1;
        speed = (before + gain) * kept;
        lead = (speed - before) / 2;
        push = Vector3.Zero;
        free = true;
        AngularVelocity = (AngularVelocity + turning * seconds) * kept;
        acceleration = turning = Vector3.Zero;
    }

    internal void EndStep(float seconds)
    {
        if (!moves) return;
        Velocity = speed;
        var way = (free ? speed - lead : speed + push) * seconds;
        var (place, facing) = (Transform.Position, Transform.Rotation);   // read first, as each change makes the next reading costly
        if (way != Vector3.Zero) Transform.Position = place + way;
        var turn = AngularVelocity.Length();
        if (turn == 0) return;
        var centre = CentreOfMass == Vector3.Zero ? Vector3.Zero : Transform.PointToWorld(CentreOfMass);
        Transform.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(AngularVelocity / turn, turn * seconds) * facing);
        if (CentreOfMass != Vector3.Zero) Transform.Position += centre - Transform.PointToWorld(CentreOfMass);
    }
}

/// <summary>Pushes the body of its object all the time, while enabled.</summary>
public sealed class ConstantForce : Component
{
    /// <summary>Along the axes of the world.</summary>
    [Authored] public Vector3 Force { get; set; }

    Body? body;

    protected internal override void OnPhysicsStep()
    {
        if (!body) body = Get<Body>();
        if (body) body.AddForce(Force);
    }
}
