/*
 * Runs a patrol and a chase on m_state: wander heads for random points around home until the shark
 * is seen, and chase follows the shark until the burst is fired, the time is up or the shark is
 * gone. OnUpdate counts the timers down and then calls the update of the current state; fireWait
 * and chaseLock carry over from one state to the next. Rams on the weak point, the alien mouth and
 * self-destruct calls meet in BlowUp, which acts once. Derived submarines can replace how it aims,
 * fires and takes a ram through the virtual methods.
 */
namespace Brinefang;

/// <summary>
/// A submarine. It patrols around its home; when it sees the shark it sounds its alarm, turns its bow to it and fires a burst
/// of torpedoes. It can't be eaten, only rammed where it is weak.
/// </summary>
public class AISub : AI, ISelfDestruct, IChecked
{
    const string Muzzle = "muzzle_point", WeakPoint = "damage_point";
    const float LeastDepth = 4;
    const float WeakPointReach = 5;
    const float SideOn = 0.1f;   // with more of its bow towards the viewer it is turning

    public SceneObject? m_wreckPrefab, m_torpedoPrefab;
    public int m_pointsForKilling, m_healthForKilling, m_ggjGarbageAmount;
    public float m_movementSpeed = 10, m_wanderRange = 30;

    /// <summary>It sees the shark so near on any side, and so far within this angle of its bow.</summary>
    public float m_seePlayerNearRange = 10, m_seePlayerFarRange = 20, m_seePlayerFarAngle = 45;
    public float m_playerFollowDistance = 10;

    /// <summary>Seconds of the longest chase, and of the rest after each.</summary>
    public float m_chaseTimeout = 10, m_chaseLockTime = 3;

    /// <summary>Shots a second, and in a chase. With a rate of 0 it never fires.</summary>
    public float m_rateOfFire = 1.5f;
    public int m_shotBurstSize = 3;

    /// <summary>Seconds from its alarm to the first shot, at least.</summary>
    public float m_warningTime;

    /// <summary>It doesn't fire at a shark that it would have to lead by more degrees.</summary>
    public float m_shootPlayerAngle = 10;
    public float m_torpedoSpeed = 25, m_torpedoDamage = 30;
    /// <summary>
    /// OnStart copies this and m_movementSpeed into the movement control, so a later change of
    /// either field does not reach it.
    /// </summary>
    public float m_veryCloseDisntance = 0.001f;

    protected Transform muzzle = null!;
    SoundSource engine = null!, voice = null!;
    Transform weakPoint = null!;
    SubMovementControl movement = null!;
    FlickeringLamps lamps = null!;
    Vector3 home, target;
    /// <summary>
    /// Seconds still to wait before the next shot and before the next chase; both run down to 0 in
    /// either state.
    /// </summary>
    float fireWait, chaseLock;
    int shots;
    bool blowingUp;

    protected static Player player => GameLogic.ms_player;
    static Vector3 PlayersMiddle => player.CachedCollider.Bounds.Centre;

    IEnumerable<string> IChecked.Mistakes()
    {
        foreach (var part in new[] { Muzzle, WeakPoint })
            if (!Util.FindSubObjectTransform(this, part)) yield return $"a submarine needs a part named \"{part}\"";
    }

    /// <summary>It may be rammed while it rests far from the picture, before it has started.</summary>
    protected override void OnCreate() => weakPoint = Util.FindSubObjectTransform(this, WeakPoint)!;

    protected override void OnStart()
    {
        movement = Get<SubMovementControl>()!;
        (movement.VeryCloseDist, movement.movementSpeed) = (m_veryCloseDisntance, m_movementSpeed);
        muzzle = Util.FindSubObjectTransform(this, Muzzle)!;
        lamps = new FlickeringLamps(Object.Child("sub"));
        (engine, voice) = (Add<SoundSource>(), Add<SoundSource>());
        home = Transform.Position;
        Spawner.CheckOverrideAttackDamage(Object, ref m_torpedoDamage);
        // Comes last, as it needs movement, engine and home.
        EnterWander();
    }

    protected override void OnUpdate()
    {
        if (App.paused || blowingUp) return;
        m_stateTime += Clock.Delta;
        fireWait = MathF.Max(fireWait - Clock.Delta, 0);
        chaseLock = MathF.Max(chaseLock - Clock.Delta, 0);
        lamps.Tick();
        if (m_state == State.chase) UpdateChase();
        else UpdateWander();
    }

    // On patrol

