namespace Brinefang;

/// <summary>A lost ray that follows the shark to a safe place.</summary>
public partial class AIManta : Component
{
    public void SetStateGoSafeZone(Bounds safeArea) { }
}
