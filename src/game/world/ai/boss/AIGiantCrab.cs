/*
 * Runs the boss one state at a time: OnUpdate advances m_stateTime, ticks claws and look, then
 * updates the current state, and Begin zeroes the clock on a change. Pacing turns into an attack
 * when the shark is near, or into a run when it lasts too long. A round of strikes without a hit
 * leaves the crab open, and a bite then leads to another run or, with no health left, to
 * nearlyDead. Health is kept in GiantCrabShell, m_hitPlayer in GiantCrabClaws, and walking is done
 * by CrabMovementControl. Contacts arrive outside OnUpdate and can change the state too.
 */
namespace Brinefang;

/// <summary>
/// The giant crab: it paces its arena, strikes three times with its claws, and lies open for a while when all have missed.
/// Only bites into its weak point hurt it, the last one while it lies nearly dead.
/// </summary>
public sealed class AIGiantCrab : AI, ISelfDestruct
{
    public enum BossState
    {
        none, muckAbout, attack, vulnerable, runAway, nearlyDead, die,
    }

    /// <summary>A strike hurts whoever touches the crab in its first moments, in seconds.</summary>
    const float StrikeSwings = 0.5f;

    /// <summary>Without a spawner it walks so far to both sides.</summary>
    const float HomeRange = 10;

    /// <summary>How much of its collider is left when it lies nearly dead.</summary>
    const float m_deadCollScale = 0.7f;

    /// <summary>How near the shark may come, from its shell.</summary>
    public float m_seeVictimRange = 10, m_attackVictimRange = 6;

    /// <summary>Degrees.</summary>
    public float m_maxSlope = 20;

    public float m_muckAboutDistanceMin = 10, m_muckAboutDistanceMax = 40;

    /// <summary>Shorter walks are fast ones.</summary>
    public float m_muckAboutFastDistance = 14;
    public float m_speedMuckAboutFastMin = 32, m_speedMuckAboutFastMax = 48, m_speedMuckAboutNormalMin = 10, m_speedMuckAboutNormalMax = 20;

    // All times in seconds
    public float m_muckAboutNoAttackTime = 2, m_muckAboutPauseTimeMin = 0.25f, m_muckAboutPauseTimeMax = 1, m_muckAboutGoToRunAwayTime = 10;
    public float m_attackTimeFirst = 1, m_attackTimeAfterAttack = 0.25f, m_attackStateMaxTime = 6;

    /// <summary>Chasing a near shark, a far one, and before the last strike.</summary>
    public float m_speedAttackChase = 10, m_speedAttackChaseFast = 30, m_speedAttackChaseLastOne = 60;
    public float m_attackChaseFastDist = 10;
    public int m_maxAttackAttempts = 3;
    public float m_runAwaySpeed = 40, m_runAwayStateMaxTime = 5;

    public float m_weakPointRadius = 2;

    /// <summary>How long it lies open, at full health and without any.</summary>
    public float m_vulnerableStateTimeStart = 3, m_vulnerableStateTimeEnd = 1.5f;

    public float m_finalWeakPointAppearTime = 2;

    /// <summary>When one more bite would do.</summary>
    public float m_speedScaleOnLastHit = 1.5f;

    Body body = null!;
    CrabAnimControl clips = null!;
    CrabMovementControl feet = null!;
    GiantCrabClaws claws = null!;
    GiantCrabShell shell = null!;
    GiantCrabLook look = null!;
    int m_numAttacksAttempted;
    float m_arenaLeft, m_arenaRight, m_maxSlopeDot, m_targetX, m_pauseTimer, m_attackWaitTimer;
    bool m_isPlayingAttackAnim, m_isPlayingHitReactAnim, m_waitingForDeathBlow, m_restoreDeathFrame;

    static Player player => GameLogic.ms_player;

    public BossState m_bossState { get; private set; }
    public bool IsFalling => feet.groundState == CrabMovementControl.GroundState.fall;
    /// <summary>
    /// Hidden during the stagger, so one opening takes one bite. When the crab is nearly dead it
    /// shows only after UpdateNearlyDead has set m_waitingForDeathBlow. OnContactBegin and
    /// OnSelfDestruct use this to decide whether a hit counts.
    /// </summary>
    public bool ShouldShowWeakPoint =>
        (m_bossState == BossState.vulnerable && !m_isPlayingHitReactAnim) || (m_bossState == BossState.nearlyDead && m_waitingForDeathBlow);

    float X => Transform.Position.X;
    float Speed(float usual) => shell.m_downToLastHit ? usual * m_speedScaleOnLastHit : usual;

