using System.Numerics;

namespace Keel;

/// <summary>
/// What devices did, in order. The window, tests and scripts write here; every logic frame takes out what belongs to it:
/// a key that went down and up again is down for one frame and comes up in the next.
/// </summary>
public static class DeviceEvents
{
    enum Kind { Key, Text, MouseMove, MouseButton, Wheel, Touch, PadButton, PadAxis, Tilt, Plug, Unplug }

    readonly record struct Event(Kind Kind, int Code = 0, bool Down = false, Vector3 Value = default, object? Subject = null);

    static readonly List<Event> Waiting = [];
    static readonly HashSet<object> Held = [];

    public static void Key(Key key, bool down) => Add(new(Kind.Key, (int)key, down));
    public static void Tap(Key key) { Key(key, true); Key(key, false); }

    /// <summary>Typed characters, as the keyboard layout or input method made them.</summary>
    public static void Text(string typed) => Add(new(Kind.Text, Subject: typed));

    /// <summary>In pixels from the lower left of the window.</summary>
    public static void MouseMove(Vector2 position)
    {
        if (Waiting.Count > 0 && Waiting[^1].Kind == Kind.MouseMove) Waiting.RemoveAt(Waiting.Count - 1);
        Add(new(Kind.MouseMove, Value: new(position, 0)));
    }

    public static void MouseButton(MouseButton button, bool down) => Add(new(Kind.MouseButton, (int)button, down));
    public static void Click(Vector2 position)
    {
        MouseMove(position);
        MouseButton(Keel.MouseButton.Left, true);
        MouseButton(Keel.MouseButton.Left, false);
    }

    /// <summary>In notches; y up is away from the user.</summary>
    public static void Wheel(Vector2 notches) => Add(new(Kind.Wheel, Value: new(notches, 0)));

    public static void TouchDown(int finger, Vector2 position) => Touch(finger, position, PointerPhase.Began);
    public static void TouchMove(int finger, Vector2 position) => Touch(finger, position, PointerPhase.Moved);
    public static void TouchUp(int finger, Vector2 position) => Touch(finger, position, PointerPhase.Ended);

    /// <summary>The system took the finger away: no tap.</summary>
    public static void TouchCancel(int finger, Vector2 position) => Touch(finger, position, PointerPhase.Cancelled);

    public static void Pad(Gamepad pad, PadButton button, bool down) => Add(new(Kind.PadButton, (int)button, down, Subject: pad));

    /// <summary>From -1 to 1, y up; triggers from 0 to 1.</summary>
    public static void Pad(Gamepad pad, PadAxis axis, float value) => Add(new(Kind.PadAxis, (int)axis, Value: new(value, 0, 0), Subject: pad));

    /// <summary>In g.</summary>
    public static void Tilt(Vector3 acceleration) => Add(new(Kind.Tilt, Value: acceleration));

    public static void Plug(InputDevice device) => Add(new(Kind.Plug, Subject: device));
    public static void Unplug(InputDevice device) => Add(new(Kind.Unplug, Subject: device));

    static void Touch(int finger, Vector2 position, PointerPhase phase) => Add(new(Kind.Touch, finger, Value: new(position, (float)phase)));
    static void Add(Event one) => Waiting.Add(one);

    /// <summary>Hands this frame's events over; what has to wait keeps its place, and all later events of its source wait, too.</summary>
    internal static void Deliver()
    {
        if (Waiting.Count == 0) return;
        Held.Clear();
        var kept = 0;
        for (var i = 0; i < Waiting.Count; i++)
        {
            var one = Waiting[i];
            if (Held.Count > 0 && Held.Contains(Source(one)) || !Apply(one))
            {
                Held.Add(Source(one));
                Waiting[kept++] = one;
            }
        }
        Waiting.RemoveRange(kept, Waiting.Count - kept);
    }

    /// <summary>A key or finger by itself, but a mouse or gamepad as a whole: where it clicked must not change.</summary>
    static object Source(in Event one) => one.Kind switch
    {
        Kind.Key or Kind.Touch => (one.Kind, one.Code),
        Kind.MouseMove or Kind.MouseButton => Kind.MouseMove,
        _ => one.Subject ?? one.Kind,
    };

    static bool Apply(in Event one)
    {
        var flat = new Vector2(one.Value.X, one.Value.Y);
        if (one.Down || one.Kind == Kind.Touch) Input.LastUsed = DeviceOf(one.Kind);
        switch (one.Kind)
        {
            case Kind.Key: return Input.Keyboard.Turn(one.Code, one.Down);
            case Kind.MouseButton: return Input.TurnMouse(one.Code, one.Down);
            case Kind.PadButton: return ((Gamepad)one.Subject!).Turn((PadButton)one.Code, one.Down);
            case Kind.Touch: return Input.Touch(one.Code, flat, (PointerPhase)one.Value.Z);
            case Kind.MouseMove: return Input.Mouse.Move(flat);
            case Kind.Wheel: Input.Wheel += flat; break;
            case Kind.PadAxis: ((Gamepad)one.Subject!).Move((PadAxis)one.Code, one.Value.X); break;
            case Kind.Text: Input.Text += (string)one.Subject!; break;
            case Kind.Tilt: Input.Tilt(one.Value); break;
            case Kind.Plug: Input.Plug((InputDevice)one.Subject!); break;
            case Kind.Unplug: Input.Unplug((InputDevice)one.Subject!); break;
        }
        return true;
    }

    static DeviceKind DeviceOf(Kind kind) => kind switch
    {
        Kind.Key => DeviceKind.Keyboard,
        Kind.PadButton => DeviceKind.Gamepad,
        Kind.Touch => DeviceKind.Touchscreen,
        _ => DeviceKind.Mouse,
    };

    internal static void Reset() => Waiting.Clear();
}
