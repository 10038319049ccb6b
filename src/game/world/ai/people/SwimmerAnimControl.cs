/*
 * Picks the clips for swimming, wading, walking and resting on the beach, and changes them with
 * the panic. PlaySwim, PlayWade and PlayWalk pass through a transition if the clip started last
 * has one to the new loop, else they start the loop at once. UpdatePanic later corrects loops that
 * already run, and GetGroundOrWaterHeightBlend reads from the same started clip how far afloat the
 * person is.
 */
namespace Brinefang;

/// <summary>People who swim, wade and walk, calmly or in panic.</summary>
public sealed class SwimmerAnimControl : AnimControl
{
    const AnimID PanicIdle = AnimID.custom2;
    static ReadOnlySpan<AnimID> m_idleAnims => [AnimID.custom0, AnimID.custom1, PanicIdle];

    public bool panic { get; set; }
    public bool playingPanicIdle => m_startedAnim0 == PanicIdle;
    public bool HasWade => IsAnimAvailable(AnimID.wade);

    AnimID Swim => panic ? AnimID.panicSwim : AnimID.swim;
    AnimID Walk => panic && IsAnimAvailable(AnimID.run) ? AnimID.run : AnimID.walk;

    public override void PlaySwim(float fastSwimBlend) => Go(Swim, from: AnimID.wade, through: AnimID.transitionWadeToSwim);
    public override void PlayWade() => Go(AnimID.wade, from: AnimID.swim, through: AnimID.transitionSwimToWade);
    /// <summary>
    /// Begins with walk even in panic; UpdatePanic changes it to run once walk is the started clip,
    /// if there is a run.
    /// </summary>
    public void PlayWalk() => Go(AnimID.walk, from: AnimID.wade, through: AnimID.transitionWadeToWalk);

    void Go(AnimID loop, AnimID from, AnimID through)
    {
        if (m_startedAnim0 == from && IsAnimAvailable(through)) PlayTransitionToLoop(State.swim, through, loop, reverse: false);
        else PlaySimpleLoop(State.swim, loop);
    }

    /// <summary>The last one is panic.</summary>
    public void PlayBeachIdle(int idleIndex)
    {
        // The index goes from 0 to 2, and others throw. A clip that was started last isn't started
        // again, so repeated calls don't reset it.
        if (m_startedAnim0 != m_idleAnims[idleIndex]) PlaySimpleLoop(State.idle, m_idleAnims[idleIndex]);
    }

    /// <summary>Keeps clip and pace in step with the panic.</summary>
    public void UpdatePanic()
    {
        // Wading and walking run under State.swim too, so they pass this check.
        if (m_state != State.swim) return;
        // Transitions match neither this pair nor the next, so panic doesn't cut them short here.
        if (m_startedAnim0 is AnimID.swim or AnimID.panicSwim && m_startedAnim0 != Swim) PlaySimpleLoop(State.swim, Swim);
        if (m_startedAnim0 is AnimID.walk or AnimID.run && m_startedAnim0 != Walk) PlaySimpleLoop(State.swim, Walk);
        SetLocalRateScale(m_startedAnim0 switch
        {
            AnimID.run => 1.5f,
            AnimID.walk => panic ? 3 : 1.5f,
            AnimID.wade => panic ? 2 : 1,
            _ => 1,
        });
    }

    /// <summary>From 0 for feet on the ground to 1 for afloat.</summary>
    public float GetGroundOrWaterHeightBlend() => m_startedAnim0 switch
    {
        AnimID.swim or AnimID.panicSwim => 1,
        AnimID.transitionSwimToWade => 1 - Progress,
        AnimID.transitionWadeToSwim => Progress,
        _ => 0,
    };

    /// <summary>
    /// A clip that isn't found counts as finished, so the blend is then 0 on the way to wading and
    /// 1 on the way to swimming.
    /// </summary>
    float Progress => Math.Clamp(Clip(m_startedAnim0)?.NormalisedTime ?? 1, 0, 1);
}
