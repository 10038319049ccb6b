/*
 * Turns the ground into point sets of convex blocks. Build first lays a skin with a block for each
 * outline edge within the sea, then fills the deeper ground with boxes merged from the cells of a
 * coarse grid. Both steps read depth from the same ClearanceGrid and give their flat shapes to
 * Thick.
 */
namespace Brinefang;

/// <summary>The ground as convex blocks for physics: a skin along the outline, and large boxes within.</summary>
public static class GroundBlocks
{
    const float Skin = 4;            // units into the ground
    const float ThinnestSkin = 1.2f;
    const float Core = 4;            // size of the cells that boxes within are made of
    const float HalfDepth = 8;       // towards the viewer and away

    public static List<Vector3[]> Build(ClearanceGrid ground, List<Vector2[]> outlines)
    {
        var blocks = new List<Vector3[]>();
        foreach (var outline in outlines) AddSkin(blocks, ground, outline);
        AddCore(blocks, ground);
        return blocks;
    }

    static void AddSkin(List<Vector3[]> blocks, ClearanceGrid ground, Vector2[] outline)
    {
        var inner = Array.ConvertAll(outline, point => Inner(ground, point));
        for (var i = 0; i < outline.Length; i++)
        {
            var j = (i + 1) % outline.Length;
            // An edge with only one end there still gets its block.
            if (AtEdge(ground, outline[i]) && AtEdge(ground, outline[j])) continue;
            // If the inner points have changed order, four corners would make a shape that crosses
            // itself; their middle leaves a triangle.
            var crossed = Vector2.Dot(inner[j] - inner[i], outline[j] - outline[i]) <= 0;   // on narrow ridges
            blocks.Add(Thick(crossed
                ? [outline[i], outline[j], (inner[i] + inner[j]) / 2]
                : [outline[i], outline[j], inner[j], inner[i]]));
        }
    }

    /// <summary>Where the grid ends, far outside of the sea, outlines only close up.</summary>
    static bool AtEdge(ClearanceGrid ground, Vector2 point) =>
        point.X - ground.Left < 2 * ClearanceGrid.Cell || point.Y - ground.Bottom < 2 * ClearanceGrid.Cell
        || ground.X(ground.Columns - 1) - point.X < 2 * ClearanceGrid.Cell;

    /// <summary>Straight into the ground, at most to the middle of thin rocks.</summary>
    static Vector2 Inner(ClearanceGrid ground, Vector2 point)
    {
        var inward = -ground.Outward(point.X, point.Y);
        // Shrinks until the clearance inside is at least 0.6 of the depth, or the thinnest skin is
        // reached. With exact distances, a rock 4 units thick stops at 2.4, where 1.6 units remain
        // and 1.44 are needed.
        var depth = Skin;
        while (depth > ThinnestSkin && -ground.At(point.X + inward.X * depth, point.Y + inward.Y * depth) < depth * 0.6f) depth -= 0.4f;
        return point + inward * depth;
    }

    static void AddCore(List<Vector3[]> blocks, ClearanceGrid ground)
    {
        var columns = (int)((ground.Columns - 1) * ClearanceGrid.Cell / Core);
        var rows = (int)((ground.Rows - 1) * ClearanceGrid.Cell / Core);
        // True for ground that no box has taken yet. Half a cell's diagonal is 2.83, so a centre
        // deeper than 2.84 keeps the corners in the ground too.
        var free = new bool[columns * rows];
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
                free[row * columns + column] = ground.At(ground.Left + (column + 0.5f) * Core, ground.Bottom + (row + 0.5f) * Core) < -Core * 0.71f;

        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                if (!free[row * columns + column]) continue;
                // Grows right first, then up while whole rows of that width are free: 3 cells with
                // 2 above them become two boxes.
                int wide = 1, high = 1;
                while (column + wide < columns && free[row * columns + column + wide]) wide++;
                while (row + high < rows && !free.AsSpan((row + high) * columns + column, wide).Contains(false)) high++;
                // Without this, later turns would cover the same cells again.
                for (var taken = 0; taken < high; taken++) free.AsSpan((row + taken) * columns + column, wide).Clear();
                Vector2 low = new(ground.Left + column * Core, ground.Bottom + row * Core), size = new(wide * Core, high * Core);
                blocks.Add(Thick([low, low + new Vector2(0, size.Y), low + size, low + new Vector2(size.X, 0)]));
            }
    }

    /// <summary>
    /// The corners at the front come first, then those at the back in the same order, so a triangle
    /// gives 6 points.
    /// </summary>
    static Vector3[] Thick(ReadOnlySpan<Vector2> corners)
    {
        var points = new Vector3[corners.Length * 2];
        for (var i = 0; i < corners.Length; i++)
        {
            points[i] = new Vector3(corners[i], -HalfDepth);
            points[i + corners.Length] = new Vector3(corners[i], HalfDepth);
        }
        return points;
    }
}
