namespace Keel;

/// <summary>What one voice is asked to sound like.</summary>
struct Voice
{
    /// <summary>A new number with each start.</summary>
    public int Serial;
    public Samples? Samples;
    public double From;
    public float Left, Right, Pitch;
    public bool Loops;

    /// <summary>Its source is done with it; logic frames until it is wiped. Until then it may sound to its natural end.</summary>
    public int Ending;
}

/// <summary>
/// The table between the logic frame, which writes it, and the mixers, which may read it in other threads. Each works on
/// a copy of its own.
/// </summary>
static class Voices
{
    public const int None = -1;

    /// <summary>More than sound at once: a voice that was let go may still be heard for a moment.</summary>
    public const int Count = Sound.MaxVoices + 24;

    const int EndingFrames = 30;

    static readonly Lock door = new();
    static readonly Voice[] written = new Voice[Count], published = new Voice[Count];
    static readonly bool[] taken = new bool[Count];
    static int last, serial;

    public static int Start(Samples samples, double from, bool loops)
    {
        do last = (last + 1) % Count; while (taken[last]);
        taken[last] = true;
        written[last] = new Voice { Serial = ++serial, Samples = samples, From = from, Loops = loops };
        return last;
    }

    public static void Set(int voice, float left, float right, float pitch, bool loops)
    {
        ref var one = ref written[voice];
        (one.Left, one.Right, one.Pitch, one.Loops) = (left, right, pitch, loops);
    }

    public static void Stop(int voice)
    {
        taken[voice] = false;
        written[voice].Samples = null;
    }

    /// <summary>Its clip ends by itself within the next moments.</summary>
    public static void LetEnd(int voice)
    {
        taken[voice] = false;
        written[voice].Ending = EndingFrames;
    }

    public static void Publish()
    {
        for (var i = 0; i < Count; i++)
            if (written[i].Ending > 0 && --written[i].Ending == 0) written[i].Samples = null;
        lock (door) written.CopyTo(published, 0);
    }

    public static void CopyTo(Voice[] copy)
    {
        lock (door) published.CopyTo(copy, 0);
    }

    public static void Reset()
    {
        Array.Clear(written);
        Array.Clear(taken);
        Publish();
    }
}
