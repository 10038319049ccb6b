/*
 * Steers the gaze and the blinking of an animated body through clips.added. While the game runs,
 * OnUpdate eases gaze towards what Wanted makes of the target, but renews the target only one
 * frame in ten, so it may be nine frames old. The number own, taken from the starting place,
 * spreads both the searches and the blinks.
 */
namespace Brinefang;

/// <summary>Eyes that follow what their owner is after, and blink now and then.</summary>
public class WatchfulEyes : Component
{
    const int LookEvery = 10;                    // frames
    const float BlinkEvery = 4, BlinkTime = 0.16f;   // seconds
    const float Quickness = 12;                  // a second

    /// <summary>Hunters watch the player; else the nearest prey in front.</summary>
    public bool m_watchesPlayer;
    public float m_distance = 9;

    readonly List<Collider> found = [];
    Animation clips = null!;
    Transform? target;
    Vector2 gaze;
    int own;

    protected override void OnStart()
    {
        clips = GetInChildren<Animation>()!;
        own = (int)Transform.Position.X;
    }

    protected override void OnUpdate()
    {
        if (App.paused || clips.Hidden) return;
        if ((Clock.Frame + own) % LookEvery == 0) target = m_watchesPlayer ? Player() : NearestPrey();
        gaze = Vector2.Lerp(gaze, Wanted(), MathF.Min(Quickness * Clock.Delta, 1));
        // Only these three fields are replaced; bend and stretch, which SuppleBody writes into the
        // same value, stay.
        clips.added = clips.added with { lookAhead = gaze.X, lookUp = gaze.Y, blink = Blink() };
    }

    Vector2 Wanted()
    {
        if (target == null) return Vector2.Zero;
        var way = clips.Transform.DirectionToLocal(target.Position - Transform.Position);
        return way.LengthSquared() < 0.01f ? Vector2.Zero : Vector2.Clamp(Vector3.Normalize(way).AsVector2() * new Vector2(1, 1.6f), -Vector2.One, Vector2.One);
    }

    Transform? Player() => GameLogic.ms_player is var player && player ? player.Transform : null;

    Transform? NearestPrey()
    {
        Physics.OverlapSphere(Transform.Position, m_distance, found, GameLogic.layerBitsEdible);
        Transform? nearest = null;
        var least = float.MaxValue;
        foreach (var prey in found)
        {
            var way = prey.Transform.Position - Transform.Position;
            if (Vector3.Dot(way, Transform.Right) < 0 || way.LengthSquared() >= least) continue;
            (nearest, least) = (prey.Transform, way.LengthSquared());
        }
        return nearest;
    }

    /// <summary>Each time a little sooner or later.</summary>
    float Blink()
    {
        var turn = Clock.Time / BlinkEvery;
        // One blink in each turn of 4 seconds, beginning at 0.8 of the noise value: with 0.5 it
        // starts at 0.4 of the turn, and at 0.42 since is 0.02 * 25 = 0.5, where the sine peaks at
        // 1.
        var since = (turn - MathF.Floor(turn) - 0.8f * Noise.Cell((int)turn, own)) * BlinkEvery / BlinkTime;
        return since is > 0 and < 1 ? MathF.Sin(since * MathF.PI) : 0;
    }
}
