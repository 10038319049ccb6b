namespace Brinefang;

// Which devices are there, and tilting, which needs one that most don't have.
public partial class InputManager
{
    readonly TiltSteering tilt = new();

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
