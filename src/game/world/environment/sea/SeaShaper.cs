namespace Brinefang;

/// <summary>Makes the ground of a sea from its plan: profile, rocks, hollows, roughness, and no place too narrow.</summary>
public sealed class SeaShaper
{
    /// <summary>Half of the narrowest passage, in units: the largest sharks get through everywhere.</summary>
    public const float Passage = 6;

    const float Nook = 2.5f;         // how far ground may be hollow beyond where such a shark gets
    const float Blend = 5;           // units over which shapes melt into each other
    const float Margin = 40;         // ground beyond the outer limits
    const float SkyHeight = 70;      // no ground reaches higher

    readonly SeaPlan plan;
    readonly SeaNoise noise;

    SeaShaper(SeaPlan plan)
    {
        this.plan = plan;
        noise = new SeaNoise(plan.seed);
    }

    /// <summary>The ground of the play plane, and the same without its caves for what stands behind them.</summary>
    public static (ClearanceGrid Ground, ClearanceGrid Backdrop) Shape(SeaPlan plan)
    {
        var shaper = new SeaShaper(plan);
        var ground = shaper.NewGrid();
        shaper.Raise(ground);
        var backdrop = shaper.NewGrid();
        CopyTo(backdrop, ground);
        Add(ground, plan.rocks.FindAll(rock => !rock.behind));
        Add(backdrop, plan.rocks);

        Hollow(ground, plan.hollows);
        Hollow(backdrop, plan.hollows.FindAll(hollow => hollow.through));
        shaper.Roughen(ground);
        ground.Measure();
        shaper.Widen(ground);
        backdrop.Measure();
        return (ground, backdrop);
    }

    ClearanceGrid NewGrid() => new(plan.left - Margin, plan.bottom - Margin, plan.right + Margin, SkyHeight);

    static void CopyTo(ClearanceGrid to, ClearanceGrid from)
    {
        for (var row = 0; row < from.Rows; row++)
            for (var column = 0; column < from.Columns; column++) to[column, row] = from[column, row];
    }

    void Raise(ClearanceGrid ground)
    {
        var heights = new float[ground.Columns];
        for (var column = 0; column < ground.Columns; column++) heights[column] = plan.floor.At(ground.X(column));
        Parallel.For(0, ground.Rows, row =>
        {
            for (var column = 0; column < ground.Columns; column++)
            {
                var slope = (heights[Math.Min(column + 1, heights.Length - 1)] - heights[Math.Max(column - 1, 0)]) / (2 * ClearanceGrid.Cell);
                ground[column, row] = (ground.Y(row) - heights[column]) / MathF.Sqrt(1 + slope * slope);
            }
        });
    }

    static void Add(ClearanceGrid ground, List<SeaShape> rocks)
    {
        foreach (var rock in rocks)
            Visit(ground, rock, (column, row, distance) => ground[column, row] = Melt(ground[column, row], distance));
    }

    static void Hollow(ClearanceGrid ground, List<SeaShape> hollows)
    {
        foreach (var hollow in hollows)
            Visit(ground, hollow, (column, row, distance) => ground[column, row] = -Melt(-ground[column, row], distance));
    }

    /// <summary>Large and small bumps on floors, walls and ceilings alike; fine ones only where they don't close passages.</summary>
    void Roughen(ClearanceGrid ground) => Parallel.For(0, ground.Rows, row =>
    {
        for (var column = 0; column < ground.Columns; column++)
        {
            if (MathF.Abs(ground[column, row]) > 12) continue;
            float x = ground.X(column), y = ground.Y(row);
            var shallow = Math.Clamp((y + 30) / 25, 0, 1);   // sandy beaches are smoother than rock in the deep
            var rough = noise.Layers(x / 31, y / 26, 2) * 2.6f + noise.At(x / 8.5f, y / 7) * 0.8f;
            ground[column, row] += rough * (1 - 0.8f * shallow);
        }
    });

