namespace Brinefang;

/// <summary>Sends error lines to the makers.</summary>
[Pending("nothing is sent")]
public static class LogEntries
{
    public static void OnLogCallback(LogLine line) { }
}
