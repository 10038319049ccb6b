namespace Brinefang;

/// <summary>
/// The joystick that appears where a finger or the left mouse button goes down: the way from there steers, a second finger
/// boosts. When the player steers by tilting, any finger boosts.
/// </summary>
public class MobileInput : Component, IPointerDown, IPointerUp, IDrag
{
    const float FullWay = 0.09f;   // of the screen's height
    static readonly Vector2 InnerPlace = new(100, 100);

    /// <summary>Shown while a finger steers.</summary>
    public UiRect m_joystick = null!;

    /// <summary>Points where the finger went, and shines the more, the farther it did.</summary>
    public UiRect m_innerJoystick = null!;

    Graphic m_innerImage = null!;
    Vector2 m_initPos;
    int? m_PointerIdDrag, m_PointerIdBoost;

    /// <summary>The mouse button was pressed before there was anything to steer, and something else has heard of it.</summary>
    bool isHeldSinceBefore;

    static InputManager Controls => InputManager.Instance;

    public void OnPointerDown(PointerEvent eventData)
    {
        ArgumentNullException.ThrowIfNull(eventData);
        if (eventData.Button != MouseButton.Left) return;
        eventData.DragsAtOnce = true;
        if (m_PointerIdDrag is null)
        {
            m_PointerIdDrag = eventData.PointerId;
            if (Controls.TiltEnabled) Controls.TouchBoosting = true;
            else ShowJoystick(eventData.Position);
        }
        else if (m_PointerIdBoost is null && !Controls.TiltEnabled)
        {
            m_PointerIdBoost = eventData.PointerId;
            Controls.TouchBoosting = true;
        }
    }

    public void OnDrag(PointerEvent eventData)
    {
        if (!Controls.TiltEnabled && eventData.Button == MouseButton.Left && eventData.PointerId == m_PointerIdDrag) Steer(eventData.Position);
    }

    void Steer(Vector2 position)
    {
        var way = position - m_initPos;
        m_innerImage.Alpha = Math.Clamp(way.Length() / (Device.ScreenSize.Y * FullWay), 0, 1);
        m_innerJoystick.Transform.LocalRotation = Maths.FromEuler(0, 0, MathF.Atan2(way.Y, way.X) * Maths.Degrees - 45);
        Controls.TouchMoveDir = Maths.Normalized(way);
    }

    public void OnPointerUp(PointerEvent eventData)
    {
        if (eventData.Button != MouseButton.Left && !Controls.TiltEnabled) return;
        if (eventData.PointerId == m_PointerIdDrag)
        {
            m_PointerIdDrag = null;
            if (Controls.TiltEnabled) Controls.TouchBoosting = false;
            else HideJoystick();
        }
        if (eventData.PointerId == m_PointerIdBoost)
        {
            m_PointerIdBoost = null;
            Controls.TouchBoosting = false;
        }
    }

    /// <summary>As if every finger had gone.</summary>
    public void ResetPointer()
    {
        HideJoystick();
        m_PointerIdDrag = m_PointerIdBoost = null;
        isHeldSinceBefore = false;
        if (Controls) Controls.TouchBoosting = false;
    }

    protected override void OnCreate()
    {
        m_innerImage = m_innerJoystick.Get<Graphic>()!;
        m_joystick.Object.SetActive(false);
    }

    /// <summary>Hidden screens hear of no release.</summary>
    protected override void OnDisable() => ResetPointer();

    protected override void OnEnable() => isHeldSinceBefore = Input.Held(MouseButton.Left) && !Controls.TiltEnabled;

    protected override void OnUpdate()
    {
        if (!isHeldSinceBefore) return;
        if (!Input.Held(MouseButton.Left)) ResetPointer();
        else if (m_PointerIdDrag is null)
        {
            m_PointerIdDrag = Pointer.MouseId;
            ShowJoystick(Input.Mouse.Position);
        }
        else Steer(Input.Mouse.Position);
    }

    void ShowJoystick(Vector2 position)
    {
        m_initPos = position;
        m_joystick.Object.SetActive(true);
        var place = Transform.PointToLocal(GetInParents<UiCanvas>()!.FromScreen(position));
        m_joystick.AnchoredPosition = new(place.X, place.Y);
        m_innerJoystick.AnchoredPosition = InnerPlace;
        m_innerImage.Alpha = 0;
    }

    void HideJoystick()
    {
        m_innerJoystick.AnchoredPosition = Vector2.Zero;
        if (Controls) Controls.TouchMoveDir = Vector2.Zero;
        m_joystick.Object.SetActive(false);
    }
}
