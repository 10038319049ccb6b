namespace Keel;

/// <summary>A voice as one mixer plays it: where it is in its samples and how loud it is right now.</summary>
struct Tone
{
    const long One = 1L << 32;   // positions are whole samples and 32 bits of what lies between two

    public readonly Samples Samples;
    public readonly int Serial;

    /// <summary>`Voices.None` once it only fades out.</summary>
    public int Voice;

    /// <summary>Samples that it has waited for its clip.</summary>
    public int Late;

    long at, step;
    float left, right, leftStep, rightStep;
    int ramp;
    bool loops;

    public Tone(int voice, in Voice from)
    {
        Samples = from.Samples!;
        Serial = from.Serial;
        Voice = voice;
        at = (long)(from.From * One);
    }

    public readonly bool Loops => loops;

    public void Follow(in Voice voice, int ramp)
    {
        step = (long)((double)voice.Pitch * One);
        loops = voice.Loops;
        Turn(voice.Left, voice.Right, ramp);
    }

    /// <summary>Fades out and is gone.</summary>
    public void End(int ramp)
    {
        Voice = Voices.None;
        Turn(0, 0, ramp);
    }

    void Turn(float toLeft, float toRight, int over)
    {
        (leftStep, rightStep) = ((toLeft - left) / over, (toRight - right) / over);
        ramp = over;
    }

    /// <summary>The samples of the next frames are there.</summary>
    public readonly bool IsReady(int frames) => Samples.Done || (at + step * frames >> 32) + 2 < Samples.Ready;

    /// <summary>Adds its part to a block; false when it has come to its end.</summary>
    public bool Add(Span<float> block)
    {
        var frames = Samples.Frames;
        while (block.Length > 0)
        {
            if (Voice == Voices.None && ramp == 0) return false;
            if (at >> 32 >= frames)
            {
                if (!loops || frames <= Samples.LoopStart) return false;
                at -= (long)(frames - Samples.LoopStart) << 32;
                continue;
            }
            var count = block.Length / 2;
            if (ramp > 0) count = Math.Min(count, ramp);
            if (step > 0) count = (int)Math.Min(count, (((long)frames << 32) - at + step - 1) / step);
            AddRun(block[..(count * 2)]);
            if (ramp > 0 && (ramp -= count) == 0) leftStep = rightStep = 0;
            block = block[(count * 2)..];
        }
        return true;
    }

    void AddRun(Span<float> run)
    {
        const float scale = 1f / short.MaxValue, part = scale / (1L << 24);
        var data = Samples.Data;
        var stereo = Samples.Channels == 2;
        var (l, r, position) = (left, right, at);
        for (var i = 0; i + 1 < run.Length; i += 2)
        {
            var index = (int)(position >> 32);
            var between = (int)(position >> 8 & 0xFFFFFF) * part;
            float a, b;
            if (stereo)
            {
                index *= 2;
                a = data[index] * scale + (data[index + 2] - data[index]) * between;
                b = data[index + 1] * scale + (data[index + 3] - data[index + 1]) * between;
            }
            else a = b = data[index] * scale + (data[index + 1] - data[index]) * between;
            run[i] += a * l;
            run[i + 1] += b * r;
            l += leftStep;
            r += rightStep;
            position += step;
        }
        (left, right, at) = (l, r, position);
    }
}
