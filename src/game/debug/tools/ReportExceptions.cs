namespace Brinefang;

/// <summary>Sends the levels of the log that its preferences name to the log service.</summary>
public sealed class ReportExceptions : Component
{
    const string Prefix = "ReportExceptions.";

    readonly Dictionary<LogLevel, bool> levels = new()
    {
        [LogLevel.Exception] = Preferences.GetInt(Prefix + "LogExceptions", 1) > 0,
        [LogLevel.Error] = Preferences.GetInt(Prefix + "LogErrors", 1) > 0,
        [LogLevel.Warning] = Preferences.GetInt(Prefix + "LogWarnings", 0) > 0,
    };

    protected override void OnCreate()
    {
        Object.StayOnLoad();
        Log.Written += HandleLogCallback;
    }

    protected override void OnDestroy() => Log.Written -= HandleLogCallback;

    void HandleLogCallback(LogLine line)
    {
        if (levels.GetValueOrDefault(line.Level)) MainThread.Post(() => LogEntries.Instance.SendLog($"{line.Level}", line.Message, line.Trace));
    }
}
