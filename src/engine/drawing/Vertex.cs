using System.Numerics;
using System.Runtime.InteropServices;

namespace Keel;

/// <summary>A point of a mesh as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 position;
    public Vector2 uv;
    public Vector3 normal;
    public Color color;
    public Vector4 rig;
}

/// <summary>One mesh after the other as the graphics card reads it, in a space that is used again.</summary>
public sealed class VertexBuffer
{
    Vertex[] points = [];
    ushort[] corners = [];
    int pointCount, cornerCount;

    public ReadOnlySpan<Vertex> Points => points.AsSpan(0, pointCount);

    /// <summary>Three for each triangle.</summary>
    public ReadOnlySpan<ushort> Corners => corners.AsSpan(0, cornerCount);

    public void Take(Mesh mesh) => mesh.CopyTo(this);

    internal Span<Vertex> MakePoints(int count)
    {
        if (points.Length < count) points = new Vertex[count];
        pointCount = count;
        points.AsSpan(0, count).Fill(new Vertex { color = Color.White });
        return points.AsSpan(0, count);
    }

    internal Span<ushort> MakeCorners(int count)
    {
        if (corners.Length < count) corners = new ushort[count];
        cornerCount = count;
        return corners.AsSpan(0, count);
    }
}
