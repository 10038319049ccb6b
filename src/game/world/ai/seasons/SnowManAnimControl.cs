/*
 * Turns each request of the snowman's behaviour into one clip, looped or played once, under the
 * state that belongs to it.
 */
namespace Brinefang;

/// <summary>Idles in three ways, and throws in three to each side.</summary>
public sealed class SnowManAnimControl : AnimControl
{
    public override void PlayIdle() => PlaySimpleLoop(State.idle, OneOf(AnimID.idle, AnimID.custom0, AnimID.custom1));
    public void PlaySpotPlayer() => PlaySimpleOneShot(State.attack, AnimID.custom2);
    public void PlaySearchForPlayer() => PlaySimpleLoop(State.turn, AnimID.custom9);
    public void PlayThrowSnowBallLeft() => PlaySimpleOneShot(State.attack, OneOf(AnimID.custom3, AnimID.custom4, AnimID.custom5));
    public void PlayThrowSnowBallRight() => PlaySimpleOneShot(State.attack, OneOf(AnimID.custom6, AnimID.custom7, AnimID.custom8));

    /// <summary>
    /// Draws anew at each call, so one clip can come twice running; it needs at least one clip.
    /// </summary>
    static AnimID OneOf(params ReadOnlySpan<AnimID> clips) => clips[Rng.Range(0, clips.Length)];
}
