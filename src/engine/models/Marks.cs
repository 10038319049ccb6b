using System.Numerics;

namespace Keel;

/// <summary>Stripes across the body.</summary>
public sealed class Stripes : Mark
{
    /// <summary>From one to the next, and how wide each is at the back, as shares of the body's length.</summary>
    public float spacing = 0.08f, width = 0.04f;

    /// <summary>Width at the belly as a share of that at the back.</summary>
    public float taper = 1;

    /// <summary>How far the belly's end lies behind the back's, and how much they waver.</summary>
    public float slant, waver;

    protected override float Inside(in SkinPoint at)
    {
        var x = at.Along - from - slant * (1 - at.Height) + waver * spacing * (Noise.At(at.Along * 18, at.Height * 3, 5) - 0.5f);
        var off = MathF.Abs(x - spacing * MathF.Round(x / spacing));
        return 0.5f * width * (taper + (1 - taper) * at.Height) - off;
    }
}

/// <summary>Stripes along the body.</summary>
public sealed class Lines : Mark
{
    /// <summary>How many from belly to back, and how much of the space each takes.</summary>
    public int count = 5;
    public float share = 0.4f;

    protected override float Inside(in SkinPoint at)
    {
        var row = (at.Height - low) / MathF.Max(high - low, 0.01f) * count;
        return (0.5f * share - MathF.Abs(row - MathF.Floor(row) - 0.5f)) * at.Deep / count;
    }
}

/// <summary>Spots, or rings, strewn over the skin.</summary>
public sealed class Spots : Mark
{
    public float spacing = 0.05f, size = 0.015f;

    /// <summary>How far they stray from their rows, and how much smaller some are.</summary>
    public float stray = 0.6f, vary = 0.4f;

    /// <summary>Rings of this width.</summary>
    public float ring;

    protected override float Inside(in SkinPoint at)
    {
        float x = at.Along / spacing, y = at.Y / spacing, nearest = -1;
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        for (var i = column - 1; i <= column + 1; i++)
            for (var j = row - 1; j <= row + 1; j++)
            {
                var dx = x - i - 0.5f - stray * (Noise.Cell(i, j, 1) - 0.5f) - 0.5f * (j & 1);
                var dy = y - j - 0.5f - stray * (Noise.Cell(i, j, 2) - 0.5f);
                nearest = MathF.Max(nearest, size * (1 - vary * Noise.Cell(i, j, 3)) - MathF.Sqrt(dx * dx + dy * dy) * spacing);
            }
        return ring > 0 ? ring / 2 - MathF.Abs(nearest - ring / 2) : nearest;
    }
}

/// <summary>One oval: a cheek, a saddle, a false eye.</summary>
public sealed class Patch : Mark
{
    /// <summary>Along the body and up from belly (0) to back (1).</summary>
    public Vector2 at = new(0.3f, 0.5f);

    /// <summary>Half its length and height, as shares of the body's length.</summary>
    public Vector2 size = new(0.05f);
    public float ragged;

    protected override float Inside(in SkinPoint at)
    {
        float x = (at.Along - this.at.X) / size.X, y = (at.Height - this.at.Y) * at.Deep / size.Y;
        var noise = ragged == 0 ? 0 : ragged * (Noise.At(at.Along * 40, at.Y * 40, 9) - 0.5f);
        return (1 - MathF.Sqrt(x * x + y * y) + noise) * MathF.Min(size.X, size.Y);
    }
}

/// <summary>A drawn line: the lips, a scar, the side line.</summary>
public sealed class Stroke : Mark
{
    /// <summary>Along the body and up from belly (0) to back (1).</summary>
    public Vector2[] points = [];
    public float width = 0.008f;

    protected override float Inside(in SkinPoint at)
    {
        var here = new Vector2(at.Along, at.Height * at.Deep);
        var nearest = float.MaxValue;
        for (var i = 1; i < points.Length; i++)
        {
            Vector2 a = points[i - 1] with { Y = points[i - 1].Y * at.Deep }, way = points[i] with { Y = points[i].Y * at.Deep } - a;
            var t = Math.Clamp(Vector2.Dot(here - a, way) / way.LengthSquared(), 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(here, a + way * t));
        }
        return width / 2 - nearest;
    }
}

/// <summary>Gill slits: dark, with a light rim behind each.</summary>
public sealed class Gills : Mark
{
    public int count = 5;

    /// <summary>From one to the next, and their width at the middle.</summary>
    public float spacing = 0.018f, width = 0.007f;

    protected override float Inside(in SkinPoint at)
    {
        const float Bow = 0.008f;   // to the rear
        var middle = (at.Height - low) / (high - low) * 2 - 1;
        var x = (at.Along - from - Bow * (1 - middle * middle)) / spacing;
        var slit = Math.Clamp(MathF.Round(x), 0, count - 1);
        return 0.5f * width * (1 - middle * middle) - MathF.Abs(x - slit) * spacing;
    }
}

/// <summary>Clouds of colour.</summary>
public sealed class Mottle : Mark
{
    public float size = 0.06f;

    /// <summary>How much of the skin they cover.</summary>
    public float share = 0.4f;

    protected override float Inside(in SkinPoint at)
    {
        var cloud = 0.65f * Noise.At(at.Along / size, at.Y / size, 11) + 0.35f * Noise.At(at.Along / size * 2.7f, at.Y / size * 2.7f, 12);
        return (cloud - 1 + share) * size;
    }
}

/// <summary>An eye for models too small to have a round one.</summary>
public sealed class PaintedEye : Mark
{
    /// <summary>Along the body and up from belly (0) to back (1).</summary>
    public Vector2 at = new(0.12f, 0.62f);

    /// <summary>Radius as a share of the body's length.</summary>
    public float size = 0.035f;
    public EyeLook look = new();

    protected override float Inside(in SkinPoint at) => size - Vector2.Distance(Place(at), default) * size;

    internal override void Paint(ref Color below, in SkinPoint at)
    {
        var place = Place(at);
        if (place.Length() < 1.1f) below = Color.Lerp(below, look.At(place.X, place.Y), Math.Clamp(Inside(at) / soft + 0.5f, 0, 1));
    }

    Vector2 Place(in SkinPoint at) => new Vector2(this.at.X - at.Along, (at.Height - this.at.Y) * at.Deep) / size;
}

/// <summary>All of a region: a beak, a mask, a tail of another colour.</summary>
public sealed class Fill : Mark
{
    protected override float Inside(in SkinPoint at) => 1;
}

/// <summary>A net of lines between uneven cells: a turtle's shell, a reptile's hide.</summary>
public sealed class Cells : Mark
{
    public float size = 0.1f, width = 0.012f;

    protected override float Inside(in SkinPoint at)
    {
        float x = at.Along / size, y = at.Y / size, nearest = 9, second = 9;
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        for (var i = column - 1; i <= column + 1; i++)
            for (var j = row - 1; j <= row + 1; j++)
            {
                var dx = x - i - 0.5f - 0.35f * (Noise.Cell(i, j, 21) - 0.5f) - 0.5f * (j & 1);
                var dy = y - j - 0.5f - 0.35f * (Noise.Cell(i, j, 22) - 0.5f);
                var distance = MathF.Sqrt(dx * dx + dy * dy);
                if (distance < nearest) (nearest, second) = (distance, nearest);
                else second = MathF.Min(second, distance);
            }
        return width / 2 - (second - nearest) * size / 2;
    }
}
