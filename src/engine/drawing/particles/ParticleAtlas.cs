/*
 * Paints sixteen white and grey shapes into one square texture and tells where each one stands in
 * it. The texture holds `Paint` as its painter, so the work waits until the pixels are first
 * needed. `Paint` turns each pixel into a point within its cell and asks that cell's look for
 * light and alpha. The looks are built from a few brushes at the end, most of which turn a
 * distance into opacity. `Uv` counts cells just as `Paint` does, by the number of the look.
 */
using System.Numerics;

namespace Keel;

/// <summary>
/// One picture with all <see cref="ParticleLook"/>s side by side, drawn by formulas. They are white with grey shades, to
/// be tinted by each particle's colour.
/// </summary>
public static class ParticleAtlas
{
    const int Columns = 4, CellSize = 128, Size = Columns * CellSize;

    /// <summary>How a look is painted at a point from -1 to 1: brightness and opacity.</summary>
    delegate (float Light, float Alpha) Painter(Vector2 at);

    /// <summary>
    /// The order must match `ParticleLook`: its number picks the cell in `Uv`, and the cell's
    /// number picks the painter here.
    /// </summary>
    static readonly Painter[] Painters =
    [
        Dot, Bubble, Spark, Star, Ring, Drop, Foam, Smoke, Shard, Feather, Heart, Coin, Leaf, Snowflake, Flash, Bolt,
    ];

    public static Texture Texture { get; } = new() { Name = "Particles", Width = Size, Height = Size, Painter = Paint };

    /// <summary>Where a look stands in the picture: left, top, right and bottom, from 0 to 1.</summary>
    public static Vector4 Uv(ParticleLook look)
    {
        // Half a pixel is left out on each side, so that smooth sampling at the edge doesn't mix
        // in the next cell. Feather is 9, so its cell starts at 0.25 across and 0.5 down.
        const float cell = 1f / Columns, inset = 0.5f / (Columns * CellSize);
        var (x, y) = ((int)look % Columns * cell, (int)look / Columns * cell);
        return new Vector4(x + inset, y + inset, x + cell - inset, y + cell - inset);
    }

