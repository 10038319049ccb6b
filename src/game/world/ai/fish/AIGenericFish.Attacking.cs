/*
 * Runs a chase from SetStateChase to the strike and its damage. UpdateChase steers towards the
 * target, and CheckStrike starts the lunge and then the attack clip once the fish is close enough.
 * The clip hurts nobody by itself: CheckInflictAttackDamage is called at its damage events or,
 * without m_damageOnAnimEvents, at its end. It tests the reach anew and then hurts the player or
 * bites the other fish. A chase ends in wandering, or in leaving the screen when an attacker has
 * killed the player.
 */
namespace Brinefang;

/// <summary>Told when a fish on the same object has struck.</summary>
public interface IBitTarget : IComponent
{
    void BitTarget();
}

// The chase, the strike at its end, and what the strike does.
public partial class AIGenericFish
{
    /// <summary>Seconds in which prey is shaken, for each point of its shake power.</summary>
    const float SecondsPerShake = 0.3f;

    /// <summary>Speed while it shakes its prey.</summary>
    const float m_eatingSpeedModifier = 0.5f;

    public void SetStateChase(Transform? target, bool isPlayer)
    {
        m_state = State.chase;
        m_stateTime = 0;
        m_targetObject = target;
        m_targetIsPlayer = isPlayer;
        SetMovementSpeed(m_moveSpeedEvade);
        // Read by ReportEscapedEncounter when the chase turns back into wandering.
        if (m_isEnemyAbysshark) m_isAnEncounter = true;
    }

    protected virtual void UpdateChase()
    {
        if (!HasTarget)
        {
            SetStateWander();
            return;
        }
        UpdateAbility(true);
        RefreshAttackClampDistance();
        var wasAttacking = IsAttackPlaying;
        ChaseTarget(wasAttacking);
        if (m_stateTime > m_evadeTimeout)
        {
            // A strike under way may still finish after the timeout; EndAttack then ends the
            // chase.
            if (!IsAttackPlaying) SetStateWander();
        }
        else if (m_animControl && m_animControl.state == AnimControl.State.swim) CheckStrike(wasAttacking);
    }

    bool IsAttackPlaying => m_animControl && m_animControl.state == AnimControl.State.attack;

    void ChaseTarget(bool attacking)
    {
        var (from, to) = (Transform.Position, m_targetObject!.Position);
        var lunging = m_lungeAttack && Vector3.Distance(from, to) < m_lungeAttackDistance;
        var backing = m_attackBackwards && !attacking && !lunging;
        var goal = m_targetIsPlayer && !backing ? KeepAway(from, to) : to;
        // Mirrors the target through the fish, so it swims away from it: at x 10 with the target
        // at 14, the goal is 6.
        if (backing) goal = from * 2 - goal;
        goal.Z = 0;
        ClampToWaterLine(ref goal);
        MoveTowardsPoint(goal, lunging, lunging && m_attackBackwards);
    }

    /// <summary>A little before the target, so that the mouth ends there and not the middle of the body.</summary>
    protected Vector3 KeepAway(Vector3 from, Vector3 to) => to - Maths.Normalized(to - from) * m_attackClampDistance;

    void CheckStrike(bool wasAttacking)
    {
        var distanceSquared = Vector3.DistanceSquared(Transform.Position, m_targetObject!.Position);
        // Distances are compared squared: a lunge distance of 6 means below 36. The IsLunging test
        // keeps the lunge from starting again while its speed holds.
        if (m_lungeAttack && distanceSquared < m_lungeAttackDistance * m_lungeAttackDistance && !IsLunging)
        {
            SetMovementSpeed(m_lungeAttackSpeed);
            OnStartLungeAttack();
        }
        var arrived = !wasAttacking && m_movementControl && m_movementControl.atTargetPoint;
        if (arrived || distanceSquared < m_attackDistance * m_attackDistance) Strike();
    }

    /// <summary>
    /// The speed itself is the mark of a lunge, so setting another speed ends it. CanBeBitten
    /// relies on this too.
    /// </summary>
    bool IsLunging => m_lungeAttack && m_movementControl && m_movementControl.movementSpeed == m_lungeAttackSpeed;

