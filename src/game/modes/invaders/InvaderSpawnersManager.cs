using Archetype = Brinefang.SharkInvadersManager.AI;

namespace Brinefang;

/// <summary>
/// All places of invaders, and what makes their characters. From those around the shark one invader after the other comes to
/// it: a new one some time after the last one has fallen or was left behind.
/// </summary>
public sealed class InvaderSpawnersManager : Component
{
    const int LookEvery = 10;   // frames
    const int Tries = 8;        // ways into the picture
    const float Room = 2;       // least water around who comes
    const float OutOfView = 2;  // units, and a shark's length, beyond the edge of the picture
    const float Patience = 4;   // seconds out of view after which one is left behind

    /// <summary>How far to each side of the shark they hear of it, in units.</summary>
    public float m_reach = 110;

    /// <summary>Seconds between two of them.</summary>
    public float m_rest = 18;

    public AIDataOverrider[] m_aiOverrides = [];

    readonly List<AIEnemyPlayers> here = [];

    /// <summary>Seconds of play at which the last one came, or was last in or near the view.</summary>
    float lastNear;

    /// <summary>Seconds of play before which no further one comes.</summary>
    internal float RestsUntil { get; set; }

    public AIDataOverrider? GetAIOverrider(Archetype type) => Array.Find(m_aiOverrides, one => one.m_AIType == type);

    protected override void OnUpdate()
    {
        if (App.paused || Clock.Frame % LookEvery != 0 || !Wanderers.IsSharkIn(AreaTransitionManager.Area.MainMap)) return;
        SendHomeWhoIsLeftBehind();
        if (here.Count > 0) RestsUntil = GameLogic.GameTime + m_rest;
        if (GameLogic.GameTime < RestsUntil) return;
        var nearest = SharkInvadersManager.Instance.Placement.FindNearest(GameLogic.ms_player.position.X, m_reach);
        if (nearest && nearest.CanSpawn()) nearest.OnActivated();
    }

    void SendHomeWhoIsLeftBehind()
    {
        here.Clear();
        Scenes.FindAllByType(here);
        if (here.Exists(static one => one.Get<SpawnedObject>() is { isOnScreen: true })) lastNear = GameLogic.GameTime;
        if (GameLogic.GameTime < lastNear + Patience) return;
        foreach (var one in here) App.ms_spawnerManager.KillObject(one.Object, onlyCulled: true);
        here.Clear();
    }

    /// <summary>A point beside the picture, rather ahead of the shark, with water all the way; null while another invader is here, or was just now.</summary>
    internal Vector3? FindWayIn()
    {
        if (GameLogic.GameTime < RestsUntil) return null;
        var (screen, shark) = (CameraView.screenWorldBoundsFast, GameLogic.ms_player);
        for (var i = 0; i < Tries; i++)
        {
            var angle = Rng.Range(0, MathF.Tau);
            var way = Maths.Normalized(new Vector2(MathF.Cos(angle), MathF.Sin(angle) * 0.5f) + shark.Transform.Right.AsVector2());
            var from = screen.EdgeAlong(way, App.ms_sharkStats.Current.sharkSize + OutOfView);
            if (from.Y > -Room || (SeaMap.Current is { } sea && !sea.IsOpenWay(screen.GetCentre().AsVector2(), from, Room))) continue;
            (RestsUntil, lastNear) = (GameLogic.GameTime + m_rest, GameLogic.GameTime);
            return new(from, 0);
        }
        return null;
    }
}
