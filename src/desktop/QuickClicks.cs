using System.Runtime.InteropServices;

namespace Brinefang.Desktop;

/// <summary>
/// Counts how often each mouse button came up. The window library knows only whether one is down when it is asked, so a
/// click during a long picture is lost; X, the screen of most Linux machines, tells of every one. Elsewhere it counts none.
/// </summary>
sealed unsafe class QuickClicks : IDisposable
{
    const int AllPointers = 1, RawButtonRelease = 16, ExtensionEvent = 35;   // X's names and numbers
    const int EventSize = 192, TypeAt = 36, DataAt = 48, ButtonAt = 56;      // of its records, in bytes

    readonly int[] released = new int[3];
    readonly nint screen;

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int device, length;
        public byte* bits;
    }

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            screen = XOpenDisplay(0);
            if (screen != 0) Listen();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException) { Log.Info($"Quick clicks may be lost: {e.Message}"); }
    }

    public int Released(Keel.MouseButton button) => released[(int)button];

    /// <summary>Takes in what has happened since the last time.</summary>
    public void Read()
    {
        var e = stackalloc byte[EventSize];
        while (screen != 0 && XPending(screen) > 0)
        {
            XNextEvent(screen, e);
            if (*(int*)e != ExtensionEvent || XGetEventData(screen, e) == 0) continue;
            if (*(int*)(e + TypeAt) == RawButtonRelease) Count(*(int*)(*(byte**)(e + DataAt) + ButtonAt));
            XFreeEventData(screen, e);
        }
    }

    public void Dispose()
    {
        if (screen != 0) XCloseDisplay(screen);
    }

    void Count(int number)
    {
        if (number is < 1 or > 3) return;   // the wheel
        released[(int)(number switch { 1 => Keel.MouseButton.Left, 2 => Keel.MouseButton.Middle, _ => Keel.MouseButton.Right })]++;
    }

    void Listen()
    {
        var (major, minor) = (2, 2);   // older versions keep silent while another program holds the mouse
        XIQueryVersion(screen, &major, &minor);
        var bits = stackalloc byte[] { 0, 0, 1 << (RawButtonRelease & 7) };
        var mask = new EventMask { device = AllPointers, length = 3, bits = bits };
        XISelectEvents(screen, XDefaultRootWindow(screen), &mask, 1);
    }

    [DllImport("libX11.so.6")] static extern nint XOpenDisplay(nint name);
    [DllImport("libX11.so.6")] static extern int XCloseDisplay(nint display);
    [DllImport("libX11.so.6")] static extern nint XDefaultRootWindow(nint display);
    [DllImport("libX11.so.6")] static extern int XPending(nint display);
    [DllImport("libX11.so.6")] static extern int XNextEvent(nint display, byte* e);
    [DllImport("libX11.so.6")] static extern int XGetEventData(nint display, byte* e);
    [DllImport("libX11.so.6")] static extern void XFreeEventData(nint display, byte* e);
    [DllImport("libXi.so.6")] static extern int XIQueryVersion(nint display, int* major, int* minor);
    [DllImport("libXi.so.6")] static extern int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
