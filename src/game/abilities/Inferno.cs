namespace Brinefang;

[Pending("it burns nothing yet")]
public class Inferno : Component
{
    public void StartInferno() { }
    public void StopInferno() { }
}
