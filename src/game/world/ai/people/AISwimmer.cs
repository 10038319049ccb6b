/*
 * Drives people at the water's surface and on the shore as a state machine along the X axis.
 * OnUpdate lets Afflictions go first and runs the current state only if none is active; then it
 * sets speed and height from footing, which knows whether the person swims, wades or walks.
 * Wandering is the hub: from there they rest, throw or take fright, and nearly all else returns to
 * it through SetStateWander. OnStart has to find the components and the footing before it enters
 * that state.
 */
namespace Brinefang;

/// <summary>People in and beside the water: they pace to and fro, rest on the beach, and flee from the shark.</summary>
public class AISwimmer : AI, IAnimEventReceiver
{
    public enum Mode
    {
        none = -1, swim, wade, walk, dance, pray,
    }

    public enum PlayerReaction
    {
        ignore, avoid, attack,
    }

    const float m_idleOffTimeMin = 2, m_idleOffTimeMax = 4, m_idleOnTimeMin = 3, m_idleOnTimeMax = 4;   // seconds
    const float m_stunMoveSpeed = 1;
    const float Arrived = 0.1f;
    const float FlightLength = 10;   // units that it wants to put between itself and the shark

    /// <summary>On the beach it stops now and then, and freezes in fear before it flees.</summary>
    public bool m_isBeachBystander;

    /// <summary>Those who can't stay on the shore.</summary>
    public bool m_canSwim = true;

    /// <summary>Half of the stretch that it paces.</summary>
    public float m_wanderRangeX = 20;

    /// <summary>Calm, and in flight.</summary>
    public float m_swimSpeedMin = 2, m_swimSpeedMax = 4, m_swimEvadeSpeed = 8;
    public float m_wadeSpeedMin = 1.5f, m_wadeSpeedMax = 3, m_wadeEvadeSpeed = 6;
    public float m_walkSpeedMin = 3, m_walkSpeedMax = 5, m_walkEvadeSpeed = 9;

    public PlayerReaction m_playerReaction = PlayerReaction.avoid;

    /// <summary>How near the shark is noticed; in the air only the first counts.</summary>
    public float m_seeAttackerDistanceX = 5, m_seeAttackerDistanceY = 1;

    /// <summary>How long a flight lasts, and how long it rests afterwards.</summary>
    public float m_evadeTimeout = 4, m_evadeLockTime = 2;

    protected SwimmerAnimControl clips = null!;
    protected SwimmerMovementControl movement = null!;
    /// <summary>
    /// Holds the mode and the height that OnUpdate keeps the person at.
    /// </summary>
    readonly Footing footing;
    SnowballArm? arm;
    Transform? m_targetObject;
    /// <summary>
    /// m_homePos is the middle of the pacing stretch, fixed in OnStart; m_hitStunPosition is where
    /// a hit pins the person.
    /// </summary>
    Vector3 m_homePos, m_hitStunPosition;
    float m_randomizer, m_evadeDisableTimer, m_walkTimer, m_idleWaitTime, m_idleRot;
    float m_stunPosX, m_stunDestPosX, m_stunSplashTimer;
    bool m_wanderDirRight;

    /// <summary>
    /// A field initialiser can't refer to this, so the footing is made here.
    /// </summary>
    public AISwimmer() => footing = new Footing(this);

