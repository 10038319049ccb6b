/*
 * Picks the point the fish swims to when it isn't striking. Wandering follows the shoal or an
 * orbit around home, bent towards home after a bump, and looks for threats and prey at the end of
 * each update. Flight heads away from the threat until its time is up, and a lure is followed
 * until it is switched off. The SetState methods set the speed and target that the matching Update
 * methods use, and most ways out lead through SetStateWander.
 */
namespace Brinefang;

// Where it swims: around its home, with its shoal, to a lure, away from a threat.
public partial class AIGenericFish
{
    const float HomeReached = 10;

    /// <summary>The way home after a bump counts for less and less, by this much a second.</summary>
    const float RunningHomeFade = 0.2f;

    /// <summary>
    /// True from a bump until the fish is within HomeReached of home; the blend stays at 1 that
    /// long and fades afterwards.
    /// </summary>
    bool m_runningHome;
    float m_runningHomeBlend;

    public virtual void SetStateIdle()
    {
        m_state = State.idle;
        m_stateTime = 0;
        DisableAbilities();
    }

    protected virtual void UpdateIdle() { }

    public virtual void SetStateWander()
    {
        // This and the next line read the old state, so they must come before it is overwritten.
        // The timer keeps the fish from chasing or fleeing again at once.
        if (m_state == State.chase) ReportEscapedEncounter();
        if (m_state is State.chase or State.evade) m_evadeDisableTimer = m_evadeLockTime;
        m_state = State.wander;
        m_stateTime = 0;
        m_targetObject = null;
        m_beingChased = false;
        SetMovementSpeed(m_wanderSpeed);
        AvoidInShoal(null);
        UpdateAbility(false);
        if (AreaTransitionManager.InHyperspace) m_playerReaction = PlayerReaction.ignore;
    }

    void ReportEscapedEncounter()
    {
        if (m_isAnEncounter && player && player.IsAbysshark && !player.isDead) MissionEventManager.FireScapeEncounterEvent();
    }

    protected virtual void UpdateWander()
    {
        if (m_runningHome && Vector3.DistanceSquared(Transform.Position, m_homePos) <= HomeReached * HomeReached) m_runningHome = false;
        var goal = m_shoalObject ? m_shoalObject.shoalPos : NextOrbitPoint();
        if (m_runningHomeBlend > 0)
        {
            // At 1 the goal is home itself, at 0.25 a quarter of the way there from the normal
            // goal. Fading by 0.2 a second takes five seconds.
            goal = Vector3.Lerp(goal, m_homePos, Math.Clamp(m_runningHomeBlend, 0, 1));
            if (!m_runningHome) m_runningHomeBlend = MathF.Max(0, m_runningHomeBlend - RunningHomeFade * Clock.Delta);
        }
        if (m_movementControl && m_movementControl.m_aboveWaterMovement != MovementControl.AboveWaterMovement.free) ClampToWaterLine(ref goal);
        MoveTowardsPoint(goal, false, false);
        CheckEvadeOrAttack();
    }

    /// <summary>An ellipse around its home whose two halves run at their own pace.</summary>
    Vector3 NextOrbitPoint()
    {
        var point = m_homePos + new Vector3(m_wanderRangeX * MathF.Cos(m_wanderPhaseX), m_wanderRangeY * MathF.Sin(m_wanderPhaseY), 0);
        AdvanceWanderPhases();
        return point;
    }

    protected void AdvanceWanderPhases()
    {
        // Dividing by the range gives an angle per second: speed 5 over range 20 is 0.25 radians.
        // A range of 0 is skipped to avoid the division, and its offset is 0 anyway.
        if (m_wanderRangeX > 0) m_wanderPhaseX = Util.FixAngleRadians(m_wanderPhaseX + Clock.Delta * m_wanderSpeed / m_wanderRangeX);
        if (m_wanderRangeY > 0) m_wanderPhaseY = Util.FixAngleRadians(m_wanderPhaseY + Clock.Delta * m_wanderSpeed / m_wanderRangeY);
    }

    /// <summary>A point above is mirrored below it.</summary>
    protected void ClampToWaterLine(ref Vector3 pos)
    {
        // With the water at 0 the limit is -2, and a goal at 3 becomes -7. Background fish keep 15
        // below.
        var limit = GameLogic.WaterHeight - (m_isBG ? 15 : 2);
        if (pos.Y > limit) pos.Y = 2 * limit - pos.Y;
    }

    public virtual void SetStateEvade(Transform? target, bool isTargetChasingUs)
    {
        m_state = State.evade;
        m_stateTime = 0;
        m_targetObject = target;
        m_beingChased = isTargetChasingUs;
        SetMovementSpeed(m_moveSpeedEvade);
        AvoidInShoal(target);
    }

    protected virtual void UpdateEvade()
    {
        if (!HasTarget || (m_targetIsPlayer && player.IsCloaking))
        {
            SetStateWander();
            return;
        }
        var goal = EscapePoint();
        ClampToWaterLine(ref goal);
        MoveTowardsPoint(goal, false, false);
        if (m_stateTime > m_evadeTimeout) SetStateWander();
    }

    /// <summary>Straight away from the threat, or with the shoal, which swirls around it.</summary>
    protected Vector3 EscapePoint()
    {
        if (m_shoalObject && !m_beingChased) return m_shoalObject.shoalPos;
        // The threat mirrored through the fish: at x 10 with the threat at 7, it heads for 13. The
        // caller must have checked HasTarget.
        return Transform.Position * 2 - m_targetObject!.Position;
    }

    protected bool HasTarget => m_targetObject;

    public override void OnLured(Transform? target, bool on)
    {
        if (on) SetStateLure(target);
        else SetStateWander();
    }

    public virtual void SetStateLure(Transform? target)
    {
        m_state = State.lure;
        m_stateTime = 0;
        m_targetObject = target;
        // Half the shark's own speed, so the player can catch up with it.
        SetMovementSpeed(App.ms_sharkStats.Current.sharkSpeed / 2);
    }

    protected virtual void UpdateLure()
    {
        // A lost target doesn't end the state; the fish just gets no new goal.
        if (HasTarget) MoveTowardsPoint(m_targetObject!.Position, false, false);
    }

    public override void OnCollReactBounce()
    {
        if (m_state is State.chase or State.evade) SetStateWander();
        // Further bumps on the way home change nothing, but one during the fade starts the run
        // again.
        if (m_runningHome) return;
        m_runningHome = true;
        m_runningHomeBlend = 1;
    }
}
