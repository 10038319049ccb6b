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

    /// <summary>The part of the sea in which things live, as a multiple of the screen.</summary>
    public float m_keepAliveBoundsScale = 2;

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

    /// <summary>It has taken its first place; not before the end of an intro.</summary>
    public bool hasInitialized { get; internal set; }

    /// <summary>What distant fish are drawn with.</summary>
    public static Material? BackgroundFishMaterial => Content.Load<Material>("materials/background_fish");

    public bool IsOnScreen2D(Vector3 point) => ScreenWorldBounds.Contains(point);
    public bool IsOnScreen2D(FastBounds2D box) => ScreenWorldBounds.Intersects(box);
    public bool IsInCullingBounds2D(Vector3 point) => KeepAliveWorldBounds.Contains(point);
    public bool IsInCullingBounds2D(FastBounds2D box) => KeepAliveWorldBounds.Intersects(box);
    public bool IsOnScreen3D(Vector3 point) => m_camera.Sees(point);
    public bool IsOnScreen3D(Bounds box) => m_camera.Sees(box);
    public bool IsVisible(Bounds box) => m_camera.Sees(box);

    /// <summary>All of its front is in the picture.</summary>
    public bool IsContained(Bounds box) =>
        m_camera.Sees(box.Min with { Z = 0 }) && m_camera.Sees(box.Max with { Z = 0 })
        && m_camera.Sees(new Vector3(box.Min.X, box.Max.Y, 0)) && m_camera.Sees(new Vector3(box.Max.X, box.Min.Y, 0));

    internal void PublishView()
    {
        var seen = view.Value;
        seen.position = Transform.Position;
        seen.screen.Set(VisibleAt(0));
        seen.background.Set(VisibleAt(BackgroundDepth));
        seen.keepAlive.Set(seen.screen);
        seen.keepAlive.ApplyScale(KeepAliveBoundsScale);
        seen.keepAliveBackground.Set(seen.background);
        seen.keepAliveBackground.ApplyScale(KeepAliveBoundsScale * 0.75f);
    }

    /// <summary>Weak devices keep less alive outside the screen.</summary>
    float KeepAliveBoundsScale => !King._Instance ? m_keepAliveBoundsScale : PlatformUtils.Instance.m_deviceType switch
    {
        PlatformUtils.DeviceType.low => 1.5f,
        PlatformUtils.DeviceType.medium => 1.75f,
        _ => 2,
    };

    Bounds VisibleAt(float depth)
    {
        var distance = depth - Transform.Position.Z;
        var corner = m_camera.ViewportToWorld(new(0, 0, distance));
        return new Bounds(corner, corner).With(m_camera.ViewportToWorld(new(1, 1, distance)));
    }
}
