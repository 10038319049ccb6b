/*
 * Offers two idle gestures that play once instead of looping, and makes the call for dying do
 * nothing.
 */
namespace Brinefang;

public sealed class TubeManAnimControl : AnimControl
{
    public void PlayIdleDrinkBeer() => PlaySimpleOneShot(State.idle, AnimID.idle);
    public void PlayIdleScratchBelly() => PlaySimpleOneShot(State.idle, AnimID.custom0);

    /// <summary>He has no clip for it.</summary>
    public override void PlayDie(bool beached) { }
}
