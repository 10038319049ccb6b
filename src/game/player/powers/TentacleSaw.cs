namespace Brinefang;

/// <summary>The kraken's: in its gold rush its tentacles saw through everything.</summary>
public sealed class TentacleSaw : SharkPart, IRushPower
{
    public int RushOrder => 2;

    public bool StartRush()
    {
        if (Shark.Powers.IsUltimateAbilityPlaying()) return false;
        Shark.animControl.PlaySaw();
        Shark.Boost.IsDrilling = false;
        return true;
    }

    public bool EndRush()
    {
        if (Shark.isDead) return false;
        Shark.animControl.PlaySwim(0);
        return true;
    }
}
