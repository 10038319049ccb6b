/*
 * Steers the map's camera and keeps it within limits that depend on screen shape and zoom. OnStart
 * begins at the farthest view and picks the limits for the closest screen ratio. Each update
 * follows one path, a pinch, a pan, or keys and wheel, and then CheckBounds pulls the camera back
 * inside. Zooming goes through Show, which clamps the half height and tells the grid. Pinch and
 * pan both work from values remembered at their start, not from the previous frame.
 */
namespace Brinefang;

/// <summary>Moves over the map and comes closer: by finger, mouse, keys and gamepad. It stays over the sea.</summary>
public sealed partial class MapCameraController : Component
{
    public const float m_defaultOrthoSize = 60, m_maxOrthoSize = 175, m_minOrthoSize = 30;   // half of the visible height, in units
    const float m_zoomIncrementSize = 15, WheelStep = 20;
    const float LeastDistance = 0.001f;

    /// <summary>Of the upper left and the lower right point that the camera may stand over.</summary>
    readonly record struct Limits(Vector2 TopLeft, Vector2 BottomRight);

    /// <summary>For each shape of the screen, from afar and from near.</summary>
    static readonly (float Ratio, Limits Out, Limits In)[] Aspects =
    [
        (16 / 9f, new(new(-618, -33), new(1047, -155)), new(new(-875.9f, 90), new(1306, -369))),
        (1.6f, new(new(-644, -33), new(1079, -155)), new(new(-881, 90), new(1311, -369))),
        (1.5f, new(new(-664, -33), new(1095, -155)), new(new(-884, 90), new(1314, -369))),
        (4 / 3f, new(new(-692, -33), new(1127, -155)), new(new(-888, 90), new(1318, -369))),
        (1.25f, new(new(-711, -33), new(1133, -155)), new(new(-891, 90), new(1321, -369))),
    ];

    /// <summary>Units a frame.</summary>
    public float m_controllerCameraSpeed = 5;
    public MapGridRetiler? m_mapGridRetiler;


    Camera m_camera = null!;
    Limits farthest, nearest;
    Vector3 m_cameraPosAtFirstTouch;
    float m_zoomStartDistance, m_zoomStartOrthoSize = m_defaultOrthoSize;
    bool zoom;

    [Living]
    [PerSession] public static partial MapCameraController? m_instance { get; private set; }

    static InputManager Controls => InputManager.Instance;

    protected override void OnCreate()
    {
        m_instance = this;
        m_camera = Get<Camera>()!;
    }

    protected override void OnStart()
    {
        // The limits are those of the nearest ratio: a screen of 1.7 is 0.08 from 16:9 and 0.1
        // from 1.6, so it takes 16:9.
        m_camera.HalfHeight = m_zoomStartOrthoSize = m_maxOrthoSize;
        (_, farthest, nearest) = Aspects.MinBy(one => MathF.Abs(one.Ratio - m_camera.Aspect));
        CheckBounds();
    }

    protected override void OnEnable() => Controls.Fingers.OnStartTouchEvent += RememberPlace;
    protected override void OnDisable() => Controls.Fingers.OnStartTouchEvent -= RememberPlace;

    /// <summary>
    /// Pan measures from this place, so it has to be stored before the finger moves.
    /// </summary>
    void RememberPlace(Vector2 position, float time) => m_cameraPosAtFirstTouch = Transform.Position;

    /// <summary>Between a value for the nearest view and one for the farthest.</summary>
    public float OrthographicInterp(float atMinOrtho, float atMaxOrtho) =>
        atMinOrtho + (atMaxOrtho - atMinOrtho) * (m_camera.HalfHeight - m_minOrthoSize) / (m_maxOrthoSize - m_minOrthoSize);

    /// <summary>
    /// The share is 0 at a half height of 30, 1 at 175 and 0.5 at 102.5. Nothing is clamped here;
    /// the range holds because Show limits the half height.
    /// </summary>
    public Vector3 OrthographicInterp(Vector3 atMinOrtho, Vector3 atMaxOrtho) => atMinOrtho + (atMaxOrtho - atMinOrtho) * OrthographicInterp(0, 1);

