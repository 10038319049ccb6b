namespace Brinefang;

/// <summary>Makes bullets that fly through the craft that fires them.</summary>
public sealed class DogfightBulletSpawner : BulletSpawner
{
    /// <summary>Its root has the body.</summary>
    public SceneObject m_bulletPrefab = null!;

    public override Body SpawnBullet(Vector3 spawnPosition, Quaternion spawnRotation, Collider? mainCollider, Collider? propellerDamageCollider)
    {
        var bullet = m_bulletPrefab.Instantiate(position: spawnPosition, rotation: spawnRotation);
        if (bullet.Get<Collider>() is { } hull)
        {
            if (mainCollider) hull.Ignore(mainCollider);
            if (propellerDamageCollider) hull.Ignore(propellerDamageCollider);
        }
        return bullet.Get<Body>()!;
    }
}
