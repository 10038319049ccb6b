using System.Diagnostics;
using System.Runtime;

namespace Brinefang.Bench;

/// <summary>One figure with the most that it may be.</summary>
public sealed record Reading(string What, double Value, double Limit, string Unit);

/// <summary>Something worth measuring. A class that derives from this one is found and run by itself.</summary>
public abstract class Measure
{
    /// <summary>Runs this one alone: `-- NAME`.</summary>
    public abstract string Name { get; }

    public abstract IEnumerable<Reading> Take();

    public static IEnumerable<Measure> All() => typeof(Measure).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Measure)) && !type.IsAbstract)
        .OrderBy(type => type != typeof(Essentials)).ThenBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (Measure)Activator.CreateInstance(type)!);

    /// <summary>The first moment of the program, on a day without feast or season: they change the sea, and what the menu shows.</summary>
    internal static void Reset()
    {
        Engine.Reset();
        Clock.DeviceUtc = static () => new DateTime(2030, 5, 14, 12, 0, 0, DateTimeKind.Utc) + TimeSpan.FromSeconds(Clock.ExactRealTime);
        Clock.Zone = TimeZoneInfo.Utc;
    }

    /// <summary>
    /// The median time of some work in units U, the time of one bare solver step. Both are measured in turns, so that a
    /// busy machine slows down both.
    /// </summary>
    protected static double InUnits(Action work, int rounds = 600)
    {
        var solver = new BareSolver();
        WarmUp(() => { solver.Steer(); solver.Step(); work(); });
        var (units, works) = (new double[rounds], new double[rounds]);
        for (var i = 0; i < rounds; i++)
        {
            solver.Steer();
            units[i] = Seconds(solver.Step);
            works[i] = Seconds(work);
        }
        return Median(works) / Median(units);
    }

    /// <summary>The same for work that can be done only once.</summary>
    protected static double OnceInUnits(Action work)
    {
        var solver = new BareSolver();
        WarmUp(() => { solver.Steer(); solver.Step(); });
        var units = new double[100];
        for (var i = 0; i < units.Length; i++) units[i] = Seconds(solver.Step);
        return Seconds(work) / Median(units);
    }

    /// <summary>Bytes that one run of some warm work leaves to the garbage collector. What the game does once a minute, or half a minute, doesn't count.</summary>
    protected static double Garbage(Action work, int rounds = 600)
    {
        WarmUp(work);
        return Enumerable.Range(0, 4).Min(_ => Quarter());   // it falls into some of them at most

        double Quarter()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < rounds / 4; i++) work();
            return (GC.GetAllocatedBytesForCurrentThread() - before) / (rounds / 4d);
        }
    }

    /// <summary>The slowest frame of some work in medians of its first half: later the sea may be eaten empty.</summary>
    protected static double SlowestFrame(Action begin, Action frame, double limit)
    {
        const int frames = 240;
        return OfBestTimes(4, 12, limit, Times, static best => best.Max() / Median(best[..(frames / 2)]));

        IEnumerable<double> Times()
        {
            begin();
            for (var i = 0; i < frames; i++) yield return Seconds(frame);
        }
    }

    /// <summary>
    /// A figure of the times that some work takes, done in a few rounds, and in more while it is over the limit. Each time counts
    /// with its best round: the machine has other things to do, too.
    /// </summary>
    protected static double OfBestTimes(int rounds, int mostRounds, double limit, Func<IEnumerable<double>> times, Func<double[], double> figure)
    {
        double[]? best = null;
        var result = 0d;
        for (var round = 0; round < rounds || (round < mostRounds && result > limit); round++)
        {
            double[] taken = [.. times()];
            best = best is null ? taken : [.. best.Zip(taken, Math.Min)];
            result = figure(best);
        }
        return result;
    }

    /// <summary>Seconds. In real time, as models are made in the background.</summary>
    protected static double LongestOf(int frames, Action step)
    {
        var longest = 0d;
        for (var frame = 0; frame < frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            step();
            var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            longest = Math.Max(longest, seconds);
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, 1 / 60d - seconds)));
        }
        return longest;
    }

    protected static void Frame()
    {
        Engine.Step();
        Paint();
    }

    /// <summary>Makes all screens ready to be drawn.</summary>
    protected static void Paint()
    {
        foreach (var canvas in UiCanvas.All) _ = canvas.Picture;
    }

    /// <summary>Pictures are painted meanwhile.</summary>
    protected static void Wait(int frames)
    {
        for (var frame = 0; frame < frames || !King._FlowManager.FrontEnd.PopupsAhead.IsCompleted; frame++)
        {
            Frame();
            Thread.Sleep(5);
        }
    }

    protected static double UnitsInASecond() => OnceInUnits(static () => Thread.Sleep(1000));

    /// <summary>Runs until the code that takes part is compiled for speed, which goes on in the background.</summary>
    static void WarmUp(Action work)
    {
        const int mostTries = 12;
        var compiled = 0L;
        for (var i = 0; i < mostTries && compiled != JitInfo.GetCompiledMethodCount(); i++)
        {
            compiled = JitInfo.GetCompiledMethodCount();
            for (var j = 0; j < 60; j++) work();
            Thread.Sleep(150);
        }
    }

    static double Seconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    protected static double Median(double[] values)
    {
        Array.Sort(values);
        return values[values.Length / 2];
    }
}
