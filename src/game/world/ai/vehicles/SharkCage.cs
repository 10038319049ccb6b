namespace Brinefang;

[Pending("no cage hangs in the sea yet")]
public class SharkCage : Component
{
    /// <summary>In its next frame.</summary>
    public void RequestExplode(bool dueToEating) { }
}
