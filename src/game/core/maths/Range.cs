/*
 * Holds two changeable ends for interpolating, testing and drawing values, while the operators
 * leave their operand alone and return a new instance.
 */
namespace Brinefang;

/// <summary>An interval of numbers. Nothing keeps `min` below `max`.</summary>
public class Range
{
    public float min;
    public float max = 1;

    public Range() { }

    public Range(float min, float max) => Set(min, max);

    public float distance => MathF.Abs(max - min);
    public float center => (min + max) * 0.5f;

    public void Set(float newMin, float newMax) => (min, max) = (newMin, newMax);
    public float Lerp(float f) => Maths.Lerp(min, max, f);
    public float InverseLerp(float v) => Maths.InverseLerp(min, max, v);
    public float Clamp(float v) => v < min ? min : v > max ? max : v;
    public bool Contains(float v) => min <= v && v <= max;
    public float GetRandom() => Rng.Range(min, max);

    public static Range operator +(Range range, float by) => new(range.min + by, range.max + by);
    /// <summary>
    /// Scales both ends, so the centre moves too: 2 to 4 times 3 is 6 to 12. A negative factor
    /// reverses the ends, and Contains is then false for every value unless they are equal.
    /// </summary>
    public static Range operator *(Range range, float by) => new(range.min * by, range.max * by);

    public override string ToString() => $"[{min} - {max}]";
}
