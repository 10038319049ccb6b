/*
 * Runs a companion as a state machine: OnUpdate refreshes the timers, lets the clip decide about
 * bites, and then takes one step of the present state. Wandering leads to a chase when the hunt
 * finds prey, a chase to holding it fast or back to wandering, and a boost of the player's shark
 * overrides them all. Subclasses supply Goal for wandering and Formation for the boost. Steps may
 * change the state midway, so code after such a call has to check it again.
 */
namespace Brinefang;

/// <summary>
/// A small shark that swims with the player's: it circles nearby, hunts what the player's could eat, keeps up when that one
/// boosts, and comes back by itself when it was left behind.
/// </summary>
public abstract class Companion : Component
{
    /// <summary>
    /// It stays at none, and OnUpdate does nothing, until OnStart finds a player's shark.
    /// </summary>
    public enum State { none, wander, chase, stun, recover, beachAvoid, chasePlayer, convertGold }

    const int Obstacles = GameLogic.layerBitsSolid;
    protected const float RangeAroundGiants = 5;
    const float LongestAway = 2.5f;                       // seconds out of sight
    const float BossFrameStart = 20, BossFrameEnd = 15;   // squares of units

    public float m_chaseTimeout = 5, m_stunTimeout = 5;   // seconds
    public float m_attackDisableTime = 2;                 // seconds of rest after a failed hunt
    public float m_wanderSpeedScale = 1.2f, m_wanderSpeedScaleClose = 0.5f, m_chaseSpeedScale = 1.5f;

    /// <summary>Seconds at the beginning of a chase in which it takes up speed gently.</summary>
    public float m_chaseInitialSlowBlendTime = 0.5f;
    public bool m_canAttack = true;

    /// <summary>How far around the player's shark it looks for prey: units for a shark of 5 metres.</summary>
    public float m_startPursuitDistance = 8;

    /// <summary>Farther away than this it swims back.</summary>
    public float m_maxDistanceToPlayer = 16;

    /// <summary>
    /// stateTime counts up from the last Enter; noAttackTime counts down to 0, and only then is
    /// prey looked for.
    /// </summary>
    protected float stateTime, noAttackTime, baseSpeed = 10;
    protected float orbitPhase, orbitRadius = 2, orbitSpeed = 50;   // degrees, units, degrees a second
    /// <summary>
    /// What the orbit really uses. They creep towards orbitRadius and orbitSpeed, so a new choice
    /// makes no jump.
    /// </summary>
    float blendedRadius, blendedSpeed;
    float awayTime;
    /// <summary>
    /// The point it is swimming to while wandering, and the last place under water to which it can
    /// go back from a beach.
    /// </summary>
    Vector3 wanderPoint, lastGoodPosition;
    TriggerBossCam bossFrame = null!;

    public State state { get; private set; }
    public float HomeZ { get; protected set; }
    public bool IsOnScreen { get; private set; } = true;
    public Eater? Eater { get; private set; }
    public Vector3 velocity => Body.Velocity;
    public Vector3 position => Transform.Position;
    internal Body Body { get; private set; } = null!;
    internal Collider Hull { get; private set; } = null!;
    internal MovementControl Movement { get; private set; } = null!;
    internal AnimControl Clips { get; private set; } = null!;
    protected CompanionHunt Hunt { get; }
    readonly CompanionLeap leap;

    /// <summary>
    /// Made in the constructor, so that subclasses can already set up the hunt in OnCreate.
    /// </summary>
    protected Companion() => (Hunt, leap) = (new CompanionHunt(this), new CompanionLeap(this));

    internal static Player Shark => GameLogic.ms_player;
    internal bool Flies => Movement.m_aboveWaterMovement == MovementControl.AboveWaterMovement.free;
    internal float StateTime => stateTime;
    internal float BaseSpeed => baseSpeed;
    protected virtual List<TypeAttributes.TypeID>? AlsoEats => null;

