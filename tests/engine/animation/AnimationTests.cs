/*
 * Plays short clips on one fish and compares the pose in its MeshRenderer, the clip states and the
 * events with values worked out by hand. The constructor gives each test the same five clips, and
 * some tests replace them. Time passes only through Step and StepSeconds, at 60 frames a second,
 * so results depend on the number of frames and not on the speed of the machine. Sample and
 * StepAll are called directly where a test wants a pose or a cost without a full frame.
 */
namespace Keel.Tests;

public class AnimationTests : EngineTest
{
    const float Tolerance = 0.001f;

    readonly Animation player;
    readonly MeshRenderer model;

    public AnimationTests()
    {
        player = new SceneObject("Fish").Add<Animation>();
        model = player.Add<MeshRenderer>();
        // The swim clips hold one constant height each, 0.1 and 0.3, so that any mixture shows its
        // weights. The others move a channel of their own in a straight line, which makes the
        // halfway values easy to tell.
        player.Clips = new ClipSet([
            Clip("swim", 1, ClipWrap.Loop, (Channel.Height, 0, 0.1f)),
            Clip("fastSwim", 0.5f, ClipWrap.Loop, (Channel.Height, 0, 0.3f)),
            Clip("bite", 0.5f, ClipWrap.Once, (Channel.Open, 0, 0), (Channel.Open, 0.5f, 1)),
            Clip("sway", 1, ClipWrap.BackAndForth, (Channel.Bend, 0, 0), (Channel.Bend, 1, 1)),
            Clip("turn", 0.5f, ClipWrap.Once, (Channel.Yaw, 0, 0), (Channel.Yaw, 0.5f, 180)),
        ]);
    }

    /// <summary>
    /// Keys are grouped by channel into one track each and keep their given order in it. Each clip
    /// carries one event at 0.25 s named after the clip itself, which the event test relies on.
    /// </summary>
    static Clip Clip(string name, float length, ClipWrap wrap, params (Channel Channel, float Time, float Value)[] keys) => new()
    {
        Name = name,
        Length = length,
        Wrap = wrap,
        Beats = 1,
        Tracks = [.. keys.GroupBy(key => key.Channel).Select(group => new Track(group.Key, [.. group.Select(key => (key.Time, key.Value))]))],
        Events = [new ClipEvent(0.25f, name)],
    };

    [Fact]
    public void A_clip_that_runs_once_ends_and_leaves_its_pose()
    {
        player.Play("bite");
        StepSeconds(0.4f);
        Assert.True(player.IsPlaying("bite"));
        StepSeconds(0.2f);
        Assert.False(player.IsPlaying("bite"));
        Assert.Equal(1, model.pose.open, Tolerance);
    }

    /// <summary>
    /// 0.95 s is 57 frames. The loop of 0.5 s passes its start at 0 and 0.5 and stops short of 1,
    /// so it tells six events; backwards, the single run begins at the end.
    /// </summary>
    [Theory]
    [InlineData(ClipWrap.Once, 1, "start early late end")]
    [InlineData(ClipWrap.Once, -1, "end late early start")]
    [InlineData(ClipWrap.Loop, 1, "start early late start early late")]
    public void Events_come_at_both_ends_of_a_clip_too(ClipWrap wrap, float speed, string expected)
    {
        var heard = new List<string>();
        // Deliberately out of order: events must be told by their time, not by their place in the
        // list.
        ClipEvent[] events = [new(0.41f, "late"), new(0, "start"), new(0.1f, "early")];
        // Left out for the loop, where the end of one pass and the start of the next are the same
        // moment.
        if (wrap == ClipWrap.Once) events = [new(0.5f, "end"), .. events];
        player.Clips = new ClipSet([new Clip { Name = "chew", Length = 0.5f, Wrap = wrap, Events = events }]);
        player.Passed += one => heard.Add(one.Name);
        player["chew"]!.Speed = speed;
        player.Play("chew");
        StepSeconds(0.95f);
        Assert.Equal(expected, string.Join(" ", heard));
    }

    [Fact]
    public void In_the_UI_clips_run_on_while_the_game_stands_still()
    {
        var picture = new SceneObject("Picture");
        picture.Add<UiRect>();
        player.Play("bite");
        Clock.Scale = 0;
        StepSeconds(1);
        Assert.True(player.IsPlaying("bite"));
        // Being below a UiRect is enough to move the clip to real time, even in the middle of
        // playing.
        player.Object.SetParent(picture);
        StepSeconds(1);
        Assert.False(player.IsPlaying("bite"));
    }

