/*
 * Translates SDL events into the engine's device events. The window's loop passes events to Take,
 * which picks a handler by type and ignores the rest, and calls OfferTyping after them to switch
 * text input on or off. Positions leave here in pixels counted from the bottom left, while SDL
 * counts from the top. Two pieces of state last between events: the open gamepads, and the time
 * each key was last pressed.
 */
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Brinefang.Desktop;

/// <summary>Tells the engine what keyboard, mouse, touchscreen and gamepads did.</summary>
sealed unsafe class Devices(SDL_Window* window)
{
    const float TriggerPressed = 0.5f;   // of its way

    /// <summary>Nanoseconds. X takes a key that is let go and pressed at once for one that repeats; but none repeats so soon.</summary>
    const ulong NoRepeatYet = 100_000_000;

    /// <summary>In the order of SDL; the game has no use for the maker's own button.</summary>
    static readonly PadButton?[] PadButtons =
    [
        PadButton.South, PadButton.East, PadButton.West, PadButton.North, PadButton.Select, null, PadButton.Start, PadButton.LeftStick,
        PadButton.RightStick, PadButton.LeftShoulder, PadButton.RightShoulder, PadButton.Up, PadButton.Down, PadButton.Left, PadButton.Right,
    ];

    /// <summary>
    /// Holds the gamepads that were opened and not yet removed. The same Gamepad object goes along
    /// with all events of its device.
    /// </summary>
    readonly Dictionary<SDL_JoystickID, Gamepad> pads = [];
    /// <summary>
    /// Nanoseconds, indexed by key. RightSystem sets the length, so a key defined with a higher
    /// number would fall outside.
    /// </summary>
    readonly ulong[] pressedAt = new ulong[(int)Key.RightSystem + 1];

