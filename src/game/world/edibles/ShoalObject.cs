namespace Brinefang;

/// <summary>The place of one fish in its school.</summary>
public partial class ShoalObject : Component
{
    public Shoal? shoal { get; private set; }
    public Vector3 shoalPos { get; private set; }

    /// <summary>The threat that it swirls around.</summary>
    public Transform? avoidObject { get; set; }
    public List<Collider>? evadeList => null;

    public void Init(Shoal initShoal) => shoal = initShoal;
}
