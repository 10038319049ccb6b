using System.Numerics;

namespace Keel;

/// <summary>
/// One letter of a font. Its picture holds distances to the outline, so that one picture is sharp at all sizes and an
/// outline of any width is the same letter with another edge. Measures are parts of the font size.
/// </summary>
sealed class Letter(Font font, int index, float advance, bool blank)
{
    const int Pixels = 48;   // font size of the pictures
    const int Spread = 7;    // pixels to each side of the outline that the distances reach

    /// <summary>The widest outline.</summary>
    public const float MaxOutline = (Spread - 0.5f) / Pixels;

    LetterSheet? sheet;
    bool drawn;

    public float Advance => advance;

    /// <summary>Nothing to see, like a space.</summary>
    public bool Blank => blank;
    public Vector2 From { get; private set; }
    public Vector2 To { get; private set; }
    public Vector2 UvFrom { get; private set; }
    public Vector2 UvTo { get; private set; }

    /// <summary>Where its picture is; drawn now if it is the first time. None for a space.</summary>
    public LetterSheet? Sheet
    {
        get
        {
            if (!drawn) Draw();
            return sheet;
        }
    }

    /// <summary>The value of `UiVertex.edge` for the letter grown by so much.</summary>
    public static float Edge(float growth) => 0.5f - growth * Pixels / (2 * Spread);

    void Draw()
    {
        drawn = true;
        if (font.Paint(index, Pixels, Spread, out var width, out var height, out var corner) is not { } shades) return;
        Distances.Measure(shades, width, height, Spread);
        sheet = LetterSheets.Add(shades, width, height, out var x, out var y);
        From = corner / Pixels;
        To = (corner + new Vector2(width, height)) / Pixels;
        var whole = new Vector2(sheet.Width, sheet.Height);
        UvFrom = new Vector2(x, y) / whole;
        UvTo = new Vector2(x + width, y + height) / whole;
    }
}

/// <summary>Finds room for letters, row by row.</summary>
static class LetterSheets
{
    const int Width = 2048, Height = 768, RowHeight = 64;   // one holds the letters of a western language

    static LetterSheet? sheet;
    static int nextX, nextY, rowHeight;

    public static LetterSheet Add(byte[] shades, int width, int height, out int x, out int y)
    {
        if (nextX + width > Width || height > rowHeight)
        {
            (nextX, nextY) = (0, nextY + rowHeight);
            rowHeight = Math.Max(RowHeight, height);
        }
        if (sheet is null || nextY + rowHeight > Height)
        {
            sheet = new LetterSheet { Name = "Letters", Width = Width, Height = Height, Pixels = new byte[Width * Height] };
            (nextX, nextY) = (0, 0);
        }
        (x, y) = (nextX, nextY);
        nextX += width;
        for (var row = 0; row < height; row++)
            Buffer.BlockCopy(shades, row * width, sheet.Pixels, (y + row) * Width + x, width);
        sheet.RowsChanged(y, height);
        return sheet;
    }
}
