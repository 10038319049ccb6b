using System.Numerics;

namespace Keel;

/// <summary>
/// Collects the points and triangles of a model while its parts are built. Parts draw their half towards +z; what
/// has two sides is mirrored afterwards. Triangles are clockwise seen from outside.
/// </summary>
public sealed class MeshMaker(float detail, SkinPainter skin)
{
    readonly List<Vector3> positions = [];
    readonly List<Vector3> normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<Color> colors = [];
    readonly List<Vector4> rig = [];
    readonly List<int> groups = [];
    readonly List<int> triangles = [];
    readonly List<RigJoint> joints = [];
    readonly Dictionary<string, int> jointNames = [];
    readonly Dictionary<int, int> mirrored = [];
    readonly HashSet<int> alternating = [];
    readonly Dictionary<string, MeshPoint> named = [];
    int group;

    /// <summary>1 for the finest mesh, less for coarser ones: the share of segments along each direction.</summary>
    public float Detail { get; } = detail;
    public SkinPainter Skin { get; } = skin;
    public int Count => positions.Count;
    public IReadOnlyList<Vector3> Positions => positions;
    public IReadOnlyList<RigJoint> Joints => joints;

    /// <summary>The joint that new points follow, and how far they do.</summary>
    public int Joint { get; set; }
    public float Weight { get; set; } = 1;

    /// <summary>How much new points shine by themselves.</summary>
    public float Glow { get; set; }

    /// <summary>Below 1 new points are of glass.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>A number of segments at this detail.</summary>
    public int Segments(float atFullDetail, int least = 1) => Math.Max(least, (int)MathF.Round(atFullDetail * Detail));

    /// <summary>Points of different groups keep an edge between them, however near they are.</summary>
    public void NewSurface() => group++;

    public int Point(Vector3 position, Vector2 uv, Color color)
    {
        positions.Add(position);
        uvs.Add(uv);
        colors.Add(color.WithAlpha(Opacity));
        rig.Add(new Vector4(0, Joint, Joint == 0 ? 0 : Weight, Glow));
        groups.Add(group);
        return positions.Count - 1;
    }

    /// <summary>A point in one plain colour.</summary>
    public int Point(Vector3 position, Color color) => Point(position, Skin.Plain, color);

    /// <summary>Left out when two of its corners are one place.</summary>
    public void Triangle(int a, int b, int c)
    {
        if (positions[a] == positions[b] || positions[b] == positions[c] || positions[c] == positions[a]) return;
        triangles.Add(a);
        triangles.Add(b);
        triangles.Add(c);
    }

    /// <summary>Four corners in order around the edge.</summary>
    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>A sheet of points, row by row. With rows from front to back and columns downwards it faces +z, or -z when flipped.</summary>
    public void Sheet(int first, int rows, int columns, bool flip = false)
    {
        for (var row = 0; row < rows - 1; row++)
            for (var column = 0; column < columns - 1; column++)
            {
                int a = first + row * columns + column, b = a + 1, c = b + columns, d = a + columns;
                if (flip) Quad(a, b, c, d);
                else Quad(a, d, c, b);
            }
    }

    /// <summary>The other side of an alternating joint swings half a cycle later, as legs do.</summary>
    public int AddJoint(string name, RigJoint joint, bool alternates = false)
    {
        joints.Add(joint);
        if (alternates) alternating.Add(joints.Count);
        return jointNames[name] = joints.Count;
    }

    /// <summary>The joint of a part, of its copy of the same number if there are several; 0 when there is none.</summary>
    public int FindJoint(string? name, int copy = 0)
    {
        if (name is null) return 0;
        return copy > 0 && jointNames.TryGetValue(name + copy, out var own) ? own : jointNames.GetValueOrDefault(name);
    }

    /// <summary>Adds the other half of everything from these points and corners on, with an edge between the halves or none.</summary>
    public void Mirror(int firstPoint, int firstCorner, bool edge = false)
    {
        var apart = edge ? 1 << 20 : 0;
        int points = positions.Count, corners = triangles.Count, shift = points - firstPoint;
        for (var i = firstPoint; i < points; i++)
        {
            positions.Add(positions[i] with { Z = -positions[i].Z });
            uvs.Add(uvs[i]);
            colors.Add(colors[i]);
            rig.Add(rig[i] with { Y = MirroredJoint((int)rig[i].Y) });
            groups.Add(groups[i] + apart);
        }
        for (var i = firstCorner; i < corners; i += 3)
            triangles.AddRange([triangles[i] + shift, triangles[i + 2] + shift, triangles[i + 1] + shift]);
    }

