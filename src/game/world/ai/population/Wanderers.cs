namespace Brinefang;

/// <summary>
/// No picture of the sea is empty: where the shark is about to see nobody, some of the creatures that wander come from out
/// of view and cross its way.
/// </summary>
public sealed class Wanderers : Component
{
    const int LookEvery = 10;        // frames
    const int Company = 3;           // creatures in the picture are enough
    const int MostAtOnce = 3;        // groups on their way
    const float Arrival = 1.2f;      // seconds until they should be in view
    const float Foresight = 1.2f;    // seconds that it looks ahead
    const float Rest = 1;            // units of that: nobody swims into the mouth of one that waits
    const float OutOfView = 3;       // units beyond the edge of the picture where they appear
    const float Scatter = 2;         // units around that point
    const float Speed = 2.2f;        // units a second, of a group as a whole
    const float Patience = 2.5f;     // seconds that a group stays out of view
    const int MostInGroup = 3;
    const int Tries = 8;             // points for each group
    const float Room = 2;            // least water around them

    public SeaLife m_life = new();
    public SeaPlan m_plan = new();
    public AreaTransitionManager.Area m_area = AreaTransitionManager.Area.MainMap;

    sealed class Group(Spawner spawner, Vector2 way)
    {
        public readonly Spawner spawner = spawner;
        public Vector2 way = way;
        public float unseen = 0.01f;   // seconds; 0 in view
    }

    readonly List<Group> groups = [];
    readonly List<Edible> living = [];
    Vector3 seenFrom;

    SeaMap Map => m_plan.Map;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        for (var i = groups.Count - 1; i >= 0; i--)
            if (!Accompany(groups[i])) groups.RemoveAt(i);
        if (Clock.Frame % LookEvery != 0 || !IsSharkIn(m_area)) return;
        var ahead = (CameraView.position - seenFrom) / (LookEvery * Clock.Step) * Foresight;
        seenFrom = CameraView.position;
        if (ahead.Length() > Rest && AreFewComing() && WillBeLonely(ahead)) Invite(Maths.Normalized(ahead.AsVector2()));
    }

    /// <summary>Those that the shark has dodged don't count.</summary>
    bool AreFewComing()
    {
        var coming = 0;
        foreach (var group in groups)
            if (group.unseen is > 0 and < Arrival) coming++;
        return coming < MostAtOnce;
    }

    /// <summary>It lives, and is seen.</summary>
    internal static bool IsSharkIn(AreaTransitionManager.Area area) =>
        App.ms_spawnerManager.Enabled && GameLogic.ms_player && !GameLogic.ms_player.isDead && GameLogic.ms_gameCamera &&
        GameLogic.ms_gameCamera.hasInitialized && (AreaTransitionManager.Instance is not { } areas || areas.currentArea == area);

    /// <summary>False when all were eaten, or the shark has left them behind.</summary>
    bool Accompany(Group group)
    {
        var spawner = group.spawner;
        if (!spawner) return false;
        var home = spawner.Transform.Position;
        if (CameraView.screenWorldBoundsFast.Contains(home)) group.unseen = 0;
        else
        {
            group.unseen += Clock.Delta;
            group.way = Maths.Normalized(CameraView.screenWorldBoundsFast.GetCentre().AsVector2() - home.AsVector2());
        }
        if (spawner.state != Spawner.State.active || group.unseen > Patience)
        {
            Destroy(spawner.Object);
            return false;
        }
        spawner.KeepAliveTick();
        var next = home + new Vector3(group.way * Speed * Clock.Delta, 0);
        if (Map.IsFreeWater(next.X, next.Y, Room)) spawner.Transform.Position = next;
        return true;
    }

    /// <summary>`ahead`: how far the picture will have moved by then.</summary>
    bool WillBeLonely(Vector3 ahead)
    {
        var screen = CameraView.screenWorldBoundsFast;
        living.Clear();
        Scenes.FindAllByType(living);
        var seen = 0;
        foreach (var one in living)
            if (!one.isDying && screen.Contains(one.position - ahead)) seen++;
        return seen < Company;
    }

    void Invite(Vector2 ahead)
    {
        var screen = CameraView.screenWorldBoundsFast;
        var middle = screen.GetCentre().AsVector2();
        for (var i = 0; i < Tries; i++)
        {
            var angle = Rng.Range(0, MathF.Tau);
            var way = Maths.Normalized(new Vector2(MathF.Cos(angle), MathF.Sin(angle) * 0.5f) + 2 * ahead);
            var home = screen.EdgeAlong(way, OutOfView);
            if (!Map.IsOpenWay(middle, home, Room) || Choose(home) is not { } dweller) continue;
            groups.Add(new(Settle(dweller, home), -way));
            return;
        }
    }

    Dweller? Choose(Vector2 home)
    {
        var room = Map.Clearance(home.X, home.Y);
        var sum = 0f;
        foreach (var (name, common) in m_life.wanderers)
            if (Fits(m_life.dwellers[name])) sum += common;
        var pick = Rng.Range(0, sum);
        foreach (var (name, common) in m_life.wanderers)
            if (Fits(m_life.dwellers[name]) && (pick -= common) <= 0) return m_life.dwellers[name];
        return null;

        bool Fits(Dweller one) => -home.Y >= one.depth.X && -home.Y <= one.depth.Y && one.room <= room && one.forSharksFrom <= GameLogic.ms_player.SharkType;
    }

    Spawner Settle(Dweller dweller, Vector2 home)
    {
        var place = new SceneObject("Wanderers", Object) { Layer = GameLogic.layerIndexSpawner };
        place.SetActive(false);
        place.Transform.LocalPosition = new Vector3(home, 0);
        var spawner = dweller.SettleAt(place, Map, m_area);
        spawner.m_randomSpawnRadius = Scatter;
        (spawner.m_minSpawn, spawner.m_maxSpawn) = (Math.Min(spawner.m_minSpawn, MostInGroup), Math.Min(spawner.m_maxSpawn, MostInGroup));
        place.Get<Shoal>()!.m_paysAsWhole = false;   // they are too few
        place.SetActive(true);
        spawner.OnActivated();
        return spawner;
    }
}