    /// <summary>
    /// Neither call may stop or fade the clip that is running. No error is announced either, so a
    /// missing clip must not be logged as one.
    /// </summary>
    [Fact]
    public void A_missing_clip_counts_as_finished_and_disturbs_nothing()
    {
        player.Play("swim");
        player.Play("sing");
        player.CrossFade("sing", 1);
        Assert.False(player.IsPlaying("sing"));
        Assert.True(player.IsPlaying("swim"));
        Assert.Null(player["sing"]);
    }

    [Fact]
    public void Normalised_time_keeps_growing_while_a_clip_loops()
    {
        player.Play("fastSwim");
        StepSeconds(1.75f);
        // 1.75 s / 0.5 s = 3.5 passes; neither value is wrapped back at the end of a pass.
        Assert.Equal(3.5f, player["fastSwim"]!.NormalisedTime, Tolerance);
        Assert.Equal(1.75f, player["fastSwim"]!.Time, Tolerance);
    }

    [Fact]
    public void Clips_run_back_and_forth_and_backwards()
    {
        player.Play("sway");
        // Half a second into the way back, so the bend has fallen from 1 to 0.5 again.
        StepSeconds(1.5f);
        Assert.Equal(0.5f, model.pose.bend, Tolerance);

        // With a negative speed Play starts at the clip's end: after 0.25 s it is at the middle,
        // after 0.55 s it is over and keeps the pose of its first key.
        player["bite"]!.Speed = -1;
        player.Play("bite");
        StepSeconds(0.25f);
        Assert.Equal(0.5f, model.pose.open, Tolerance);
        StepSeconds(0.3f);
        Assert.False(player.IsPlaying("bite"));
        Assert.Equal(0, model.pose.open, Tolerance);
    }

    [Fact]
    public void Clips_of_one_layer_share_the_pose_by_weight()
    {
        player.Play("swim");
        // PlayBeside leaves "swim" running. The height is 0.75 * 0.1 + 0.25 * 0.3 = 0.15.
        player.PlayBeside("fastSwim");
        player["swim"]!.Weight = 0.75f;
        player["fastSwim"]!.Weight = 0.25f;
        Step();
        Assert.Equal(0.15f, model.pose.height, Tolerance);
    }

    [Fact]
    public void A_higher_layer_covers_only_what_it_moves()
    {
        // Set before playing; on a layer of its own, "bite" doesn't replace "swim". It has no
        // track for the height, so the 0.1 from below stays.
        player["bite"]!.Layer = 1;
        player.Play("swim");
        player.Play("bite");
        StepSeconds(0.25f);
        Assert.Equal(0.1f, model.pose.height, Tolerance);
        Assert.Equal(0.5f, model.pose.open, Tolerance);
        Assert.True(player.IsPlaying("swim"));
    }

    [Fact]
    public void A_cross_fade_passes_from_pose_to_pose()
    {
        player.Play("swim");
        Step();
        player.CrossFade("fastSwim", 1);
        StepSeconds(0.5f);
        // Halfway through the fade both count equally: (0.1 + 0.3) / 2 = 0.2.
        Assert.Equal(0.2f, model.pose.height, Tolerance);
        StepSeconds(0.6f);
        Assert.Equal(0.3f, model.pose.height, Tolerance);
    }

    /// <summary>Whatever clip follows, the body's wave goes on from where it is.</summary>
    [Fact]
    public void The_wave_never_jumps()
    {
        player.Play("swim");
        var last = 0f;
        for (var i = 0; i < 200; i++)
        {
            // Changes clip every 30 frames, to "fastSwim" at 29, 89 and 149 and back to "swim" at
            // 59, 119 and 179. A fade takes 12 frames, so it is over before the next.
            if (i % 30 == 29) player.CrossFade(i % 60 == 29 ? "fastSwim" : "swim", 0.2f);
            Step();
            // Adding a full turn before the remainder keeps the step positive when the phase
            // wraps: from 6.2 to 0.1 it is about 0.18.
            var step = (model.pose.phase - last + MathF.Tau) % MathF.Tau;
            // One turn a second is about 0.105 a frame and one in half a second about 0.209, so
            // both speeds and their mixtures fit.
            Assert.InRange(step, 0.05f, 0.25f);
            last = model.pose.phase;
        }
    }

