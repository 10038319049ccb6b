using System.Numerics;

namespace Keel;

/// <summary>
/// Keyboard, mouse, touches and gamepads as the game sees them in one logic frame. <see cref="DeviceEvents"/> is where
/// they come from, <see cref="InputActions"/> gives them names.
/// </summary>
public static class Input
{
    static readonly List<InputDevice> PluggedIn = [], KnownDevices = [];
    static readonly List<Pointer> Fingers = [], FingerPool = [];
    static Switches mouseButtons = new(3);

    static Input() => PlugUsualDevices();   // no reset: actions may be there already

    /// <summary>Counts the frames in which devices were read.</summary>
    internal static int Sampling { get; private set; }
    internal static Switches Keyboard { get; private set; } = new((int)Key.RightSystem + 1);

    public static bool Held(Key key) => Keyboard.Held((int)key);
    public static bool Pressed(Key key) => Keyboard.Pressed((int)key);
    public static bool Released(Key key) => Keyboard.Released((int)key);
    public static bool AnyKeyPressed => Keyboard.AnyPressed();

    /// <summary>Typed in this frame; mostly nothing.</summary>
    public static string Text { get; internal set; } = "";

    public static Pointer Mouse { get; private set; } = new() { Id = Pointer.MouseId };

    /// <summary>Notches turned in this frame.</summary>
    public static Vector2 Wheel { get; internal set; }
    public static bool Held(MouseButton button) => mouseButtons.Held((int)button);
    public static bool Pressed(MouseButton button) => mouseButtons.Pressed((int)button);
    public static bool Released(MouseButton button) => mouseButtons.Released((int)button);

    /// <summary>Fingers on the screen in the order in which they came, and those that left in this frame.</summary>
    public static IReadOnlyList<Pointer> Touches => Fingers;

    /// <summary>What is plugged in now.</summary>
    public static IReadOnlyList<InputDevice> Devices => PluggedIn;
    public static event Action<InputDevice, DeviceChange>? DeviceChanged;

    /// <summary>The kind of device whose key, button or glass was pressed last, or whose stick was moved.</summary>
    public static DeviceKind LastUsed { get; internal set; } = DeviceKind.Keyboard;

    /// <summary>The gamepad that was plugged in or used last.</summary>
    public static Gamepad? Gamepad => Find<Gamepad>();
    public static Accelerometer? Accelerometer => Find<Accelerometer>();

    public static bool Has(DeviceKind kind)
    {
        foreach (var device in PluggedIn)
            if (device.Kind == kind) return true;
        return false;
    }

    /// <summary>Four buttons as a direction of length 1.</summary>
    internal static Vector2 Direction(bool up, bool down, bool left, bool right)
    {
        var way = new Vector2((right ? 1 : 0) - (left ? 1 : 0), (up ? 1 : 0) - (down ? 1 : 0));
        return way.X != 0 && way.Y != 0 ? way * MathF.Sqrt(0.5f) : way;
    }

    internal static void Sample()
    {
        Sampling++;
        Text = "";
        Wheel = Vector2.Zero;
        Mouse.Settle();
        foreach (var finger in Fingers) finger.Settle();
        Fingers.RemoveAll(static finger => finger.Phase == PointerPhase.Hovering);

        DeviceEvents.Deliver();
        if (UiInput.Typing) Keyboard.ClaimPressed();   // no action is named by the letters of a name

        Mouse.Finish();
        foreach (var finger in Fingers) finger.Finish();
        InputActions.SampleAll();
    }

    internal static bool TurnMouse(int button, bool down) =>
        mouseButtons.Turn(button, down) && (button != (int)MouseButton.Left || Mouse.Turn(down));

    internal static bool Touch(int id, Vector2 position, PointerPhase phase)
    {
        var finger = Fingers.Find(finger => finger.Id == id);
        if (finger is null)
        {
            if (phase != PointerPhase.Began) return true;   // it was on the screen before the game was
            finger = NewFinger(id, position);
        }
        return finger.Move(position) && finger.Turn(phase is PointerPhase.Began or PointerPhase.Moved, phase == PointerPhase.Cancelled);
    }

    static Pointer NewFinger(int id, Vector2 position)
    {
        if (!Has(DeviceKind.Touchscreen)) Plug(new InputDevice(DeviceKind.Touchscreen, "Touchscreen"));
        var finger = FingerPool.Find(finger => finger.Id == id);
        if (finger is null) FingerPool.Add(finger = new Pointer { Id = id });
        finger.positionBefore = position;
        finger.slot = 0;
        while (InSlot(finger.slot) is { Down: true }) finger.slot++;
        Fingers.Add(finger);
        return finger;
    }

    internal static Pointer? InSlot(int slot)
    {
        foreach (var finger in Fingers)
            if (finger.slot == slot) return finger;
        return null;
    }

    internal static void Tilt(Vector3 acceleration)
    {
        if (Accelerometer is { } device) device.Acceleration = acceleration;
    }

    internal static void Plug(InputDevice device)
    {
        if (device.Connected) return;
        device.Connected = true;
        PluggedIn.Add(device);
        var known = KnownDevices.Contains(device);
        if (!known) KnownDevices.Add(device);
        Tell(device, known ? DeviceChange.Reconnected : DeviceChange.Added);
    }

    internal static void Unplug(InputDevice device)
    {
        if (!PluggedIn.Remove(device)) return;
        device.Connected = false;
        if (device is Gamepad pad) pad.LetGo();
        Tell(device, DeviceChange.Disconnected);
    }

    /// <summary>Of several gamepads the one in the player's hands counts.</summary>
    internal static void TakeUp(Gamepad pad)
    {
        LastUsed = DeviceKind.Gamepad;
        if (pad.Connected && Gamepad != pad && PluggedIn.Remove(pad)) PluggedIn.Add(pad);
    }

    static void Tell(InputDevice device, DeviceChange change)
    {
        try { DeviceChanged?.Invoke(device, change); }
        catch (Exception e) { Log.Exception(e); }
    }

    static T? Find<T>() where T : InputDevice
    {
        for (var i = PluggedIn.Count - 1; i >= 0; i--)
            if (PluggedIn[i] is T found) return found;
        return null;
    }

    internal static void Reset()
    {
        DeviceEvents.Reset();
        InputActions.Reset();
        DeviceChanged = null;
        Sampling = 0;
        LastUsed = DeviceKind.Keyboard;
        Keyboard = new((int)Key.RightSystem + 1);
        mouseButtons = new(3);
        Mouse = new() { Id = Pointer.MouseId };
        Text = "";
        Wheel = Vector2.Zero;
        Fingers.Clear();
        FingerPool.Clear();
        PluggedIn.Clear();
        KnownDevices.Clear();
        PlugUsualDevices();
    }

    /// <summary>A keyboard and a mouse are there from the start; whoever has none unplugs them.</summary>
    static void PlugUsualDevices()
    {
        Plug(new InputDevice(DeviceKind.Keyboard, "Keyboard"));
        Plug(new InputDevice(DeviceKind.Mouse, "Mouse"));
    }
}
