/*
 * Checks how the main map is populated, from the spawners as they stand in the scene; no frame is
 * stepped. The constructor loads the scene and gathers the spawners into one list, and the tests
 * compare that list with the sea map: density, food, variety, danger, gaps and footing. A failure
 * therefore points at the placing of spawners or at the map, and not at behaviour in play.
 */
namespace Brinefang.Tests;

public sealed class SeaPopulationTests : RunTest
{
    readonly SeaMap map = SeaMap.Load();
    readonly List<Spawner> all;

    public SeaPopulationTests()
    {
        Scenes.Load("Master_spawn_high", beside: true);
        // Inactive spawners count too. The filter keeps those whose object exists and has an
        // Edible, which is what lets the helpers below use both without a check for null.
        all = Scenes.FindAllByType<Spawner>(inactiveToo: true).FindAll(static one => one.Transform.Position.Z == 0 &&
            one.m_area == AreaTransitionManager.Area.MainMap && one.m_spawnObject is var creature && creature && creature.Get<Edible>());
    }

    static Edible Prey(Spawner spawner) => spawner.m_spawnObject!.Get<Edible>()!;
    static bool IsFood(Spawner spawner) => Prey(spawner).m_minSharkType == SharkType.reef;
    static Vector2 Place(Component one) => new(one.Transform.Position.X, one.Transform.Position.Y);

    /// <summary>
    /// Samples the map on a grid, from the left and bottom edges up to but not including the
    /// surface. Each point stands for a square of side `each`.
    /// </summary>
    IEnumerable<Vector2> Water(float each)
    {
        for (var x = map.Plan.left; x < map.Plan.right; x += each)
            for (var y = map.Plan.bottom; y < 0; y += each)
                if (map.IsFreeWater(x, y, 2)) yield return new Vector2(x, y);
    }

    [Fact]
    public void Small_sharks_find_food_everywhere()
    {
        // A point of the 5 grid stands for 25 square units, so this is the area for each spawner
        // under water: 1000 points and 125 spawners would give 200.
        Assert.InRange(Water(5).Count() * 25f / all.Count(static one => one.Transform.Position.Y < 0), 140, 300);
        var food = all.Where(IsFood).Select(Place).ToList();
        // Each point is measured against all food, hence the coarser grid. Min throws if there is
        // no food at all.
        var hungry = Water(15).Where(at => food.Min(one => Vector2.Distance(one, at)) > 45).ToList();
        Assert.True(hungry.Count == 0, $"No food around {string.Join(" ", hungry)}");
    }

    [Fact]
    public void Each_place_has_its_own_life()
    {
        // Sorting the distinct names makes equal sets give equal strings below. Places may share
        // some kinds, but not the whole list.
        var kinds = map.Places.Select(place => all.Where(one => map.PlaceAt(Place(one).X, Place(one).Y) == place)
            .Select(one => one.m_spawnObject!.Name).Distinct().Order().ToList()).ToList();
        Assert.All(kinds, here => Assert.True(here.Count >= 3));
        Assert.Equal(kinds.Count, kinds.Select(here => string.Join(" ", here)).Distinct().Count());
    }

    [Fact]
    public void Whoever_lives_in_a_place_is_found_somewhere()
    {
        var life = Content.Load<SeaLife>("sea/life")!;
        // Copies in a scene can carry a suffix after a space, so the first word is compared: "PF_A
        // (2)" counts as "PF_A".
        var homes = Scenes.All().Select(static one => one.Name.Split(' ')[0]).ToHashSet();
        Assert.All(life.places.Concat(life.surface).SelectMany(static place => place.Value.life.Keys), name => Assert.Contains(name, homes));
    }

    [Fact]
    public void Danger_grows_with_the_depth()
    {
        // The bands include their upper edge but not their lower one, so a depth of 60 falls into
        // the second. Harmless creatures count as 0, so the average rises with the share of
        // attackers as well as with their damage.
        var danger = new[] { (0, 60), (60, 160), (160, 400) }.Select(depth => all
            .Where(one => -Place(one).Y >= depth.Item1 && -Place(one).Y < depth.Item2)
            .Average(one => one.m_spawnObject!.Get<AIGenericFish>() is { } fish && fish.IsEnemyAttacker() ? fish.m_playerAttackDamage : 0)).ToList();
        Assert.Equal(danger.Order(), danger);
        Assert.True(danger[2] > 2 * danger[0]);
    }

    /// <summary>
    /// Within 15 units, spawners below tiger may hold neither prey too big for a reef shark nor an
    /// attacker. The limit is the spawner's own; IsFood reads the one of its prey.
    /// </summary>
    [Theory]
    [InlineData(-4, -30)]   // a run begins
    [InlineData(0, -22)]    // gates of other worlds lead here
    public void Nobody_is_hurt_where_a_run_begins(float x, float y) => Assert.DoesNotContain(all, one =>
        one.m_minSharkType < SharkType.tiger && Vector2.Distance(Place(one), new Vector2(x, y)) < 15 &&
        (!IsFood(one) || one.m_spawnObject!.Get<AI>() is { } mind && mind.IsEnemyAttacker()));

    [Fact]
    public void People_are_never_far()
    {
        var last = map.Plan.left;
        // The map's edges count as ends of a gap, and the order matters: neighbours at 100 and 260
        // would be 160 apart and fail.
        foreach (var x in all.Where(static one => one.Transform.Position.Y >= 0).Select(static one => one.Transform.Position.X).Order().Append(map.Plan.right))
        {
            Assert.True(x - last < 150, $"Nobody from {last:0} to {x:0}");
            last = x;
        }
    }

    [Fact]
    public void Crabs_start_where_they_can_walk()
    {
        foreach (var one in all.Where(static one => one.m_spawnObject!.Get<AICrab>() && one.Get<SpawnerOnBreakableWall>() is null))
        {
            var at = Place(one);
            // The floor is probed half a unit to either side, from 1 above the spawner. A
            // difference of 0.5 over that width of 1 is the steepest allowed.
            var (left, right) = (map.FloorBelow(at.X - 0.5f, at.Y + 1), map.FloorBelow(at.X + 0.5f, at.Y + 1));
            Assert.True(MathF.Abs(right - left) <= 0.5f, one.Name + at);
        }
    }

    [Fact]
    public void Nobody_lives_in_the_rock()
    {
        foreach (var one in all)
        {
            var (at, range) = (Place(one), one.Get<AIGenericFishData>());
            if (!range) continue;
            // Walks the rim of the creature's range, an ellipse, in 16 points.
            for (var angle = 0f; angle < MathF.Tau; angle += 0.4f)
                Assert.False(map.IsSolid(at.X + range.m_moveRangeX * MathF.Cos(angle), at.Y + range.m_moveRangeY * MathF.Sin(angle)), one.Name);
        }
    }
}
