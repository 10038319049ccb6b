/*
 * Feeds device events to the input manager and checks the direction and boost that come out. The
 * constructor builds the manager and an on-screen joystick under a canvas, and tests then queue
 * events and call Expect, which steps one frame before it reads. Keys, gamepad, mouse, fingers and
 * tilt all end in the same two answers, so the tests also settle which device wins and what is let
 * go when one disappears. Directions have y pointing up and, for keys and joystick, length 1.
 */
namespace Brinefang.Tests;

/// <summary>What each device does to the shark. The joystick fills the whole window of 1280 × 720.</summary>
public sealed class InputTests : EngineTest
{
    /// <summary>
    /// Exists from the start but is not connected until a test plugs it in.
    /// </summary>
    readonly Gamepad pad = new("Pad");
    readonly InputManager controls;
    readonly MobileInput joystick;

    public InputTests()
    {
        // The profile is set before the manager and joystick are created, so they start out on a
        // phone.
        Device.Profile = DeviceProfile.Known.First(static profile => profile.IsPhone);
        controls = new SceneObject("Controls").Add<InputManager>();
        var canvas = new SceneObject("Canvas");
        canvas.Add<UiCanvas>();
        canvas.Add<UiInput>();
        joystick = Content.Load<SceneObject>("UIPrefabs/HUD/Joystick")!.Instantiate(canvas).Get<MobileInput>()!;
        Step();
    }

    static void Press(Key key) => DeviceEvents.Key(key, true);
    static void Release(Key key) => DeviceEvents.Key(key, false);

    void Expect(float x, float y, bool boosts = false)
    {
        // Events take effect with the next frame, so the step comes before the reading. Everything
        // sent since the last call is judged together.
        Step();
        Assert.Equal(x, controls.GetMoveDirection().X, 0.001f);
        Assert.Equal(y, controls.GetMoveDirection().Y, 0.001f);
        Assert.Equal(boosts, controls.IsBoosting());
    }

    [Fact]
    public void Keys_steer_in_eight_directions_and_shift_boosts()
    {
        Press(Key.W);
        Expect(0, 1);
        Press(Key.RightArrow);
        Press(Key.RightShift);
        // Up and right together would have length 1.414; scaled back to 1, each part is 0.7071.
        Expect(0.7071f, 0.7071f, boosts: true);
        // Left and right cancel out while both are held, so W alone is left.
        Press(Key.A);      // against the arrow
        Release(Key.RightShift);
        Expect(0, 1);
        Release(Key.W);
        Expect(0, 0);
    }

    [Fact]
    public void A_stick_steers_as_far_as_it_is_moved_until_the_gamepad_is_gone()
    {
        DeviceEvents.Plug(pad);
        // A raw 0.525 is expected to come out as 0.5, so the stick's reading is rescaled and not
        // passed on unchanged.
        DeviceEvents.Pad(pad, PadAxis.LeftX, -0.525f);
        DeviceEvents.Pad(pad, PadButton.South, true);
        Expect(-0.5f, 0, boosts: true);
        Assert.True(controls.mHasGamePadConnected);

        // Neither the stick nor the button is let go by an event of its own; unplugging must clear
        // both.
        DeviceEvents.Unplug(pad);
        Expect(0, 0);
        Assert.False(controls.mHasGamePadConnected);
    }

    /// <summary>The map, and long lists, would move on by themselves.</summary>
    [Fact]
    public void A_gamepad_that_goes_with_its_cross_held_lets_go_of_it()
    {
        DeviceEvents.Plug(pad);
        DeviceEvents.Pad(pad, PadButton.Up, true);
        Step();
        Assert.True(controls.IsUINavigateUp());
        DeviceEvents.Unplug(pad);
        Step();
        Assert.False(controls.IsUINavigateUp());
    }

