/*
 * Tests when routines start, wait, resume and end. Nearly every test runs Steps on a worker, which
 * notes its beginning, each resumption and its end together with the frame number. Comparing the
 * whole list therefore checks the timing and the order within a frame at once. Frame 0 is the time
 * before the first Step, when Run already carries out the first stretch.
 */
using System.Collections;

namespace Keel.Tests;

public class RoutineTests : EngineTest
{
    sealed class Worker : Component { }

    readonly Worker worker = new SceneObject("Worker").Add<Worker>();
    readonly List<string> done = [];

    void Note(string what) => done.Add($"{Clock.Frame} {what}");

    /// <summary>
    /// An iterator, so nothing in it happens until it is run or an outer routine reaches it. The
    /// note in the finally block shows that it was properly ended, also when it is stopped or
    /// fails.
    /// </summary>
    IEnumerator Steps(string name, params object?[] waits)
    {
        try
        {
            Note($"{name} begins");
            foreach (var wait in waits)
            {
                // Called in place without yielding, so it belongs to the same stretch as what
                // stands before it, and no resumption is noted.
                if (wait is Action call) { call(); continue; }
                yield return wait;
                Note(name);
            }
        }
        finally { Note($"{name} ends"); }
    }

    [Fact]
    public void The_first_stretch_runs_at_once_and_each_wait_takes_its_time()
    {
        worker.Run(Steps("next", null, null));
        worker.Run(Steps("0.1 s", Wait.Seconds(0.1f)));
        worker.Run(Steps("real", Wait.RealSeconds(0.1f)));
        worker.Run(Steps("condition", Wait.For(() => Clock.Frame >= 3)));
        Assert.Equal(["0 next begins", "0 0.1 s begins", "0 real begins", "0 condition begins"], done);
        done.Clear();
        Clock.Scale = 0.5f;
        Step(20);
        // At half scale 0.1 s of game time takes 12 frames, while 0.1 s of real time takes 6.
        Assert.Equal(["1 next", "2 next", "2 next ends", "3 condition", "3 condition ends", "6 real", "6 real ends", "12 0.1 s", "12 0.1 s ends"], done);
    }

    [Fact]
    public void A_wait_may_be_kept_and_used_again()
    {
        // One object serves both waits. The second must count from frame 6 and end in 12, so the
        // object itself may not remember when it was first used.
        var pause = Wait.Seconds(0.1f);
        worker.Run(Steps("twice", pause, pause));
        Step(20);
        Assert.Equal(["0 twice begins", "6 twice", "12 twice", "12 twice ends"], done);
    }

    /// <summary>Whatever becomes of a tween, nobody waits for it for ever.</summary>
    [Fact]
    public void A_routine_goes_on_after_a_tween_that_ran_back_or_lost_its_owner()
    {
        var (tween, owner) = (new Tween(worker, 0.05f, static _ => { }), new SceneObject("Owner"));
        // Paused, this tween would never finish. Its owner is destroyed after frame 3, and that
        // must release the routine in frame 4.
        var paused = new Tween(owner, 1, static _ => { }).Pause();
        worker.Run(Back());
        worker.Run(Steps("paused", paused));
        Step(3);
        EngineObject.DestroyNow(owner);
        Step(10);
        Assert.Equal(["0 paused begins", "4 paused", "4 paused ends", "7 back"], done);

        IEnumerator Back()
        {
            yield return tween;
            yield return tween.PlayBackwards();
            Note("back");
        }
    }

    [Fact]
    public void Game_time_stands_still_at_scale_0_and_frames_go_on()
    {
        Clock.Scale = 0;
        // A wait of no length ends in the next frame even while game time stands still; the one of
        // 0.01 s never does.
        worker.Run(Steps("game", Wait.Seconds(0)));
        worker.Run(Steps("long", Wait.Seconds(0.01f)));
        // The cast makes this a list with one null. A bare null would be taken for the list
        // itself, and the foreach in Steps would throw.
        worker.Run(Steps("frame", (object?)null));
        Step(5);
        Assert.Equal(["0 game begins", "0 long begins", "0 frame begins", "1 game", "1 game ends", "1 frame", "1 frame ends"], done);
    }

    sealed class Updating : Component
    {
        public Action? late;
        protected internal override void OnLateUpdate() => late?.Invoke();
    }

    [Fact]
    public void The_end_of_the_frame_comes_after_everything_else()
    {
        worker.Add<Updating>().late = () => Note("late");
        worker.Run(Steps("end", Wait.EndOfFrame, Wait.EndOfFrame, null));
        Step(3);
        // The end of the frame comes after the late updates, but the plain wait that follows
        // resumes before them, as frame 3 shows.
        Assert.Equal(["0 end begins", "1 late", "1 end", "2 late", "2 end", "3 end", "3 end ends", "3 late"], done);
    }

