namespace Brinefang;

[Pending("there are no rays yet")]
public partial class RaysOfExtintion : Component
{
    public void ActivateRaysOfExtintion(bool on) { }
}
