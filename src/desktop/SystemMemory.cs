using System.Globalization;
using System.Runtime.InteropServices;

namespace Brinefang.Desktop;

/// <summary>What the driver and other libraries take of the system, which no garbage collection sees. Systems that can't do a thing leave it.</summary>
static class SystemMemory
{
    /// <summary>
    /// Without a graphics card the driver takes and frees memory for each picture. Giving it back to the system would double
    /// the time of a full one. Each thread's own store of it would hold more than is worth it.
    /// </summary>
    public static void KeepFreed()
    {
        const int topPad = -2, bytes = 64 << 20, mostArenas = -8;
        Try(static () => _ = SetAllocator(topPad, bytes) + SetAllocator(mostArenas, 2));
    }

    /// <summary>What is kept, all the same, when there is time to take it again.</summary>
    public static void ReturnFreed() => Try(static () => _ = TrimHeap(0));

    /// <summary>
    /// The code of a library goes back to its file until somebody calls it again. That of the compiler for shaders is larger
    /// than the whole game, and rests for most of a run.
    /// </summary>
    public static void ReturnCode(string library) => Try(() =>
    {
        const int notNeeded = 4;
        foreach (var line in File.ReadLines("/proc/self/maps"))
        {
            if (!line.Contains(" r-xp ") || !line.Contains(library)) continue;
            var ends = line.Split(' ')[0].Split('-');
            var from = nint.Parse(ends[0], NumberStyles.HexNumber);
            _ = Advise(from, nint.Parse(ends[1], NumberStyles.HexNumber) - from, notNeeded);
        }
    });

    static void Try(Action act)
    {
        if (!OperatingSystem.IsLinux()) return;
        try { act(); }
        catch (Exception e) when (e is EntryPointNotFoundException or IOException or UnauthorizedAccessException) { }   // not every C library has all
    }

    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int TrimHeap(nint kept);

    [DllImport("libc", EntryPoint = "mallopt")]
    static extern int SetAllocator(int option, int value);

    [DllImport("libc", EntryPoint = "madvise")]
    static extern int Advise(nint from, nint length, int advice);
}
