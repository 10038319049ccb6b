using System.Runtime.CompilerServices;

namespace Brinefang;

/// <summary>The short way to the log. Only errors are written.</summary>
public static class Debug
{
    /// <summary>Screens tell developers more.</summary>
    public static bool isDebugBuild =>
#if DEBUG
        true;
#else
        false;
#endif

    public static void Log(object? message) { }
    public static void LogWarning(object? message) { }

    public static void LogError(object? message, [CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        VelkLogger.LogError(message, member, file);
    public static void LogException(Exception exception, [CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        VelkLogger.LogError(exception, member, file);

    public static void DrawLine(Vector3 start, Vector3 end, Color color, float duration = 0) => DebugLines.DrawDebugLine(start, end, color, duration);
    public static void DrawRay(Vector3 start, Vector3 direction, Color color, float duration = 0) => DrawLine(start, start + direction, color, duration);

    /// <summary>Stops in the debugger, where one is attached.</summary>
    public static void Break() => System.Diagnostics.Debugger.Break();

    public static void Assert(bool condition)
    {
        if (!condition) throw new InvalidOperationException("An assertion failed");
    }
}
