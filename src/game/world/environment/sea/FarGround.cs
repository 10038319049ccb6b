/*
 * Builds the scenery behind the play plane as a list of meshes. Build samples the plan's floor
 * once into a smoothing function, from which both ridges and Pinnacles take their depths. Each
 * ridge is a row of pieces: Crest finds the height of its top at x, and Slope lets the surface
 * fall from there towards the viewer. Pinnacles also uses Normals, which needs its points row by
 * row.
 */
namespace Brinefang;

/// <summary>Ridges behind the play plane, one behind the other. They follow the sea floor loosely and end below the surface.</summary>
public static class FarGround
{
    /// <summary>
    /// A multiple of each ridge's spacing, so that a piece ends at the x where the next begins: 240
    /// / 5 gives 48 steps and 49 columns.
    /// </summary>
    const float Piece = 240;         // width of one mesh
    const float Deepest = -230, Highest = -12;
    /// <summary>Only the first ridge comes nearer than this.</summary>
    public const float Nearest = 40;

    /// <summary>Depth in the picture, spacing of the points, share of the water's depth that hills fill, and their width.</summary>
    readonly record struct Ridge(float Z, float Step, float Share, float Width);

    static readonly Ridge[] Ridges = [new(36, 2, 0.42f, 46), new(66, 3, 0.58f, 80), new(108, 5, 0.74f, 130)];

    /// <summary>Each ridge's way down and towards the viewer from its crest.</summary>
    static readonly Vector2[] Slope = [new(0, 0), new(-0.7f, -0.8f), new(-3, -3), new(-8, -6), new(-18, -9), new(-42, -12), new(-120, -14), new(-500, -15)];

    public static List<Mesh> Build(SeaMap map)
    {
        var meshes = new List<Mesh>();
        var floor = SmoothFloor(map);
        // Pieces of one ridge share a seed, so that crests and bumps agree where two meet; adding
        // i gives each ridge hills of its own.
        for (var i = 0; i < Ridges.Length; i++)
            for (var left = map.Plan.left - 180; left < map.Plan.right + 180; left += Piece)
                meshes.Add(Build(floor, Ridges[i], left, new SeaNoise(map.Plan.seed * 10 + i)));
        meshes.AddRange(Pinnacles.Build(map.Plan, floor));
        return meshes;
    }

    /// <summary>Height of the ground every 10 units, without its steps.</summary>
    static Func<float, float, float> SmoothFloor(SeaMap map)
    {
        const float Step = 10;
        var left = map.Plan.left;
        var heights = new float[(int)((map.Plan.right - left) / Step) + 1];
        for (var i = 0; i < heights.Length; i++) heights[i] = Math.Clamp(map.Plan.floor.At(left + i * Step), Deepest, Highest);
        return (x, around) =>
        {
            float sum = 0, total = 0;
            var middle = (x - left) / Step;
            // Weights fall evenly from 1 at x to 0 at this distance. The added 1 keeps total above
            // zero even when around is 0.
            var reach = around / Step + 1;
            for (var i = (int)MathF.Ceiling(middle - reach); i < middle + reach; i++)
            {
                var weight = 1 - MathF.Abs(i - middle) / reach;
                // Pieces go on beyond the ends of the sea, where the outermost heights repeat.
                sum += heights[Math.Clamp(i, 0, heights.Length - 1)] * weight;
                total += weight;
            }
            return sum / total;
        };
    }

    static Mesh Build(Func<float, float, float> floor, Ridge ridge, float left, SeaNoise noise)
    {
        var columns = (int)(Piece / ridge.Step) + 1;
        var positions = new Vector3[columns * Slope.Length];
        var colors = new Color[positions.Length];
        for (var column = 0; column < columns; column++)
        {
            var x = left + column * ridge.Step;
            var crest = Crest(floor, ridge, x, noise);
            for (var row = 0; row < Slope.Length; row++)
            {
                var down = Slope[row];
                // Row 0 gets none, so that the crest keeps its height; they grow until row 3.
                var bumps = noise.Layers(x / 11, row * 0.9f + crest / 30, 3) * MathF.Min(row, 3) * 1.3f;
                positions[row * columns + column] = new Vector3(x, crest + down.X + bumps * 0.5f, ridge.Z + down.Y + bumps);
                colors[row * columns + column] = new Color(-down.X, 0, 0, MathF.Max(0, 1 - row * 0.5f));
            }
        }
        return new Mesh
        {
            Name = $"far ground {left:0} {ridge.Z:0}",
            Positions = positions,
            Normals = Normals(positions, columns),
            Colors = colors,
            Uvs = Array.ConvertAll(positions, p => new Vector2(p.X, p.Y)),
            Triangles = Mesh.Rows(columns, Slope.Length),
        }.Finish();
    }

    static float Crest(Func<float, float, float> floor, Ridge ridge, float x, SeaNoise noise)
    {
        var hills = Math.Clamp(0.42f + 0.8f * noise.Layers(x / ridge.Width, 0.5f, 3), 0, 1);
        var peaks = MathF.Max(0, noise.At(x / ridge.Width * 1.7f, 5.5f) - 0.25f);
        var rocks = MathF.Abs(noise.Layers(x / 6, 8.5f, 2)) * ridge.Step;
        // The floor is negative, so a smaller factor lifts it: -100 with share 0.42, hills 0.5 and
        // no peaks gives -79. The cap leaves 15% of the depth before rocks are added.
        return floor(x, ridge.Width * 0.5f) * (1 - MathF.Min(0.85f, ridge.Share * (hills + peaks))) + rocks;
    }

    /// <summary>Of points that were given row by row from above; all look at the viewer.</summary>
    internal static Vector3[] Normals(Vector3[] positions, int columns)
    {
        var normals = new Vector3[positions.Length];
        for (var i = 0; i < normals.Length; i++)
        {
            int column = i % columns, row = i / columns;
            // At the rim the point itself replaces a missing neighbour, which keeps the index from
            // running into another row.
            var across = positions[row * columns + Math.Min(column + 1, columns - 1)] - positions[row * columns + Math.Max(column - 1, 0)];
            var down = positions[Math.Min(row + 1, positions.Length / columns - 1) * columns + column] - positions[Math.Max(row - 1, 0) * columns + column];
            normals[i] = Maths.Normalized(Vector3.Cross(down, across));
            // The viewer is towards negative z.
            if (normals[i].Z > 0) normals[i] = -normals[i];
        }
        return normals;
    }
}
