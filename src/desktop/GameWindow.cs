using System.Diagnostics;
using Raylib_cs;
using StbImageWriteSharp;

namespace Brinefang.Desktop;

/// <summary>The program: opens the window, then runs logic frames and draws a picture after them until someone quits.</summary>
sealed class GameWindow(LaunchOptions options)
{
    readonly FramePace pace = new();
    bool quits;

    public int Run()
    {
        Log.Written += line => Console.Error.WriteLine($"{line.Level}: {line.Message}");
        RaylibLog.Catch();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(options.Size.Width, options.Size.Height, "Brinefang");
        if (!Raylib.IsWindowReady())
        {
            Console.Error.WriteLine("No window: this program needs a screen and an OpenGL 3.3 driver.");
            return 1;
        }
        Raylib.SetExitKey(KeyboardKey.Null);
        Start();
        Loop();
        Raylib.CloseWindow();
        return 0;
    }

    void Start()
    {
        Device.Quit = () => quits = true;
        if (options.Tier is { } tier) Device.Tier = tier;
        if (Device.Tier == DeviceTier.Low) Device.TargetPictures = 30;
        if (options.Seed is { } seed) Rng.Seed(seed);
        if (Scenes.Load(options.Scene ?? "Master_high") is null || Camera.Main == null) TestScene.Build();
    }

    void Loop()
    {
        var backend = new WindowBackend();
        var sinceLast = Stopwatch.StartNew();
        while (!quits)
        {
            Raylib.PollInputEvents();
            if (Raylib.WindowShouldClose()) break;
            Device.ScreenSize = new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
            var frames = options.Shot is null ? WaitForFrames(sinceLast) : 1;
            for (var i = 0; i < frames && !quits; i++)
            {
                Engine.Step();
                quits |= Clock.Frame >= options.Frames;
            }
            backend.Draw(Drawing.Prepare());
            if (quits && options.Shot is { } file) WritePicture(file);
            Raylib.SwapScreenBuffer();
        }
    }

    /// <summary>Low device tiers draw every second frame.</summary>
    int WaitForFrames(Stopwatch sinceLast)
    {
        var wanted = Device.TargetPictures == 30 ? 2 : 1;
        var frames = 0;
        while (true)
        {
            frames += pace.FramesAfter(sinceLast.Elapsed.TotalSeconds);
            sinceLast.Restart();
            if (frames >= wanted) return frames;
            Thread.Sleep(1);
        }
    }

    static unsafe void WritePicture(string file)
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var pixels = Rlgl.ReadScreenPixels(width, height);
        using var stream = File.Create(file);
        new ImageWriter().WritePng(pixels, width, height, ColorComponents.RedGreenBlueAlpha, stream);
        Raylib.MemFree(pixels);
    }
}
