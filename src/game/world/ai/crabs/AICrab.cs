/*
 * Runs a small crab from frame to frame: OnUpdate refreshes the clip, lets an affliction take
 * over, and otherwise paces by state. CrabMovementControl does the walking and CrabAnimControl the
 * clips. The heading m_wanderDirRight is shared: ledges, the ends of the stretch, walls and fire
 * all flip it. An attack takes two steps, since CheckAttack only starts the clip and the clip's
 * damage event leads to Pinch, which tests the distance anew.
 */
namespace Brinefang;

/// <summary>Paces to and fro on the sea floor or on a ceiling, and pinches the shark that comes too near.</summary>
public class AICrab : AI, IAnimEventReceiver
{
    /// <summary>Of a burning crab, in each frame.</summary>
    const float ChanceOfTurn = 0.001f;

    /// <summary>Half of the stretch that it walks.</summary>
    public float m_wanderRangeX = 5;
    public float m_speedMin = 5, m_speedMax = 10;
    public bool m_canAttack = true;
    public float m_attackDamage = 10;

    /// <summary>How near the shark may come, from its shell.</summary>
    public float m_seeVictimRange = 2;

    /// <summary>The claws, parts of its model by name.</summary>
    public string m_boneNameLeftHand = "", m_boneNameRightHand = "";
    public float m_damagePointRadius = 0.5f;

    /// <summary>Degrees.</summary>
    public float m_maxSlope = 20;

    /// <summary>How fast a pinch pushes the shark away.</summary>
    public float m_damagePlayerJoltSpeed = 1;

    Body m_rigidbody = null!;
    CrabAnimControl m_animControl = null!;
    CrabMovementControl m_movementControl = null!;
    Transform? m_leftHand, m_rightHand, m_targetObj;
    float m_wanderLeft, m_wanderRight, m_maxSlopeDot;
    bool m_wanderDirRight;
    float m_stunPosX;