    protected override void OnStart()
    {
        body = Get<Body>()!;
        clips = Get<CrabAnimControl>()!;
        feet = Get<CrabMovementControl>()!;
        shell = Get<GiantCrabShell>()!;
        claws = Get<GiantCrabClaws>()!;
        m_maxSlopeDot = MathF.Cos(m_maxSlope * Maths.Radians);
        clips.SetCulling(false);
        Grow(Transform.LocalScale.X);
        // The shell recalls its health before the choice below between pacing and lying nearly
        // dead, and the look has to exist before FindArena, which asks it for the crab's width.
        shell.Recall();
        look = new GiantCrabLook(this, clips, shell);
        FindArena();
        if (shell.m_health > 0) MuckAbout();
        else
        {
            shell.LieWhereItFell();
            LieNearlyDead();
            m_restoreDeathFrame = true;
        }
        clips.disableBlending = true;
    }

    /// <summary>A larger crab strides farther and faster.</summary>
    void Grow(float scale)
    {
        m_muckAboutDistanceMin *= scale;
        m_muckAboutDistanceMax *= scale;
        m_speedMuckAboutFastMin *= scale;
        m_speedMuckAboutFastMax *= scale;
        m_speedMuckAboutNormalMin *= scale;
        m_speedMuckAboutNormalMax *= scale;
        m_speedAttackChase *= scale;
        m_speedAttackChaseFast *= scale;
        m_speedAttackChaseLastOne *= scale;
        m_runAwaySpeed *= scale;
    }

    void FindArena()
    {
        (m_arenaLeft, m_arenaRight) = (X - HomeRange, X + HomeRange);
        var link = Get<SpawnedObject>();
        if (!link || link.spawner is var spawner && !spawner) return;
        // Set before the markers are looked up, so it also holds when the crab falls back on
        // HomeRange.
        link.offScreenCull = false;
        if (Util.FindSubObjectTransform(spawner, "ArenaLeft") is not { } left || Util.FindSubObjectTransform(spawner, "ArenaRight") is not { } right) return;
        var room = look.Width / 2;
        (m_arenaLeft, m_arenaRight) = (left.Position.X + room, right.Position.X - room);
        // In an arena narrower than the crab the bounds would cross, and Math.Clamp throws when
        // its minimum exceeds its maximum. Markers at 0 and 4 with a width of 10 give 5 and -1, so
        // both become 2 and the crab keeps to that spot.
        if (m_arenaLeft > m_arenaRight) m_arenaLeft = m_arenaRight = (m_arenaLeft + m_arenaRight) / 2;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_stateTime += Clock.Delta;
        claws.Tick();
        // Swaps a finished strike or stagger clip for the walk. UpdateAttack and UpdateVulnerable
        // recognise the end of a clip by that change of clips.state, so with this order they see
        // it in the same frame.
        look.Tick(body.Velocity);
        switch (m_bossState)
        {
            case BossState.muckAbout: UpdateMuckAbout(); break;
            case BossState.attack: UpdateAttack(); break;
            case BossState.vulnerable: UpdateVulnerable(); break;
            case BossState.runAway: UpdateRunAway(); break;
            case BossState.nearlyDead: UpdateNearlyDead(); break;
        }
    }

    void Begin(BossState next) => (m_bossState, m_stateTime) = (next, 0);

    // Pacing

    void MuckAbout()
    {
        Begin(BossState.muckAbout);
        m_pauseTimer = 0;
        clips.PlayWalkRight();
        FindNewTarget();
    }

    void FindNewTarget()
    {
        var fast = Util.RandBool();
        var distance = fast ? Util.RandRange(m_muckAboutDistanceMin, m_muckAboutFastDistance) : Util.RandRange(m_muckAboutFastDistance, m_muckAboutDistanceMax);
        var way = Util.RandBool() ? distance : -distance;
        // Turns round when the walk would leave the arena, then clamps in case the other side is
        // too short as well. Between -10 and 10, a walk of 12 to the right from 5 ends at -7; one
        // of 30 from 0 turns to -30 and ends at -10.
        if (X + way > m_arenaRight || X + way < m_arenaLeft) way = -way;
        m_targetX = Math.Clamp(X + way, m_arenaLeft, m_arenaRight);
        feet.movementSpeed = Speed(fast
            ? Util.RandRange(m_speedMuckAboutFastMin, m_speedMuckAboutFastMax)
            : Util.RandRange(m_speedMuckAboutNormalMin, m_speedMuckAboutNormalMax));
    }

    void UpdateMuckAbout()
    {
        // During a pause neither the attack nor the run is considered, but m_stateTime goes on, so
        // pauses count towards both limits.
        if (m_pauseTimer > 0)
        {
            Halt();
            if (Util.SubClamp(ref m_pauseTimer, Clock.Delta, 0)) FindNewTarget();
            return;
        }
        feet.MoveTowardsPointX(m_targetX);
        if (feet.atTargetPoint) m_pauseTimer = Util.RandRange(m_muckAboutPauseTimeMin, m_muckAboutPauseTimeMax);
        else if (m_stateTime > m_muckAboutGoToRunAwayTime) RunAway();
        else if (m_stateTime > m_muckAboutNoAttackTime && IsPlayerWithin(m_seeVictimRange)) SetStateAttack();
    }

