namespace Keel;

/// <summary>
/// One voice of a layer. It works in small blocks: curves are read once for each, and every step of the chain (wave,
/// distortion, filters, volume) runs over the whole block.
/// </summary>
sealed class SynthVoice(SoundRecipe recipe, SoundLayer layer, float pitch, float held, uint seed)
{
    public const int Block = 32;

    readonly float blockTime = Block / recipe.Rate;
    readonly Oscillator oscillator = new(layer.Wave, layer.Voices > 1, seed);
    readonly VowelFilter? mouth = layer.Vowels == "" ? null : new VowelFilter(layer.Vowels, layer.Throat * recipe.Throat, VolumeTime(layer));
    Filter high, low, band;
    float time, volume;

    /// <summary>False when nothing follows.</summary>
    public bool Next(Span<float> block)
    {
        var over = layer.Volume.Last == 0 && time > layer.Volume.End;
        if (over || time > held + recipe.Release) return false;

        var vibrato = layer.Vibrato.X > 0 ? Synth.Halftones(layer.Vibrato.X * MathF.Sin(time * layer.Vibrato.Y * MathF.Tau)) : 1;
        oscillator.Next(block, layer.Pitch.Glide(time) * pitch * vibrato, layer.Bell is { } bell ? bell.At(time) : 0, layer.BellRatio);
        if (layer.Drive > 0) Distort(block, layer.Drive);
        if (layer.HighPass is { } above) high.High(block, above.Glide(time) * Tracked, 0.7f);
        if (layer.BandPass is { } around) LetThrough(block, around.Glide(time) * Tracked);
        if (layer.LowPass is { } below) low.Low(block, below.Glide(time) * Tracked, layer.Sharpness);
        mouth?.Speak(block, time);

        time += blockTime;
        Fade(block, VolumeNow());
        return true;
    }

    /// <summary>Filters follow the note halfway, as bodies of instruments do.</summary>
    float Tracked { get; } = MathF.Sqrt(pitch);

    /// <summary>A narrow band of noise is made as loud as the whole of it was; else every hiss would need a volume of its own.</summary>
    void LetThrough(Span<float> block, float around)
    {
        band.Band(block, around, layer.Sharpness);
        if (layer.Wave is not (Wave.Noise or Wave.Pink or Wave.Crackle)) return;
        var width = layer.Wave == Wave.Pink ? 0.14f / layer.Sharpness : 1.57f * around / layer.Sharpness / (SoundClip.Rate / 2);
        var louder = MathF.Sqrt(1 / Math.Clamp(width, 0.03f, 1));
        foreach (ref var sample in block) sample *= louder;
    }

    static float VolumeTime(SoundLayer layer) => MathF.Max(layer.Volume.End, 0.1f);

    float VolumeNow()
    {
        var now = layer.Volume.At(time);
        now *= now;
        if (layer.Tremolo.X > 0) now *= 1 - layer.Tremolo.X * (0.5f - 0.5f * MathF.Cos(time * layer.Tremolo.Y * MathF.Tau));
        if (time > held)
        {
            var left = Math.Clamp(1 - (time - held) / recipe.Release, 0, 1);
            now *= left * left;
        }
        return now;
    }

    void Fade(Span<float> block, float to)
    {
        var step = (to - volume) / Block;
        for (var i = 0; i < block.Length; i++) block[i] *= volume += step;
        volume = to;
    }

    static void Distort(Span<float> block, float drive)
    {
        var (push, level) = (1 + drive, 1 / MathF.Tanh(1 + drive));
        for (var i = 0; i < block.Length; i++) block[i] = MathF.Tanh(block[i] * push) * level;
    }
}
