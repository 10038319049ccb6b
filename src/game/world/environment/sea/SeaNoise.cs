namespace Brinefang;

/// <summary>Smooth noise from -1 to 1 with bumps about 1 unit wide, the same for the same seed.</summary>
public readonly struct SeaNoise(int seed)
{
    readonly uint salt = (uint)seed * 0x9E3779B9u;

    public float At(float x, float y)
    {
        int cellX = (int)MathF.Floor(x), cellY = (int)MathF.Floor(y);
        float fx = x - cellX, fy = y - cellY;
        float u = Ease(fx), v = Ease(fy);
        var low = Mix(Slope(cellX, cellY, fx, fy), Slope(cellX + 1, cellY, fx - 1, fy), u);
        var high = Mix(Slope(cellX, cellY + 1, fx, fy - 1), Slope(cellX + 1, cellY + 1, fx - 1, fy - 1), u);
        return Mix(low, high, v) * 1.4f;
    }

    /// <summary>Several sizes of bumps on one another, each half as wide and half as high.</summary>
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

    /// <summary>Anything from 0 to 1 for a whole number.</summary>
    public float Pick(int a, int b = 0) => (Hash(a, b) >> 8) / (float)(1 << 24);

    float Slope(int cellX, int cellY, float x, float y)
    {
        var hash = Hash(cellX, cellY);
        // Eight directions are enough and need no sine.
        var (dx, dy) = ((hash & 1) == 0 ? x : -x, (hash & 2) == 0 ? y : -y);
        return (hash & 12) switch { 0 => dx + dy * 0.4f, 4 => dx * 0.4f + dy, 8 => (dx + dy) * 0.75f, _ => dx * 0.9f - dy * 0.6f };
    }

    uint Hash(int a, int b)
    {
        var h = (uint)a * 0x85EBCA6Bu ^ (uint)b * 0xC2B2AE35u ^ salt;
        h = (h ^ (h >> 15)) * 0x2C1B3C6Du;
        h = (h ^ (h >> 12)) * 0x297A2D39u;
        return h ^ (h >> 15);
    }

    static float Ease(float t) => t * t * t * (t * (t * 6 - 15) + 10);
    static float Mix(float a, float b, float t) => a + (b - a) * t;
}
