/*
 * Draws one laid-out text in several passes, from back to front: shadow, outline, underlines, then
 * the letters themselves. Draw first calls Lay, which stores the line breaks, the corner and the
 * shown size that each later pass reads. LinkAt uses the same layout to find which letter's box
 * holds a point.
 */
using System.Numerics;

namespace Keel;

/// <summary>A text with outline, shadow, gradient, underlined parts and links.</summary>
public class RichLabel : Label
{
    /// <summary>Multiplied with the text's own colours.</summary>
    [Authored] public Color FaceColor { get; set { field = value; Redraw(); } } = Color.White;
    [Authored] public Color OutlineColor { get; set { field = value; Redraw(); } } = Color.Clear;

    /// <summary>Part of the font size, up to 0.13.</summary>
    [Authored] public float OutlineWidth { get; set { field = value; Redraw(); } }
    [Authored] public Color UnderlayColor { get; set { field = value; Redraw(); } } = Color.Clear;
    [Authored] public Vector2 UnderlayOffset { get; set { field = value; Redraw(); } } = new(0, -0.06f);

    /// <summary>Colours at the top and the bottom of each letter.</summary>
    [Authored] public Color[] Gradient { get; set { field = value; Redraw(); } } = [];
    [Authored] public bool HasGradient { get; set { field = value; Redraw(); } } = true;

    /// <summary>The id of the link under a point of the screen.</summary>
    public string? LinkAt(Vector2 screenPoint)
    {
        var canvas = Canvas;
        if (!canvas) return null;
        var local = Transform.PointToLocal(canvas.FromScreen(screenPoint));
        Refresh();
        foreach (var (letter, index, x, line) in block.letters)
        {
            if (SpanAt(index).Link is not { } link) continue;
            PlaceOf(index, out var size);
            // The box starts a fifth of the font size under the line's base, so at size 40 it
            // reaches 8 units below. Letters are tested one by one, so a link may run over several
            // lines.
            var from = Origin(line) + new Vector2(x, -0.2f) * size;
            if (local.X >= from.X && local.X <= from.X + letter.Advance * size && local.Y >= from.Y && local.Y <= from.Y + TextBlock.Pitch * size) return link;
        }
        return null;
    }

    private protected override void Apply(TextStyle style)
    {
        base.Apply(style);
        (OutlineColor, OutlineWidth) = (style.OutlineColor, style.OutlineWidth);
        (UnderlayColor, UnderlayOffset) = (style.UnderlayColor, style.UnderlayOffset);
        Gradient = style.Gradient;
    }

    protected override void Draw(UiMesh mesh, Vector2 corner, Vector2 size)
    {
        Lay(corner, size);
        // A clear outline colour gives 0, which drops the outline pass and keeps the shadow at the
        // letters' own width.
        var outline = OutlineColor.A > 0 ? Math.Clamp(OutlineWidth, 0, Letter.MaxOutline) : 0;
        // The shadow grows by the outline's width to match the outlined shape, and fades with the
        // text's alpha.
        if (UnderlayColor.A > 0) DrawLetters(mesh, UnderlayOffset, outline, UnderlayColor.WithAlpha(UnderlayColor.A * Color.A));
        if (outline > 0) DrawLetters(mesh, Vector2.Zero, outline, OutlineColor.WithAlpha(OutlineColor.A * Color.A));
        DrawUnderlines(mesh);
        // The gradient takes effect only with exactly two colours, and not on letters whose span
        // has its own.
        DrawLetters(mesh, Vector2.Zero, 0, null, HasGradient ? Gradient : null);
    }

    void DrawUnderlines(UiMesh mesh)
    {
        foreach (var (letter, index, x, line) in block.letters)
        {
            var span = SpanAt(index);
            if (!span.Underlined) continue;
            PlaceOf(index, out var size);
            var from = Origin(line) + new Vector2(x, -0.16f) * size;
            // Each letter adds a bar as wide as its advance, so neighbours join into one line. At
            // size 50 it lies 8 to 5 units below the base.
            mesh.Quad(from, from + new Vector2(letter.Advance, 0.06f) * size, span.Color ?? Color);
        }
    }
}
