using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL_GLAttr;
using static SDL.SDL3;
using Flags = SDL.SDL_WindowFlags;

namespace Brinefang.Desktop;

/// <summary>Opens a window that OpenGL can draw into, as large and as smooth as this machine allows.</summary>
static unsafe class WindowOpener
{
    const int EnjoyableWidth = 1280, LeastWidth = 320;   // of 16:9

    /// <summary>Without one, smooth edges would halve the pictures per second.</summary>
    public static bool HasGraphicsCard =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    /// <summary>Without a size it fits the monitor.</summary>
    public static SDL_Window* Open((int Width, int Height)? pixels, bool smooth)
    {
        if (!HasGraphicsCard) SystemMemory.KeepFreed();
        SDL_SetAppMetadata("Brinefang", null, null);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");          // fingers are no mouse
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");   // the click that brings the window to the front counts, too
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD)) throw NoWindow();
        var (width, height) = pixels ?? SizeIn(FreeRoom);
        var window = Create(width, height, smooth ? 4 : 0);
        if (window is null && smooth) window = Create(width, height, 0);   // some drivers have no smooth edges
        if (window is null) throw NoWindow();
        ScreenServer.KeepGameWhenItDies();
        if (pixels is null) LeaveRoomForFrame(window);
        else Resize(window, width, height);
        SDL_SetWindowMinimumSize(window, LeastWidth, LeastWidth * 9 / 16);
        ShowIcon(window);
        SDL_GL_SetSwapInterval(1);
        Gl = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        return window;
    }

    /// <summary>Some systems count in units of several pixels.</summary>
    public static void Resize(SDL_Window* window, int width, int height)
    {
        var density = SDL_GetWindowPixelDensity(window);
        SDL_SetWindowSize(window, (int)(width / density), (int)(height / density));
    }

    /// <summary>Null when the driver can't do it.</summary>
    static SDL_Window* Create(int width, int height, int samples)
    {
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, Math.Min(samples, 1));
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        var window = SDL_CreateWindow("Brinefang", width, height, Flags.SDL_WINDOW_OPENGL | Flags.SDL_WINDOW_RESIZABLE | Flags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (window is null || SDL_GL_CreateContext(window) is not null) return window;
        SDL_DestroyWindow(window);
        return null;
    }

    static StartException NoWindow() => new(1, $"No window can be opened: the game needs a screen and a driver for OpenGL 3.3. ({SDL_GetError()})");

    /// <summary>The monitor without its bars, in the units of windows.</summary>
    static SDL_Rect FreeRoom
    {
        get
        {
            SDL_Rect room;
            return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) ? room : new SDL_Rect { w = EnjoyableWidth, h = EnjoyableWidth * 9 / 16 };
        }
    }

    /// <summary>Two thirds of the room, however finely the monitor is drawn; more where that would be too small.</summary>
    static (int Width, int Height) SizeIn(SDL_Rect room)
    {
        var most = Math.Min(room.w, room.h * 16 / 9);
        var width = Math.Min(Math.Max(most * 2 / 3, EnjoyableWidth), most);
        return (width, width * 9 / 16);
    }

    /// <summary>How thick it is shows only once the window is there.</summary>
    static void LeaveRoomForFrame(SDL_Window* window)
    {
        int top, left, bottom, right;
        if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right)) return;
        var room = FreeRoom;
        var (width, height) = SizeIn(new SDL_Rect { w = room.w - left - right, h = room.h - top - bottom });
        SDL_SetWindowSize(window, width, height);
        SDL_SetWindowPosition(window, room.x + left + (room.w - left - right - width) / 2, room.y + top + (room.h - top - bottom - height) / 2);
    }

    static void ShowIcon(SDL_Window* window)
    {
        if (Content.Load<Keel.Texture>("ui/icon") is not { } icon) return;
        fixed (byte* pixels = icon.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, icon.Width * 4);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }
}