    [Fact]
    public void A_clip_can_be_looked_at_at_any_time()
    {
        player.Play("bite");
        player["bite"]!.NormalisedTime = 0.5f;
        // Sample writes the pose at once; without a frame nothing else would.
        player.Sample();
        Assert.Equal(0.5f, model.pose.open, Tolerance);
    }

    [Fact]
    public void Paused_game_time_stops_clips_of_the_world_but_not_those_of_the_UI()
    {
        player.Play("swim");
        Clock.Scale = 0;
        StepSeconds(0.5f);
        Assert.Equal(0, player["swim"]!.Time);
        // The same switch by hand, for an object that isn't in the UI.
        player.RealTime = true;
        StepSeconds(0.5f);
        Assert.Equal(0.5f, player["swim"]!.Time, Tolerance);
    }

    /// <summary>
    /// The event lies at 0.25 s. "swim" passes it at 0.25, 1.25, 2.25 and 3.25; "sway" at 0.25 and
    /// again on its way back at 1.75; "fastSwim" at speed -2 runs through four passes in one
    /// second.
    /// </summary>
    [Theory]
    [InlineData("swim", 1, 3.5f, 4)]
    [InlineData("bite", 1, 2, 1)]
    [InlineData("bite", -1, 2, 1)]
    [InlineData("sway", 1, 2, 2)]
    [InlineData("fastSwim", -2, 1, 4)]
    public void Each_event_is_told_once_when_its_time_is_passed(string clip, float speed, float seconds, int times)
    {
        var told = 0;
        player.Passed += one => told += one.Name == clip ? 1 : 0;
        player[clip]!.Speed = speed;
        player.Play(clip);
        StepSeconds(seconds);
        Assert.Equal(times, told);
    }

    /// <summary>Half turns start from the way that the object was placed.</summary>
    [Fact]
    public void A_clip_turns_its_object_and_later_clips_turn_it_back()
    {
        player.Transform.LocalRotation = Maths.FromEuler(0, 0, 30);
        player.Play("turn");
        StepSeconds(0.5f);
        // Half a turn away from the placed direction, hence a dot product of -1.
        Assert.Equal(-1, Vector3.Dot(player.Transform.Right, Vector3.Transform(Vector3.UnitX, Maths.FromEuler(0, 0, 30))), Tolerance);
        // "swim" has no yaw track, so the object must return to its placed 30 degrees instead of
        // staying turned.
        player.Play("swim");
        Step();
        Assert.Equal(30, player.Transform.LocalEuler.Z, 0.1f);
    }

    [Fact]
    public void Parts_below_move_by_their_paths()
    {
        var table = new ClipTable();
        // The path starts below the animated object. The lid tilts from 0 to 90 degrees in one
        // second, so it is at 45 after half of it.
        table.clips["open"] = new ClipRecord { wrap = ClipWrap.Once, parts = { ["Chest/Lid"] = new() { [Channel.Tilt] = [new(0, 0), new(1, 90)] } } };
        var lid = new SceneObject("Lid", new SceneObject("Chest", player.Object));
        player.Clips = table.Build();
        player.Play("open");
        StepSeconds(0.5f);
        Assert.Equal(45, lid.Transform.LocalEuler.Z, 0.1f);
    }

    [Fact]
    public void Off_screen_time_goes_on_without_a_pose()
    {
        player.CullsOffScreen = true;
        player.Play("bite");
        StepSeconds(0.4f);
        // At 0.4 s the jaw would be 0.8 open if the pose were written; the clip's time still has
        // to run out.
        Assert.Equal(0, model.pose.open);
        StepSeconds(0.2f);
        Assert.False(player.IsPlaying("bite"));
    }

    [Fact]
    public void Many_creatures_swim_without_garbage()
    {
        for (var i = 0; i < 100; i++)
        {
            var one = new SceneObject("Fish").Add<Animation>();
            one.Add<MeshRenderer>();
            one.Clips = player.Clips;
            one.Play("swim");
        }
        // Lets one-time allocations happen before counting. StepAll is then called alone, so that
        // the rest of the frame can't add to the count.
        Step(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Animation.StepAll();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
