using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Keel;

/// <summary>Distances, rays and sweeps between the convex pieces of colliders.</summary>
static class Shapes
{
    const float Tiny = 1e-5f;

    /// <summary>
    /// The distance between two surfaces, negative when they overlap. The normal points from b to a, the point lies on
    /// b. Gaps wider than `within` may be told too small, but never smaller than `within`.
    /// </summary>
    public static float Gap(Piece a, Piece b, float within, out Vector3 normal, out Vector3 point)
    {
        if (b.corners is not null)
            return a.corners is null ? LineToHull(a, b, within, out normal, out point) : HullToHull(a, b, out normal, out point);
        if (a.corners is null) return LineToLine(a, b, out normal, out point);

        var gap = LineToHull(b, a, within, out normal, out point);
        normal = -normal;
        point -= normal * gap;
        return gap;
    }

    public static bool Overlap(Piece a, Piece b)
    {
        if (!a.box.Intersects(b.box)) return false;
        if (a.corners is not null || b.corners is not null) return Gap(a, b, 0, out _, out _) <= 0;
        var reach = a.radius + b.radius;
        return Between(a, b, out _).LengthSquared() <= reach * reach;
    }

    static float LineToLine(Piece a, Piece b, out Vector3 normal, out Vector3 point)
    {
        var between = Between(a, b, out var onB);
        var distance = between.Length();
        normal = distance > Tiny ? between / distance : AnyWayOut(a, b);
        point = b.centre + onB + normal * b.radius;
        return distance - a.radius - b.radius;
    }

    /// <summary>The shortest way from line b to line a, and where on b it begins, relative to the centre.</summary>
    static Vector3 Between(Piece a, Piece b, out Vector3 onB)
    {
        var apart = a.centre - b.centre;
        onB = Vector3.Zero;
        if (a.half == Vector3.Zero && b.half == Vector3.Zero) return apart;
        ClosestOnLines(apart, a.half, b.half, out var s, out var t);
        onB = t * b.half;
        return apart + s * a.half - onB;
    }

    /// <summary>Cores that cross have no nearest points: apart by their centres, or upwards.</summary>
    static Vector3 AnyWayOut(Piece a, Piece b)
    {
        var way = Maths.Normalized(a.centre - b.centre);
        return way == Vector3.Zero ? Vector3.UnitY : way;
    }

    /// <summary>Where two lines through 0 and `apart` come nearest, each in parts of its half length.</summary>
    static void ClosestOnLines(Vector3 apart, Vector3 halfA, Vector3 halfB, out float s, out float t)
    {
        float aa = halfA.LengthSquared(), bb = halfB.LengthSquared(), ab = Vector3.Dot(halfA, halfB);
        float toA = Vector3.Dot(halfA, apart), toB = Vector3.Dot(halfB, apart);
        var turned = aa * bb - ab * ab;
        s = turned > Tiny * aa * bb ? Math.Clamp((ab * toB - bb * toA) / turned, -1, 1) : 0;
        t = bb > 0 ? Math.Clamp((ab * s + toB) / bb, -1, 1) : 0;
        s = aa > 0 ? Math.Clamp((ab * t - toA) / aa, -1, 1) : 0;
    }

    static float LineToHull(Piece line, Piece hull, float within, out Vector3 normal, out Vector3 point)
    {
        var at = line.centre - hull.centre;
        var height = HighestFace(line, hull, at, buriedToo: true, out normal);
        var foot = at + line.Farthest(-normal) - normal * height;
        point = hull.centre + foot;
        if (height - line.radius > within || (height > 0 && Inside(hull, foot))) return height - line.radius;

        // Nearest to an edge or a corner of the hull, or with its core inside
        if (Distance(line, hull, out var distance, out var nearest, out var nearestPoint))
        {
            (normal, point) = (nearest, nearestPoint);
            return distance - line.radius;
        }
        height = HighestFace(line, hull, at, buriedToo: false, out normal);
        point = hull.centre + at + line.Farthest(-normal) - normal * height;
        return height - line.radius;
    }

    static float HullToHull(Piece a, Piece b, out Vector3 normal, out Vector3 point)
    {
        const float deep = -0.1f;   // units
        var at = a.centre - b.centre;
        var height = HighestFace(a, b, at, buriedToo: true, out normal);
        var other = HighestFace(b, a, -at, buriedToo: true, out var otherNormal);
        if (other > height) (height, normal) = (other, -otherNormal);
        if (height <= 0 && Distance(a, b, out var distance, out var nearest, out point))
        {
            normal = nearest;
            return distance;
        }
        if (height < deep) height = HighestFace(a, b, at, buriedToo: false, out normal);
        point = a.centre + LowestMiddle(a, normal) - normal * height;
        return height;
    }

    /// <summary>
    /// How far a core stands out from the hull's face that it stands out from most, negative inside. Faces that lie inside
    /// other blocks of the same ground are no way out.
    /// </summary>
    static float HighestFace(Piece core, Piece hull, Vector3 at, bool buriedToo, out Vector3 normal)
    {
        normal = Vector3.UnitY;
        var highest = float.MinValue;
        foreach (var face in hull.faces)
        {
            var lowest = at + core.Farthest(-face.Normal);
            var height = Vector3.Dot(face.Normal, lowest) - face.D;
            if (height <= highest) continue;
            if (!buriedToo && Buried(hull, lowest + face.Normal * (0.05f - height))) continue;
            (highest, normal) = (height, face.Normal);
        }
        return buriedToo || highest > float.MinValue ? highest : HighestFace(core, hull, at, buriedToo: true, out normal);
    }

    static bool Buried(Piece hull, Vector3 local)
    {
        if (!hull.collider) return false;
        var place = hull.centre + local;
        foreach (var sibling in hull.collider.pieces)
            if (sibling != hull && sibling.box.Contains(place) && Inside(sibling, place - sibling.centre)) return true;
        return false;
    }

