using System.Runtime.CompilerServices;
using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>The meshes on the graphics card, each ready to be drawn in many instances, which stand in a buffer of their own.</summary>
sealed unsafe class MeshStore
{
    public const int Position = 0, Uv = 1, Normal = 2, Color = 3, Rig = 4;   // attributes of all shaders
    const uint FirstOfInstance = 6;

    sealed record Copy(uint Array, uint Points, uint Triangles);

    static readonly VertexBuffer buffer = new();
    readonly CardCache<Keel.Mesh, Copy> copies;
    readonly uint instances;

    /// <summary>
    /// Whether a call may begin with any instance. Where it can't, the attributes move to that one, and some drivers then
    /// compile the shader again for each new place.
    /// </summary>
    readonly bool beginsAnywhere = Gl.IsExtensionPresent("GL_ARB_base_instance");

    public MeshStore(uint instances)
    {
        this.instances = instances;
        copies = new(Load, Unload);
    }

    public void NextPicture() => copies.NextPicture();
    public void DropIdle() => copies.DropIdle(0);

    public void Draw(Keel.Mesh mesh, int first, int count)
    {
        Gl.BindVertexArray(copies.Get(mesh).Array);
        if (beginsAnywhere)
        {
            Gl.DrawElementsInstancedBaseInstance(Triangles, (uint)mesh.Corners, UnsignedShort, null, (uint)count, (uint)first);
            return;
        }
        SetInstances(first);
        Gl.DrawElementsInstanced(Triangles, (uint)mesh.Corners, UnsignedShort, null, (uint)count);
    }

    void SetInstances(int first)
    {
        Gl.BindBuffer(ArrayBuffer, instances);
        for (uint row = 0; row < sizeof(Instance) / sizeof(Vector4); row++)
        {
            SetAttribute(FirstOfInstance + row, 4, Float, sizeof(Instance), first * sizeof(Instance) + (int)row * sizeof(Vector4));
            Gl.VertexAttribDivisor(FirstOfInstance + row, 1);
        }
    }

    static void Unload(Copy copy)
    {
        Gl.DeleteVertexArray(copy.Array);
        Gl.DeleteBuffer(copy.Points);
        Gl.DeleteBuffer(copy.Triangles);
    }

    Copy Load(Keel.Mesh mesh)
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
        SetInstances(0);
        mesh.Pack();
        return copy;
    }
}
