using System.Diagnostics;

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
        .OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => (Measure)Activator.CreateInstance(type)!);

    /// <summary>
    /// The median time of some work in units U, the time of one bare solver step. Both are measured in turns, so that a
    /// busy machine slows down both.
    /// </summary>
    protected static double InUnits(Action work, int rounds = 600)
    {
        var solver = new BareSolver();
        for (var i = 0; i < 200; i++) { solver.Steer(); solver.Step(); work(); }   // until the code is compiled for speed
        Thread.Sleep(200);
        for (var i = 0; i < 200; i++) { solver.Steer(); solver.Step(); work(); }

        var (units, works) = (new double[rounds], new double[rounds]);
        for (var i = 0; i < rounds; i++)
        {
            solver.Steer();
            units[i] = Seconds(solver.Step);
            works[i] = Seconds(work);
        }
        return Median(works) / Median(units);
    }

    /// <summary>Bytes that one run of some warm work leaves to the garbage collector.</summary>
    protected static double Garbage(Action work, int rounds = 600)
    {
        for (var i = 0; i < 60; i++) work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < rounds; i++) work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)rounds;
    }

    static double Seconds(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    static double Median(double[] values)
    {
        Array.Sort(values);
        return values[values.Length / 2];
    }
}
