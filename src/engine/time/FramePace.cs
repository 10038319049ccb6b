namespace Keel;

/// <summary>How many logic frames a picture is worth: one after about 1/60 s, up to 4 after a longer time, the rest is dropped.</summary>
public sealed class FramePace
{
    const int MostFrames = 4;
    const double Tolerance = 0.3;   // of a frame: timers and screens are never exact

    double owed;   // frames

    public int FramesAfter(double seconds)
    {
        owed += seconds / Clock.Step;
        var frames = (int)Math.Floor(owed + Tolerance);
        owed = Math.Abs(owed - frames) < Tolerance ? 0 : owed - frames;
        if (frames <= MostFrames) return frames;
        Clock.Skip((frames - MostFrames) * (double)Clock.Step);
        return MostFrames;
    }
}
