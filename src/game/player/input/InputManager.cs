namespace Brinefang;

/// <summary>The one place to ask what the player wants, whatever the device. It stays for the whole session.</summary>
public sealed partial class InputManager : Component
{
    const string DEBUG_TAG = "[INPUT]";

    readonly TiltSteering tilt = new();

    [PerSession] public static partial InputManager Instance { get; set; }

    public PlayerControl mPlayerControl { get; private set; } = null!;
    public Fingers Fingers { get; private set; } = null!;

    /// <summary>How the shark is steered; all but tilting steer alike.</summary>
    [NotAuthored] public ControlMethod CurrentControlMethod = ControlMethod.touch;

    /// <summary>From the on-screen joystick, or from the last tilt.</summary>
    [NotAuthored] public Vector2 TouchMoveDir;

    /// <summary>A finger asks for a boost.</summary>
    public bool TouchBoosting { get; set; }

    /// <summary>Where to swim; at most 1 long.</summary>
    public Vector2 GetMoveDirection()
    {
        if (CurrentControlMethod == ControlMethod.tilt) return TouchMoveDir = tilt.Sample();
        var moved = mPlayerControl.Player.Move.Value;
        return moved.LengthSquared() >= 1e-10f ? moved : TouchMoveDir;
    }

    /// <summary>By keys, stick or cross; not by touch or tilt.</summary>
    public bool IsMoving() => mPlayerControl.Player.Move.Held;
    public bool IsBoosting() => mPlayerControl.Player.Boost.Held || TouchBoosting;
    public bool IsUltraSkill() => mPlayerControl.Player.Ultraskill.Pressed;
    public bool IsButtonL1Pressed() => mPlayerControl.Player.LeftShoulder.Pressed;
    public bool IsMapButtonPressed() => mPlayerControl.Player.Map.Pressed;
    public bool IsMissionsButtonPressed() => mPlayerControl.Player.Missions.Pressed;
    public bool IsGamePadButtonStartPressed() => mPlayerControl.Player.Start.Pressed;
    public bool IsGamePadButtonMenuPressed() => mPlayerControl.Player.Select.Pressed;

    public bool IsCancelDown() => mPlayerControl.UI.Cancel.Pressed;
    public float UINavigationHorizontal() => mPlayerControl.UI.Navigate.Value.X;
    public float UINavigationVertical() => mPlayerControl.UI.Navigate.Value.Y;
    public bool IsUINavigateLeft() => UINavigationHorizontal() < 0;
    public bool IsUINavigateRight() => UINavigationHorizontal() > 0;
    public bool IsUINavigateUp() => UINavigationVertical() > 0;
    public bool IsUINavigateDown() => UINavigationVertical() < 0;

    /// <summary>Length 1, however far the wheel was turned.</summary>
    public Vector2 GetMouseWheelDelta() => Maths.Normalized(mPlayerControl.UI.ScrollWheel.Value);

    public bool HasKeyboard() => Input.Has(DeviceKind.Keyboard);
    public bool IsKeyBoardConnected() => HasKeyboard();
    public bool GetKeyDown(Key key) => HasKeyboard() && Input.Pressed(key);
    public bool IsAnyKeyDown() => HasKeyboard() && Input.AnyKeyPressed;

    protected override void OnCreate()
    {
        if (Instance)
        {
            Destroy(Object);
            return;
        }
        Instance = this;
        Object.StayOnLoad();
        mPlayerControl = new PlayerControl();
        mPlayerControl.Enable();
        Input.DeviceChanged += CheckDeviceConnected;
    }

    protected override void OnStart()
    {
        if (Instance != this) return;
        if (PlatformUtils.Instance.IsAndroidPC) CurrentControlMethod = ControlMethod.keyboard;
        Fingers = new(mPlayerControl.Touch);
        LookForGamepads();
        mHasGamePadConnected |= IsRemote;
        DebugLog($"GamePad connected = {mHasGamePadConnected}");
        if (mHasGamePadConnected) CurrentControlMethod = ControlMethod.joystick;
        foreach (var device in Input.Devices) DebugLog($"Device: {device.Name}");
    }

    protected override void OnDestroy()
    {
        if (Instance != this) return;
        Input.DeviceChanged -= CheckDeviceConnected;
        mPlayerControl.Disable();
    }

    // Which devices are there, and tilting, which needs one that most don't have

    /// <summary>A gamepad or a remote can be used.</summary>
    public bool mHasGamePadConnected { get; private set; }

    /// <summary>A television without a real gamepad.</summary>
    public bool IsRemote { get; private set; }

    /// <summary>From 0 to 1; every session begins in the middle.</summary>
    public float TiltSensitivity { get => tilt.Sensitivity; set => tilt.Sensitivity = value; }

    /// <summary>The device is held so that tilting can't be measured.</summary>
    public bool m_isDodgyCalibratePosition => tilt.IsUnusable;

    public bool HasJoypadConnected() => mHasGamePadConnected;

    public bool TiltEnabled
    {
        get => Input.Accelerometer is { Enabled: true };
        set
        {
            if (Input.Accelerometer is { } device) device.Enabled = value;
            else if (value) return;
            CurrentControlMethod = value ? ControlMethod.tilt : ControlMethod.touch;
            if (value) Calibrate();
            else TouchMoveDir = Vector2.Zero;   // or the last tilt would go on steering
        }
    }

    /// <summary>As the device is held now, the shark stands still.</summary>
    public void Calibrate() => tilt.Calibrate();

    void CheckDeviceConnected(InputDevice device, DeviceChange change)
    {
        DebugLog($"A device has been {change}: {device.Name}");
        var isGone = change == DeviceChange.Disconnected;
        if (device.Kind == DeviceKind.Gamepad)
        {
            if (isGone && PlatformUtils.Instance.IsConsole) UIHudManager.AppWasPaused = true;
            LookForGamepads();
        }
        else if (isGone && device.Name.Contains("HDMI", StringComparison.OrdinalIgnoreCase)) UIHudManager.AppWasPaused = true;
    }

    void LookForGamepads()
    {
        mHasGamePadConnected = false;
        IsRemote = PlatformUtils.Instance.IsConsole;
        foreach (var device in Input.Devices)
        {
            if (device.Kind != DeviceKind.Gamepad) continue;
            mHasGamePadConnected |= !IsFingerprintSensor(device);
            IsRemote &= device.Name.Contains("Remote") || device.Name.Contains("virtual");
        }
    }

    /// <summary>Some phones have one that calls itself a gamepad.</summary>
    static bool IsFingerprintSensor(InputDevice device) => device.Name.Contains("UIINPUT", StringComparison.OrdinalIgnoreCase);

    static void DebugLog(string text) => Log.Info(DEBUG_TAG + text);
}
