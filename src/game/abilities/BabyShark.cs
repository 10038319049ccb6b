namespace Brinefang;

public class BabyShark : Component
{
    /// <summary>Leaves smoke where others leave blood.</summary>
    public bool m_smokeWhenKill;
}
