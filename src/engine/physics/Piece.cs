using System.Numerics;

namespace Keel;

/// <summary>
/// One convex part of a collider as it stands in the world: a core (a point, a line or a hull) with a radius around it.
/// </summary>
sealed class Piece(Collider? collider)
{
    public readonly Collider? collider = collider;

    public Vector3 centre;
    public float radius;

    /// <summary>Line cores: from the centre to one end; zero for a point.</summary>
    public Vector3 half;

    /// <summary>Hull cores: the corners, relative to the centre.</summary>
    public Vector3[]? corners;

    /// <summary>Hull cores: outward normals and the distance of each face from the centre.</summary>
    public Plane[] faces = [];

    public Bounds box;

    // Where the grid keeps it
    public CellRange cells;
    public int slot = -1;
    public uint seen;

    public void BecomeLine(Vector3 middle, Vector3 toEnd, float around)
    {
        corners = null;
        centre = middle;
        half = toEnd;
        radius = around;
        var reach = Vector3.Abs(toEnd) + new Vector3(around);
        box = new Bounds(middle - reach, middle + reach);
    }

    /// <summary>A box from its centre and three half axes.</summary>
    public void BecomeBox(Vector3 middle, Vector3 x, Vector3 y, Vector3 z)
    {
        if (corners is not { Length: 8 }) (corners, faces) = (new Vector3[8], new Plane[6]);
        centre = middle;
        for (var i = 0; i < 8; i++)
            corners[i] = ((i & 1) == 0 ? x : -x) + ((i & 2) == 0 ? y : -y) + ((i & 4) == 0 ? z : -z);
        SetFaces(0, x);
        SetFaces(2, y);
        SetFaces(4, z);
        var reach = Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z);
        box = new Bounds(middle - reach, middle + reach);
    }

    void SetFaces(int at, Vector3 axis)
    {
        var length = axis.Length();
        var normal = length > 0 ? axis / length : Vector3.Zero;
        faces[at] = new Plane(normal, length);
        faces[at + 1] = new Plane(-normal, length);
    }

    /// <summary>The convex hull of some points in space.</summary>
    public void BecomeHull(ReadOnlySpan<Vector3> points)
    {
        if (corners?.Length != points.Length) corners = new Vector3[points.Length];
        centre = Vector3.Zero;
        foreach (var point in points) centre += point / points.Length;
        box = new Bounds(points[0], points[0]);
        for (var i = 0; i < points.Length; i++)
        {
            corners[i] = points[i] - centre;
            box = box.With(points[i]);
        }
        faces = Hull.Faces(corners);
    }

    public bool HasFace(Vector3 normal)
    {
        foreach (var face in faces)
            if (Vector3.Dot(face.Normal, normal) > 0.9999f) return true;
        return false;
    }

    /// <summary>The farthest point of the core in a direction, relative to the centre.</summary>
    public Vector3 Farthest(Vector3 direction)
    {
        if (corners is null) return Vector3.Dot(direction, half) >= 0 ? half : -half;
        var (best, at) = (float.MinValue, 0);
        for (var i = 0; i < corners.Length; i++)
        {
            var along = Vector3.Dot(corners[i], direction);
            if (along > best) (best, at) = (along, i);
        }
        return corners[at];
    }
}

static class Hull
{
    /// <summary>The faces of the hull around some points: every plane through three of them that has all others behind it.</summary>
    public static Plane[] Faces(Vector3[] corners)
    {
        const float flat = 1e-3f;   // units
        var faces = new List<Plane>();
        for (var a = 0; a < corners.Length; a++)
            for (var b = a + 1; b < corners.Length; b++)
                for (var c = b + 1; c < corners.Length; c++)
                {
                    var normal = Maths.Normalized(Vector3.Cross(corners[b] - corners[a], corners[c] - corners[a]));
                    if (normal == Vector3.Zero) continue;
                    var distance = Vector3.Dot(normal, corners[a]);
                    if (distance < 0) (normal, distance) = (-normal, -distance);   // the centre is inside
                    if (AllBehind(corners, normal, distance + flat) && !Known(faces, normal, distance))
                        faces.Add(new Plane(normal, distance));
                }
        return faces.ToArray();

        static bool AllBehind(Vector3[] corners, Vector3 normal, float distance)
        {
            foreach (var corner in corners)
                if (Vector3.Dot(normal, corner) > distance) return false;
            return true;
        }

        static bool Known(List<Plane> faces, Vector3 normal, float distance)
        {
            foreach (var face in faces)
                if (Vector3.Dot(face.Normal, normal) > 0.9999f && MathF.Abs(face.D - distance) < 2 * flat) return true;
            return false;
        }
    }
}
