using System.Numerics;

namespace Keel;

/// <summary>Random numbers for one purpose, apart from the game's own <see cref="Rng"/>: quick, and the same for the same seed.</summary>
struct RandomStream(uint seed)
{
    uint state = seed * 2654435761u | 1;

    /// <summary>From 0 up to 1.</summary>
    public float Value => (Next() >> 8) * (1f / (1 << 24));

    /// <summary>From -1 up to 1.</summary>
    public float Signed => (int)Next() * (1f / (1u << 31));

    public float Range(float min, float max) => min + (max - min) * Value;
    public float Range(Vector2 range) => range.X == range.Y ? range.X : Range(range.X, range.Y);
    public int Below(int end) => (int)(Value * end);

    public Vector3 OnUnitSphere
    {
        get
        {
            var z = Signed;
            var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
            return new Vector3(new Vector2(cos, sin) * MathF.Sqrt(1 - z * z), z);
        }
    }

    public uint Next()   // xorshift
    {
        state ^= state << 13;
        state ^= state >> 17;
        return state ^= state << 5;
    }
}
