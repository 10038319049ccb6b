namespace Brinefang;

/// <summary>Paints the pattern of the water's surface: dark hollows, body colour, and bright lines where light gathers.</summary>
public sealed class WaterPicture : IRecipe<Texture>
{
    public Color hollow, body, light = Color.White;

    public Texture Build() => SeaTextures.Paint("water surface", 256, 256, (x, y) =>
    {
        var line = SeaTextures.Net(x, y, 6, 21);
        var swell = SeaTextures.Waves(x, y, 3, 3, 22);
        return Color.Lerp(Color.Lerp(hollow, body, swell), light, line);
    });
}
