/*
 * Keeps the current and highest memory figures in megabytes for others to read. Its owner must
 * call OnUpdate regularly: the managed heap is measured at each call, the whole process only once
 * enough real time has added up.
 */
namespace Brinefang;

/// <summary>Looks at the memory once a second. Nothing makes one in this edition.</summary>
public sealed class MemoryMonitor
{
    const float WAIT_DURATION = 1;   // seconds
    const float BytesPerMegabyte = 1_048_576;

    float dt;

    public float rssMegabytes { get; private set; }
    public float peakRssMegabytes { get; private set; }
    public float heapMegabytes { get; private set; }
    public float peakHeapMegabytes { get; private set; }

    public void OnUpdate()
    {
        heapMegabytes = GC.GetTotalMemory(forceFullCollection: false) / BytesPerMegabyte;
        peakHeapMegabytes = MathF.Max(peakHeapMegabytes, heapMegabytes);
        dt += Clock.RealDelta;
        if (dt < WAIT_DURATION) return;
        // The excess is dropped, so readings lie at least WAIT_DURATION apart; until the first one
        // both rss figures stay 0.
        dt = 0;
        rssMegabytes = Environment.WorkingSet / BytesPerMegabyte;
        peakRssMegabytes = MathF.Max(peakRssMegabytes, rssMegabytes);
    }
}
