using System.Collections.Concurrent;

namespace Keel;

/// <summary>
/// Answers from other threads reach the game here, on a later frame. `await` in game code continues here, too, and an
/// exception in an `async void` method is logged.
/// </summary>
public sealed class MainThread : SynchronizationContext
{
    static MainThread current = new();

    readonly ConcurrentQueue<Action> waiting = new();

    /// <summary>Runs at the start of a later frame.</summary>
    public static void Post(Action call) => current.waiting.Enqueue(call);

    public override void Post(SendOrPostCallback call, object? state) => waiting.Enqueue(() => call(state));
    public override SynchronizationContext CreateCopy() => this;

    /// <summary>The calling thread becomes the main thread, if it isn't yet.</summary>
    public static void Enter()
    {
        if (Current != current) SetSynchronizationContext(current);
    }

    internal static void Pump()
    {
        Enter();
        var calls = current.waiting;
        for (var left = calls.Count; left > 0 && calls.TryDequeue(out var call); left--)
        {
            try { call(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    /// <summary>What others still wait for never arrives.</summary>
    internal static void Reset()
    {
        current = new MainThread();
        Enter();
    }
}
