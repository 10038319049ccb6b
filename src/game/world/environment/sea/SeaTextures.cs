namespace Brinefang;

/// <summary>The few pictures that the sea's shaders read, drawn by code; all repeat without a seam.</summary>
public static class SeaTextures
{
    static readonly Lazy<Texture> rock = new(PaintRock), caustics = new(PaintCaustics);

    /// <summary>Rock as relief: red and green its slope across and up (one half is level), blue its height, opacity fine grain.</summary>
    public static Texture Rock => rock.Value;

    /// <summary>Red the bright net that waves throw on the ground, green small round lights, each of its own strength.</summary>
    public static Texture Caustics => caustics.Value;

    static Texture PaintRock()
    {
        const int Size = 256;
        var heights = new Lazy<byte[]>(() => Pixels(Size, Size, static (x, y) =>
        {
            float bendX = x + 0.05f * (Waves(x, y, 6, 3, 5) - 0.5f), bendY = y + 0.05f * (Waves(x, y, 6, 3, 6) - 0.5f);
            var (near, second) = Cells(bendX, bendY, 5, 4);
            var (nearSmall, secondSmall) = Cells(bendX, bendY, 13, 12);
            var slabs = Math.Clamp((second - near) * 2.2f, 0, 1);
            var stones = Math.Clamp((secondSmall - nearSmall) * 2, 0, 1);
            var height = 0.45f * Waves(x, y, 3, 4, 1) + 0.3f * MathF.Sqrt(slabs) + 0.25f * MathF.Sqrt(stones) * Waves(x, y, 4, 1, 2);
            return new Color(height, Waves(x, y, 48, 2, 3), 0);
        }));
        return Paint("sea rock", Size, Size, (x, y) =>
        {
            int column = (int)(x * Size), row = (int)(y * Size);
            var across = Height(column + 1, row) - Height(column - 1, row);
            var up = Height(column, row + 1) - Height(column, row - 1);
            return new Color(0.5f + across * 2.5f, 0.5f + up * 2.5f, Height(column, row), Part(column, row, 1));
        }, shrinks: false);

        float Height(int column, int row) => Part(column, row, 0);
        float Part(int column, int row, int part) => heights.Value[(Wrap(row, Size) * Size + Wrap(column, Size)) * 4 + part] / 255f;
    }

    static Texture PaintCaustics() => Paint("sea caustics", 256, 256, static (x, y) =>
    {
        var (near, _) = Cells(x, y, 17, 31);
        var strength = Waves(x, y, 9, 2, 32);
        var spark = Math.Clamp(1 - near * 5, 0, 1);
        return new Color(Net(x, y, 7, 8), spark * MathF.Max(0, strength * 2.4f - 1.1f), 0);
    }, shrinks: false);

    /// <summary>Red and green: how far moving water bends what is seen through it, across and up (one half is not at all).</summary>
    public static Texture Ripples() =>
        Paint("sea ripples", 64, 64, static (x, y) => new Color(Waves(x, y, 3, 2, 41), Waves(x, y, 3, 2, 42), 0), shrinks: false);

    /// <summary>Red: a soft speck in the upper left quarter, a bubble with its gleam in the upper right one.</summary>
    public static Texture Specks() => Paint("sea specks", 64, 64, static (x, y) =>
    {
        var at = new Vector2(x * 2 % 1, y * 2 % 1) * 2 - Vector2.One;
        var away = at.Length();
        if (x < 0.5f) return new Color(Math.Clamp(1 - away * away, 0, 1), 0, 0);
        var rim = Math.Clamp(1 - MathF.Abs(away - 0.78f) * 7, 0, 1);
        var gleam = Math.Clamp(1 - Vector2.Distance(at, new(-0.3f, -0.35f)) * 5, 0, 1);
        return new Color(rim + gleam + (away < 0.78f ? 0.12f : 0), 0, 0);
    }, repeats: false);

    /// <summary>Bright lines between round gaps, from 0 to 1.</summary>
    public static float Net(float x, float y, int across, int seed)
    {
        var bend = 0.05f * (Waves(x, y, 4, 2, seed + 1) - 0.5f);
        var (near, second) = Cells(x + bend, y - bend, across, seed);
        var line = 1 - Math.Clamp((second - near) * 1.7f, 0, 1);
        return line * line * line;
    }

    /// <summary>
    /// A picture that is painted when it is first drawn; `pixel` gets places from (0, 0) up to (1, 1). Those that are never shown
    /// much smaller than they are need no versions for that, which without a graphics card cost as much as the rest of a pixel.
    /// </summary>
    public static Texture Paint(string name, int width, int height, Func<float, float, Color> pixel, bool repeats = true, bool shrinks = true) => new()
    {
        Name = name,
        Width = width,
        Height = height,
        Repeats = repeats,
        Shrinks = shrinks,
        Painter = () => Pixels(width, height, pixel),
    };

    static byte[] Pixels(int width, int height, Func<float, float, Color> pixel)
    {
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, row =>
        {
            for (var column = 0; column < width; column++)
                pixel(column / (float)width, row / (float)height).WriteTo(pixels.AsSpan((row * width + column) * 4));
        });
        return pixels;
    }

    /// <summary>Soft noise from 0 to 1 that repeats after 1 unit.</summary>
    public static float Waves(float x, float y, int bumps, int layers, int seed)
    {
        float sum = 0, height = 1, total = 0;
        for (var i = 0; i < layers; i++, bumps *= 2, height /= 2)
        {
            sum += Bumps(x * bumps, y * bumps, bumps, seed * 31 + i) * height;
            total += height;
        }
        return Math.Clamp((sum / total - 0.5f) * 1.5f + 0.5f, 0, 1);
    }

    static float Bumps(float x, float y, int period, int seed)
    {
        var dice = new SeaNoise(seed);
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float u = Maths.Eased(x - column), v = Maths.Eased(y - row);
        float low = Pick(column, row) * (1 - u) + Pick(column + 1, row) * u;
        float high = Pick(column, row + 1) * (1 - u) + Pick(column + 1, row + 1) * u;
        return low * (1 - v) + high * v;

        float Pick(int a, int b) => dice.Pick(Wrap(a, period), Wrap(b, period));
    }

    /// <summary>Distances to the nearest and the second of scattered points, as shares of their spacing.</summary>
    static (float Near, float Second) Cells(float x, float y, int across, int seed)
    {
        var dice = new SeaNoise(seed);
        (x, y) = (x * across, y * across);
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float near = 9, second = 9;
        for (var b = row - 1; b <= row + 1; b++)
            for (var a = column - 1; a <= column + 1; a++)
            {
                int wrappedA = Wrap(a, across), wrappedB = Wrap(b, across);
                var way = new Vector2(a + dice.Pick(wrappedA, wrappedB) - x, b + dice.Pick(wrappedB + 99, wrappedA) - y);
                var distance = way.Length();
                if (distance < near) (near, second) = (distance, near);
                else if (distance < second) second = distance;
            }
        return (near, second);
    }

    static int Wrap(int value, int period) => (value % period + period) % period;
}
