namespace Keel;

public enum Pattern { Plain, Planks, Clouds, Hoops, Ribs, Mazes }

/// <summary>The colour of a part that is no body: plain, or painted with a pattern of a second colour.</summary>
public sealed class Coat
{
    public Color color = new(0.6f, 0.6f, 0.6f);

    /// <summary>At the far end, where it differs.</summary>
    public Color? end;
    public Pattern pattern;

    /// <summary>Of the pattern: seams, clouds, hoops.</summary>
    public Color second = new(0.25f, 0.2f, 0.18f);
    public int count = 4;
    public int pixels = 48;

    /// <summary>The colour without the pattern, from the near end (0) to the far one.</summary>
    internal Color Ground(float v) => end is { } far ? Color.Lerp(color, far, v) : color;

    internal Color At(float u, float v) => Color.Lerp(Ground(v), second, Math.Clamp(Cover(u, v), 0, 1) * second.A);

    float Cover(float u, float v)
    {
        var grain = 0.25f * Noise.At(u * 4, v * 40, 3);
        return pattern switch
        {
            Pattern.Planks => Seam(v * count, 0.07f) + Seam(u + 0.37f * MathF.Floor(v * count), 0.02f) + grain,
            Pattern.Clouds => Clouds(MathF.Min(u, 1 - u) * count, v * count),   // alike on both sides: they close around a thing
            Pattern.Hoops => Seam(v * count + 0.5f, 0.2f) * 3,
            Pattern.Ribs => Seam(u * count, 0.12f),
            Pattern.Mazes => 1.2f - MathF.Abs(Noise.At(u * count * 2, v * count, 7) - 0.5f) * 12,
            _ => 0,
        };
    }

    static float Clouds(float x, float y) => (0.6f * Noise.At(x, y, 5) + 0.4f * Noise.At(x * 3, y * 3, 6) - 0.45f) * 4;

    /// <summary>1 on whole numbers, 0 farther away than the width.</summary>
    static float Seam(float x, float width) => Math.Clamp((width - MathF.Abs(x - MathF.Round(x))) / width * 1.5f, 0, 1);
}
