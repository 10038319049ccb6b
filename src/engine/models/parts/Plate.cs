using System.Numerics;

namespace Keel;

/// <summary>
/// A flat shape with a rounded edge, drawn by its outline seen from the front (clockwise, all of it in sight of the
/// origin): anchors' arms, starfish, leaves, fans, signs.
/// </summary>
public sealed class Plate : CoatedPart
{
    public Vector2[] outline = [];
    public float thick = 0.1f;

    /// <summary>Thickness of the edge as a share of that of the middle.</summary>
    public float edge = 0.4f;

    protected override void Shape(MeshMaker make)
    {
        var (low, high) = (outline.Aggregate(Vector2.Min), outline.Aggregate(Vector2.Max));
        for (var face = -1; face <= 1; face += 2)
        {
            make.NewSurface();
            var middle = Corner(Vector2.Zero, thick * face / 2);
            var first = make.Count;
            foreach (var corner in outline) Corner(corner, thick * edge * face / 2);
            for (var i = 0; i < outline.Length; i++)
            {
                int a = first + i, b = first + (i + 1) % outline.Length;
                if (face < 0) make.Triangle(middle, a, b);
                else make.Triangle(middle, b, a);
            }
        }
        if (edge <= 0) return;
        make.NewSurface();
        var rim = make.Count;
        foreach (var corner in (Vector2[])[.. outline, outline[0]])
        {
            Corner(corner, -thick * edge / 2);
            Corner(corner, thick * edge / 2);
        }
        make.Sheet(rim, outline.Length + 1, 2, flip: true);

        int Corner(Vector2 at, float z)
        {
            var place = (at - low) / (high - low);
            return Point(make, new Vector3(at, z), place.X, 1 - place.Y);
        }
    }
}
