/*
 * Makes one raw wave, block by block: Next picks the loop for the wave, and that loop overwrites
 * the block. Phases are counted in turns from 0 to 1 and, like the noise memories and the string's
 * loop, stay in fields, so that the next block goes on where the last one stopped. Blocks must
 * therefore be asked for in order, from one oscillator for each voice. Pitch and bell hold still
 * within a block.
 */
namespace Keel;

/// <summary>
/// The raw waves, free of the false tones that sharp edges bring. All start on their way up, so that layers of one pitch
/// add up; only voices that are out of tune with each other start anywhere.
/// </summary>
sealed class Oscillator(Wave wave, bool anywhere, uint seed)
{
    const int SineSteps = 2048;
    static readonly float[] sines = MakeSines();

    RandomStream random = new(seed);
    /// <summary>
    /// These phases are where each wave crosses zero upwards: the triangle at 0.75 gives 4 * 0.25 -
    /// 1 = 0, the saw at 0.5 gives 2 * 0.5 - 1 = 0.
    /// </summary>
    float phase = anywhere ? new RandomStream(seed).Value : wave switch { Wave.Triangle => 0.75f, Wave.Saw => 0.5f, _ => 0 };
    float bellPhase;
    float slow, slower, slowest;   // memories of coloured noise
    float[] wire = [];
    int at;

    public void Next(Span<float> block, float pitch, float bell, float bellRatio)
    {
        // Turns for each sample; for crackles the same number is the chance of one, so a pitch of
        // 30 gives about 30 a second.
        var step = Math.Clamp(pitch / SoundClip.Rate, 0, 0.45f);
        switch (wave)
        {
            case Wave.Sine: Sines(block, step, bell, step * bellRatio); break;
            case Wave.Triangle: Triangles(block, step); break;
            case Wave.Saw: Saws(block, step); break;
            case Wave.Square: Squares(block, step); break;
            case Wave.Noise: Noise(block); break;
            case Wave.Pink: PinkNoise(block); break;
            case Wave.Rumble: Rumble(block); break;
            case Wave.Crackle: Crackles(block, step); break;
            case Wave.Pluck: Strings(block, pitch); break;
        }
    }

    void Sines(Span<float> block, float step, float bell, float bellStep)
    {
        for (var i = 0; i < block.Length; i++)
        {
            // The bell pushes the phase by up to `bell` turns either way, so the sum may be
            // negative; Sine wraps it.
            block[i] = Sine(phase + (bell == 0 ? 0 : bell * Sine(bellPhase)));
            phase = Turn(phase + step);
            bellPhase = Turn(bellPhase + bellStep);
        }
    }

    void Triangles(Span<float> block, float step)
    {
        for (var i = 0; i < block.Length; i++)
        {
            block[i] = 4 * MathF.Abs(phase - 0.5f) - 1;
            phase = Turn(phase + step);
        }
    }

    void Saws(Span<float> block, float step)
    {
        for (var i = 0; i < block.Length; i++)
        {
            // At the wrap the saw falls from 1 to -1; taking Edge away leads both sides of the
            // jump to 0.
            block[i] = 2 * phase - 1 - Edge(phase, step);
            phase = Turn(phase + step);
        }
    }

    void Squares(Span<float> block, float step)
    {
        for (var i = 0; i < block.Length; i++)
        {
            // The jump up at phase 0 adds an edge, the jump down at 0.5 takes one away.
            block[i] = (phase < 0.5f ? 1 : -1) + Edge(phase, step) - Edge(Turn(phase + 0.5f), step);
            phase = Turn(phase + step);
        }
    }

    void Noise(Span<float> block)
    {
        foreach (ref var sample in block) sample = random.Signed;
    }

    void PinkNoise(Span<float> block)
    {
        foreach (ref var sample in block)
        {
            var white = random.Signed;
            // Three smoothers with long, middling and short memories add up to noise that gets
            // softer towards the top.
            slow = 0.99765f * slow + white * 0.099046f;
            slower = 0.963f * slower + white * 0.2965164f;
            slowest = 0.57f * slowest + white * 1.0526913f;
            sample = (slow + slower + slowest + white * 0.1848f) * 0.35f;
        }
    }

    void Rumble(Span<float> block)
    {
        // Adds up noise but leaks 0.5 % a sample, which keeps pulling it back to zero.
        foreach (ref var sample in block) sample = 6 * (slow = 0.995f * slow + 0.02f * random.Signed);
    }

    void Crackles(Span<float> block, float chance)
    {
        foreach (ref var sample in block) sample = random.Value < chance ? random.Signed * 4 : 0;
    }

    /// <summary>A burst of noise runs round in a loop as long as one swing, and loses its edge each time.</summary>
    void Strings(Span<float> block, float pitch)
    {
        // Half a sample less, because the smoothing in the loop delays each round by about that
        // much.
        var length = SoundClip.Rate / MathF.Max(pitch, 30) - 0.5f;
        if (wire.Length == 0) Pick((int)length);
        // The read below goes one sample further back than `whole`, and must stay inside the wire.
        var whole = Math.Min((int)length, wire.Length - 2);
        var part = length - whole;
        for (var i = 0; i < block.Length; i++)
        {
            var a = wire[(at - whole + wire.Length) % wire.Length];
            var b = wire[(at - whole - 1 + wire.Length) % wire.Length];
            // Reads between two samples, as whole lengths alone would put high notes out of tune.
            var swing = a + (b - a) * part;
            slow += (swing - slow) * 0.62f;
            block[i] = wire[at] = slow * 0.998f;
            at = (at + 1) % wire.Length;
        }
    }

    void Pick(int length)
    {
        // Its size is fixed by the pitch of the first block: a length of 100 gets 153 samples.
        wire = new float[length * 3 / 2 + 3];   // it may be bent lower
        var soft = 0f;
        // Only the end is filled: with `at` at 0, the first reads wrap round to there.
        foreach (ref var sample in wire.AsSpan(^(length + 1)..)) sample = soft += (random.Signed * 1.6f - soft) * 0.5f;
    }

    /// <summary>Rounds the jump of a saw or square over two samples.</summary>
    static float Edge(float phase, float step)
    {
        if (phase < step)
        {
            // Just after the jump t goes from 0 to 1 and the result from -1 to 0; halfway it is
            // -0.25.
            var t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            // Just before the jump t goes from -1 to 0 and the result from 0 to 1.
            var t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }

    static float Turn(float phase) => phase - MathF.Floor(phase);

    static float Sine(float turns)
    {
        var place = Turn(turns) * SineSteps;
        // Rounding can make Turn return 1 for a tiny negative phase; the last step then still has
        // a right neighbour.
        var index = Math.Min((int)place, SineSteps - 1);
        return sines[index] + (sines[index + 1] - sines[index]) * (place - index);
    }

    static float[] MakeSines()
    {
        // One entry more than steps, so that index + 1 exists for the last step.
        var table = new float[SineSteps + 1];
        for (var i = 0; i < table.Length; i++) table[i] = MathF.Sin(i * MathF.Tau / SineSteps);
        return table;
    }
}
