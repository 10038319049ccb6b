using System.Collections;

namespace Brinefang;

/// <summary>
/// Knows controllers by the names that they give themselves, and their sticks and buttons by logical names
/// ("AXIS_LEFT_STICK_HORZ", "BUTTON_A"), for menus that ask for those.
/// </summary>
public partial class VelkControllerMapper : Component
{
    public enum ControllerMaps { NONE = -1, AMAZON, X360, IOS, ANDROID_GENERIC, SHIELD, TVOS, MAX }

    const float ControllerStickThreshold = 0.5f;
    const float SecondsBetweenPolls = 2;
    const string FingerprintSensor = "uinput-fpc";

    /// <summary>Paths of the files that say what a kind of controller calls its sticks and buttons, in the order of `ControllerMaps`.</summary>
    public string[] m_platformMappings = [];

    Dictionary<string, string> m_controllerDictionary = [];
    ControllerMaps m_currentlyLoadedControllerMap = ControllerMaps.NONE;

    [PerSession] public static partial VelkControllerMapper Instance { get; private set; }

    /// <summary>One of a make that we know.</summary>
    public bool ControllerConnected { get; private set; }

    /// <summary>A remote, or any other controller.</summary>
    public bool RemoteConnected { get; private set; }

    /// <summary>The loaded file has the cross as axes.</summary>
    public bool DpadAsAxis { get; private set; }

    public static bool HasJoypadConnected() => !PlatformUtils.Instance.IsAndroidPC
        && (PlatformUtils.Instance.IsConsole || (Instance && (Instance.RemoteConnected || Instance.ControllerConnected)));

    public static float GetAxis(string name) => Named(name) is { } control ? ControllerInputs.Axis(control) : 0;
    public static float GetAxisInverted(string name) => -GetAxis(name);
    public static float GetAxisRaw(string name) => GetAxis(name);
    public static bool GetButton(string name) => Button(name) is { } button && Input.Gamepad!.Held(button);
    public static bool GetButtonDown(string name) => Button(name) is { } button && Input.Gamepad!.Pressed(button);
    public static bool GetButtonUp(string name) => Button(name) is { } button && Input.Gamepad!.Released(button);

    public static bool GetDPadLeft() => Furthest("HORZ", -1) || Input.Pressed(Key.LeftArrow);
    public static bool GetDPadRight() => Furthest("HORZ", 1) || Input.Pressed(Key.RightArrow);
    public static bool GetDPadDown() => Furthest("VERT", -1) || Input.Pressed(Key.DownArrow);
    public static bool GetDPadUp() => Furthest("VERT", 1) || Input.Pressed(Key.UpArrow);

    /// <summary>The cross as a direction, x to the right and y up.</summary>
    public static Vector2 GetDPadAxis()
    {
        if (Instance && Instance.DpadAsAxis) return new(GetAxis("AXIS_DPAD_HORZ"), GetAxis("AXIS_DPAD_VERT"));
        return GetButton("BUTTON_DPAD_UP") ? Vector2.UnitY
            : GetButton("BUTTON_DPAD_DOWN") ? -Vector2.UnitY
            : GetButton("BUTTON_DPAD_LEFT") ? -Vector2.UnitX
            : GetButton("BUTTON_DPAD_RIGHT") ? Vector2.UnitX : Vector2.Zero;
    }

    public void Load(ControllerMaps map)
    {
        if (map == m_currentlyLoadedControllerMap) return;
        m_currentlyLoadedControllerMap = map;
        m_controllerDictionary = ControllerInputs.ReadNames(Content.Text(m_platformMappings[(int)map]) ?? "");
        DpadAsAxis = m_controllerDictionary.ContainsKey("AXIS_DPAD_HORZ") || m_controllerDictionary.ContainsKey("AXIS_DPAD_VERT");
    }

    protected override void OnCreate()
    {
        if (Instance)
        {
            Destroy(Object);
            return;
        }
        Instance = this;
        Run(CheckForControllers());
    }

    IEnumerator CheckForControllers()
    {
        var pause = Wait.Seconds(SecondsBetweenPolls);
        while (true)
        {
            Poll();
            yield return pause;
        }
    }

    /// <summary>A controller counts from when it comes while there is none, until all are gone; then the remote stands in for one poll.</summary>
    void Poll()
    {
        if (!Input.Has(DeviceKind.Gamepad))
        {
            if (!ControllerConnected) RemoteConnected = false;
            else if (!RemoteConnected) TakeRemote();
            ControllerConnected = false;
            return;
        }
        if (ControllerConnected || RemoteConnected) return;
        foreach (var device in Input.Devices)
            if (device.Kind == DeviceKind.Gamepad && !device.Name.Equals(FingerprintSensor, StringComparison.OrdinalIgnoreCase)) Recognise(device.Name);
    }

    void Recognise(string name)
    {
        var isAmazon = name.Contains("Thunder") || name.Contains("Amazon Fire Game Controller");
        if (!isAmazon && !name.Contains("NVIDIA"))
        {
            TakeRemote();
            return;
        }
        Load(isAmazon ? ControllerMaps.AMAZON : ControllerMaps.SHIELD);
        ControllerConnected = true;
    }

    void TakeRemote()
    {
        RemoteConnected = true;
        Load(ControllerMaps.ANDROID_GENERIC);
    }

    static string? Named(string name) => Instance ? Instance.m_controllerDictionary.GetValueOrDefault(name) : null;
    static PadButton? Button(string name) =>
        Input.Gamepad is not null && Enum.TryParse<PadButton>(Named(name), out var button) ? button : null;

    static bool Furthest(string direction, int sign) =>
        GetAxis("AXIS_DPAD_" + direction) * sign > ControllerStickThreshold || GetAxis("AXIS_LEFT_STICK_" + direction) * sign > ControllerStickThreshold;
}
