namespace Brinefang;

/// <summary>Someone who works calmly, or stands ready with his chopper.</summary>
public sealed class SharkFinnerAnimControl : AnimControl
{
    /// <summary>He works on a carcass.</summary>
    public bool m_hackSharkCarcassIdle;

    public bool alertMode { get; private set; }

    /// <summary>Share of the running clip that is over.</summary>
    public float GetCurrentAnimNormalizedTime() => Clip(m_startedAnim0)?.NormalisedTime ?? 0;

    public void PlayIdleNormal()
    {
        if (m_hackSharkCarcassIdle) PlaySimpleLoop(State.idle, AnimID.custom2);
        else PlayIdle();
        RandomizeFrame();
        alertMode = false;
    }

    public void PlayIdleAlert(bool playTransition)
    {
        if (playTransition) PlayTransitionToLoop(State.idle, AnimID.custom0, AnimID.custom1, reverse: false);
        else PlaySimpleLoop(State.idle, AnimID.custom1);
        alertMode = true;
    }

    public void PlayPanicLoop() => PlaySimpleLoop(State.hitReact, AnimID.custom0);
}
