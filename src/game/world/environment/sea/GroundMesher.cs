namespace Brinefang;

/// <summary>
/// Builds the visible ground of one tile of the sea: a rounded body whose outline at z = 0 is the outline that physics
/// uses, coming towards the viewer below it, and walls and slopes some way behind.
/// </summary>
public sealed class GroundMesher
{
    public const float Tile = 60;
    public const float Front = -12, Back = 24;

    /// <summary>Where the ground is cut, from front to back. The two around 0 keep the outline exact.</summary>
    static readonly float[] Planes = [Front, -10, -8, -6, -4.3f, -2.8f, -1.5f, -0.6f, 0.6f, 1.8f, 3.4f, 5.5f, 8, 10.5f, 13.5f, 16, 18, 20, 22, Back];

    readonly SeaMap map;
    readonly GroundPalette palette;
    readonly float step;
    readonly int cells, nodes;
    readonly SeaNoise noise;

    // One tile's work, used again for the next.
    readonly float[] outline, values;
    readonly int[] corners;
    readonly List<Vector3> positions = [], normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<Color> colors = [];
    readonly List<Vector4> glows = [];
    readonly List<int> triangles = [];
    Vector2 origin;

    /// <param name="step">Size of the finest parts in units; 60 must be a multiple.</param>
    public GroundMesher(SeaMap map, GroundPalette palette, float step)
    {
        this.map = map;
        this.palette = palette;
        this.step = step;
        cells = (int)MathF.Round(Tile / step);
        nodes = cells + 3;   // one more on each side, so that neighbours meet
        noise = new SeaNoise(map.Plan.seed + 1);
        outline = new float[nodes * nodes];
        values = new float[nodes * nodes * Planes.Length];
        corners = new int[values.Length];
    }

    /// <summary>Null where there is nothing to see.</summary>
    public Mesh? Build(float left, float bottom)
    {
        origin = new Vector2(left - step, bottom - step);
        if (!Sample()) return null;
        PlaceCorners();
        JoinCorners();
        if (triangles.Count == 0) return null;
        return new Mesh
        {
            Name = $"ground {left:0} {bottom:0}",
            Positions = [.. positions],
            Normals = [.. normals],
            Colors = [.. colors],
            Uvs = [.. uvs],
            Rig = [.. glows],
            Triangles = [.. triangles],
        }.Finish();
    }

    /// <summary>Distance to the surface at every node, positive outside. False when the tile is all water or never seen.</summary>
    bool Sample()
    {
        const float Seen = -44;   // a camera in the water sees no further into the ground
        var near = false;
        for (var row = 0; row < nodes; row++)
            for (var column = 0; column < nodes; column++)
            {
                float x = origin.X + column * step, y = origin.Y + row * step;
                var at = row * nodes + column;
                float ground = outline[at] = map.Ground.At(x, y), backdrop = map.Backdrop.At(x, y);
                near |= ground > Seen && backdrop < 30;
                float bumps = noise.Layers(x / 9, y / 7, 3) * 1.5f, folds = noise.At(x / 23, y / 19) * 3;
                for (var plane = 0; plane < Planes.Length; plane++, at += nodes * nodes)
                    values[at] = Surface(Planes[plane], ground, backdrop, bumps, folds);
            }
        return near;
    }

    static float Surface(float z, float ground, float backdrop, float bumps, float folds)
    {
        if (z <= Front) return 1;
        if (z >= Back) return 2;
        if (z < 0)
        {
            var forward = -z - 0.6f;
            var body = ground + 0.62f * forward + 0.045f * forward * forward + bumps * MathF.Min(1, forward / 3);
            return z <= Planes[1] ? MathF.Max(body, -1 + bumps * 0.6f) : body;
        }
        var back = z - 0.6f;
        var crest = ground + 0.08f * back * back + bumps * MathF.Min(1, back / 4);
        var behind = MathF.Max(backdrop, -2.5f) + folds * 0.7f + bumps * 0.6f + Rise(z);
        return MathF.Min(crest, behind);
    }

    /// <summary>What stands behind starts at 9, is highest at 18 and ends before the last plane.</summary>
    static float Rise(float z) => z < 11 ? 1.1f * (11 - z) : 0.085f * ((z - 18) * (z - 18) - 49);

