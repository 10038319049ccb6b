/*
 * Sets its own cause of death on the shark's bite for the length of a rush; the switch for the
 * rays has an empty body.
 */
namespace Brinefang;

[Pending("there are no rays yet")]
public class RaysOfExtintion : SharkPart, IRushPower
{
    public int RushOrder => 4;

    public bool StartRush()
    {
        Shark.Bite.Cause.Set(this, Edible.DeathCause.RaysOfExtintion);
        ActivateRaysOfExtintion(true);
        return true;
    }

    public bool EndRush()
    {
        // Takes the same key as Set in StartRush, so the two must stay paired.
        Shark.Bite.Cause.TakeBack(this);
        ActivateRaysOfExtintion(false);
        return true;
    }

    public void ActivateRaysOfExtintion(bool on) { }
}
