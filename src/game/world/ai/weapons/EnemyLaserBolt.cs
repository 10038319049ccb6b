/*
 * Carries a laser shot from the muzzle to what it meets. Fire has the gun's spawner make the body,
 * then sets its velocity and damage. OnUpdate looks for player geometry in reach while the game
 * runs, lets Hit strike the shark if it is there, and gives the bolt back to the pool.
 */
namespace Brinefang;

/// <summary>A bolt from an enemy's laser: it hurts the shark, and ends at the first thing that it meets.</summary>
public sealed class EnemyLaserBolt : Component
{
    /// <summary>It hits what is so near.</summary>
    public float m_reach = 2;

    readonly List<Collider> met = [];
    float m_damage;

    static Player player => GameLogic.ms_player;

    public void SetDamage(float damage) => m_damage = damage;

    public static void Fire(BulletSpawner gun, Vector3 muzzle, Vector3 velocity, float damage)
    {
        var bolt = gun.SpawnBullet(muzzle, Maths.FromTo(Vector3.UnitX, Maths.Normalized(velocity)), null, null);
        bolt.Velocity = velocity;
        // Replaces what the spawner has set: a LaserShooter's 30 wins over the 10 of
        // SpaceshipBulletSpawner. A body without this component keeps its own damage.
        if (bolt.Get<EnemyLaserBolt>() is { } laser) laser.SetDamage(damage);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.laserFlash, muzzle);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        Physics.OverlapSphere(Transform.Position, m_reach, met, GameLogic.layerBitsPlayerGeometry);
        if (met.Count == 0) return;
        // The player is tested first because Hit uses it unchecked.
        if (player && met.Exists(static one => one.Object.Root == player.Object)) Hit();
        ParticleManager.EmitBatchedParticle(Util.RandBool() ? ParticleManager.ID.laserFlash : ParticleManager.ID.laserHit, Transform.Position);
        DespawnSelf();
    }

    void Hit()
    {
        if (player.Shield.ProjectileImmunity) player.Shield.FlashFireShield();
        else player.Wounds.OnAttackDamage(m_damage, null, Player.DamageBlood.medium, true);
    }

    public void DespawnSelf() => Poolers.Instance.EnemyLaserPooler.DespawnObject(Get<PooledObject>());
}
