/*
 * Passes the fish's movement on to its AnimControl, as a blend towards the fast swim in each frame
 * and as a request for a turn clip, which is only noted here and not played.
 */
namespace Brinefang;

/// <summary>Shows half turns with a clip and swims with wider strokes when it is fast.</summary>
public class FishMovementControl : MovementControl
{
    const float CalmSpeed = 15, FastSpeed = 25;

    /// <summary>Degrees: only reversals play the clip.</summary>
    public float m_turnAnimRotThreshold = 150;
    public float m_turnAnimMinSpeedThreshold;
    public bool m_turnAnimEnabled = true;

    public bool turnAnimEnabled { get => m_turnAnimEnabled; set => m_turnAnimEnabled = value; }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (App.paused || !m_animControl || m_animControl.state != AnimControl.State.swim || !m_animControl.hasFastSwim) return;
        // A speed of 15 gives 0, 20 gives 0.5 and 25 gives 1.
        m_animControl.SetFastSwimBlend(Maths.InverseLerp(CalmSpeed, FastSpeed, m_setMovementVelocity.Length()));
    }

    public override void CheckRequestTurnAnim(float linearSpeed, float desiredPitch, float deltaAng)
    {
        if (AreaTransitionManager.InHyperspace) return;
        // Assigned even when false, so an earlier request doesn't linger. A turn of 170 degrees
        // passes the default threshold, exactly 150 doesn't.
        m_requestStartTurn = m_turnAnimEnabled && m_animControl && m_animControl.hasTurn &&
            m_animControl.state == AnimControl.State.swim &&
            linearSpeed >= m_turnAnimMinSpeedThreshold && deltaAng > m_turnAnimRotThreshold;
        m_requestTurnType = AnimControl.TurnType.horizontal;
    }
}
