using System.Collections.Concurrent;

namespace Keel;

/// <summary>Answers from other threads reach the game here, on a later frame; `await` in game code continues here too.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly ConcurrentQueue<Action> Waiting = new();

    /// <summary>Runs at the start of a later frame.</summary>
    public static void Post(Action call) => Waiting.Enqueue(call);

    public override void Post(SendOrPostCallback call, object? state) => Waiting.Enqueue(() => call(state));

    internal static void Pump()
    {
        if (Current is not MainThread) SetSynchronizationContext(new MainThread());
        for (var left = Waiting.Count; left > 0 && Waiting.TryDequeue(out var call); left--)
        {
            try { call(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    internal static void Reset() => Waiting.Clear();
}
