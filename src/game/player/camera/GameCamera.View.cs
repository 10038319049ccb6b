namespace Brinefang;

/// <summary>What the camera sees: worked out after each of its updates, and read by everything that lives.</summary>
public partial class GameCamera
{
    const float BackgroundDepth = 100;

    sealed class View
    {
        public Vector3 position;
        public readonly FastBounds2D screen = new(), keepAlive = new(), background = new(), keepAliveBackground = new();
    }

    static readonly PerSession<View> view = new(static () => new());

    Camera m_camera = null!;

    /// <summary>Where it stands in this frame.</summary>
    public static Vector3 position => view.Value.position;
    public static float positionX => position.X;
    public static float positionY => position.Y;
    public static float positionZ => position.Z;

    /// <summary>What the screen shows of the play plane, and the larger part in which things live.</summary>
    public static FastBounds2D screenWorldBoundsFast => view.Value.screen;
    public static FastBounds2D keepAliveWorldBoundsFast => view.Value.keepAlive;
    public FastBounds2D ScreenWorldBounds => view.Value.screen;
    public FastBounds2D KeepAliveWorldBounds => view.Value.keepAlive;

    /// <summary>The same for a plane in the distance.</summary>
    public FastBounds2D ScreenBackgroundBounds => view.Value.background;
    public FastBounds2D KeepAliveBackgroundBounds => view.Value.keepAliveBackground;

    /// <summary>Visible width and height for each unit of distance.</summary>
    public float fovFracX => m_camera.Slope.X * 2;
    public float fovFracY => m_camera.Slope.Y * 2;

    /// <summary>It has looked at the sea.</summary>
    public bool hasInitialized { get; private set; }

    public bool IsOnScreen2D(Vector3 point) => ScreenWorldBounds.Contains(point);
    public bool IsOnScreen3D(Vector3 point) => m_camera.Sees(point);
    public bool IsVisible(Bounds box) => m_camera.Sees(box);

    void PublishView()
    {
        var seen = view.Value;
        seen.position = Transform.Position;
        seen.screen.Set(m_camera.VisibleAt());
        seen.background.Set(m_camera.VisibleAt(BackgroundDepth));
        var scale = PlatformUtils.Instance.m_deviceType switch
        {
            PlatformUtils.DeviceType.low => 1.5f,
            PlatformUtils.DeviceType.medium => 1.75f,
            _ => 2,
        };
        seen.keepAlive.Set(seen.screen);
        seen.keepAlive.ApplyScale(scale);
        seen.keepAliveBackground.Set(seen.background);
        seen.keepAliveBackground.ApplyScale(scale * 0.75f);
        hasInitialized = true;
    }
}
