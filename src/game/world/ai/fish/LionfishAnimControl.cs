namespace Brinefang;

/// <summary>Its attack clip raises the spines; backwards it lays them down.</summary>
public sealed class LionfishAnimControl : ChangingAnimControl
{
    public bool spikesOut { get; set; }

    protected override bool Changed => spikesOut;

    protected override void PlayChange(bool back) =>
        PlayTransitionToLoop(State.swim, AnimID.attack, back ? AnimID.swim : AnimID.puffedSwim, reverse: back);
}
