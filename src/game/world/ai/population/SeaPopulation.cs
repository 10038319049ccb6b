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

    /// <summary>Distance that creatures keep from the ground.</summary>
    const float Margin = 1;

    public SeaLife life = new();
    public SeaPlan plan = new();
    public AreaTransitionManager.Area area = AreaTransitionManager.Area.MainMap;

    /// <summary>Of what the places ask for; weaker devices get less.</summary>
    public float share = 1;

    SeaMap map = null!;
    Random dice = null!;
    readonly List<Vector2> loners = [];

    public void Build(SceneObject scene)
    {
        map = plan.Map;
        dice = new Random(life.seed);
        foreach (var place in map.Places)
            if (life.places.TryGetValue(place.name, out var here)) Settle(scene, place, here);
        Settle(scene, map.Places[^1], life.far, far: true);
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

    /// <summary>Of those that could live at this point, the one that is rarest for how common it should be.</summary>
    string? MostOverdue(PlaceLife here, Dictionary<string, int> settled, Vector2 at)
    {
        string? most = null;
        var longest = 0f;
        foreach (var (name, common) in here.life)
        {
            if (!FindsRoom(life.dwellers[name], at, out _)) continue;
            var wait = common / (settled[name] + dice.NextSingle());
            if (wait > longest) (most, longest) = (name, wait);
        }
        return most;
    }

    bool FindsRoom(Dweller dweller, Vector2 at, out Vector2 home)
    {
        home = dweller.lives switch
        {
            LivesIn.Floor => at with { Y = map.FloorBelow(at.X, at.Y) + dweller.room },
            LivesIn.Surface => at with { Y = -SurfaceDepth },
            _ => at,
        };
        return -home.Y >= dweller.depth.X && -home.Y <= dweller.depth.Y && MathF.Abs(at.Y - home.Y) < Reach &&
            (dweller.lives == LivesIn.Floor || map.IsFreeWater(home.X, home.Y, dweller.room)) && IsAlone(dweller, home);
    }

    bool IsAlone(Dweller dweller, Vector2 home)
    {
        if (dweller.apart > 0)
            foreach (var other in loners)
                if (Vector2.Distance(home, other) < dweller.apart) return false;
        return true;
    }

    void AddSpawner(SceneObject scene, string name, Vector2 at, float behind)
    {
        var dweller = life.dwellers[name];
        FindsRoom(dweller, at, out var home);
        if (dweller.apart > 0) loners.Add(home);
        var place = new SceneObject($"{name} {scene.Children.Count + 1}", scene) { Layer = GameLogic.layerIndexSpawner };
        place.Transform.LocalPosition = new Vector3(home, behind);
        var room = MathF.Min(map.Clearance(home.X, home.Y), -home.Y) - Margin;

        var spawner = dweller.shoal.X > 0 ? AddShoal(place, dweller, room) : place.Add<Spawner>();
        spawner.m_area = area;
        spawner.m_spawnObject = dweller.creature;
        (spawner.m_minSpawn, spawner.m_maxSpawn) = (dweller.least, dweller.most);
        (spawner.m_scaleMin, spawner.m_scaleMax) = (dweller.scale.X, dweller.scale.Y);
        var scatter = dweller.lives == LivesIn.Floor ? 0 : Math.Clamp(room / 2, 0, 4);
        spawner.m_randomSpawnRadius = scatter;
        spawner.m_baseRespawnTime = dweller.returns;
        spawner.m_randomSpawnPercent = dweller.chance;
        spawner.m_minSharkType = dweller.forSharksFrom;
        spawner.m_eventPointsCheckLower = true;   // in runs of events, too
        if (dweller.shoal.X > 0 || dweller.lives == LivesIn.Floor) return;

        var ranges = place.Add<AIGenericFishData>();
        (ranges.m_moveRangeX, ranges.m_moveRangeY) = (MathF.Min(dweller.roams.X, room - scatter), MathF.Min(dweller.roams.Y, room - scatter));
    }

    /// <summary>Smaller where there is less room.</summary>
    static ShoalSpawner AddShoal(SceneObject place, Dweller dweller, float room)
    {
        var whole = dweller.shoal + dweller.roams;
        var share = Math.Clamp(room / MathF.Max(whole.X, whole.Y), 0.2f, 1);
        var shoal = place.Add<Shoal>();
        (shoal.m_shoalRadiusX, shoal.m_shoalRadiusY) = (dweller.shoal.X * share, dweller.shoal.Y * share);
        (shoal.m_centreMoveRangeX, shoal.m_centreMoveRangeY) = (dweller.roams.X * share, dweller.roams.Y * share);
        (shoal.m_centreMoveSpeedX, shoal.m_centreMoveSpeedY) = (2.5f, 1.6f);
        (shoal.m_evadeRadiusX, shoal.m_evadeRadiusY) = (7, 5);
        var spawner = place.Add<ShoalSpawner>();
        spawner.m_shoal = shoal;
        return spawner;
    }
}
