/*
 * Checks three ways to steer by touch: the leash, the pad and the reader of touches. The
 * constructor sets up a phone, a fixed camera and a shark that is switched off, so the shark's
 * place does not change between frames. Speed runs a frame and asks a scheme for the wanted
 * velocity, with 10 as the top speed; Screen turns a place near the shark into pixels.
 */
namespace Brinefang.Tests;

/// <summary>A reef shark at (0, -50), seen from 30 units away in a window of 1280 × 720.</summary>
public sealed class TouchSchemeTests : SharkTest
{
    readonly Camera camera;

    public TouchSchemeTests()
    {
        Device.Profile = DeviceProfile.Known.First(static profile => profile.IsPhone);
        var eye = new SceneObject("Camera");
        camera = eye.Add<Camera>();
        GameLogic.ms_gameCamera = eye.Add<GameCamera>();
        // The game camera is kept from moving the eye; its view is published by hand once the eye
        // is in place.
        GameLogic.ms_gameCamera.Enabled = false;
        eye.Transform.Position = new(0, -50, -30);
        GameLogic.ms_gameCamera.View.Publish();
        Play();
        Shark.Enabled = false;   // stays where it is
    }

    Vector2 Screen(float x, float y)
    {
        var point = camera.WorldToScreen(Shark.position + new Vector3(x, y, 0));
        return new(point.X, point.Y);
    }

    /// <summary>
    /// The order matters: the step delivers the touch events, the update reads them and the
    /// calculation turns them into a velocity.
    /// </summary>
    static float Speed(TouchControls scheme)
    {
        Step();
        scheme.UpdateTouchControls();
        scheme.CalcSharkDesiredVelocity(10, disableDecceleration: false);
        return scheme.SharkDesiredVel.Length();
    }

    [Fact]
    public void A_leash_pulls_the_more_the_longer_it_is_and_boosts_from_eight_units_on()
    {
        var leash = new SceneObject("Leash").Add<TouchControlsLeash>();
        // A leash of 1.75 units asks for half the top speed without a boost; one of 6.1 asks for
        // all of it and boosts.
        DeviceEvents.TouchDown(0, Screen(1.75f, 0));
        Assert.Equal(5, Speed(leash), 0.05f);
        Assert.False(Shark.Boost.isBoosting);

        DeviceEvents.TouchMove(0, Screen(0, -6.1f));
        Assert.Equal(10, Speed(leash), 0.05f);
        Assert.True(leash.SharkDesiredVel.Y < 0 && Shark.Boost.isBoosting);

        DeviceEvents.TouchMove(0, Screen(0, -5));
        // One frame with the finger at its last place, so that the scheme has a target to glide to
        // after the release.
        Speed(leash);
        DeviceEvents.TouchUp(0, Screen(0, -5));
        Assert.Equal(10, Speed(leash), 0.05f);   // glides on to where the finger was...
        Assert.False(Shark.Boost.isBoosting);
        Assert.Equal(0, Speed(leash));           // ...and stops when it comes no nearer
    }

    [Fact]
    public void A_pad_steers_by_the_way_from_its_middle_and_glides_for_a_second()
    {
        var pad = new SceneObject("Pad").Add<UITouchControlsDPad>();
        pad.m_isFixed = true;
        Step();
        DeviceEvents.TouchDown(0, new(500, 500));   // beside it
        Assert.Equal(0, Speed(pad));
        DeviceEvents.TouchUp(0, new(500, 500));
        // The release gets a frame of its own, so the next touch begins afresh.
        Speed(pad);

        // The pad's middle is at (1024, 144), which is 80% of the width and 20% of the height.
        // 32.4 pixels beside it give half the speed, 110 give all of it and a boost.
        DeviceEvents.TouchDown(0, new(1024 + 32.4f, 144));
        Assert.Equal(5, Speed(pad), 0.05f);
        DeviceEvents.TouchMove(0, new(1024 + 110, 144));
        Assert.Equal(10, Speed(pad), 0.05f);
        Assert.True(Shark.Boost.isBoosting);

        DeviceEvents.TouchUp(0, new(1024 + 110, 144));
        // The speed falls evenly over 60 frames: about 5 after 30 of them and 0 after the other
        // 30.
        for (var frame = 0; frame < 30; frame++) Speed(pad);
        Assert.Equal(5, Speed(pad), 0.3f);
        for (var frame = 0; frame < 30; frame++) Speed(pad);
        Assert.Equal(0, Speed(pad));
        Assert.False(Shark.Boost.isBoosting);
    }

    [Fact]
    public void The_second_reader_knows_fingers_by_their_place_in_the_list()
    {
        var reader = new SceneObject("Reader").Add<GameInput>();
        reader.tiltSensitivity = 1.5f;
        // The value is not kept as it was set: 1.5 reads back as 0.5.
        Assert.Equal(0.5f, reader.tiltSensitivity);

        DeviceEvents.TouchDown(4, new(10, 10));
        Step();
        Assert.Equal((TouchState.pressed, TouchState.none), (GameInput.CheckTouchState(0), GameInput.CheckTouchState(1)));
        Assert.True(GameInput.GetTapPosition());
        DeviceEvents.TouchDown(7, new(20, 10));
        Step();
        Assert.True(GameInput.GetTouchPositionForID(0));
        // Finger 4 is the lowest and counts as 0, so finger 7 would be 3 and there is no 1.
        Assert.False(GameInput.GetTouchPositionForID(1));   // counted from the lowest number
        DeviceEvents.TouchUp(4, new(10, 10));
        Step(2);
        // With finger 4 gone, finger 7 moves up to the first place in the list.
        Assert.Equal((TouchState.held, new Vector2(20, 10)), (GameInput.CheckTouchState(0), GameInput.touchPosition[0]));
    }
}
