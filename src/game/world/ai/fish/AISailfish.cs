/*
 * CheckEvadeOrAttack first lets CheckAttackHit wound the player if the bill's tip is inside its
 * collider, then plays the attack clip if WillMeetPlayer foresees a meeting. A hit clears
 * m_allowAttack, and OnUpdate sets it again after m_timeToAttack seconds. That pause holds back
 * the damage, not the clip.
 */
namespace Brinefang;

/// <summary>Swims its way and stabs the shark that comes before its bill.</summary>
public class AISailfish : AIGenericFish
{
    /// <summary>Seconds ahead for which it foresees the meeting.</summary>
    public float m_stabPredictionTime = 0.5f;

    /// <summary>Seconds between two stabs.</summary>
    public float m_timeToAttack = 2;
    public bool m_allowAttack = true;

    float m_currentTimeToAttack;

    protected override void OnStart()
    {
        base.OnStart();
        m_currentTimeToAttack = m_timeToAttack;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        base.OnUpdate();
        if (m_allowAttack) return;
        m_currentTimeToAttack -= Clock.Delta;
        if (m_currentTimeToAttack > 0) return;
        m_allowAttack = true;
        // Refilled here and not at the hit, so the next pause starts with its full length.
        m_currentTimeToAttack = m_timeToAttack;
    }

    protected override void CheckEvadeOrAttack()
    {
        if (!player || !player.Wounds.CanBeAttacked() || IsBeingEaten || !m_animControl) return;
        CheckAttackHit();
        if (m_animControl.state == AnimControl.State.swim && WillMeetPlayer()) m_animControl.PlayAttack();
    }

    bool IsBeingEaten => m_edible && m_edible.isBeingSwallowed && player.Bite.IsSailFishEater;

    Vector3 BillTip => Attack.Point;

    bool WillMeetPlayer()
    {
        // Both are moved on in a straight line: at 10 units a second and 0.5 seconds, by 5 units.
        var bill = BillTip + (m_rigidbody ? m_rigidbody.Velocity : Vector3.Zero) * m_stabPredictionTime;
        var shark = player.position + player.velocity * m_stabPredictionTime;
        var half = player.CachedCollider.Bounds.Extents;
        // The smallest half side counts, so a long shark is met only close to its position: half
        // sides of 3, 1 and 1 with a radius of 0.5 reach 1.5.
        var reach = MathF.Min(half.X, MathF.Min(half.Y, half.Z)) + m_damagePointRadius;
        return Vector3.DistanceSquared(bill, shark) <= reach * reach;
    }

    void CheckAttackHit()
    {
        // Swimming counts too, so a shark that runs into the bill is hurt without the clip.
        if (!m_allowAttack || m_animControl!.state is not (AnimControl.State.swim or AnimControl.State.attack)) return;
        if (player.animControl.state == AnimControl.State.hitReact || !player.CachedCollider.Bounds.Contains(BillTip)) return;
        player.Wounds.OnAttackDamage(m_playerAttackDamage, Object, m_damageBlood, true);
        Signals.PlayAt(BillTip, SoundPlayer.SoundEffect.sfx_scuba_knife_attack);
        m_allowAttack = false;
    }
}
