using System.Runtime.CompilerServices;
using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>The meshes on the graphics card, each ready to be drawn in many instances.</summary>
sealed class MeshStore
{
    public const int Position = 0, Uv = 1, Normal = 2, Color = 3, Rig = 4, FirstOfInstance = 6;   // attributes of all shaders

    sealed record Copy(uint Array, uint Points, uint Triangles);

    static readonly VertexBuffer buffer = new();
    readonly CardCache<Keel.Mesh, Copy> copies = new(Load, Unload);

    public void NextPicture() => copies.NextPicture();
    public void DropIdle() => copies.DropIdle(0);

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
        PictureCosts.Heard?.Invoke($"mesh {mesh.Name} of {mesh.Corners / 3} triangles");
        buffer.Take(mesh);
        var array = Gl.GenVertexArray();
        Gl.BindVertexArray(array);
        var copy = new Copy(array, MakeBuffer(ArrayBuffer, buffer.Points), MakeBuffer(ElementArrayBuffer, buffer.Corners));
        var at = 0;
        foreach (var (attribute, size) in (ReadOnlySpan<(uint, int)>)[(Position, 3), (Uv, 2), (Normal, 3), (Color, 4), (Rig, 4)])
        {
            SetAttribute(attribute, size, Float, Unsafe.SizeOf<Vertex>(), at);
            at += size * sizeof(float);
        }
        mesh.Pack();
        return copy;
    }
}
