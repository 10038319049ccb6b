using System.Runtime.CompilerServices;

namespace Brinefang;

/// <summary>The levelled log of the game. Errors name the method that logs them: `[E]There is no HUD {RunWorld.LoadHud}`.</summary>
public static class VelkLogger
{
    public static void LogTrace(object? comment) => Log.Info(Prefix('T', comment));
    public static void LogDebug(object? comment) => Log.Info(Prefix('D', comment));
    public static void LogInfo(object? comment) => Log.Info(Prefix('I', comment));
    public static void LogWarn(object? comment) => Log.Warning(Prefix('W', comment));

    /// <summary>The compiler fills in the place: a call stack may miss methods, and has odd names for lambdas.</summary>
    public static void LogError(object? comment, [CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        Log.Error(Prefix('E', comment, member, file));

    public static void LogFatal(object? comment, [CallerMemberName] string member = "", [CallerFilePath] string file = "") =>
        Log.Error(Prefix('F', comment, member, file));

    static string Prefix(char level, object? comment)
    {
        SimpleConsole.Instance.Log(comment?.ToString());
        return $"[{level}] {comment}";
    }

    /// <summary>A file is named after its class, with a topic behind a dot where a class has several.</summary>
    static string Prefix(char level, object? comment, string member, string file)
    {
        SimpleConsole.Instance.Log(comment?.ToString());
        var type = file.AsSpan(file.LastIndexOfAny(['/', '\\']) + 1);
        return $"[{level}]{comment} {{{type[..Math.Max(type.IndexOf('.'), 0)]}.{member}}}";
    }
}
