using System.Runtime.InteropServices;

namespace Brinefang.Desktop;

/// <summary>Who starts the game from a terminal reads there what it says. Windows wants to be asked: a program with a window has none.</summary>
static class Terminal
{
    const int OfParent = -1;

    public static void Join()
    {
        if (OperatingSystem.IsWindows()) _ = AttachConsole(OfParent);
    }

    [DllImport("kernel32")]
    static extern bool AttachConsole(int process);
}
