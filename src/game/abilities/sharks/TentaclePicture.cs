namespace Brinefang;

/// <summary>A tentacle from its root to its tip, with a row of suckers; the line that shows it gives the colour.</summary>
public sealed class TentaclePicture : IRecipe<Texture>
{
    const int Suckers = 11;
    const float Row = 0.7f;   // across the arm

    public Texture Build() => SeaTextures.Paint("tentacle", 512, 64, static (along, across) =>
    {
        var side = MathF.Abs(across * 2 - 1);
        var shade = 1 - 0.3f * across - 0.45f * Math.Clamp((side - 0.74f) * 8, 0, 1);   // dark outlines
        var sucker = new Vector2((along * Suckers % 1 - 0.5f) * 0.62f, across - Row).Length();
        shade = sucker < 0.07f ? 0.55f : sucker < 0.15f ? 1 : shade;
        return new Color(shade, shade, shade, Math.Clamp((1 - side) * 10, 0, 1));
    }, repeats: false);
}
