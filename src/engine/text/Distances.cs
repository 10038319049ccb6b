namespace Keel;

/// <summary>
/// Turns a picture in shades into distances from its outline: 128 on it, 255 deep inside, 0 far outside. The exact squared
/// distance is found along the rows, then along the columns (Felzenszwalb and Huttenlocher, 2012).
/// </summary>
static class Distances
{
    const float Far = 1e10f;

    static float[] outside = [], inside = [], line = [], borders = [];
    static int[] lowest = [];

    public static void Measure(byte[] shades, int width, int height, int spread)
    {
        Prepare(shades, width, height);
        Spread(outside, width, height);
        Spread(inside, width, height);
        for (var i = 0; i < width * height; i++)
        {
            var distance = MathF.Sqrt(outside[i]) - MathF.Sqrt(inside[i]);
            shades[i] = (byte)Math.Clamp(127.5f - distance * 127.5f / spread + 0.5f, 0, 255);
        }
    }

    /// <summary>A half covered pixel is on the outline; others near it tell by their shade how far they are from it.</summary>
    static void Prepare(byte[] shades, int width, int height)
    {
        var (count, length) = (width * height, Math.Max(width, height));
        if (outside.Length < count) (outside, inside) = (new float[count], new float[count]);
        if (line.Length < length) (line, borders, lowest) = (new float[length], new float[length + 1], new int[length]);
        for (var i = 0; i < count; i++)
        {
            var from = 0.5f - shades[i] / 255f;
            outside[i] = shades[i] == 0 ? Far : shades[i] == 255 || from <= 0 ? 0 : from * from;
            inside[i] = shades[i] == 255 ? Far : shades[i] == 0 || from >= 0 ? 0 : from * from;
        }
    }

    static void Spread(float[] grid, int width, int height)
    {
        for (var x = 0; x < width; x++) Along(grid, x, width, height);
        for (var y = 0; y < height; y++) Along(grid, y * width, 1, width);
    }

    /// <summary>The lowest of the parabolas that stand on each value.</summary>
    static void Along(float[] grid, int start, int step, int length)
    {
        for (var i = 0; i < length; i++) line[i] = grid[start + i * step];
        var last = 0;
        lowest[0] = 0;
        borders[0] = -Far;
        borders[1] = Far;
        for (var i = 1; i < length; i++)
        {
            float meet;
            while ((meet = Meet(lowest[last], i)) <= borders[last] && last > 0) last--;
            lowest[++last] = i;
            borders[last] = meet;
            borders[last + 1] = Far;
        }
        for (int i = 0, at = 0; i < length; i++)
        {
            while (borders[at + 1] < i) at++;
            var away = i - lowest[at];
            grid[start + i * step] = line[lowest[at]] + away * away;
        }

        static float Meet(int a, int b) => (line[b] - line[a] + b * b - a * a) / (2 * (b - a));
    }
}