    void Halt()
    {
        // In a fall the velocity is left alone, or the crab would hang in the air.
        if (!IsFalling) body.Velocity = Vector3.Zero;
    }

    bool IsPlayerWithin(float range)
    {
        // The distance is taken from the crab's position to the nearest point of the shark's
        // bounds, so a radius of 3 and a range of 6 reach 9 units.
        var reach = feet.radius + range;
        return player && player.CachedCollider.Bounds.DistanceSquared(Transform.Position) <= reach * reach;
    }

    void RunAway()
    {
        Begin(BossState.runAway);
        m_targetX = Util.RandBool() ? m_arenaLeft : m_arenaRight;
        clips.PlayWalkRight();
        feet.movementSpeed = m_runAwaySpeed;
    }

    void UpdateRunAway()
    {
        feet.MoveTowardsPointX(m_targetX);
        // The exact comparison works because m_targetX was copied from one of the two bounds. The
        // crab runs to and fro until the time is up.
        if (feet.atTargetPoint) m_targetX = m_targetX == m_arenaLeft ? m_arenaRight : m_arenaLeft;
        if (m_stateTime > m_runAwayStateMaxTime) MuckAbout();
    }

    // Striking

    public void SetStateAttack()
    {
        Begin(BossState.attack);
        (claws.m_hitPlayer, m_isPlayingAttackAnim, m_numAttacksAttempted, m_attackWaitTimer) = (false, false, 0, m_attackTimeFirst);
    }

    void UpdateAttack()
    {
        m_attackWaitTimer = MathF.Max(m_attackWaitTimer - Clock.Delta, 0);
        Chase(Math.Clamp(player.position.X, m_arenaLeft, m_arenaRight));
        // A strike counts when its clip has ended, not when it starts, and the wait for the next
        // one begins here.
        if (m_isPlayingAttackAnim && clips.state != AnimControl.State.attack)
        {
            m_isPlayingAttackAnim = false;
            m_attackWaitTimer = m_attackTimeAfterAttack;
            m_numAttacksAttempted++;
        }
        else if (!m_isPlayingAttackAnim && m_attackWaitTimer == 0 && m_numAttacksAttempted < m_maxAttackAttempts && IsPlayerWithin(m_attackVictimRange))
            Strike();
        // Nothing is decided in mid-strike, so the state may outlast m_attackStateMaxTime by the
        // rest of a clip.
        if (m_isPlayingAttackAnim) return;

        var done = m_numAttacksAttempted >= m_maxAttackAttempts;
        // m_hitPlayer covers the whole attack, so a single hit spares the crab from lying open.
        // Running out of time before the last strike also leads back to pacing.
        if (done && !claws.m_hitPlayer) LieOpen();
        else if (done || m_stateTime > m_attackStateMaxTime) MuckAbout();
    }

    void Chase(float x)
    {
        // With three attempts this holds once two strikes are over. At scale 1 a shark 12 units
        // away is chased at 30 and one 8 away at 10, but before the third strike the speed is 60
        // at either distance.
        var last = m_numAttacksAttempted + 1 == m_maxAttackAttempts;
        var speed = last ? m_speedAttackChaseLastOne : MathF.Abs(x - X) > m_attackChaseFastDist ? m_speedAttackChaseFast : m_speedAttackChase;
        feet.movementSpeed = m_isPlayingAttackAnim ? 0 : Speed(speed);
        feet.MoveTowardsPointX(x);
    }

