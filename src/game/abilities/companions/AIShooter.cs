/*
 * Runs a clock that decides when this companion shoots. During m_shootCoolDown the target is
 * cleared every frame; during m_findTargetCoolDown one given by SetTarget is kept. After that a
 * protector fires at what it was given, while another baby searches for prey itself. Shoot aims
 * and then calls ShootToTarget, which can also be called directly.
 */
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

    readonly PreySearch search = new();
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
        // With 5 and 1.5, shots begin at least 6.5 seconds apart.
        if (time < m_shootCoolDown + m_findTargetCoolDown)
        {
            if (time < m_shootCoolDown) target = null;
            return;
        }
        if (!baby.IsProtector && baby.CanShoot()) target = search.Nearest(Transform.Position, m_targetFindDistance, static prey => prey.CanBeBitten())?.Object;
        if (!target || (baby.IsProtector && !baby.CanProtectorShoot())) return;
        // Set back before the shot, so that the next frames don't start another. Without a target
        // the clock runs on and each frame tries again.
        time = 0;
        // The target is passed along because OnUpdate clears the field while Shoot still waits.
        Run(Shoot(target));
    }

    IEnumerator Shoot(SceneObject at)
    {
        if (clips) clips.PlayShoot();
        yield return Wait.Seconds(Aiming);
        if (at && !GameLogic.ms_player.Wounds.IsCloaking) ShootToTarget(at);
        if (clips) clips.PlaySwim(0);
        target = null;
    }

    public void ShootToTarget(SceneObject at)
    {
        if (!m_bulletPrefab) return;
        var from = m_bulletSpawnPoint ? m_bulletSpawnPoint : Transform;
        Shot.Fire(m_bulletPrefab, from.Position, at, Transform.Right * m_bulletSpeed + Get<Body>()!.Velocity, m_roboMissileDamage, m_spawnByPlayer);
    }
}
