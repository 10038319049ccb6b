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
public abstract class Wait
{
    /// <summary>Resumes after layout, at the very end of the frame.</summary>
    public static readonly object EndOfFrame = new();

    public static IWait Seconds(float seconds) => new Until(() => Clock.ExactTime, Clock.ExactTime + seconds);
    public static IWait RealSeconds(float seconds) => new Until(() => Clock.ExactRealTime, Clock.ExactRealTime + seconds);
    public static IWait For(Func<bool> condition) => new Condition(condition);

    sealed class Until(Func<double> clock, double end) : IWait
    {
        public bool Done => clock() >= end - 1e-6;   // sums of 1/60 fall short by rounding
    }

    sealed class Condition(Func<bool> condition) : IWait
    {
        public bool Done => condition();
    }
}

/// <summary>A running routine or a delayed call.</summary>
public sealed class Routine : IWait
{
    readonly Stack<IEnumerator> steps = new();
    object? waitingFor;
    bool running, stopAsked;

    internal Routine(Component owner, IEnumerator first, bool survivesDeactivation)
    {
        Owner = owner;
        SurvivesDeactivation = survivesDeactivation;
        steps.Push(first);
    }

    public Component Owner { get; }
    public bool Done { get; private set; }
    internal bool SurvivesDeactivation { get; }
    internal bool WaitsForEndOfFrame => ReferenceEquals(waitingFor, Wait.EndOfFrame);
    internal int resumeFrom;   // first frame in which it may go on

    /// <summary>Ends it and runs its `finally` blocks; inside its own steps it first runs on to its next wait.</summary>
    public void Stop()
    {
        if (Done) return;
        if (running) { stopAsked = true; return; }
        Done = true;
        while (steps.TryPop(out var step))
            World.Guard(Owner, () => (step as IDisposable)?.Dispose());
    }

    internal bool Ready => waitingFor is not IWait wait || wait.Done;

    internal void Advance()
    {
        running = true;
        try
        {
            while (true)
            {
                var step = steps.Peek();
                if (!step.MoveNext())
                {
                    (steps.Pop() as IDisposable)?.Dispose();
                    if (steps.Count == 0) { Done = true; return; }
                    continue;
                }
                if (stopAsked) return;
                if (step.Current is IEnumerator inner) { steps.Push(inner); continue; }
                waitingFor = step.Current;
                return;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
            stopAsked = true;
        }
        finally
        {
            running = false;
            if (stopAsked) Stop();
        }
    }
}

/// <summary>Steps all routines, in the order in which they were started.</summary>
static class Routines
{
    static readonly List<Routine> All = [];
    static readonly List<Routine> Turn = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps, survivesDeactivation: false);
        if (owner.gone || !owner.Object.Active)
        {
            Log.Error($"{owner.GetType().Name} of {owner.Object} can't run a routine while its object is inactive");
            routine.Stop();
            return routine;
        }
        Launch(routine);
        return routine;
    }

    public static Routine Delay(Component owner, float seconds, Action call, bool realTime)
    {
        var routine = new Routine(owner, Later(), survivesDeactivation: true);
        if (owner.gone) routine.Stop();
        else Launch(routine);
        return routine;

        IEnumerator Later()
        {
            yield return realTime ? Wait.RealSeconds(seconds) : Wait.Seconds(seconds);
            call();
        }
    }

    static void Launch(Routine routine)
    {
        routine.Advance();
        routine.resumeFrom = Clock.Frame + 1;
        if (!routine.Done) All.Add(routine);
    }

    /// <summary>Once a frame for those that wait for a frame or a condition, once more at its end for the others.</summary>
    public static void Step(bool endOfFrame)
    {
        Turn.Clear();
        foreach (var routine in All)
            if (routine.WaitsForEndOfFrame == endOfFrame) Turn.Add(routine);
        foreach (var routine in Turn)
        {
            if (routine.Done || (!endOfFrame && routine.resumeFrom > Clock.Frame) || !routine.Ready) continue;
            routine.Advance();
            routine.resumeFrom = Clock.Frame + 1;
        }
        Turn.Clear();
        All.RemoveAll(static routine => routine.Done);
    }

    public static void StopAllOf(Component owner) => StopWhere(routine => ReferenceEquals(routine.Owner, owner));

    /// <summary>The object was switched off: its routines end, delayed calls stay.</summary>
    public static void ObjectOff(SceneObject owner) =>
        StopWhere(routine => ReferenceEquals(routine.Owner.Object, owner) && !routine.SurvivesDeactivation);

    static void StopWhere(Predicate<Routine> which)
    {
        if (All.Count == 0) return;
        foreach (var routine in All.FindAll(which)) routine.Stop();
    }

    public static void Reset()
    {
        All.Clear();
        Turn.Clear();
    }
}