    static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        m_rigidbody = Get<Body>()!;
        m_animControl = Get<CrabAnimControl>()!;
        m_movementControl = Get<CrabMovementControl>()!;
        if (m_canAttack)
        {
            m_leftHand = Util.FindSubObjectTransform(this, m_boneNameLeftHand);
            m_rightHand = Util.FindSubObjectTransform(this, m_boneNameRightHand);
        }
        var homeX = Transform.Position.X;
        (m_wanderLeft, m_wanderRight) = (homeX - m_wanderRangeX, homeX + m_wanderRangeX);
        m_wanderDirRight = Util.RandBool();
        m_movementControl.movementSpeed = Util.RandRange(m_speedMin, m_speedMax);
        // The cosine can be compared with the Y of a normal without working out angles: 20 degrees
        // give about 0.94, and a smaller Y means steeper ground.
        m_maxSlopeDot = MathF.Cos(m_maxSlope * Maths.Radians);
        Spawner.CheckOverrideAttackDamage(Object, ref m_attackDamage);
        Enter(State.wander);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_stateTime += Clock.Delta;
        UpdateAnimation();
        // An affliction that takes the frame replaces pacing and luring, but the clip above has
        // still been updated.
        if (Afflictions.Tick()) return;
        switch (m_state)
        {
            case State.wander: UpdateWander(); break;
            case State.lure: UpdateLure(); break;
        }
    }

    bool IsAttacking => m_animControl.state == AnimControl.State.attack;
    bool IsFalling => m_movementControl.groundState == CrabMovementControl.GroundState.fall;

    void UpdateAnimation()
    {
        // Walking right also brings back the state swim, so the next line can choose the true
        // direction from the speed. Otherwise the crab would stay in its finished attack and never
        // start another.
        if (IsAttacking && m_animControl.isFinished) m_animControl.PlayWalkRight();
        if (m_animControl.state == AnimControl.State.swim) m_animControl.UpdateWalkAnim(IsFalling ? 0 : m_rigidbody.Velocity.X);
    }

    // Pacing and pinching

    void UpdateWander()
    {
        if (IsAtLedge()) m_wanderDirRight = !m_wanderDirRight;
        Pace(m_wanderLeft, m_wanderRight);
        if (!IsAttacking) CheckAttack();
    }

    /// <summary>Only where it can go back.</summary>
    bool IsAtLedge() => !IsFalling && !m_movementControl.HasGroundBeside(m_wanderDirRight) && m_movementControl.HasGroundBeside(!m_wanderDirRight);

    /// <summary>Turns at the end of its stretch, or beyond one of these.</summary>
    void Pace(float turnLeft, float turnRight)
    {
        m_movementControl.MoveTowardsPointX(m_wanderDirRight ? m_wanderRight : m_wanderLeft);
        var x = Transform.Position.X;
        var passed = m_wanderDirRight ? x >= turnRight : x <= turnLeft;
        if (passed || m_movementControl.atTargetPoint) m_wanderDirRight = !m_wanderDirRight;
    }

    void CheckAttack()
    {
        if (!m_canAttack || !player || !player.Wounds.CanBeAttacked()) return;
        var reach = m_movementControl.radius + m_seeVictimRange;
        // Measured from its centre, hence the added radius: with a radius of 1 and a range of 2,
        // the shark's bounds must be within 3.
        if (player.CachedCollider.Bounds.DistanceSquared(Transform.Position) <= reach * reach) m_animControl.PlayAttack();
    }

    /// <summary>1 is the right claw.</summary>
    public void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (animEvent.animEvent == AnimControl.AnimEvent.damage) Pinch(animEvent.userData == 1 ? m_rightHand : m_leftHand);
    }

    void Pinch(Transform? claw)
    {
        // The shark may have left since the clip began, so the claw's place at this moment
        // decides.
        if (!claw || !ClawBox.Hits(claw.Position, m_damagePointRadius, player.CachedCollider)) return;
        player.Wounds.OnAttackDamage(m_attackDamage, Object, Player.DamageBlood.small, true);
        Signals.PlayAt(claw.Position, SoundPlayer.SoundEffect.sfx_crabmedium_attack);
        player.Steering.ApplyJolt(Maths.Normalized(player.position - Transform.Position) * m_damagePlayerJoltSpeed, 1);
    }

    // Bites, stuns and fire

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator) => Enter(State.die);

    public override void OnStunByHit(float stunTime) => OnLaserStun(stunTime);

    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned or State.frozen or State.medusaStunned or State.ignited => new(),
        State.vortexStunned => new(Speed: 10),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        if (effect == State.ignited)
        {
            // Drawn anew and doubled, 10 to 20 with the defaults. The return leaves out the stun
            // position, as a burning crab keeps running.
            m_movementControl.movementSpeed = 2 * Util.RandRange(m_speedMin, m_speedMax);
            return;
        }
        m_stunPosX = Transform.Position.X;
        if (effect == State.vortexStunned)
        {
            // Stops the ground from holding it, and lets the velocity that VortexPull steers reach
            // the body.
            m_movementControl.OnVortexStun();
            m_animControl.PlayDie(false);
        }
        else if (IsAttacking) m_animControl.PlayWalkRight();
    }

    protected internal override void UpdateAfflicted(State effect, float time)
    {
        if (effect == State.ignited) RunAbout();
        else if (effect == State.vortexStunned) VortexPull.Steer(m_movementControl, time);
        else m_movementControl.MoveTowardsPointX(m_stunPosX);
    }

    protected internal override void OnRecovered(State effect) => Enter(State.wander);

    /// <summary>Until the fire has killed it.</summary>
    void RunAbout()
    {
        // Rolled per frame, not per second: at 60 frames a second it turns about once in 17
        // seconds, besides the turns of normal pacing.
        if (Rng.Chance(ChanceOfTurn)) m_wanderDirRight = !m_wanderDirRight;
        UpdateWander();
    }

    public override void OnLured(Transform? target, bool on)
    {
        Enter(on ? State.lure : State.wander);
        m_targetObj = target;
    }

    void UpdateLure()
    {
        // With both limits at the lure, it turns each time it passes: lured to 5, it goes a little
        // beyond, turns, and comes back. It still heads for the ends of its own stretch, so a lure
        // outside holds it at the nearer end.
        if (m_targetObj) Pace(m_targetObj.Position.X, m_targetObj.Position.X);
    }

    // The ground

    protected override void OnContactStay(Contact contact)
    {
        if (contact.OtherObject.Layer != GameLogic.layerIndexDefault || IsFalling || m_state == State.vortexStunned) return;
        var (slope, steep, opposing) = (Vector3.Zero, false, false);
        // Ground normals point down from a ceiling; the sign turns them, so that one slope test
        // serves both.
        var up = m_movementControl.groundState == CrabMovementControl.GroundState.ceiling ? -1 : 1;
        foreach (var point in contact.Points)
        {
            slope += point.Normal;
            steep |= up * point.Normal.Y < m_maxSlopeDot;
            // Heading right into a wall with the normal (-1, 0, 0), Y is 0 and so steep, and X is
            // against it: it turns. A steep face behind it does not turn it.
            opposing |= m_wanderDirRight ? point.Normal.X < 0 : point.Normal.X >= 0;
            if (!steep || !opposing) continue;
            m_wanderDirRight = !m_wanderDirRight;   // a wall
            return;
        }
        // The summed normals give the average slope, which replaces the ray's in the next update
        // of CrabMovementControl. One steep point spoils the average, so then the ray's slope
        // stands.
        if (!steep) m_movementControl.SetCollisionSlopeNormal(Maths.Normalized(slope));
    }
}
