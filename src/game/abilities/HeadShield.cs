/*
 * Answers true to both the start and the end of a rush and forwards them to methods with empty
 * bodies, so neither changes m_isHeadShieldActive.
 */
namespace Brinefang;

[Pending("there is no shield yet")]
public class HeadShield : SharkPart, IRushPower
{
    public float m_damageMultiplier = 1;
    [NotAuthored] public bool m_isHeadShieldActive;

    public int RushOrder => 6;

    public bool StartRush()
    {
        StartHeadShield();
        return true;
    }

    public bool EndRush()
    {
        StopHeadShield();
        return true;
    }

    public void StartHeadShield() { }
    public void StopHeadShield() { }
}
