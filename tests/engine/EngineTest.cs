using System.Diagnostics;
using System.Runtime.CompilerServices;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Keel.Tests;

/// <summary>
/// The base of all tests that touch the engine: each starts at the first moment, and fails when an error is logged that
/// it did not announce.
/// </summary>
public abstract class EngineTest : IDisposable
{
    const int MostMilliseconds = 20_000;   // other threads get their turn late on a busy machine

    /// <summary>On an ordinary Tuesday: weekends and seasons show more in the menus.</summary>
    static readonly DateTime FirstMoment = new(2030, 5, 14, 12, 0, 0, DateTimeKind.Utc);

    readonly List<LogLine> errors = [];
    readonly List<string> expected = [];
    bool allowed;
    readonly SynchronizationContext? outside = SynchronizationContext.Current;

    static bool clean;

    /// <summary>Not in the constructor: fields of test classes may hold objects, and they are filled before it runs.</summary>
    [ModuleInitializer]
    internal static void FirstReset()
    {
        var runner = SynchronizationContext.Current;
        Reset();
        SynchronizationContext.SetSynchronizationContext(runner);
    }

    protected EngineTest()
    {
        if (!clean) Reset();
        clean = false;
        MainThread.Enter();
        Log.Written += line => { if (line.Level >= LogLevel.Error) errors.Add(line); };
    }

    /// <summary>An error line with this text has to come once in this test, sooner or later.</summary>
    protected void ExpectError(string partOfMessage) => expected.Add(partOfMessage);

    /// <summary>For tests that damage so much that the lines don't matter.</summary>
    protected void AllowErrors() => allowed = true;

    protected static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++) Engine.Step();
    }

    /// <summary>Logic frames for so much real time.</summary>
    protected static void StepSeconds(float seconds) => Step((int)MathF.Round(seconds / Clock.Step));

    /// <summary>Steps until an answer is there. Tests themselves don't `await`: the engine's frames bring the answers.</summary>
    protected static T Answer<T>(Task<T> task)
    {
        for (var start = Environment.TickCount64; !task.IsCompleted && Environment.TickCount64 - start < MostMilliseconds; Thread.Sleep(1))
            Engine.Step();
        Assert.True(task.IsCompleted, "No answer came");
        return task.GetAwaiter().GetResult();
    }

    static void Reset()
    {
        Engine.Reset();
        var start = Stopwatch.GetTimestamp();
        (Clock.DeviceUtc, Clock.Zone) = (() => FirstMoment + Stopwatch.GetElapsedTime(start), TimeZoneInfo.Utc);
        clean = true;
    }

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        Reset();   // still listening: errors while everything is destroyed count, too
        SynchronizationContext.SetSynchronizationContext(outside);
        foreach (var part in expected)
        {
            var found = errors.FindIndex(line => line.Message.Contains(part));
            Assert.True(found >= 0, $"Expected an error line with \"{part}\"");
            errors.RemoveAt(found);
        }
        Assert.True(allowed || errors.Count == 0, string.Join("\n\n", errors.Select(line => $"Logged: {line.Message}\n{line.Trace}")));
    }
}
