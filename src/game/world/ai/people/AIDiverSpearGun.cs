namespace Brinefang;

/// <summary>Aims a spear gun at the shark; its clip tells when it fires.</summary>
public sealed class AIDiverSpearGun : AIDiver
{
    public SceneObject? m_spearPrefab;
    public float m_spearSpeed = 10;

    DiverSpearGunMovementControl? m_diverMovementControl;
    Transform? m_muzzlePoint;

    protected override void OnStart()
    {
        m_diverMovementControl = Get<DiverSpearGunMovementControl>();
        m_muzzlePoint = Util.FindSubObjectTransform(this, "MuzzlePoint");
        base.OnStart();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (m_diverMovementControl && m_animControl && m_animControl.state == AnimControl.State.attack)
            m_diverMovementControl.aimingDirection = HasTarget ? Maths.Normalized(m_targetObject!.Position - Transform.Position) : Transform.Right;
        base.OnUpdate();
    }

    public override void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (animEvent.animEvent == AnimControl.AnimEvent.shoot) FireSpear();
    }

    void FireSpear()
    {
        if (!HasTarget || !m_spearPrefab) return;
        var aim = m_targetIsPlayer && player.SharkType == SharkType.nessie ? player.CachedCollider.Bounds.Centre : m_targetObject!.Position;
        var direction = Maths.Normalized(aim - Transform.Position);
        var from = m_muzzlePoint ? m_muzzlePoint.Position : Transform.Position;
        var spear = App.ms_spawnerManager.Spawn(m_spearPrefab, null, from, Maths.AngleAxis(Util.ToAngleDegreesXY(direction), Vector3.UnitZ));
        if (spear.Get<Projectile>() is { } projectile) projectile.Init(direction * m_spearSpeed, m_playerAttackDamage, spawnedByPlayer: false);
    }
}
