namespace Keel;

/// <summary>
/// Plays a score into samples, a stretch at a time, so that the first bars sound while the rest is still worked out. The
/// same note of the same instrument is made only once.
/// </summary>
sealed class Band(Song song, Score score)
{
    const int Stretch = SoundClip.Rate;
    const int LongestNote = SoundClip.Rate * 12;

    /// <summary>Of one note, before the levels of its part and the song.</summary>
    const float NoteLoudness = -30;

    /// <summary>Short notes that are repeated take turns between so many versions; of long ones nobody hears it.</summary>
    const int Versions = 3;
    const float LongNote = 0.5f;   // seconds

    readonly Dictionary<(SoundRecipe, int Key, int Held, int Version), Wavetable> made = [];
    readonly Dictionary<string, (SoundRecipe Recipe, float Gain)> instruments = [];
    readonly Wavetable dry = Wavetable.Empty(Stretch + LongestNote, stereo: true);
    readonly Wavetable hall = Wavetable.Empty(Stretch + LongestNote, stereo: true);
    readonly Wavetable echo = Wavetable.Empty(Stretch + LongestNote, stereo: true);
    readonly Reverb reverb = new(song.Room.X, song.Room.Y);
    readonly Echo answers = new(0.75f * 60 / song.Tempo);
    int next;

    /// <summary>Fills all samples. After `round` frames the song starts again, and its first notes sound over its last echoes.</summary>
    public void Play(Samples into, int round)
    {
        var notes = score.Notes;
        for (var start = 0; start < into.Frames; start += Stretch)
        {
            var count = Math.Min(Stretch, into.Frames - start);
            for (; notes.Count > 0; next++)
            {
                var note = notes[next % notes.Count];
                var at = (int)(note.Start * SoundClip.Rate) + next / notes.Count * round - start;
                if (at >= Stretch) break;
                Add(note, Math.Max(at, 0));
            }
            Finish(count);
            into.Write(dry.Left.AsSpan(0, count), dry.Right.AsSpan(0, count));
            foreach (var bus in (ReadOnlySpan<Wavetable>)[dry, hall, echo]) MoveOn(bus);
        }
    }

    void Add(in SongNote note, int at)
    {
        var (recipe, gain) = Instrument(note.Part.Instrument);
        var sound = Sound(recipe, note);
        gain *= note.Volume * Loudness.Factor(note.Part.Level + song.Level);
        var (left, right) = (gain * MathF.Sqrt(1 - note.Part.Pan), gain * MathF.Sqrt(1 + note.Part.Pan));
        Mix(sound, dry, at, left, right);
        if (note.Part.Room > 0) Mix(sound, hall, at, left * note.Part.Room, right * note.Part.Room);
        if (note.Part.Echo > 0) Mix(sound, echo, at, left * note.Part.Echo, right * note.Part.Echo);
    }

    static void Mix(Wavetable sound, Wavetable into, int at, float left, float right)
    {
        var count = Math.Min(sound.Length, into.Length - at);
        for (var i = 0; i < count; i++)
        {
            into.Left[at + i] += sound.Left[i] * left;
            into.Right[at + i] += sound.Right[i] * right;
        }
    }

    /// <summary>Adds hall and echoes, and rounds what sticks out.</summary>
    void Finish(int count)
    {
        answers.Apply(echo.Left.AsSpan(0, count), echo.Right.AsSpan(0, count));
        for (var i = 0; i < count; i++)
        {
            hall.Left[i] += echo.Left[i] * 0.5f;
            hall.Right[i] += echo.Right[i] * 0.5f;
        }
        reverb.Apply(hall.Left.AsSpan(0, count), hall.Right.AsSpan(0, count), onlyRoom: true);
        for (var i = 0; i < count; i++)
        {
            dry.Left[i] = Loudness.Round(dry.Left[i] + hall.Left[i] + echo.Left[i]);
            dry.Right[i] = Loudness.Round(dry.Right[i] + hall.Right[i] + echo.Right[i]);
        }
    }

    static void MoveOn(Wavetable bus)
    {
        foreach (var side in (ReadOnlySpan<float[]>)[bus.Left, bus.Right])
        {
            Array.Copy(side, Stretch, side, 0, LongestNote);
            Array.Clear(side, LongestNote, Stretch);
        }
    }

    Wavetable Sound(SoundRecipe recipe, in SongNote note)
    {
        var version = note.Held > LongNote ? 0 : next % score.Notes.Count % Versions;   // the same each time round
        var held = (int)MathF.Ceiling(note.Held * 20);   // lengths in steps that can be shared
        var key = (recipe, note.Key, held, version);
        if (made.TryGetValue(key, out var sound)) return sound;
        var seed = (uint)(note.Key * Versions + version + 1);
        return made[key] = Synth.Play(recipe, new Note(Synth.Halftones(note.Key - 69), held / 20f, seed));
    }

    /// <summary>An instrument, and what makes it as loud as the others.</summary>
    (SoundRecipe Recipe, float Gain) Instrument(string name)
    {
        if (instruments.TryGetValue(name, out var known)) return known;
        var recipe = song.Instruments[name];
        var loudness = Loudness.Of(Synth.Play(recipe, new Note(1, 0.5f, 1)));
        return instruments[name] = (recipe, Loudness.Factor(NoteLoudness - loudness + recipe.Level));
    }
}

/// <summary>Answers from one side and then the other, softer each time.</summary>
sealed class Echo(float seconds)
{
    const float Kept = 0.42f;

    readonly float[] left = new float[(int)(seconds * SoundClip.Rate)], right = new float[(int)(seconds * SoundClip.Rate)];
    int at;

    /// <summary>Replaces what comes in by its answers.</summary>
    public void Apply(Span<float> leftIn, Span<float> rightIn)
    {
        for (var i = 0; i < leftIn.Length; i++)
        {
            var (fromLeft, fromRight) = (left[at], right[at]);
            left[at] = leftIn[i] + rightIn[i] * 0.3f + fromRight * Kept;
            right[at] = rightIn[i] * 0.7f + fromLeft * Kept;
            (leftIn[i], rightIn[i]) = (fromLeft, fromRight);
            at = (at + 1) % left.Length;
        }
    }
}
