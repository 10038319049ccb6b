namespace Brinefang;

/// <summary>Shows the log on the screen. This edition never captures it.</summary>
public partial class RuntimeLogWindow
{
    public static void StartLogging() { }
}
