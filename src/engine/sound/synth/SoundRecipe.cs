using System.Numerics;

namespace Keel;

/// <summary>
/// A sound as numbers: layers of waves and noise that are shaped, filtered and added up. Played by a song as an
/// instrument, it is written for the note A (440 Hz) and every other note bends it from there.
/// </summary>
public sealed class SoundRecipe : IRecipe<SoundClip>
{
    /// <summary>Seconds.</summary>
    public float Length = 1;

    /// <summary>Made to go round: its end runs into its beginning.</summary>
    public bool Loops;
    public bool Stereo;

    /// <summary>Decibels louder than other sounds, which are all made equally loud.</summary>
    public float Level;

    /// <summary>Everything so many times higher; for a sound that only differs a little from another one.</summary>
    public float Pitch = 1;

    /// <summary>Everything so many times faster, at the same pitch.</summary>
    public float Pace = 1;

    /// <summary>All mouths so many times smaller: below 1 giants speak, above it children.</summary>
    public float Throat = 1;

    /// <summary>Versions that take turns, and how far their pitches lie apart.</summary>
    public int Variants = 1;
    public float Variety = 0.06f;

    public SoundLayer[] Layers = [];

    /// <summary>Echoes of a room: how loud, and seconds until they are gone.</summary>
    public Vector2 Room;

    /// <summary>For instruments: seconds that a note takes to fade after its end.</summary>
    public float Release = 0.1f;

    internal int Frames => (int)(Length * Rate);

    /// <summary>Samples of one second as it is written here.</summary>
    internal float Rate => SoundClip.Rate / Pace;

    public SoundClip Build()
    {
        Check();
        var clip = new SoundClip(Frames, Variants, variant => new Samples(Frames, Stereo ? 2 : 1, 0, into => Render(into, variant)));
        clip.PrepareAhead();
        return clip;
    }

    /// <summary>What would only show when the sound is worked out, in another thread and without a file's name.</summary>
    void Check()
    {
        if (Length <= 0 || Pace <= 0 || Variants < 1) throw new FormatException("a sound needs a length, a pace and at least one variant");
        foreach (var layer in Layers)
        {
            if (layer.Vowels.FirstOrDefault(letter => !VowelFilter.Knows(letter)) is var wrong and not '\0')
                throw new FormatException($"'{wrong}' is no vowel: a, e, i, o, u");
            if (layer.Every is < 0 or (> 0 and < 0.005f)) throw new FormatException("`Every` is 0 or at least 0.005 seconds");
            if (layer.Unevenness is < 0 or >= 1) throw new FormatException("`Unevenness` goes from 0 to just below 1");
        }
    }

    void Render(Samples into, int variant)
    {
        var apart = Variants > 1 ? variant / (Variants - 1f) * 2 - 1 : 0;
        var sound = Synth.Play(this, new Note(Pitch * (1 + apart * Variety), float.PositiveInfinity, (uint)(variant + 1)));
        Loudness.Level(sound, Level);
        into.Write(sound.Left, sound.Right);
    }
}

public enum Wave
{
    Sine, Triangle, Saw, Square,

    /// <summary>Noise of even, softer and deep colour.</summary>
    Noise, Pink, Rumble,

    /// <summary>Single crackles; the pitch says how many a second.</summary>
    Crackle,

    /// <summary>A plucked string.</summary>
    Pluck,
}

/// <summary>
/// One ingredient of a <see cref="SoundRecipe"/>. Curves run over its own time in seconds; pitches and filters are in Hz
/// and glide evenly to the ear. Pairs like `Vibrato` are [how much, how many times a second].
/// </summary>
public sealed class SoundLayer
{
    public Wave Wave;

    /// <summary>Seconds until it begins.</summary>
    public float Start;

    /// <summary>As the ear hears it, so that a straight line down is an even fade: half is a quarter of the wave's height.</summary>
    public Curve Volume = 1;
    public Curve Pitch = 440;

    /// <summary>In halftones.</summary>
    public Vector2 Vibrato;

    /// <summary>The part of the volume that comes and goes.</summary>
    public Vector2 Tremolo;

    /// <summary>Metal and bells: a second wave at so many times the pitch bends the first one so far.</summary>
    public float BellRatio = 1;
    public Curve? Bell;

    /// <summary>Filters: what is let through above, below and around a pitch, and how sharply.</summary>
    public Curve? HighPass, LowPass, BandPass;
    public float Sharpness = 0.7f;

    /// <summary>A mouth that speaks these vowels (a e i o u) one after the other; a large throat is below 1.</summary>
    public string Vowels = "";
    public float Throat = 1;

    /// <summary>Distortion: 0 clean, 1 warm, 10 torn.</summary>
    public float Drive;

    /// <summary>Several at once, slightly out of tune, in halftones.</summary>
    public int Voices = 1;
    public float Detune = 0.1f;

    /// <summary>Again and again, every so many seconds: as regular (0) or irregular (1), and in pitches so many halftones apart.</summary>
    public float Every;
    public float Unevenness = 0.5f;
    public float Scatter;

    /// <summary>Left (-1) or right (1); voices and repeats spread so far to both sides.</summary>
    public float Pan;
    public float Width = 0.5f;
}
