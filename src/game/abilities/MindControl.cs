/*
 * Switches a lure on and off with a rush; ActivateLure has an empty body, yet both calls report
 * true.
 */
namespace Brinefang;

[Pending("it lures nobody yet")]
public class MindControl : SharkPart, IRushPower
{
    public int RushOrder => 3;

    public bool StartRush()
    {
        ActivateLure(true);
        return true;
    }

    public bool EndRush()
    {
        ActivateLure(false);
        return true;
    }

    public void ActivateLure(bool on) { }
}