    protected override void OnCreate()
    {
        Body = Get<Body>()!;
        Hull = GetInChildren<Collider>()!;
        Movement = Get<MovementControl>()!;
        Clips = Get<AnimControl>()!;
        Eater = Get<Eater>();
        bossFrame = Object.GetOrAdd<TriggerBossCam>();
        bossFrame.Enabled = false;
    }

    protected override void OnStart()
    {
        (bossFrame.StartDistance, bossFrame.EndDistance) = (BossFrameStart, BossFrameEnd);
        if (Eater)
        {
            Transform? Point(string name) => Util.FindSubObjectTransform(Object, name);
            Eater.Init(Point("MouthPoint"), Point("SwallowPoint"), Point("ShakePoint"), emitsBlood: true, isPlayer: true, null, AlsoEats);
        }
        HomeZ = position.Z;
        lastGoodPosition = position;
        if (!Shark) return;
        // Takes its base speed from the player's shark once, at the start; the other speeds are
        // mostly multiples of it.
        Movement.movementSpeed = baseSpeed = Shark.Steering.baseSpeed;
        Wander(0);
    }

    protected override void OnUpdate()
    {
        if (App.paused || !Shark || state == State.none) return;
        IsOnScreen = CameraView.screenWorldBoundsFast.Contains(position);
        awayTime = IsOnScreen ? 0 : awayTime + Clock.Delta;
        bossFrame.Enabled = state == State.stun;
        noAttackTime = MathF.Max(noAttackTime - Clock.Delta, 0);
        stateTime += Clock.Delta;
        UpdateClips();
        // Not recorded during recovery, when the hull is off and it may be inside rock, nor while
        // it is getting off a beach.
        if (state is not (State.recover or State.beachAvoid) && position.Y < GameLogic.WaterHeight) lastGoodPosition = position;
        switch (state)
        {
            case State.wander: GoOnWandering(); break;
            case State.chase: GoOnChasing(); break;
            case State.stun: Hunt.Hold(); break;
            case State.recover: GoOnRecovering(); break;
            case State.beachAvoid: GoBackIntoWater(); break;
            case State.chasePlayer: KeepUp(); break;
        }
        // Comes after the step of the state, so a boost has the last word in the frame, even over
        // prey in the mouth.
        if (state != State.chasePlayer && Shark.Boost.isBoosting) Follow();
    }

    /// <summary>
    /// The one way to change the state. The limits for chasing, holding and beaching all rely on
    /// stateTime starting at 0 here.
    /// </summary>
    protected void Enter(State next) => (state, stateTime) = (next, 0);

    void UpdateClips()
    {
        // The clip sets the pace of a bite: while it swims in a chase TryBite may start the
        // attack, and while the attack plays BiteKill tests for a hit every frame.
        switch (Clips.state)
        {
            case AnimControl.State.swim or AnimControl.State.beached:
                if (state == State.chase) Hunt.TryBite();
                break;
            case AnimControl.State.attack:
                if (Clips.isFinished) PlaySwim();
                Hunt.BiteKill();
                break;
            case AnimControl.State.shake:
                if (!Eater || !Eater.isShaking) PlaySwim();
                break;
        }
    }

    internal virtual void PlaySwim()
    {
        if (position.Y > GameLogic.WaterHeight && Clips.IsAnimAvailable(AnimControl.AnimID.fly)) Clips.PlayFly();
        else Clips.PlaySwim(0);
    }

    // Around the player's shark

    /// <summary>`rest`: seconds without a hunt.</summary>
    public virtual void Wander(float rest)
    {
        Enter(State.wander);
        orbitPhase = Util.RandAngleDegrees();
        (blendedRadius, blendedSpeed, noAttackTime) = (orbitRadius, orbitSpeed, rest);
        // Its own place counts as reached, so Settle takes a fresh goal instead of an old one.
        wanderPoint = position with { Z = HomeZ };
        Movement.smoothVelocityChange = true;
        Hunt.Forget();
    }

