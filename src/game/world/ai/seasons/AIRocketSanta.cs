/*
 * Flies a figure of two waves around a centre that trails the shark, and pushes that figure aside
 * when the shark leaps close. Fly works out a goal for each frame and steers the body to it by
 * velocity, and Turn does the same for the yaw. The rocket is a separate object, mounted as a
 * child at the start. When he is bitten it is detached and told to explode; when he is removed
 * alive, OnDestroy hands it to the spawner manager.
 */
namespace Brinefang;

/// <summary>Rides his rocket above the shark, laughs without a pause, and veers off when it leaps near him.</summary>
public sealed class AIRocketSanta : AI, IOneAtATime
{
    const float SlowWithin = 2;                         // units
    const float TurnRate = 180, TurnedSlowlyWithin = 20;   // degrees a second, degrees

    public SceneObject? m_rocketPrefab;

    /// <summary>The size of his figure of two waves, and their degrees a second.</summary>
    public float m_wanderRangeX = 20, m_bobbingRangeY = 5;
    public float m_wanderRotSpeedX = 40, m_wanderRotSpeedY = 73;
    public float m_minHeightAboveWater = 3;
    public float m_chaseSpeed = 100;

    /// <summary>How near the leaping shark may come, and how far he veers off.</summary>
    public float m_evadeRadius = 15, m_evadeStrengh = 5;

    Body body = null!;
    SoundSource voice = null!;
    /// <summary>
    /// His child while he lives. Whoever ends him has to deal with it: OnBitten by exploding it,
    /// OnDestroy by giving it up.
    /// </summary>
    SceneObject? m_rocketObject;
    Vector2 centre, phase;
    Vector3 m_evadeDelta;
    bool m_dying;

    static Vector3 Shark => GameLogic.ms_player.position;

    protected override void OnStart()
    {
        (body, voice) = (Get<Body>()!, Add<SoundSource>());
        // The waves swing half of the range to each side, so the centre lies half a range above
        // the lowest height: with 3 and 5 it is 5.5, and he bobs between 3 and 8. The edible gets
        // the same two limits.
        centre = new Vector2(Transform.Position.X, m_minHeightAboveWater + m_bobbingRangeY / 2);
        // Random starts, so that two of them don't fly in step.
        phase = new Vector2(Util.RandAngleDegrees(), Util.RandAngleDegrees());
        Transform.Position = new Vector3(centre, 0);
        if (Get<RocketSantaEdible>() is { } edible) edible.SetTopAndBottomHeights(m_minHeightAboveWater, m_minHeightAboveWater + m_bobbingRangeY);
        if (m_rocketPrefab) Mount(m_rocketPrefab);
    }

