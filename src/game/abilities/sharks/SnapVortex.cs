namespace Brinefang;

/// <summary>The dino shark's: a vortex of its own that sucks prey in while it snaps at full speed.</summary>
public sealed class SnapVortex : SharkPart
{
    Vortex vortex = null!;

    protected override void OnStart()
    {
        vortex = Get<Vortex>()!;
        Shark.Bite.SnapEnded += vortex.RequestDisable;
        Shark.Boost.Ended += vortex.RequestDisable;
        Shark.Bite.Snapped += () => { if (Shark.Boost.isBoosting) vortex.RequestEnable(); };
    }

    protected override void OnUpdate()
    {
        if (!App.paused && vortex.suctionEnabled && Shark.animControl.state == AnimControl.State.swim) Shark.Bite.BiteKill();
    }
}
