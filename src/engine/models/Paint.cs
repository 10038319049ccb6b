namespace Keel;

/// <summary>
/// What a body's skin looks like: dark back, light belly, and marks painted over them in their order.
/// </summary>
public sealed class Paint
{
    public Color back = new(0.3f, 0.4f, 0.5f), belly = new(0.9f, 0.92f, 0.95f);

    /// <summary>Height of their border (0 belly, 1 back), its softness, and how ragged it is.</summary>
    public float border = 0.45f, soft = 0.25f, ragged;

    /// <summary>Marks are laid out as seen from above, for flat bodies.</summary>
    public bool fromAbove;

    /// <summary>How much darker the ridge of the back is.</summary>
    public float ridge = 0.25f;
    public Mark[] marks = [];

    internal Color At(Loft body, float along, float around)
    {
        var (top, bottom, _) = body.Section(along);
        var height = (MathF.Cos(around * MathF.PI) + 1) / 2;
        var at = new SkinPoint(along, height, fromAbove ? body.Surface(along, around).Z / body.length : bottom + (top - bottom) * height, top - bottom);

        var edge = border + ragged * (Noise.At(along * 22, 3) + 0.5f * Noise.At(along * 55, 7) - 0.75f);
        var color = Color.Lerp(belly, back, Maths.Eased((height - edge) / soft + 0.5f));
        color *= 1 - ridge * Maths.Eased((height - 0.6f) / 0.5f);
        foreach (var mark in marks) mark.Paint(ref color, at);
        return color;
    }
}

/// <summary>
/// A place of the skin: share of the length from the nose; from belly (0) to back
/// (1); height and depth of the body there as shares of the length.
/// </summary>
public readonly record struct SkinPoint(float Along, float Height, float Y, float Deep);

/// <summary>Something painted on a skin.</summary>
public abstract class Mark
{
    public Color color = Color.Black;

    /// <summary>Where it is seen: from nose (0) to tail (1), from belly (0) to back (1).</summary>
    public float from, to = 1, low, high = 1;

    /// <summary>How soft its edges are.</summary>
    public float soft = 0.006f;

    /// <summary>How far inside the mark a place is, as a share of the body's length.</summary>
    protected abstract float Inside(in SkinPoint at);

    internal virtual void Paint(ref Color below, in SkinPoint at)
    {
        var seen = color.A * Within(at.Along, from, to, 60) * Within(at.Height, low, high, 12);
        if (seen > 0) below = Color.Lerp(below, color.WithAlpha(below.A), seen * Math.Clamp(Inside(at) / soft + 0.5f, 0, 1));
    }

    static float Within(float value, float from, float to, float sharp) =>
        (from <= 0 ? 1 : Math.Clamp((value - from) * sharp + 0.5f, 0, 1)) * (to >= 1 ? 1 : Math.Clamp((to - value) * sharp + 0.5f, 0, 1));
}
