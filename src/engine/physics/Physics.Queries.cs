using System.Numerics;

namespace Keel;

public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public Body? Body => Collider.Body;
    public SceneObject Object => Collider.Object;
}

/// <summary>
/// What is where. Queries see everything as it stands now, bodies of every kind, each collider once. They empty and fill
/// the caller's list and make no garbage. Unless told otherwise, triggers count, too.
/// </summary>
public static partial class Physics
{
    /// <summary>The nearest collider on the way. Those around the start don't count.</summary>
    public static bool Ray(Vector3 origin, Vector3 direction, out RayHit hit, float length = float.MaxValue,
        int layers = AllLayers, bool triggers = true) => space.Ray(origin, direction, length, layers, triggers, out hit);

    /// <summary>Everything on the way, the nearest first.</summary>
    public static void RayAll(Vector3 origin, Vector3 direction, List<RayHit> hits, float length = float.MaxValue,
        int layers = AllLayers, bool triggers = true) => space.RayAll(origin, direction, length, layers, triggers, hits);

    /// <summary>The nearest collider between two points.</summary>
    public static bool Line(Vector3 from, Vector3 to, out RayHit hit, int layers = AllLayers, bool triggers = true) =>
        Ray(from, to - from, out hit, (to - from).Length(), layers, triggers);

    /// <summary>Line of sight: nothing solid stands between two points.</summary>
    public static bool Sees(Vector3 from, Vector3 to, int layers = AllLayers, bool triggers = false) =>
        !Line(from, to, out _, layers, triggers);

    public static void OverlapSphere(Vector3 centre, float radius, List<Collider> found, int layers = AllLayers,
        bool triggers = true)
    {
        space.probe.BecomeLine(centre, Vector3.Zero, radius);
        space.Overlap(space.probe, layers, triggers, found);
    }

    /// <summary>A capsule by the centres of its two round ends.</summary>
    public static void OverlapCapsule(Vector3 end, Vector3 otherEnd, float radius, List<Collider> found,
        int layers = AllLayers, bool triggers = true)
    {
        space.probe.BecomeLine((end + otherEnd) / 2, (otherEnd - end) / 2, radius);
        space.Overlap(space.probe, layers, triggers, found);
    }

    /// <summary>`halfSize` reaches from the centre to a corner.</summary>
    public static void OverlapBox(Vector3 centre, Vector3 halfSize, List<Collider> found, Quaternion? rotation = null,
        int layers = AllLayers, bool triggers = true)
    {
        var turn = rotation ?? Quaternion.Identity;
        space.boxProbe.BecomeBox(centre, Vector3.Transform(Vector3.UnitX * halfSize.X, turn),
            Vector3.Transform(Vector3.UnitY * halfSize.Y, turn), Vector3.Transform(Vector3.UnitZ * halfSize.Z, turn));
        space.Overlap(space.boxProbe, layers, triggers, found);
    }

    /// <summary>
    /// Moves a capsule, given by the centres of its two round ends, and finds all that it meets, the nearest first. What
    /// it touches at the start has distance 0.
    /// </summary>
    public static void SweepCapsule(Vector3 end, Vector3 otherEnd, float radius, Vector3 direction, float length,
        List<RayHit> hits, int layers = AllLayers, bool triggers = true)
    {
        space.probe.BecomeLine((end + otherEnd) / 2, (otherEnd - end) / 2, radius);
        space.Sweep(space.probe, Maths.Normalized(direction) * length, layers, triggers, hits);
    }
}
