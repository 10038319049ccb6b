using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Part of a corner: the attribute that a shader reads it as, and its numbers, or bytes that stand for 0 to 1.</summary>
readonly record struct CornerPart(uint Attribute, int Count, bool Bytes = false)
{
    public int Size => Bytes ? Count : Count * sizeof(float);
}

/// <summary>Loose quads on the graphics card, four corners each: particles and lines, or one layer of the UI.</summary>
sealed unsafe class QuadStream(params CornerPart[] parts) : IDisposable
{
    const int MostAtOnce = Keel.Mesh.MaxPoints / 4;
    const int UnsignedByte = 0x1401;

    readonly int cornerSize = parts.Sum(static part => part.Size);
    uint array, corners, triangles;
    int room;

    public void Upload<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(data);
        if (bytes.Length == 0) return;
        if (bytes.Length > room) Grow(bytes.Length * 3 / 2);
        fixed (byte* first = bytes) Rlgl.UpdateVertexBuffer(corners, first, bytes.Length, 0);
    }

    void Grow(int bytes)
    {
        if (array == 0) MakeArray();
        else Rlgl.UnloadVertexBuffer(corners);
        room = bytes;
        corners = Rlgl.LoadVertexBuffer(null, room, true);
    }

    /// <summary>All quads are made of the same two triangles.</summary>
    void MakeArray()
    {
        var pattern = new ushort[MostAtOnce * 6];
        for (var i = 0; i < pattern.Length; i++) pattern[i] = (ushort)(i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 });
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (ushort* first = pattern) triangles = Rlgl.LoadVertexBufferElement(first, pattern.Length * sizeof(ushort), false);
    }

    public void Draw(int first, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(corners);
        for (var drawn = 0; drawn < count; drawn += MostAtOnce)
        {
            var at = (first + drawn) * 4 * cornerSize;
            foreach (var part in parts)
            {
                Rlgl.SetVertexAttribute(part.Attribute, part.Count, part.Bytes ? UnsignedByte : MeshStore.Float, part.Bytes, cornerSize, at);
                Rlgl.EnableVertexAttribute(part.Attribute);
                at += part.Size;
            }
            Rlgl.DrawVertexArrayElements(0, Math.Min(count - drawn, MostAtOnce) * 6, null);
        }
    }

    public void Dispose()
    {
        if (array == 0) return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(triangles);
    }
}
