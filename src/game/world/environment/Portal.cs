namespace Brinefang;

/// <summary>A door into a cave.</summary>
[Pending("it leads nowhere yet")]
public class Portal : Component
{
    public Transform? m_outsidePoint, m_insidePoint, m_insideGuidePoint;
}
