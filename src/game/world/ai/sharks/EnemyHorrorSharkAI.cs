namespace Brinefang;

/// <summary>Can't be bitten while its shock is on, but by its own kind.</summary>
public class EnemyHorrorSharkAI : AIGenericFish
{
    public ShockAbility? m_shockAbility;

    public override bool CanBeBitten()
    {
        if (!base.CanBeBitten()) return false;
        if (!m_shockAbility || !m_shockAbility.IsCurrentlyShocking()) return true;
        return player.Ailments.m_isShockproof || player.GoldRush.IsGoldRushAndInvencible;
    }
}