    static bool Inside(Piece hull, Vector3 local)
    {
        foreach (var face in hull.faces)
            if (Vector3.Dot(face.Normal, local) > face.D + 1e-3f) return false;
        return true;
    }

    /// <summary>The middle of the lowest corners, relative to the centre: a box stands on its whole face.</summary>
    static Vector3 LowestMiddle(Piece hull, Vector3 up)
    {
        var lowest = Vector3.Dot(up, hull.Farthest(-up)) + 0.01f;
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var corner in hull.corners!)
            if (Vector3.Dot(up, corner) <= lowest) (sum, count) = (sum + corner, count + 1);
        return sum / count;
    }

    /// <summary>Between two cores that are apart, with the normal from b to a and the nearest point of b.</summary>
    static bool Distance(Piece a, Piece b, out float distance, out Vector3 normal, out Vector3 point)
    {
        var apart = NarrowPhase.Distance(new Core(a), new Core(b), JQuaternion.Identity, b.centre - a.centre, out _, out var onB,
            out var towards, out distance);
        normal = -(Vector3)towards;
        point = a.centre + (Vector3)onB;
        return apart && distance > 1e-3f;   // nearer than that, its normal is noise
    }

    /// <summary>
    /// Moves a towards b: true when they meet on the way, with the part of the way done and the normal from b to a.
    /// </summary>
    public static bool Sweep(Piece a, Piece b, Vector3 way, out float part, out Vector3 normal, out Vector3 point)
    {
        const float touching = 1e-3f;
        var start = a.centre;
        part = 0;
        try
        {
            for (var i = 0; i < 24; i++)
            {
                var gap = Gap(a, b, float.MaxValue, out normal, out point);
                if (gap <= touching) return true;
                var closing = -Vector3.Dot(way, normal);
                if (closing <= 0) return false;
                part += gap / closing;
                if (part > 1) return false;
                a.centre = start + way * part;
            }
            normal = point = default;
            return false;
        }
        finally { a.centre = start; }
    }

    /// <summary>Where a ray enters a piece. Rays that start inside don't hit it.</summary>
    public static bool Ray(Piece piece, Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        var from = origin - piece.centre;
        var hit = piece.corners is not null ? RayToHull(piece, from, direction, out distance, out normal)
            : piece.half == Vector3.Zero ? RayToSphere(from, direction, piece.radius, out distance, out normal)
            : RayToCapsule(piece, from, direction, out distance, out normal);
        return hit && distance <= length;
    }

    static bool RayToHull(Piece hull, Vector3 from, Vector3 direction, out float distance, out Vector3 normal)
    {
        normal = default;
        distance = float.MinValue;
        var leave = float.MaxValue;
        foreach (var face in hull.faces)
        {
            var speed = Vector3.Dot(face.Normal, direction);
            var height = Vector3.Dot(face.Normal, from) - face.D;
            if (MathF.Abs(speed) < 1e-9f)
            {
                if (height > 0) return false;
                continue;
            }
            var at = -height / speed;
            if (speed > 0) leave = Math.Min(leave, at);
            else if (at > distance) (distance, normal) = (at, face.Normal);
        }
        return distance >= 0 && distance <= leave;
    }

    static bool RayToSphere(Vector3 from, Vector3 direction, float radius, out float distance, out Vector3 normal)
    {
        normal = default;
        distance = 0;
        var along = Vector3.Dot(from, direction);
        var outside = from.LengthSquared() - radius * radius;
        if (outside < 0 || along > 0) return false;
        var root = along * along - outside;
        if (root < 0) return false;
        distance = -along - MathF.Sqrt(root);
        normal = Maths.Normalized(from + direction * distance);
        return true;
    }

    static bool RayToCapsule(Piece capsule, Vector3 from, Vector3 direction, out float distance, out Vector3 normal)
    {
        var halfLength = capsule.half.Length();
        var axis = capsule.half / halfLength;
        if (NearLine(from, axis, halfLength).LengthSquared() < capsule.radius * capsule.radius)
        {
            (distance, normal) = (0, default);
            return false;
        }

        // The round side, seen along the axis
        var flatDirection = direction - axis * Vector3.Dot(direction, axis);
        var flatFrom = from - axis * Vector3.Dot(from, axis);
        float a = flatDirection.LengthSquared(), b = Vector3.Dot(flatFrom, flatDirection);
        var c = flatFrom.LengthSquared() - capsule.radius * capsule.radius;
        if (a > 1e-9f && b * b - a * c is >= 0 and var root)
        {
            distance = (-b - MathF.Sqrt(root)) / a;
            var hit = from + direction * distance;
            if (distance >= 0 && MathF.Abs(Vector3.Dot(hit, axis)) <= halfLength)
            {
                normal = Maths.Normalized(hit - axis * Vector3.Dot(hit, axis));
                return true;
            }
        }

        var first = RayToSphere(from - capsule.half, direction, capsule.radius, out distance, out normal);
        if (!RayToSphere(from + capsule.half, direction, capsule.radius, out var other, out var otherNormal)) return first;
        if (!first || other < distance) (distance, normal) = (other, otherNormal);
        return true;
    }

    static Vector3 NearLine(Vector3 from, Vector3 axis, float halfLength) =>
        from - axis * Math.Clamp(Vector3.Dot(from, axis), -halfLength, halfLength);

    /// <summary>A piece's core for the solver's distance functions.</summary>
    readonly struct Core(Piece piece) : ISupportMappable
    {
        public void SupportMap(in JVector direction, out JVector result) => result = piece.Farthest(direction);
        public void GetCenter(out JVector point) => point = JVector.Zero;
    }
}
