namespace Brinefang;

/// <summary>Shows the log on the screen. This edition never captures it.</summary>
public class RuntimeLogWindow
{
    public static void StartLogging() { }
}