    [Fact]
    public void One_routine_waits_for_another_and_goes_on_in_the_same_frame()
    {
        // The arguments are evaluated first, so the inner routine begins before the outer one
        // exists. The nested steps are only handed over and begin when the outer routine reaches
        // them, in frame 2.
        worker.Run(Steps("outer", worker.Run(Steps("inner", null, null)), Steps("nested", (object?)null)));
        Step(4);
        Assert.Equal(["0 inner begins", "0 outer begins", "1 inner", "2 inner", "2 inner ends", "2 outer", "2 nested begins",
            "3 nested", "3 nested ends", "3 outer", "3 outer ends"], done);

        done.Clear();
        // Here the waiting routine was started before the one it waits for. It must still go on in
        // the frame in which that one ends.
        IEnumerator Starter() { yield return worker.Run(Steps("later", (object?)null)); Note("starter"); }
        worker.Run(Starter());
        Step(1);
        Assert.Equal(["4 later begins", "5 later", "5 later ends", "5 starter"], done);
    }

    [Fact]
    public void Stopping_runs_the_finally_blocks_of_nested_steps_too()
    {
        var routine = worker.Run(Steps("outer", Steps("inner", null, null)));
        Step();
        routine.Stop();
        // The inner block runs before the outer one, as when leaving nested calls, and both have
        // run by the time Stop returns.
        Assert.Equal(["0 outer begins", "0 inner begins", "1 inner", "1 inner ends", "1 outer ends"], done);
        Assert.True(routine.Done);
        Step(2);
        Assert.Equal(5, done.Count);
    }

    [Fact]
    public void One_that_stops_itself_runs_on_to_its_next_wait()
    {
        Routine? routine = null;
        // The leading null matters: the first stretch runs inside Run, before the variable is
        // assigned, so calling Stop there would meet a null.
        routine = worker.Run(Steps("self", null, (Action)(() => routine!.Stop()), (Action)(() => Note("still here")), null, null));
        Step(3);
        Assert.Equal(["0 self begins", "1 self", "1 still here", "1 self ends"], done);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_that_ends_its_own_object_runs_on_to_its_next_wait(bool destroys)
    {
        // Happens in the first stretch, while Run is still on the call stack. Ending the routine
        // has to wait until that stretch reaches its next yield.
        Action end = destroys ? () => EngineObject.DestroyNow(worker.Object) : () => worker.Object.SetActive(false);
        worker.Run(Steps("first", end, (Action)(() => Note("still here")), null, null));
        Step(3);
        Assert.Equal(["0 first begins", "0 still here", "0 first ends"], done);
    }

    [Fact]
    public void Routines_end_with_their_object_and_delayed_calls_only_with_its_destruction()
    {
        var other = worker.Add<Worker>();
        worker.Run(Steps("mine", null, null, null, null));
        other.Run(Steps("other", null, null, null, null));
        worker.Delay(0.05f, () => Note("delayed"));
        other.Delay(0.05f, () => Note("never"));
        // Ends the worker's routine and its first delayed call, but nothing of the other
        // component. The call set afterwards is the one expected in frame 3.
        worker.StopAll();
        worker.Delay(0.05f, () => Note("delayed"));
        done.Clear();

        worker.Enabled = other.Enabled = false;   // no reason to end
        Step();
        Assert.Equal(["1 other"], done);
        // Switching off ends the routine of the other component but not the worker's delayed call.
        // The other's delayed call goes with its destruction, so "never" is not noted.
        worker.Object.SetActive(false);
        EngineObject.DestroyNow(other);
        Step(5);
        Assert.Equal(["1 other", "1 other ends", "3 delayed"], done);

        ExpectError("can't run a routine while its object is inactive");
        // Run returns a routine that is already done, and its steps are not begun, so the list
        // stays as it was.
        Assert.True(worker.Run(Steps("late")).Done);
        Assert.Equal(3, done.Count);
    }

    [Fact]
    public void An_error_ends_the_routine_with_its_finally_blocks_and_no_other()
    {
        ExpectError("Worker of Worker: InvalidOperationException: broken");
        ExpectError("Worker of Worker: InvalidOperationException: condition");
        worker.Run(Steps("bad", null, (Action)(() => throw new InvalidOperationException("broken"))));
        // This error comes from the condition and not from the steps. They are not resumed, so
        // "worse ends" is noted without a "worse" before it.
        worker.Run(Steps("worse", Wait.For(() => throw new InvalidOperationException("condition"))));
        worker.Run(Steps("good", (object?)null));
        done.Clear();
        Step(2);
        Assert.Equal(["1 bad", "1 bad ends", "1 worse ends", "1 good", "1 good ends"], done);
    }
}
