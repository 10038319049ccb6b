namespace Brinefang;

/// <summary>The one place to ask what the player wants, whatever the device. It stays for the whole session.</summary>
public partial class InputManager : Component
{
    const string DEBUG_TAG = "[INPUT]";

    static readonly PerSession<InputManager?> instance = new();

    public static InputManager Instance { get => instance.Value!; set => instance.Value = value; }

    public PlayerControl mPlayerControl { get; private set; } = null!;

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
        ListenToFingers();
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
}
