namespace Brinefang;

[Pending("there is no shield yet")]
public class HeadShield : Component
{
    public float m_damageMultiplier = 1;
    [NotAuthored] public bool m_isHeadShieldActive;

    public void StartHeadShield() { }
    public void StopHeadShield() { }
}
