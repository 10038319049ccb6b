using static Silk.NET.OpenGL.GLEnum;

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

    readonly int cornerSize = parts.Sum(static part => part.Size);
    uint array, corners, triangles;

    public void Upload<T>(ReadOnlySpan<T> data) where T : unmanaged
    {
        if (data.Length == 0) return;
        if (array == 0) MakeArray();
        Gl.BindBuffer(ArrayBuffer, corners);
        Gl.BufferData(ArrayBuffer, data, StreamDraw);
    }

    /// <summary>All quads are made of the same two triangles.</summary>
    void MakeArray()
    {
        var pattern = new ushort[MostAtOnce * 6];
        for (var i = 0; i < pattern.Length; i++) pattern[i] = (ushort)(i / 6 * 4 + (i % 6) switch { 0 or 3 => 0, 1 => 1, 2 or 4 => 2, _ => 3 });
        array = Gl.GenVertexArray();
        Gl.BindVertexArray(array);
        triangles = MakeBuffer<ushort>(ElementArrayBuffer, pattern);
        corners = Gl.GenBuffer();
    }

    public void Draw(int first, int count)
    {
        Gl.BindVertexArray(array);
        Gl.BindBuffer(ArrayBuffer, corners);
        for (var drawn = 0; drawn < count; drawn += MostAtOnce)
        {
            var at = (first + drawn) * 4 * cornerSize;
            foreach (var part in parts)
            {
                SetAttribute(part.Attribute, part.Count, part.Bytes ? UnsignedByte : Float, cornerSize, at);
                at += part.Size;
            }
            Gl.DrawElements(Triangles, (uint)Math.Min(count - drawn, MostAtOnce) * 6, UnsignedShort, null);
        }
    }

    public void Dispose()
    {
        if (array == 0) return;
        Gl.DeleteVertexArray(array);
        Gl.DeleteBuffer(corners);
        Gl.DeleteBuffer(triangles);
    }
}
