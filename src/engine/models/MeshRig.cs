using System.Numerics;

namespace Keel;

/// <summary>What the vertex shader must know of a whole model to pose its points.</summary>
public sealed class MeshRig
{
    /// <summary>Rows of the uniform array before the first joint, and for each joint.</summary>
    public const int RowsEach = 5;
    public const int MaxJoints = 24;

    /// <summary>For meshes that never move.</summary>
    public static readonly MeshRig Still = new(new RigBody { Length = 1e6f, Sway = Vector2.Zero }, []);

    public MeshRig(RigBody body, IReadOnlyList<RigJoint> joints)
    {
        if (joints.Count > MaxJoints) throw new ArgumentException($"A model has {joints.Count} joints, {MaxJoints} are possible");
        Rows = new Vector4[RowsEach * (joints.Count + 1)];
        body.Write(Rows);
        for (var i = 0; i < joints.Count; i++) joints[i].Write(Rows.AsSpan(RowsEach * (i + 1)));
    }

    /// <summary>The uniform array `rig` of `content/shaders/rig.glsl`.</summary>
    public Vector4[] Rows { get; }
}

/// <summary>How the body as a whole moves.</summary>
public readonly record struct RigBody()
{
    /// <summary>The spine runs along x, or up for jellyfish and plants.</summary>
    public bool Upright { get; init; }

    /// <summary>Of the spine, in units.</summary>
    public float Length { get; init; } = 1;

    /// <summary>The point of the spine that stays when it bends.</summary>
    public float Centre { get; init; }

    /// <summary>Radians of the wave between head and tail.</summary>
    public float Wave { get; init; } = 4;

    /// <summary>The way that the wave pushes, across the spine: y and z.</summary>
    public Vector2 Sway { get; init; } = Vector2.UnitY;

    /// <summary>How much a jellyfish narrows with each beat.</summary>
    public float Pulse { get; init; }

    /// <summary>How much thicker it is when puffed up.</summary>
    public float Swell { get; init; }

    /// <summary>Height of the wave that the water itself keeps going, for plants.</summary>
    public float Current { get; init; }

    internal void Write(Span<Vector4> rows)
    {
        rows[0] = new Vector4(Centre, Length, Wave, Upright ? 1 : 0);
        rows[1] = new Vector4(Sway, Pulse, 0);
        rows[2] = new Vector4(Swell, Current, 0, 0);
    }
}

/// <summary>
/// A hinge: points turn about an axis through it, and then with its parent (the number of an earlier joint, from 1).
/// It swings with the body's wave and follows the pose's other values; all angles in radians.
/// </summary>
public readonly record struct RigJoint(Vector3 Pivot, Vector3 Axis)
{
    public int Parent { get; init; }

    /// <summary>At a wave height of 1.</summary>
    public float Swing { get; init; }

    /// <summary>Ahead of the body's wave.</summary>
    public float Phase { get; init; }

    public float Open { get; init; }
    public float Raise { get; init; }
    public float Bend { get; init; }
    public float Swell { get; init; }

    /// <summary>Like `Swing`, but to one side only, as knees do.</summary>
    public float Step { get; init; }

    /// <summary>By itself: a full turn so many times a second, or to and fro by this angle in the wind.</summary>
    public float Spin { get; init; }
    public float Flutter { get; init; }

    /// <summary>For lids.</summary>
    public float Blink { get; init; }

    /// <summary>For pupils: points slide so far across the axis to where the pose looks.</summary>
    public float Look { get; init; }

    internal void Write(Span<Vector4> rows)
    {
        rows[0] = new Vector4(Pivot, Parent);
        rows[1] = new Vector4(Vector3.Normalize(Axis), Phase);
        rows[2] = new Vector4(Swing, Open, Raise, Bend);
        rows[3] = new Vector4(Swell, Step, Spin * MathF.Tau, Flutter);
        rows[4] = new Vector4(Blink, Look, 0, 0);
    }
}
