namespace Brinefang;

/// <summary>The ice around a frozen thing.</summary>
public partial class IceCube : Component
{
    public void Crack() => Destroy(Object);
    public void DoParticles() { }
}
