namespace Brinefang;

/// <summary>A gate to another area.</summary>
[Pending("it takes nobody anywhere yet")]
public class AreaTransitionPortal : Component
{
    /// <summary>Seconds until it takes the shark in again.</summary>
    [NotAuthored] public float m_waitingTimer;

    /// <summary>Shows whether a lock keeps it closed.</summary>
    public virtual void ChangePortalMaterial() { }
}
