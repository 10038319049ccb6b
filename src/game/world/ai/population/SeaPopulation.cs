namespace Brinefang;

/// <summary>
/// Fills a sea with spawners: evenly over its water, each with a dweller of its place that has room there.
/// </summary>
public sealed class SeaPopulation : ISceneBuilder
{
    /// <summary>Dwellers of the floor, and of the surface, find it so far from the point that was drawn for them.</summary>
    const float Reach = 15;

    /// <summary>Depth of those that live at the surface.</summary>
    const float SurfaceDepth = 3;

    /// <summary>People are put down from so high; they find their feet themselves.</summary>
    const float DropHeight = 1.5f;

    /// <summary>Units around each point where a shark can begin: whoever hurts has its home farther away.</summary>
    const float Peace = 21;

    /// <summary>Points tried for each stretch of the surface.</summary>
    const int Tries = 6;

    /// <summary>Points tried in each of its places for who was left out.</summary>
    const int LateTries = 200;

    public SeaLife life = new();
    public SeaPlan plan = new();
    public AreaTransitionManager.Area area = AreaTransitionManager.Area.MainMap;

    /// <summary>Of what the places ask for; weaker devices get less.</summary>
    public float share = 1;

    SeaMap map = null!;
    Random dice = null!;
    readonly List<(Vector2 Home, Dweller Kind)> loners = [];
    readonly HashSet<string> found = [];

    public void Build(SceneObject scene)
    {
        map = plan.Map;
        dice = new Random(life.seed);
        foreach (var place in map.Places)
            if (life.places.TryGetValue(place.name, out var here)) Settle(scene, place, here);
        Settle(scene, map.Places[^1], life.far, far: true);
        foreach (var place in map.Places)
            if (life.surface.TryGetValue(place.name, out var above)) SettleSurface(scene, place, above);
        foreach (var (name, dweller) in life.dwellers)
            if (!found.Contains(name) && LoneliestPoint(name, dweller) is { } point) AddSpawner(scene, name, point, 0);
        if (life.wanderers.Count == 0) return;
        var wanderers = new SceneObject("Wanderers", scene).Add<Wanderers>();
        (wanderers.m_life, wanderers.m_plan, wanderers.m_area) = (life, plan, area);
    }

    /// <summary>From left to right, with somebody in each stretch.</summary>
    void SettleSurface(SceneObject scene, SeaPlace place, PlaceLife here)
    {
        var stretch = here.each / share;
        var settled = here.life.ToDictionary(kind => kind.Key, _ => 0);
        for (var x = MathF.Max(place.left, map.Plan.left); x < place.right; x += stretch)
            for (var tries = 0; tries < Tries; tries++)
            {
                var at = new Vector2(x + stretch * dice.NextSingle(), 0);
                if (map.PlaceAt(at.X, 0) != place || MostOverdue(here, settled, at) is not { } name) continue;
                settled[name]++;
                AddSpawner(scene, name, at, 0);
                break;
            }
    }

    /// <summary>Draws a point in each cell. Those in the ground are dropped, so that water alone counts.</summary>
    void Settle(SceneObject scene, SeaPlace place, PlaceLife here, bool far = false)
    {
        var cell = MathF.Sqrt(here.each / share);
        var settled = here.life.ToDictionary(kind => kind.Key, _ => 0);
        for (var y = place.bottom; y < MathF.Min(place.top, 0); y += cell)
            for (var x = place.left; x < place.right; x += cell)
            {
                var at = new Vector2(x + cell * dice.NextSingle(), y + cell * dice.NextSingle());
                if (at.Y > 0 || map.IsSolid(at.X, at.Y) || (!far && map.PlaceAt(at.X, at.Y) != place)) continue;
                if (MostOverdue(here, settled, at) is not { } name) continue;
                settled[name]++;
                AddSpawner(scene, name, at, far ? Maths.Lerp(life.distance.X, life.distance.Y, dice.NextSingle()) : 0);
            }
    }

    /// <summary>Where those that keep apart left it no room: the point of its places that is farthest from them.</summary>
    Vector2? LoneliestPoint(string name, Dweller dweller)
    {
        Vector2? loneliest = null;
        var farthest = 0f;
        foreach (var place in map.Places)
        {
            if (!(dweller.IsAbove ? life.surface : life.places).TryGetValue(place.name, out var here) || !here.life.ContainsKey(name)) continue;
            for (var tries = 0; tries < LateTries; tries++)
            {
                var height = dweller.IsAbove ? 0 : Maths.Lerp(place.bottom, MathF.Min(place.top, 0), dice.NextSingle());
                var at = new Vector2(Maths.Lerp(place.left, place.right, dice.NextSingle()), height);
                if (map.PlaceAt(at.X, at.Y) != place || !Fits(dweller, at, out var home) || (dweller.IsDangerous && IsNearStart(home))) continue;
                var apart = loners.Where(one => one.Kind.IsAbove == dweller.IsAbove).Min(one => (float?)Vector2.Distance(home, one.Home)) ?? float.MaxValue;
                if (apart > farthest) (loneliest, farthest) = (at, apart);
            }
        }
        return loneliest;
    }

