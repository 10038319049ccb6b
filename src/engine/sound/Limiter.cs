namespace Keel;

/// <summary>
/// Keeps the sum of all voices below full scale without a crack: it knows one block ahead and turns down before a peak
/// comes, then slowly up again. So the output is one block late.
/// </summary>
sealed class Limiter(int frames)
{
    const float Ceiling = 0.82f;   // between two samples the wave may rise a little higher
    const float Recovery = 0.01f;   // of the way back to full volume, per block

    readonly float[] held = new float[frames * 2];
    float gain = 1, allowed = 1;

    public void Apply(float[] block)
    {
        var peak = 0f;
        foreach (var sample in block) peak = MathF.Max(peak, MathF.Abs(sample));
        var next = peak > Ceiling ? Ceiling / peak : 1;
        var target = MathF.Min(MathF.Min(allowed, next), gain + (1 - gain) * Recovery);
        var step = (target - gain) / frames;
        for (var i = 0; i < block.Length; i++)
        {
            if (i % 2 == 0) gain += step;
            (block[i], held[i]) = (held[i] * gain, block[i]);
        }
        gain = target;
        allowed = next;
    }
}
