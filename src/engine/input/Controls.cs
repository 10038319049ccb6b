/*
 * Turns a binding's path into controls that poll live input. Find splits off the device, hands the
 * rest of the name to the lookup for that device, and wraps the resulting delegate with its device
 * kind. Resolving a path reads no input; the delegate asks Input anew on each call, so a control
 * can exist before its device is plugged in. The lookups for mouse, touch and gamepad answer null
 * for a name they don't know, which Find turns into a FormatException.
 */
using System.Numerics;

namespace Keel;

/// <summary>
/// One thing on a device that a binding can name: "&lt;Keyboard&gt;/space", "&lt;Gamepad&gt;/leftStick/up", "*/{Submit}".
/// Reads as a direction, or as an amount from 0 to 1 in x. Null when the device has nothing to say.
/// </summary>
sealed record Control(DeviceKind Device, Func<Vector2?> Read)
{
    /// <summary>What every device offers under a tag.</summary>
    static readonly Dictionary<string, string[]> Tags = new()
    {
        ["{Submit}"] = ["<Keyboard>/enter", "<Gamepad>/buttonSouth"],
        ["{Cancel}"] = ["<Keyboard>/escape", "<Gamepad>/buttonEast"],
        ["{Back}"] = ["<Keyboard>/escape", "<Gamepad>/buttonEast"],
    };

    /// <summary>
    /// The "dpad/up" keys keep their slash because Find cuts a path only once, at the first slash.
    /// </summary>
    static readonly Dictionary<string, PadButton> PadButtons = new()
    {
        ["buttonSouth"] = PadButton.South,
        ["buttonEast"] = PadButton.East,
        ["buttonWest"] = PadButton.West,
        ["buttonNorth"] = PadButton.North,
        ["leftShoulder"] = PadButton.LeftShoulder,
        ["rightShoulder"] = PadButton.RightShoulder,
        ["leftTrigger"] = PadButton.LeftTrigger,
        ["rightTrigger"] = PadButton.RightTrigger,
        ["leftStickPress"] = PadButton.LeftStick,
        ["rightStickPress"] = PadButton.RightStick,
        ["select"] = PadButton.Select,
        ["start"] = PadButton.Start,
        ["dpad/up"] = PadButton.Up,
        ["dpad/down"] = PadButton.Down,
        ["dpad/left"] = PadButton.Left,
        ["dpad/right"] = PadButton.Right,
    };

    /// <summary>All controls that a path means. Devices that a desktop doesn't have give none.</summary>
    public static IEnumerable<Control> Find(string path)
    {
        // "<Gamepad>/leftStick/up" becomes "<Gamepad>" and "leftStick/up".
        var (device, name) = path.Split('/', 2) is [var first, var rest] ? (first, rest) : (path, "");
        if (device == "*") return Tags.GetValueOrDefault(name)?.SelectMany(Find) ?? throw Unknown(path);
        return device switch
        {
            "<Keyboard>" => Keys(name, path),
            "<Mouse>" => [new(DeviceKind.Mouse, MouseControl(name) ?? throw Unknown(path))],
            "<Touchscreen>" => [new(DeviceKind.Touchscreen, TouchControl(name) ?? throw Unknown(path))],
            "<Gamepad>" => [new(DeviceKind.Gamepad, PadControl(name) ?? throw Unknown(path))],
            "<Pen>" or "<Joystick>" => [],
            _ => throw Unknown(path),
        };
    }

    /// <summary>
    /// A plain "shift" yields two controls, leftshift and rightshift, matched without regard to
    /// case. A leading digit gets "Digit" in front, since Enum.TryParse would take "1" as the
    /// numeric value of a key.
    /// </summary>
    static IEnumerable<Control> Keys(string name, string path) => name switch
    {
        "shift" or "ctrl" or "alt" => [.. Keys("left" + name, path), .. Keys("right" + name, path)],
        "anyKey" => [new(DeviceKind.Keyboard, static () => Amount(Input.AnyKeyPressed))],
        _ when Enum.TryParse<Key>(char.IsAsciiDigit(name[0]) ? "Digit" + name : name, ignoreCase: true, out var key) && key != Key.None =>
            [new(DeviceKind.Keyboard, () => Amount(Input.Keyboard.HeldFreely((int)key)))],
        _ => throw Unknown(path),
    };

    static Func<Vector2?>? MouseControl(string name) => name switch
    {
        "position" => static () => Input.Mouse.Position,
        "delta" => static () => Input.Mouse.Delta,
        "scroll" => static () => Input.Wheel,
        "leftButton" => static () => Amount(Input.Held(MouseButton.Left)),
        "rightButton" => static () => Amount(Input.Held(MouseButton.Right)),
        "middleButton" => static () => Amount(Input.Held(MouseButton.Middle)),
        _ => null,
    };

    /// <summary>"touch0" is the first finger on the screen, "touch*" any of them: the last one counts.</summary>
    static Func<Vector2?>? TouchControl(string name)
    {
        // Needs exactly two pieces, as in "touch0/press".
        if (name.Split('/') is not [var slot, var what] || !slot.StartsWith("touch")) return null;
        var any = slot == "touch*";
        // Parsing starts behind the five letters of "touch". The star is no number, so only the
        // flag lets "touch*" pass.
        if (!int.TryParse(slot.AsSpan(5), out var index) && !any) return null;
        // Without a finger, position and delta are null, but press is zero.
        return what switch
        {
            "position" => () => Finger()?.Position,
            "delta" => () => Finger()?.Delta,
            "press" => () => Amount(Finger() is { Down: true }),
            _ => null,
        };

        // The count is checked first because [^1] throws on an empty list.
        Pointer? Finger() => Input.Touches.Count == 0 ? null : any ? Input.Touches[^1] : Input.InSlot(index);
    }

    static Func<Vector2?>? PadControl(string name)
    {
        // The full name is tried first, so "dpad/up" is read as a button and never reaches the
        // split below. Without a gamepad the reader gives null, not zero.
        if (PadButtons.TryGetValue(name, out var button)) return () => Pad() is { } pad ? Amount(pad.Held(button)) : null;
        var half = name.Split('/');
        Func<Vector2?>? whole = half[0] switch
        {
            "leftStick" => static () => Pad()?.LeftStick,
            "rightStick" => static () => Pad()?.RightStick,
            "dpad" => static () => Pad()?.Cross,
            _ => null,
        };
        // A stick at (-0.6, 0.3) reads 0.6 for "left", 0 for "right" and 0.3 for "up".
        return whole is null || half.Length == 1 ? whole : half[1] switch
        {
            "up" => () => Part(whole()?.Y),
            "down" => () => Part(-whole()?.Y),
            "left" => () => Part(-whole()?.X),
            "right" => () => Part(whole()?.X),
            _ => null,
        };

        // The opposite direction is cut to 0; otherwise its length would count as a push, too.
        static Vector2? Part(float? amount) => amount is { } some ? new Vector2(Math.Max(some, 0), 0) : null;
    }

    /// <summary>
    /// Looked up on each read, so bindings follow the player to another gamepad.
    /// </summary>
    static Gamepad? Pad() => Input.Gamepad;
    static Vector2 Amount(bool on) => on ? Vector2.UnitX : Vector2.Zero;
    static FormatException Unknown(string path) => new($"There is no control \"{path}\"");
}
