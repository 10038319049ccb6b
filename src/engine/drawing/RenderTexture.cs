namespace Keel;

/// <summary>A picture that a camera draws and materials show.</summary>
public sealed class RenderTexture : Texture;
