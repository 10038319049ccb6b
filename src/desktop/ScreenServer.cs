using System.Runtime.InteropServices;
using SDL;

namespace Brinefang.Desktop;

/// <summary>The program that shows the windows of many Linux desktops. When it dies, all that it shows would end in the middle of a call.</summary>
static unsafe class ScreenServer
{
    /// <summary>What the player has reached is kept first. Calls to the screen come between two frames, when the game is whole.</summary>
    public static void KeepGameWhenItDies()
    {
        if (SDL3.SDL_GetCurrentVideoDriver() == "x11") SetHandlerOfLostConnections(&Leave);
    }

    [UnmanagedCallersOnly]
    static int Leave(nint connection)
    {
        Log.Warning("The screen is gone, and the game with it");
        AppNotices.Quit();
        Environment.Exit(1);
        return 0;
    }

    [DllImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    static extern nint SetHandlerOfLostConnections(delegate* unmanaged<nint, int> handler);
}
