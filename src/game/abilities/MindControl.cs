namespace Brinefang;

[Pending("it lures nobody yet")]
public class MindControl : Component
{
    public void ActivateLure(bool on) { }
}
