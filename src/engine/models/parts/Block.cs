using System.Numerics;

namespace Keel;

/// <summary>A block with six faces, narrower at one end if wanted: crates, planks, cabins.</summary>
public sealed class Block : CoatedPart
{
    public Vector3 size = Vector3.One;

    /// <summary>Width and depth of the upper end as shares of the lower one's.</summary>
    public Vector2 top = Vector2.One;

    protected override void Shape(MeshMaker make)
    {
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            make.NewSurface();
            var up = way.Y == 0 ? Vector3.UnitY : Vector3.UnitX;
            var right = Vector3.Cross(up, way);
            make.Quad(Corner(-1, -1, 0, 1), Corner(1, -1, 1, 1), Corner(1, 1, 1, 0), Corner(-1, 1, 0, 0));

            int Corner(float x, float y, float u, float v)
            {
                var corner = (way + right * x + up * y) / 2 * size;
                if (corner.Y > 0) corner *= new Vector3(top.X, 1, top.Y);
                return Point(make, corner, u, v, way.Y < 0 ? 0.7f : 1);
            }
        }
    }
}
