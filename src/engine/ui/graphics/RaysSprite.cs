using System.Numerics;

namespace Keel;

/// <summary>Beams of light around a middle that fade towards the edge: they turn slowly behind a reward.</summary>
public sealed class RaysSprite : IRecipe<Sprite>
{
    const int Side = 384;   // pixels

    public int Count { get; set; } = 12;
    public Color Color { get; set; } = Color.White;

    public Sprite Build() =>
        new() { Texture = new Texture { Name = "Rays", Width = Side, Height = Side, Shrinks = true, MayComeLate = true, Painter = Paint } };

    byte[] Paint()
    {
        var pixels = new byte[Side * Side * 4];
        for (var i = 0; i < Side * Side; i++)
        {
            var at = (new Vector2(i % Side, i / Side) + new Vector2(0.5f)) / (Side / 2) - Vector2.One;
            Color.WithAlpha(Color.A * Light(at)).WriteTo(pixels.AsSpan(i * 4));
        }
        return pixels;
    }

    /// <summary>`at` counts from the middle; 1 is the edge.</summary>
    float Light(Vector2 at)
    {
        var left = Math.Max(1 - at.Length(), 0);
        var beam = Math.Clamp(0.5f + 4 * MathF.Sin(MathF.Atan2(at.Y, at.X) * Count), 0, 1);   // with soft sides
        return left * (0.35f + 0.65f * beam);
    }
}
