namespace Brinefang;

[Pending("it burns nothing yet")]
public partial class Inferno : Component
{
    public void StartInferno() { }
    public void StopInferno() { }
}
