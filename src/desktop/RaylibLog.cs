using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Keeps what Raylib says, for those who ask why something failed.</summary>
static unsafe class RaylibLog
{
    const int MostLines = 500;

    /// <summary>No screen; no OpenGL, too old a version, no fitting format.</summary>
    static readonly string[] Fatal = ["GLFW: Failed to initialize", "GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    static readonly List<string> lines = [];   // sound devices are opened on another thread

    /// <summary>
    /// Raylib crashes right after it has said that it can't open its window. While this sentence is set, the program ends
    /// there in order.
    /// </summary>
    public static string? LastWords { get; set; }

    public static void Catch()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&Write);
    }

    public static void Clear()
    {
        lock (lines) lines.Clear();
    }

    /// <summary>What follows these words in the first line that has them.</summary>
    public static string? Failure(string words)
    {
        lock (lines)
            return lines.Find(line => line.Contains(words)) is { } line ? line[(line.IndexOf(words, StringComparison.Ordinal) + words.Length)..] : null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* text, sbyte* arguments)
    {
        var line = Logging.GetLogMessage((nint)text, (nint)arguments);
        lock (lines)
            if (lines.Count < MostLines) lines.Add(line);
        if (LastWords is null || !Array.Exists(Fatal, line.StartsWith)) return;
        Console.Error.WriteLine($"{LastWords} ({Failure("Description: ") ?? line})");
        Environment.Exit(1);
    }
}
