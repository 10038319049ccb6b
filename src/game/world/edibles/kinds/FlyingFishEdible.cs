/*
 * Above GameLogic.WaterHeight it pays its own points times the state multiplier; at or below, the
 * base class decides.
 */
namespace Brinefang;

/// <summary>Worth more in the air.</summary>
public class FlyingFishEdible : Edible
{
    public int m_pointsForKillingAboveWater = 100;

    public override int GetPointsForKillingInCurrentState() =>
        position.Y > GameLogic.WaterHeight ? m_pointsForKillingAboveWater * Reward.GetStatePointsMultiplier() : base.GetPointsForKillingInCurrentState();
}
