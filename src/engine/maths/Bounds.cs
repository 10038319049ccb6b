/*
 * Holds two opposite corners and derives centre, size and tests from them. The corners aren't
 * sorted, so Min must not exceed Max on any axis. Methods that change a box return a new one.
 */
using System.Numerics;

namespace Keel;

/// <summary>An upright box in space.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static Bounds FromCentre(Vector3 centre, Vector3 size) => new(centre - size / 2, centre + size / 2);

    public Vector3 Centre => (Min + Max) * 0.5f;
    public Vector3 Size => Max - Min;
    public Vector3 Extents => (Max - Min) * 0.5f;

    public bool Contains(Vector3 p) =>
        p.X >= Min.X && p.X <= Max.X && p.Y >= Min.Y && p.Y <= Max.Y && p.Z >= Min.Z && p.Z <= Max.Z;

    /// <summary>
    /// Boxes that only touch count as meeting.
    /// </summary>
    public bool Intersects(Bounds other) =>
        Vector3.LessThanOrEqualAll(Min, other.Max) && Vector3.GreaterThanOrEqualAll(Max, other.Min);

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public Bounds Grown(float by) => new(Min - new Vector3(by), Max + new Vector3(by));
    public float DistanceSquared(Vector3 point) => Vector3.DistanceSquared(point, Vector3.Clamp(point, Min, Max));

    /// <summary>The upright box around this one after it was turned, scaled and moved.</summary>
    public Bounds Transformed(in Matrix4x4 m)
    {
        var (centre, e) = (Vector3.Transform(Centre, m), Extents);
        // The first three matrix rows show where the box's axes go; absolute values add up their
        // reach. A cube with half size 1, turned 45 degrees about z, gets 1.41, 1.41 and 1.
        var extents = Vector3.Abs(m.X.AsVector3()) * e.X + Vector3.Abs(m.Y.AsVector3()) * e.Y + Vector3.Abs(m.Z.AsVector3()) * e.Z;
        return new Bounds(centre - extents, centre + extents);
    }
}
