/*
 * Checks tweens and sequences by stepping the engine a counted number of frames, 60 to the second,
 * and comparing the value they move. Most tests share one owner, one value and a list of what the
 * callbacks told. Easing is mostly linear, so that each expected value is simply the share of the
 * time that has passed.
 */
namespace Keel.Tests;

public class TweenTests : EngineTest
{
    readonly SceneObject box;
    readonly List<string> told = [];
    float value;

    public TweenTests() => box = new SceneObject("Box");

    /// <summary>
    /// The start is read through the getter, so a value set before the tween runs is where it
    /// begins.
    /// </summary>
    Tween Slide(float to, float seconds) => Tween.To(box, () => value, v => value = v, to, seconds).Eased(Ease.Linear);

    [Fact]
    public void A_tween_takes_its_time_and_tells_its_natural_end_once()
    {
        value = 2;
        var fractions = new List<float>();
        Slide(4, 0.5f).OnUpdate(fractions.Add).OnComplete(() => told.Add("end"));

        // Half a second is 30 frames, so 15 bring the value from 2 halfway to 4. After 29 nothing
        // may be told yet, and the frames beyond 30 must add neither an update nor a second end.
        Step(15);
        Assert.Equal(3, value, 0.001f);
        Step(14);
        Assert.Empty(told);
        Step(10);

        Assert.Equal((4f, "end"), (value, Assert.Single(told)));
        Assert.Equal((30, 1f), (fractions.Count, fractions[^1]));
    }

    /// <summary>
    /// A pass takes 30 frames. With three passes back and forth, 80 frames are two whole passes and
    /// 20 frames forwards, 20 / 30 = 0.6666. The endless case has 2,400 passes behind it, an even
    /// number, and is 15 frames into a forward one, which would show any drift.
    /// </summary>
    [Theory]
    [InlineData(2, true, 45, 0.5f)]
    [InlineData(2, true, 80, 0f)]
    [InlineData(3, true, 80, 0.6666f)]
    [InlineData(2, false, 45, 0.5f)]
    [InlineData(2, false, 80, 1f)]
    [InlineData(Tween.Endless, true, 60 * 60 * 20 + 15, 0.5f)]
    public void Passes_repeat_from_the_start_or_back_and_forth(int times, bool backAndForth, int frames, float expected)
    {
        Slide(1, 0.5f).Repeat(times, backAndForth);
        Step(frames);
        Assert.Equal(expected, value, 0.01f);
    }

    [Fact]
    public void It_can_be_paused_rewound_played_backwards_and_played_again()
    {
        var tween = Slide(1, 1).OnComplete(() => told.Add("end")).Pause();
        Step(10);
        Assert.Equal(0, value);

        tween.Play();
        // Forwards to 0.75, then 15 frames back to 0.5. Reaching the start backwards stops the
        // tween but doesn't count as its end.
        Step(45);
        tween.PlayBackwards();
        Step(15);
        Assert.Equal(0.5f, value, 0.001f);
        Step(60);
        Assert.Equal((0f, false), (value, tween.Playing));

        // Play turns it forwards again and it completes; the next Play starts a finished tween
        // from the beginning. That one completion is the only "end" told.
        tween.Play();
        Step(60);
        tween.Play();
        Step(30);
        Assert.Equal(0.5f, value, 0.001f);
        tween.Rewind();
        Step(10);
        Assert.Equal((0f, false), (value, tween.Playing));
        Assert.Single(told);
    }

    [Fact]
    public void Whole_numbers_move_too()
    {
        var coins = 5;
        Tween.To(box, () => coins, value => coins = value, 8, 0.2f).Eased(Ease.Linear);
        // A third of 12 frames: 5 + 3 / 3 = 6.
        Step(4);
        Assert.Equal(6, coins);
        Step(10);
        Assert.Equal(8, coins);
    }

    [Fact]
    public void Killed_or_with_its_owner_gone_it_ends_without_a_word()
    {
        Slide(1, 0.1f).OnComplete(() => told.Add("killed")).Kill();
        var other = new SceneObject("Other");
        var orphan = Tween.Between(other, 0f, 1f, 0.1f, v => other.Transform.LocalPosition = new Vector3(v)).OnComplete(() => told.Add("orphan"));
        // Destroying the owner must finish the tween before its setter touches the dead object.
        EngineObject.DestroyNow(other);

        Step(20);

        Assert.Empty(told);
        Assert.True(orphan.Done);
    }