    public void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            // The scancode is cast as it is: the numbers of Key have to be those of SDL.
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP: TakeKey((Key)e.key.scancode, e.key); break;
            case SDL_EVENT_TEXT_INPUT: DeviceEvents.Text(e.text.GetText() ?? ""); break;
            case SDL_EVENT_MOUSE_MOTION: DeviceEvents.MouseMove(Place(e.motion.x, e.motion.y)); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP: TakeButton(e.button); break;
            case SDL_EVENT_MOUSE_WHEEL: DeviceEvents.Wheel(new(e.wheel.x, e.wheel.y)); break;
            case SDL_EVENT_FINGER_DOWN: DeviceEvents.TouchDown((int)e.tfinger.fingerID, Place(e.tfinger)); break;
            case SDL_EVENT_FINGER_MOTION: DeviceEvents.TouchMove((int)e.tfinger.fingerID, Place(e.tfinger)); break;
            case SDL_EVENT_FINGER_UP: DeviceEvents.TouchUp((int)e.tfinger.fingerID, Place(e.tfinger)); break;
            case SDL_EVENT_FINGER_CANCELED: DeviceEvents.TouchCancel((int)e.tfinger.fingerID, Place(e.tfinger)); break;
            case SDL_EVENT_GAMEPAD_ADDED: Plug(e.gdevice.which); break;
            case SDL_EVENT_GAMEPAD_REMOVED: Unplug(e.gdevice.which); break;
            case SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EVENT_GAMEPAD_BUTTON_UP: TakePadButton(e.gbutton); break;
            case SDL_EVENT_GAMEPAD_AXIS_MOTION: TakeAxis(e.gaxis); break;
        }
    }

    /// <summary>Input methods, such as those for Chinese, take keys for themselves: only while a text is typed.</summary>
    public void OfferTyping()
    {
        var field = UiInput.Typing;
        // Goes on just when typing begins or ends, so the place for the input method is set once
        // per start.
        if (SDL_TextInputActive(window) == (field ? true : false)) return;
        if (!field) { SDL_StopTextInput(window); return; }
        var corner = field.Object.GetInParents<UiCanvas>()!.ToScreen(field.Rect.Transform.PointToWorld(new(field.Rect.Corner, 0)));
        // From pixels above the bottom to window units below the top: with density 2 and a screen
        // 1440 high, (200, 400) becomes (100, 520).
        var below = new SDL_Rect { x = (int)(corner.X / Density), y = (int)((Device.ScreenSize.Y - corner.Y) / Density), w = 1, h = 1 };
        SDL_SetTextInputArea(window, &below, 0);
        SDL_StartTextInput(window);
    }

    /// <summary>Pixels in a unit of the window.</summary>
    float Density => SDL_GetWindowPixelDensity(window);

    /// <summary>
    /// With density 2 and a screen 1440 high, (100, 50) in the window becomes (200, 1340).
    /// </summary>
    Vector2 Place(float x, float y) => new(x * Density, Device.ScreenSize.Y - y * Density);

    /// <summary>
    /// SDL gives fingers as fractions of the window, so the size in pixels is the whole scale and
    /// the density has no part in it.
    /// </summary>
    static Vector2 Place(in SDL_TouchFingerEvent finger) => new Vector2(finger.x, 1 - finger.y) * Device.ScreenSize;

    void TakeKey(Key key, in SDL_KeyboardEvent e)
    {
        // Keys that the engine doesn't define must stop here, before they index the array.
        if (key == Key.None || !Enum.IsDefined(key)) return;
        // A repeat 50 ms after the press is taken for a second press: the engine gets a release,
        // then a press. A repeat after 500 ms sends nothing.
        var again = e.repeat && e.timestamp - pressedAt[(int)key] < NoRepeatYet;
        if (again) DeviceEvents.Key(key, false);
        if (again || !e.repeat) DeviceEvents.Key(key, e.down);
        if (e.down && !e.repeat) pressedAt[(int)key] = e.timestamp;
    }

    static void TakeButton(in SDL_MouseButtonEvent e)
    {
        switch (e.Button)
        {
            case SDLButton.SDL_BUTTON_LEFT: DeviceEvents.MouseButton(MouseButton.Left, e.down); break;
            case SDLButton.SDL_BUTTON_RIGHT: DeviceEvents.MouseButton(MouseButton.Right, e.down); break;
            case SDLButton.SDL_BUTTON_MIDDLE: DeviceEvents.MouseButton(MouseButton.Middle, e.down); break;
        }
    }

    void Plug(SDL_JoystickID id)
    {
        // SDL sends no button or axis events for a gamepad that isn't open. One that fails to open
        // never enters the dictionary, so its removal is ignored, too.
        var device = SDL_OpenGamepad(id);
        if (device is null) { Log.Warning($"A gamepad doesn't answer: {SDL_GetError()}"); return; }
        DeviceEvents.Plug(pads[id] = new Gamepad(SDL_GetGamepadName(device) ?? "Gamepad"));
    }

    void Unplug(SDL_JoystickID id)
    {
        if (!pads.Remove(id, out var pad)) return;
        DeviceEvents.Unplug(pad);
        SDL_CloseGamepad(SDL_GetGamepadFromID(id));
    }

    void TakePadButton(in SDL_GamepadButtonEvent e)
    {
        // Both the empty place in the table and a number beyond its end give null, and the button
        // is dropped.
        if (pads.TryGetValue(e.which, out var pad) && PadButtons.ElementAtOrDefault(e.button) is { } button) DeviceEvents.Pad(pad, button, e.down);
    }

    /// <summary>Triggers are buttons, too.</summary>
    void TakeAxis(in SDL_GamepadAxisEvent e)
    {
        if (!pads.TryGetValue(e.which, out var pad)) return;
        // A short reaches from -32768 to 32767, so the lowest value would come out just below -1
        // without the limit.
        var (axis, value) = ((PadAxis)e.axis, Math.Max(e.value / (float)short.MaxValue, -1));
        // SDL counts a stick pushed down as positive; the engine gets up as positive.
        DeviceEvents.Pad(pad, axis, axis is PadAxis.LeftY or PadAxis.RightY ? -value : value);
        // Sent with every movement of the trigger, not just when it crosses the threshold: 16384
        // gives a little over 0.5 and is pressed, 16383 is not.
        if (axis == PadAxis.LeftTrigger) DeviceEvents.Pad(pad, PadButton.LeftTrigger, value > TriggerPressed);
        if (axis == PadAxis.RightTrigger) DeviceEvents.Pad(pad, PadButton.RightTrigger, value > TriggerPressed);
    }
}