    /// <summary>Out of sight it swims back first.</summary>
    internal void WanderSafely(float rest)
    {
        if (IsOnScreen) Wander(rest);
        else Recover();
    }

    /// <summary>
    /// Turns the orbit into a point to swim to: mirrored below the surface, held steady by Settle,
    /// and pulled in front of rocks. Only then are speed and movement set, and prey looked for
    /// last.
    /// </summary>
    protected virtual void GoOnWandering()
    {
        if (ReturnIfLost()) return;
        // A giant that is nearly still and turned at least 30 degrees into or out of the picture
        // gets the wide circle at once, without blending.
        var aroundGiant = Shark.IsMegaShark && Shark.velocity.LengthSquared() < 1e-4f && MathF.Abs(Shark.Transform.Right.Z) >= 0.5f;
        blendedRadius = aroundGiant ? RangeAroundGiants : Maths.MoveTowards(blendedRadius, orbitRadius, Clock.Delta);
        blendedSpeed = Maths.MoveTowards(blendedSpeed, orbitSpeed, 50 * Clock.Delta);
        orbitPhase = Util.FixAngleDegrees(orbitPhase + Clock.Delta * blendedSpeed);

        var centre = Centre();
        var goal = Goal(centre, blendedRadius);
        // Mirrors a goal above the surface when the centre lies below it: 2 units over the water
        // becomes 2 units under.
        if (centre.Y < GameLogic.WaterHeight && goal.Y > GameLogic.WaterHeight) goal.Y = 2 * GameLogic.WaterHeight - goal.Y;
        goal = Settle(goal, centre);
        // With the goal on the centre there would be no direction for the ray.
        if (Vector3.Distance(goal, centre) >= 0.1f) goal = InFrontOfRocks(centre, goal);
        goal.Z = HomeZ;
        Movement.movementSpeed = WanderSpeed(goal);
        Movement.MoveTowardsPoint(goal, false, false);
        // The comparison with exactly 0 works because OnUpdate clamps the countdown there.
        if (noAttackTime == 0 && m_canAttack && !Shark.isDead && Hunt.Choose() is var prey && prey) Begin(prey);
        // Begin may have started a chase, which must not be broken off here.
        if (state == State.wander && Vector3.Distance(position, Shark.position) > m_maxDistanceToPlayer) Recover();
    }

    Vector3 Centre()
    {
        if (Flies) return Shark.position + new Vector3(0, Shark.position.Y > -1 ? 2 : 0, 0);
        // When the shark leaps out, the circle stays around the place where it was last under
        // water.
        return Shark.Steering.isFallingFromSky ? Shark.position with { Y = GameLogic.WaterHeight - 3 } : Shark.Steering.LastUnderwaterPosition;
    }

    /// <summary>Where it wants to be.</summary>
    protected abstract Vector3 Goal(Vector3 centre, float radius);

    protected Vector3 OnOrbit(float radius)
    {
        var (sin, cos) = MathF.SinCos(orbitPhase * Maths.Radians);
        return new Vector3(cos, sin, 0) * radius;
    }

    /// <summary>Distances from the shark between which it gives up its old way for the new one.</summary>
    protected virtual (float Near, float Far) Loyalty => (7, 12);

    /// <summary>It swims to one point at a time, and changes its mind only when the shark has left.</summary>
    Vector3 Settle(Vector3 goal, Vector3 centre)
    {
        if (Vector3.Distance(wanderPoint, position) < 1)
        {
            wanderPoint = goal with { Z = HomeZ };
            return goal;
        }
        // How far the old point lies outside the circle. With radius 2, a distance of 11.5 gives
        // 9.5, halfway between 7 and 12, so the result is the middle of old point and goal. The
        // old point itself is replaced only beyond the far limit.
        var away = MathF.Max(Vector3.Distance(centre, wanderPoint) - blendedRadius, 0);
        if (away < Loyalty.Near) return wanderPoint;
        if (away > Loyalty.Far) wanderPoint = goal with { Z = HomeZ };
        return Vector3.Lerp(wanderPoint, goal, Maths.InverseLerp(Loyalty.Near, Loyalty.Far, away));
    }

