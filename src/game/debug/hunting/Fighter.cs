namespace Brinefang;

/// <summary>
/// Fights the nearest boss by itself: it strikes where that hurts, with a run-up, and keeps its distance while nothing would.
/// `fight` in a `--script` starts it.
/// </summary>
public sealed class Fighter : Component
{
    const float RunUp = 6, Touch = 0.9f;   // units from what it strikes
    const float Tease = 3.5f, Dodge = 9;   // units from a crab that it lures into striking, and then
    const float LongestCharge = 2.5f;      // seconds

    readonly Gamepad pad = new("Fighter");
    bool charges;
    float since;

    static Player Shark => GameLogic.ms_player;

    public static void Start() => new SceneObject("Fighter").Add<Fighter>().Object.StayOnLoad();

    protected override void OnCreate() => DeviceEvents.Plug(pad);
    protected override void OnDestroy() => DeviceEvents.Unplug(pad);

    protected override void OnUpdate()
    {
        if (!Shark || Shark.isDead || App.paused) return;
        var (target, keeps) = FindTarget();
        if (!target) Steer(Vector2.Zero, false);
        else Fight(target.Get<Collider>() is { Enabled: true } body ? body.Bounds : new Bounds(target.Transform.Position, target.Transform.Position), keeps);
    }

    void Fight(Bounds target, float keeps)
    {
        var open = keeps == RunUp;
        var apart = MathF.Sqrt(target.DistanceSquared(Shark.position));
        if (charges ? apart < Touch || Clock.Time - since > LongestCharge || !open : open && apart > RunUp) (charges, since) = (!charges, Clock.Time);
        var way = Maths.Normalized((target.Centre - Shark.position).AsVector2());
        if (charges) Steer(way, boosts: true);
        else if (apart > keeps + 1) Steer(way, boosts: false);
        else Steer(Maths.Normalized(-way - (Shark.position.Y > -2 ? Vector2.UnitY : Vector2.Zero)), boosts: false);
    }

    /// <summary>What to strike next, and how far to keep from it; it strikes only from its run-up.</summary>
    static (SceneObject? Target, float Keeps) FindTarget()
    {
        if (Scenes.FindByType<NetHitsCounter>() is { } net) return (net.Object, RunUp);
        if (Scenes.FindByType<EnemyHitsCounter>() is { } boat) return (boat.Object, RunUp);
        if (Scenes.FindByType<AIFishermanBoss>() is { } man) return (man.Object, RunUp);
        if (Scenes.FindByType<AITrashBoss>() is { } heap) return (heap.Object, RunUp);
        if (Scenes.FindByType<AIEnemyPlayers>() is { } invader) return (invader.Object, RunUp);
        if (Scenes.FindByType<AIGiantCrab>() is not { } crab) return default;
        if (crab.ShouldShowWeakPoint && crab.Object.Find("hitpoint") is { } weak) return (weak, RunUp);
        return (crab.Object, crab.Get<AnimControl>() is { state: AnimControl.State.attack } ? Dodge : Tease);
    }

    void Steer(Vector2 way, bool boosts)
    {
        DeviceEvents.Pad(pad, PadAxis.LeftX, way.X);
        DeviceEvents.Pad(pad, PadAxis.LeftY, way.Y);
        DeviceEvents.Pad(pad, PadButton.South, boosts);
    }
}
