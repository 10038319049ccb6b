/*
 * Lets a cage diver shoot at the player while it idles. UpdateIdle starts the attack clip once the
 * pause between shots is over and the player is near, but the spear leaves only when that clip
 * raises its shoot event in OnAnimEvent. Aim runs ahead of the base update, so that lock and
 * direction are set before the state code steers.
 */
namespace Brinefang;

/// <summary>Fires spears out of the cage, and never panics.</summary>
public sealed class AICageDiverSpearGun : AICageDiver, IAnimEventReceiver
{
    public SceneObject? m_spearPrefab;
    public float m_spearSpeed = 10, m_spearDamage = 10;
    public float m_seePlayerRange = 15;

    /// <summary>Seconds between two shots.</summary>
    public float m_noAttackTimeMin = 1, m_noAttackTimeMax = 3;

    Transform? m_muzzlePoint;
    float m_lockCycleTimer, m_noAttackTimer;

    protected override bool FacesViewer => false;

    protected override void OnStart()
    {
        m_muzzlePoint = Util.FindSubObjectTransform(this, "MuzzlePoint");
        // The first pause is drawn from 0 to 1.5 times the maximum, 0 to 4.5 seconds by default,
        // so that divers don't all fire in step.
        m_noAttackTimer = Util.RandRange(0, 1.5f * m_noAttackTimeMax);
        base.OnStart();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        Aim();
        m_noAttackTimer = MathF.Max(0, m_noAttackTimer - Clock.Delta);
        base.OnUpdate();
    }

    /// <summary>Looks at the shark all the time while shooting, else every other moment.</summary>
    void Aim()
    {
        var shooting = clips.state == AnimControl.State.attack;
        movement.lockedOn = shooting || m_state == State.idle;
        if (!movement.lockedOn) return;
        // Between shots the aim follows the shark only for the last 0.5 seconds of each cycle: a
        // draw of 0.8 keeps the old direction for 0.3 seconds, then tracks.
        if (!shooting && (m_lockCycleTimer -= Clock.Delta) <= 0) m_lockCycleTimer = Util.RandRange(0.5f, 1f);
        if (shooting || m_lockCycleTimer < 0.5f) movement.aimingDirection = Maths.Normalized(player.position - Transform.Position);
    }

    protected override void UpdateIdle()
    {
        if (clips.state != AnimControl.State.attack && m_noAttackTimer <= 0 && player.Wounds.CanBeAttacked() &&
            Vector3.Distance(player.position, Transform.Position) <= m_seePlayerRange)
        {
            clips.PlayAttack();
            // The pause counts from the start of the clip, not from the spear.
            m_noAttackTimer = Util.RandRange(m_noAttackTimeMin, m_noAttackTimeMax);
        }
        base.UpdateIdle();
    }

    public void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (animEvent.animEvent != AnimControl.AnimEvent.shoot) return;
        var way = m_targetObject ? Maths.Normalized(m_targetObject.Position - Transform.Position) : Transform.Right;
        Spears.Fire(m_spearPrefab, m_muzzlePoint ? m_muzzlePoint.Position : Transform.Position, way * m_spearSpeed, m_spearDamage);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_torpidolauch);
    }

    /// <summary>Stays, and shoots again.</summary>
    protected override void SetStateEvade(Transform target) => SetStateIdle();
}
