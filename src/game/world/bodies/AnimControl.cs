/*
 * Turns requests such as swim, attack or die into clips. The Play methods pick a State and an
 * AnimID and hand them to PlaySimpleOneShot, PlaySimpleLoop or PlayTransition, which set m_state
 * and m_updateType and call StartAnim in ClipControl. WatchRunningClip then goes by m_updateType
 * to tell loops, ends and transitions. StartAnim puts the local rate back to 1, so a method that
 * wants another rate must set it after the start.
 */
namespace Brinefang;

/// <summary>Receives the timed events of the clips that run on its object.</summary>
public interface IAnimEventReceiver : IComponent
{
    void OnAnimEvent(AnimControl.AnimEventData animEvent);
}

/// <summary>What a body does, and the clips for it.</summary>
public partial class AnimControl : ClipControl
{
    protected override void PlayInitialState()
    {
        switch (m_initState)
        {
            case InitialState.none: Stop(); break;
            case InitialState.idle: PlayIdle(); break;
            default:
                // Must be set before PlaySwim, which reads it to decide whether a clip starts at
                // all.
                m_fakeSwim = m_initState == InitialState.fakeSwim;
                PlaySwim(0);
                break;
        }
    }

    /// <summary>
    /// WatchRunningClip sets isFinished once the clip is no longer enabled. The weight counts only
    /// if there is a second clip.
    /// </summary>
    public void PlaySimpleOneShot(State newState, AnimID newAnim, AnimID newAnim1 = AnimID.none,
        float blendTime = m_defaultBlendTime, float layer1Weight = 0, bool reverse = false)
    {
        m_state = newState;
        m_updateType = UpdateType.simpleOneShot;
        StartAnim(newAnim, newAnim1, false, blendTime, layer1Weight, reverse);
    }

    /// <summary>
    /// Whole runs are counted from the clip's normalised time: 2.4 gives a loopCount of 2, or 1 if
    /// the clip goes back and forth.
    /// </summary>
    public void PlaySimpleLoop(State newState, AnimID newAnim, AnimID newAnim1 = AnimID.none,
        float blendTime = m_defaultBlendTime, float layer1Weight = 0)
    {
        m_state = newState;
        m_updateType = UpdateType.simpleLoop;
        StartAnim(newAnim, newAnim1, false, blendTime, layer1Weight, false);
    }

    public void PlayTransitionToOneShot(State newState, AnimID transAnim, AnimID newAnim, bool reverse) =>
        PlayTransition(UpdateType.transitionToOneShot, newState, transAnim, newAnim, reverse);

    public void PlayTransitionToLoop(State newState, AnimID transAnim, AnimID newAnim, bool reverse) =>
        PlayTransition(UpdateType.transitionToLoop, newState, transAnim, newAnim, reverse);

    /// <summary>
    /// The new state holds from the start of the transition. When transAnim has run through, or the
    /// model lacks it, WatchRunningClip starts the queued clip, forwards even if the transition ran
    /// in reverse.
    /// </summary>
    void PlayTransition(UpdateType type, State newState, AnimID transAnim, AnimID newAnim, bool reverse)
    {
        m_queuedAnim = newAnim;
        m_updateType = type;
        m_state = newState;
        StartAnim(transAnim, AnimID.none, false, m_defaultBlendTime, 0, reverse);
    }

    public virtual void PlaySwim(float fastSwimBlend)
    {
        if (m_fakeSwim)
        {
            m_state = State.swim;
            m_updateType = UpdateType.none;
            return;
        }
        // Read here because PlaySimpleLoop overwrites m_state.
        var blendTime = m_state == State.turn ? 0 : m_defaultBlendTime;   // the half turn is undone in the same frame
        PlaySimpleLoop(State.swim, AnimID.swim, m_hasFastSwim ? AnimID.fastSwim : AnimID.none, blendTime, fastSwimBlend);
        // If the swim clip already runs, StartAnim returns before it sets weights, so a new blend
        // arrives only through this call. With 0.3 the fast clip weighs 0.3 and the calm one 0.7.
        if (m_hasFastSwim) SetFastSwimBlend(fastSwimBlend);
    }