    static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 4];
        // Rows can run side by side because each writes only its own bytes and the looks share
        // nothing that changes.
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                // Measured at the pixel's middle, with y turned round because rows run downwards:
                // the top row of a cell gets y = 127.5 / 64 - 1, about 0.99.
                var at = new Vector2(x % CellSize + 0.5f, CellSize - y % CellSize - 0.5f) / (CellSize / 2f) - Vector2.One;
                var (light, alpha) = Painters[x / CellSize + y / CellSize * Columns](at * 1.05f);   // a margin keeps neighbours apart
                new Color(light, light, light, alpha).WriteTo(pixels.AsSpan((y * Size + x) * 4));
            }
        });
        return pixels;
    }

    // Looks

    static (float, float) Dot(Vector2 p)
    {
        var fade = Fade(p.Length());
        return (1, fade * fade);
    }

    static (float, float) Bubble(Vector2 p)
    {
        var r = p.Length();
        // The rim is strongest at the upper right and lower left, and falls to 0.55 on the other
        // diagonal.
        var rim = Line(r - 0.86f, 0.07f) * (0.55f + 0.45f * MathF.Abs(p.X + p.Y) / 1.3f);
        var shine = Blob(p - new Vector2(-0.36f, 0.42f), 0.2f);
        var glow = Line(r - 0.66f, 0.1f) * Math.Clamp((p.X - p.Y) * 0.8f - 0.4f, 0, 1);   // light gathers on the far side
        var film = r < 0.9f ? 0.1f + 0.16f * r * r : 0;
        return (1, MathF.Max(MathF.Max(rim, shine), film + glow * 0.6f));
    }

    static (float, float) Spark(Vector2 p)
    {
        var head = Fade(MathF.Abs(p.X));
        // The streak tapers: alpha falls to about a third at y 0.26 in the middle, but at 0.08
        // near the ends, where `head` nears 0.
        return (1, head * MathF.Exp(-p.Y * p.Y * 16 / (0.1f + head)));
    }

    static (float, float) Star(Vector2 p)
    {
        // Taking 0.05 off the distance moves the outline outwards by that much.
        var edge = Spiked(p, 5, 0.86f, 0.46f) - 0.05f;
        return (0.82f + 0.18f * Solid(edge + 0.16f), Solid(edge));
    }

    static (float, float) Ring(Vector2 p)
    {
        var r = p.Length();
        return (1, Line(r - 0.8f, 0.1f) + 0.25f * Fade(MathF.Abs(r - 0.66f) * 4));
    }

    /// <summary>Its round head flies ahead, towards +x.</summary>
    static (float, float) Drop(Vector2 p)
    {
        // The tail widens to 0.44 at x 0.4, just the radius of the head, so the two meet without a
        // step.
        var width = 0.44f * MathF.Sqrt(Math.Clamp((p.X + 0.9f) / 1.3f, 0, 1));
        var head = (p - new Vector2(0.4f, 0)).Length() - 0.44f;
        var edge = p.X > 0.4f ? head : MathF.Abs(p.Y) - width;
        // Behind the tail the width is 0, and `Solid` would still give a half opaque line along y
        // = 0.
        if (p.X < -0.9f) edge = 1;
        var shine = Blob(p - new Vector2(0.45f, 0.16f), 0.2f);
        // `Solid(-edge - 0.14f)` is 1 near the outline and 0 deep inside, so the middle is
        // thinner, at 0.62, except under the shine.
        return (0.94f + 0.1f * shine, Solid(edge) * (0.62f + 0.38f * MathF.Max(shine, Solid(-edge - 0.14f))));
    }

    static (float, float) Foam(Vector2 p)
    {
        var alpha = 0f;
        for (var i = 0; i < 14; i++)
        {
            var (far, turn) = (0.72f * MathF.Sqrt((i + 0.5f) / 14), i * 2.4f);   // like seeds in a sunflower
            var size = 0.16f + 0.1f * MathF.Sin(i * 5.1f);
            var r = (p - far * new Vector2(MathF.Cos(turn), MathF.Sin(turn))).Length();
            alpha = MathF.Max(alpha, MathF.Max(0.45f * Solid(r - size), Line(r - size, 0.045f)));
        }
        return (1, alpha);
    }

    static (float, float) Smoke(Vector2 p)
    {
        // The weights add up to 1, so the sum stays in the range of a single noise.
        var noise = Noise.At(p.X * 2.3f, p.Y * 2.3f) * 0.55f + Noise.At(p.X * 5.1f, p.Y * 5.1f) * 0.3f + Noise.At(p.X * 10.7f, p.Y * 10.7f) * 0.15f;
        var alpha = Math.Clamp(Fade(p.Length() * 0.94f) * 2.6f - noise * 0.9f, 0, 1);
        return (0.84f + 0.16f * noise + 0.1f * p.Y, alpha * 0.9f);
    }

    static (float, float) Shard(Vector2 p)
    {
        Span<float> turns = [0.3f, 1.7f, 2.7f, 4.1f, 5.2f];
        Span<float> sizes = [0.8f, 0.5f, 0.62f, 0.74f, 0.5f];
        // The largest distance to five straight sides counts, so a point is inside only when it is
        // behind them all.
        var edge = -1f;
        for (var i = 0; i < turns.Length; i++)
            edge = MathF.Max(edge, Vector2.Dot(p, new Vector2(MathF.Cos(turns[i]), MathF.Sin(turns[i]))) - sizes[i]);
        return (p.X * 0.5f + p.Y > 0.1f ? 1 : p.X > p.Y ? 0.62f : 0.8f, Solid(edge));
    }

    static (float, float) Feather(Vector2 p)
    {
        var bend = p.Y - 0.25f * p.X * p.X + 0.1f;
        // The margin takes p.X to about 1.04, where the root of a negative number would give NaN;
        // hence the `Max`.
        var width = 0.3f * MathF.Sqrt(MathF.Max(0, 1 - p.X * p.X)) * (p.X > 0 ? 1 : 0.9f + 0.5f * p.X);
        var barbs = 0.86f + 0.14f * MathF.Sin((p.X - MathF.Abs(bend) * 1.2f) * 42);
        var shaft = Line(bend, 0.03f) * (MathF.Abs(p.X) < 0.95f ? 1 : 0);
        return (barbs - 0.25f * shaft, MathF.Max(Solid(MathF.Abs(bend) - width), shaft));
    }

    static (float, float) Heart(Vector2 p)
    {
        var (x, y) = (MathF.Abs(p.X) * 1.15f, p.Y * 1.15f + 0.12f);
        var edge = y - MathF.Sqrt(x) * 0.62f;
        // This is a circle in squared units, bent into a heart by the root above; 0.45 brings it
        // near a true distance, as `Solid` expects.
        edge = (x * x + edge * edge - 0.75f) * 0.45f;
        return (0.86f + 0.3f * Blob(p - new Vector2(-0.36f, 0.36f), 0.26f), Solid(edge));
    }

    static (float, float) Coin(Vector2 p)
    {
        var r = p.Length();
        var relief = Solid(Spiked(p, 5, 0.5f, 0.24f)) * 0.22f;
        var rim = r > 0.7f ? 0.2f : 0;
        var shine = 0.14f * MathF.Exp(-MathF.Pow((p.X + p.Y - 0.3f) * 3.4f, 2));
        return (0.68f + relief + rim + shine - 0.3f * Line(r - 0.7f, 0.035f), Solid(r - 0.92f));
    }

    static (float, float) Leaf(Vector2 p)
    {
        var width = 0.46f * MathF.Sin(Math.Clamp((p.X + 0.9f) / 1.8f, 0, 1) * MathF.PI);
        var veins = Line(p.Y, 0.03f) + 0.5f * Line(MathF.Sin((p.X - MathF.Abs(p.Y) * 0.9f) * 16), 0.2f);
        return (0.92f - 0.26f * veins, MathF.Abs(p.X) < 0.9f ? Solid(MathF.Abs(p.Y) - width) : 0);
    }

    static (float, float) Snowflake(Vector2 p)
    {
        const float sector = MathF.Tau / 6;
        // Folds all six arms onto one half of an arm: 100 degrees is 20 away from the arm at 120,
        // so it becomes 20.
        var turn = MathF.Abs(MathF.IEEERemainder(MathF.Atan2(p.Y, p.X), sector));
        var (x, y) = (p.Length() * MathF.Cos(turn), p.Length() * MathF.Sin(turn));
        var alpha = x < 0.9f ? Line(y, 0.07f) : 0;
        // Twigs leave the arm at 45 degrees, where 0.7 turns the height difference into a
        // distance. The outer one ends sooner, at y 0.28 against 0.5.
        foreach (var twig in stackalloc[] { 0.4f, 0.64f })
            if (y < 0.9f * (0.95f - twig)) alpha = MathF.Max(alpha, Line((y - (x - twig)) * 0.7f, 0.06f) * (y > 0 && x > twig ? 1 : 0));
        return (1, alpha);
    }

    /// <summary>A glint with four long rays.</summary>
    static (float, float) Flash(Vector2 p)
    {
        var (x, y) = (MathF.Abs(p.X), MathF.Abs(p.Y));
        // Each ray gets thinner outwards, as the factor on its side distance grows from 10.4 at
        // the centre to 36.4 at 1.
        var rays = Fade(x) * MathF.Exp(-y * 26 * (0.4f + x)) + Fade(y) * MathF.Exp(-x * 26 * (0.4f + y));
        var core = Fade(p.Length() * 1.6f);
        return (1, rays + core * core * 0.9f);
    }

    static (float, float) Bolt(Vector2 p)
    {
        // `Asin` of `Sin` gives a zigzag with straight sides and sharp corners; the second, finer
        // one breaks up the first.
        var path = 0.3f * MathF.Asin(MathF.Sin(p.X * 6.2f + 0.7f)) * 0.9f + 0.12f * MathF.Asin(MathF.Sin(p.X * 15));
        var (way, end) = (MathF.Abs(p.Y - path), Math.Clamp((1 - MathF.Abs(p.X)) * 5, 0, 1));
        return (1, end * MathF.Max(Line(way * 0.5f, 0.045f), 0.35f * Fade(way * 3.5f)));
    }

    // Brushes

    /// <summary>1 in the middle, softly down to 0 at distance 1.</summary>
    static float Fade(float distance) => Maths.Eased(1 - distance);

    /// <summary>Filled where the distance to the edge is below 0, with a smooth edge of about two pixels.</summary>
    static float Solid(float edge) => Math.Clamp(0.5f - edge * CellSize / 4f, 0, 1);

    /// <summary>
    /// `width` is the reach to each side, so the whole line is twice as wide.
    /// </summary>
    static float Line(float distance, float width) => Fade(MathF.Abs(distance) / width);
    static float Blob(Vector2 p, float size) => Fade(p.Length() / size);

    /// <summary>The distance to the edge of a star that stands on two of its points.</summary>
    static float Spiked(Vector2 p, int points, float outer, float inner)
    {
        var sector = MathF.Tau / points;
        // The angle is counted from +y, so one point stands upright, and folded so that a single
        // edge from tip to notch serves for all.
        var turn = MathF.Abs(MathF.IEEERemainder(MathF.Atan2(p.X, p.Y), sector));
        var at = p.Length() * new Vector2(MathF.Cos(turn), MathF.Sin(turn));
        var tip = new Vector2(outer, 0);
        var notch = inner * new Vector2(MathF.Cos(sector / 2), MathF.Sin(sector / 2));
        var along = Vector2.Normalize(notch - tip);
        // As `along` has length 1, this cross product is the distance to the edge's line, negative
        // inside: about -0.42 at the centre of `Star`.
        return (at.X - tip.X) * along.Y - (at.Y - tip.Y) * along.X;
    }
}
