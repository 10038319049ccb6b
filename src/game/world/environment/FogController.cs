namespace Brinefang;

public partial class FogController : Component
{
    /// <summary>At once, after the camera has jumped.</summary>
    public void ForceUpdate() { }
}
