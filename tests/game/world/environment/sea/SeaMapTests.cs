/*
 * Checks the planned sea as pure geometry, without loading a scene: its passages, its towers, its
 * solid blocks and the answers it gives about single points. Flood spreads over the clearance grid
 * from the reef and tells where a large shark can go, with Column and Row turning positions into
 * cells. The block test cuts each block down to a flat polygon with Flat and then asks Contains
 * and Depth about it.
 */
namespace Brinefang.Tests;

/// <summary>The main sea as `content/sea/places.json` plans it.</summary>
public sealed class SeaMapTests : EngineTest
{
    /// <summary>
    /// The test framework makes a new instance of the class for every test; a static map is loaded
    /// once for all of them.
    /// </summary>
    static readonly Lazy<SeaMap> shared = new(SeaMap.Load);   // never changes
    readonly SeaMap map = shared.Value;

    [Fact]
    public void The_same_plan_gives_the_same_sea()
    {
        var again = SeaMap.Load();
        Assert.Equal(map.Outlines.Count, again.Outlines.Count);
        for (var i = 0; i < map.Outlines.Count; i++) Assert.Equal(map.Outlines[i], again.Outlines[i]);
    }

    [Fact]
    public void A_large_shark_gets_everywhere_and_nowhere_out()
    {
        var grid = map.Ground;
        var reached = Flood(map.Place("reef")!.start, SeaShaper.Passage);
        // Collects the names of the places not reached, so that a failure lists them all.
        Assert.Empty(map.Places.Where(place => !reached[Column(place.start.X), Row(place.start.Y)]).Select(place => place.name));

        for (var row = 0; row < grid.Rows; row++)
            for (var column = 0; column < grid.Columns; column++)
            {
                float x = grid.X(column), y = grid.Y(row);
                // What remains is water wide enough for a large shark. Each such cell must have
                // been reached, so there are no closed pockets, and must lie within the plan, so
                // there is no way out.
                if (y > 0 || map.Clearance(x, y) < SeaShaper.Passage) continue;
                Assert.True(reached[column, row], $"Closed water at {x}, {y}");
                Assert.InRange(x, map.Plan.left, map.Plan.right);
                Assert.InRange(y, map.Plan.bottom, 0);
            }
    }

    [Fact]
    public void Open_water_has_something_large_in_every_view()
    {
        const float widest = 70;   // what a small shark's player sees of the water behind it
        var towers = FarGround.Build(map).Where(static mesh => mesh.Name.StartsWith("pinnacle", StringComparison.Ordinal))
            .Select(static mesh => mesh.Bounds).OrderBy(static at => at.Min.X).ToList();
        Assert.All(towers, static at => Assert.InRange(at.Max.Y, -400, 0));
        var open = map.Place("blue")!.start.X;
        // For every x the window from x - 35 to x + 35 must overlap a tower whose top is above
        // -40. Steps of 10 are much smaller than the window, so neighbouring views overlap.
        for (var x = open - 100; x < open + 60; x += 10)
            Assert.Contains(towers, at => at.Max.X > x - widest / 2 && at.Min.X < x + widest / 2 && at.Max.Y > -40);
    }

    /// <summary>
    /// The inverse of the grid's X, rounded to the nearest column. It does not check the range, so
    /// the point has to lie on the grid.
    /// </summary>
    int Column(float x) => (int)MathF.Round((x - map.Ground.Left) / ClearanceGrid.Cell);
    int Row(float y) => (int)MathF.Round((y - map.Ground.Bottom) / ClearanceGrid.Cell);

