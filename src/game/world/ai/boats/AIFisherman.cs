/*
 * Runs a boat passenger as a small state machine: idle means standing on the boat, fall means
 * thrown off, wander means swimming. OnStart picks the first state, from a saved spawner if
 * RestoreSpawnedState has handed one over before. OnUpdate then moves him on, by checks against
 * the shark while idle and by the end of the fall clip when thrown. Afflictions replace the state
 * for a while, so the overboard flag remembers which side of the rail OnRecovered must return him
 * to.
 */
namespace Brinefang;

/// <summary>
/// Fishes from a boat, dances or is sick between two bites, and panics when the shark leaps. Once overboard, he swims.
/// </summary>
public sealed class AIFisherman : AI, ISpawnedStateKeeper
{
    const float m_panicRange = 10, m_panicHeight = 1;   // units from him, and above the sea

    /// <summary>He can be thrown off his boat; one who can't panics where he stands.</summary>
    public bool m_canEject = true;

    /// <summary>He has clips to dance, to be sick and to panic.</summary>
    public bool m_hasSpecialIdleAnims;

    /// <summary>Units a second at which he is thrown off.</summary>
    public float m_ejectSpeedX = 2, m_ejectSpeedY = 7;
    public float m_gravityScale = 1;
    public float m_buoyancy = 20, m_buoyancyMaxDepth = 2;

    Body body = null!;
    FishermanAnimControl clips = null!;
    SceneObject? m_rod;
    AttachedChildSpawner? m_restoreSpawner;
    /// <summary>
    /// Set by LeaveBoat and not cleared again. It outlives m_state, which an affliction overwrites.
    /// </summary>
    bool overboard;

    protected override void OnStart()
    {
        (body, clips, m_rod) = (Get<Body>()!, Get<FishermanAnimControl>()!, Object.Find("rod"));
        // Restoring needs body, clips and rod, so they are fetched first. A saved 0 means that he
        // was not swimming, and he starts on the boat.
        if (m_restoreSpawner && m_restoreSpawner.userInt0 != 0) Restore(m_restoreSpawner);
        else StandOnBoat();
        m_restoreSpawner = null;
    }

    void StandOnBoat()
    {
        Enter(State.idle);
        clips.PlayIdle();
    }

    void Swim()
    {
        Enter(State.wander);
        clips.PlaySwim(0);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (!Afflictions.Tick())
        {
            if (m_state == State.idle) CheckPanic();
            // Sea forces act while he falls as well as while he swims. During an affliction this
            // branch is skipped and UpdateAfflicted calls Drift instead.
            if (m_state is State.wander or State.fall) Drift();
        }
        if (m_state == State.fall && clips.isFinished) Swim();
        else if (m_hasSpecialIdleAnims && m_state == State.idle && (clips.isFinished || clips.loopedThisFrame)) PassTime();
    }

    void CheckPanic()
    {
        // Dance and sickness are played under the idle clip state too, so panic can cut them
        // short. A panic already showing is left to finish.
        if (!m_hasSpecialIdleAnims || clips.state != AnimControl.State.idle || clips.playingPanic) return;
        var shark = GameLogic.ms_player.position;
        // Distances are compared squared, which saves a root: a shark 6 across and 7 up gives 36 +
        // 49 = 85, below 100, so he panics. At 6 and 8 it is exactly 100 and he does not.
        if (shark.Y > m_panicHeight && Vector3.DistanceSquared(shark, Transform.Position) < m_panicRange * m_panicRange) clips.PlayPanic();
    }

    void PassTime()
    {
        // Each special clip is followed by a plain idle, and each plain idle by a coin toss
        // between the other two. This also ends a panic; CheckPanic may start it again.
        if (clips.playingDance || clips.playingThrowUp || clips.playingPanic) clips.PlayIdle();
        else if (Util.RandBool()) clips.PlayDance();
        else clips.PlayThrowUp();
    }

