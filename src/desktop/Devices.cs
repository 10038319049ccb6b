using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Tells the engine what keyboard, mouse and gamepads did.</summary>
sealed class Devices : IDisposable
{
    const int MostPads = 4;

    static readonly (GamepadButton Theirs, PadButton Ours)[] PadButtons =
    [
        (GamepadButton.RightFaceDown, PadButton.South), (GamepadButton.RightFaceRight, PadButton.East),
        (GamepadButton.RightFaceLeft, PadButton.West), (GamepadButton.RightFaceUp, PadButton.North),
        (GamepadButton.LeftTrigger1, PadButton.LeftShoulder), (GamepadButton.RightTrigger1, PadButton.RightShoulder),
        (GamepadButton.LeftTrigger2, PadButton.LeftTrigger), (GamepadButton.RightTrigger2, PadButton.RightTrigger),
        (GamepadButton.MiddleLeft, PadButton.Select), (GamepadButton.MiddleRight, PadButton.Start),
        (GamepadButton.LeftThumb, PadButton.LeftStick), (GamepadButton.RightThumb, PadButton.RightStick),
        (GamepadButton.LeftFaceUp, PadButton.Up), (GamepadButton.LeftFaceDown, PadButton.Down),
        (GamepadButton.LeftFaceLeft, PadButton.Left), (GamepadButton.LeftFaceRight, PadButton.Right),
    ];

    readonly HashSet<KeyboardKey> held = [];
    readonly bool[] buttons = new bool[3];
    readonly int[] releases = new int[3];   // that the engine knows of
    readonly QuickClicks clicks = new();
    readonly Pad?[] pads = new Pad?[MostPads];
    Vector2 mouse;

    sealed class Pad(string name)
    {
        public readonly Gamepad device = new(name);
        public readonly bool[] buttons = new bool[PadButtons.Length];
        public readonly float[] axes = new float[6];
    }

    /// <summary>To be called after each time that the window took in its events.</summary>
    public void Read()
    {
        ReadKeys();
        ReadMouse();
        for (var i = 0; i < MostPads; i++) ReadPad(i);
    }

    /// <summary>In place of `Read` while everything that is pressed is meant for other programs.</summary>
    public void LookAway()
    {
        clicks.Read();
        for (var i = 0; i < releases.Length; i++) releases[i] = clicks.Released((Keel.MouseButton)i);
    }

    public void Dispose() => clicks.Dispose();

    /// <summary>Presses come from a queue, so none is too short to be seen.</summary>
    void ReadKeys()
    {
        for (var key = (KeyboardKey)Raylib.GetKeyPressed(); key != KeyboardKey.Null; key = (KeyboardKey)Raylib.GetKeyPressed())
        {
            if (!Enum.IsDefined((Key)key)) continue;
            if (!held.Add(key)) DeviceEvents.Key((Key)key, false);   // came up and went down since the last time
            DeviceEvents.Key((Key)key, true);
        }
        foreach (var key in held)
            if (!Raylib.IsKeyDown(key)) DeviceEvents.Key((Key)key, false);
        held.RemoveWhere(static key => !Raylib.IsKeyDown(key));
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            DeviceEvents.Text(char.ConvertFromUtf32(letter));
    }

    void ReadMouse()
    {
        var scale = new Vector2((float)Raylib.GetRenderWidth() / Raylib.GetScreenWidth(), (float)Raylib.GetRenderHeight() / Raylib.GetScreenHeight());
        var position = Raylib.GetMousePosition() * scale;
        if (position != mouse)
        {
            mouse = position;
            DeviceEvents.MouseMove(position with { Y = Raylib.GetRenderHeight() - position.Y });
        }
        for (var i = 0; i < buttons.Length; i++) ReadButton(i, (Keel.MouseButton)i);
        clicks.Read();   // after the window: what is counted here it knows the next time
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) DeviceEvents.Wheel(wheel);
    }

    void ReadButton(int i, Keel.MouseButton button)
    {
        if (Raylib.IsMouseButtonDown((Raylib_cs.MouseButton)i) != buttons[i])
        {
            DeviceEvents.MouseButton(button, buttons[i] = !buttons[i]);
            if (!buttons[i]) releases[i]++;
        }
        else if (!buttons[i] && releases[i] < clicks.Released(button))
        {
            releases[i] = clicks.Released(button);
            if (!Raylib.IsCursorOnScreen()) return;
            DeviceEvents.MouseButton(button, true);
            DeviceEvents.MouseButton(button, false);
        }
    }

    void ReadPad(int number)
    {
        if (!Raylib.IsGamepadAvailable(number))
        {
            if (pads[number] is { } gone) DeviceEvents.Unplug(gone.device);
            pads[number] = null;
            return;
        }
        if (pads[number] is not { } pad)
        {
            pads[number] = pad = new Pad(Raylib.GetGamepadName_(number));
            DeviceEvents.Plug(pad.device);
        }
        for (var i = 0; i < PadButtons.Length; i++)
        {
            if (Raylib.IsGamepadButtonDown(number, PadButtons[i].Theirs) == pad.buttons[i]) continue;
            DeviceEvents.Pad(pad.device, PadButtons[i].Ours, pad.buttons[i] = !pad.buttons[i]);
        }
        for (var i = 0; i < pad.axes.Length; i++)
        {
            var value = Raylib.GetGamepadAxisMovement(number, (GamepadAxis)i);
            if ((PadAxis)i is PadAxis.LeftY or PadAxis.RightY) value = -value;
            if ((PadAxis)i is PadAxis.LeftTrigger or PadAxis.RightTrigger) value = (value + 1) / 2;
            if (value == pad.axes[i]) continue;
            DeviceEvents.Pad(pad.device, (PadAxis)i, pad.axes[i] = value);
        }
    }
}
