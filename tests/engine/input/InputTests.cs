/*
 * Checks how raw device events become the state that a game reads once per frame. Events wait
 * until Step. Changes that would hide one another, such as down and up of one key, are spread over
 * several frames, while text and wheel movement are gathered into one. The tests queue their
 * events first and then mostly use Frames to note what successive frames show.
 */
namespace Keel.Tests;

public class InputTests : EngineTest
{
    [Fact]
    public void A_tap_between_two_frames_is_down_for_one_frame_and_up_in_the_next()
    {
        // Two taps are four changes, so they fill four frames and the fifth is at rest.
        DeviceEvents.Tap(Key.Space);
        DeviceEvents.Tap(Key.Space);

        Assert.Equal(["down", "up", "down", "up", "rest"], Frames(5, () =>
            Input.Pressed(Key.Space) ? "down" : Input.Released(Key.Space) ? "up" : Input.Held(Key.Space) ? "held" : "rest"));
    }

    [Fact]
    public void A_held_key_is_pressed_once_even_when_the_system_repeats_it()
    {
        DeviceEvents.Key(Key.W, true);
        // The second down stands for the system's key repeat and must not count as a new press.
        DeviceEvents.Key(Key.W, true);
        Assert.Equal([true, false, false], Frames(3, () => Input.Pressed(Key.W)));
        Assert.True(Input.Held(Key.W));
    }

    [Fact]
    public void A_click_is_released_where_it_was_made_although_the_mouse_went_on()
    {
        DeviceEvents.Click(new(100, 50));
        DeviceEvents.MouseMove(new(900, 700));

        var seen = Frames(3, () => (Input.Mouse.Phase, Input.Mouse.Position.X));

        // The move waits behind the release, so the click ends at 100 and only the third frame
        // shows 900.
        Assert.Equal([(PointerPhase.Began, 100), (PointerPhase.Ended, 100), (PointerPhase.Hovering, 900)], seen);
    }

    [Fact]
    public void Fingers_have_phases_and_leave_the_list_after_they_were_lifted()
    {
        DeviceEvents.TouchDown(3, new(10, 10));
        DeviceEvents.TouchUp(3, new(10, 10));
        // The same finger number comes down again before any frame has run; its second touch must
        // begin only after the first was seen to end.
        DeviceEvents.TouchDown(3, new(40, 10));
        DeviceEvents.TouchMove(3, new(60, 10));

        var seen = Frames(4, () => (Input.Touches.FirstOrDefault()?.Phase, Input.Touches.FirstOrDefault()?.Position.X));

        Assert.Equal([(PointerPhase.Began, 10), (PointerPhase.Ended, 10), (PointerPhase.Began, 40), (PointerPhase.Moved, 60)], seen);
        DeviceEvents.TouchCancel(3, new(60, 10));
        // The cancelled finger is shown for one frame; then the list is empty and the ?. gives
        // null.
        Assert.Equal([PointerPhase.Cancelled, null], Frames(2, () => Input.Touches.FirstOrDefault()?.Phase));
    }

    [Fact]
    public void Devices_come_and_go()
    {
        var changes = new List<string>();
        Input.DeviceChanged += (device, change) => changes.Add($"{device} {change}");
        var pad = new Gamepad("Pad");

        DeviceEvents.Plug(pad);
        Step();
        Assert.Same(pad, Input.Gamepad);
        // Out and in again within one frame: both changes must still be told. Since it is the same
        // object, it is reconnected and not added.
        DeviceEvents.Unplug(pad);
        DeviceEvents.Plug(pad);
        Step();

        Assert.Equal(["Pad Added", "Pad Disconnected", "Pad Reconnected"], changes);
    }

    [Fact]
    public void The_gamepad_in_the_hands_of_the_player_counts_and_lets_go_when_it_is_pulled_out()
    {
        var (pad, idle) = (new Gamepad("Pad"), new Gamepad("Idle"));
        DeviceEvents.Plug(pad);
        DeviceEvents.Plug(idle);
        // The idle pad was plugged in last and moves a little, yet neither may make it the current
        // one.
        DeviceEvents.Pad(idle, PadAxis.LeftX, 0.1f);   // sticks wander
        DeviceEvents.Pad(pad, PadButton.South, true);
        DeviceEvents.Pad(pad, PadAxis.LeftX, 1);
        Step();
        Assert.Same(pad, Input.Gamepad);

        DeviceEvents.Unplug(pad);
        Step();
        Assert.Same(idle, Input.Gamepad);
        // No release was sent for South or the stick, so the unplugging itself must have cleared
        // them.
        DeviceEvents.Plug(pad);
        Step();
        Assert.False(pad.Held(PadButton.South));
        Assert.Equal(Vector2.Zero, pad.LeftStick);
    }

    [Fact]
    public void A_phone_can_be_tilted_once_it_has_an_accelerometer()
    {
        // A tilt without the device is dropped and doesn't create one.
        DeviceEvents.Tilt(new(0.5f, 0, -0.8f));
        Step();
        Assert.Null(Input.Accelerometer);
        DeviceEvents.Plug(new Accelerometer());
        DeviceEvents.Tilt(new(0.5f, 0, -0.8f));
        Step();
        Assert.Equal(new Vector3(0.5f, 0, -0.8f), Input.Accelerometer!.Acceleration);
    }

    [Fact]
    public void Typed_text_and_wheel_belong_to_one_frame()
    {
        DeviceEvents.Text("鲨");
        DeviceEvents.Text("鱼");
        DeviceEvents.Wheel(new(0, 1));
        DeviceEvents.Wheel(new(0, 2));
        // The wheel adds up, 1 + 2 = 3, and both values are gone in the next frame.
        Assert.Equal([("鲨鱼", 3), ("", 0)], Frames(2, () => (Input.Text, Input.Wheel.Y)));
    }

    /// <summary>
    /// Steps before it looks, so the first entry shows the frame that takes in the events queued
    /// before the call. A later call goes on from the frame where the last one stopped.
    /// </summary>
    static T[] Frames<T>(int count, Func<T> look)
    {
        var seen = new T[count];
        for (var i = 0; i < count; i++)
        {
            Step();
            seen[i] = look();
        }
        return seen;
    }
}
