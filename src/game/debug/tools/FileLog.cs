namespace Brinefang;

/// <summary>Lines in a file of their own, one for each start. Nothing writes one in this edition.</summary>
public sealed class FileLog
{
    readonly string logfile;

    public FileLog()
    {
        var logpath = Path.Combine(VelkNativeBinding.PersistentDataPath, "log");
        Directory.CreateDirectory(logpath);
        logfile = Path.Combine(logpath, $"{Clock.Now:HHmmss}.log");
    }

    public void Log(string text) => File.AppendAllLines(logfile, [text]);
}
