namespace Brinefang;

/// <summary>A swimming ring that takes one bite for the shark and shoots away with it.</summary>
[Pending("it has no effect yet")]
public class DonutFloat : Component
{
    public float m_bounceQuipChance, m_bounciness = 1;
    [NotAuthored] public bool m_hasBeenBitten;
    [NotAuthored] public Vector3 m_biteDirection;
    public Vector3 CurrentSpeed => Vector3.Zero;

    public void Init(SharkType shark) { }
    public bool IsInmune() => false;
    public void OnBitten(Vector3 direction) { }
    public void OnRevive() { }
}
