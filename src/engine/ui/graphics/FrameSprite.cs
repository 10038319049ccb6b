using System.Numerics;

namespace Keel;

/// <summary>
/// A rounded box that stretches to any size: soft shadow, dark outline, a lip at the bottom that gives it height, a face
/// that goes from one colour to another, and a bright line along its upper edge. Lengths in units of the canvas.
/// </summary>
public sealed class FrameSprite : IRecipe<Sprite>
{
    const int Scale = 2;     // pixels for each unit, for large windows
    const int Middle = 16;   // pixels that stretch

    public float Radius { get; set; } = 24;
    public Color Top { get; set; } = Color.White;
    public Color Bottom { get; set; } = Color.White;
    public Color OutlineColor { get; set; } = Color.Black;
    public float Outline { get; set; } = 4;
    public Color LipColor { get; set; } = Color.Clear;
    public float Lip { get; set; }
    public Color ShineColor { get; set; } = Color.Clear;
    public float Shine { get; set; } = 3;

    /// <summary>Only the outline: a frame around something else.</summary>
    public bool Hollow { get; set; }

    /// <summary>How far it reaches below and around; the rectangle of the image includes it.</summary>
    public float Shadow { get; set; }
    public Color ShadowColor { get; set; } = new(0, 0, 0, 0.35f);

    public Sprite Build()
    {
        var edge = (int)MathF.Ceiling(Math.Max(Radius, Outline + Lip + Shine) + Shadow) * Scale;
        var side = edge * 2 + Middle;
        var texture = new Texture { Name = "Frame", Width = side, Height = side, Painter = () => Paint(edge, side), Shrinks = false };
        texture.PaintAhead();
        return new Sprite { Texture = texture, Border = new(edge, edge, edge, edge), PixelsPerUnit = Scale };
    }

    byte[] Paint(int edge, int side)
    {
        var pixels = new byte[side * side * 4];
        for (var y = 0; y < side; y++)
        {
            var face = Color.Lerp(Top, Bottom, Math.Clamp((y + 0.5f - edge) / Middle, 0, 1));
            for (var x = 0; x < side; x++)
                Paint(new Vector2(x + 0.5f, y + 0.5f) / Scale, side / (float)Scale, face).WriteTo(pixels.AsSpan((y * side + x) * 4));
        }
        return pixels;
    }

    /// <summary>From the lowest layer to the uppermost; y goes down.</summary>
    Color Paint(Vector2 at, float side, Color faceColor)
    {
        var body = Inside(at, side, Shadow, 0);
        var shadow = Shadow > 0 ? Math.Clamp(0.5f + Inside(at - new Vector2(0, Shadow / 3), side, Shadow, 0) / Shadow, 0, 1) : 0;
        var face = Inside(at, side, Shadow + Outline, Lip);

        var color = ShadowColor.WithAlpha(ShadowColor.A * shadow * shadow);
        color = Over(color, OutlineColor, Hollow ? Math.Min(body, -face) : body);
        if (Hollow) return color;
        if (Lip > 0) color = Over(color, LipColor, Inside(at, side, Shadow + Outline, 0));
        color = Over(color, faceColor, face);
        var shine = Math.Min(face, -Inside(at - new Vector2(0, Shine), side, Shadow + Outline, Lip));
        return Over(color, ShineColor, shine);
    }

    /// <summary>Distance to the edge of the rounded box, in units; `inset` on all sides, `below` more at the bottom.</summary>
    float Inside(Vector2 at, float side, float inset, float below)
    {
        var (from, to) = (new Vector2(inset), new Vector2(side - inset, side - inset - below));
        var radius = Math.Max(Radius - (inset - Shadow), 0);
        var half = (to - from) / 2 - new Vector2(radius);
        var beyond = Vector2.Abs(at - (from + to) / 2) - half;
        return radius - Vector2.Max(beyond, Vector2.Zero).Length() - Math.Min(Math.Max(beyond.X, beyond.Y), 0);
    }

    /// <summary>`inside` units within the edge of the upper colour; half a pixel to each side is smooth.</summary>
    static Color Over(Color lower, Color upper, float inside)
    {
        var cover = Math.Clamp(inside * Scale + 0.5f, 0, 1) * upper.A;
        var alpha = cover + lower.A * (1 - cover);
        return alpha <= 0 ? lower : Color.Lerp(lower, upper, cover / alpha).WithAlpha(alpha);
    }
}
