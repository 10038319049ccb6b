namespace Brinefang.Desktop;

/// <summary>What all shaders may know of the camera at hand.</summary>
sealed class ShaderView
{
    public MaterialValues Values { get; } = new();
    public Matrix4x4 ToScreen { get; private set; }

    /// <summary>Another one for each camera of each picture.</summary>
    public int Number { get; private set; }

    /// <summary>Pictures of the window grow upwards, textures downwards.</summary>
    public bool UpsideDown { get; private set; }

    public void Show(Camera camera, in Matrix4x4 viewProjection)
    {
        Number++;
        UpsideDown = camera.target is not null;
        ToScreen = UpsideDown ? viewProjection * Matrix4x4.CreateScale(1, -1, 1) : viewProjection;
        Values.Set("cameraPosition", new Vector4(camera.Transform.Position, 1));
        Values.Set("cameraAhead", new Vector4(camera.Transform.Forward, 0));
        Values.Set("viewSlope", new Vector4(camera.Slope, 0, 0));
        Values.Set("screenSize", new Vector4(camera.PixelSize, 0, 0));
        Values.Set("seconds", Clock.Time);
        Values.Set("realSeconds", Clock.RealTime);
    }
}