    [Fact]
    public void The_mouse_is_a_finger_on_the_joystick_and_its_right_button_boosts()
    {
        DeviceEvents.MouseMove(new(400, 300));
        // The press sets the middle of the joystick at (400, 300), and later positions are
        // measured from there.
        DeviceEvents.MouseButton(MouseButton.Left, true);
        Expect(0, 0);
        DeviceEvents.MouseMove(new(401, 300));   // one pixel is enough
        Expect(1, 0);
        // The way from the middle is (-30, 40) with length 50, which gives -0.6 and 0.8. The
        // distance has no influence on the strength.
        DeviceEvents.MouseMove(new(370, 340));
        Expect(-0.6f, 0.8f);
        DeviceEvents.MouseMove(new(700, 300));
        DeviceEvents.MouseButton(MouseButton.Right, true);
        Expect(1, 0, boosts: true);

        Press(Key.DownArrow);          // keys come first
        Expect(0, -1, boosts: true);
        // The left button was held all along, so the joystick takes over again as soon as the key
        // is gone.
        Release(Key.DownArrow);
        Expect(1, 0, boosts: true);

        DeviceEvents.MouseButton(MouseButton.Left, false);
        // The right button is still down, so the boost outlasts the steering.
        Expect(0, 0, boosts: true);
    }

    /// <summary>Who presses while a run is being prepared steers as soon as it begins.</summary>
    [Fact]
    public void A_button_that_is_held_already_steers_from_where_the_pointer_is()
    {
        joystick.Object.SetActive(false);
        DeviceEvents.MouseMove(new(400, 300));
        DeviceEvents.MouseButton(MouseButton.Left, true);
        Step();
        // The joystick missed the press itself and takes the pointer's place at this moment as its
        // middle; the move of 50 pixels up then counts as straight up.
        joystick.Object.SetActive(true);
        Expect(0, 0);
        DeviceEvents.MouseMove(new(400, 350));
        Expect(0, 1);
        DeviceEvents.MouseButton(MouseButton.Left, false);
        Expect(0, 0);
    }

    [Fact]
    public void A_second_finger_boosts_and_stays_when_the_first_one_goes()
    {
        DeviceEvents.TouchDown(0, new(200, 200));
        // The frame lets the joystick see the finger at its starting point before it moves, so the
        // way is 60 pixels up.
        Step();
        DeviceEvents.TouchMove(0, new(200, 260));
        DeviceEvents.TouchDown(1, new(900, 100));
        DeviceEvents.TouchDown(2, new(1000, 100));   // one too many
        Expect(0, 1, boosts: true);

        // The second finger does not inherit the steering; it goes on boosting.
        DeviceEvents.TouchUp(0, new(200, 260));
        Expect(0, 0, boosts: true);
        // The third finger is still down but was never taken on, so the boost ends here.
        DeviceEvents.TouchUp(1, new(900, 100));
        Expect(0, 0);
    }

    [Fact]
    public void A_finger_takes_over_from_the_mouse()
    {
        DeviceEvents.MouseMove(new(400, 300));
        DeviceEvents.MouseButton(MouseButton.Left, true);
        Step();
        DeviceEvents.MouseMove(new(500, 300));
        Expect(1, 0);
        DeviceEvents.TouchDown(0, new(200, 200));
        DeviceEvents.MouseButton(MouseButton.Left, false);   // nobody looks at the mouse now
        Step();
        // The mouse had been steering to the right; if it were still followed, that direction
        // would remain after the finger is gone.
        DeviceEvents.TouchUp(0, new(200, 200));
        Expect(0, 0);
    }

    [Fact]
    public void A_hidden_joystick_lets_go()
    {
        DeviceEvents.TouchDown(0, new(200, 200));
        Step();
        DeviceEvents.TouchMove(0, new(260, 200));
        DeviceEvents.TouchDown(1, new(900, 100));
        Expect(1, 0, boosts: true);

        // Both fingers still touch the screen, so nothing but hiding the joystick can end the
        // steering and the boost.
        joystick.Object.SetActive(false);
        Expect(0, 0);
    }