    Vector3 InFrontOfRocks(Vector3 centre, Vector3 goal)
    {
        var way = Maths.Normalized(goal - centre);
        var size = App.ms_sharkStats.Current.babySharkSize;
        // The ray is longer by the body size, so that a rock just behind the goal counts too. A
        // hit at 5 with size 1 puts the goal at 4; it never falls behind the centre.
        if (!Physics.Ray(centre, way, out var hit, Vector3.Distance(centre, goal) + size, Obstacles, triggers: false)) return goal;
        goal = centre + way * MathF.Max(hit.Distance - size, 0);
        // Also replaces the remembered point, or Settle would lead it back into the rock.
        return wanderPoint = goal with { Z = HomeZ };
    }

    float WanderSpeed(Vector3 goal)
    {
        var speed = Movement.movementSpeed;
        var pace = Shark.velocity.Length();
        if (goal.Y > GameLogic.WaterHeight && Flies) return Maths.Lerp(speed, MathF.Max(40, 2 * pace), Clock.Delta);
        var away = Vector3.Distance(goal, position);
        Movement.smoothVelocityChange = away < 10 || Shark.Shore.isBeached;
        // Slow near the goal, fast from 3 units on: with a base speed of 10, 1.5 units away gives
        // 8.5. It is never less than the shark's own pace, or it would fall behind.
        var wanted = MathF.Max(baseSpeed * Util.Remap(away, 0, 3, m_wanderSpeedScaleClose, m_wanderSpeedScale), pace);
        // Approaches the wanted speed gradually, and up to twice as quickly when it is far away.
        return Util.MoveTowardsWithDamping(speed, wanted, Clock.Delta * baseSpeed * 0.3f * Util.Remap(away, 9, 12, 1, 2), 1, 0.125f);
    }

    /// <summary>What to do with prey that it has chosen.</summary>
    protected virtual void Begin(Edible prey) => Chase(prey);

    // After prey

    public virtual void Chase(Edible prey)
    {
        Enter(State.chase);
        Hunt.Take(prey);
        Movement.movementSpeed = m_chaseSpeedScale * baseSpeed;
        Movement.smoothVelocityChange = true;
        leap.Prepare(prey.position.Y > 1);
    }

    protected virtual void GoOnChasing()
    {
        if (ReturnIfLost()) return;
        var target = Hunt.Target;
        // The target may have died, been destroyed or become inedible since the last frame. A
        // cloaked shark ends the hunt too.
        if (!target || !target.CanBeBitten() || Shark.Wounds.IsCloaking)
        {
            WanderSafely(0);
            return;
        }
        leap.SteerTo(target.position, target);
        // An attack that has begun may play to its end before the time limit counts.
        if (state == State.chase && Clips.state != AnimControl.State.attack && (stateTime > m_chaseTimeout || Shark.isDead)) Wander(0);
    }

    /// <summary>It has prey in its mouth and shakes it.</summary>
    internal void Seize()
    {
        Enter(State.stun);
        // The rotation switch doubles as the mark that it holds something: LetGo does nothing
        // while it is on.
        Movement.m_rotateToMovementDirection = Movement.smoothVelocityChange = false;
    }

    // With a boosting shark

    protected virtual void Follow()
    {
        if (ReturnIfLost()) return;
        Enter(State.chasePlayer);
        Movement.smoothVelocityChange = true;
        leap.Prepare(Shark.position.Y > 1);
        // It may come here with prey in its mouth, so the jaws have to open before it follows.
        Hunt.LetGo();
        Hunt.Forget();
    }

    /// <summary>Its place beside the shark, and how much faster than that one it gets there.</summary>
    protected abstract (Vector3 Place, float Haste) Formation();

