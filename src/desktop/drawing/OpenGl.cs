using Silk.NET.OpenGL;
using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>The functions of the graphics card, and steps that several of their users take.</summary>
static unsafe class OpenGl
{
    public const GLEnum Blending = GLEnum.Blend;   // the engine has a Blend, too

    /// <summary>There once the window is open.</summary>
    public static GL Gl { get; set; } = null!;

    public static uint MakeBuffer<T>(GLEnum kind, ReadOnlySpan<T> data) where T : unmanaged
    {
        var buffer = Gl.GenBuffer();
        Gl.BindBuffer(kind, buffer);
        Gl.BufferData(kind, data, StaticDraw);
        return buffer;
    }

    /// <summary>Shaders read this attribute from the buffer that was bound last; bytes stand for 0 to 1.</summary>
    public static void SetAttribute(uint attribute, int count, GLEnum type, int stride, int at)
    {
        Gl.VertexAttribPointer(attribute, count, type, type == UnsignedByte, (uint)stride, (void*)at);
        Gl.EnableVertexAttribArray(attribute);
    }
}
