namespace Keel;

/// <summary>Smooth random fields: the same place always gives the same value, from 0 to 1.</summary>
public static class Noise
{
    public static float At(float x, float y, int seed = 0)
    {
        float left = MathF.Floor(x), below = MathF.Floor(y);
        int i = (int)left, j = (int)below;
        float u = Maths.Eased(x - left), v = Maths.Eased(y - below);
        var low = Mix(Cell(i, j, seed), Cell(i + 1, j, seed), u);
        var high = Mix(Cell(i, j + 1, seed), Cell(i + 1, j + 1, seed), u);
        return Mix(low, high, v);
    }

    public static float At(float x, float y, float z, int seed = 0)
    {
        var layer = MathF.Floor(z);
        return Mix(At(x, y, seed + (int)layer * 7919), At(x, y, seed + ((int)layer + 1) * 7919), Maths.Eased(z - layer));
    }

    /// <summary>The random value of a cell of the grid, without smoothing.</summary>
    public static float Cell(int x, int y, int seed = 0)
    {
        var bits = unchecked((uint)(x * 374761393 + y * 668265263 + seed * 1274126177));
        bits = (bits ^ (bits >> 13)) * 1274126177;
        bits ^= bits >> 16;
        return (bits & 0xFFFFFF) / (float)0xFFFFFF;
    }

    static float Mix(float a, float b, float t) => a + (b - a) * t;
}
