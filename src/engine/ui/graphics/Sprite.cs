using System.Numerics;

namespace Keel;

/// <summary>A picture of the UI: a texture or a part of one.</summary>
public sealed class Sprite : Asset
{
    public required Texture Texture { get; init; }

    /// <summary>Left, top, width and height in pixels; all of the texture unless it is set.</summary>
    public Vector4 Part { get => part ?? new(0, 0, Texture.Width, Texture.Height); init => part = value; }
    readonly Vector4? part;

    /// <summary>Edges that keep their size when it is stretched: left, right, top, bottom in pixels.</summary>
    public Vector4 Border { get; init; }

    /// <summary>More than 1 for pictures that stay sharp in large windows.</summary>
    public float PixelsPerUnit { get; init; } = 1;

    /// <summary>In units of the canvas.</summary>
    public Vector2 Size => new Vector2(Part.Z, Part.W) / PixelsPerUnit;

    /// <summary>The place in the texture of a point of the sprite, from (0, 0) upper left to (1, 1).</summary>
    internal Vector2 Uv(Vector2 at) => (new Vector2(Part.X, Part.Y) + new Vector2(Part.Z, Part.W) * at) / new Vector2(Texture.Width, Texture.Height);
}