    /// <summary>Where a disc gets from one point without its middle leaving the water.</summary>
    bool[,] Flood(Vector2 from, float radius)
    {
        var seen = new bool[map.Ground.Columns, map.Ground.Rows];
        var next = new Queue<(int Column, int Row)>([(Column(from.X), Row(from.Y))]);
        while (next.TryDequeue(out var at))
        {
            var (column, row) = at;
            // The order matters: seen is indexed last, after height and clearance have stopped the
            // flood. It relies on the clearance falling below the radius before the edge of the
            // grid. A cell can be queued several times and is sorted out here.
            if (map.Ground.Y(row) > 0 || map.Clearance(map.Ground.X(column), map.Ground.Y(row)) < radius || seen[column, row]) continue;
            seen[column, row] = true;
            // No diagonal steps, so the flood cannot slip between two cells that touch only at a
            // corner.
            foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(1, 0), (-1, 0), (0, 1), (0, -1)]) next.Enqueue((column + x, row + y));
        }
        return seen;
    }

    [Fact]
    public void Blocks_fill_the_ground_up_to_its_outline()
    {
        var blocks = GroundBlocks.Build(map.Ground, map.Outlines);
        foreach (var outline in map.Outlines)
            for (var i = 0; i < outline.Length; i += 5)
            {
                // Tests the middle of every fifth side; the remainder joins the last corner to the
                // first.
                Vector2 a = outline[i], b = outline[(i + 1) % outline.Length], middle = (a + b) / 2;
                // Sides beyond the plan's left, right or bottom border are left out; no shark gets
                // there.
                if (middle.X < map.Plan.left || middle.X > map.Plan.right || middle.Y < map.Plan.bottom) continue;
                var outward = map.Ground.Outward(middle.X, middle.Y);
                // Outward points from the ground to the water, so 0.2 units against it must be
                // filled and 0.2 units along it must be free. This bounds the error of the blocks
                // on both sides.
                Assert.True(Filled(middle - outward * 0.2f), $"A hole at {middle}");
                Assert.False(Filled(middle + outward * 0.2f), $"Invisible ground at {middle}");
            }
        foreach (var block in blocks) Assert.True(Depth(Flat(block)) >= 1, $"A block is {Depth(Flat(block))} thick: {string.Join(" ", Flat(block))}");

        bool Filled(Vector2 point) => blocks.Exists(block => Contains(Flat(block), point));
    }

    /// <summary>
    /// The first half of a block's corners is one face and already gives its outline in x and y:
    /// eight corners become four.
    /// </summary>
    static Vector2[] Flat(Vector3[] block) => block.Take(block.Length / 2).Select(corner => new Vector2(corner.X, corner.Y)).ToArray();

    static bool Contains(Vector2[] corners, Vector2 point)
    {
        // The point is inside if it lies on the same side of all edges. Either direction of
        // turning is accepted and points on an edge count as inside, but the block has to be
        // convex.
        var sides = corners.Select((corner, i) => Cross(corners[(i + 1) % corners.Length] - corner, point - corner)).ToArray();
        return sides.All(side => side <= 0) || sides.All(side => side >= 0);
    }

    /// <summary>How far a block reaches into the ground from its first side, which is the outline's.</summary>
    static float Depth(Vector2[] corners)
    {
        // With a side of length 1 the cross product is the distance from its line. For the corners
        // (0, 0), (2, 0), (2, 3), (0, 3) the depth is 3.
        var side = Vector2.Normalize(corners[1] - corners[0]);
        return corners.Max(corner => MathF.Abs(Cross(side, corner - corners[0])));
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    [Theory]
    [InlineData("reef", 0, -33)]
    [InlineData("trench", 640, -360)]
    [InlineData("grotto", -206, -44)]
    [InlineData("blue", 330, -60)]
    public void Tells_where_the_ground_is(string place, float x, float y)
    {
        Assert.Equal(place, map.PlaceAt(x, y).name);
        Assert.True(map.IsFreeWater(x, y, 3));
        var floor = map.FloorBelow(x, y);
        // The point has 3 units of free water around it, so the floor must be at least that far
        // below.
        Assert.InRange(floor, map.Plan.bottom, y - 3);
        Assert.True(map.IsSolid(x, floor - 0.5f));
        Assert.False(map.IsSolid(x, floor + 0.5f));
    }
}
