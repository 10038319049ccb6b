/*
 * Uses the idle state for holding on to its target. When the attack clip ends in a chase, EndBite
 * enters idle if OnDamagedPlayer has set m_hanging, and otherwise goes back to wandering.
 * UpdateIdle then follows the target and drains the player until m_hangOnTimer runs out or the
 * target is gone. LetGo clears the flags for the next bite. Subclasses supply only the cry.
 */
namespace Brinefang;

/// <summary>Bites, holds on and drains the shark until it is shaken off.</summary>
public abstract class LatchingFish : AIGenericFish
{
    const float HoldingSpeed = 100;

    /// <summary>Seconds that it holds on, and what it drains in that time.</summary>
    public float m_hangOnTime = 3, m_totalDrainDamage = 20;

    /// <summary>How much faster its time runs out while the shark struggles.</summary>
    public float m_struggleEscapeSpeedUpRate = 2;

    Transform? m_mouthPoint;
    float m_damageDrainRate, m_hangOnTimer;
    bool m_hanging, m_hasBitten;

    protected override void OnStart()
    {
        base.OnStart();
        m_mouthPoint = Util.FindSubObjectTransform(this, "MouthPoint");
        // 20 damage in 3 seconds makes about 6.67 a second; Drain scales this by the frame time.
        m_damageDrainRate = m_totalDrainDamage / m_hangOnTime;
    }

    protected abstract SoundPlayer.SoundEffect Cry { get; }

    protected internal override void OnStartLungeAttack() => Signals.PlayAt(Transform.Position, Cry);

    protected override void UpdateAnimation()
    {
        if (!m_animControl || m_animControl.state is not (AnimControl.State.idle or AnimControl.State.attack))
        {
            base.UpdateAnimation();
            return;
        }
        if (m_movementControl) m_movementControl.movementSpeedScaleModifier = 1;
        if (m_animControl.state == AnimControl.State.attack && m_animControl.isFinished) EndBite();
    }

    void EndBite()
    {
        // Has to come before the test of m_hanging, so that damage dealt here can still lead to a
        // hold. It may also end the chase, so the state is asked for again below.
        if (m_state == State.chase && !m_damageOnAnimEvents) Attack.CheckInflictAttackDamage();
        if (m_state == State.chase && m_hanging)
        {
            SetStateIdle();
            return;
        }
        m_animControl!.PlaySwim(0);
        if (m_state == State.chase) SetStateWander();
    }

    protected internal override void OnDamagedPlayer()
    {
        base.OnDamagedPlayer();
        // With the donut float on, the bite still does its damage but can't turn into a hold.
        m_hanging = !player.Gear.m_donutFloat;
        if (m_mouthPoint) ParticleManager.EmitBatchedParticle(ParticleManager.ID.bloodCloud, m_mouthPoint.Position);
    }

    /// <summary>Holds on.</summary>
    public override void SetStateIdle()
    {
        base.SetStateIdle();
        SetMovementSpeed(HoldingSpeed);
        if (m_animControl) m_animControl.PlayIdle();
        m_hangOnTimer = m_hangOnTime;
    }

    protected override void UpdateIdle()
    {
        m_hangOnTimer -= Clock.Delta;
        // Taken off on top of the normal time: with a rate of 2 the timer runs three times as
        // fast, and 3 seconds shrink to 1.
        if (player.Steering.struggleFactor >= 1) m_hangOnTimer -= Clock.Delta * m_struggleEscapeSpeedUpRate;
        if (m_hangOnTimer <= 0 || !HasTarget)
        {
            LetGo();
            return;
        }
        var to = m_targetObject!.Position;
        MoveTowardsPoint(m_targetIsPlayer ? Attack.KeepAway(Transform.Position, to) : to, true, m_attackBackwards);
        if (m_targetIsPlayer && player.Wounds.CanBeAttacked()) Drain();
    }

    /// <summary>Only its first moment counts as a bite.</summary>
    void Drain()
    {
        player.Wounds.OnAttackDamage(m_damageDrainRate * Clock.Delta, Object, Player.DamageBlood.none, !m_hasBitten);
        m_hasBitten = true;
    }

    void LetGo()
    {
        // Left set, m_hanging would go on refusing bites, stuns and freezing, and the next hold
        // would start without counting as a bite.
        m_hanging = m_hasBitten = false;
        if (m_animControl) m_animControl.PlaySwim(0);
        SetStateWander();
        m_evadeDisableTimer = m_evadeLockTime;
    }

    /// <summary>
    /// These three refuse while it hangs on, so none of them can cut the hold short.
    /// </summary>
    public override bool CanBeBitten() => !m_hanging && base.CanBeBitten();
    public override bool CanBeLaserStunned() => !m_hanging && base.CanBeLaserStunned();
    public override bool CanBeFrozen() => !m_hanging && base.CanBeFrozen();
}
