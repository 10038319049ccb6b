/*
 * Turns the puffed flag into clips, and the progress of the started clip back into a factor by
 * which AIPufferFish sizes the body.
 */
namespace Brinefang;

public sealed class PufferFishAnimControl : ChangingAnimControl
{
    const AnimID PuffUp = AnimID.custom0, Deflate = AnimID.custom1;

    public bool puffed { get; set; }
    public bool isPuffingUp => m_startedAnim0 == PuffUp;

    /// <summary>From 0 for slim to 1 for round.</summary>
    public float puffedFactor => m_startedAnim0 switch
    {
        AnimID.puffedSwim => 1,
        PuffUp => StartedClipShare,
        Deflate => 1 - StartedClipShare,
        _ => 0,
    };

    /// <summary>
    /// A missing clip counts as finished, which makes puffedFactor 1 for PuffUp and 0 for Deflate.
    /// </summary>
    float StartedClipShare => Clip(m_startedAnim0)?.NormalisedTime ?? 1;

    protected override bool Changed => puffed;

    protected override void PlayChange(bool back) =>
        PlayTransitionToLoop(State.swim, back ? Deflate : PuffUp, back ? AnimID.swim : AnimID.puffedSwim, reverse: false);
}
