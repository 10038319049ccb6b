namespace Keel;

/// <summary>
/// The samples of one clip, worked out from front to back: a reader may follow the writer. 16 bits each; left and right
/// alternate where there are two channels.
/// </summary>
sealed class Samples(int frames, int channels, int loopStart, Action<Samples>? render)
{
    /// <summary>Readers blend neighbours and look this far beyond the end.</summary>
    const int Margin = 2;

    readonly Lock door = new();
    short[] data = [];
    volatile int ready;

    public int Frames => frames;
    public int Channels => channels;
    public int LoopStart => loopStart;
    public short[] Data => data;

    /// <summary>So many frames can be read.</summary>
    public int Ready => ready;
    public bool Done => ready >= frames;

    public bool IsLong => IsLongFor(frames);

    /// <summary>Songs: kept in memory only while they play.</summary>
    public static bool IsLongFor(int frames) => frames > SoundClip.Rate * 20;

    public static Samples Of(float[] left, float[]? right)
    {
        var samples = new Samples(left.Length, right is null ? 1 : 2, 0, null);
        samples.Write(left, right ?? left);
        return samples;
    }

    /// <summary>Returns when all of it is there, whoever works it out.</summary>
    public void Render()
    {
        lock (door)
        {
            if (Done) return;
            try { render!(this); }
            catch (Exception e) { MainThread.Post(() => Log.Exception(e)); }
            if (!Done) Write(new float[frames - ready], new float[frames - ready]);
        }
    }

    /// <summary>Adds finished frames behind those written before.</summary>
    public void Write(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        if (data.Length == 0) data = new short[(frames + Margin) * channels];
        var at = ready * channels;
        for (var i = 0; i < left.Length; i++)
        {
            data[at++] = ToShort(left[i]);
            if (channels == 2) data[at++] = ToShort(right[i]);
        }
        var end = ready + left.Length;
        if (end == frames && frames >= loopStart + Margin)
            Array.Copy(data, loopStart * channels, data, frames * channels, Margin * channels);
        ready = end;
    }

    static short ToShort(float value) => (short)MathF.Round(Math.Clamp(value, -1, 1) * short.MaxValue);
}
