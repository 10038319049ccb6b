using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>The meshes on the graphics card, each ready to be drawn in many instances.</summary>
sealed unsafe class MeshStore
{
    public const int Position = 0, Uv = 1, Normal = 2, Color = 3, Rig = 4, FirstOfInstance = 6;   // attributes of all shaders
    public const int Float = 0x1406;

    [StructLayout(LayoutKind.Sequential)]
    struct Point
    {
        public Vector3 position;
        public Vector2 uv;
        public Vector3 normal;
        public Vector4 color, rig;
    }

    sealed class Entry
    {
        public uint array, points, triangles;
        public int version;
    }

    readonly Dictionary<Keel.Mesh, Entry> entries = [];

    /// <summary>Makes the mesh the one that the next call draws.</summary>
    public void Bind(Keel.Mesh mesh)
    {
        if (!entries.TryGetValue(mesh, out var entry) || entry.version != mesh.Version)
        {
            if (entry is not null) Unload(entry);
            entries[mesh] = entry = Load(mesh);
        }
        Rlgl.EnableVertexArray(entry.array);
    }

    static void Unload(Entry entry)
    {
        Rlgl.UnloadVertexArray(entry.array);
        Rlgl.UnloadVertexBuffer(entry.points);
        Rlgl.UnloadVertexBuffer(entry.triangles);
    }

    static Entry Load(Keel.Mesh mesh)
    {
        var points = new Point[mesh.Positions.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = new Point
            {
                position = mesh.Positions[i],
                normal = mesh.Normals[i],
                uv = mesh.Uvs is null ? default : mesh.Uvs[i],
                color = mesh.Colors is null ? Vector4.One : mesh.Colors[i].Vector,
                rig = mesh.Rig is null ? default : mesh.Rig[i],
            };
        var corners = Array.ConvertAll(mesh.Triangles, static corner => (ushort)corner);

        var entry = new Entry { array = Rlgl.LoadVertexArray(), version = mesh.Version };
        Rlgl.EnableVertexArray(entry.array);
        fixed (Point* data = points) entry.points = Rlgl.LoadVertexBuffer(data, points.Length * sizeof(Point), false);
        var at = 0;
        foreach (var (attribute, size) in (ReadOnlySpan<(uint, int)>)[(Position, 3), (Uv, 2), (Normal, 3), (Color, 4), (Rig, 4)])
        {
            Rlgl.SetVertexAttribute(attribute, size, Float, false, Unsafe.SizeOf<Point>(), at);
            Rlgl.EnableVertexAttribute(attribute);
            at += size * sizeof(float);
        }
        fixed (ushort* data = corners) entry.triangles = Rlgl.LoadVertexBufferElement(data, corners.Length * sizeof(ushort), false);
        return entry;
    }
}
