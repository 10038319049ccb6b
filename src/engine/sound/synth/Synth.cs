namespace Keel;

/// <summary>What is played: how much higher than written, seconds until the key is let go, and what chance is fed with.</summary>
readonly record struct Note(float Pitch, float Held, uint Seed);

/// <summary>Finished samples of both sides; with one channel both are the same array.</summary>
readonly record struct Wavetable(float[] Left, float[] Right)
{
    public bool Stereo => !ReferenceEquals(Left, Right);
    public int Length => Left.Length;

    public static Wavetable Empty(int frames, bool stereo)
    {
        var left = new float[frames];
        return new Wavetable(left, stereo ? new float[frames] : left);
    }
}

/// <summary>Turns recipes into samples.</summary>
static class Synth
{
    /// <summary>The end of a loop is blended into its beginning over this part of its length.</summary>
    const float BlendPart = 0.2f;

    public static Wavetable Play(SoundRecipe recipe, Note note)
    {
        var frames = float.IsFinite(note.Held) ? (int)(note.Held * SoundClip.Rate + recipe.Release * recipe.Rate) : recipe.Frames;
        var blend = recipe.Loops ? (int)(frames * BlendPart) : 0;
        var sound = Wavetable.Empty(frames + blend, recipe.Stereo);

        var random = new RandomStream(note.Seed * 7919);
        foreach (var layer in recipe.Layers) Add(layer, note, recipe, sound, ref random);
        if (recipe.Room.X > 0) new Reverb(recipe.Room.X, recipe.Room.Y).Apply(sound.Left, sound.Right);
        RemoveOffset(sound.Left);
        if (sound.Stereo) RemoveOffset(sound.Right);
        if (recipe.Loops) return Close(sound, frames);
        SoftenEnds(sound.Left);
        if (sound.Stereo) SoftenEnds(sound.Right);
        return sound;
    }

    /// <summary>All voices of a layer, and all its repeats, which die away towards the end.</summary>
    static void Add(SoundLayer layer, Note note, SoundRecipe recipe, Wavetable into, ref RandomStream random)
    {
        var end = into.Length / recipe.Rate;
        if (layer.Every <= 0) AddOnce(layer, note, recipe, layer.Start, layer.Pan, 1, into, ref random);
        else
            for (var start = layer.Start; start < end; start += layer.Every * (1 + layer.Unevenness * random.Signed))
            {
                var scattered = note with { Pitch = note.Pitch * Halftones(layer.Scatter * random.Signed) };
                var fading = recipe.Loops ? 1 : 1 - start * start / (end * end);
                AddOnce(layer, scattered, recipe, start, layer.Pan + layer.Width * random.Signed, fading, into, ref random);
            }
    }

    static void AddOnce(SoundLayer layer, Note note, SoundRecipe recipe, float start, float side, float volume, Wavetable into, ref RandomStream random)
    {
        for (var i = 0; i < layer.Voices; i++)
        {
            var apart = layer.Voices > 1 ? i / (layer.Voices - 1f) * 2 - 1 : 0;
            var held = note.Held * recipe.Pace - start;
            var voice = new SynthVoice(recipe, layer, note.Pitch * Halftones(apart * layer.Detune), held, random.Next());
            AddVoice(voice, (int)(start * recipe.Rate), side + apart * layer.Width, volume / MathF.Sqrt(layer.Voices), into);
        }
    }

    static void AddVoice(SynthVoice voice, int at, float side, float volume, Wavetable into)
    {
        Span<float> block = stackalloc float[SynthVoice.Block];
        side = Math.Clamp(side, -1, 1);
        var (left, right) = into.Stereo ? (volume * MathF.Sqrt(1 - side), volume * MathF.Sqrt(1 + side)) : (volume, 0);
        while (at < into.Length && voice.Next(block))
        {
            var count = Math.Min(block.Length, into.Length - at);
            for (var i = 0; i < count; i++) into.Left[at + i] += block[i] * left;
            if (into.Stereo)
                for (var i = 0; i < count; i++) into.Right[at + i] += block[i] * right;
            at += count;
        }
    }

    public static float Halftones(float steps) => MathF.Pow(2, steps / 12);

    /// <summary>A slow drift away from zero is not heard, but takes room from what is.</summary>
    static void RemoveOffset(float[] samples)
    {
        float before = 0, output = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            output = samples[i] - before + 0.9975f * output;   // about 18 Hz
            (before, samples[i]) = (samples[i], output);
        }
    }

    static Wavetable Close(Wavetable sound, int frames)
    {
        var left = Close(sound.Left, frames);
        return new Wavetable(left, sound.Stereo ? Close(sound.Right, frames) : left);
    }

    /// <summary>What lies beyond the end fades out over the beginning, which fades in.</summary>
    static float[] Close(float[] samples, int frames)
    {
        var blend = samples.Length - frames;
        for (var i = 0; i < blend; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) / blend * MathF.PI / 2);
            samples[i] = samples[i] * sin + samples[frames + i] * cos;
        }
        return samples[..frames];
    }

    /// <summary>What still rings at the end is led out over the last eighth.</summary>
    static void SoftenEnds(float[] samples)
    {
        const int head = 24;
        var tail = Math.Clamp(samples.Length / 8, 700, SoundClip.Rate / 4);
        for (var i = 0; i < Math.Min(head, samples.Length); i++) samples[i] *= i / (float)head;
        for (var i = 0; i < Math.Min(tail, samples.Length); i++) samples[^(i + 1)] *= i / (float)tail;
    }
}
