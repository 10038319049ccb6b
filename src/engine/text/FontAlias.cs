namespace Keel;

/// <summary>A second name for a font, after its use: `{ "type": "FontAlias", "Font": "fonts/Round" }`.</summary>
public sealed class FontAlias : IRecipe<Font>
{
    public Font Font { get; init; } = Font.Default;
    public Font Build() => Font;
}
