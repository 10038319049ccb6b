/*
 * Keeps a colour as four floats laid out like a Vector4, so that mixing and multiplying
 * reinterpret it and work on all parts at once. Text comes in through TryParse, which Parse turns
 * into an exception on failure, and WriteTo gives bytes. Along finds two neighbours in a row of
 * colours and leaves the mixing to Lerp.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Keel;

/// <summary>Red, green, blue and opacity from 0 to 1; effects may go beyond.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };
    public Vector4 Vector => Unsafe.BitCast<Color, Vector4>(this);

    /// <summary>As one pixel of a picture: four bytes.</summary>
    public void WriteTo(Span<byte> pixel)
    {
        // Clamped first, because values beyond 1 would not fit a byte. The cast cuts off
        // fractions, so the added 0.5 rounds: 0.5 gives 127.5, then 128, while 1 stays at 255.
        var bytes = Vector4.Clamp(Vector, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        (pixel[3], pixel[0], pixel[1], pixel[2]) = ((byte)bytes.W, (byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z);
    }

    /// <summary>"#RRGGBB" or "#RRGGBBAA", the # may be missing.</summary>
    public static bool TryParse(string text, out Color color)
    {
        color = Clear;
        var hex = text.AsSpan().TrimStart('#');
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, System.Globalization.NumberStyles.HexNumber, null, out var value)) return false;
        // Six digits get full opacity as their lowest byte: FF8000 becomes FF8000FF.
        if (hex.Length == 6) value = value << 8 | 255;
        color = new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour; expected #RRGGBB or #RRGGBBAA");

    public static Color Lerp(Color a, Color b, float t) => Unsafe.BitCast<Vector4, Color>(a.Vector + (b.Vector - a.Vector) * t);

    /// <summary>A place from 0 to 1 on the line through colours that stand at even distances.</summary>
    public static Color Along(ReadOnlySpan<Color> line, float place)
    {
        if (line.Length < 2) return line.Length == 0 ? White : line[0];
        var at = Math.Clamp(place, 0, 1) * (line.Length - 1);
        // Stops at the last pair, so that place 1 still has a right neighbour: with three colours,
        // at is 2, first is 1 and Lerp goes all the way to the last.
        var first = Math.Min((int)at, line.Length - 2);
        return Lerp(line[first], line[first + 1], at - first);
    }

    public static Color operator *(Color a, Color b) => Unsafe.BitCast<Vector4, Color>(a.Vector * b.Vector);
    /// <summary>
    /// Leaves the opacity alone, unlike the product of two colours.
    /// </summary>
    public static Color operator *(Color a, float f) => new(a.R * f, a.G * f, a.B * f, a.A);
}
