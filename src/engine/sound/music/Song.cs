using System.Numerics;

namespace Keel;

/// <summary>
/// A piece of music that goes round without a seam: sections of bars with chords, and for each section what the parts
/// play to them. <see cref="NotePattern"/> tells how notes are written.
/// </summary>
public sealed class Song : IRecipe<SoundClip>
{
    /// <summary>The second time round begins this late, when the echoes of the end have faded over the start.</summary>
    const float OverlapSeconds = 5;

    /// <summary>Beats a minute, and in a bar.</summary>
    public float Tempo = 100;
    public int Beats = 4;

    /// <summary>The part of half a beat by which offbeats come late.</summary>
    public float Swing;

    /// <summary>Echoes of the hall: how loud, and seconds until they are gone.</summary>
    public Vector2 Room = new(0.3f, 1.6f);

    /// <summary>Decibels added to the whole.</summary>
    public float Level;

    public Dictionary<string, SongPart> Parts = [];
    public Dictionary<string, SongSection> Sections = [];

    /// <summary>Names of sections, in turn.</summary>
    public string[] Order = [];

    internal float BarSeconds => Beats * 60 / Tempo;

    /// <summary>Found when the song is built: playing happens in another thread.</summary>
    internal Dictionary<string, SoundRecipe> Instruments { get; } = [];

    public SoundClip Build()
    {
        foreach (var name in Parts.Values.Select(part => part.Instrument).Distinct())
            Instruments[name] = Content.Load<SoundRecipe>($"instruments/{name}") ?? throw new FormatException($"there is no instrument \"{name}\"");
        var score = new Score(this);
        var overlap = MathF.Ceiling(OverlapSeconds / BarSeconds) * BarSeconds;
        var (round, start) = ((int)(score.Bars * BarSeconds * SoundClip.Rate), (int)(overlap * SoundClip.Rate));
        return new SoundClip(round + start, 1, _ => new Samples(round + start, 2, start, into => new Band(this, score).Play(into, round)))
        {
            LoopStart = start,
        };
    }
}

/// <summary>One instrument's place in the band.</summary>
public sealed class SongPart
{
    /// <summary>A recipe of content/instruments.</summary>
    public string Instrument = "";

    /// <summary>Decibels louder than the others.</summary>
    public float Level;
    public float Pan;

    /// <summary>Where the roots of chords lie: 4 begins at the middle C.</summary>
    public int Octave = 4;

    /// <summary>Seconds between the notes of one chord.</summary>
    public float Strum;

    /// <summary>Parts that go to the hall, and to the echo that answers after three quarters of a beat.</summary>
    public float Room = 1;
    public float Echo;
}

/// <summary>Some bars. What a part plays is repeated until the section ends.</summary>
public sealed class SongSection
{
    /// <summary>Another section that this one is like; only what is different is written here. "" silences a part.</summary>
    public string Like = "";

    /// <summary>Bars are separated by |: "C | Am7 | F G | C/E".</summary>
    public string Chords = "";

    /// <summary>Patterns by the names of the parts.</summary>
    public Dictionary<string, string> Play = [];
}
