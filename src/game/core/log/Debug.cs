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

    public static void LogError(object? message, [CallerMemberName] string member = "", [CallerFilePath] string file = "") => VelkLogger.LogError(message, member, file);
    public static void LogException(Exception exception, [CallerMemberName] string member = "", [CallerFilePath] string file = "") => VelkLogger.LogError(exception, member, file);

    public static void Assert(bool condition)
    {
        if (!condition) throw new InvalidOperationException("An assertion failed");
    }
}