    void EnterWander()
    {
        // Has to be read before Enter replaces the state, so that the rest follows a chase and not
        // the start of the first patrol.
        if (m_state == State.chase) chaseLock = m_chaseLockTime;
        Enter(State.wander);
        movement.useAimingDirection = false;
        PickWanderPoint();
        Signals.PlayFrom(engine, SoundPlayer.SoundEffect.sfx_sub_loop);
    }

    /// <summary>
    /// Draws a point within m_wanderRange of home, not of where the submarine is now, so that
    /// patrols don't drift away.
    /// </summary>
    void PickWanderPoint() => target = UnderWater(home + Util.RandInsideUnitCircle() * m_wanderRange);

    /// <summary>
    /// Caps the height at LeastDepth below the surface: with the water at 0, a Y of -1 becomes -4
    /// while -10 stays. This limits the goal, not the hull itself.
    /// </summary>
    static Vector3 UnderWater(Vector3 point) => point with { Y = MathF.Min(point.Y, GameLogic.WaterHeight - LeastDepth) };

    void UpdateWander()
    {
        movement.MoveTowardsPoint(target, false, false);
        if (movement.atTargetPoint) PickWanderPoint();
        // The player is tested before SeesPlayer, which reads its position without a check.
        if (chaseLock <= 0 && player && SeesPlayer() && player.Wounds.CanBeAttacked()) EnterChase();
    }

    bool SeesPlayer()
    {
        var way = player.position - Transform.Position;
        var distance = way.Length();
        // The near test comes first and also keeps a distance of 0 out of the division. With the
        // default values a shark 15 away is seen if it is within 45 degrees of the bow (a dot
        // product above about 0.71), and one 25 away is not seen at all.
        return distance < m_seePlayerNearRange ||
            (distance < m_seePlayerFarRange && Vector3.Dot(way / distance, Transform.Right) > MathF.Cos(m_seePlayerFarAngle * Maths.Radians));
    }

    // After the shark

    void EnterChase()
    {
        Enter(State.chase);
        shots = 0;
        // Takes the longer wait, so a new alarm can't shorten what is left from the last shot: 2
        // seconds left and a warning of 1 give 2.
        fireWait = MathF.Max(fireWait, m_warningTime);
        movement.useAimingDirection = true;
        movement.aimingDirection = Maths.Normalized(player.position - Transform.Position);
        Signals.PlayFrom(voice, SoundPlayer.SoundEffect.sfx_SubAlarm);
    }

    void UpdateChase()
    {
        if (player)
        {
            var direction = Maths.Normalized(PlayersMiddle - Transform.Position);
            // The goal lies on the line to the shark, m_playerFollowDistance short of it. With a
            // distance of 10 and the shark 4 ahead, it is 6 behind the submarine, which then backs
            // away with its bow still on the shark.
            target = UnderWater(PlayersMiddle - direction * m_playerFollowDistance);
            movement.aimingDirection = direction;
            movement.MoveTowardsPoint(target, false, false);
            CheckFireTorpedo();
        }
        // Checked after firing, so the last shot of the burst ends the chase in the same frame. At
        // 1.5 shots a second a burst of 3 takes at least about 1.3 seconds from first to last.
        if (!player || shots >= m_shotBurstSize || m_stateTime >= m_chaseTimeout) EnterWander();
    }

    protected virtual void CheckFireTorpedo()
    {
        // A refused shot costs neither wait nor burst, so it is tried again in the next frame. The
        // test of the rate also guards the division below. A Z of 0.1 in the right axis is a turn
        // of about 6 degrees out of the picture plane.
        if (m_rateOfFire <= 0 || fireWait > 0 || !GameLogic.ms_gameCamera.View.IsOnScreen2D(Transform.Position) || MathF.Abs(Transform.Right.Z) > SideOn)
            return;
        var lead = Util.GetInterceptDirectionXY(muzzle.Position, m_torpedoSpeed, PlayersMiddle, player.velocity);
        var straight = Maths.Normalized((PlayersMiddle - Transform.Position) with { Z = 0 });
        // Compares the intercept direction with the straight line to the shark, both in the XY
        // plane. With 10 degrees the dot product must exceed about 0.985, so a shark that crosses
        // quickly is not fired at.
        if (Vector3.Dot(lead, straight) <= MathF.Cos(m_shootPlayerAngle * Maths.Radians)) return;
        fireWait = 1 / m_rateOfFire;
        shots++;
        FireTorpedo(lead);
        Signals.PlayFrom(voice, SoundPlayer.SoundEffect.sfx_SubShot);
    }

