using System.Text;

namespace Keel;

/// <summary>How the letters from one place on look.</summary>
readonly record struct TextSpan(int Start, Color? Color = null, bool Bold = false, bool Underlined = false, string? Link = null);

/// <summary>
/// Marks in texts: &lt;color=#FFE400&gt;, &lt;b&gt;, &lt;u&gt;, &lt;link="id"&gt; with their ends, and the old [FFE400]..[-].
/// Whatever is none of these is shown as it stands.
/// </summary>
public static class Markup
{
    static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 0.5f, 0),
        ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 0.92f, 0.016f),
        ["orange"] = new(1, 0.65f, 0),
        ["grey"] = new(0.5f, 0.5f, 0.5f),
        ["gray"] = new(0.5f, 0.5f, 0.5f),
        ["purple"] = new(0.5f, 0, 0.5f),
        ["cyan"] = new(0, 1, 1),
        ["magenta"] = new(1, 0, 1),
        ["lime"] = new(0, 1, 0),
    };

    /// <summary>What others have written, with brackets that nobody takes for marks.</summary>
    public static string Plain(string text) => text.Replace('<', '‹').Replace('[', '［');

    /// <summary>The text without its marks, and what they say. `spans` always has one at 0.</summary>
    internal static string Read(string text, List<TextSpan> spans)
    {
        spans.Clear();
        spans.Add(new(0));
        if (text.AsSpan().IndexOfAny('<', '[') < 0) return text;

        var shown = new StringBuilder(text.Length);
        var colors = new Stack<Color?>();
        for (var i = 0; i < text.Length; i++)
        {
            var mark = text[i] is '<' or '[' ? Mark(text, i) : "";
            if (mark != "" && Apply(mark, text[i] == '[', spans[^1], colors) is { } span)
            {
                span = span with { Start = shown.Length };
                if (spans[^1].Start == shown.Length) spans[^1] = span;
                else spans.Add(span);
                i += mark.Length + 1;
            }
            else shown.Append(text[i]);
        }
        return shown.ToString();
    }

    static string Mark(string text, int start)
    {
        var end = text.IndexOf(text[start] == '<' ? '>' : ']', start);
        return end < 0 ? "" : text[(start + 1)..end];
    }

    /// <summary>The new look, or null when it is no mark.</summary>
    static TextSpan? Apply(string mark, bool bracket, TextSpan now, Stack<Color?> colors)
    {
        if (bracket) return mark == "-" ? Uncolored() : Color.TryParse(mark, out var old) && mark[0] != '#' ? Colored(old) : null;
        return mark.ToLowerInvariant() switch
        {
            "b" => now with { Bold = true },
            "/b" => now with { Bold = false },
            "u" => now with { Underlined = true },
            "/u" => now with { Underlined = false },
            "/link" => now with { Link = null },
            "/color" => Uncolored(),
            var name when name.StartsWith("color=") && ReadColor(mark[6..].Trim('"')) is { } color => Colored(color),
            var name when name.StartsWith("link=") => now with { Link = mark[5..].Trim('"') },
            _ => null,
        };

        TextSpan Colored(Color color)
        {
            colors.Push(now.Color);
            return now with { Color = color };
        }

        TextSpan Uncolored() => now with { Color = colors.TryPop(out var before) ? before : null };
    }

    static Color? ReadColor(string text) =>
        Names.TryGetValue(text, out var color) || (text.StartsWith('#') && Color.TryParse(text, out color)) ||
        (text.StartsWith('@') && Palette.TryGet(text, out color)) ? color : null;
}
