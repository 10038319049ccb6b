namespace Brinefang;

/// <summary>The control method that reports tell, and the first two fingers one by one.</summary>
public class GameInput : Component
{
    const float FullMouseWay = 0.09f;   // of the screen's height

    readonly TiltSteering tilt = new();
    Vector2 direction;

    public float m_defaultTiltSensitivity = 0.5f;

    sealed class Shared
    {
        public ControlMethod method = ControlMethod.touch;
        public readonly Vector2[] positions = new Vector2[2];
        public int touch;
    }

    static readonly PerSession<Shared> state = new(static () => new());

    public static ControlMethod CurrentControlMethod { get => state.Value.method; set => state.Value.method = value; }

    /// <summary>Where the two fingers were last seen, in pixels.</summary>
    public static Vector2[] touchPosition => state.Value.positions;

    /// <summary>The finger that was asked for last.</summary>
    public static int touchID => state.Value.touch;

    /// <summary>Of the finger at this place in the list of those on the screen, 0 or 1; a press on a button is none.</summary>
    public static TouchState CheckTouchState(int id)
    {
        if (id >= Input.Touches.Count) return TouchState.none;
        var finger = Input.Touches[id];
        var touch = finger.Phase switch
        {
            PointerPhase.Began => IsOnButton(finger) ? TouchState.none : TouchState.pressed,
            PointerPhase.Moved or PointerPhase.Stationary => TouchState.held,
            PointerPhase.Ended => TouchState.released,
            _ => TouchState.none,
        };
        if (touch != TouchState.none) Record(id, finger, id);
        return touch;
    }

    static bool IsOnButton(Pointer finger) => UiInput.HitTest(finger.Position);
    static void Record(int place, Pointer finger, int id) => (state.Value.positions[place], state.Value.touch) = (finger.Position, id);

    // As a component it works out a direction and taps of its own. Nobody asks it for them at present: see `InputManager`

    public float tiltX => direction.X;
    public float tiltY => direction.Y;
    public float mouseSpeedDampen { get; private set; }
    public bool isDodgyCalibratePosition => tilt.IsUnusable;
    public TouchControlsType touchControlsType { get; set; }

    /// <summary>From 0 to 1; other values are ignored.</summary>
    public float tiltSensitivity
    {
        get => tilt.Sensitivity;
        set { if (value is >= 0 and <= 1) tilt.Sensitivity = value; }
    }

    internal static bool Button0 => PlatformUtils.Instance.IsAndroidPC && InputManager.Instance.mPlayerControl.Player.Boost.Held;

    public void CalibrateTilt() => tilt.Calibrate();

    /// <summary>A new finger beside all buttons, or the button that does the same.</summary>
    public static bool GetTapPosition()
    {
        if (ForgetFingers() && !PlatformUtils.Instance.IsAndroidPC) return VelkControllerMapper.GetButton("BUTTON_A");
        var tapped = Button0;
        foreach (var finger in Input.Touches)
        {
            var rests = CurrentControlMethod == ControlMethod.tilt && finger.Phase == PointerPhase.Stationary;
            if (!rests && (finger.Phase != PointerPhase.Began || IsOnButton(finger))) continue;
            Record(0, finger, finger.Id - LowestFinger());
            tapped = true;
        }
        return tapped;
    }

    /// <summary>The same for one finger, counted from the lowest number, for as long as it is there.</summary>
    public static bool GetTouchPositionForID(int id)
    {
        if (id >= touchPosition.Length) return false;
        if (ForgetFingers() && !PlatformUtils.Instance.IsAndroidPC) return VelkControllerMapper.GetButton("BUTTON_A");
        var touched = Button0;
        foreach (var finger in Input.Touches)
        {
            if (finger.Id - LowestFinger() != id || !finger.Down) continue;
            Record(id, finger, id);
            touched = true;
        }
        return touched;
    }

    protected override void OnCreate()
    {
        tilt.Sensitivity = m_defaultTiltSensitivity;
        CalibrateTilt();
    }

    protected override void OnUpdate()
    {
        if (PlatformUtils.Instance.IsAndroidPC) CurrentControlMethod = ControlMethod.webgl;
        var tilted = tilt.Sample();
        direction = CurrentControlMethod switch
        {
            ControlMethod.webgl or ControlMethod.joystick or ControlMethod.keyboard => AtMostOne(Sticks()),
            ControlMethod.mouse => AtMostOne(MouseWay()),
            _ => tilted,
        };
    }

    static Vector2 Sticks()
    {
        if (PlatformUtils.Instance.IsAndroidPC) return InputManager.Instance.mPlayerControl.Player.Move.Value;
        var stick = new Vector2(VelkControllerMapper.GetAxis("AXIS_LEFT_STICK_HORZ"), VelkControllerMapper.GetAxis("AXIS_LEFT_STICK_VERT"));
        if (!PlatformUtils.Instance.IsConsole) return stick;
        return stick + new Vector2(VelkControllerMapper.GetAxis("AXIS_DPAD_HORZ"), VelkControllerMapper.GetAxis("AXIS_DPAD_VERT"));
    }

    /// <summary>From the middle of the screen.</summary>
    Vector2 MouseWay()
    {
        var middle = new Vector2((int)Device.ScreenSize.X / 2, (int)Device.ScreenSize.Y / 2);
        var way = Input.Mouse.Position - middle;
        mouseSpeedDampen = Math.Clamp(way.Length() / (FullMouseWay * Device.ScreenSize.Y), 0, 1);
        return way / middle * 90;
    }

    static Vector2 AtMostOne(Vector2 way) => way.LengthSquared() > 1 ? Vector2.Normalize(way) : way;

    /// <summary>Those who play with buttons have no fingers; true for them.</summary>
    static bool ForgetFingers()
    {
        if (CurrentControlMethod is ControlMethod.tilt or ControlMethod.touch) return false;
        Array.Clear(touchPosition);
        state.Value.touch = 0;
        return true;
    }

    static int LowestFinger()
    {
        var lowest = int.MaxValue;
        foreach (var finger in Input.Touches) lowest = Math.Min(lowest, finger.Id);
        return lowest;
    }
}
