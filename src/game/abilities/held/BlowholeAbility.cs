namespace Brinefang;

/// <summary>Blows a jet of water that leaves its victims seeing stars. It needs a full breath.</summary>
public sealed class BlowholeAbility : MouthJet
{
    const float LeastBoost = 0.9f * Boost.m_boostPowerMax;

    public float m_edibleStunTime = 10;   // seconds
    public SceneObject? m_effectPrefab;

    protected override int PreyLayers => GameLogic.layerBitsEdible | GameLogic.layerBitSolidEnemy;
    protected override bool CanBegin() => Shark.Boost.boostPower >= LeastBoost;

    protected override void Begin()
    {
        base.Begin();
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_IceWeapon);
    }

    protected override void Touch(Edible prey)
    {
        if (!prey.Status.CanBeLaserStunned(false)) return;
        prey.Status.OnStunHitStars(m_edibleStunTime);
        StunStars.Show(m_effectPrefab, m_edibleStunTime, prey);
    }
}
