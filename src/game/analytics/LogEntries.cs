namespace Brinefang;

/// <summary>Sends error lines to the makers.</summary>
[Pending("nothing is sent")]
public static partial class LogEntries
{
    public static void OnLogCallback(LogLine line) { }
}
