/*
 * Chills and pushes the shark less the farther it is from the middle, but freezes edibles for the
 * full time wherever the sphere touches them.
 */
namespace Brinefang;

/// <summary>Freezes what it reaches.</summary>
public sealed class IceMineExplosion : MineExplosion
{
    /// <summary>Damage a second in the middle, and for how long.</summary>
    public float m_damageAmount = 10, m_icedTime = 1;

    protected override void HurtPlayer()
    {
        var (share, direction) = GetPlayerDamageInfo();
        var jolt = direction * share * m_mineExplosionData.m_maxScale;
        if (player.Supplies.HasFlakJacket())
        {
            player.Supplies.UseFlakJacket();
            player.Steering.ApplyJolt(jolt / 2, 1);
            // The jacket is spent to halve the push and keep the ice off entirely.
            return;
        }
        player.Steering.ApplyJolt(jolt, 1);
        Ice.Touch(player, m_damageAmount * share, m_icedTime);
    }

    protected override void HurtEdible(Collider other) => Ice.Freeze(Util.GetRootPrefab(other.Transform).Object, m_icedTime);
}
