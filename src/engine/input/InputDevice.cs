using System.Numerics;

namespace Keel;

public enum DeviceKind { Keyboard, Mouse, Touchscreen, Gamepad, Accelerometer }
public enum DeviceChange { Added, Disconnected, Reconnected }

/// <summary>A keyboard, a mouse, a gamepad... that is or was plugged in.</summary>
public class InputDevice(DeviceKind kind, string name)
{
    public DeviceKind Kind { get; } = kind;

    /// <summary>As its maker calls it.</summary>
    public string Name { get; } = name;
    public bool Connected { get; internal set; }
    public override string ToString() => Name;
}

/// <summary>Two sticks, two triggers and sixteen buttons.</summary>
public sealed class Gamepad(string name) : InputDevice(DeviceKind.Gamepad, name)
{
    const float DeadZone = 0.125f, FullZone = 0.925f;   // of a stick's way

    readonly float[] axes = new float[6];
    Switches buttons = new(16);

    /// <summary>From -1 to 1, y up; 0 while the stick rests.</summary>
    public Vector2 LeftStick => Stick(PadAxis.LeftX);
    public Vector2 RightStick => Stick(PadAxis.RightX);
    public Vector2 Cross => Input.Direction(Held(PadButton.Up), Held(PadButton.Down), Held(PadButton.Left), Held(PadButton.Right));

    /// <summary>From 0 to 1.</summary>
    public float LeftTrigger => axes[(int)PadAxis.LeftTrigger];
    public float RightTrigger => axes[(int)PadAxis.RightTrigger];

    public bool Held(PadButton button) => buttons.Held((int)button);
    public bool Pressed(PadButton button) => buttons.Pressed((int)button);
    public bool Released(PadButton button) => buttons.Released((int)button);

    internal void Move(PadAxis axis, float value)
    {
        axes[(int)axis] = value;
        if (MathF.Abs(value) > 0.5f) Input.TakeUp(this);
    }

    /// <summary>False when it has changed in this frame already.</summary>
    internal bool Turn(PadButton button, bool down)
    {
        if (down) Input.TakeUp(this);
        return buttons.Turn((int)button, down);
    }

    /// <summary>It is gone; when it comes back, nothing is pressed.</summary>
    internal void LetGo()
    {
        Array.Clear(axes);
        buttons = new(16);
    }

    Vector2 Stick(PadAxis x)
    {
        var way = new Vector2(axes[(int)x], axes[(int)x + 1]);
        var length = way.Length();
        return length <= DeadZone ? Vector2.Zero : way / length * Math.Min((length - DeadZone) / (FullZone - DeadZone), 1);
    }
}

/// <summary>The pull on the device in g, in its own axes: lying flat with the screen up it reads (0, 0, -1).</summary>
public sealed class Accelerometer(string name = "Accelerometer") : InputDevice(DeviceKind.Accelerometer, name)
{
    public bool Enabled { get; set; }
    public Vector3 Acceleration { get; internal set; }
}
