/*
 * Gives a diver a spear gun whose shot is timed by the attack clip. While the clip plays, OnUpdate
 * passes the aim to the movement control, which turns the body to it; the clip's shoot event then
 * makes FireSpear launch the spear.
 */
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
        // Set before the base update, so that steering in the same frame can already use the new
        // aim.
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
        if (!HasTarget) return;
        // For a player shark of type nessie the centre of the collider's bounds is the aim, not
        // the target's position.
        var aim = m_targetIsPlayer && player.SharkType == SharkType.nessie ? player.CachedCollider.Bounds.Centre : m_targetObject!.Position;
        var from = m_muzzlePoint ? m_muzzlePoint.Position : Transform.Position;
        Spears.Fire(m_spearPrefab, from, Maths.Normalized(aim - Transform.Position) * m_spearSpeed, m_playerAttackDamage);
    }
}