    void Strike()
    {
        m_isPlayingAttackAnim = true;
        if (Util.RandBool()) clips.PlayAttackOneTwo();
        else if (X >= player.position.X) clips.PlayAttackLeftSlow();
        else clips.PlayAttackRightFast();
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_GiantCrabAttackSwipe);
    }

    // Lying open, and bites into the weak point

    void LieOpen()
    {
        Begin(BossState.vulnerable);
        clips.PlayVulnerable();
        Stop();
        GiantCrabShell.CallForBite();
    }

    void Stop()
    {
        (m_isPlayingAttackAnim, m_isPlayingHitReactAnim, feet.movementSpeed) = (false, false, 0);
        Halt();
    }

    void UpdateVulnerable()
    {
        Halt();
        if (m_isPlayingHitReactAnim)
        {
            // Health was already taken in Suffer, but what follows is decided only when the
            // stagger is over; the time limit below doesn't apply meanwhile.
            if (clips.state == AnimControl.State.hitReact) return;
            m_isPlayingHitReactAnim = false;
            if (shell.m_health > 0) RunAway();
            else LieNearlyDead();
        }
        else if (m_stateTime > Maths.Lerp(m_vulnerableStateTimeEnd, m_vulnerableStateTimeStart, shell.m_health)) MuckAbout();
    }

    /// <summary>One bite into the weak point.</summary>
    public void OnHitByPlayer()
    {
        if (m_bossState == BossState.nearlyDead) SetStateDie();
        else Suffer(shell.DamageBy(player));
    }

    /// <summary>It staggers where it stands, and lies open until it has come to itself.</summary>
    void Suffer(float damage)
    {
        if (m_bossState != BossState.vulnerable) Begin(BossState.vulnerable);
        shell.Lose(damage);
        clips.PlayHitReact(1);
        m_isPlayingHitReactAnim = true;
    }

    /// <summary>Explosions and weapons count as a bite at the right moment.</summary>
    public void OnSelfDestruct(KillAccumulator killAccumulator)
    {
        if (!ShouldShowWeakPoint) return;
        if (m_bossState == BossState.nearlyDead) SetStateDie();
        else Suffer(shell.m_damageFromPlayerMax);
    }

    void LieNearlyDead()
    {
        Begin(BossState.nearlyDead);
        clips.PlayDie(false);
        Stop();
        m_waitingForDeathBlow = false;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_crabgiant_death);
        // With a radius of 2 the centre drops by 0.6 and the radius becomes 1.4, which leaves the
        // lowest point where it was. Enter this state once only, as another call would shrink the
        // ball again.
        if (Get<SphereCollider>() is not { } ball) return;
        ball.Centre -= new Vector3(0, ball.Radius * (1 - m_deadCollScale), 0);   // it still touches the ground
        ball.Radius *= m_deadCollScale;
    }

    void UpdateNearlyDead()
    {
        Halt();
        // Set only by a start without health: the clip jumps to its end, so the crab isn't seen
        // collapsing again.
        if (m_restoreDeathFrame) clips.PlayDieLastFrame();
        m_restoreDeathFrame = false;
        shell.NoteWhereItFell();
        if (m_waitingForDeathBlow || m_stateTime <= m_finalWeakPointAppearTime) return;
        m_waitingForDeathBlow = true;
        GiantCrabShell.CallForBite();
    }

    void SetStateDie()
    {
        // Keeps Burst from running twice. OnUpdate has no case for die and OnContactBegin ignores
        // it, so the crab does nothing more from here on.
        if (m_bossState == BossState.die) return;
        m_bossState = BossState.die;
        shell.Burst();
    }

    public override bool CanBeLured() => false;

    // Contacts

    protected override void OnContactBegin(Contact contact)
    {
        if (m_bossState is BossState.none or BossState.die) return;
        var isPlayer = player && contact.OtherObject.Root == player.Object;
        if (!isPlayer && contact.OtherObject.Tag != "Impaler") return;
        // Any touch by the shark throws it back, which is why HitPlayer below is told not to jolt
        // it again.
        if (isPlayer) claws.Bump();
        if (ShouldShowWeakPoint)
        {
            // The shark is judged by its mouth and has to boost or be of the robo type; an Impaler
            // is judged by the middle of its contact points and needs neither.
            if (look.IsWeakPointAt(isPlayer ? player.mouthPoint!.Position with { Z = 0 } : Middle(contact)) && (!isPlayer || BitesHard)) OnHitByPlayer();
        }
        else if (isPlayer && m_isPlayingAttackAnim && clips.GetCurrentAnimTime(0) < StrikeSwings) claws.HitPlayer(jolt: false);
    }

    static bool BitesHard => player.Boost.isBoosting || player.SharkType == SharkType.robo;

    static Vector3 Middle(Contact contact)
    {
        var sum = Vector3.Zero;
        foreach (var point in contact.Points) sum += point.Position;
        // The divisor is at least 1, so a contact without points gives zero instead of NaN.
        return sum / Math.Max(contact.Points.Count, 1);
    }

    protected override void OnContactStay(Contact contact)
    {
        if (contact.OtherObject.Layer != GameLogic.layerIndexDefault || IsFalling) return;
        var up = feet.groundState == CrabMovementControl.GroundState.ceiling ? -1 : 1;
        var slope = Vector3.Zero;
        foreach (var point in contact.Points)
        {
            // One point that is too steep rejects the whole contact. The default 20 degrees give a
            // limit of about 0.94, so a normal with a Y of 0.9, about 26 degrees, is refused.
            // Under a ceiling the normals point down, hence the sign.
            if (up * point.Normal.Y < m_maxSlopeDot) return;
            slope += point.Normal;
        }
        feet.SetCollisionSlopeNormal(Maths.Normalized(slope));
    }
}
