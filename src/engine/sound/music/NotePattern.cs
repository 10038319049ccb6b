using System.Text.RegularExpressions;

namespace Keel;

/// <summary>One thing to play: where in its bar (0 to 1), for how long, which notes, how loud.</summary>
readonly record struct NoteStroke(float At, float Length, string Notes, float Volume);

/// <summary>
/// Notes as text. Bars are separated by |, and each is divided evenly among its signs; blanks only help the eye.
/// <code>
/// c5 f#4 eb5   a note             1 3 5 7 8 9   a note of the chord     *   the whole chord
/// x            a drum             .             silence                 -   the note before goes on
/// ' and ,      behind a note: an octave up or down                      ! and ?   louder and softer
/// </code>
/// </summary>
static partial class NotePattern
{
    [GeneratedRegex(@"\G\s*(?<note>[a-g][#b]?\d|[135789*x.\-])(?<marks>[',!?]*)\s*")]
    private static partial Regex Sign();

    public static NoteStroke[][] Read(string text) => text.Split('|').Select(Bar).ToArray();

    static NoteStroke[] Bar(string text)
    {
        var signs = Sign().Matches(text);
        var read = signs.Sum(sign => sign.Length);
        if (read < text.Length || read == 0) throw new FormatException($"can't read \"{text[read..].Trim()}\" in the bar \"{text.Trim()}\"");

        var strokes = new List<NoteStroke>();
        var step = 1f / signs.Count;
        for (var i = 0; i < signs.Count; i++)
        {
            var (note, marks) = (signs[i].Groups["note"].Value, signs[i].Groups["marks"].Value);
            if (note == "-" && strokes.Count > 0) strokes[^1] = strokes[^1] with { Length = strokes[^1].Length + step };
            if (note is "-" or ".") continue;
            var volume = 1 + 0.3f * marks.Count(mark => mark == '!') - 0.35f * marks.Count(mark => mark == '?');
            strokes.Add(new NoteStroke(i * step, step, note + marks, volume));
        }
        return [.. strokes];
    }

    /// <summary>The keys of a stroke over a chord; 69 is the A that instruments are written for, and drums play it too.</summary>
    public static IEnumerable<int> Keys(string notes, Chord chord, int octave)
    {
        var lift = 12 * (notes.Count(mark => mark == '\'') - notes.Count(mark => mark == ','));
        var name = notes.TrimEnd('\'', ',', '!', '?');
        if (name == "*") return chord.All(octave).Select(key => key + lift);
        if (name == "x") return [69 + lift];
        if (char.IsDigit(name[0])) return [chord.Degree(name[0] - '0', octave) + lift];
        return [12 * (name[^1] - '0' + 1) + Chord.NoteName(name[..^1]) + lift];
    }
}
