namespace Brinefang;

/// <summary>Worth more the higher it flies.</summary>
public class ParagliderEdible : Edible
{
    public int m_pointsForKillingAtTop = 100;

    float m_bottomY, m_topY = 1;

    /// <summary>The heights between which its worth rises.</summary>
    public void SetTopAndBottomHeights(float bottom, float top) => (m_bottomY, m_topY) = (bottom, top);

    public override int GetPointsForKillingInCurrentState()
    {
        var share = Math.Clamp((position.Y - m_bottomY) / (m_topY - m_bottomY), 0, 1);
        return (int)(m_pointsForKilling + (m_pointsForKillingAtTop - m_pointsForKilling) * share) * Reward.GetStatePointsMultiplier();
    }
}
