namespace Brinefang;

/// <summary>
/// Fights the nearest boss by itself: it strikes where that hurts, with a run-up, and keeps its distance while nothing would.
/// `fight` in a `--script` starts it.
/// </summary>
public sealed class Fighter : Component
{
    const float RunUp = 6, Touch = 0.9f;   // units from what it strikes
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
        var (target, open) = FindTarget();
        if (!target) Steer(Vector2.Zero, false);
        else Fight(target.Get<Collider>() is { Enabled: true } body ? body.Bounds : new Bounds(target.Transform.Position, Vector3.One), open);
    }

    void Fight(Bounds target, bool open)
    {
        var apart = MathF.Sqrt(target.DistanceSquared(Shark.position));
        if (charges ? apart < Touch || Clock.Time - since > LongestCharge || !open : open && apart > RunUp) (charges, since) = (!charges, Clock.Time);
        var way = Maths.Normalized((target.Centre - Shark.position).AsVector2());
        if (charges) Steer(way, boosts: true);
        else if (apart > RunUp + 1) Steer(way, boosts: false);
        else Steer(Maths.Normalized(-way - (Shark.position.Y > -2 ? Vector2.UnitY : Vector2.Zero)), boosts: false);
    }

    /// <summary>What to strike next, and whether that would do anything now.</summary>
    static (SceneObject? Target, bool Open) FindTarget()
    {
        if (Scenes.FindByType<NetHitsCounter>() is { } net) return (net.Object, true);
        if (Scenes.FindByType<EnemyHitsCounter>() is { } boat) return (boat.Object, true);
        if (Scenes.FindByType<AIFishermanBoss>() is { } man) return (man.Object, true);
        if (Scenes.FindByType<AIGiantCrab>() is not { } crab) return default;
        return crab.ShouldShowWeakPoint && crab.Object.Find("hitpoint") is { } weak ? (weak, true) : (crab.Object, false);
    }

    void Steer(Vector2 way, bool boosts)
    {
        DeviceEvents.Pad(pad, PadAxis.LeftX, way.X);
        DeviceEvents.Pad(pad, PadAxis.LeftY, way.Y);
        DeviceEvents.Pad(pad, PadButton.South, boosts);
    }
}
