/*
 * Passes written log lines on to LogEntries if their level is switched on. The switches start from
 * the preferences, or from the defaults in Switches, and LoadRemoteConfiguration can change them
 * while the game runs. It listens from OnCreate to OnDestroy and outlives scene changes.
 */
namespace Brinefang;

/// <summary>Sends the levels of the log that its preferences name to the log service.</summary>
public sealed class ReportExceptions : Component
{
    static readonly IReadOnlyList<(LogLevel Level, string Name, bool Usually)> Switches =
        Array.AsReadOnly([(LogLevel.Exception, "LogExceptions", true), (LogLevel.Error, "LogErrors", true), (LogLevel.Warning, "LogWarnings", false)]);

    readonly Dictionary<LogLevel, bool> levels = Switches.ToDictionary(static one => one.Level,
        static one => Preferences.GetInt(KeyOf(one.Name), one.Usually ? 1 : 0) > 0);

    static string KeyOf(string name) => "ReportExceptions." + name;

    protected override void OnCreate()
    {
        Object.StayOnLoad();
        Log.Written += HandleLogCallback;
    }

    protected override void OnDestroy() => Log.Written -= HandleLogCallback;

    void HandleLogCallback(LogLine line)
    {
        // A level without a switch, such as Info, counts as off. Sending is left to the main
        // thread, as lines may come on any thread.
        if (levels.GetValueOrDefault(line.Level)) MainThread.Post(() => LogEntries.Instance.SendLog($"{line.Level}", line.Message, line.Trace));
    }

    public void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        foreach (var (level, name, _) in Switches)
        {
            // Hands in the present setting along with the name, then stores the result so that the
            // next start begins with it.
            levels[level] = provider.GetVariableBoolean("Dev." + name, levels[level]);
            Preferences.Set(KeyOf(name), levels[level] ? 1 : 0);
        }
    }
}