    /// <summary>How far the list of corners has grown, for <see cref="Mirror"/>.</summary>
    public int Corners => triangles.Count;

    int MirroredJoint(int joint)
    {
        if (joint == 0) return 0;
        if (mirrored.TryGetValue(joint, out var known)) return known;
        var one = joints[joint - 1];
        var other = one with
        {
            Pivot = one.Pivot with { Z = -one.Pivot.Z },
            Axis = new Vector3(-one.Axis.X, -one.Axis.Y, one.Axis.Z),
            Parent = MirroredJoint(one.Parent),
            Phase = one.Phase + (alternating.Contains(joint) ? MathF.PI : 0),
        };
        if (other == one) return mirrored[joint] = joint;
        joints.Add(other);
        return mirrored[joint] = joints.Count;
    }

    /// <summary>Moves all points and joints from these on.</summary>
    public void Transform(int firstPoint, int firstJoint, Matrix4x4 by)
    {
        for (var i = firstPoint; i < positions.Count; i++) positions[i] = Vector3.Transform(positions[i], by);
        if (firstPoint == 0)
        {
            var size = Vector3.TransformNormal(Vector3.UnitX, by).Length();
            foreach (var (name, point) in named) named[name] = point with { Position = Vector3.Transform(point.Position, by), Girth = point.Girth * size };
        }
        for (var i = firstJoint; i < joints.Count; i++)
            joints[i] = joints[i] with
            {
                Pivot = Vector3.Transform(joints[i].Pivot, by),
                Axis = Vector3.Normalize(Vector3.TransformNormal(joints[i].Axis, by)),
            };
    }

    /// <summary>Gives a place a name. It moves with the present joint.</summary>
    public void Name(string name, Vector3 position, Vector2 girth = default) =>
        named[name] = new MeshPoint(position, new Vector4(0, Joint, Joint == 0 ? 0 : Weight, 0), girth);

    public Bounds Extent()
    {
        var bounds = new Bounds(positions[0], positions[0]);
        foreach (var position in positions) bounds = bounds.With(position);
        return bounds;
    }

    public Mesh Finish(RigBody body, Func<Vector3, float> along, Texture? picture, Mesh[] coarser)
    {
        Smooth();
        for (var i = 0; i < rig.Count; i++) rig[i] = rig[i] with { X = along(positions[i]) };
        foreach (var (name, point) in named) named[name] = point with { Rig = point.Rig with { X = along(point.Position) } };
        var info = new MeshRig(body, joints);
        var glass = Corners(ofGlass: true);
        return Part(Corners(ofGlass: false), coarser, glass.Length == 0 ? null : Part(glass, [], null));

        Mesh Part(int[] corners, Mesh[] coarser, Mesh? glass) => new Mesh
        {
            Positions = [.. positions],
            Normals = [.. normals],
            Triangles = corners,
            Colors = [.. colors],
            Uvs = [.. uvs.Select(uv => uv / Skin.Size)],
            Rig = [.. rig],
            RigInfo = info,
            Points = named,
            Skin = picture,
            Coarser = coarser,
            Glass = glass,
        }.Finish();

        int[] Corners(bool ofGlass) => [.. triangles.Where((_, i) => colors[triangles[i - i % 3]].A < 1 == ofGlass)];
    }

    /// <summary>Each point takes the mean direction of the triangles around its place that belong to its surface.</summary>
    void Smooth()
    {
        var sums = new Dictionary<(int, int, int, int), Vector3>(positions.Count);
        for (var i = 0; i < triangles.Count; i += 3)
        {
            int a = triangles[i], b = triangles[i + 1], c = triangles[i + 2];
            var facing = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            foreach (var corner in (ReadOnlySpan<int>)[a, b, c])
                sums[Place(corner)] = sums.GetValueOrDefault(Place(corner)) + facing;
        }
        normals.Clear();
        for (var i = 0; i < positions.Count; i++)
        {
            var normal = Maths.Normalized(sums.GetValueOrDefault(Place(i)) * 1e6f);
            normals.Add(normal == Vector3.Zero ? Vector3.UnitY : normal);
        }

        (int, int, int, int) Place(int i)
        {
            const float Steps = 4000;   // to the unit
            var p = positions[i] * Steps;
            return ((int)MathF.Round(p.X), (int)MathF.Round(p.Y), (int)MathF.Round(p.Z), groups[i]);
        }
    }
}