    /// <summary>
    /// Five degrees give a third and twenty reach the limit of 1. In proportion to the first row,
    /// 0.9 degrees would give 0.06; the expected 0.03 is half of that.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1 / 3f)]
    [InlineData(0, 5, 1 / 3f)]
    [InlineData(20, 0, 1)]
    [InlineData(0.9f, 0, 0.03f)]   // near neutral the response grows with the square
    public void Tilting_steers_from_where_the_device_was_calibrated(float right, float up, float length)
    {
        DeviceEvents.Plug(new Accelerometer());
        // The device lies flat with its screen up for a frame before tilting is switched on, which
        // makes this its neutral position.
        DeviceEvents.Tilt(-Vector3.UnitZ);
        Step();
        controls.TiltEnabled = true;
        Press(Key.LeftArrow);                        // is not asked now
        var (x, y) = (MathF.Sin(right * Maths.Radians), MathF.Sin(up * Maths.Radians));
        // Gravity has length 1, so z follows from the other two: for 5 degrees x is about 0.087
        // and z about -0.996.
        DeviceEvents.Tilt(new(x, y, -MathF.Sqrt(1 - x * x - y * y)));
        Step();
        // The direction approaches its target a little with each call, so it is asked for
        // repeatedly until it has settled.
        for (var i = 0; i < 200; i++) controls.GetMoveDirection();

        var way = controls.GetMoveDirection();
        Assert.Equal(length, way.Length(), 0.001f);
        // One of the two angles is zero in each row, so comparing the parts shows that the right
        // axis moved.
        Assert.Equal(right > 0, way.X > way.Y);
        Assert.True(controls.IsMoving());

        // The present tilt becomes the new neutral one, so the same position now means no
        // movement.
        controls.Calibrate();
        Assert.Equal(0, controls.GetMoveDirection().Length(), 0.001f);
        DeviceEvents.Tilt(Vector3.UnitZ);            // the screen looks down
        Step();
        for (var i = 0; i < 200; i++) controls.Calibrate();
        Assert.True(controls.m_isDodgyCalibratePosition);

        controls.TiltEnabled = false;
        // The arrow has been held since the beginning and counts again once tilting is off.
        Expect(-1, 0);
    }

    [Fact]
    public void Any_finger_boosts_while_tilting()
    {
        DeviceEvents.Plug(new Accelerometer());
        Step();
        controls.TiltEnabled = true;
        DeviceEvents.TouchDown(0, new(200, 200));
        // With tilting there is no steering finger, so the first finger boosts as well and keeps
        // doing so when the second is lifted.
        DeviceEvents.TouchDown(1, new(300, 200));
        Expect(0, 0, boosts: true);
        DeviceEvents.TouchUp(1, new(300, 200));
        Expect(0, 0, boosts: true);
        DeviceEvents.TouchUp(0, new(200, 200));
        Expect(0, 0);
    }

    [Fact]
    public void One_of_two_gamepads_may_go_and_a_fingerprint_sensor_is_none()
    {
        // Recognised by its name in any case of letters; it stays plugged in while the real
        // gamepads come and go.
        var sensor = new Gamepad("uiinput-fpc");
        DeviceEvents.Plug(sensor);
        Step();
        Assert.False(controls.mHasGamePadConnected);

        DeviceEvents.Plug(pad);
        DeviceEvents.Plug(new Gamepad("Other"));
        Step();
        DeviceEvents.Unplug(pad);
        Step();
        Assert.True(controls.mHasGamePadConnected);
    }

    [Fact]
    public void A_television_that_loses_its_gamepad_pauses_and_falls_back_to_the_remote()
    {
        Device.Profile = DeviceProfile.Known.First(static profile => profile.IsTv);
        DeviceEvents.Plug(pad);
        Step();
        Assert.False(controls.IsRemote);

        DeviceEvents.Unplug(pad);
        Step();
        // The flag for the remote follows the gamepad: off while one is plugged in, on when the
        // last is gone.
        Assert.True(controls.IsRemote);
        Assert.False(controls.mHasGamePadConnected);
        Assert.True(UIHudManager.AppWasPaused);
    }

    [Fact]
    public void Each_press_counts_for_one_frame()
    {
        DeviceEvents.Tap(Key.Escape);
        DeviceEvents.Tap(Key.M);
        DeviceEvents.Tap(Key.Space);
        // Three notches down are reported as a single step of -1.
        DeviceEvents.Wheel(new(0, -3));
        Step();
        Assert.True(controls.IsCancelDown() && controls.IsMapButtonPressed() && controls.IsUltraSkill());
        Assert.Equal(-Vector2.UnitY, controls.GetMouseWheelDelta());
        Step();
        Assert.False(controls.IsCancelDown() || controls.IsMapButtonPressed() || controls.IsUltraSkill());
        Assert.Equal(Vector2.Zero, controls.GetMouseWheelDelta());
    }
}