    void KeepUp()
    {
        if (ReturnIfLost()) return;
        var (place, haste) = Formation();
        Movement.movementSpeed = Shark.Steering.GetSpeed() * haste;
        // Out of sight it passes through obstacles to keep up.
        Hull.Enabled = IsOnScreen;
        leap.SteerTo(place, null);
        if (state != State.chasePlayer || Shark.Boost.isBoosting) return;
        WanderSafely(0);
        Hull.Enabled = true;
    }

    // Back to the shark

    internal void Recover()
    {
        // A flyer needs no way back through the water; it just wanders for 3 seconds without
        // hunting.
        if (Flies) { Wander(3); return; }
        Enter(State.recover);
        Hunt.Forget();
        // Without its hull it swims straight home through rocks; GoOnRecovering turns the hull on
        // again at the end.
        Hull.Enabled = false;
        Movement.smoothVelocityChange = true;
    }

    void GoOnRecovering()
    {
        if (ReturnIfLost()) return;
        Movement.smoothVelocityChange = IsOnScreen;
        var home = Centre() with { Z = HomeZ };
        Movement.movementSpeed = Util.MoveTowardsWithDamping(Movement.movementSpeed, baseSpeed * 2.5f, Clock.Delta * baseSpeed * 0.1f, 0.5f, 0.125f);
        Movement.MoveTowardsPoint(home, false, false);
        var way = Vector3.Abs(home - position);
        // Near enough is 0.9 of the base speed in units, so 9 for a speed of 10, and almost
        // exactly the right depth.
        if (MathF.Max(way.X, way.Y) > baseSpeed * 0.9f || way.Z > 0.1f) return;
        Hull.Enabled = true;
        Wander(m_attackDisableTime);
        // Drops the speed of the way home, which may have grown to 2.5 times the base.
        Movement.movementSpeed = baseSpeed;
    }

    /// <summary>Left far behind or out of sight for long, it comes back into the picture from its own side.</summary>
    bool ReturnIfLost()
    {
        const float Step = 4, Room = 1.5f;
        // No jump while the shark is on land or in the air.
        if (Shark.Shore.isBeached || Shark.position.Y > GameLogic.WaterHeight) return false;
        if (awayTime < LongestAway && CameraView.keepAliveWorldBoundsFast.Contains(position)) return false;
        awayTime = 0;
        var way = Util.NormalizedXY(position - Shark.position);
        var screen = CameraView.screenWorldBoundsFast;
        var place = Shark.position;
        // Walks from the shark towards the companion in steps of 4 until a corner of a small box
        // leaves the screen. If both are at the same place there is no direction, and the check
        // for zero keeps the loop from running forever.
        do place += way * Step;
        while (way != Vector3.Zero && screen.Contains(place - new Vector3(Room)) && screen.Contains(place + new Vector3(Room)));
        Transform.Position = place with { Z = HomeZ };
        Hull.Enabled = true;
        Wander(0);
        // True tells the caller to stop: the companion was moved and is wandering again.
        return true;
    }

    protected override void OnContactStay(Contact contact)
    {
        // Other states are left alone; recovery and the way off the beach deal with the hull
        // themselves.
        if (state is not (State.wander or State.chase) || !Eater || Eater.isShaking) return;
        if (position.Y <= GameLogic.WaterHeight) Recover();
        else if (Flies) Wander(1);
        else
        {
            Enter(State.beachAvoid);
            Hunt.Drop();
            Movement.smoothVelocityChange = true;
        }
    }

    /// <summary>After two seconds through everything.</summary>
    void GoBackIntoWater()
    {
        // Swims to the last good place and wanders again once within 1 unit of it.
        var goal = lastGoodPosition with { Z = HomeZ };
        Movement.MoveTowardsPoint(goal, false, false);
        if (Vector3.DistanceSquared(goal, position) >= 1)
        {
            if (stateTime > 2) Hull.Enabled = false;
            return;
        }
        Hull.Enabled = true;
        Wander(0);
    }
}
