using System.Numerics;

namespace Keel;

[Flags]
public enum Axes { None = 0, X = 1, Y = 2, Z = 4, All = 7 }

/// <summary>
/// Makes its object move by physics; colliders on it and below it are its shape. Contacts change the velocity, never
/// the angular velocity.
/// </summary>
public sealed partial class Body : Component
{
    [Authored] public float Mass { get; set; } = 1;
    [Authored] public bool UseGravity { get; set; }
    [Authored] public float Drag { get; set; }

    /// <summary>Moved only by code; still meets triggers and is found by queries.</summary>
    [Authored] public bool Kinematic { get; set; }

    /// <summary>Positions that physics leaves alone; creatures are locked in z and freed for cinematics.</summary>
    [Authored] public Axes Locked { get; set; } = Axes.Z;

    /// <summary>Units a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second.</summary>
    public Vector3 AngularVelocity { get; set; }
}
