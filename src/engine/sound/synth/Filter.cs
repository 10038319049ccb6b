/*
 * Filters blocks of samples in place. Low, High and Band share one loop, which splits each sample
 * into a high, a band and a low part and mixes them by three weights. VowelFilter runs three bands
 * side by side over the same input and glides them between vowels. The memories carry over from
 * block to block, so each channel or resonance needs a filter of its own.
 */
namespace Keel;

/// <summary>A filter that stays calm while its pitch moves (a state variable filter solved for each sample).</summary>
struct Filter
{
    /// <summary>
    /// A copy of the struct keeps its own memories, so call it on the variable or array element
    /// itself.
    /// </summary>
    float first, second;

    public void Low(Span<float> block, float pitch, float sharpness) => Run(block, pitch, sharpness, 0, 0, 1);
    public void High(Span<float> block, float pitch, float sharpness) => Run(block, pitch, sharpness, 1, 0, 0);

    /// <summary>As loud at its pitch as what came in.</summary>
    public void Band(Span<float> block, float pitch, float sharpness) => Run(block, pitch, sharpness, 0, 1 / sharpness, 0);

    void Run(Span<float> block, float pitch, float sharpness, float highPart, float bandPart, float lowPart)
    {
        // The tangent runs off to infinity at half the sample rate, so the pitch stops at 0.45 of
        // it.
        var g = MathF.Tan(MathF.PI * Math.Clamp(pitch / SoundClip.Rate, 0.0002f, 0.45f));
        var k = 1 / sharpness;
        var a = 1 / (1 + g * (g + k));
        var (s1, s2) = (first, second);
        for (var i = 0; i < block.Length; i++)
        {
            var high = (block[i] - (k + g) * s1 - s2) * a;
            var band = s1 + g * high;
            var low = s2 + g * band;
            s1 = band + g * high;
            s2 = low + g * band;
            block[i] = high * highPart + band * bandPart + low * lowPart;
        }
        (first, second) = (s1, s2);
    }
}

/// <summary>Three resonances that move as a mouth does from vowel to vowel.</summary>
sealed class VowelFilter(string vowels, float throat, float time)
{
    static readonly Dictionary<char, float[]> Resonances = new()
    {
        ['a'] = [780, 1200, 2500],
        ['e'] = [500, 1850, 2550],
        ['i'] = [290, 2250, 3000],
        ['o'] = [480, 820, 2400],
        ['u'] = [320, 720, 2250],
    };
    static readonly float[] Volumes = [1, 0.55f, 0.28f];

    readonly Filter[] filters = new Filter[3];

    public void Speak(Span<float> block, float now)
    {
        Span<float> heard = stackalloc float[block.Length], one = stackalloc float[block.Length];
        // With "aei", half of the time gives place 1: at 'e', about to glide to 'i'.
        var place = Math.Clamp(now / time, 0, 1) * (vowels.Length - 1);
        var (from, to) = (Resonances[vowels[(int)place]], Resonances[vowels[Math.Min((int)place + 1, vowels.Length - 1)]]);
        for (var i = 0; i < filters.Length; i++)
        {
            // Each band starts from the untouched input, as block is only overwritten at the end.
            block.CopyTo(one);
            var pitch = float.Lerp(from[i], to[i], place - (int)place) * throat;
            filters[i].Band(one, pitch, 7);
            for (var s = 0; s < one.Length; s++) heard[s] += one[s] * Volumes[i];
        }
        for (var s = 0; s < block.Length; s++) block[s] = heard[s] * 2 + block[s] * 0.06f;
    }

    public static bool Knows(char vowel) => Resonances.ContainsKey(vowel);
}
