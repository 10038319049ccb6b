/*
 * Darts about in short straight stretches near its starting point, turning a little after each one
 * and turning back from walls and from too far out. OnUpdate moves it by m_targetDirection, which
 * wandering, lures and trembling all write to. While Afflictions.Tick returns true that movement
 * is skipped, and UpdateAfflicted moves it instead. Eaten as a thief elf it pays out presents; any
 * other kind only gives a sound.
 */
namespace Brinefang;

/// <summary>A small thief, or a leprechaun: it darts about where it came from, and drops what it has stolen when it is eaten.</summary>
public sealed class AIThiefElf : AI
{
    const float MostTurn = 45, TurnRate = 5;          // degrees from one stretch to the next, share of a half turn a second
    const float Arrived = 0.1f, AtWall = 0.5f, BeforeWall = 5;   // units
    const float ShakeTime = 0.2f;                     // seconds
    const float FrozenTop = 2, FrozenSinks = 5, FrozenRises = 2;   // units, and units a second
    const int PresentsInIt = 5;

    public float m_wanderSpeed = 5, m_minWanderRange = 2, m_maxWanderRange = 8;

    /// <summary>From there it turns back.</summary>
    public float m_maxDistanceFromSpawn = 20;

    /// <summary>Behind it in the water, and in the air.</summary>
    public SceneObject? m_bubbles, m_fire;

    /// <summary>
    /// m_targetPosition is the end of the present stretch and only tells when to choose the next;
    /// the movement follows m_targetDirection.
    /// </summary>
    Vector3 m_spawnOrigin, m_targetPosition, m_targetDirection;
    Transform? lure;
    float m_shakeTime;

    protected override void OnStart()
    {
        (m_spawnOrigin, m_targetDirection) = (Transform.Position, Transform.Right);
        Wander();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var isInAir = Transform.Position.Y > GameLogic.WaterHeight;
        if (m_bubbles) m_bubbles.SetActive(!isInAir);
        if (m_fire) m_fire.SetActive(isInAir);
        if (Afflictions.Tick()) return;
        // Aimed anew in each frame, as the lure may move. If the lure is gone, it goes on in the
        // last direction.
        if (m_state == State.lure && lure) m_targetDirection = Maths.Normalized((lure.Position - Transform.Position) with { Z = 0 });
        else if (m_state == State.wander) FindWay();
        Move(m_wanderSpeed);
        var facing = Maths.AngleAxis(m_targetDirection.X < 0 ? 180 : 0, Vector3.UnitY);
        // Turns by a share of what is left, 10% in a frame of 0.02 s, and the cap keeps a long
        // frame from turning it too far.
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, facing, MathF.Min(TurnRate * Clock.Delta, 1));
    }

    void Move(float speed) => Transform.Position += m_targetDirection * speed * Clock.Delta;

    void Wander()
    {
        Enter(State.wander);
        FindNewTarget();
    }

    void FindNewTarget()
    {
        var turn = Util.RandRange(0, MostTurn) * (Util.RandBool() ? 1 : -1);
        // Relative to the present direction, at most 45 degrees to either side, so the path bends
        // without sharp corners.
        Head(Vector3.Transform(m_targetDirection, Maths.AngleAxis(turn, Vector3.UnitZ)));
    }

    void Head(Vector3 way)
    {
        // Z is dropped before normalizing, so it stays in its plane and the direction keeps its
        // full length.
        m_targetDirection = Maths.Normalized(way with { Z = 0 });
        m_targetPosition = Transform.Position + m_targetDirection * Util.RandRange(m_minWanderRange, m_maxWanderRange);
    }

    void FindWay()
    {
        var home = m_spawnOrigin - Transform.Position;
        // Too far out, it heads home anew in each frame until it is back within range. Otherwise a
        // stretch ends near its target, with one frame's step added to the margin, or it could
        // step over the point: at 5 units a second and 0.02 s that is 0.1 + 0.1.
        if (home.Length() >= m_maxDistanceFromSpawn) Head(home);
        else if (Vector3.Distance(Transform.Position, m_targetPosition) < Arrived + m_wanderSpeed * Clock.Delta) FindNewTarget();

        if (!Physics.Ray(Transform.Position, m_targetDirection, out var wall, BeforeWall, GameLogic.layerBitDefault, triggers: false)) return;
        // At the wall it turns straight back. Farther off, up to BeforeWall, it tries another turn
        // in each frame until the way is clear.
        if (wall.Distance <= AtWall) Head(-m_targetDirection);
        else FindNewTarget();
    }

    // What happens to it

    public override void OnLured(Transform? target, bool on)
    {
        lure = target;
        if (m_state == State.lure) Wander();
        else if (on) Enter(State.lure);
    }

    protected internal override Affliction? Bears(State effect) =>
        effect is State.laserStunned or State.hitStunned or State.frozen or State.medusaStunned or State.ignited or State.vortexStunned ? new() : null;

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        base.UpdateAfflicted(effect, time);
        // Lasers and fire shake it, ice makes it drift; under the other effects nothing here moves
        // it.
        if (effect is State.laserStunned or State.ignited) Tremble();
        else if (effect == State.frozen) DriftInIce();
    }

    void Tremble()
    {
        if (Util.SubClamp(ref m_shakeTime, Clock.Delta, 0))
        {
            // A new jerk every 0.2 seconds at twice the speed: at 5 that is up to 2 units each,
            // less when the random direction is shorter than 1.
            m_shakeTime = ShakeTime;
            m_targetDirection = Util.RandInsideUnitCircle();
        }
        Move(2 * m_wanderSpeed);
    }

    void DriftInIce()
    {
        var height = Transform.Position.Y;
        // From 2 units up it sinks, below 0 it rises, and in between it rests, so the ice ends up
        // near the surface.
        var speed = height >= FrozenTop ? -FrozenSinks : height < 0 ? FrozenRises : 0;
        Transform.Position += new Vector3(0, speed * Clock.Delta, 0);
    }

    /// <summary>
    /// Starts a fresh stretch from where it is now, as the effect may have changed both its place
    /// and its direction.
    /// </summary>
    protected internal override void OnRecovered(State effect) => Wander();

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Afflictions.Clear();
        // After the clearing, so that a state entered on recovery can't replace this one.
        Enter(State.die);
        var at = Transform.Position;
        // Also true when it has no TypeAttributes at all.
        if (Get<TypeAttributes>() is not { ID: TypeAttributes.TypeID.ThiefElf })
        {
            Signals.PlayAt(at, SoundPlayer.SoundEffect.sfx_gold_shine);
            return;
        }
        VelkAnalytics.ReportXmasGiftCollected(PresentsInIt);
        // Added after the check above, so that the check reads its own kind and not this one. The
        // live event is then told of the presents one by one, as if each had been eaten; without
        // an event the loop does nothing.
        var presents = Add<TypeAttributes>();
        presents.ID = TypeAttributes.TypeID.xmasPresent;
        for (var i = 0; i < PresentsInIt; i++) Edible.LiveEvent?.EatEnemy(presents);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.presentParticle, at);
        Signals.PlayAt(at, SoundPlayer.SoundEffect.sfx_thief_elf_dead_gift);
    }
}
