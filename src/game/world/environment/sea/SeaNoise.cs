namespace Brinefang;

/// <summary>Hills and hollows from -1 to 1, about 1 unit wide and without the grid that plain noise shows; the same for the same seed.</summary>
public readonly struct SeaNoise(int seed)
{
    public float At(float x, float y)
    {
        float left = MathF.Floor(x), below = MathF.Floor(y);
        int column = (int)left, row = (int)below;
        float fx = x - left, fy = y - below;
        float u = Ease(fx), v = Ease(fy);
        var low = Mix(Slope(column, row, fx, fy), Slope(column + 1, row, fx - 1, fy), u);
        var high = Mix(Slope(column, row + 1, fx, fy - 1), Slope(column + 1, row + 1, fx - 1, fy - 1), u);
        return Mix(low, high, v) * 1.4f;
    }

    /// <summary>Several sizes on one another, each half as wide and half as high.</summary>
    public float Layers(float x, float y, int count)
    {
        float sum = 0, height = 1, total = 0;
        for (var i = 0; i < count; i++)
        {
            sum += At(x, y) * height;
            total += height;
            height /= 2;
            (x, y) = (x * 2 + 17.3f, y * 2 - 9.1f);
        }
        return sum / total;
    }

    /// <summary>Anything from 0 to 1 for two whole numbers.</summary>
    public float Pick(int a, int b) => Noise.Cell(a, b, seed);

    /// <summary>A plane that leans one of eight ways.</summary>
    float Slope(int column, int row, float x, float y) => (int)(Noise.Cell(column, row, seed) * 7.999f) switch
    {
        0 => x + y * 0.4f,
        1 => -x + y * 0.4f,
        2 => x * 0.4f + y,
        3 => x * 0.4f - y,
        4 => -x - y * 0.4f,
        5 => -x * 0.4f + y,
        6 => (x - y) * 0.75f,
        _ => -(x + y) * 0.75f,
    };

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);
    static float Mix(float a, float b, float t) => a + (b - a) * t;
}
