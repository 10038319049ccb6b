namespace Keel;

/// <summary>One note of a song: seconds from its start, key, and how loud its part plays it.</summary>
readonly record struct SongNote(float Start, float Held, int Key, float Volume, SongPart Part);

/// <summary>All notes of a song in their order in time.</summary>
sealed class Score
{
    /// <summary>Players are never quite on time, nor quite even.</summary>
    const float Lateness = 0.006f, Unevenness = 0.12f;

    readonly Song song;
    RandomStream random = new(1);

    public Score(Song song)
    {
        this.song = song;
        foreach (var name in song.Order) Add(name);
        Notes.Sort(static (a, b) => a.Start.CompareTo(b.Start));
    }

    public List<SongNote> Notes { get; } = [];
    public int Bars { get; private set; }

    void Add(string name)
    {
        var (chordText, play) = Resolve(name);
        var bars = chordText.Split('|')
            .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(chord => new Chord(chord)).ToArray()).ToArray();
        foreach (var (partName, text) in play)
        {
            if (text == "") continue;
            if (!song.Parts.TryGetValue(partName, out var part)) throw new FormatException($"section \"{name}\": there is no part \"{partName}\"");
            var pattern = NotePattern.Read(text);
            for (var bar = 0; bar < bars.Length; bar++)
                foreach (var stroke in pattern[bar % pattern.Length]) Add(stroke, Bars + bar, bars[bar], part);
        }
        Bars += bars.Length;
    }

    /// <summary>A section with all that it takes from those that it is like.</summary>
    (string Chords, Dictionary<string, string> Play) Resolve(string name, int depth = 0)
    {
        if (!song.Sections.TryGetValue(name, out var section)) throw new FormatException($"there is no section \"{name}\"");
        if (section.Like == "" || depth > song.Sections.Count) return (section.Chords, section.Play);
        var (chords, play) = Resolve(section.Like, depth + 1);
        play = new Dictionary<string, string>(play);
        foreach (var (part, text) in section.Play) play[part] = text;
        return (section.Chords == "" ? chords : section.Chords, play);
    }

    void Add(NoteStroke stroke, int bar, Chord[] chords, SongPart part)
    {
        var start = (bar + Swung(stroke.At)) * song.BarSeconds;
        var held = (bar + Swung(stroke.At + stroke.Length)) * song.BarSeconds - start;
        var chord = chords[Math.Min((int)(stroke.At * chords.Length + 0.001f), chords.Length - 1)];
        var touch = stroke.Volume * (1 + Unevenness * random.Signed);
        start += Lateness * random.Value;
        foreach (var key in NotePattern.Keys(stroke.Notes, chord, part.Octave))
        {
            Notes.Add(new SongNote(start, held, key, touch, part));
            start += part.Strum;
        }
    }

    /// <summary>A place in the bar with offbeats a little late.</summary>
    float Swung(float place)
    {
        var beats = place * song.Beats;
        var beat = MathF.Floor(beats + 0.0001f);
        var part = beats - beat;
        part = part < 0.5f ? part * (1 + song.Swing) : 0.5f + 0.5f * song.Swing + (part - 0.5f) * (1 - song.Swing);
        return (beat + part) / song.Beats;
    }
}
