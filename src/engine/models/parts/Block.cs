using System.Numerics;

namespace Keel;

/// <summary>A block with six faces, narrower at one end if wanted, with sharp or round edges: crates, planks, cabins, cars.</summary>
public sealed class Block : CoatedPart
{
    public Vector3 size = Vector3.One;

    /// <summary>Width and depth of the upper end as shares of the lower one's.</summary>
    public Vector2 top = Vector2.One;

    /// <summary>How far the edges are cut back; they shine as if they were round.</summary>
    public float round;

    static readonly Vector3[] Ways = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    protected override void Shape(MeshMaker make)
    {
        var cut = make.Detail < 0.5f ? 0 : round;
        var corners = new Dictionary<(Vector3 Face, Vector3 Corner), int>();
        foreach (var way in Ways) Face(make, way, cut, corners);
        if (cut == 0) return;
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
            foreach (var y in (ReadOnlySpan<int>)[-1, 1])
            {
                Edge(make, corners, new Vector3(x, 0, 0), new Vector3(0, y, 0), Vector3.UnitZ);
                Edge(make, corners, new Vector3(0, x, 0), new Vector3(0, 0, y), Vector3.UnitX);
                Edge(make, corners, new Vector3(0, 0, x), new Vector3(y, 0, 0), Vector3.UnitY);
                foreach (var z in (ReadOnlySpan<int>)[-1, 1])
                {
                    var corner = new Vector3(x, y, z);
                    int a = corners[(Vector3.UnitX * x, corner)], b = corners[(Vector3.UnitY * y, corner)], c = corners[(Vector3.UnitZ * z, corner)];
                    if (x * y * z < 0) (b, c) = (c, b);
                    make.Triangle(a, b, c);
                }
            }
    }

    void Face(MeshMaker make, Vector3 way, float cut, Dictionary<(Vector3, Vector3), int> corners)
    {
        if (cut == 0) make.NewSurface();
        var up = way.Y == 0 ? Vector3.UnitY : Vector3.UnitX;
        var right = Vector3.Cross(up, way);
        make.Quad(Corner(-1, -1, 0, 1), Corner(1, -1, 1, 1), Corner(1, 1, 1, 0), Corner(-1, 1, 0, 0));

        int Corner(float x, float y, float u, float v)
        {
            var corner = way + right * x + up * y;
            var place = corner / 2 * size;
            if (place.Y > 0) place *= new Vector3(top.X, 1, top.Y);
            place -= (corner - way) * cut;
            return corners[(way, corner)] = Point(make, place, u, v, way.Y < 0 ? 0.7f : 1);
        }
    }

    /// <summary>The strip between two faces that meet along a way.</summary>
    static void Edge(MeshMaker make, Dictionary<(Vector3 Face, Vector3 Corner), int> corners, Vector3 one, Vector3 other, Vector3 along)
    {
        Vector3 near = one + other - along, far = one + other + along;
        if (Vector3.Dot(Vector3.Cross(one, other), along) < 0) (near, far) = (far, near);
        make.Quad(corners[(one, near)], corners[(other, near)], corners[(other, far)], corners[(one, far)]);
    }
}