    void Drift() =>
        body.AddForce(SeaPhysics.Acceleration(Transform.Position.Y, body.Velocity, m_buoyancy, m_buoyancyMaxDepth, m_gravityScale),
            ForceMode.Acceleration);

    // Overboard

    public bool CanEject() => m_canEject && m_state == State.idle;

    public void Eject()
    {
        // Detaching and making the body dynamic come before the throw, which sets its velocity.
        // The fall state then lasts until its clip ends and OnUpdate calls Swim.
        LeaveBoat();
        Overboard.Throw(this, m_ejectSpeedX, m_ejectSpeedY);
        Enter(State.fall);
        clips.PlayFall();
    }

    void LeaveBoat()
    {
        overboard = true;
        Object.SetParent(null);
        body.Kinematic = false;
        DropRod();
    }

    void DropRod()
    {
        if (m_rod) m_rod.SetActive(false);
    }

    /// <summary>Whether he swims, where, and which way he looks.</summary>
    public void SaveSpawnedState(AttachedChildSpawner spawner)
    {
        // Wander alone counts as swimming. For any other state the position and angle keep their
        // old values, which is harmless because OnStart does not read them after a 0.
        spawner.userInt0 = m_state == State.wander ? 1 : 0;
        if (m_state != State.wander) return;
        spawner.userVector0 = Transform.Position with { Y = 0 };
        spawner.userFloat0 = Transform.LocalEuler.Y;
    }

    /// <summary>
    /// Must be called before OnStart, which is where the spawner is read and then let go.
    /// </summary>
    public void RestoreSpawnedState(AttachedChildSpawner spawner) => m_restoreSpawner = spawner;

    void Restore(AttachedChildSpawner saved)
    {
        // He has to be off the boat before the pose is set. A swimmer has no parent, so his saved
        // local angle is also his world angle.
        LeaveBoat();
        Transform.SetPose(saved.userVector0, Maths.AngleAxis(saved.userFloat0, Vector3.UnitY));
        Swim();
    }

    // What happens to him

    public override bool CanBeLaserStunned() => m_state is State.idle or State.wander;
    public override bool CanBeFrozen() => m_state is State.idle or State.wander;
    public override bool CanBeLured() => false;

    /// <summary>
    /// The rates belong to the clips that OnAfflicted picks: 3 hurries the swim clip of one who can
    /// be ejected, while the panic clip gets no rate of its own. Rate 0 holds whatever clip was
    /// showing.
    /// </summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned or State.ignited => new(ClipRate: m_canEject ? 3 : null),
        State.hitStunned => new(ClipRate: 0.3f),
        State.frozen or State.medusaStunned => new(ClipRate: 0),
        State.vortexStunned => new(),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        switch (effect)
        {
            // The guarded cases must stay above the general one, which would otherwise take those
            // who can't be ejected and make them swim on deck.
            case State.laserStunned or State.ignited when !m_canEject: clips.PlayPanic(); break;
            case State.hitStunned when !m_canEject: clips.PlayIdle(); break;
            case State.laserStunned or State.ignited or State.hitStunned: clips.PlaySwim(0); break;
            case State.vortexStunned:
                LeaveBoat();
                clips.PlayDie(beached: false);
                break;
        }
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        base.UpdateAfflicted(effect, time);
        // No buoyancy in a vortex, though LeaveBoat has already marked him as overboard.
        if (effect == State.vortexStunned) return;
        // The panic clip is a one-shot, so it is started again for as long as the stun or the fire
        // lasts.
        if (overboard) Drift();
        else if (!m_canEject && effect is State.laserStunned or State.ignited && clips.isFinished) clips.PlayPanic();
    }

    protected internal override void OnRecovered(State effect)
    {
        // Someone released from a vortex swims, even if m_canEject is false, because LeaveBoat has
        // set the flag.
        if (overboard) Swim();
        else StandOnBoat();
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Enter(State.die);
        DropRod();
    }
}
