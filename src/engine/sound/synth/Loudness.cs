namespace Keel;

/// <summary>Makes sounds as loud as each other, as the ear hears it.</summary>
static class Loudness
{
    /// <summary>Of all sounds, in decibels below full scale.</summary>
    public const float Usual = -20;

    /// <summary>The ear adds up about so much time.</summary>
    const int Window = SoundClip.Rate / 5;

    /// <summary>The loudest moment in decibels. Deep tones count less, bright ones more.</summary>
    public static float Of(Wavetable sound)
    {
        var (loudest, now) = (0.0, 0.0);
        var energies = new float[Window];
        Filter deepLeft = default, deepRight = default;
        Span<float> left = stackalloc float[64], right = stackalloc float[64];
        for (var start = 0; start < sound.Length; start += left.Length)
        {
            var count = Math.Min(left.Length, sound.Length - start);
            left.Clear();
            right.Clear();
            sound.Left.AsSpan(start, count).CopyTo(left);
            sound.Right.AsSpan(start, count).CopyTo(right);
            deepLeft.High(left, 150, 0.7f);
            deepRight.High(right, 150, 0.7f);
            for (var i = 0; i < count; i++)
            {
                ref var old = ref energies[(start + i) % Window];
                var energy = (left[i] * left[i] + right[i] * right[i]) / 2;
                now += energy - old;
                old = energy;
                loudest = Math.Max(loudest, now);
            }
        }
        return 10 * MathF.Log10((float)(loudest / Window) + 1e-10f);
    }

    /// <summary>Brings a sound to the usual loudness, and rounds off peaks that would not fit.</summary>
    public static void Level(Wavetable sound, float louder)
    {
        var gain = Factor(Usual + louder - Of(sound));
        Scale(sound.Left, gain);
        if (sound.Stereo) Scale(sound.Right, gain);
    }

    public static float Factor(float decibels) => MathF.Pow(10, decibels / 20);

    static void Scale(float[] samples, float gain)
    {
        foreach (ref var sample in samples.AsSpan()) sample = Round(sample * gain);
    }

    /// <summary>Straight up to 0.6, then ever flatter up to 0.95.</summary>
    public static float Round(float sample)
    {
        const float straight = 0.6f, rest = 0.35f;
        var size = MathF.Abs(sample);
        return size <= straight ? sample : MathF.CopySign(straight + rest * MathF.Tanh((size - straight) / rest), sample);
    }
}
