using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Brinefang.Desktop;

/// <summary>How long the calling thread has worked. On a busy machine that is less than the time that has passed.</summary>
static class ThreadClock
{
    const int CpuTimeOfThread = 3;

    struct Time
    {
        public nint seconds, nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern int Read(int clock, out Time time);

    /// <summary>Elsewhere than on Linux, the time that has passed.</summary>
    public static double Read() =>
        OperatingSystem.IsLinux() && Read(CpuTimeOfThread, out var time) == 0
            ? time.seconds + time.nanoseconds / 1e9 : Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
}
