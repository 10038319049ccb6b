namespace Keel;

/// <summary>A chord as musicians write it: "C", "F#m7", "Gsus4", "Am/E". Notes are counted in halftones; 60 is the middle C.</summary>
sealed class Chord
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["add9"] = [0, 2, 4, 7],
        ["m9"] = [0, 2, 3, 7, 10],
        ["9"] = [0, 2, 4, 7, 10],
        ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6],
        ["5"] = [0, 7],
    };

    readonly int root, bass;
    readonly int[] notes;

    public Chord(string name)
    {
        var slash = name.IndexOf('/');
        var upper = slash < 0 ? name : name[..slash];
        var letters = upper.Length > 1 && upper[1] is '#' or 'b' ? 2 : 1;
        root = NoteName(upper[..letters]);
        bass = slash < 0 ? root : NoteName(name[(slash + 1)..]);
        if (!Kinds.TryGetValue(upper[letters..], out notes!)) throw new FormatException($"\"{name}\" is no known chord");
    }

    /// <summary>1 the bass note, 3 and 5 the next ones, 7 the seventh or what stands for it, 8 the root above, 9 the ninth.</summary>
    public int Degree(int degree, int octave)
    {
        var low = Low(octave) + (root > 6 ? root - 12 : root);   // roots stay near each other
        return degree switch
        {
            1 => Low(octave) + (bass > 6 ? bass - 12 : bass),
            3 => low + notes[notes.Length > 4 || notes[1] == 2 && notes.Length > 3 ? 2 : 1],
            5 => low + (notes.Contains(6) ? 6 : 7),
            7 => low + (notes[^1] > 7 ? notes[^1] : notes.Contains(3) ? 10 : 9),
            8 => low + 12,
            9 => low + 14,
            _ => throw new FormatException($"a chord has the notes 1, 3, 5, 7, 8 and 9, not {degree}"),
        };
    }

    /// <summary>
    /// All notes, each in the octave around the same middle, so that chords flow into each other. Of two that would rub,
    /// a halftone apart, the upper one is left out.
    /// </summary>
    public IEnumerable<int> All(int octave)
    {
        var from = Low(octave) - 5;
        return notes.Where(note => !notes.Contains((note + 11) % 12)).Select(note => from + (root + note - from % 12 + 12) % 12).Order();
    }

    static int Low(int octave) => 12 * (octave + 1);

    /// <summary>From c (0) to b (11).</summary>
    public static int NoteName(string name)
    {
        var place = "c d ef g a b".IndexOf(char.ToLowerInvariant(name[0]));
        if (place < 0 || name[0] == ' ') throw new FormatException($"\"{name}\" is no note");
        return (place + (name.EndsWith('#') ? 1 : name.Length > 1 && name[^1] == 'b' ? 11 : 0)) % 12;
    }
}
