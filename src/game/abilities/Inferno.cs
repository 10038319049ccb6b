/*
 * Hooks a power into a rush: StartRush and EndRush forward to methods with empty bodies and always
 * report true.
 */
namespace Brinefang;

[Pending("it burns nothing yet")]
public class Inferno : SharkPart, IRushPower
{
    public int RushOrder => 7;

    public bool StartRush()
    {
        StartInferno();
        return true;
    }

    public bool EndRush()
    {
        StopInferno();
        return true;
    }

    public void StartInferno() { }
    public void StopInferno() { }
}