    protected override void OnUpdate()
    {
        if (Controls.Fingers.IsZooming) Pinch();
        else if (Controls.Fingers.IsPan) Pan();
        else
        {
            // Makes the next pinch take a new starting distance and zoom.
            zoom = false;
            MoveByKeys();
            ZoomByKeys();
        }
        CheckBounds();
    }

    void Pinch()
    {
        // The lower limit keeps fingers on the same point from causing a division by zero.
        var distance = MathF.Max(Vector2.Distance(Controls.Fingers.GetPrimaryTouchPosition(), Controls.Fingers.GetSecondaryTouchPosition()), LeastDistance);
        if (!zoom) (zoom, m_zoomStartDistance, m_zoomStartOrthoSize) = (true, distance, m_camera.HalfHeight);
        // Fingers that go from 100 to 200 apart halve the view, say from 120 to 60, which comes
        // closer.
        Show(m_zoomStartOrthoSize / (distance / m_zoomStartDistance));
    }

    void Pan()
    {
        // Distance from the camera to the map plane at Z = 0, needed to turn screen points into
        // points on it.
        var depth = -Transform.Position.Z;
        // Both points are converted with the same camera, so its present place cancels out.
        // Subtracting the way from the stored place makes the map follow the finger, without
        // errors adding up over frames.
        var moved = m_camera.ScreenToWorld(new Vector3(Controls.Fingers.GetPrimaryTouchPosition(), depth)) -
            m_camera.ScreenToWorld(new Vector3(Controls.Fingers.InitialPrimaryTouch, depth));
        Transform.Position = (m_cameraPosAtFirstTouch - moved) with { Z = Transform.Position.Z };
    }

    void MoveByKeys()
    {
        var way = Vector3.Zero;
        // Left wins over right and up over down if both are held, while the two axes combine into
        // a diagonal.
        if (Controls.IsUINavigateLeft()) way.X = -m_controllerCameraSpeed;
        else if (Controls.IsUINavigateRight()) way.X = m_controllerCameraSpeed;
        if (Controls.IsUINavigateUp()) way.Y = m_controllerCameraSpeed;
        else if (Controls.IsUINavigateDown()) way.Y = -m_controllerCameraSpeed;
        Transform.Position += way;
    }

    /// <summary>The wheel turned up comes closer.</summary>
    void ZoomByKeys()
    {
        // A wheel delta of 1 takes 20 off the half height. Wheel and buttons add up, so the two
        // buttons together cancel out.
        var change = -WheelStep * Controls.GetMouseWheelDelta().Y;
        if (Controls.IsButtonL1Pressed()) change -= m_zoomIncrementSize;
        if (Controls.IsUltraSkill()) change += m_zoomIncrementSize;
        if (change != 0) Show(m_camera.HalfHeight + change);
    }

    void Show(float halfHeight)
    {
        // Clamped first, so the grid is tiled for the zoom really shown.
        m_camera.HalfHeight = Math.Clamp(halfHeight, m_minOrthoSize, m_maxOrthoSize);
        if (m_mapGridRetiler) m_mapGridRetiler.RetileAtZoom(m_camera.HalfHeight);
    }

    void CheckBounds()
    {
        // Has to follow zooming: the area narrows as the view widens, so zooming out near an edge
        // draws the camera inwards. At 16:9 and a half height of 102.5, X may run from about -747
        // to 1176.5, midway between the near and far limits.
        var share = OrthographicInterp(0, 1);
        var (topLeft, bottomRight) = (Vector2.Lerp(nearest.TopLeft, farthest.TopLeft, share), Vector2.Lerp(nearest.BottomRight, farthest.BottomRight, share));
        var at = Transform.Position;
        // Y grows upwards, so the lower right corner gives its minimum.
        Transform.Position = at with { X = Math.Clamp(at.X, topLeft.X, bottomRight.X), Y = Math.Clamp(at.Y, bottomRight.Y, topLeft.Y) };
    }
}
