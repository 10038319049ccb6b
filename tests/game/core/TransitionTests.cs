/*
 * Checks how transitions begin, finish and are interrupted, alone and nested in serial or parallel
 * groups. Time comes from a clock that the test ticks by hand, so timed tweens move by exact
 * amounts without stepping the engine; the interval clock is the exception. Told writes events
 * into a shared list and Watched keeps the outputs of a tween, and the tests compare these records
 * in order.
 */
using static Brinefang.TimeBasedTransition;

namespace Brinefang.Tests;

public class TransitionTests : EngineTest
{
    /// <summary>Ticks when the test says so.</summary>
    class HandClock : TweenClock
    {
        public void Tick(float seconds) => OnTick(seconds);
    }

    class Watched(TweenClock clock, float duration, PlaybackMode mode) : TimeBasedTransition(clock, duration, mode)
    {
        /// <summary>
        /// Rounding to three places lets sums of float steps be compared exactly with the expected
        /// numbers.
        /// </summary>
        public readonly List<float> outputs = [];
        protected override void UpdateTween() => outputs.Add(MathF.Round(NormalizedTime, 3));
    }

    readonly HandClock clock;
    readonly List<string> told = [];

    /// <summary>
    /// xUnit makes a new instance for each test case, so the clock and the list of events start
    /// fresh.
    /// </summary>
    public TransitionTests() => clock = new SceneObject("clock").Add<HandClock>();

    /// <summary>
    /// Returns the transition it was given, with its own type, so that it can be wrapped right
    /// where a tree is built.
    /// </summary>
    T Told<T>(T transition, string name) where T : Transition
    {
        transition.Began += (_, _) => told.Add($"{name} began");
        transition.Interrupted += (_, _) => told.Add($"{name} interrupted");
        transition.Finished += (_, _) => told.Add($"{name} finished");
        return transition;
    }

    Watched Of(float seconds, PlaybackMode mode = PlaybackMode.Once) => new(clock, seconds, mode);

    [Fact]
    public void Chain_of_instant_steps_ends_inside_begin_in_order()
    {
        Told(new SerialTransition([Told(new NullTransition(), "a"), Told(new NullTransition(), "b")]), "chain").Begin();
        Assert.Equal(["chain began", "a began", "a finished", "b began", "b finished", "chain finished"], told);
    }

    [Fact]
    public void Group_ends_with_its_longest_member()
    {
        var group = new ParallelTransition([Of(1), Of(2)]);
        group.Begin();
        clock.Tick(1);
        Assert.False(group.IsFinished);
        clock.Tick(1);
        Assert.True(group.IsFinished);
    }

    /// <summary>
    /// A step past an end stops at that end and the excess is dropped: Cycle with 0.6 shows 0.6,
    /// then 1 instead of 1.2, then 0.6 again. Ping turns back at 1, giving 0.4 and 0, and Pong does
    /// the same but sets out from 1.
    /// </summary>
    [Theory]
    [InlineData(PlaybackMode.Once, 0.4f, new[] { 0.4f, 0.8f, 1 }, true)]
    [InlineData(PlaybackMode.Reverse, 0.6f, new[] { 0.4f, 0 }, true)]
    [InlineData(PlaybackMode.Cycle, 0.6f, new[] { 0.6f, 1, 0.6f }, false)]
    [InlineData(PlaybackMode.Ping, 0.6f, new[] { 0.6f, 1, 0.4f, 0, 0.6f }, false)]
    [InlineData(PlaybackMode.Pong, 0.6f, new[] { 0.4f, 0, 0.6f, 1 }, false)]
    public void Playback_modes(PlaybackMode mode, float step, float[] outputs, bool ends)
    {
        var tween = Of(1, mode);
        tween.Begin();
        foreach (var _ in outputs) clock.Tick(step);
        Assert.Equal(outputs, tween.outputs);
        Assert.Equal(ends, tween.IsFinished);
        clock.Tick(step);
        // After one tick more an ended tween has added no output, while a running one has one too
        // many.
        Assert.Equal(ends, tween.outputs.Count == outputs.Length);
    }