    /// <summary>Of those that could live at this point, the one that is rarest for how common it should be.</summary>
    string? MostOverdue(PlaceLife here, Dictionary<string, int> settled, Vector2 at)
    {
        string? most = null;
        var longest = 0f;
        foreach (var (name, common) in here.life)
        {
            var dweller = life.dwellers[name];
            if (!FindsRoom(dweller, at, out var home)) continue;
            var wait = common / (settled[name] + dice.NextSingle());
            if (wait > longest && !(dweller.IsDangerous && IsNearStart(home))) (most, longest) = (name, wait);
        }
        return most;
    }

    bool IsNearStart(Vector2 home)
    {
        foreach (var place in map.Places)
            if (Vector2.Distance(place.start, home) < Peace) return true;
        return false;
    }

    bool FindsRoom(Dweller dweller, Vector2 at, out Vector2 home) => Fits(dweller, at, out home) && IsAlone(dweller, home);

    bool Fits(Dweller dweller, Vector2 at, out Vector2 home)
    {
        home = dweller.lives switch
        {
            LivesIn.Floor => at with { Y = map.FloorBelow(at.X, at.Y) + dweller.room },
            LivesIn.Shore => at with { Y = map.FloorBelow(at.X, map.Plan.top) + DropHeight },
            LivesIn.Surface => at with { Y = -SurfaceDepth },
            LivesIn.Sky => at with { Y = Maths.Lerp(dweller.depth.X, dweller.depth.Y, 0.5f) },
            _ => at,
        };
        return dweller.lives switch
        {
            LivesIn.Floor => IsWithin(dweller.depth, -home.Y) && MathF.Abs(at.Y - home.Y) < Reach &&
                IsGentle(dweller, home.X, home.Y - dweller.room) && HasHeadroom(dweller, home),
            LivesIn.Shore => IsWithin(dweller.depth, DropHeight - home.Y) && IsGentle(dweller, home.X, home.Y - DropHeight),
            LivesIn.Afloat or LivesIn.Sky => IsFreeAcross(home.X, dweller),
            _ => IsWithin(dweller.depth, -home.Y) && MathF.Abs(at.Y - home.Y) < Reach && map.IsFreeWater(home.X, home.Y, dweller.room),
        };
    }

    bool HasHeadroom(Dweller dweller, Vector2 home) =>
        dweller.headroom <= 0 || map.IsFreeWater(home.X, home.Y + dweller.headroom, dweller.headroom * 0.7f);

    static bool IsWithin(Vector2 range, float value) => value >= range.X && value <= range.Y;

    /// <summary>Deep enough along all the way that it goes.</summary>
    bool IsFreeAcross(float x, Dweller dweller)
    {
        for (var aside = -dweller.roams.X; aside <= dweller.roams.X; aside += MathF.Max(dweller.roams.X / 4, 1))
            if (map.Clearance(x + aside, 0) < dweller.room) return false;
        return true;
    }

    bool IsGentle(Dweller dweller, float x, float y)
    {
        if (dweller.steepest >= 90) return true;
        return IsGentleWithin(0.5f) && IsGentleWithin(1);

        bool IsGentleWithin(float aside)
        {
            var (left, right) = (map.FloorBelow(x - aside, y + 2), map.FloorBelow(x + aside, y + 2));
            return MathF.Abs(right - left) <= 2 * aside * MathF.Tan(dweller.steepest * Maths.Radians);
        }
    }

    bool IsAlone(Dweller dweller, Vector2 home)
    {
        if (dweller.apart > 0)
            foreach (var (other, kind) in loners)
                if (kind.IsAbove == dweller.IsAbove && Vector2.Distance(home, other) < MathF.Min(kind.apart, dweller.apart)) return false;
        return true;
    }

    void AddSpawner(SceneObject scene, string name, Vector2 at, float behind)
    {
        var dweller = life.dwellers[name];
        Fits(dweller, at, out var home);
        found.Add(name);
        if (dweller.apart > 0) loners.Add((home, dweller));
        var label = $"{name} {scene.Children.Count + 1}";
        if (dweller.spawner) dweller.spawner.Instantiate(scene, before: Settle);
        else Settle(new SceneObject("", scene));

        void Settle(SceneObject place)
        {
            (place.Name, place.Layer) = (label, GameLogic.layerIndexSpawner);
            place.Transform.LocalPosition = new Vector3(home, behind);
            dweller.SettleAt(place, map, area);
        }
    }
}
