/*
 * Owns the window and runs the game in it until something sets the closing flag. Play takes in
 * events, waits until logic frames are due, steps the engine and draws; a finished drawing stays
 * back until Show swaps it into the window. The constructor also hangs functions for quitting,
 * pictures, memory, clipboard and browser on Device, through which the engine reaches the window.
 * Options for hurrying, racing, scripts and pictures change the pace or the input of the same
 * loop. The files they name are opened before the window.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using StbImageWriteSharp;
using static SDL.SDL_EventType;
using static SDL.SDL3;
using Flags = SDL.SDL_WindowFlags;

namespace Brinefang.Desktop;

/// <summary>The window and its loop: takes in events, runs logic frames, and draws a picture after them.</summary>
sealed unsafe class GameWindow : IScriptedWindow, IDisposable
{
    const int SecondsBetweenSweeps = 30;

    readonly LaunchOptions options;
    readonly SDL_Window* window;
    readonly WindowBackend backend;
    readonly PictureCosts? costs;
    readonly Devices devices;
    readonly SoundOutput? sound;
    readonly WavFile? wav;
    readonly InputScript? script;
    readonly FramePace pace = new();
    readonly Stopwatch sinceLast = Stopwatch.StartNew(), sincePicture = Stopwatch.StartNew();
    /// <summary>
    /// Volatile because signal handlers call Close from other threads while the loop reads it.
    /// </summary>
    volatile bool closing;
    /// <summary>
    /// Set by the script and joined with the real state of the window in TakeEvents.
    /// </summary>
    bool scriptMinimised, scriptBlurred;
    int pictures;
    double nextSweep = SecondsBetweenSweeps;
    bool drawn;   // and not in the window yet

    public GameWindow(LaunchOptions options)
    {
        // Comes first, since WantsLastPicture and Hurries read it further down.
        this.options = options;
        // A file that can't be read throws here, before any window has appeared.
        script = ReadScript(options.Script);
        wav = OpenWav(options.Wav);
        // Smoothing needs a strong tier, and then either a graphics card or a run made for its
        // last picture, where slow drawing costs little.
        window = WindowOpener.Open(options.Size, smooth: Device.Tier >= DeviceTier.High && (WantsLastPicture || WindowOpener.HasGraphicsCard));
        backend = new WindowBackend();
        if (options.Race)
        {
            costs = new PictureCosts(backend);
            SDL_GL_SetSwapInterval(0);   // waits for no screen
        }
        devices = new Devices(window);
        if (!options.Mute) sound = new SoundOutput();
        Device.Quit = Close;
        Device.SavePicture = WritePicture;
        Device.ReadPicture = ReadPicture;
        Device.FreeMemory = FreeMemory;
        Device.WorkSeconds = ThreadClock.Read;
        Device.OpenAddress = Browser.Open;
        Device.Clipboard = static () => SDL_GetClipboardText() ?? "";
        Device.Copy = static text => SDL_SetClipboardText(text);
        ReadSize();
        // Read before the clock is replaced, so a date from the command line remains the starting
        // point.
        var start = Clock.UtcNow;
        if (Hurries) Clock.DeviceUtc = () => start.AddSeconds(Clock.ExactRealTime);   // the day hurries, too
    }

    /// <summary>Frames run as fast as they can, too, when only a picture of the last one is wanted.</summary>
    bool Hurries => options.Hurry || WantsLastPicture;
    /// <summary>
    /// Without a limit of frames nobody knows which one is last: the game then runs at its usual
    /// pace and the picture is taken when it closes.
    /// </summary>
    bool WantsLastPicture => options.Shot is not null && options.Frames < int.MaxValue;

    /// <summary>Until someone closes the window or the game quits.</summary>
    public void Play()
    {
        var since = Stopwatch.StartNew();
        sinceLast.Restart();   // loading was no game time
        while (!closing)
        {
            TakeEvents();
            // No step runs while paused. A drawing that still waits is shown first.
            if (AppNotices.Paused) { Show(); Doze(); continue; }
            var frames = Hurries || options.Race ? 1 : WaitForFrames();
            costs?.Begin();
            // Checks the flag before each step, so a batch of late frames doesn't run past the
            // limit of --frames.
            for (var i = 0; i < frames && !closing; i++) Step();
            // A hurried run draws one frame in 30: 1, 31, 61 and so on.
            if (!Hurries || Clock.Frame % 30 == 1) Draw();
        }
        // Draws the scene anew, so it shows the last frame even if the loop skipped drawing it.
        if (options.Shot is { } file) WritePicture(file);
        TellCost(since.Elapsed.TotalSeconds);
        costs?.Tell();
    }

    void TellCost(double seconds)
    {
        // Prepares the last scene once more and draws it into a backend that counts, after the
        // loop, where it costs no frame time.
        var counter = new CountingBackend();
        counter.Draw(Drawing.Prepare());
        Log.Info($"{pictures} pictures, {pictures / seconds:0.0} a second; the last one took {counter.DrawCalls} calls and {counter.Triangles} triangles");
    }

    void Step()
    {
        // Before the engine's step, so that the input counts in this very frame.
        script?.Play(Clock.ExactRealTime);
        Engine.Step();
        wav?.AddFrame();
        closing |= Clock.Frame >= options.Frames;
        if (Clock.ExactRealTime < nextSweep) return;
        // Counted from now and not from the time that was due, so a long delay is followed by one
        // sweep and not by several.
        nextSweep = Clock.ExactRealTime + SecondsBetweenSweeps;
        Memory.Sweep();
        backend.Sweep();
        // Runs on another thread and the loop doesn't wait for it.
        Task.Run(SystemMemory.ReturnFreed);
    }

    void Draw()
    {
        // The previous drawing has to reach the window before the next one covers it. If it was
        // shown while waiting, this does nothing.
        Show();
        costs?.BeginPart("preparing");
        FrameTimes.Start();
        backend.Draw(Drawing.Prepare());
        FrameTimes.End(FramePhase.Drawing);
        // Sends the commands off so that drawing can begin while the loop goes on; the swap, which
        // may wait, is left to Show.
        Gl.Flush();
        drawn = true;
        costs?.End();
    }

    /// <summary>
    /// Brings the last picture into the window. While the game is late its next frame goes first: without a graphics card
    /// the other processors are still drawing.
    /// </summary>
    void Show()
    {
        if (!drawn) return;
        drawn = false;
        costs?.BeginPart("window");
        SDL_GL_SwapWindow(window);   // waits for the screen
        // Time from swap to swap, so it includes waiting and logic frames, not just drawing.
        Device.PictureSeconds = (float)sincePicture.Elapsed.TotalSeconds;
        sincePicture.Restart();
        if (pictures++ == 0) Log.Info($"First picture {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.0} s after the start");
    }

    void TakeEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
        {
            closing |= e.Type is SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED;
            // Repeats are left out, or holding F11 would switch back and forth.
            var fillsScreen = e.Type == SDL_EVENT_KEY_DOWN && e.key.scancode == SDL_Scancode.SDL_SCANCODE_F11 && !e.key.repeat;
            if (fillsScreen) SDL_SetWindowFullscreen(window, !Is(Flags.SDL_WINDOW_FULLSCREEN));
            if (e.Type == SDL_EVENT_DISPLAY_REMOVED && PlatformUtils.Instance.IsConsole) VelkNativeReceiver.OnHdmiPlug("0");
            if (script is null) devices.Take(e);   // it plays alone
        }
        // After the events, since one of them may have changed the size.
        ReadSize();
        // A scripted run counts as focused even behind other windows, until the script itself
        // takes the focus away.
        AppNotices.Focused = (Is(Flags.SDL_WINDOW_INPUT_FOCUS) || script is not null) && !scriptBlurred;
        AppNotices.Paused = Is(Flags.SDL_WINDOW_MINIMIZED) || scriptMinimised;
        if (sound is not null) sound.Paused = AppNotices.Paused;
        devices.OfferTyping();
    }

    bool Is(Flags state) => (SDL_GetWindowFlags(window) & state) != 0;

    void ReadSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        // The last valid size and safe area stay in force.
        if (width <= 0 || height <= 0) return;   // minimised
        Device.ScreenSize = new(width, height);
        Device.SafeArea = ReadSafeArea();
    }

    /// <summary>Compared in the window's own units: pixels are rounded where the desktop is scaled.</summary>
    Vector4? ReadSafeArea()
    {
        int width, height;
        SDL_Rect safe;
        // Null stands for a window that is safe all over, and also for one whose measures SDL
        // can't give.
        if (!SDL_GetWindowSize(window, &width, &height) || !SDL_GetWindowSafeArea(window, &safe) || (safe.w >= width && safe.h >= height)) return null;
        return new Vector4(safe.x, safe.y, safe.w, safe.h) * SDL_GetWindowPixelDensity(window);
    }

    /// <summary>Minimised: nothing moves, nothing is drawn.</summary>
    void Doze()
    {
        // Keeps a minimised game from spinning through the loop.
        if (!Hurries) Thread.Sleep(20);
        pace.Sleep(Hurries ? Clock.Step : sinceLast.Elapsed.TotalSeconds);
        sinceLast.Restart();
        // Step doesn't run while paused, so without this call a script that minimised the window
        // could never bring it back.
        script?.Play(Clock.ExactRealTime);
    }

    /// <summary>Low device tiers draw every second frame.</summary>
    int WaitForFrames()
    {
        // Logic frames per picture, of 60 a second: a target of 60 gives 1, a target of 30 gives
        // 2.
        var wanted = Device.Tier == DeviceTier.Low ? 2 : 60 / Device.TargetPictures;
        var frames = 0;
        while (true)
        {
            // Adds up over the turns of the loop. After a delay it can exceed what is wanted; Play
            // then runs all of these steps before one picture.
            frames += pace.FramesAfter(sinceLast.Elapsed.TotalSeconds);
            sinceLast.Restart();
            if (frames >= wanted) return frames;
            // There is time to spare here, so the swap may wait for the screen.
            Show();
            Thread.Sleep(1);
            TakeEvents();
        }
    }

    // Files of the command line

    InputScript? ReadScript(string? file)
    {
        if (file is null) return null;
        try { return new InputScript(file, File.ReadAllText(file), this, ScriptWords.All); }
        catch (Exception e) when (e is ContentException or IOException or UnauthorizedAccessException) { throw new StartException(2, e.Message); }
    }

    static WavFile? OpenWav(string? file)
    {
        if (file is null) return null;
        try { return new WavFile(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { throw new StartException(2, e.Message); }
    }

    void FreeMemory()
    {
        backend.DropIdle();
        SystemMemory.ReturnFreed();
    }

    Texture ReadPicture(int x, int y, int width, int height)
    {
        backend.DrawWhole(Drawing.Prepare());
        return WindowBackend.Read(x, y, width, height);
    }

    void WritePicture(string file)
    {
        var picture = ReadPicture(0, 0, (int)Device.ScreenSize.X, (int)Device.ScreenSize.Y);
        try
        {
            using var stream = File.Create(file);
            // The ending is compared exactly: lower-case .jpg makes a JPEG, and every other name
            // gets PNG data.
            if (file.EndsWith(".jpg"))
                new ImageWriter().WriteJpg(picture.Pixels, picture.Width, picture.Height, ColorComponents.RedGreenBlueAlpha, stream, quality: 90);
            else stream.Write(picture.ToPng());
            // Four bytes make one pixel. A count of 1 tells from the log alone that the picture is
            // blank.
            Log.Info($"{file} shows {new HashSet<uint>(MemoryMarshal.Cast<byte, uint>(picture.Pixels).ToArray()).Count} colours");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"The picture can't be written: {e.Message}"); }
    }

    public void Dispose()
    {
        wav?.Dispose();
        sound?.Dispose();
        SDL_DestroyWindow(window);   // the rest goes with the program, which no slow sound device may hold
    }

    // What a script does to it

    public void Minimise(bool minimised) => scriptMinimised = minimised;
    public void Focus(bool focused) => scriptBlurred = !focused;
    public void Resize(int width, int height) => WindowOpener.Resize(window, width, height);
    /// <summary>
    /// Sets the flag and returns; the loop ends after the step or drawing it is in.
    /// </summary>
    public void Close() => closing = true;
}
