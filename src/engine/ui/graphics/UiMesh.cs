using System.Numerics;

namespace Keel;

/// <summary>The quads of one graphic, seen from its pivot. Kept until the graphic changes.</summary>
public sealed class UiMesh
{
    /// <summary>For quads without a texture.</summary>
    public const float Plain = -1;

    internal UiVertex[] vertices = new UiVertex[4];
    internal int count;
    internal Vector2 min, max;
    internal readonly List<Run> runs = [];

    /// <summary>Quads of one texture that follow each other.</summary>
    internal readonly record struct Run(Texture? Texture, int FirstVertex);

    internal void Clear()
    {
        count = 0;
        runs.Clear();
        min = new(float.MaxValue);
        max = new(float.MinValue);
    }

    internal int RunEnd(int run) => run + 1 < runs.Count ? runs[run + 1].FirstVertex : count;

    /// <summary>Upright, from its lower left to its upper right corner; the texture's part from its upper left to its lower right.</summary>
    public void Quad(Texture? texture, Vector2 from, Vector2 to, Vector2 uvFrom, Vector2 uvTo, Color color, float edge = 0) => Corners(texture,
        new(from, uvFrom.X, uvTo.Y), new(from.X, to.Y, uvFrom.X, uvFrom.Y), new(to, uvTo.X, uvFrom.Y), new(to.X, from.Y, uvTo.X, uvTo.Y), color, edge);

    public void Quad(Vector2 from, Vector2 to, Color color) => Quad(null, from, to, default, default, color, Plain);

    /// <summary>Any four corners, clockwise from the lower left; x and y are the place, z and w that in the texture.</summary>
    public void Corners(Texture? texture, Vector4 a, Vector4 b, Vector4 c, Vector4 d, Color color, float edge = 0)
    {
        if (runs.Count == 0 || runs[^1].Texture != texture) runs.Add(new(texture, count));
        if (count + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        var packed = Pack(color);
        Add(a, packed, edge);
        Add(b, packed, edge);
        Add(c, packed, edge);
        Add(d, packed, edge);
    }

    /// <summary>Another colour for the upper corners of the last quad.</summary>
    public void Shade(Color top) => vertices[count - 3].color = vertices[count - 2].color = Pack(top);

    void Add(Vector4 corner, uint color, float edge)
    {
        var at = new Vector2(corner.X, corner.Y);
        min = Vector2.Min(min, at);
        max = Vector2.Max(max, at);
        vertices[count++] = new UiVertex { position = new(at, 0), uv = new(corner.Z, corner.W), color = color, edge = edge };
    }

    static uint Pack(Color color) => Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(color.A) << 24;
    internal static uint Tinted(uint color, in Color tint) =>
        Byte((color & 255) / 255f * tint.R) | Byte((color >> 8 & 255) / 255f * tint.G) << 8 |
        Byte((color >> 16 & 255) / 255f * tint.B) << 16 | Byte((color >> 24) / 255f * tint.A) << 24;

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
