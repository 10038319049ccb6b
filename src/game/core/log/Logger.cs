namespace Trevane.Sablon.Core;

/// <summary>The log of one class of the makers' library. It writes nothing before somebody switches it on.</summary>
public class Logger(Type classType)
{
    protected string type { get; } = classType.ToString();
    public bool Enable { get; set; }

    public virtual void Info(object? message) => Write(Keel.Log.Info, "INFO", message);
    public virtual void Warn(object? message) => Write(Keel.Log.Warning, "WARN", message);
    public virtual void Error(object? message) => Write(Keel.Log.Error, "ERR", message);

    void Write(Action<string> log, string level, object? message)
    {
        if (Enable) log($"[{level}][{type}] {message}");
    }
}
