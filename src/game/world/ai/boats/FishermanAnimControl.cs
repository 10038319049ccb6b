namespace Brinefang;

/// <summary>Someone who also dances, is sick, or panics where he stands.</summary>
public sealed class FishermanAnimControl : AnimControl
{
    AnimID shown;

    public bool playingDance => shown == AnimID.custom0;
    public bool playingThrowUp => shown == AnimID.custom1;
    public bool playingPanic => shown == AnimID.custom2;

    public override void PlayIdle()
    {
        base.PlayIdle();
        shown = AnimID.idle;
    }

    public void PlayDance() => Show(AnimID.custom0);
    public void PlayThrowUp() => Show(AnimID.custom1);
    public void PlayPanic() => Show(AnimID.custom2);

    /// <summary>Again, if he has just done it.</summary>
    void Show(AnimID clip)
    {
        if (shown == clip && isFinished) StopAnim();
        PlaySimpleOneShot(State.idle, clip);
        shown = clip;
    }
}
