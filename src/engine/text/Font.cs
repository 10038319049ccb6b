using System.IO.MemoryMappedFiles;
using System.Numerics;
using StbTrueTypeSharp;

namespace Keel;

/// <summary>A TrueType font. Its measures are known without drawing; letters are drawn when they are first shown.</summary>
public sealed unsafe class Font : Asset
{
    const string Standard = "fonts/NotoSansSC-Bold", Missing = "□";

    static readonly Dictionary<string, Font> Known = [];
    static Font? standard;

    readonly StbTrueType.stbtt_fontinfo info;
    readonly Dictionary<int, Letter> letters = [];
    readonly float unit;   // of the file, in parts of the font size

    Font(string name, string file)
    {
        Name = name;
        info = new();
        if (StbTrueType.stbtt_InitFont(info, Map(file), 0) == 0) throw new FormatException("this is no TrueType font");
        unit = StbTrueType.stbtt_ScaleForMappingEmToPixels(info, 1);
        int ascent, descent, gap;
        if (StbTrueType.stbtt_GetFontVMetricsOS2(info, &ascent, &descent, &gap) == 0) StbTrueType.stbtt_GetFontVMetrics(info, &ascent, &descent, &gap);
        Ascent = ascent * unit;
        Descent = -descent * unit;
    }

    /// <summary>Has every character that other fonts lack.</summary>
    public static Font Default => standard ??= Content.Load<Font>(Standard) ?? throw new FileNotFoundException($"content/{Standard}.ttf is missing");

    /// <summary>Above and below the base line, in parts of the font size.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    /// <summary>A file is kept for as long as the program runs, with the letters that were drawn from it.</summary>
    internal static Font Read(ContentFile file) =>
        Known.TryGetValue(file.File, out var known) ? known : Known[file.File] = new Font(file.Path, file.FullPath);

    /// <summary>Of ten megabytes only the letters that are shown take memory.</summary>
    static byte* Map(string file)
    {
        using var mapped = MemoryMappedFile.CreateFromFile(File.OpenRead(file), null,
            0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: false);
        byte* start = null;
        mapped.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read).SafeMemoryMappedViewHandle.AcquirePointer(ref start);   // never released
        return start;
    }

    /// <summary>The letter for a character, from the standard font if this one lacks it.</summary>
    internal Letter Find(int character)
    {
        if (letters.TryGetValue(character, out var letter)) return letter;
        return letters[character] = Make(character) ?? (this == Default ? Find(Missing[0]) : Default.Find(character));
    }

    Letter? Make(int character)
    {
        var index = StbTrueType.stbtt_FindGlyphIndex(info, character);
        if (index == 0 && character != Missing[0]) return null;
        int advance, bearing;
        StbTrueType.stbtt_GetGlyphHMetrics(info, index, &advance, &bearing);
        return new Letter(this, index, advance * unit, StbTrueType.stbtt_IsGlyphEmpty(info, index) != 0);
    }

    /// <summary>The letter in shades of 0 to 255, with free room around it; null when there is nothing to see.</summary>
    internal byte[]? Paint(int index, float pixels, int room, out int width, out int height, out Vector2 corner)
    {
        int left, top, right, bottom;
        var scale = unit * pixels;
        StbTrueType.stbtt_GetGlyphBitmapBox(info, index, scale, scale, &left, &top, &right, &bottom);
        (width, height) = (right - left + 2 * room, bottom - top + 2 * room);
        corner = new(left - room, -bottom - room);
        if (right <= left || bottom <= top) return null;
        var shades = new byte[width * height];
        fixed (byte* at = &shades[room * width + room])
            StbTrueType.stbtt_MakeGlyphBitmap(info, at, right - left, bottom - top, width, scale, scale, index);
        return shades;
    }
}
