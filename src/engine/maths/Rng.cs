/*
 * Draws every number through Next, which moves on one shared state, so the order and count of
 * calls decide all that follow. Seed sets that state, and Reset returns it to seed 1. Circle,
 * sphere and rotation values are shaped so that they spread evenly.
 */
using System.Numerics;

namespace Keel;

/// <summary>The one random source. Float ranges include both ends, integer ranges exclude the top.</summary>
public static class Rng
{
    static ulong state = 1;

    /// <summary>The same seed gives the same numbers.</summary>
    public static void Seed(int seed)
    {
        state = (ulong)(uint)seed * 0x9E3779B97F4A7C15ul + 0x632BE59BD9B4E019ul;
        Next();
    }

    /// <summary>From 0 to 1, both included.</summary>
    public static float Value => (Next() >> 40) / (float)((1 << 24) - 1);

    public static float Range(float min, float max)
    {
        var part = Value;
        return part == 1 ? max : min + (max - min) * part;   // the sum may miss the end by rounding
    }

    /// <summary>
    /// The long keeps a wide span from overflowing; an empty range gives min and draws nothing.
    /// Range(3, 7) gives 3 to 6.
    /// </summary>
    public static int Range(int min, int max) => max <= min ? min : min + (int)(Next() % (ulong)((long)max - min));
    /// <summary>
    /// Value can be 0, so the first test keeps probability 0 from ever succeeding.
    /// </summary>
    public static bool Chance(float probability) => probability > 0 && Value <= probability;

    public static Vector2 OnUnitCircle { get { var a = Value * MathF.Tau; return new Vector2(MathF.Cos(a), MathF.Sin(a)); } }
    /// <summary>
    /// The root evens out the area: a quarter of the values land within radius 0.5.
    /// </summary>
    public static Vector2 InsideUnitCircle => OnUnitCircle * MathF.Sqrt(Value);

    public static Vector3 OnUnitSphere
    {
        get
        {
            var z = Range(-1f, 1f);
            var flat = OnUnitCircle * MathF.Sqrt(1 - z * z);
            return new Vector3(flat, z);
        }
    }

    public static Vector3 InsideUnitSphere => OnUnitSphere * MathF.Cbrt(Value);

    public static Quaternion Rotation
    {
        get
        {
            float u = Value, v = Value * MathF.Tau, w = Value * MathF.Tau;
            float a = MathF.Sqrt(1 - u), b = MathF.Sqrt(u);
            return new Quaternion(a * MathF.Sin(v), a * MathF.Cos(v), b * MathF.Sin(w), b * MathF.Cos(w));
        }
    }

    internal static void Reset() => Seed(1);

    static ulong Next()   // splitmix64
    {
        var z = state += 0x9E3779B97F4A7C15ul;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9ul;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EBul;
        return z ^ (z >> 31);
    }
}