    /// <summary>One point in each cell that the surface passes, in the middle of where it cuts the cell's edges.</summary>
    void PlaceCorners()
    {
        positions.Clear(); normals.Clear(); colors.Clear(); glows.Clear(); uvs.Clear(); triangles.Clear();
        Span<float> v = stackalloc float[8];
        int up = nodes, away = nodes * nodes;
        for (var plane = 0; plane < Planes.Length - 1; plane++)
            for (var row = 0; row < nodes - 1; row++)
                for (var column = 0; column < nodes - 1; column++)
                {
                    var at = plane * away + row * up + column;
                    v[0] = values[at]; v[1] = values[at + 1]; v[2] = values[at + up]; v[3] = values[at + up + 1];
                    v[4] = values[at + away]; v[5] = values[at + away + 1]; v[6] = values[at + away + up]; v[7] = values[at + away + up + 1];
                    var below = 0;
                    foreach (var value in v) below += value < 0 ? 1 : 0;
                    corners[at] = below is 0 or 8 ? -1 : AddCorner(v, column, row, plane);
                }
    }

    int AddCorner(ReadOnlySpan<float> v, int column, int row, int plane)
    {
        var inCell = MiddleOfCuts(v);
        float thick = Planes[plane + 1] - Planes[plane];
        var position = new Vector3(origin.X + (column + inCell.X) * step, origin.Y + (row + inCell.Y) * step, Planes[plane] + inCell.Z * thick);
        var normal = Maths.Normalized(new Vector3(
            (v[1] + v[3] + v[5] + v[7] - v[0] - v[2] - v[4] - v[6]) / step,
            (v[2] + v[3] + v[6] + v[7] - v[0] - v[1] - v[4] - v[5]) / step,
            (v[4] + v[5] + v[6] + v[7] - v[0] - v[1] - v[2] - v[3]) / thick));
        positions.Add(position);
        normals.Add(normal);

        colors.Add(palette.At(position, normal, outline[row * nodes + column]));
        glows.Add(palette.Glow(position.X, position.Y));
        // Pictures follow the ground as it leads away from the viewer.
        uvs.Add(new Vector2(position.X, position.Y) + new Vector2(normal.X, normal.Y) * (0.5f * Math.Clamp(position.Z, 0, 12)));
        return positions.Count - 1;
    }

    static Vector3 MiddleOfCuts(ReadOnlySpan<float> v)
    {
        var sum = Vector3.Zero;
        var cuts = 0;
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3(i & 1, i >> 1 & 1, i >> 2);
            if ((i & 1) == 0 && v[i] < 0 != v[i + 1] < 0) { sum += corner with { X = v[i] / (v[i] - v[i + 1]) }; cuts++; }
            if ((i & 2) == 0 && v[i] < 0 != v[i + 2] < 0) { sum += corner with { Y = v[i] / (v[i] - v[i + 2]) }; cuts++; }
            if ((i & 4) == 0 && v[i] < 0 != v[i + 4] < 0) { sum += corner with { Z = v[i] / (v[i] - v[i + 4]) }; cuts++; }
        }
        return sum / cuts;
    }

    /// <summary>A square across every edge that the surface cuts, but none at the very back, which nobody sees.</summary>
    void JoinCorners()
    {
        int up = nodes, away = nodes * nodes;
        for (var plane = 0; plane < Planes.Length - 1; plane++)
            for (var row = 1; row <= cells; row++)
                for (var column = 1; column <= cells; column++)
                {
                    var at = plane * away + row * up + column;
                    var inside = values[at] < 0;
                    if (inside != values[at + 1] < 0) Square(at, up, away, inside);
                    if (inside != values[at + up] < 0) Square(at, away, 1, inside);
                    if (inside != values[at + away] < 0 && (!inside || plane < Planes.Length - 2)) Square(at, 1, up, inside);
                }
    }

    void Square(int at, int first, int second, bool facesAhead)
    {
        int a = corners[at], b = corners[at - first], c = corners[at - first - second], d = corners[at - second];
        if (!facesAhead) (b, d) = (d, b);
        triangles.Add(a); triangles.Add(b); triangles.Add(c);
        triangles.Add(a); triangles.Add(c); triangles.Add(d);
    }
}
