using System.Collections;

namespace Keel;

/// <summary>Anything a routine can wait for by yielding it; asked once a frame.</summary>
public interface IWait
{
    bool Done { get; }
}

/// <summary>
/// What a routine may yield: `null` for the next frame, one of these, another routine or iterator, or any
/// <see cref="IWait"/> such as a scene load.
/// </summary>
public static class Wait
{
    /// <summary>Resumes after layout, at the very end of the frame.</summary>
    public static readonly object EndOfFrame = new();

    public static IWait Seconds(float seconds) => new Pause(seconds, realTime: false);
    public static IWait RealSeconds(float seconds) => new Pause(seconds, realTime: true);
    public static IWait For(Func<bool> condition) => new Condition(condition);

    /// <summary>Begins with the routine that yields it, so that one may be kept and used again and again.</summary>
    internal sealed class Pause : IWait
    {
        const double Rounding = 1e-6;   // sums of 1/60 fall short

        readonly float seconds;
        readonly bool realTime;
        readonly double end;

        public Pause(float seconds, bool realTime)
        {
            (this.seconds, this.realTime) = (seconds, realTime);
            end = EndFromNow;
        }

        public double EndFromNow => Now + seconds - Rounding;
        public double Now => realTime ? Clock.ExactRealTime : Clock.ExactTime;
        public bool Done => Now >= end;
    }

    sealed class Condition(Func<bool> condition) : IWait { public bool Done => condition(); }
}

/// <summary>A running routine or a delayed call.</summary>
public sealed class Routine : IWait
{
    readonly Stack<IEnumerator> steps = new();
    object? waitingFor;
    double pauseEnds;
    bool running, stopAsked;
    int resumeFrom;   // first frame in which it may go on

    internal Routine(Component owner, IEnumerator first, bool survivesDeactivation)
    {
        Owner = owner;
        SurvivesDeactivation = survivesDeactivation;
        steps.Push(first);
    }

    public Component Owner { get; }
    public bool Done { get; private set; }
    internal bool SurvivesDeactivation { get; }

    /// <summary>Ends it and runs its `finally` blocks; inside its own steps it first runs on to its next wait.</summary>
    public void Stop()
    {
        if (Done) return;
        if (running) { stopAsked = true; return; }
        Done = true;
        while (steps.TryPop(out var step))
        {
            try { (step as IDisposable)?.Dispose(); }
            catch (Exception e) { Log.Exception(e, Owner); }
        }
    }

    internal bool WaitsForRoutine => waitingFor is Routine;

    internal bool CanGoOn(bool atEndOfFrame)
    {
        if (Done || running) return false;
        if (ReferenceEquals(waitingFor, Wait.EndOfFrame)) return atEndOfFrame;
        if (atEndOfFrame || resumeFrom > Clock.Frame) return false;
        if (waitingFor is Wait.Pause pause) return pause.Now >= pauseEnds;
        try { return waitingFor is not IWait wait || wait.Done; }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
            Stop();
            return false;
        }
    }

    /// <summary>Runs on to the next wait.</summary>
    internal void Advance()
    {
        running = true;
        resumeFrom = Clock.Frame + 1;
        try { while (!ReachesWait()) { } }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
            stopAsked = true;
        }
        running = false;
        if (stopAsked) Stop();
    }

    /// <summary>One stretch of the innermost iterator. True when the routine has to wait, or has ended.</summary>
    bool ReachesWait()
    {
        var step = steps.Peek();
        if (!step.MoveNext())
        {
            (steps.Pop() as IDisposable)?.Dispose();
            return Done = steps.Count == 0;
        }
        waitingFor = step.Current;
        if (waitingFor is Wait.Pause pause) pauseEnds = pause.EndFromNow;
        if (stopAsked || waitingFor is not IEnumerator inner) return true;
        steps.Push(inner);
        return false;
    }
}

/// <summary>Steps all routines, in the order in which they were started.</summary>
static class Routines
{
    static readonly List<Routine> all = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps, survivesDeactivation: false);
        if (!owner.Gone && owner.Object.Active) return Launch(routine);
        Log.Error($"{owner.GetType().Name} of {owner.Object} can't run a routine while its object is inactive");
        routine.Stop();
        return routine;
    }

    public static Routine Delay(Component owner, float seconds, Action call, bool realTime)
    {
        var routine = new Routine(owner, Later(), survivesDeactivation: true);
        if (!owner.Gone) return Launch(routine);
        routine.Stop();
        return routine;

        IEnumerator Later()
        {
            yield return realTime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
            call();
        }
    }

    static Routine Launch(Routine routine)
    {
        all.Add(routine);
        (routine.Owner.routines ??= []).Add(routine);
        routine.Advance();
        return routine;
    }

    /// <summary>Once a frame for those that wait for a frame or a condition, once more at its end for the others.</summary>
    public static void Step(bool endOfFrame)
    {
        var count = all.Count;   // those started meanwhile have had their first stretch
        var someEnded = false;
        for (var i = 0; i < count; i++)
            if (all[i].CanGoOn(endOfFrame)) someEnded |= Advance(all[i]);
        while (someEnded && !endOfFrame)   // who waited for them goes on in the same frame
        {
            someEnded = false;
            for (var i = 0; i < count; i++)
                if (all[i].WaitsForRoutine && all[i].CanGoOn(endOfFrame)) someEnded |= Advance(all[i]);
        }
        Sweep();

        static bool Advance(Routine routine)
        {
            routine.Advance();
            return routine.Done;
        }
    }

    static void Sweep()
    {
        foreach (var routine in all)
            if (routine.Done) routine.Owner.routines!.Remove(routine);
        all.RemoveAll(static routine => routine.Done);
    }

    public static void StopAllOf(Component owner) => Stop(owner, delaysToo: true);

    /// <summary>The object was switched off: its routines end, delayed calls stay.</summary>
    public static void ObjectOff(SceneObject owner)
    {
        foreach (var component in owner.Components) Stop(component, delaysToo: false);
    }

    static void Stop(Component owner, bool delaysToo)
    {
        for (var i = 0; i < owner.routines?.Count; i++)
            if (delaysToo || !owner.routines[i].SurvivesDeactivation) owner.routines[i].Stop();
    }

    public static void Reset() => all.Clear();
}
