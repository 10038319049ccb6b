namespace Keel;

/// <summary>
/// All clocks of the game, never mixed: game time, real time since start, device date, UTC date, server date.
/// One logic frame is 1/60 s of real time on every device.
/// </summary>
public static class Clock
{
    /// <summary>The length of a logic frame and of a full-speed physics step, in seconds.</summary>
    public const float Step = 1f / 60;

    static double time, realTime;

    /// <summary>1 normal, 0.5 slow motion, 0 paused; holds from the next frame on.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Game time of this frame; 0 while paused.</summary>
    public static float Delta { get; private set; } = Step;
    public static float RealDelta => Step;

    public static float Time => (float)time;
    public static float RealTime => (float)realTime;
    public static double ExactTime => time;
    public static double ExactRealTime => realTime;
    public static int Frame { get; private set; }

    /// <summary>The device's clock and zone are none of the program's, so they outlast its end. Tests put a date of their own here.</summary>
    public static Func<DateTime> DeviceUtc { get; set; } = () => DateTime.UtcNow;
    public static TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    /// <summary>Server time minus device time.</summary>
    public static TimeSpan ServerOffset { get; set; }

    public static DateTime UtcNow => DeviceUtc();
    public static DateTime Now => TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone);
    public static DateTime ServerNow => Now + ServerOffset;

    /// <summary>The frame's length for what moves by itself: the UI goes on while the game is slow or stands still.</summary>
    internal static float DeltaFor(SceneObject one, bool realTime = false) =>
        Delta != Step && (realTime || one.IsUi) ? Step : Delta;

    internal static void Advance()
    {
        Frame++;
        Delta = Step * Scale;
        time += Delta;
        realTime += Step;
    }

    /// <summary>Real time that passed without logic frames, after a picture that took too long.</summary>
    internal static void Skip(double seconds) => realTime += seconds;

    internal static void Reset()
    {
        time = realTime = 0;
        Frame = 0;
        Scale = 1;
        Delta = Step;
        ServerOffset = TimeSpan.Zero;
    }
}