    /// <summary>Fills what a large shark can't reach or would be caught in: closed bubbles, cracks, dead ends.</summary>
    void Widen(ClearanceGrid ground)
    {
        var reach = NewGrid();
        var open = Reached(ground);
        for (var row = 0; row < ground.Rows; row++)
            for (var column = 0; column < ground.Columns; column++)
            {
                var room = ground[column, row] - Passage;
                reach[column, row] = open[row * ground.Columns + column] || room < 0 ? -room : 1;
            }
        reach.Measure();
        for (var row = 0; row < ground.Rows; row++)
            for (var column = 0; column < ground.Columns; column++)
                ground[column, row] = MathF.Min(ground[column, row], Passage + Nook - reach[column, row]);
        ground.Measure();
    }

    /// <summary>Where the middle of a large shark can swim to from the open sea, or from where it begins in a place.</summary>
    bool[] Reached(ClearanceGrid ground)
    {
        var reached = new bool[ground.Columns * ground.Rows];
        var next = new Stack<(int Column, int Row)>();
        for (var column = 0; column < ground.Columns; column++) Visit(column, ground.Rows - 1);
        foreach (var place in plan.places)
            Visit((int)((place.start.X - ground.Left) / ClearanceGrid.Cell), (int)((place.start.Y - ground.Bottom) / ClearanceGrid.Cell));
        while (next.TryPop(out var at))
        {
            Visit(at.Column - 1, at.Row);
            Visit(at.Column + 1, at.Row);
            Visit(at.Column, at.Row - 1);
            Visit(at.Column, at.Row + 1);
        }
        return reached;

        void Visit(int column, int row)
        {
            if (column < 0 || row < 0 || column >= ground.Columns || row >= ground.Rows) return;
            ref var seen = ref reached[row * ground.Columns + column];
            if (seen || ground[column, row] < Passage) return;
            seen = true;
            next.Push((column, row));
        }
    }

    /// <summary>Every grid point near a shape, with its distance from the shape's edge (negative inside).</summary>
    static void Visit(ClearanceGrid grid, SeaShape shape, Action<int, int, float> visit)
    {
        const float Near = 20;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var disc in shape.chain)
        {
            low = Vector2.Min(low, new Vector2(disc.X - disc.Z - Near, disc.Y - disc.Z - Near));
            high = Vector2.Max(high, new Vector2(disc.X + disc.Z + Near, disc.Y + disc.Z + Near));
        }
        var firstColumn = Math.Max(0, (int)((low.X - grid.Left) / ClearanceGrid.Cell));
        var lastColumn = Math.Min(grid.Columns - 1, (int)((high.X - grid.Left) / ClearanceGrid.Cell) + 1);
        var firstRow = Math.Max(0, (int)((low.Y - grid.Bottom) / ClearanceGrid.Cell));
        var lastRow = Math.Min(grid.Rows - 1, (int)((high.Y - grid.Bottom) / ClearanceGrid.Cell) + 1);
        Parallel.For(firstRow, lastRow + 1, row =>
        {
            for (var column = firstColumn; column <= lastColumn; column++)
                visit(column, row, Distance(shape.chain, new Vector2(grid.X(column), grid.Y(row))));
        });
    }

    static float Distance(List<Vector3> chain, Vector2 point)
    {
        var nearest = float.MaxValue;
        for (var i = 0; i < chain.Count; i++)
        {
            var a = chain[i];
            var b = chain[Math.Min(i + 1, chain.Count - 1)];
            Vector2 from = new(a.X, a.Y), way = new(b.X - a.X, b.Y - a.Y);
            var length = way.LengthSquared();
            var t = length == 0 ? 0 : Math.Clamp(Vector2.Dot(point - from, way) / length, 0, 1);
            nearest = MathF.Min(nearest, Vector2.Distance(point, from + way * t) - Maths.Lerp(a.Z, b.Z, t));
        }
        return nearest;
    }

    /// <summary>The lower of two distances with a soft seam.</summary>
    static float Melt(float a, float b)
    {
        var overlap = MathF.Max(Blend - MathF.Abs(a - b), 0) / Blend;
        return MathF.Min(a, b) - overlap * overlap * Blend / 4;
    }
}
