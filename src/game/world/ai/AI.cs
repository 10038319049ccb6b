namespace Brinefang;

/// <summary>
/// What a creature, person or vehicle does. Its edible passes bites and status effects on to the reactions here, after
/// the tests by which a behaviour may refuse them. The effects run in `Afflictions`; each behaviour says how it bears them.
/// </summary>
public abstract partial class AI : Component
{
    public bool m_eatThroughObstructions;

    /// <summary>Seconds; each stone stun brings its own.</summary>
    [NotAuthored] public float m_medusaStunTime = 3;

    /// <summary>Held by a portal: it neither moves nor can be bitten.</summary>
    [NotAuthored] public bool m_isBehemothPortalStuned;

    /// <summary>Seconds in the present state.</summary>
    protected internal float m_stateTime;

    protected AI() => Afflictions = new Afflictions(this);

    public State m_state { get; protected set; }
    public Afflictions Afflictions { get; }

    public State state => m_state;
    public bool eatThroughObstructions => m_eatThroughObstructions;

    protected internal void Enter(State state, bool newClock = true)
    {
        m_state = state;
        if (newClock) m_stateTime = 0;
    }

    // What happens to it

    public virtual void OnBitten(Eater? eater, KillAccumulator? killAccumulator) { }
    public virtual void OnFailedBite(Eater? eater, bool showNeedBiggerSharkHud) { }
    public virtual void OnCollReactBounce() { }
    public virtual void OnLured(Transform? target, bool on) { }

    /// <summary>Held in a mouth, until it escapes or is eaten.</summary>
    public virtual void OnStun(Eater? eater) => Afflictions.Begin(State.stunned, float.PositiveInfinity);
    public virtual void OnStunEscape(Eater? eater) { }
    public virtual void OnLaserStun(float stunTime) => Afflictions.Begin(State.laserStunned, stunTime);

    /// <summary>A time of 0 clears it.</summary>
    public virtual void OnStunByHit(float stunTime) => Afflictions.Begin(State.hitStunned, stunTime);
    public virtual void OnFreeze(float freezeTime) => Afflictions.Begin(State.frozen, freezeTime);

    public virtual void OnMedusaStun(float stunTime)
    {
        m_medusaStunTime = stunTime;
        Afflictions.Begin(State.medusaStunned, stunTime);
    }

    /// <summary>The fire ends it; its edible knows when.</summary>
    public virtual void OnIgnite(float igniteTime, KillAccumulator? killAccumulator) => Afflictions.Begin(State.ignited, float.PositiveInfinity);
    public virtual void OnVortexStun() => Afflictions.Begin(State.vortexStunned, float.PositiveInfinity);

    // How it bears that

    /// <summary>Null for an effect that it doesn't mind. Else it goes on with what it does, in ice, stone or sparks.</summary>
    protected internal virtual Affliction? Bears(State effect) =>
        effect is State.laserStunned or State.frozen or State.medusaStunned ? new(MovesOn: true, EndsAtTime: true) : null;

    protected internal virtual void OnAfflicted(State effect) { }

    /// <summary>`time`: seconds since it began.</summary>
    protected internal virtual void UpdateAfflicted(State effect, float time)
    {
        if (effect == State.vortexStunned) VortexPull.Move(Get<Body>(), time);
    }

    /// <summary>The effect is over; it does what it did before.</summary>
    protected internal virtual void OnRecovered(State effect) { }

    protected internal virtual void SetClipRate(float rate)
    {
        if (Get<AnimControl>() is { } clips) clips.SetLocalRateScale(rate);
    }

    // Whether it can happen

    public virtual bool CanBeBitten() => m_state != State.die;

    /// <summary>The player's bite only hurts it.</summary>
    internal virtual bool WithstandsBite() => false;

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
