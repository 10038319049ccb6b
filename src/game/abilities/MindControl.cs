namespace Brinefang;

[Pending("it lures nobody yet")]
public partial class MindControl : Component
{
    public void ActivateLure(bool on) { }
}
