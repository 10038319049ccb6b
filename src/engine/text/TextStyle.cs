using System.Numerics;

namespace Keel;

/// <summary>A look for texts that many labels share. Widths and offsets are parts of the font size.</summary>
public sealed class TextStyle : Asset
{
    public Font? Font { get; init; }

    /// <summary>0: the label's own.</summary>
    public float Size { get; init; }
    public Color Color { get; init; } = Color.White;
    public Color OutlineColor { get; init; } = Color.Clear;

    /// <summary>Up to 0.13.</summary>
    public float OutlineWidth { get; init; }

    /// <summary>A shadow behind letters and outline.</summary>
    public Color UnderlayColor { get; init; } = Color.Clear;
    public Vector2 UnderlayOffset { get; init; } = new(0, -0.06f);

    /// <summary>The letters' colour goes from the first at the top to the second at the bottom.</summary>
    public Color[] Gradient { get; init; } = [];
}
