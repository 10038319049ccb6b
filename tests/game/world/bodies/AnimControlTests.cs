/*
 * Plays made-up clips through an AnimControl and checks its states, events, rates, blends and
 * transitions. The constructor builds a fish with the clips on a child body and one row for each
 * clip, then steps once so that the control starts out swimming. A listener on the fish writes
 * event times into the shared list that the tests read. The clip lengths and event times set there
 * are what the waits in the tests are measured against.
 */
using static Brinefang.AnimControl;

namespace Brinefang.Tests;

public sealed class AnimControlTests : EngineTest
{
    readonly AnimControl control;
    readonly Animation anim;
    readonly List<float> events = [];

    sealed class Listener : Component, IAnimEventReceiver
    {
        [NotAuthored] public List<float> heard = [];

        public void OnAnimEvent(AnimEventData animEvent) => heard.Add(animEvent.userData);
    }

    public AnimControlTests()
    {
        var fish = new SceneObject("Fish");
        // The listener gets the very list of the test, so what it hears shows up in `events`.
        fish.Add<Listener>().heard = events;
        anim = new SceneObject("Body", fish).Add<Animation>();
        anim.Clips = new ClipSet(
        [
            Clip("swim", 1), Clip("fastSwim", 1), Clip("idle", 1), Clip("bite", 0.5f, ClipWrap.Once), Clip("turn", 0.5f, ClipWrap.Once),
            Clip("wade", 0.5f, ClipWrap.Once), Clip("beached", 1),
        ]);
        control = fish.Add<AnimControl>();
        control.m_hasFastSwim = true;
        // A random start would shift the loop count from run to run.
        control.m_initRandomizeStartFrame = false;
        control.m_availableAnims =
        [
            Row("swim", AnimID.swim), Row("fastSwim", AnimID.fastSwim), Row("idle", AnimID.idle), Row("beached", AnimID.beached),
            Row("bite", AnimID.attack, 0, 0.1f, 0.45f), Row("turn", AnimID.horizontalTurn), Row("wade", AnimID.custom0, 0.1f, 0.4f),
        ];
        Step();

        static Clip Clip(string name, float length, ClipWrap wrap = ClipWrap.Loop) => new() { Name = name, Length = length, Wrap = wrap };

        // Each event carries its own time as user data, so the list of heard events reads as a
        // list of times.
        static AvailableAnim Row(string name, AnimID id, params float[] events) => new()
        {
            name = name,
            id = id,
            animEvents = Array.ConvertAll(events, time => new AnimEventData { time = time, userData = time }),
        };
    }

    [Fact]
    public void A_bite_ends_and_tells_its_events_on_the_way()
    {
        control.PlayAttack();
        Assert.Equal((State.attack, false), (control.state, control.isFinished));
        StepSeconds(0.4f);
        Assert.False(control.isFinished);
        StepSeconds(0.2f);
        Assert.True(control.isFinished);
        Assert.Equal([0.1f, 0.45f], events);   // what stands at 0 never comes

        control.PlaySwim(0);
        Assert.Equal((State.swim, false), (control.state, control.isFinished));
    }

    [Fact]
    public void Lying_down_is_standing_up_backwards()
    {
        // Plays the "wade" clip from its end at 0.5 back to 0, so the event at 0.4 comes before
        // the one at 0.1.
        control.PlayLay();
        StepSeconds(0.25f);
        Assert.Equal([0.4f], events);
        Assert.Equal(0.25f, control.GetCurrentAnimTime(0), 0.05f);
        StepSeconds(0.3f);
        Assert.Equal([0.4f, 0.1f], events);
        Assert.True(control.isFinished);
    }

    [Fact]
    public void The_same_clip_goes_on_but_its_record_starts_anew()
    {
        control.PlayAttack();
        control.SetLocalRateScale(0.5f);
        StepSeconds(0.2f);
        control.PlayAttack();
        // At half rate, 0.2 seconds advance the clip by 0.1, and the second call does not rewind
        // it. It does reset the local rate, which is why the speed below is 1 and not 0.5.
        Assert.Equal(0.1f, control.GetCurrentAnimTime(0), 0.02f);
        control.SetGlobalRateScale(1);
        Assert.Equal(1, anim["bite"]!.Speed);
    }

    [Fact]
    public void Loops_are_counted()
    {
        var loops = 0;
        // 150 frames are 2.5 seconds of a clip one second long, so it wraps twice.
        for (var frame = 0; frame < 150; frame++)
        {
            Step();
            if (control.loopedThisFrame) loops++;
        }
        Assert.Equal((2, 2), (loops, control.loopCount));
    }

    [Fact]
    public void Fast_swimming_is_blended_over_the_calm_one()
    {
        control.SetFastSwimBlend(0.7f);
        Assert.Equal(0.3f, anim["swim"]!.Weight, 0.0001f);
        Assert.Equal(0.7f, anim["fastSwim"]!.Weight, 0.0001f);
        // The blend is capped just short of 1, so the calm clip keeps a weight of 0.0001.
        control.SetFastSwimBlend(5);
        Assert.Equal(0.0001f, anim["swim"]!.Weight, 0.00001f);

        control.PlayIdle();
        // While idling, the call leaves the fast clip alone: its weight is still the one from the
        // capped blend.
        control.SetFastSwimBlend(0);
        Assert.False(control.IsAnimPlaying(AnimID.fastSwim));
        Assert.Equal(0.9999f, anim["fastSwim"]!.Weight);
    }

    [Fact]
    public void What_the_model_lacks_ends_at_once_or_never_starts()
    {
        // With no clip for it, this death does not change the state. A hit reaction does take the
        // state, but is finished a step later.
        control.PlayDie(beached: true);
        Assert.Equal(State.swim, control.state);
        control.PlayHitReact(1);
        Step();
        Assert.Equal((State.hitReact, true), (control.state, control.isFinished));
    }

    [Fact]
    public void A_transition_leads_into_its_loop()
    {
        control.PlayTransitionToLoop(State.beached, AnimID.custom0, AnimID.beached, reverse: false);
        Assert.True(control.isInTransition);
        // The leading clip lasts 0.5 seconds: at 0.45 the loop has not begun, at 0.6 it has.
        StepSeconds(0.45f);
        Assert.False(control.IsAnimPlaying(AnimID.beached));
        StepSeconds(0.15f);
        Assert.True(control.IsAnimPlaying(AnimID.beached));
        Assert.False(control.isInTransition);
    }

    [Fact]
    public void A_body_that_only_pretends_to_swim_plays_nothing()
    {
        control.Enabled = false;
        // Set while the control is off, because the start state is taken up when it is switched
        // on.
        control.m_initState = InitialState.fakeSwim;
        control.Enabled = true;
        control.PlayIdle();
        Assert.Equal(State.swim, control.state);
        Assert.False(anim.Playing);
    }

    [Fact]
    public void Switched_off_it_stops_and_on_again_it_swims()
    {
        control.PlayAttack();
        control.Enabled = false;
        Assert.False(anim.Playing);
        control.Enabled = true;
        // The interrupted bite is not resumed.
        Assert.True(control.IsAnimPlaying(AnimID.swim));
    }
}
