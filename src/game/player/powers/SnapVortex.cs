namespace Brinefang;

/// <summary>The dino shark's: a vortex of its own that sucks prey in while it snaps at full speed.</summary>
[Pending("no shark has a vortex yet")]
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
        if (!App.paused && vortex.Running && Shark.animControl.state == AnimControl.State.swim) Shark.Bite.BiteKill();
    }
}
