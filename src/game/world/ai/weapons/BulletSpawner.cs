namespace Brinefang;

/// <summary>Decides what an enemy's gun fires. Who fires gives the shot its velocity.</summary>
public abstract class BulletSpawner : Component
{
    /// <summary>The colliders are those of the craft that fires; its shot passes through them.</summary>
    public abstract Body SpawnBullet(Vector3 spawnPosition, Quaternion spawnRotation, Collider? mainCollider, Collider? propellerDamageCollider);
}

/// <summary>Takes laser bolts from the pool that all enemies share.</summary>
public sealed class SpaceshipBulletSpawner : BulletSpawner
{
    public float m_laserBoltDamage = 10;

    public override Body SpawnBullet(Vector3 spawnPosition, Quaternion spawnRotation, Collider? mainCollider, Collider? propellerDamageCollider)
    {
        var bolt = Poolers.Instance.EnemyLaserPooler.SpawnObject(spawnPosition, spawnRotation);
        bolt.Get<EnemyLaserBolt>()!.SetDamage(m_laserBoltDamage);
        return bolt.Get<Body>()!;
    }
}
