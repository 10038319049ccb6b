namespace Brinefang;

/// <summary>
/// Builds the visible ground of one tile of the sea: a rounded body whose outline at z = 0 is the outline that physics
/// uses, coming towards the viewer below it, and a paler wall or slope some way behind.
/// </summary>
public sealed class GroundMesher
{
    public const float Tile = 60;

    /// <summary>Where the ground is cut, from front to back. The two around 0 keep the outline exact.</summary>
    static readonly float[] Planes = [-12, -10, -8, -6, -4.3f, -2.8f, -1.5f, -0.6f, 0.6f, 1.8f, 3.4f, 5.5f, 8, 10.5f, 13.5f, 16, 18, 20, 22, 24];

    readonly SeaMap map;
    readonly GroundPalette palette;
    readonly float step;
    readonly int cells, nodes;
    readonly SeaNoise noise;

    // One tile's work, used again for the next.
    readonly float[] values;
    readonly int[] corners;
    readonly List<Vector3> positions = [], normals = [];
    readonly List<Vector2> uvs = [];
    readonly List<Color> colors = [];
    readonly List<int> triangles = [];
    Vector2 origin;

    /// <param name="step">Size of the finest parts in units; 60 must be a multiple.</param>
    public GroundMesher(SeaMap map, GroundPalette palette, float step)
    {
        this.map = map;
        this.palette = palette;
        this.step = step;
        cells = (int)(Tile / step);
        nodes = cells + 3;   // one more on each side, so that neighbours meet
        noise = new SeaNoise(map.Plan.seed + 1);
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
            Triangles = [.. triangles],
        }.Finish();
    }

    int Index(int column, int row, int plane) => (plane * nodes + row) * nodes + column;

    /// <summary>Distance to the surface at every node, positive outside. False when the tile is all water or never seen.</summary>
    bool Sample()
    {
        const float Seen = -44;   // a camera in the water sees no further into the ground
        var near = false;
        for (var row = 0; row < nodes; row++)
            for (var column = 0; column < nodes; column++)
            {
                float x = origin.X + column * step, y = origin.Y + row * step;
                float ground = map.Ground.At(x, y), backdrop = map.Backdrop.At(x, y);
                near |= ground > Seen && backdrop < 30;
                float bumps = noise.Layers(x / 9, y / 7, 3) * 1.5f, folds = noise.At(x / 23, y / 19) * 3;
                for (var plane = 0; plane < Planes.Length; plane++)
                    values[Index(column, row, plane)] = Surface(Planes[plane], ground, backdrop, bumps, folds);
            }
        return near;
    }

    static float Surface(float z, float ground, float backdrop, float bumps, float folds)
    {
        if (z < 0)
        {
            var forward = -z - 0.6f;
            var body = ground + 0.62f * forward + 0.045f * forward * forward + bumps * MathF.Min(1, forward / 3);
            return z <= Planes[0] ? 1 : MathF.Max(body, z <= Planes[1] ? -1 + bumps * 0.6f : -100);
        }
        var back = z - 0.6f;
        var crest = ground + 0.08f * back * back + bumps * MathF.Min(1, back / 4);
        var behind = MathF.Max(backdrop, -2.5f) + folds * 0.7f + bumps * 0.6f + Rise(z);
        return z >= Planes[^1] ? 2 : MathF.Min(crest, behind);
    }

    /// <summary>What stands behind starts at 9, is highest at 18 and ends before the last plane.</summary>
    static float Rise(float z) => z < 11 ? 1.1f * (11 - z) : 0.085f * ((z - 18) * (z - 18) - 49);

    /// <summary>One point in each cell that the surface passes, in the middle of where it cuts the cell's edges.</summary>
    void PlaceCorners()
    {
        positions.Clear(); normals.Clear(); colors.Clear(); uvs.Clear(); triangles.Clear();
        Span<float> v = stackalloc float[8];
        for (var plane = 0; plane < Planes.Length - 1; plane++)
            for (var row = 0; row < nodes - 1; row++)
                for (var column = 0; column < nodes - 1; column++)
                {
                    var at = Index(column, row, plane);
                    var below = 0;
                    for (var i = 0; i < 8; i++)
                    {
                        v[i] = values[at + (i & 1) + ((i >> 1) & 1) * nodes + (i >> 2) * nodes * nodes];
                        if (v[i] < 0) below++;
                    }
                    corners[at] = below is 0 or 8 ? -1 : AddCorner(v, column, row, plane);
                }
    }

    int AddCorner(ReadOnlySpan<float> v, int column, int row, int plane)
    {
        var sum = Vector3.Zero;
        var cuts = 0;
        for (var axis = 0; axis < 3; axis++)
            for (var i = 0; i < 8; i++)
            {
                if ((i >> axis & 1) != 0) continue;
                float a = v[i], b = v[i | 1 << axis];
                if (a < 0 == b < 0) continue;
                var cut = new Vector3(i & 1, i >> 1 & 1, i >> 2);
                cut[axis] = a / (a - b);
                sum += cut;
                cuts++;
            }
        var inCell = sum / cuts;
        float thick = Planes[plane + 1] - Planes[plane];
        var position = new Vector3(origin.X + (column + inCell.X) * step, origin.Y + (row + inCell.Y) * step, Planes[plane] + inCell.Z * thick);
        var normal = Maths.Normalized(new Vector3(
            (v[1] + v[3] + v[5] + v[7] - v[0] - v[2] - v[4] - v[6]) / step,
            (v[2] + v[3] + v[6] + v[7] - v[0] - v[1] - v[4] - v[5]) / step,
            (v[4] + v[5] + v[6] + v[7] - v[0] - v[1] - v[2] - v[3]) / thick));
        positions.Add(position);
        normals.Add(normal);
        colors.Add(palette.At(position, normal));
        var outward = position.Z > 0 ? map.Ground.Outward(position.X, position.Y) * position.Z : Vector2.Zero;
        uvs.Add(new Vector2(position.X, position.Y) + outward);
        return positions.Count - 1;
    }

    /// <summary>A square across every edge that the surface cuts.</summary>
    void JoinCorners()
    {
        int acrossRow = nodes, acrossPlane = nodes * nodes;
        for (var plane = 0; plane < Planes.Length - 1; plane++)
            for (var row = 1; row <= cells; row++)
                for (var column = 1; column <= cells; column++)
                {
                    var at = Index(column, row, plane);
                    var inside = values[at] < 0;
                    if (inside != values[at + 1] < 0) Square(at, acrossRow, acrossPlane, inside);
                    if (inside != values[at + acrossRow] < 0) Square(at, acrossPlane, 1, inside);
                    if (inside != values[at + acrossPlane] < 0 && !(inside && plane == Planes.Length - 2)) Square(at, 1, acrossRow, inside);
                }
    }

    void Square(int at, int first, int second, bool facesUp)
    {
        int a = corners[at], b = corners[at - first], c = corners[at - first - second], d = corners[at - second];
        if (!facesUp) (b, d) = (d, b);
        triangles.AddRange([a, b, c, a, c, d]);
    }
}
