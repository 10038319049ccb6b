using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>The meshes on the graphics card, each ready to be drawn in many instances.</summary>
sealed class MeshStore
{
    public const int Position = 0, Uv = 1, Normal = 2, Color = 3, Rig = 4, FirstOfInstance = 6;   // attributes of all shaders

    [StructLayout(LayoutKind.Sequential)]
    struct Point
    {
        public Vector3 position;
        public Vector2 uv;
        public Vector3 normal;
        public Vector4 color, rig;
    }

    sealed record Copy(uint Array, uint Points, uint Triangles);

    readonly CardCache<Keel.Mesh, Copy> copies = new(Load, Unload);

    public void NextPicture() => copies.NextPicture();

    /// <summary>Makes the mesh the one that the next call draws.</summary>
    public void Bind(Keel.Mesh mesh)
    {
        Gl.BindVertexArray(copies.Get(mesh).Array);
    }

    static void Unload(Copy copy)
    {
        Gl.DeleteVertexArray(copy.Array);
        Gl.DeleteBuffer(copy.Points);
        Gl.DeleteBuffer(copy.Triangles);
    }

    static Copy Load(Keel.Mesh mesh)
    {
        var (positions, normals, uvs, colors, rig) = (mesh.Positions, mesh.Normals, mesh.Uvs, mesh.Colors, mesh.Rig);
        var points = new Point[positions.Length];
        for (var i = 0; i < points.Length; i++)
            points[i] = new Point
            {
                position = positions[i],
                normal = normals[i],
                uv = uvs is null ? default : uvs[i],
                color = colors is null ? Vector4.One : colors[i].Vector,
                rig = rig is null ? default : rig[i],
            };
        var corners = Array.ConvertAll(mesh.Triangles, static corner => (ushort)corner);

        var array = Gl.GenVertexArray();
        Gl.BindVertexArray(array);
        var copy = new Copy(array, MakeBuffer<Point>(ArrayBuffer, points), MakeBuffer<ushort>(ElementArrayBuffer, corners));
        var at = 0;
        foreach (var (attribute, size) in (ReadOnlySpan<(uint, int)>)[(Position, 3), (Uv, 2), (Normal, 3), (Color, 4), (Rig, 4)])
        {
            SetAttribute(attribute, size, Float, Unsafe.SizeOf<Point>(), at);
            at += size * sizeof(float);
        }
        mesh.Pack();
        return copy;
    }
}
