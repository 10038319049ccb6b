using System.Numerics;

namespace Keel;

/// <summary>A text in one font and size. Colours and bold parts may be marked in it; see <see cref="Keel.Markup"/>.</summary>
public class Label : Graphic, IContent
{
    static readonly TextBlock Measuring = new();

    readonly List<TextSpan> spans = [new(0)];
    private protected readonly TextBlock block = new();
    string plain = "";
    float preferredWidth = -1, preferredHeight, heightForWidth = -1;

    // As it was drawn last.
    Vector2 corner, room;
    float shownSize;

    [Authored]
    public string Text
    {
        get;
        set
        {
            value ??= "";
            if (field == value) return;
            field = value;
            plain = Read(value);
            TextChanged();
        }
    } = "";

    /// <summary>Takes over all that the style says; own values set later win.</summary>
    [Authored(First = true)]
    public TextStyle? Style
    {
        get;
        set
        {
            field = value;
            if (value is not null) Apply(value);
        }
    }

    /// <summary>The standard font if there is none.</summary>
    [Authored] public Font? Font { get; set { field = value; TextChanged(); } }

    /// <summary>Height of the letters in units; the largest one while it sizes itself.</summary>
    [Authored] public float Size { get; set { if (field != value) { field = value; TextChanged(); } } } = 36;

    /// <summary>Shrinks the text until it fits its rectangle, but not below <see cref="MinSize"/>.</summary>
    [Authored] public bool AutoSize { get; set { field = value; Redraw(); } }
    [Authored] public float MinSize { get; set { field = value; Redraw(); } } = 14;
    [Authored] public bool Wraps { get; set { field = value; TextChanged(); } } = true;
    [Authored] public Alignment Align { get; set { field = value; Redraw(); } } = Alignment.Centre;
    [Authored] public float LineSpacing { get; set { field = value; TextChanged(); } } = 1;

    /// <summary>Off for texts from outside, which are shown as they are.</summary>
    [Authored] public bool Marked { get; set { field = value; plain = Read(Text); TextChanged(); } } = true;

    /// <summary>The text without marks.</summary>
    public string PlainText => plain;

    /// <summary>In one line, unless it has line breaks of its own.</summary>
    public float PreferredWidth
    {
        get
        {
            if (preferredWidth >= 0) return preferredWidth;
            Measuring.Break(plain, UsedFont);
            return preferredWidth = MathF.Ceiling(Measuring.Width * Size);
        }
    }

    public float PreferredHeight(float width)
    {
        if (heightForWidth == width) return preferredHeight;
        heightForWidth = width;
        Measuring.Break(plain, UsedFont, Wraps ? width / Size : float.MaxValue);
        return preferredHeight = MathF.Ceiling(Measuring.Height(LineSpacing) * Size);
    }

    private protected Font UsedFont => Font ?? Font.Default;

    private protected virtual void Apply(TextStyle style)
    {
        Font = style.Font;
        Color = style.Color;
        if (style.Size > 0) Size = style.Size;
    }

    string Read(string text)
    {
        if (Marked) return Markup.Read(text, spans);
        spans.Clear();
        spans.Add(new(0));
        return text;
    }

    void TextChanged()
    {
        preferredWidth = heightForWidth = -1;
        ContentChanged();
    }

    protected override void Draw(UiMesh mesh, Vector2 corner, Vector2 size)
    {
        Lay(corner, size);
        DrawLetters(mesh, Vector2.Zero, 0);
    }

    private protected void Lay(Vector2 corner, Vector2 size)
    {
        (this.corner, room) = (corner, size);
        shownSize = AutoSize ? FittingSize(size) : Size;
        Break(shownSize);
    }

    void Break(float size) => block.Break(plain, UsedFont, Wraps ? room.X / size : float.MaxValue);

    float FittingSize(Vector2 size)
    {
        if (Fits(Size)) return Size;
        var (low, high) = (MinSize, Size);
        while (high - low > 0.5f)
        {
            var middle = (low + high) / 2;
            if (Fits(middle)) low = middle;
            else high = middle;
        }
        return low;

        bool Fits(float tried)
        {
            Break(tried);
            return block.Width * tried <= size.X + 0.01f && block.Height(LineSpacing) * tried <= size.Y + 0.01f;
        }
    }

    /// <summary>The beginning of a line's base, seen from the pivot.</summary>
    private protected Vector2 Origin(int line)
    {
        var share = Align.Share();
        var font = UsedFont;
        var x = (room.X - block.lines[line].Width * shownSize) * share.X;
        var top = (room.Y - block.Height(LineSpacing) * shownSize) * share.Y;
        var down = line * LineSpacing * TextBlock.Pitch + (TextBlock.Pitch + font.Ascent - font.Descent) / 2;
        return corner + new Vector2(x, room.Y - top - down * shownSize);
    }

    /// <summary>All letters once, moved and grown by parts of the font size; in one colour, or in those of the text.</summary>
    private protected void DrawLetters(UiMesh mesh, Vector2 offset, float growth, Color? color = null, Color[]? gradient = null)
    {
        var (span, line, origin) = (0, -1, Vector2.Zero);
        foreach (var (letter, index, x, onLine) in block.letters)
        {
            while (span + 1 < spans.Count && spans[span + 1].Start <= index) span++;
            if (letter.Sheet is not { } sheet) continue;
            if (line != onLine) origin = Origin(line = onLine);
            var at = origin + (new Vector2(x, 0) + offset) * shownSize;
            var edge = Letter.Edge(growth + (spans[span].Bold ? 0.015f : 0));
            var own = color ?? (spans[span].Color is { } marked ? marked.WithAlpha(marked.A * Color.A) : Color);
            var shaded = gradient is { Length: 2 } && spans[span].Color is null;
            mesh.Quad(sheet, at + letter.From * shownSize, at + letter.To * shownSize, letter.UvFrom, letter.UvTo, shaded ? own * gradient![1] : own, edge);
            if (shaded) mesh.Shade(own * gradient![0]);
        }
    }

    private protected TextSpan SpanAt(int index)
    {
        var span = 0;
        while (span + 1 < spans.Count && spans[span + 1].Start <= index) span++;
        return spans[span];
    }

    /// <summary>The place in the plain text that is nearest to a point seen from the pivot.</summary>
    internal int IndexAt(Vector2 point)
    {
        Refresh();
        var line = 0;
        while (line + 1 < block.lines.Count && point.Y < Origin(line).Y - UsedFont.Descent * shownSize) line++;
        return block.Nearest((point.X - Origin(line).X) / shownSize, line, plain.Length);
    }

    /// <summary>The base of the gap before a character, seen from the pivot, and the font size there.</summary>
    internal Vector2 PlaceOf(int index, out float size)
    {
        Refresh();
        size = shownSize;
        var at = block.At(index);
        return Origin((int)at.Y) + new Vector2(at.X * shownSize, 0);
    }
}
