/*
 * Gives the growing sphere of MineExplosion its damage, push and chain reactions. The base calls
 * HurtPlayer and HurtEdible from its trigger, and mines or projectiles that are reached explode
 * with the same two damage flags. Shots are also looked for in each physics step while the
 * collider is on.
 */
namespace Brinefang;

/// <summary>Hurts and pushes the shark, and blows edibles apart.</summary>
public sealed class DamageMineExplosion : MineExplosion
{
    /// <summary>In the middle.</summary>
    public float m_damageAmount = 10;
    public Player.DamageBlood m_damageBlood;
    public bool m_doublePoints;

    readonly List<Collider> shots = [];

    protected override void OnPhysicsStep()
    {
        // The base goes first: it sets the new size and may switch the collider off, and both
        // matter to the search for shots.
        base.OnPhysicsStep();
        if (m_damageEdibles && m_collider && m_collider.Enabled) SetOffShots();
    }

    /// <summary>Those of enemies pass by its trigger.</summary>
    void SetOffShots()
    {
        Physics.OverlapSphere(Transform.Position, Transform.LocalScale.X, shots, GameLogic.layerBitHitPlayerAndBackground, triggers: false);
        foreach (var shot in shots)
            if (shot.Object.Get<Projectile>() is { } projectile) projectile.Explode(m_damagePlayer, m_damageEdibles);
    }

    protected override void HurtPlayer()
    {
        // The second immunity works only if the explosion has the missile's kind, which Configure
        // copies from its origin.
        if (player.Shield.ExplosionImmunity || (player.Shield.RoboMineImmunity && IsRoboMissile))
        {
            player.Shield.FlashFireShield();
            return;
        }
        // At 4 units from the middle with a full radius of 10 the share is 0.6: damage 6 and a
        // jolt of 6. A flak jacket takes all the damage and leaves a jolt of 3.
        var (share, direction) = GetPlayerDamageInfo();
        var jolt = direction * share * m_mineExplosionData.m_maxScale;
        if (player.Supplies.HasFlakJacket())
        {
            player.Supplies.UseFlakJacket();
            jolt /= 2;
        }
        else player.Wounds.OnAttackDamage(share * m_damageAmount, Object, m_damageBlood, true);
        player.Steering.ApplyJolt(jolt, 1);
    }

    bool IsRoboMissile => Get<TypeAttributes>() is { } kind && kind.ID == TypeAttributes.TypeID.robomissile;

    protected override void HurtEdible(Collider other)
    {
        player.Bite.RemoteKillGameObject(other.Object, m_killAccumulator, m_doublePoints, m_deathCause);
        if (other.Object.Get<AIMine>() is { } mine) mine.Explode(m_damagePlayer, m_damageEdibles);
        if (other.Object.Get<Projectile>() is { } projectile) projectile.Explode(m_damagePlayer, m_damageEdibles);
    }
}
