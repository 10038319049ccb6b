namespace Keel;

/// <summary>A picture that a camera draws and materials show.</summary>
public sealed class RenderTexture : Texture
{
    /// <summary>Not needed where nothing can cover anything.</summary>
    public bool HasDepth { get; init; } = true;
}
