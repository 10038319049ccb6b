namespace Brinefang;

/// <summary>
/// What a creature, person or vehicle does. Its edible passes bites and status effects on to the reactions here, after
/// the tests by which a behaviour may refuse them; when an effect is over, the behaviour tells the edible.
/// </summary>
public abstract partial class AI : Component
{
    public bool m_eatThroughObstructions;

    /// <summary>Seconds; each stone stun brings its own.</summary>
    [NotAuthored] public float m_medusaStunTime = 3;

    /// <summary>Held by a portal: it neither moves nor can be bitten.</summary>
    [NotAuthored] public bool m_isBehemothPortalStuned;

    public State m_state { get; protected set; }

    public State state => m_state;
    public bool eatThroughObstructions => m_eatThroughObstructions;

    public virtual void OnBitten(Eater? eater, KillAccumulator? killAccumulator) { }
    public virtual void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud) { }
    public virtual void OnStun(Eater? eater) { }
    public virtual void OnStunEscape(Eater? eater) { }
    public virtual void OnLaserStun(float stunTime) { }

    /// <summary>A time of 0 clears it.</summary>
    public virtual void OnStunByHit(float stunTime) { }
    public virtual void OnVortexStun() { }
    public virtual void OnCollReactBounce() { }
    public virtual void OnFreeze(float freezeTime) { }
    public virtual void OnIgnite(float igniteTime, KillAccumulator? killAccumulator) { }
    public virtual void OnLured(Transform? target, bool on) { }
    public virtual void OnMedusaStun(float stunTime) { }

    public virtual bool CanBeBitten() => m_state != State.die;

    public virtual bool CanBeLaserStunned() =>
        m_state is not (State.die or State.stunned or State.laserStunned or State.hitStunned);

    public virtual bool CanBeFrozen() =>
        m_state is not (State.die or State.stunned or State.laserStunned or State.hitStunned or State.frozen);

    public virtual bool CanBeVortexStunned() => m_state is not (State.die or State.stunned);
    public virtual bool CanBeIgnited() => m_state is not (State.die or State.stunned or State.ignited);
    public virtual bool CanBeLandingStunned() => CanBeLaserStunned();
    public virtual bool CanBeLured() => CanBeFrozen() && m_state != State.lure;

    /// <summary>Lures that spare attackers leave these alone.</summary>
    public virtual bool IsEnemyAttacker() => false;
    public virtual void SetStateBehemothPortalStuned(bool value) { }
}
