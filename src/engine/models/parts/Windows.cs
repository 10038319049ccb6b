using System.Numerics;

namespace Keel;

/// <summary>
/// Rows of window panes on a flat wall, in their frames. They lie in the plane of x and y and look at the viewer (-z);
/// with `twice` the other wall has them, too. With `glow` somebody is at home.
/// </summary>
public sealed class Windows : CoatedPart
{
    /// <summary>Of the wall that they share, around its middle.</summary>
    public Vector2 size = Vector2.One;
    public int columns = 3, rows = 1;

    /// <summary>Wall between two panes, as a share of their distance.</summary>
    public float gap = 0.3f;

    /// <summary>4 for panes with corners, more for portholes.</summary>
    public int sides = 4;

    /// <summary>Width of the frame as a share of the pane; 0 has none.</summary>
    public float frame = 0.2f;
    public Color frameColor = Color.White;

    protected override void Shape(MeshMaker make)
    {
        var distance = size / new Vector2(columns, rows);
        var half = distance * (1 - gap) / 2;
        if (sides > 4) half = new Vector2(MathF.Min(half.X, half.Y));
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var middle = (new Vector2(column, row) + new Vector2(0.5f)) * distance - size / 2;
                if (frame > 0 && make.Detail >= 0.5f) Pane(make, middle, half * (1 + frame), 0, framed: true);
                Pane(make, middle, half, -0.06f * half.Y, framed: false);
            }
    }

    void Pane(MeshMaker make, Vector2 middle, Vector2 half, float z, bool framed)
    {
        make.NewSurface();
        var first = make.Count;
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / sides);
            var corner = new Vector2(cos, sin) * (sides == 4 ? MathF.Sqrt(2) : 1);
            var place = new Vector3(middle + corner * half, z);
            if (framed) make.Point(place, frameColor);
            else Point(make, place, 0.5f + corner.X / 2, 0.5f - corner.Y / 2);
        }
        for (var i = 2; i < sides; i++) make.Triangle(first, first + i, first + i - 1);
    }
}
