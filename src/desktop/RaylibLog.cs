using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Keeps what Raylib says, for those who ask why something failed.</summary>
static unsafe class RaylibLog
{
    static readonly List<string> lines = [];

    public static void Catch()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&Write);
    }

    public static IReadOnlyList<string> Lines => lines;
    public static void Clear() => lines.Clear();

    /// <summary>What follows these words in the first line that has them.</summary>
    public static string? Failure(string words) =>
        lines.Find(line => line.Contains(words)) is { } line ? line[(line.IndexOf(words, StringComparison.Ordinal) + words.Length)..] : null;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* arguments)
    {
        if (lines.Count < 500) lines.Add(Logging.GetLogMessage((nint)text, (nint)arguments));
    }
}
