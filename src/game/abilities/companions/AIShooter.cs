using System.Collections;

namespace Brinefang;

/// <summary>Fires at the nearest prey, or at what its baby shark has chosen, one shot at a time.</summary>
public sealed class AIShooter : Component
{
    const float Aiming = 0.3f;   // seconds

    public float m_shootCoolDown = 5, m_findTargetCoolDown = 1.5f;   // seconds
    public float m_targetFindDistance = 50;
    public float m_bulletSpeed = 40;
    public bool m_spawnByPlayer = true;
    public SceneObject? m_bulletPrefab;
    public Transform? m_bulletSpawnPoint;
    public float m_roboMissileDamage;

    /// <summary>It waits for orders.</summary>
    public bool m_dontShootAutomatically;

    readonly List<Collider> found = [];
    BabyShark? baby;
    AnimControl? clips;
    SceneObject? target;
    float time;

    public void SetTarget(SceneObject? chosen) => target = chosen;
    public SceneObject? GetTarget() => target ? target : null;

    protected override void OnStart() => (baby, clips) = (Get<BabyShark>(), Get<AnimControl>());

    protected override void OnUpdate()
    {
        if (App.paused || m_dontShootAutomatically || !baby || !GameLogic.ms_player) return;
        time += Clock.Delta;
        if (time < m_shootCoolDown + m_findTargetCoolDown)
        {
            if (time < m_shootCoolDown) target = null;
            return;
        }
        if (!baby.IsProtector && baby.CanShoot()) target = FindBestTarget();
        if (!target || (baby.IsProtector && !baby.CanProtectorShoot())) return;
        time = 0;
        Run(Shoot(target));
    }

    SceneObject? FindBestTarget()
    {
        Physics.OverlapSphere(Transform.Position, m_targetFindDistance, found, GameLogic.layerBitsEdible);
        var nearest = float.MaxValue;
        SceneObject? best = null;
        foreach (var collider in found)
        {
            var root = Util.GetRootPrefab(collider.Transform);
            var away = Vector3.DistanceSquared(root.Position, Transform.Position);
            if (away >= nearest || root.Object.Get<Edible>() is not { } edible || !edible.CanBeBitten()) continue;
            (nearest, best) = (away, root.Object);
        }
        return best;
    }

    IEnumerator Shoot(SceneObject at)
    {
        if (clips) clips.PlayShoot();
        yield return Wait.Seconds(Aiming);
        if (!at || GameLogic.ms_player.Wounds.IsCloaking) yield break;
        ShootToTarget(at);
        if (clips) clips.PlaySwim(0);
        target = null;
    }

    public void ShootToTarget(SceneObject at)
    {
        if (!m_bulletPrefab) return;
        var from = (m_bulletSpawnPoint ? m_bulletSpawnPoint : Transform).Position with { Z = 0 };
        var turn = Maths.AngleAxis(Util.ToAngleDegreesXY(at.Transform.Position - Transform.Position), Vector3.UnitZ);
        var bullet = App.ms_spawnerManager.Spawn(m_bulletPrefab, null, from, turn);
        if (bullet.Get<Collider>() is { } hull && GameLogic.ms_player) hull.Ignore(GameLogic.ms_player.CachedCollider);
        if (bullet.Get<AIAccurateProjectile>() is { } accurate) accurate.Init(Transform.Position, at, m_roboMissileDamage, m_spawnByPlayer);
        else bullet.Get<Projectile>()!.Init(Transform.Right * m_bulletSpeed + Get<Body>()!.Velocity, m_roboMissileDamage, m_spawnByPlayer);
    }
}
