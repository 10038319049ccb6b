using System.Diagnostics;
using Raylib_cs;
using StbImageWriteSharp;

namespace Brinefang.Desktop;

/// <summary>The window and its loop: takes in events, runs logic frames, and draws a picture after them.</summary>
sealed class GameWindow : IScriptedWindow, IDisposable
{
    static readonly Dictionary<string, Action> tricks = new() { ["hunt"] = static () => Hunter.Start() };

    readonly LaunchOptions options;
    readonly WindowBackend backend = new();
    readonly Devices devices = new();
    readonly SoundOutput? sound;
    readonly WavFile? wav;
    readonly InputScript? script;
    readonly FramePace pace = new();
    readonly Stopwatch sinceLast = Stopwatch.StartNew();
    volatile bool closing;
    bool scriptMinimised, scriptBlurred;
    int pictures;

    public GameWindow(LaunchOptions options)
    {
        this.options = options;
        script = ReadScript(options.Script);
        wav = OpenWav(options.Wav);
        Open(options.Size.Width, options.Size.Height, Device.Tier >= DeviceTier.High && (Hurries || HasGraphicsCard));
        if (!options.Mute) sound = new SoundOutput();
        Device.Quit = Close;
        Device.SavePicture = WritePicture;
        Device.OpenAddress = Browser.Open;
        Device.Clipboard = static () => Raylib.GetClipboardText_() ?? "";
        ReadSize();
        var start = DateTime.UtcNow;
        if (Hurries) Clock.DeviceUtc = () => start.AddSeconds(Clock.ExactRealTime);   // the day hurries, too
    }

    /// <summary>Frames run as fast as they can when only a picture of the last one is wanted.</summary>
    bool Hurries => options.Shot is not null && options.Frames < int.MaxValue;

    /// <summary>Until someone closes the window or the game quits.</summary>
    public void Play()
    {
        var since = Stopwatch.StartNew();
        sinceLast.Restart();   // loading was no game time
        while (!closing)
        {
            TakeEvents();
            if (AppNotices.Paused) { Doze(); continue; }
            var frames = Hurries ? 1 : WaitForFrames();
            for (var i = 0; i < frames && !closing; i++) Step();
            if (!Hurries || Clock.Frame % 30 == 1) Draw();
        }
        if (options.Shot is { } file) WritePicture(file);
        TellCost(since.Elapsed.TotalSeconds);
    }

    void TellCost(double seconds)
    {
        var counter = new CountingBackend();
        counter.Draw(Drawing.Prepare());
        Log.Info($"{pictures} pictures, {pictures / seconds:0.0} a second; the last one took {counter.DrawCalls} calls and {counter.Triangles} triangles");
    }

    void Step()
    {
        script?.Play(Clock.ExactRealTime);
        Engine.Step();
        wav?.AddFrame();
        closing |= Clock.Frame >= options.Frames;
    }

    void Draw()
    {
        backend.Draw(Drawing.Prepare());
        ReadDevices();
        Raylib.SwapScreenBuffer();   // waits for the screen
        if (pictures++ == 0) Log.Info($"First picture {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.0} s after the start");
    }

    void TakeEvents()
    {
        ReadDevices();
        closing |= Raylib.WindowShouldClose();
        ReadSize();
        AppNotices.Focused = (Raylib.IsWindowFocused() || script is not null) && !scriptBlurred;
        AppNotices.Paused = Raylib.IsWindowMinimized() || scriptMinimised;
        if (sound is not null) sound.Paused = AppNotices.Paused;
    }

    /// <summary>Done more than once a picture, because a click that ends before the next time is lost.</summary>
    void ReadDevices()
    {
        Raylib.PollInputEvents();
        if (Raylib.IsKeyPressed(KeyboardKey.F11)) Raylib.ToggleBorderlessWindowed();
        if (script is not null) return;   // it plays alone
        if (AppNotices.Paused) devices.LookAway();
        else devices.Read();
    }

