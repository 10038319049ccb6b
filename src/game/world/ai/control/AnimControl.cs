/*
 * Offers creatures a common set of animation requests, and a way to hear the events of their
 * clips. CrabAnimControl composes a crab's moves from the simple and transition requests, and
 * AICrab reads back the state and whether the clip has finished to decide what comes next. Events
 * run the other way, to an IAnimEventReceiver such as AICrab.
 */
namespace Brinefang;

/// <summary>Receives the timed events of the clips that run on its object.</summary>
public interface IAnimEventReceiver : IComponent
{
    /// <summary>
    /// Ties an effect to a moment within a clip: AICrab starts its attack clip first and pinches
    /// only when the damage event arrives, with userData 1 for the right claw.
    /// </summary>
    void OnAnimEvent(AnimControl.AnimEventData animEvent);
}

/// <summary>Turns what a body is doing into clips, and tells when they have ended.</summary>
public partial class AnimControl : Component
{
    public void StartAnim(AnimID id, AnimID id1, bool forceStart, float blendTime, float layer1Weight, bool reverse) { }
    public void PlaySimpleOneShot(State newState, AnimID newAnim, AnimID newAnim1 = AnimID.none, float blendTime = 0.5f, float layer1Weight = 0, bool reverse = false) { }
    public void PlaySimpleLoop(State newState, AnimID newAnim, AnimID newAnim1 = AnimID.none, float blendTime = 0.5f, float layer1Weight = 0) { }
    public void PlayTransitionToOneShot(State newState, AnimID transAnim, AnimID newAnim, bool reverse) { }
    public void PlayTransitionToLoop(State newState, AnimID transAnim, AnimID newAnim, bool reverse) { }
    public void Stop() { }
    public void StopAnim() { }
    /// <summary>
    /// Needs a clip that has been started: CrabAnimControl.PlayDieLastFrame forces the die clip
    /// with StartAnim first, and then calls this to skip the dying.
    /// </summary>
    public void SnapToLastFrame() { }
    public void RandomizeFrame() { }
    public bool IsAnimAvailable(AnimID id) => false;
    public bool IsAnimPlaying(AnimID id) => false;
    public float GetCurrentAnimTime(int layer) => 0;
    public void SetLocalRateScale(float scale) { }
    public void SetGlobalRateScale(float scale) { }
    public void ApplyRateScale() { }
    public void SetFastSwimBlend(float blend) { }
    public void PauseWalk() { }
    public void UnPauseWalk() { }

    public virtual void PlaySwim(float fastSwimBlend) { }
    public virtual void PlayWalk(bool standup) { }
    public virtual void PlayWade() { }
    public virtual void PlayFastSwim() { }
    public virtual void PlayIdle() { }
    public virtual void PlayAttack() { }
    public virtual void PlayDie(bool beached) { }
    public virtual void PlayHitReact(float timer) { }
    public virtual void PlayShake() { }
    public virtual void PlayTurn(TurnType reqTurnType) { }
    public virtual void PlayBeached(float speed) { }
    public virtual void PlayFall() { }
    public virtual void PlayShoot() { }
    public void PlayAttackOnEarth() { }
    public void PlayLay() { }
    public void PlayCrush() { }
    public void PlaySaw() { }
    public void PlayWhip(float speed) { }
    public void PlayFly() { }
    public void PlayTransform() { }
}
