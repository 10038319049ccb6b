namespace Brinefang;

/// <summary>What the game camera sees: worked out after each of its updates, and read by everything that lives.</summary>
public sealed class CameraView(GameCamera owner, Camera camera)
{
    public const float BackgroundDepth = 100;

    sealed class Seen
    {
        public Vector3 position;
        public readonly FastBounds2D screen = new(), keepAlive = new(), background = new(), keepAliveBackground = new();
    }

    static readonly PerSession<Seen> latest = new(static () => new());

    /// <summary>Where the camera stands in this frame.</summary>
    public static Vector3 position => latest.Value.position;
    public static float positionX => position.X;
    public static float positionY => position.Y;
    public static float positionZ => position.Z;

    /// <summary>What the screen shows of the play plane, and the larger part in which things live.</summary>
    public static FastBounds2D screenWorldBoundsFast => latest.Value.screen;
    public static FastBounds2D keepAliveWorldBoundsFast => latest.Value.keepAlive;

    /// <summary>The same for a plane in the distance.</summary>
    public static FastBounds2D ScreenBackgroundBounds => latest.Value.background;
    public static FastBounds2D KeepAliveBackgroundBounds => latest.Value.keepAliveBackground;

    /// <summary>What distant fish are drawn with.</summary>
    public static Material? BackgroundFishMaterial => Content.Load<Material>("materials/background_fish");

    /// <summary>Visible width and height for each unit of distance.</summary>
    public float fovFracX => camera.Slope.X * 2;
    public float fovFracY => camera.Slope.Y * 2;

    public bool IsOnScreen2D(Vector3 point) => screenWorldBoundsFast.Contains(point);
    public bool IsOnScreen2D(FastBounds2D box) => screenWorldBoundsFast.Intersects(box);
    public bool IsInCullingBounds2D(Vector3 point) => keepAliveWorldBoundsFast.Contains(point);
    public bool IsInCullingBounds2D(FastBounds2D box) => keepAliveWorldBoundsFast.Intersects(box);
    public bool IsOnScreen3D(Vector3 point) => camera.Sees(point);
    public bool IsOnScreen3D(Bounds box) => camera.Sees(box);
    public bool IsVisible(Bounds box) => camera.Sees(box);

    /// <summary>All of its front is in the picture.</summary>
    public bool IsContained(Bounds box) =>
        camera.Sees(box.Min with { Z = 0 }) && camera.Sees(box.Max with { Z = 0 })
        && camera.Sees(new Vector3(box.Min.X, box.Max.Y, 0)) && camera.Sees(new Vector3(box.Max.X, box.Min.Y, 0));

    internal void Publish()
    {
        var seen = latest.Value;
        seen.position = owner.Transform.Position;
        seen.screen.Set(VisibleAt(0));
        seen.background.Set(VisibleAt(BackgroundDepth));
        seen.keepAlive.Set(seen.screen);
        seen.keepAlive.ApplyScale(KeepAliveBoundsScale);
        seen.keepAliveBackground.Set(seen.background);
        seen.keepAliveBackground.ApplyScale(KeepAliveBoundsScale * 0.75f);
    }

    /// <summary>Weak devices keep less alive outside the screen.</summary>
    float KeepAliveBoundsScale => !King._Instance ? owner.m_keepAliveBoundsScale : PlatformUtils.Instance.m_deviceType switch
    {
        PlatformUtils.DeviceType.low => 1.5f,
        PlatformUtils.DeviceType.medium => 1.75f,
        _ => 2,
    };

    Bounds VisibleAt(float depth)
    {
        var distance = depth - owner.Transform.Position.Z;
        var corner = camera.ViewportToWorld(new(0, 0, distance));
        return new Bounds(corner, corner).With(camera.ViewportToWorld(new(1, 1, distance)));
    }
}