    public Mode mode => footing.mode;
    protected static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        clips = Get<SwimmerAnimControl>()!;
        movement = Get<SwimmerMovementControl>()!;
        arm = Get<SnowballArm>();
        m_randomizer = Util.Rand01();
        // The spawner may replace the prefab's range and sight distance, so both are asked before
        // anything uses them.
        Spawner.CheckOverrideWanderRangeX(Object, ref m_wanderRangeX);
        Spawner.CheckOverrideSeeAttackerDistance(Object, ref m_seeAttackerDistanceX);
        footing.Find(clips);
        // Raised to the water first, because the mode and the fixed height are worked out next and
        // the home position is taken from the result.
        if (Transform.Position.Y < GameLogic.WaterHeight) Transform.Position = Transform.Position with { Y = GameLogic.WaterHeight };
        footing.UpdateMode();
        m_homePos = Transform.Position = Transform.Position with { Y = footing.fixedY };
        m_wanderDirRight = Util.RandBool();
        SetStateWander();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_stateTime += Clock.Delta;
        // Runs down during afflictions too, so the rest after a flight isn't prolonged by them.
        m_evadeDisableTimer = MathF.Max(0, m_evadeDisableTimer - Clock.Delta);
        if (!Afflictions.Tick()) UpdateState();
        clips.UpdatePanic();
        // VortexPull steers the movement itself, and the speed and height set below would work
        // against it.
        if (m_state == State.vortexStunned) return;
        movement.movementSpeed = Speed();
        // A dead body is no longer held at the footing's height.
        if (m_state != State.die) movement.MoveTowardsYPos(footing.fixedY);
    }

    void UpdateState()
    {
        switch (m_state)
        {
            case State.wander: UpdateWander(); break;
            case State.idle: UpdateIdle(); break;
            case State.evade: UpdateEvade(); break;
            case State.shoot: UpdateShoot(); break;
            case State.lure: UpdateLure(); break;
        }
    }

    /// <summary>Who swims fast also walks fast.</summary>
    float Speed()
    {
        if (m_state is State.stunned or State.laserStunned) return m_stunMoveSpeed;
        // Dancing, praying and no mode at all give speed 0, in flight as well.
        var (slow, fast, flight) = mode switch
        {
            Mode.swim => (m_swimSpeedMin, m_swimSpeedMax, m_swimEvadeSpeed),
            Mode.wade => (m_wadeSpeedMin, m_wadeSpeedMax, m_wadeEvadeSpeed),
            Mode.walk => (m_walkSpeedMin, m_walkSpeedMax, m_walkEvadeSpeed),
            _ => (0, 0, 0),
        };
        // One random share, drawn in OnStart, serves all modes: with 0.5 and the default speeds it
        // is 3 swimming, 2.25 wading and 4 walking.
        return m_state == State.evade ? flight : Maths.Lerp(slow, fast, m_randomizer);
    }

    // To and fro

    protected void SetStateWander()
    {
        // Must be read before Enter changes the state: only the end of a flight starts the rest
        // during which CheckEvade ignores the shark.
        if (m_state == State.evade) m_evadeDisableTimer = m_evadeLockTime;
        Enter(State.wander);
        m_targetObject = null;
        clips.panic = false;
        m_walkTimer = 0;
        m_idleWaitTime = Util.RandRange(m_idleOffTimeMin, m_idleOffTimeMax);
        footing.UpdateMode();
    }

    void UpdateWander()
    {
        footing.UpdateMode();
        // With home at 50 and a range of 20 it paces between 30 and 70, and turns within 0.1 of
        // either end.
        var goal = m_homePos.X + (m_wanderDirRight ? m_wanderRangeX : -m_wanderRangeX);
        movement.MoveTowardsXPos(goal);
        if (MathF.Abs(Transform.Position.X - goal) < Arrived) m_wanderDirRight = !m_wanderDirRight;
        // Each check asks for the wander state again, so once one of them has switched state the
        // later ones do nothing in that frame.
        CheckIdle();
        CheckShoot();
        CheckEvade();
    }

    /// <summary>
    /// Asks for the swim clip state as well, so a turn or another clip isn't cut off by a rest or a
    /// throw.
    /// </summary>
    protected bool IsOnBeach => m_state == State.wander && m_isBeachBystander && mode == Mode.walk && clips.state == AnimControl.State.swim;

    protected virtual void CheckIdle()
    {
        if (!IsOnBeach) return;
        // Counts only time spent walking on the beach; SetStateWander sets it back to zero and
        // draws the next wait of 2 to 4 seconds.
        m_walkTimer += Clock.Delta;
        if (m_walkTimer > m_idleWaitTime) SetStateIdle(panicIdle: false);
    }

    protected void SetStateIdle(bool panicIdle)
    {
        Enter(State.idle);
        movement.SnapStop();
        // Drawn once per rest, because UpdateIdle turns towards it every frame and a new angle
        // each time would make the person jitter.
        m_idleRot = IdleYaw;
        m_idleWaitTime = IdleSeconds(panicIdle);
        if (m_canSwim) clips.PlayBeachIdle(panicIdle ? 2 : Rng.Range(0, 2));
        else clips.PlayIdle();
    }

    /// <summary>Where it looks meanwhile.</summary>
    protected virtual float IdleYaw => Util.RandAngleDegrees();
    protected virtual float IdleSeconds(bool panicIdle) => Util.RandRange(m_idleOnTimeMin, m_idleOnTimeMax);

    /// <summary>Dances, or prays.</summary>
    protected void Perform(Mode act)
    {
        // The idle state comes first and the mode second, so that the act is what remains; the
        // rest then ends by the usual idle timer.
        SetStateIdle(panicIdle: false);
        footing.SetMode(act);
    }

    protected virtual void UpdateIdle()
    {
        movement.SnapStop();
        movement.RotateToYawAngle(m_idleRot);
        footing.UpdateFixedY();
        if (m_stateTime <= m_idleWaitTime) return;
        // Read while the idle clip is still current; it alone decides whether the rest ends in
        // flight or in wandering.
        var flees = clips.playingPanicIdle;
        footing.Forget();
        if (flees) SetStateEvade(player.Transform);
        else SetStateWander();
    }

    // Before the shark

    protected bool IsPlayerBeside => MathF.Abs(player.position.X - Transform.Position.X) <= m_seeAttackerDistanceX;
    bool IsPlayerLevel => MathF.Abs(player.position.Y - Transform.Position.Y) <= m_seeAttackerDistanceY;
    protected static bool IsPlayerBelow => player.position.Y < GameLogic.WaterHeight;
    /// <summary>
    /// With the default distances a shark under water 4 units aside and 3 lower goes unnoticed, but
    /// at 4 aside in the air it is seen at any height.
    /// </summary>
    protected virtual bool IsPlayerNoticed => IsPlayerBeside && (!IsPlayerBelow || IsPlayerLevel);

    void CheckEvade()
    {
        // Only calm wanderers of the avoid kind flee, and not while they rest from the last
        // flight.
        if (m_state != State.wander || m_playerReaction != PlayerReaction.avoid || m_evadeDisableTimer > 0) return;
        if (clips.state is not (AnimControl.State.turn or AnimControl.State.swim) || !player || player.Wounds.IsCloaking) return;
        if (IsPlayerNoticed) TakeFright();
    }

    protected virtual void TakeFright()
    {
        // The frozen bystander isn't in flight yet: UpdateIdle calls SetStateEvade once the panic
        // idle has run its time.
        if (m_isBeachBystander && mode == Mode.walk) SetStateIdle(panicIdle: true);
        else SetStateEvade(player.Transform);
    }

    protected virtual void SetStateEvade(Transform target)
    {
        Enter(State.evade);
        m_targetObject = target;
        clips.panic = true;
        footing.UpdateMode();
    }

    void UpdateEvade()
    {
        footing.UpdateMode();
        // Besides the time limit, a lost target or a cloaked shark ends the flight; SetStateWander
        // then starts the rest.
        if (!m_targetObject || player.Wounds.IsCloaking || m_stateTime > m_evadeTimeout)
        {
            SetStateWander();
            return;
        }
        var x = Transform.Position.X;
        // The goal moves along 10 units ahead every frame, so it is never reached and doesn't end
        // the flight. A shark at exactly the same X sends the person to the right.
        movement.MoveTowardsXPos(x + (m_targetObject.Position.X > x ? -FlightLength : FlightLength));
    }

    void CheckShoot()
    {
        // Throwing is for walking beach bystanders of the attack kind who have a ready arm; the
        // sight rule is the same as for fright.
        if (!arm || m_playerReaction != PlayerReaction.attack || !IsOnBeach || !arm.IsReady || !player || !IsPlayerNoticed) return;
        Enter(State.shoot);
        m_targetObject = player.Transform;
        clips.panic = false;
        clips.PlayShoot();
        // The arm is only raised here; the projectile goes in OnAnimEvent, when the shoot clip
        // raises its event.
        arm.Raise();
    }

    void UpdateShoot()
    {
        movement.SnapStop();
        if (m_targetObject) movement.RotateToLeftRightDir(m_targetObject.Position.X >= Transform.Position.X);
        // Stays put until the shoot clip has played to its end.
        if (clips.state != AnimControl.State.shoot || !clips.isFinished) return;
        SetStateWander();
        footing.SetMode(mode);
    }

    public void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (arm && animEvent.animEvent == AnimControl.AnimEvent.shoot) arm.ThrowProjectile();
    }

    public override void OnLured(Transform? target, bool on)
    {
        if (!on)
        {
            SetStateWander();
            return;
        }
        Enter(State.lure);
        m_targetObject = target;
    }

    /// <summary>
    /// Follows the lure without a time limit; OnLured with on set to false ends it.
    /// </summary>
    void UpdateLure()
    {
        footing.UpdateMode();
        if (m_targetObject) movement.MoveTowardsXPos(m_targetObject.Position.X);
    }

    // What happens to it

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Afflictions.Clear();
        m_targetObject = null;
        // UpdateState has no case for die, so nothing steers the person from here on.
        Enter(State.die);
    }

    public override void OnStunEscape(Eater? eater) => SetStateEvade(player.Transform);

    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.stunned or State.vortexStunned => new(),
        State.laserStunned => new(ClipRate: 2),
        State.hitStunned or State.frozen or State.medusaStunned => new(ClipRate: 0),
        _ => null,
    };

    protected internal override void SetClipRate(float rate) => clips.SetGlobalRateScale(rate);

    protected internal override void OnAfflicted(State effect)
    {
        // Start and goal are the same at first, so PaceAbout finds itself arrived and draws a real
        // goal in the first update.
        m_stunPosX = m_stunDestPosX = Transform.Position.X;
        m_hitStunPosition = Transform.Position;
        m_stunSplashTimer = 0;
        movement.SnapStop();
        // The rest after a flight is cancelled, so that the person can take fright again right
        // after recovering.
        if (effect == State.stunned)
        {
            (m_targetObject, m_evadeDisableTimer, clips.panic) = (null, 0, true);
            footing.UpdateMode();
        }
        else if (effect == State.vortexStunned)
        {
            movement.OnVortexStun();
            clips.PlayDie(false);
        }
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        if (effect == State.vortexStunned)
        {
            VortexPull.Steer(movement, time, m_randomizer);
            return;
        }
        footing.UpdateMode();
        switch (effect)
        {
            // Put back every frame, so that no push can move it.
            case State.hitStunned: Transform.Position = m_hitStunPosition; break;
            case State.stunned: Struggle(radius: 2, arrived: 0.5f); break;
            case State.laserStunned: Struggle(radius: 1, arrived: 0.25f); break;
            case State.medusaStunned: PaceAbout(radius: 1, arrived: 0.25f); break;
        }
    }

    protected internal override void OnRecovered(State effect) => SetStateWander();

    /// <summary>
    /// The splash timer is 0 when the affliction starts, so the first splash comes at once and the
    /// others 0.2 to 0.8 seconds apart.
    /// </summary>
    void Struggle(float radius, float arrived)
    {
        PaceAbout(radius, arrived);
        m_stunSplashTimer -= Clock.Delta;
        if (m_stunSplashTimer > 0) return;
        footing.Splash(Transform.Position);
        m_stunSplashTimer = Util.RandRange(0.2f, 0.8f);
    }

    void PaceAbout(float radius, float arrived)
    {
        // Goals are drawn around the place where the stun began, not the current one, so the
        // person doesn't drift off: from X 10 with radius 2 they lie between 8 and 12.
        if (MathF.Abs(Transform.Position.X - m_stunDestPosX) < arrived) m_stunDestPosX = m_stunPosX + Util.RandRange(-radius, radius);
        movement.MoveTowardsXPos(m_stunDestPosX);
    }

    /// <summary>A portal holds it, or lets it go.</summary>
    public override void SetStateBehemothPortalStuned(bool value)
    {
        m_isBehemothPortalStuned = value;
        // The none state has no case in UpdateState, which suspends all decisions until the portal
        // lets go.
        if (value) Enter(State.none);
        else SetStateWander();
    }

    /// <summary>Turns back at walls and boats, in flight too.</summary>
    protected override void OnContactBegin(Contact contact)
    {
        // SetStateWander below would break off dying or an affliction, so contacts are ignored
        // during both.
        if (m_state == State.die || Afflictions.Any || contact.Points.Count == 0) return;
        // An X part of the normal above 0.7 means a face within about 45 degrees of upright, so
        // floors and gentle slopes don't count as walls.
        var isWall = contact.OtherObject.Layer == GameLogic.layerIndexDefault && contact.Points.Exists(static point => MathF.Abs(point.Normal.X) > 0.7f);
        if (!isWall && contact.OtherObject.Layer != GameLogic.layerIndexSolidEnemy) return;
        // Heads away from the contact: touched on the left, it goes right.
        m_wanderDirRight = contact.Points[0].Position.X < Transform.Position.X;
        SetStateWander();
    }

    /// <summary>Who can't swim stops there, and dances with despair.</summary>
    protected override void OnTriggerEnter(Collider other)
    {
        if (m_state == State.wander && TurnsAt(other.Object.Tag)) m_wanderDirRight = !m_wanderDirRight;
        if (m_state != State.evade || mode != Mode.walk || m_canSwim || other.Object.Tag != "Shore") return;
        // Turned round beforehand, so that after the dance it walks away from the shore.
        m_wanderDirRight = !m_wanderDirRight;
        Perform(Mode.dance);
    }

    protected virtual bool TurnsAt(string volume) => !m_canSwim && volume == "Shore";
}