    void Strike()
    {
        // Leaving the swim state also stops UpdateChase from calling CheckStrike until the clip is
        // over.
        if (m_animControl!.IsAnimAvailable(AnimControl.AnimID.attack)) m_animControl.PlayAttack();
        if (m_alienMouthAnim) m_alienMouthAnim.Play("mouth attack");
    }

    protected virtual void OnStartLungeAttack() { }

    public virtual void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (m_damageOnAnimEvents && animEvent.animEvent == AnimControl.AnimEvent.damage) CheckInflictAttackDamage();
    }

    protected void CheckInflictAttackDamage()
    {
        // Sent before the tests below, so listeners hear of strikes that miss as well.
        Object.Send<IBitTarget>(static one => one.BitTarget());
        // The target may have gone or moved out of reach since the clip began.
        if (m_state != State.chase || !HasTarget || !Reaches(m_targetObject!)) return;
        if (m_targetIsPlayer) HurtPlayer();
        else if (m_targetObject!.Object.Get<Edible>() is { } prey && prey.CanBeBitten()) BiteKillTarget(prey);
    }

    bool Reaches(Transform target)
    {
        var collider = target.Object.Get<Collider>();
        if (!collider) return false;
        var centre = m_damagePoint ? m_damagePoint.Position : Transform.Position;
        // Nessie is measured by the distance to its position, not by its collider; a radius of 0.5
        // allows 0.25 squared.
        if (m_targetIsPlayer && player.IsNessie)
            return Vector3.DistanceSquared(centre, target.Position) <= m_damagePointRadius * m_damagePointRadius;
        return ClawBox.Hits(centre, m_damagePointRadius, collider);
    }

    void HurtPlayer()
    {
        player.OnAttackDamage(m_playerAttackDamage, Object, m_damageBlood, true);
        App.ms_soundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_scuba_knife_attack, Transform.Position);
        JoltPlayer();
        // Comes after the damage, because OnDamagedPlayer reads the health that is left.
        OnDamagedPlayer();
    }

    protected void JoltPlayer()
    {
        if (m_damagePlayerJoltSpeed > 0)
            player.ApplyJolt(Maths.Normalized(player.position - Transform.Position) * m_damagePlayerJoltSpeed, 1);
    }

    protected virtual void OnDamagedPlayer()
    {
        if (player.healthPower <= 0) LeaveScreenAndDie();
    }

    /// <summary>Pays nobody.</summary>
    protected virtual void BiteKillTarget(Edible edible)
    {
        // Without an eater nothing can be shaken, so the prey dies at once. With one, a shake
        // power of 4 gives 4 * 0.3 = 1.2 seconds of shaking, which UpdateAnimation ends when the
        // eater stops.
        var shakes = m_eater ? edible.m_playerShakesMinPower : 0;
        edible.OnBitten(m_eater, shakes == 0 ? Edible.KillStyle.instakill : Edible.KillStyle.normal, new KillAccumulator(edible.position, Clock.Time, isBite: false));
        if (shakes <= 0) return;
        m_eater!.SetShakeTime(shakes * SecondsPerShake);
        m_animControl!.PlayShake();
    }

    public override bool IsEnemyAttacker() => m_playerReaction is PlayerReaction.attack or PlayerReaction.attackFromBehind;

    public void SaveEnemyData() => m_enemyOriginalData = new SAIData(m_playerReaction, m_seeVictimDistance, m_evadeLockTime);

    /// <summary>
    /// Needs an earlier SaveEnemyData: the unset record holds ignore and two zeros, which would
    /// leave the fish blind to the player.
    /// </summary>
    public void ResetEnemyData() => (m_playerReaction, m_seeVictimDistance, m_evadeLockTime) = m_enemyOriginalData;

    public SAIData m_enemyOriginalData { get; private set; }

    protected void UpdateAbility(bool turnOn)
    {
        if (m_ability) m_ability.SetAbility(turnOn);
    }

    /// <summary>An enemy shark that was stunned needs a while before it uses its power again.</summary>
    protected void DisableAbilities()
    {
        var cycle = GetInChildren<AbilityControlAI>();
        if (cycle) cycle.RestartCycle(10);
        else UpdateAbility(false);
    }
}