    void Mount(SceneObject template)
    {
        m_rocketObject = App.ms_spawnerManager.Spawn(template, null, Transform.Position, Transform.Rotation, Transform.LocalScale.X);
        m_rocketObject.Add<SpawnedObject>().Enabled = false;   // it goes with him
        m_rocketObject.SetParent(Object);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_dying) return;
        if (!voice.IsPlaying) Signals.PlayFrom(voice, SoundPlayer.SoundEffect.sfx_SantaLaugh1);
        // Fly is left out whenever Tick returns true, and the body then keeps its last velocity
        // unless OnAfflicted has cleared it.
        if (!Afflictions.Tick()) Fly();
    }

    void Fly()
    {
        // Closes a share of the gap that equals the frame's seconds: with the shark 10 units away
        // and a frame of 0.02 s, the centre moves 0.2.
        centre.X = Maths.Lerp(centre.X, Shark.X, Clock.Delta);
        // Eased in and out alike, so he neither jumps aside nor snaps back once Evasion returns
        // zero.
        m_evadeDelta = Vector3.Lerp(m_evadeDelta, Evasion(), Math.Clamp(Clock.Delta, 0, 1));
        // Halved because a wave runs from -1 to 1: a range of 20 gives 10 units to each side.
        var goal = new Vector3(centre + new Vector2(Wave(phase.X) * m_wanderRangeX, Wave(phase.Y) * m_bobbingRangeY) / 2, 0) + m_evadeDelta;
        // Unequal rates keep the path from being a plain loop: at 40 and 73 degrees a second the
        // waves take 9 and about 4.9 seconds.
        phase = new Vector2(Util.FixAngleDegrees(phase.X + m_wanderRotSpeedX * Clock.Delta), Util.FixAngleDegrees(phase.Y + m_wanderRotSpeedY * Clock.Delta));
        var way = goal - Transform.Position;
        // Full speed from SlowWithin outwards, less in proportion nearer by: 1 unit from the goal,
        // 100 becomes 50. At the goal it is 0.
        body.Velocity = Maths.Normalized(way) * m_chaseSpeed * MathF.Min(way.Length() / SlowWithin, 1);
        Turn();
    }

    Vector3 Evasion()
    {
        // A shark at or below the surface is ignored, however near.
        if (Shark.Y <= 0 || Vector3.Distance(Shark, Transform.Position) >= m_evadeRadius) return Vector3.Zero;
        // Up, and to the side away from the shark; straight above it the sign is 0 and only the
        // upward part is left. With a strength of 5 that is 5 units each way.
        return new Vector3(MathF.Sign(Transform.Position.X - Shark.X), 1, 0) * m_evadeStrengh;
    }

    /// <summary>Always the same way round.</summary>
    void Turn()
    {
        // A turn by some yaw about Y takes the right vector to (cos, 0, -sin), hence the minus
        // before Z.
        var yaw = MathF.Atan2(-Transform.Right.Z, Transform.Right.X) * Maths.Degrees;
        var left = MathF.Abs(Util.FixAnglePlusMinusDegrees((body.Velocity.X > 0 ? 0 : 180) - yaw));
        // Slows over the last TurnedSlowlyWithin degrees: with 10 left it turns at 90 degrees a
        // second instead of 180. The body wants radians.
        body.AngularVelocity = new Vector3(0, TurnRate * Maths.Radians * MathF.Min(left / TurnedSlowlyWithin, 1), 0);
    }

    static float Wave(float degrees) => MathF.Sin(degrees * Maths.Radians);

    // What happens to him

    bool IsUnharmed => !m_dying && !Afflictions.Any;

    /// <summary>
    /// Stricter than for some others: any affliction at all rules out a new one.
    /// </summary>
    public override bool CanBeLaserStunned() => IsUnharmed;
    public override bool CanBeVortexStunned() => IsUnharmed;
    public override bool CanBeLandingStunned() => false;

    protected internal override Affliction? Bears(State effect) =>
        effect is State.laserStunned or State.vortexStunned or State.frozen or State.medusaStunned ? new(EndsAtTime: true) : null;

    /// <summary>Lasers let him drift on as he flew; ice and stone stop him.</summary>
    protected internal override void OnAfflicted(State effect)
    {
        if (effect is State.frozen or State.medusaStunned) body.Velocity = body.AngularVelocity = Vector3.Zero;
    }

    protected internal override void OnRecovered(State effect) => Enter(State.none);

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        // Keeps a second bite from repeating the sound and the report.
        if (m_dying) return;
        m_dying = true;
        Afflictions.Clear();
        if (m_rocketObject && m_rocketObject.Get<AIRocketSanta_Rocket>() is { } rocket)
        {
            // Detached before the state is set, because the setter explodes the rocket at once and
            // destroys its object.
            m_rocketObject.SetParent(null);
            rocket.state = AIRocketSanta_Rocket.rocketState.exploding;
        }
        voice.Stop();
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_SantaDeath);
        VelkAnalytics.ReportBossKilled(VelkAnalytics.Boss.BadSanta);
    }

    protected override void OnDestroy()
    {
        // Only for one who goes while alive: after a bite the rocket has been dealt with, and an
        // unloading scene takes it along.
        if (!Scenes.Unloading && !m_dying) App.ms_spawnerManager.KillObject(m_rocketObject, onlyCulled: true);
    }
}
