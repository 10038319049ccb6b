namespace Brinefang;

public partial class Accessory : Component
{
    /// <summary>What one worn thing changes in a run, in percent; once summed for a run, factors.</summary>
    public partial class GameplayEffects
    {
        public float m_pointsMultiplier, m_gold, m_survivalBonus;
    }
}
