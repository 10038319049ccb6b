namespace Brinefang;

/// <summary>Hurts and pushes the shark, and blows edibles apart.</summary>
public sealed class DamageMineExplosion : MineExplosion
{
    /// <summary>In the middle.</summary>
    public float m_damageAmount = 10;
    public Player.DamageBlood m_damageBlood;
    public bool m_doublePoints;

    protected override void HurtPlayer()
    {
        if (player.ExplosionImmunity || (player.RoboMineImmunity && IsRoboMissile))
        {
            player.FlashFireShield();
            return;
        }
        var (share, direction) = GetPlayerDamageInfo();
        var jolt = direction * share * m_mineExplosionData.m_maxScale;
        if (player.HasFlakJacket())
        {
            player.UseFlakJacket();
            jolt /= 2;
        }
        else player.OnAttackDamage(share * m_damageAmount, Object, m_damageBlood, true);
        player.ApplyJolt(jolt, 1);
    }

    bool IsRoboMissile => Get<TypeAttributes>() is { } kind && kind.ID == TypeAttributes.TypeID.robomissile;

    protected override void HurtEdible(Collider other)
    {
        player.RemoteKillGameObject(other.Object, m_killAccumulator, m_doublePoints, m_deathCause);
        if (other.Object.Get<AIMine>() is { } mine) mine.Explode(m_damagePlayer, m_damageEdibles);
        if (other.Object.Get<Projectile>() is { } projectile) projectile.Explode(m_damagePlayer, m_damageEdibles);
    }
}
