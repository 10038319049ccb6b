/*
 * Pins down what one logic frame does: the order of its callbacks, how time scale affects updates
 * and physics, where dates come from, and what a frame costs in time and memory. Small components
 * record or count their own callbacks while Step drives the engine, and the tests compare those
 * records with the clock.
 */
using System.Collections;
using System.Diagnostics;

namespace Keel.Tests;

public class FrameTests : EngineTest
{
    sealed class Chronicler : Component
    {
        public readonly List<string> seen = [];
        public readonly List<(float Time, float Delta)> times = [];

        /// <summary>
        /// The routine stops at its first wait and would note "routine" a frame later. The object
        /// is gone by then, so the expected list does not have it.
        /// </summary>
        protected internal override void OnStart() { seen.Add("start"); Run(Routine()); }
        protected internal override void OnPhysicsStep() => seen.Add("physics");
        protected internal override void OnTriggerEnter(Collider other) => seen.Add("trigger");
        protected internal override void OnUpdate() { seen.Add("update"); times.Add((Clock.Time, Clock.Delta)); }
        protected internal override void OnLateUpdate() { seen.Add("late"); EngineObject.Destroy(Object); }
        protected internal override void OnDestroy() => seen.Add("destroy");

        IEnumerator Routine() { yield return null; seen.Add("routine"); }
    }

    [Fact]
    public void A_frame_keeps_its_order()
    {
        var witness = new SceneObject().Add<Chronicler>();
        witness.Add<Body>().Kinematic = true;
        witness.Add<SphereCollider>().IsTrigger = true;
        // Both colliders lie at the same place, so they already overlap in the first physics step.
        new SceneObject().Add<SphereCollider>();
        MainThread.Post(() => witness.seen.Add("answer"));
        Step();
        Assert.Equal(["answer", "start", "physics", "trigger", "update", "late", "destroy"], witness.seen);
    }

    [Theory]
    [InlineData(1f, 1f)]
    [InlineData(0.5f, 0.5f)]
    [InlineData(0f, 0f)]
    public void Updates_run_at_every_time_scale_and_physics_only_while_time_passes(float scale, float gameSeconds)
    {
        var witness = new SceneObject().Add<Counter>();
        Clock.Scale = scale;
        StepSeconds(1);
        Assert.Equal((60, scale > 0 ? 60 : 0), (witness.updates, witness.physics));
        Assert.Equal(gameSeconds, Clock.Time, 4);
        Assert.Equal(gameSeconds, witness.time, 4);
        Assert.Equal(1, Clock.RealTime, 4);
    }

    sealed class Counter : Component
    {
        public int updates, physics;
        public float time;
        protected internal override void OnPhysicsStep() => physics++;
        protected internal override void OnUpdate() { updates++; time += Clock.Delta; }
    }

    [Fact]
    public void Dates_come_from_one_clock_that_a_test_can_set()
    {
        // 20:00 UTC is 04:00 on New Year's Day eight hours further east, so day, month and year
        // must all change. The server's clock is five minutes behind that.
        Clock.DeviceUtc = () => new DateTime(2024, 12, 31, 20, 0, 0, DateTimeKind.Utc);
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("test", TimeSpan.FromHours(8), "test", "test");
        Clock.ServerOffset = TimeSpan.FromMinutes(-5);
        Assert.Equal((new DateTime(2025, 1, 1, 4, 0, 0), new DateTime(2025, 1, 1, 3, 55, 0)), (Clock.Now, Clock.ServerNow));
    }

    [Fact]
    public void A_thousand_frames_of_an_empty_scene_take_milliseconds()
    {
        // Contains stops at the first true, so one quick run among fifty is enough.
        Assert.Contains(Enumerable.Range(0, 50), static _ =>   // other programs may take the processor meanwhile
        {
            var watch = Stopwatch.StartNew();
            Step(1000);
            return watch.ElapsedMilliseconds < 100;
        });
    }

    /// <summary>
    /// Does in each frame what game code commonly does, moving, listing components and searching by
    /// type and tag, so that garbage from any of these shows up in the count.
    /// </summary>
    sealed class Busy : Component
    {
        Vector3 place;
        protected internal override void OnPhysicsStep() => place = Transform.Position;
        protected internal override void OnUpdate()
        {
            Transform.Position = place + Transform.Right * Clock.Delta;
            foreach (var component in Object.Components)
                if (component == this) Get<Busy>();
            // One object carries the tag, so the search by type runs once a frame and not 400
            // times.
            if (Scenes.FindByTag("Player") == Object) Scenes.FindByType<Busy>();
        }
        protected internal override void OnLateUpdate() => place = Transform.PointToWorld(Vector3.One);
    }

    [Fact]
    public void Warm_frames_make_no_garbage()
    {
        for (var i = 0; i < 400; i++) new SceneObject { Tag = i == 0 ? "Player" : "" }.Add<Busy>();
        // First-time costs fall into these frames and are not measured.
        Step(50);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(100);
        // Whole division: up to 99 bytes over the 100 frames still count as 0, but one object in
        // each frame would not.
        Assert.Equal(0, (GC.GetAllocatedBytesForCurrentThread() - before) / 100);
    }
}
