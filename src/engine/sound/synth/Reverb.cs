namespace Keel;

/// <summary>A room: eight delays that feed each other, each pass softer and duller. Can be fed piece by piece.</summary>
sealed class Reverb
{
    static readonly int[] Lengths = [1187, 1327, 1511, 1693, 1877, 2053, 2243, 2423];
    const float Dulling = 0.35f;

    readonly float amount;
    readonly float[][] delays = new float[Lengths.Length][];
    readonly float[] keeps = new float[Lengths.Length], dull = new float[Lengths.Length];
    readonly int[] at = new int[Lengths.Length];

    public Reverb(float amount, float seconds)
    {
        this.amount = amount;
        for (var i = 0; i < Lengths.Length; i++)
        {
            delays[i] = new float[Lengths[i]];
            keeps[i] = MathF.Pow(0.001f, Lengths[i] / (float)SoundClip.Rate / MathF.Max(seconds, 0.05f));   // 60 dB less by then
        }
    }

    /// <summary>Adds the room to both sides, which may be the same array, or leaves nothing else.</summary>
    public void Apply(Span<float> left, Span<float> right, bool onlyRoom = false)
    {
        var direct = onlyRoom ? 0 : 1;
        var mono = left == right;
        Span<float> heard = stackalloc float[Lengths.Length];
        for (var s = 0; s < left.Length; s++)
        {
            var sum = 0f;
            for (var i = 0; i < heard.Length; i++)
            {
                dull[i] += (delays[i][at[i]] - dull[i]) * (1 - Dulling);
                sum += heard[i] = dull[i] * keeps[i];
            }
            sum *= 2f / Lengths.Length;
            for (var i = 0; i < heard.Length; i++)   // each hears all others: nothing rings alone
            {
                delays[i][at[i]] = (i % 2 == 0 ? left[s] : right[s]) + heard[i] - sum;
                if (++at[i] == Lengths[i]) at[i] = 0;
            }
            var (a, b) = (heard[0] + heard[2] - heard[4] + heard[6], heard[1] - heard[3] + heard[5] + heard[7]);
            left[s] = left[s] * direct + (mono ? a + b : a) * amount * 0.5f;
            if (!mono) right[s] = right[s] * direct + b * amount * 0.5f;
        }
    }
}