    public virtual void PlayFastSwim()
    {
        if (m_fakeSwim) return;
        PlaySimpleLoop(State.swim, AnimID.fastSwim);
        SetLocalRateScale(1);
    }

    public virtual void PlayIdle()
    {
        if (!m_fakeSwim) PlaySimpleLoop(State.idle, AnimID.idle);
    }

    public virtual void PlayShake()
    {
        if (!m_fakeSwim) PlaySimpleLoop(State.shake, AnimID.shake);
    }

    public virtual void PlayTurn(TurnType reqTurnType)
    {
        if (m_fakeSwim) return;
        turnType = reqTurnType;
        PlaySimpleOneShot(State.turn, reqTurnType == TurnType.vertical ? AnimID.verticalTurn : AnimID.horizontalTurn);
    }

    public virtual void PlayAttack() => PlaySimpleOneShot(State.attack, AnimID.attack, blendTime: 0);
    public void PlayAttackOnEarth() => PlaySimpleOneShot(State.attack, AnimID.shoot);
    public virtual void PlayShoot() => PlaySimpleOneShot(State.shoot, AnimID.shoot, blendTime: 0.05f);

    /// <summary>Nothing for a body without a clip for it.</summary>
    public virtual void PlayDie(bool beached)
    {
        // Clips are looked up first because PlaySimpleOneShot would change the state even without
        // one. A beached body that lacks beachedDeath falls back to die.
        if (beached && IsAnimAvailable(AnimID.beachedDeath)) PlaySimpleOneShot(State.die, AnimID.beachedDeath);
        else if (IsAnimAvailable(AnimID.die)) PlaySimpleOneShot(State.die, AnimID.die);
    }

    /// <summary>`timer` is the clip's rate.</summary>
    public virtual void PlayHitReact(float timer)
    {
        // A whip isn't broken off by a hit.
        if (m_state == State.whip) return;
        PlaySimpleOneShot(State.hitReact, AnimID.hitReact);
        SetLocalRateScale(timer);
    }

    public virtual void PlayBeached(float speed)
    {
        if (IsAnimAvailable(AnimID.beached)) PlaySimpleLoop(State.beached, AnimID.beached);
        // The two factors multiply: 1.5 for the body and a speed of 2 give 3.
        SetLocalRateScale(m_beachedAnimationSpeed * speed);
    }

    public virtual void PlayFall() => PlaySimpleOneShot(State.fall, AnimID.fall);
    public virtual void PlayWade() => PlaySimpleOneShot(State.wade, AnimID.custom0);
    /// <summary>
    /// Uses the clip of PlayWade; in reverse it starts at its end and has a negative speed.
    /// </summary>
    public void PlayLay() => PlaySimpleOneShot(State.lay, AnimID.custom0, reverse: true);
    public void PlayCrush() => PlaySimpleOneShot(State.boatCrush, AnimID.custom2);
    public void PlaySaw() => PlaySimpleLoop(State.saw, AnimID.custom1);

    public void PlayWhip(float speed)
    {
        PlaySimpleLoop(State.whip, AnimID.custom3, blendTime: 0);
        SetLocalRateScale(speed);
    }

    public void PlayFly()
    {
        PlaySimpleLoop(State.swim, AnimID.fly);
        SetLocalRateScale(2);
    }

    public void PlayTransform()
    {
        PlaySimpleOneShot(State.transform, AnimID.transform);
        SetLocalRateScale(2);
    }

    /// <summary>Gets up from swimming to crawling, or back into the water.</summary>
    public virtual void PlayWalk(bool standup)
    {
        var (from, to, newState) = standup
            ? (AnimID.swim, AnimID.beached, State.swim)
            : (AnimID.beached, AnimID.swim, State.beached);
        // One transition clip serves both ways, backwards for the return. It fits only when the
        // clip it leads away from is the started one; otherwise the loop starts directly.
        if (m_startedAnim0 == from) PlayTransitionToLoop(newState, AnimID.transitionSwimToWade, to, reverse: !standup);
        else PlaySimpleLoop(newState, to);
    }
}
