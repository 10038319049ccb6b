using System.Numerics;
using System.Text;

namespace Keel;

/// <summary>A text broken into lines. Measures are parts of the font size, x to the right, y down.</summary>
sealed class TextBlock
{
    /// <summary>From line to line.</summary>
    public const float Pitch = 1.2f;

    const string NeverFirst = "，。、！？：；）》〉」』】〕”’…—～·％%,.!?:;)]}";
    const string NeverLast = "（《〈「『【〔“‘([{￥$";

    /// <summary>`Index` is the place of its character in the text.</summary>
    public readonly record struct Placed(Letter Letter, int Index, float X, int Line);

    public readonly record struct Line(int First, int End, float Width);

    public readonly List<Placed> letters = [];
    public readonly List<Line> lines = [];

    public float Width { get; private set; }
    public float Height(float spacing) => ((lines.Count - 1) * spacing + 1) * Pitch;

    /// <summary>Lines end at line breaks, and where the next word would reach beyond the room.</summary>
    public void Break(string text, Font font, float room = float.MaxValue)
    {
        letters.Clear();
        lines.Clear();
        Width = 0;
        var (first, breakAt, before) = (0, -1, '\0');
        var (x, paragraph) = (0f, 0);
        for (var i = 0; i < text.Length; i++)
        {
            var character = text[i];
            if (character == '\n')
            {
                EndParagraph(text, paragraph, first, room);
                (first, breakAt, x) = (letters.Count, -1, 0);
                paragraph = first;
                continue;
            }
            if (character == '\r') continue;
            if (letters.Count > first && MayBreak(before, character)) breakAt = letters.Count;

            var index = i;
            var letter = font.Find(Rune.TryGetRuneAt(text, i, out var rune) ? rune.Value : 0xFFFD);
            if (rune.Utf16SequenceLength == 2) i++;
            if (x + letter.Advance > room + 0.001f && letters.Count > first && character != ' ')
            {
                var end = breakAt > first ? breakAt : letters.Count;
                EndLine(first, end);
                x -= end < letters.Count ? letters[end].X : x;
                Shift(end);
                (first, breakAt) = (end, -1);
            }
            letters.Add(new(letter, index, x, lines.Count));
            x += letter.Advance;
            before = character;
        }
        EndParagraph(text, paragraph, first, room);
    }

    /// <summary>A last line of a single letter gets another one from the line above.</summary>
    void EndParagraph(string text, int start, int first, float room)
    {
        var moved = first - 1;
        if (first > start && moved > lines[^1].First + 1 && StandsAlone(text, first) && MayBreak(Character(moved - 1), Character(moved)))
        {
            var advance = letters[moved].Letter.Advance;
            if (letters[^1].X + letters[^1].Letter.Advance + advance <= room)
            {
                var above = lines[^1].First;
                lines.RemoveAt(lines.Count - 1);
                EndLine(above, moved);
                for (var i = first; i < letters.Count; i++) letters[i] = letters[i] with { X = letters[i].X + advance };
                letters[moved] = letters[moved] with { X = 0, Line = lines.Count };
                first = moved;
            }
        }
        EndLine(first, letters.Count);

        char Character(int letter) => text[letters[letter].Index];
    }

    /// <summary>But for what never begins a line.</summary>
    bool StandsAlone(string text, int first)
    {
        for (var i = first + 1; i < letters.Count; i++)
            if (!NeverFirst.Contains(text[letters[i].Index])) return false;
        return first < letters.Count && IsChinese(text[letters[first].Index]);
    }

    /// <summary>Letters from here on begin the next line.</summary>
    void Shift(int start)
    {
        if (start == letters.Count) return;
        var by = letters[start].X;
        for (var i = start; i < letters.Count; i++) letters[i] = letters[i] with { X = letters[i].X - by, Line = lines.Count };
    }

    /// <summary>Spaces at the end of a line take no room.</summary>
    void EndLine(int first, int end)
    {
        var width = 0f;
        for (var i = end - 1; i >= first && width == 0; i--)
            if (!letters[i].Letter.Blank) width = letters[i].X + letters[i].Letter.Advance;
        lines.Add(new(first, end, width));
        Width = Math.Max(Width, width);
    }

    static bool MayBreak(char before, char next)
    {
        if (next == ' ' || NeverFirst.Contains(next) || NeverLast.Contains(before)) return false;
        return before is ' ' or '-' || IsChinese(before) || IsChinese(next);
    }

    static bool IsChinese(char character) => character >= '\u2E80' && character < '\uD800' || character >= '\uF900';

    /// <summary>The place between letters that is nearest to x on a line, as an index of the text.</summary>
    public int Nearest(float x, int line, int length)
    {
        var found = lines[Math.Clamp(line, 0, lines.Count - 1)];
        for (var i = found.First; i < found.End; i++)
            if (x < letters[i].X + letters[i].Letter.Advance / 2) return letters[i].Index;
        return found.End < letters.Count ? letters[found.End].Index : length;
    }

    /// <summary>Where a place between letters is: x, and its line in y.</summary>
    public Vector2 At(int index)
    {
        foreach (var letter in letters)
            if (letter.Index >= index) return new(letter.X, letter.Line);
        return letters.Count == 0 ? Vector2.Zero : new(letters[^1].X + letters[^1].Letter.Advance, lines.Count - 1);
    }
}
