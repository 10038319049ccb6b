namespace Brinefang.Desktop;

/// <summary>Writes the log to the terminal and, once there is a data directory, to a file there; the last start's log stays beside it.</summary>
sealed class LogFile
{
    readonly Lock gate = new();
    StreamWriter? file;

    public LogFile() => Log.Written += Write;

    /// <summary>Somebody may be reading them. The game is played without a log, too.</summary>
    public void Open(string directory)
    {
        var path = Path.Combine(directory, "log.txt");
        try
        {
            if (File.Exists(path)) File.Move(path, Path.Combine(directory, "log.previous.txt"), overwrite: true);
            file = new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"There is no log file: {e.GetType().Name}"); }
    }

    void Write(LogLine line)
    {
        var text = $"{DateTime.Now:HH:mm:ss.fff} {line.Level}: {line.Message}";
        if (line.Level == LogLevel.Exception) text += "\n" + line.Trace;
        lock (gate)
        {
            try { Console.Error.WriteLine(text); }
            catch (IOException) { }   // its terminal was closed
            try { file?.WriteLine(text); }
            catch (IOException) { }   // a full disk: who logs has nothing to do with it, and the player is told by the save
        }
    }
}
