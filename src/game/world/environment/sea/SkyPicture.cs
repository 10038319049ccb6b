namespace Brinefang;

/// <summary>Paints a sky with its sun or moon, clouds, stars and far islands. The lower edge is the horizon.</summary>
public sealed class SkyPicture : IRecipe<Texture>
{
    const int Width = 1024, Height = 384;
    const float Across = 5.6f;       // of the picture in the world, where its height is 1

    public Color top, middle, horizon, cloud = Color.White, cloudShade = Color.White, sun = Color.White;

    /// <summary>Where the sun stands: 0 is the middle, 1 the upper edge.</summary>
    public Vector2 sunAt = new(-0.55f, 0.5f);

    /// <summary>Its radius and the reach of its glow, as shares of the picture's height.</summary>
    public float sunSize = 0.05f, glow = 0.3f;

    /// <summary>0 clear to 1 overcast.</summary>
    public float clouds = 0.45f;
    public float stars;

    /// <summary>Of the islands on the horizon.</summary>
    public Color land = new(0.4f, 0.6f, 0.75f);

    public int seed = 3;

    public Texture Build()
    {
        var noise = new SeaNoise(seed);
        return SeaTextures.Paint("sky", Width, Height, (x, y) => At(noise, (x - 0.5f) * Across, 1 - y).WithAlpha(1), repeats: false, shrinks: false);
    }

    Color At(SeaNoise noise, float x, float y)
    {
        var color = y < 0.35f ? Color.Lerp(horizon, middle, y / 0.35f) : Color.Lerp(middle, top, (y - 0.35f) / 0.65f);
        if (stars > 0) color = AddStars(noise, color, x, y);
        color = AddSun(color, x, y, out var glare);
        color = AddClouds(noise, color, x, y, glare);
        return AddLand(noise, color, x, y);
    }

    Color AddStars(SeaNoise noise, Color sky, float x, float y)
    {
        int column = (int)((x + Across) * 90), row = (int)(y * 90);
        if (noise.Pick(column, row) > 0.07f) return sky;
        var place = new Vector2(column + 0.2f + 0.6f * noise.Pick(row, column), row + 0.2f + 0.6f * noise.Pick(column + 7, row)) / 90 - new Vector2(Across, 0);
        var near = 1 - Vector2.Distance(new Vector2(x, y), place) * 90 * 2.4f;
        return near <= 0 ? sky : Color.Lerp(sky, Color.White, near * stars * MathF.Min(1, y * 3));
    }

    Color AddSun(Color sky, float x, float y, out float glare)
    {
        var distance = Vector2.Distance(new Vector2(x, y), sunAt);
        glare = MathF.Exp(-distance / glow);
        sky = Color.Lerp(sky, sun, 0.75f * glare);
        return Color.Lerp(sky, Color.Lerp(sun, Color.White, 0.7f), Math.Clamp((sunSize - distance) * Height / 2, 0, 1));
    }

    /// <summary>Three banks of heaps with flat feet, smaller towards the horizon and lighter towards their tops.</summary>
    Color AddClouds(SeaNoise noise, Color sky, float x, float y, float glare)
    {
        for (var bank = 2; bank >= 0; bank--)
        {
            var size = 0.95f - bank * 0.3f;   // of a heap
            var foot = 0.56f - bank * 0.2f + 0.05f * noise.At(x * 0.7f, bank + 9);
            var heap = noise.At(x / size + bank * 31, bank * 5) + clouds - 0.45f;
            if (heap <= 0) continue;
            var puffs = noise.Layers(x * 4 / size, y * 5 / size + bank * 9, 4);
            var height = MathF.Sqrt(heap) * size * 0.34f * (1 + 0.5f * puffs);
            var inside = MathF.Min((y - foot) / 0.02f + puffs * 2.5f, (foot + height - y) / 0.025f);
            if (inside <= 0) continue;
            var lit = Math.Clamp((y - foot) / MathF.Max(0.02f, height) + puffs * 0.5f + 0.15f, 0, 1);
            var color = Color.Lerp(Color.Lerp(cloudShade, cloud, lit), sun, glare * 0.6f);
            sky = Color.Lerp(sky, color, MathF.Min(1, inside) * (0.95f - 0.22f * bank));
        }
        return sky;
    }

    Color AddLand(SeaNoise noise, Color sky, float x, float y)
    {
        const float Soft = 0.006f;
        for (var row = 0; row < 2; row++)
        {
            var hills = noise.At(x * (1.1f + 0.7f * row), 7 + 3 * row) - 0.15f;   // most of the horizon is free
            var height = hills * (0.26f - row * 0.1f) * (1 + 0.5f * noise.Layers(x * 9, row, 4));
            var color = Color.Lerp(Color.Lerp(land, horizon, 0.5f - 0.3f * row), sky, Math.Clamp(1 - y * 12, 0, 1));   // seen from high above, its foot is mist
            sky = Color.Lerp(sky, color, Math.Clamp((height - y) / Soft, 0, 1));
        }
        return sky;
    }
}