    [Fact]
    public void Without_duration_it_shows_its_end_at_once_whatever_the_mode()
    {
        var tween = Of(0, PlaybackMode.Reverse);
        tween.Begin();
        // Reverse would normally end at 0, but without a duration the output is 1, and it comes
        // from Begin without a tick.
        Assert.Equal([1], tween.outputs);
        Assert.True(tween.IsFinished);
    }

    [Fact]
    public void Interruption_spreads_down_and_up_and_stops_the_chain()
    {
        var second = Told(Of(1), "second");
        var chain = Told(new SerialTransition([Of(0), second, Told(Of(1), "third")]), "chain");
        var beside = Told(Of(1), "beside");
        Told(new ParallelTransition([chain, beside]), "all").Begin();
        told.Clear();
        second.Interrupt();
        // The interruption climbs from second to its parents and then goes down to the running
        // neighbour. The third has not begun, so it reports nothing.
        Assert.Equal(["second interrupted", "chain interrupted", "all interrupted", "beside interrupted"], told);
        // Far longer than the tweens last, so anything still running would have reported its end.
        clock.Tick(5);
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void Priorities_run_one_after_another_and_equals_together()
    {
        int[] priorities = [2, 0, 2, 1];
        var given = Array.ConvertAll<int, Transition>(priorities, priority => new NullTransition { Priority = priority });
        var chain = Assert.IsType<SerialTransition>(TweenFactory.PriorityTransition(given));
        // Lower priorities come first. Those that are alone, 0 and 1, stand in the chain directly,
        // and the two of priority 2 share a group in the order given.
        Assert.Equal([given[1], given[3]], chain.Transitions[..2]);
        Assert.Equal([given[0], given[2]], Assert.IsType<ParallelTransition>(chain.Transitions[2]).Transitions);
        Assert.Same(chain, given[1].Parent);
    }

    [Fact]
    public void An_interval_clock_ticks_only_while_it_is_on()
    {
        var coarse = new SceneObject("coarse").Add<IntervalClock>();
        coarse.interval = 0.5f;
        var ticks = 0;
        coarse.Ticked += _ => ticks++;
        StepSeconds(1.1f);
        Assert.Equal(2, ticks);
        coarse.Enabled = false;
        StepSeconds(2);
        Assert.Equal(2, ticks);
        coarse.Enabled = true;
        coarse.Object.SetActive(false);
        coarse.Object.SetActive(true);
        // One tick is due in 0.6 seconds. Had enabling and reactivating each started a timer, more
        // than one would be counted.
        StepSeconds(0.6f);
        Assert.Equal(3, ticks);
    }

    [Fact]
    public void Clock_listeners_come_and_go_during_a_tick()
    {
        void Log(string name) => told.Add(name);
        void Leaves(float dt) { Log("leaves"); clock.Ticked -= Leaves; clock.Ticked -= Removed; clock.Ticked += New; }
        void Removed(float dt) => Log("removed");
        void Last(float dt) => Log($"last {dt}");
        void New(float dt) => Log("new");
        clock.Ticked += Leaves;
        clock.Ticked += Removed;
        clock.Ticked += Last;
        clock.TimeScale = 2;
        clock.Tick(1);
        // Changes count within the running tick: removed is dropped before its turn and New is
        // already heard. Listeners get the time scaled by 2.
        Assert.Equal(["leaves", "last 2", "new"], told);
        clock.Tick(1);
        Assert.Equal(["leaves", "last 2", "new", "last 2", "new"], told);
        // Two ticks of 1 make 2, so the clock's own time leaves the scale out; scaled it would be
        // 4.
        Assert.Equal(2, clock.CurrentTime);
    }
}
