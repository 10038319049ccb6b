/*
 * Guides the player to a target off the screen with an icon at the edge and an arrow. The
 * ActivateGPS message brings target and icon and starts the blinking; after that Point moves the
 * marker each frame. It hides when the target comes into view or the shark dies, and only in the
 * second case does PlayerRevive bring it back.
 */
namespace Brinefang;

/// <summary>Points from the edge of the screen to something beyond it, and goes when that comes into sight.</summary>
public class UIHudRadar : Component, IGameTriggerListener
{
    public Image m_icon = null!;
    public UiRect m_arrowTransform = null!;

    SceneObject? m_target;
    UiRect m_rectTransform = null!;
    Sequence? mSeq;
    /// <summary>
    /// Set only when death hid the marker, so a revival does not show one that was off for another
    /// reason.
    /// </summary>
    bool m_playerWasDead;

    protected override void OnStart()
    {
        m_rectTransform = Get<UiRect>()!;
        // Listening lasts until OnDestroy and not just while visible, since these messages are
        // what make the hidden object active again.
        GameTriggersManager.AddListener("ActivateGPS", this);
        GameTriggersManager.AddListener("PlayerRevive", this);
        Object.SetActive(false);
    }

    protected override void OnDestroy()
    {
        GameTriggersManager.RemoveListener("ActivateGPS", this);
        GameTriggersManager.RemoveListener("PlayerRevive", this);
    }

    public void OnBroadcastMessage(string eventName, object? data)
    {
        // The first value is read as text, so true and "true" both work. An empty list, or a first
        // value that is no bool, is ignored.
        if (eventName == "ActivateGPS" && data is IReadOnlyList<object?> values && values is [var first, ..] && bool.TryParse($"{first}", out var on))
            Activate(on, values);
        else if (eventName == "PlayerRevive" && m_playerWasDead)
        {
            Object.SetActive(true);
            m_playerWasDead = false;
        }
    }

    /// <summary>The object to find and its icon come after the switch.</summary>
    void Activate(bool on, IReadOnlyList<object?> data)
    {
        // Switching on without both further values keeps the previous target and icon.
        if (on && data is [_, var target, var icon, ..])
        {
            m_target = target as SceneObject;
            m_icon.Sprite = icon as Sprite;
        }
        // A target that is not a SceneObject became null above, so the marker stays off.
        Object.SetActive(on && m_target);
        if (!on || !m_target) return;
        StartBlinking();
        Point();
    }

    /// <summary>Three blinks, a pause, and so on.</summary>
    void StartBlinking()
    {
        // A second activation would otherwise leave two sequences changing the same images.
        mSeq?.Kill();
        mSeq = new Sequence(this);
        foreach (var image in GetAllInChildren<Image>())
        {
            // Six runs of 0.2 seconds, there and back, make three blinks in 1.2 seconds. With the
            // wait of 5 a round takes 6.2 seconds.
            var blink = Tween.Between(this, 1f, 0f, 0.2f, alpha => image.Alpha = alpha).Eased(Ease.Linear).Repeat(6, backAndForth: true);
            mSeq.Join(blink);
        }
        mSeq.Wait(5).Repeat();
    }

    protected override void OnUpdate() => Point();

    void Point()
    {
        var shark = GameLogic.ms_player;
        if (App.paused || !m_target || !shark || GameLogic.ms_gameCamera.Get<Camera>() is not { } camera) return;
        if (shark.isDead)
        {
            // Rewound but not killed: the sequence is kept for the time after a revival, while a
            // target in sight ends it for good.
            mSeq?.Rewind();
            m_playerWasDead = true;
            Object.SetActive(false);
            return;
        }
        var target = m_target.Transform.Position;
        if (GameLogic.ms_gameCamera.View.IsOnScreen3D(target))
        {
            mSeq?.Rewind();
            mSeq?.Kill();
            mSeq = null;
            Object.SetActive(false);
            return;
        }
        var way = target - shark.position;
        // The direction starts at the shark, not at the marker. At an angle of 90 the arrow is not
        // rotated, so that is the way its picture points.
        m_arrowTransform.Transform.LocalRotation = Maths.FromEuler(0, 0, Util.ToAngleDegreesXY(way) - 90);
        Transform.Position = PlaceAtEdge(camera.WorldToScreen(target));
        // Placing it from a screen point may change its depth, so it is put back into the plane of
        // its parent.
        Transform.LocalPosition = Transform.LocalPosition with { Z = 0 };
    }

    /// <summary>The nearest point at which all of it is on the screen.</summary>
    Vector3 PlaceAtEdge(Vector3 point)
    {
        var canvas = GetInParents<UiCanvas>()!;
        // Half the marker's size, turned from canvas units into pixels, is the margin. A width of
        // 100 at 2 units per pixel gives 25, so on a screen 1920 wide x stays between 25 and 1895.
        var half = m_rectTransform.Size / canvas.UnitsPerPixel / 2;
        return canvas.FromScreen(Vector2.Clamp(new Vector2(point.X, point.Y), half, Device.ScreenSize - half));
    }
}
