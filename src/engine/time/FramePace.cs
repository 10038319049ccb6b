namespace Keel;

/// <summary>How many logic frames a picture is worth: one after about 1/60 s, up to 4 after a longer time, the rest is dropped.</summary>
public sealed class FramePace
{
    const int MostFrames = 4;
    const double Tolerance = 0.1;   // of a frame: timers and screens are never exact

    double owed;   // frames

    public int FramesAfter(double seconds)
    {
        var passed = seconds / Clock.Step;
        owed += Math.Abs(passed - 1) < Tolerance ? 1 : passed;
        var frames = (int)(owed + 0.0001);
        owed -= frames;
        if (frames <= MostFrames) return frames;
        Clock.Skip((frames - MostFrames) * (double)Clock.Step);
        return MostFrames;
    }

    /// <summary>Time in which the whole game stands still; only the clock of real time goes on.</summary>
    public void Sleep(double seconds) => Clock.Skip(seconds);
}
