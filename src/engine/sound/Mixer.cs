namespace Keel;

/// <summary>
/// Turns the playing sources into stereo samples. Each mixer follows the game on its own: one may feed the sound device
/// from another thread while a second one writes each logic frame to a file.
/// </summary>
public sealed class Mixer
{
    /// <summary>A whole part of a logic frame's 735, so that a file gets each sound at its exact place.</summary>
    const int Block = 49;

    // Lengths of the ramps that keep clicks away, in samples
    const int RampIn = 32, RampOut = 256, RampChange = Sound.SamplesPerFrame;

    /// <summary>A bite that is not worked out in time comes too late to make sense; loops and songs may.</summary>
    const int LatestStart = SoundClip.Rate / 4;

    readonly bool waits;
    readonly Voice[] voices = new Voice[Voices.Count];
    readonly int[] heard = new int[Voices.Count];
    readonly Tone[] tones = new Tone[Voices.Count * 2];
    readonly Limiter limiter = new(Block);
    readonly float[] block = new float[Block * 2];
    int toneCount, left;

    /// <summary>One that waits for sounds still being worked out gives the same samples each time: for files and tests.</summary>
    public Mixer(bool waits = false)
    {
        this.waits = waits;
        Studio.Open = true;
        Voices.CopyTo(voices);
        for (var i = 0; i < voices.Length; i++)
            if (voices[i].Ending > 0) heard[i] = voices[i].Serial;
    }

    /// <summary>The next samples, left and right in turn, from -1 to 1. For one thread at a time.</summary>
    public void Read(Span<float> stereo)
    {
        Follow();
        while (stereo.Length > 0)
        {
            if (left == 0) MixBlock();
            var count = Math.Min(left, stereo.Length);
            block.AsSpan(block.Length - left, count).CopyTo(stereo);
            stereo = stereo[count..];
            left -= count;
        }
    }

    void MixBlock()
    {
        Array.Clear(block);
        var kept = 0;
        for (var i = 0; i < toneCount; i++)
            if (Add(ref tones[i])) tones[kept++] = tones[i];
        Array.Clear(tones, kept, toneCount - kept);
        toneCount = kept;
        limiter.Apply(block);
        left = block.Length;
    }

    /// <summary>False when nothing more will come of it.</summary>
    bool Add(ref Tone tone)
    {
        if (tone.IsReady(Block)) return tone.Add(block);
        if (waits)
        {
            tone.Samples.Render();
            return tone.Add(block);
        }
        if (tone.Late == 0) Studio.Request(tone.Samples);
        tone.Late += Block;
        return tone.Voice != Voices.None && (tone.Loops || tone.Samples.IsLong || tone.Late < LatestStart);
    }

    /// <summary>Takes over what the last logic frame asks for.</summary>
    void Follow()
    {
        Voices.CopyTo(voices);
        for (var i = 0; i < toneCount; i++)
        {
            ref var tone = ref tones[i];
            if (tone.Voice == Voices.None) continue;
            ref readonly var voice = ref voices[tone.Voice];
            if (voice.Serial == tone.Serial && voice.Samples is not null) tone.Follow(voice, RampChange);
            else tone.End(RampOut);
        }
        for (var i = 0; i < voices.Length; i++)
        {
            if (voices[i].Serial == heard[i]) continue;
            heard[i] = voices[i].Serial;
            if (voices[i].Samples is null || toneCount == tones.Length) continue;
            tones[toneCount] = new Tone(i, voices[i]);
            tones[toneCount++].Follow(voices[i], RampIn);
        }
    }
}
