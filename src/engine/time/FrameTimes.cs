using System.Diagnostics;

namespace Keel;

public enum FramePhase { Input, Physics, Updates, Routines, Animation, LateUpdates, Layout, Effects, Drawing }

/// <summary>How long each part of a frame took, for those who look for what is slow.</summary>
public static class FrameTimes
{
    const float LeastTold = 0.001f;   // seconds

    static readonly float[] Seconds = new float[Enum.GetValues<FramePhase>().Length];
    static long last;

    /// <summary>Somebody looks.</summary>
    public static bool Enabled { get; set { field = value; Start(); } }

    public static float Of(FramePhase phase) => Seconds[(int)phase];

    /// <summary>The parts of the last frame that one would notice, in words.</summary>
    public static IEnumerable<string> Longest =>
        Enum.GetValues<FramePhase>().Where(static phase => Of(phase) > LeastTold).Select(static phase => $"{phase} {Of(phase) * 1000:0} ms");

    /// <summary>What is measured next begins now.</summary>
    public static void Start()
    {
        if (Enabled) last = Stopwatch.GetTimestamp();
    }

    /// <summary>All since the start or the last part's end was this.</summary>
    public static void End(FramePhase phase)
    {
        if (!Enabled) return;
        var now = Stopwatch.GetTimestamp();
        Seconds[(int)phase] = (float)(now - last) / Stopwatch.Frequency;
        last = now;
    }

    internal static void Reset() => Enabled = false;
}
