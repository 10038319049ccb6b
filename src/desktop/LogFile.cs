namespace Brinefang.Desktop;

/// <summary>Writes the log to the terminal and, once there is a data directory, to a file there; the last start's log stays beside it.</summary>
sealed class LogFile
{
    const long LargestFile = 50_000_000;   // bytes; something that fails in each frame fills a disk in days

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
            try { WriteToFile(text); }
            catch (IOException) { }   // a full disk: who logs has nothing to do with it, and the player is told by the save
        }
    }

    void WriteToFile(string text)
    {
        if (file is null) return;
        file.WriteLine(text);
        if (file.BaseStream.Position < LargestFile) return;
        file.WriteLine("The log ends here: the file has become too large.");
        file.Dispose();
        file = null;
    }
}
