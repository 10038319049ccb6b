namespace Brinefang;

/// <summary>Freezes what swims into an ice ray.</summary>
public sealed partial class IceRayHitDetector : Component
{
    public bool canDamagePlayer;
}
