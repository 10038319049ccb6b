using System.Diagnostics;

namespace Keel;

public enum LogLevel { Info, Warning, Error, Exception }

/// <summary>One log line with where it came from.</summary>
public readonly record struct LogLine(LogLevel Level, string Message, string Trace);

/// <summary>The engine's log. Every line is also an event; the program writes them out, tests fail on errors.</summary>
public static class Log
{
    static readonly string Home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);

    public static event Action<LogLine>? Written;

    public static void Info(string message) => Write(LogLevel.Info, message, new StackTrace(1));
    public static void Warning(string message) => Write(LogLevel.Warning, message, new StackTrace(1));
    public static void Error(string message) => Write(LogLevel.Error, message, new StackTrace(1, fNeedFileInfo: true));

    public static void Exception(Exception e, EngineObject? where = null)
    {
        var place = where switch
        {
            Component component => $"{component.GetType().Name} of {component.Object}: ",
            SceneObject sceneObject => $"{sceneObject}: ",
            _ => "",
        };
        Write(LogLevel.Exception, $"{place}{e.GetType().Name}: {e.Message}", e.StackTrace);
    }

    /// <summary>A listener that fails keeps neither the others nor the caller from going on.</summary>
    static void Write(LogLevel level, string message, object? trace)
    {
        var line = new LogLine(level, Discreet(message), Discreet(trace?.ToString() ?? ""));
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try { listener(line); }
            catch (Exception e) { Console.Error.WriteLine($"A listener of the log failed: {e}"); }
        }
    }

    /// <summary>Logs are shown to others, and the folder of a user is often called like them.</summary>
    static string Discreet(string text) => Home.Length > 1 ? text.Replace(Home, "~", StringComparison.OrdinalIgnoreCase) : text;

    internal static void Reset() => Written = null;
}