    /// <summary>
    /// Turns the X axis onto the direction by a rotation about Z alone: straight up gives 90
    /// degrees.
    /// </summary>
    protected static Quaternion Along(Vector3 direction) => Maths.AngleAxis(Util.ToAngleDegreesXY(direction), Vector3.UnitZ);

    protected virtual void FireTorpedo(Vector3 direction)
    {
        if (!m_torpedoPrefab) return;
        var torpedo = App.ms_spawnerManager.Spawn(m_torpedoPrefab, null, muzzle.Position, Along(direction));
        // The torpedo starts at the muzzle, close to the hull, and must not collide with the
        // submarine that fires it.
        if (torpedo.Get<Collider>() is { } nose && Get<Collider>() is { } hull) nose.Ignore(hull);
        torpedo.Get<Projectile>()!.Init(direction * m_torpedoSpeed, m_torpedoDamage, spawnedByPlayer: false);
    }

    // Rammed

    protected override void OnContactBegin(Contact contact)
    {
        // A dead shark counts as an obstacle like anything else: on patrol the submarine then
        // picks a new point instead of pushing on. The test of movement covers contacts that come
        // before OnStart.
        if (IsPlayer(contact) && !player.isDead) OnRammed(contact);
        else if (m_state == State.wander && movement) PickWanderPoint();
    }

    protected static bool IsPlayer(Contact contact) => player && contact.OtherObject.Root == player.Object;

    /// <summary>
    /// Takes effect for a boosting shark or the robo one. An unstoppable shark destroys the
    /// submarine wherever it hits; others need a hard ram with a contact point near the weak point,
    /// and a hard ram elsewhere just makes a noise.
    /// </summary>
    protected virtual void OnRammed(Contact contact)
    {
        if (!player.Boost.isBoosting && player.SharkType != SharkType.robo) return;
        if (player.Wounds.m_unstoppable)
        {
            BlowUp(showGib: true);
            return;
        }
        if (!IsHard(contact)) return;
        if (contact.Points.Exists(point => Vector3.Distance(point.Position, weakPoint.Position) < WeakPointReach)) BlowUp(showGib: true);
        PlayImpact();
    }

    /// <summary>
    /// Hard means faster than a quarter of the shark's base speed before the collision (above 5 for
    /// a base of 20), or a hit by an "Impaler" object whose body is not kinematic, at any speed.
    /// </summary>
    static bool IsHard(Contact contact) => player.Bumps.preCollisionVelocity.Length() > player.Steering.baseSpeed / 4 ||
        (contact.OtherObject.Tag == "Impaler" && contact.OtherBody != null && !contact.OtherBody.Kinematic);

    /// <summary>The second mouth of the alien shark cracks it.</summary>
    protected override void OnTriggerEnter(Collider other)
    {
        // The pattern binds mouth whatever its value, so a shark without one returns before Bites
        // is read.
        if (!player || player.Powers.AlienMouth is var mouth && !mouth || other != mouth.Bites) return;
        BlowUp(showGib: true);
        PlayImpact();
    }

    protected void PlayImpact() =>
        Signals.PlayAt(Transform.Position, Util.RandBool() ? SoundPlayer.SoundEffect.sfx_metal : SoundPlayer.SoundEffect.sfx_metal2);

    // Its end

    public void OnSelfDestruct(KillAccumulator killAccumulator) => BlowUp(showGib: true);
    public void OnSelfDestruct(KillAccumulator killAccumulator, bool showGib) => BlowUp(showGib);

    public void BlowUp(bool showGib)
    {
        // Several causes can arrive before the object is gone; the flag keeps the wreck and the
        // reward to one each and also stops OnUpdate.
        if (blowingUp) return;
        blowingUp = true;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_sub_smash);
        if (showGib && m_wreckPrefab) App.ms_spawnerManager.Spawn(m_wreckPrefab, null, Transform.Position, Transform.Rotation, Transform.LocalScale.X);
        // Pays while the object still exists, since the kill is recorded with it. The reward
        // doesn't depend on showGib.
        Pay();
        App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }

    void Pay()
    {
        // Points and health are awarded if either is positive; the garbage and the kill are
        // reported in both cases.
        if (m_pointsForKilling > 0 || m_healthForKilling > 0)
            player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(m_pointsForKilling, m_healthForKilling, 0, 0, 0, 0);
        RunKind.Now.CollectAt(Transform.Position, m_ggjGarbageAmount);
        var kills = new KillAccumulator(player.position, 0, isBite: false);
        kills.ProcessNonEdibleKill(Object, m_pointsForKilling);
        kills.ProcessKills(true);
    }
}
