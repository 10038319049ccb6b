namespace Brinefang;

[Pending("there are no rays yet")]
public class RaysOfExtintion : Component
{
    public void ActivateRaysOfExtintion(bool on) { }
}
