using System.Numerics;
using System.Runtime.CompilerServices;

namespace Keel;

/// <summary>
/// Turns a picture in shades into distances from its outline: 128 on it, 255 as deep inside as it reaches, 0 as far outside.
/// Nearest points are looked for along the rows, then along the columns, many pixels at a time.
/// </summary>
static class Distances
{
    const float Far = 1e6f;

    static readonly (float Outside, float Inside)[] ByShade = [.. Enumerable.Range(0, 256).Select(Squares)];
    static float[] outside = [], inside = [], between = [];

    /// <summary>The picture needs an empty margin as wide as the reach. Fast from the first letter on: a new screen waits for it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Measure(byte[] shades, int width, int height, int reach)
    {
        var (count, margin) = (width * height, width * reach + Vector<float>.Count);
        if (outside.Length < count + 2 * margin)
            (outside, inside, between) = (new float[count + 2 * margin], new float[count + 2 * margin], new float[count + 2 * margin]);

        Prepare(shades, margin);
        FindNearest(outside, Far, margin, count, width, reach);
        FindNearest(inside, 0, margin, count, width, reach);
        for (var i = margin; i < margin + count; i += Vector<float>.Count)
        {
            var distance = Vector.SquareRoot(new Vector<float>(outside, i)) - Vector.SquareRoot(new Vector<float>(inside, i));
            Vector.Max(Vector.Min(new Vector<float>(128) - distance * (127.5f / reach), new Vector<float>(255)), Vector<float>.Zero).CopyTo(between, i);
        }
        for (var i = 0; i < count; i++) shades[i] = (byte)between[margin + i];
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Prepare(byte[] shades, int margin)
    {
        for (var i = 0; i < shades.Length; i++) (outside[margin + i], inside[margin + i]) = ByShade[shades[i]];
    }

    /// <summary>A half covered pixel is on the outline; others near it tell by their shade how far they are from it.</summary>
    static (float Outside, float Inside) Squares(int shade)
    {
        var away = 0.5f - shade / 255f;
        return (shade == 0 ? Far : away > 0 ? away * away : 0, shade == 255 ? Far : away < 0 ? away * away : 0);
    }

    static void FindNearest(float[] squares, float around, int margin, int count, int width, int reach)
    {
        squares.AsSpan(0, margin).Fill(around);
        squares.AsSpan(margin + count).Fill(around);
        between.AsSpan().Fill(around);
        Along(squares, between, margin, count, 1, reach);
        Along(between, squares, margin, count, width, reach);
    }

    /// <summary>Steps over the end of a row land in the empty margin of the next one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Along(float[] from, float[] to, int start, int count, int step, int reach)
    {
        for (var i = start; i < start + count; i += Vector<float>.Count)
        {
            var nearest = new Vector<float>(from, i);
            for (var away = 1; away <= reach; away++)
            {
                var sides = Vector.Min(new Vector<float>(from, i - away * step), new Vector<float>(from, i + away * step));
                nearest = Vector.Min(nearest, sides + new Vector<float>(away * away));
            }
            nearest.CopyTo(to, i);
        }
    }
}
