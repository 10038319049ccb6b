/*
 * Checks the tweens that TweenFactory makes for scene objects, with the engine stepped in game
 * time. A test builds a transition, begins it, steps part of its duration to look at a value in
 * between, and then steps a little beyond the end to look at the result. The constructor gives
 * each test its own object, since tweens of one kind on the same object displace each other.
 */
namespace Brinefang.Tests;

public class TweenTests : EngineTest
{
    readonly SceneObject thing;

    public TweenTests() => thing = new SceneObject("thing");

    static Vector3 At(float x, float y, float z = 0) => new(x, y, z);

    [Fact]
    public void Defaults_take_a_second_and_leave_nothing_on_the_object()
    {
        var move = TweenFactory.MoveTo(thing, At(10, 0));
        move.Begin();
        StepSeconds(0.5f);
        Assert.Equal(5, thing.Transform.Position.X, 0.2f);
        // Adds up to 1.05 seconds, so a tween of one second is surely over in spite of the frame
        // steps.
        StepSeconds(0.55f);
        Assert.True(move.IsFinished);
        Assert.Equal(At(10, 0), thing.Transform.Position);
        Assert.Empty(thing.GetAll<TweenOutput>());
    }

    [Fact]
    public void Newer_tween_of_a_kind_evicts_the_running_one_only()
    {
        // Stays unbegun to the end: the newer move interrupts the running one, not one that merely
        // exists for the same object.
        var waiting = TweenFactory.MoveTo(thing, At(0, 9));
        var old = TweenFactory.MoveTo(thing, At(10, 0));
        // Being of another kind, scaling runs on beside both moves and must finish.
        var size = TweenFactory.ScaleTo(thing, At(2, 2, 2), isLocal: true);
        old.Begin();
        size.Begin();
        Step(3);
        var newer = TweenFactory.MoveTo(thing, At(-10, 0));
        newer.Begin();
        Step();
        Assert.True(old.IsInterrupted);
        StepSeconds(1.1f);
        Assert.True(newer.IsFinished && size.IsFinished && !waiting.IsInterrupted);
        Assert.Equal(At(-10, 0), thing.Transform.Position);
    }

    [Fact]
    public void Tree_ends_once_when_its_object_is_destroyed()
    {
        var ends = 0;
        var chain = new SerialTransition([TweenFactory.MoveTo(thing, At(10, 0)), TweenFactory.ScaleTo(thing, Vector3.Zero)]);
        chain.Interrupted += (_, _) => ends++;
        chain.Begin();
        Step();
        EngineObject.DestroyNow(thing);
        // Leaves time for a second report, should a later member of the chain still start or end
        // after the object is gone.
        StepSeconds(2);
        Assert.Equal(1, ends);
        Assert.False(chain.IsFinished);
    }

    [Fact]
    public void Whole_turn_by_angles_but_not_by_rotation()
    {
        TweenFactory.EulerAnglesTo(thing, At(0, 360)).Begin();
        var other = new SceneObject("other");
        // A full turn is the same rotation as none, so there is nothing to turn through, while the
        // angles above run from 0 to 360.
        TweenFactory.RotateTo(other, Maths.FromEuler(0, 360, 0)).Begin();
        StepSeconds(0.5f);
        // At 360 degrees a second, the tolerance of 8 degrees is about 0.02 seconds.
        Assert.Equal(180, thing.Transform.Euler.Y, 8f);
        Assert.Equal(0, Maths.Angle(other.Transform.Rotation, Quaternion.Identity), 0.1f);
    }

    [Fact]
    public void Path_leads_through_its_points()
    {
        TweenFactory.SplineTo(thing, [At(0, 0), At(1, 5), At(2, 0)]).Begin();
        StepSeconds(0.5f);
        // With three points, half the time leads to the middle one, at height 5.
        Assert.Equal(5, thing.Transform.Position.Y, 0.1f);
        StepSeconds(0.6f);
        Assert.Equal(2, thing.Transform.Position.X, 0.001f);
    }

    [Fact]
    public void Staggered_group_starts_one_after_another()
    {
        var clock = TweenFactory.GetClockByName("FixedUpdate");
        var starts = new List<float>();
        Transition NewWait() => TweenFactory.Wait(clock, 0.5f);
        var all = TweenFactory.StaggerTransition(clock, 0.1f, [NewWait(), NewWait(), NewWait()]);
        foreach (var chain in ((ParallelTransition)all).Transitions.Cast<SerialTransition>())
            chain.Transitions[1].Began += (_, _) => starts.Add(Clock.Time);
        all.Begin();
        StepSeconds(0.6f);
        // The last wait starts at 0.2 and lasts 0.5 seconds, so the group ends at about 0.7: not
        // yet at 0.6, but by 0.75.
        Assert.False(all.IsFinished);
        StepSeconds(0.15f);
        Assert.True(all.IsFinished);
        Assert.Equal(0.1f, starts[1] - starts[0], 0.02f);
        Assert.Equal(0.1f, starts[2] - starts[1], 0.02f);
    }

    [Fact]
    public void Only_the_date_clock_runs_while_the_game_is_paused()
    {
        var paused = TweenFactory.MoveTo(thing, At(1, 0));
        var other = new SceneObject("other");
        var running = TweenFactory.MoveTo(other, At(1, 0), TweenFactory.GetClockByName("DateTime"));
        // Stops game time. The move on the default clock stays at 0, while the one on the date
        // clock goes through its second.
        Clock.Scale = 0;
        Step();
        paused.Begin();
        running.Begin();
        StepSeconds(1.1f);
        Assert.True(running.IsFinished);
        Assert.Equal(0, paused.NormalizedTime);
    }

    [Fact]
    public void Failing_output_is_reported_and_the_tween_goes_on()
    {
        ExpectError("Exception caught from TweenOutput");
        // The missing target makes the output throw. The exception is logged, and with no duration
        // the tween still finishes inside Begin.
        var follow = TweenFactory.Follow(thing, null!, Vector3.Zero, duration: 0);
        follow.Begin();
        Assert.True(follow.IsFinished);
    }

    /// <summary>
    /// The expected numbers follow squares: 0.9 eased in is 0.81, and 0.1 eased out is 1 - 0.9 *
    /// 0.9 = 0.19.
    /// </summary>
    [Theory]
    [InlineData("EaseIn", 0.5f, 0.25f)]
    [InlineData("EaseIn", 0.9f, 0.81f)]
    [InlineData("EaseOut", 0.1f, 0.19f)]
    [InlineData("EaseOut", 1, 1)]
    public void Authored_easers(string name, float time, float eased) =>
        Assert.Equal(eased, TweenFactory.GetEaserByName(name).Ease(time), 0.01f);

    [Fact]
    public void Clip_is_led_by_hand_for_its_own_length()
    {
        var player = thing.Add<Animation>();
        player.Clips = new ClipSet([new Clip { Name = "open", Length = 0.5f }]);
        // No duration is given, so the clip's 0.5 seconds count: it is halfway after 0.25 and over
        // after 0.55.
        var open = TweenFactory.Animate(thing, player, "open");
        open.Begin();
        StepSeconds(0.25f);
        Assert.Equal(0.5f, player["open"]!.NormalisedTime, 0.05f);
        StepSeconds(0.3f);
        Assert.True(open.IsFinished);
        Assert.False(player.Playing);
    }
}
