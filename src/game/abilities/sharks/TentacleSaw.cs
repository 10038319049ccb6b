namespace Brinefang;

/// <summary>The kraken's: in its gold rush its tentacles saw through everything.</summary>
public sealed class TentacleSaw : SharkPart, IRushPower
{
    public int RushOrder => 2;

    protected override void OnStart() => Shark.Holds.AllReleased += () => Shark.Bite.NeverShakes.Release(this);

    public bool StartRush()
    {
        Shark.Bite.NeverShakes.Take(this);
        if (Shark.Powers.IsUltimateAbilityPlaying()) return false;   // it saws after the whip
        Shark.Boost.IsDrilling = false;
        Shark.animControl.PlaySaw();
        return true;
    }

    public bool EndRush()
    {
        Shark.Bite.NeverShakes.Release(this);
        if (Shark.isDead || Shark.Powers.IsUltimateAbilityPlaying()) return false;   // the whip goes on
        Shark.animControl.PlaySwim(0);
        return true;
    }
}