    static void ReadSize()
    {
        var size = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        if (size.X > 0 && size.Y > 0) Device.ScreenSize = size;   // a minimised window may have none
    }

    /// <summary>Minimised: nothing moves, nothing is drawn.</summary>
    void Doze()
    {
        if (!Hurries) Thread.Sleep(20);
        pace.Sleep(Hurries ? Clock.Step : sinceLast.Elapsed.TotalSeconds);
        sinceLast.Restart();
        script?.Play(Clock.ExactRealTime);
    }

    /// <summary>Low device tiers draw every second frame.</summary>
    int WaitForFrames()
    {
        var wanted = Device.Tier == DeviceTier.Low ? 2 : 60 / Device.TargetPictures;
        var frames = 0;
        while (true)
        {
            frames += pace.FramesAfter(sinceLast.Elapsed.TotalSeconds);
            sinceLast.Restart();
            if (frames >= wanted) return frames;
            Thread.Sleep(1);
            ReadDevices();
        }
    }

    // Opening

    static void Open(int width, int height, bool smooth)
    {
        const string impossible = "No window can be opened: the game needs a screen and a driver for OpenGL 3.3.";
        RaylibLog.Catch();
        RaylibLog.LastWords = impossible;
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | (smooth ? ConfigFlags.Msaa4xHint : 0));
        Raylib.InitWindow(width, height, "Brinefang");
        if (!Raylib.IsWindowReady()) throw new StartException(1, impossible);
        RaylibLog.LastWords = null;
        Raylib.SetExitKey(KeyboardKey.Null);
        ShowIcon();
        Raylib.SetWindowMinSize(320, 180);
    }

    static unsafe void ShowIcon()
    {
        if (Content.Load<Keel.Texture>("ui/icon") is not { } icon) return;
        fixed (byte* pixels = icon.Pixels)
            Raylib.SetWindowIcon(new Raylib_cs.Image { Data = pixels, Width = icon.Width, Height = icon.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    /// <summary>Without one, smooth edges would halve the pictures per second.</summary>
    static bool HasGraphicsCard =>
        !OperatingSystem.IsLinux() || Directory.Exists("/dev/dri") || File.Exists("/dev/nvidiactl") || File.Exists("/dev/dxg");

    InputScript? ReadScript(string? file)
    {
        if (file is null) return null;
        try { return new InputScript(file, File.ReadAllText(file), this, tricks); }
        catch (Exception e) when (e is ContentException or IOException or UnauthorizedAccessException) { throw new StartException(2, e.Message); }
    }

    static WavFile? OpenWav(string? file)
    {
        if (file is null) return null;
        try { return new WavFile(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new StartException(2, e.Message); }
    }

    unsafe void WritePicture(string file)
    {
        backend.Draw(Drawing.Prepare());
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var pixels = Rlgl.ReadScreenPixels(width, height);
        try
        {
            using var stream = File.Create(file);
            if (file.EndsWith(".jpg")) new ImageWriter().WriteJpg(pixels, width, height, ColorComponents.RedGreenBlueAlpha, stream, quality: 90);
            else new ImageWriter().WritePng(pixels, width, height, ColorComponents.RedGreenBlueAlpha, stream);
            var colors = new HashSet<int>(new ReadOnlySpan<int>(pixels, width * height).ToArray()).Count;
            Log.Info($"{file} shows {colors} colours");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"The picture can't be written: {e.Message}"); }
        Raylib.MemFree(pixels);
    }

    public void Dispose()
    {
        wav?.Dispose();
        sound?.Dispose();
        devices.Dispose();
        if (Raylib.IsWindowReady()) Raylib.CloseWindow();
    }

    // What a script does to it

    public void Minimise(bool minimised) => scriptMinimised = minimised;
    public void Focus(bool focused) => scriptBlurred = !focused;
    public void Resize(int width, int height) => Raylib.SetWindowSize(width, height);
    public void Close() => closing = true;
}