    [Fact]
    public void At_time_scale_0_the_world_stands_still_and_the_UI_goes_on()
    {
        var (world, real, ui) = (0f, 0f, 0f);
        new Tween(box, 1, way => world = way).Eased(Ease.Linear);
        new Tween(box, 1, way => real = way).Eased(Ease.Linear).InRealTime();
        // An owner with a UiRect gets real time without asking for it.
        new Tween(new SceneObject("Panel").Add<UiRect>(), 1, way => ui = way).Eased(Ease.Linear);

        Clock.Scale = 0.5f;
        Step(30);
        Clock.Scale = 0;
        Step(15);

        // The world gets 30 frames at half speed, 0.25 s, and then nothing; the other two get all
        // 45 frames, 0.75 s.
        Assert.Equal((0.25f, 0.75f, 0.75f), (MathF.Round(world, 3), MathF.Round(real, 3), MathF.Round(ui, 3)));
    }

    [Fact]
    public void A_sequence_runs_parts_in_turn_and_together_and_repeats_them()
    {
        var scale = 1f;
        // One pass is 90 frames: 60 for the pulse there and back, with the scale joined to its
        // first 30, and 30 of waiting. Two passes make 180.
        var pulse = new Sequence(box)
            .Append(Slide(10, 0.5f).Repeat(2, backAndForth: true).OnComplete(() => told.Add("pulse")))
            .Join(Tween.To(box, () => scale, v => scale = v, 3f, 0.5f).Eased(Ease.Linear))
            .Call(() => told.Add("call"))
            .Wait(0.5f)
            .Repeat(2).OnComplete(() => told.Add("end"));

        Step(30);
        Assert.Equal((10f, 3f), (value, scale));
        // Frame 61: the pulse is back at 0, while the shorter joined tween holds its end value of
        // 3.
        Step(31);
        Assert.Equal((0f, 3f), (value, scale));
        Assert.Equal(["pulse", "call"], told);
        // Frame 91 is the first of the second pass, so both values must have gone back to their
        // starts; rounding hides the one frame of movement.
        Step(30);
        Assert.Equal((0f, 1f), (MathF.Round(value), MathF.Round(scale)));
        Step(120);
        Assert.Equal(["pulse", "call", "pulse", "call", "end"], told);

        pulse.PlayBackwards();
        Step(75);   // to the middle of the first half pulse of the second pass
        Assert.Equal((5f, 2f), (MathF.Round(value, 3), MathF.Round(scale, 3)));
        // Nothing is told on the way back, neither calls nor ends.
        Assert.Equal(5, told.Count);
    }

    [Fact]
    public void Eases_begin_at_0_and_end_at_1_and_only_the_bold_ones_go_beyond()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            var way = Enumerable.Range(0, 1001).Select(i => ease.At(i / 1000f)).ToArray();
            Assert.Equal((0f, 1f), (way[0], way[^1]));
            // Samples are a thousandth apart, so a larger step means a break in the curve.
            for (var i = 1; i < way.Length; i++) Assert.True(MathF.Abs(way[i] - way[i - 1]) < 0.03f, $"{ease} jumps at {i}");
            var bold = ease.ToString().Contains("Back") || ease.ToString().Contains("Elastic");
            // Checks both ways: a bold ease that stays within 0 and 1 fails just like a plain one
            // that leaves it.
            Assert.Equal(bold, way.Min() < -0.001f || way.Max() > 1.001f);
        }
        Assert.Equal((0.25f, 0.75f, 0.125f), (Ease.InQuad.At(0.5f), Ease.OutQuad.At(0.5f), Ease.InOutQuad.At(0.25f)));
    }

    [Fact]
    public void Running_tweens_make_no_garbage()
    {
        for (var i = 0; i < 50; i++)
        {
            box.Transform.ScaleTo(new Vector3(2), 0.3f).Repeat(Tween.Endless, backAndForth: true);
            new Sequence(box).Append(Slide(1, 0.2f)).Wait(0.1f).Repeat();
        }
        // Whatever the tweens allocate on starting falls before the count.
        Step(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(100);
        // The limit allows one byte a step on average, less than any object takes, so an
        // allocation in each step would fail.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000);   // for 10,000 steps of tweens
    }
}
