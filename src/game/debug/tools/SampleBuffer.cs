using System.Diagnostics;

namespace Brinefang;

/// <summary>How many seconds something took in each of the last frames: all between `BeginSample` and `EndSample`, which may be nested.</summary>
public sealed class SampleBuffer(string name, string color)
{
    readonly Stopwatch watch = new();
    int m_callStack;

    public Color Color { get; } = Color.Parse(color);

    /// <summary>Also on average.</summary>
    public string Description => $"<color={color}>{name}</color> {SampleTimes.Average() * 1000:0.00} ms, at most {SampleTimes.Max() * 1000:0.0}";

    public float[] SampleTimes { get; } = new float[PerformanceProfiler.SampleBufferLength];

    public void BeginSample()
    {
        if (m_callStack++ == 0) watch.Start();
    }

    public void EndSample()
    {
        if (--m_callStack == 0) watch.Stop();
    }

    /// <summary>The frame is over.</summary>
    public void CommitSample(int slot)
    {
        if (m_callStack != 0) Debug.LogError($"{name} was begun and ended {Math.Abs(m_callStack)} times unequally in a frame");
        m_callStack = 0;
        SampleTimes[slot] = (float)watch.Elapsed.TotalSeconds;
        watch.Reset();
    }
}
