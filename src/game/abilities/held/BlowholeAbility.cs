namespace Brinefang;

/// <summary>Blows a jet of water that leaves its victims seeing stars. It needs a full breath.</summary>
public sealed class BlowholeAbility : DinamicColliderAbility
{
    const float LeastBoost = 0.9f * Boost.m_boostPowerMax;

    /// <summary>In place of the other ones while the jet ends in the air.</summary>
    public ParticleSystem m_blowFXOutWater = null!;
    public float m_edibleStunTime = 10;   // seconds
    public SceneObject? m_effectPrefab;

    bool m_outOfWater;

    protected override int PreyLayers => GameLogic.layerBitsEdible | GameLogic.layerBitSolidEnemy;
    protected override bool CanBegin() => Shark.Boost.boostPower >= LeastBoost;

    protected override void Begin()
    {
        base.Begin();
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_IceWeapon);
    }

    protected override void GoOn()
    {
        base.GoOn();
        if (m_outOfWater == (Transform.Position + Transform.Right * Reach).Y > GameLogic.WaterHeight) return;
        m_outOfWater = !m_outOfWater;
        (m_outOfWater ? m_vfx : m_blowFXOutWater).Stop();
        (m_outOfWater ? m_blowFXOutWater : m_vfx).Play();
    }

    protected override void End()
    {
        base.End();
        m_blowFXOutWater.Stop();
        m_outOfWater = false;
    }

    protected override void Touch(Edible prey)
    {
        if (!prey.Status.CanBeLaserStunned(false)) return;
        prey.Status.OnStunHitStars(m_edibleStunTime);
        StunStars.Show(m_effectPrefab, m_edibleStunTime, prey);
    }
}
