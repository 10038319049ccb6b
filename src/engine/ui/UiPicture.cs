using System.Numerics;
using System.Runtime.InteropServices;

namespace Keel;

/// <summary>A corner of a quad, in the world of the canvas's camera.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UiVertex
{
    public Vector3 position;

    /// <summary>From the upper left of the texture.</summary>
    public Vector2 uv;

    /// <summary>One byte each, red in the lowest.</summary>
    public uint color;

    /// <summary>
    /// What the texture means here. 0: a picture. Above 0: a letter; its texture (one byte a pixel) holds distances, and
    /// what lies above this number is inside. Below 0: nothing, the colour is all.
    /// </summary>
    public float edge;
}

/// <summary>
/// The part of the world in which a batch is seen, and how far from each edge it fades in. x left, y bottom, z right, w top.
/// </summary>
public readonly record struct UiClip(Vector4 Edges, Vector2 Softness)
{
    public static readonly UiClip None = new(new Vector4(-1e9f, -1e9f, 1e9f, 1e9f), Vector2.Zero);
}

/// <summary>Quads that are drawn in one go: four vertices each, clockwise from the lower left.</summary>
public readonly record struct UiBatch(int FirstQuad, int Quads, Texture? Texture, Material Material, UiClip Clip);

/// <summary>All that a canvas shows, from back to front. It stays the same object; a new version means new content.</summary>
public sealed class UiPicture
{
    internal UiVertex[] vertices = new UiVertex[1024];
    internal int vertexCount;
    internal readonly List<UiBatch> batches = [];

    /// <summary>Materials of single graphics as they were: those of equal values share a batch, until one changes.</summary>
    internal readonly List<(Material Material, int Version)> materials = [];

    public int Version { get; internal set; }
    public ReadOnlySpan<UiVertex> Vertices => vertices.AsSpan(0, vertexCount);
    public IReadOnlyList<UiBatch> Batches => batches;

    internal bool Recoloured
    {
        get
        {
            foreach (var (material, version) in materials)
                if (material.Values.Version != version) return true;
            return false;
        }
    }
}
