namespace Brinefang;

/// <summary>Whatever can die in an eater's mouth: it is dragged there, turned, swallowed, faded and removed.</summary>
public partial class EdibleBase : Component
{
    public float m_swallowDistanceScale = 1;
    public float m_swallowSpeedScale = 1;
    public bool m_dontWaitToReachMouth;

    [NotAuthored] public Eater? m_attacker;
    protected bool m_isDying;
    protected bool m_isBeingSwallowed;

    public bool isDying => m_isDying;
    public bool isBeingSwallowed => m_isBeingSwallowed;
    public Vector3 position => Transform.Position;

    protected virtual void UpdateDying() { }
    public virtual void OnReachedMouth() { }
    public void OnSubModelDetached() { }
}
