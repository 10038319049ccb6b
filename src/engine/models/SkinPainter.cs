using System.Numerics;

namespace Keel;

/// <summary>
/// The picture that a model wears: tiles painted by formulas, side by side. Plain colours need no tile, they come from
/// the points of the mesh.
/// </summary>
public sealed class SkinPainter(int width)
{
    const int Gap = 2;   // pixels between tiles, so that they don't bleed into each other

    readonly Dictionary<string, SkinTile> tiles = [];
    readonly List<(SkinTile Tile, Func<float, float, Color> Paint)> painted = [];
    int shelf = 4 + Gap, shelfHeight, used;

    /// <summary>The white corner for everything without a tile.</summary>
    public Vector2 Plain { get; } = new(1.5f, 1.5f);

    public Vector2 Size => new(width, painted.Count == 0 ? 4 : (int)BitOperations.RoundUpToPowerOf2((uint)(shelf + shelfHeight + 1)));

    /// <summary>The tile of this name, painted on its first use: (0, 0) to (1, 1) from its upper left corner.</summary>
    public SkinTile Tile(string name, int wide, int high, Func<float, float, Color> paint)
    {
        if (tiles.TryGetValue(name, out var known)) return known;
        wide = Math.Min(wide, width);
        if (used + wide > width)
        {
            shelf += shelfHeight + Gap;
            used = shelfHeight = 0;
        }
        var tile = new SkinTile(used, shelf, wide, high);
        used += wide + Gap;
        shelfHeight = Math.Max(shelfHeight, high);
        painted.Add((tile, paint));
        return tiles[name] = tile;
    }

    /// <summary>Null when nothing but plain colours is used.</summary>
    public Texture? Finish(string name)
    {
        if (painted.Count == 0) return null;
        var (wide, high) = ((int)Size.X, (int)Size.Y);
        var pixels = new byte[wide * high * 4];
        pixels.AsSpan().Fill(255);
        foreach (var (tile, paint) in painted) Paint(tile, paint, pixels, wide);
        var skin = new Texture { Name = name, Width = wide, Height = high, Pixels = pixels };
        skin.Pack();   // most models of a sea are never seen in one run
        return skin;
    }

    /// <summary>One pixel beyond the tile's edges, too.</summary>
    static void Paint(SkinTile tile, Func<float, float, Color> paint, byte[] pixels, int wide)
    {
        Parallel.For(tile.Top - 1, tile.Top + tile.High + 1, row =>
        {
            var v = Math.Clamp((row - tile.Top + 0.5f) / tile.High, 0, 1);
            for (var column = Math.Max(tile.Left - 1, 0); column < Math.Min(tile.Left + tile.Wide + 1, wide); column++)
            {
                var u = Math.Clamp((column - tile.Left + 0.5f) / tile.Wide, 0, 1);
                paint(u, v).WriteTo(pixels.AsSpan((row * wide + column) * 4));
            }
        });
    }
}

/// <summary>A rectangle of a skin, in pixels.</summary>
public readonly record struct SkinTile(int Left, int Top, int Wide, int High)
{
    public Vector2 At(float u, float v) => new(Left + 0.5f + u * (Wide - 1), Top + 0.5f + v * (High - 1));
}
