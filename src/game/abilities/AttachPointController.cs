namespace Brinefang;

/// <summary>Puts accessories in their places on a shark.</summary>
[Pending("nothing can be worn yet")]
public class AttachPointController : Component
{
    public Transform? m_attachPointHat;

    public void AttachAccessories(SharkType shark) { }
}
