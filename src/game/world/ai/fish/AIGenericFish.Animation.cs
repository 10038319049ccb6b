/*
 * Steps the fish out of a finished clip and into what follows it, once per update after the state
 * has moved. A finished strike does its damage and ends the chase, a half turn is handed over to
 * the body, and a shake lasts as long as the eater shakes.
 */
namespace Brinefang;

// What the end of a clip means.
public partial class AIGenericFish
{
    protected virtual void UpdateAnimation()
    {
        if (!m_animControl) return;
        // Reset on each update, so the slower pace of a shake ends by itself once that clip is
        // left.
        SetSpeedScale(1);
        switch (m_animControl.state)
        {
            case AnimControl.State.swim:
                CheckStartTurnAnim();
                break;
            case AnimControl.State.attack when m_animControl.isFinished:
                // Swim comes before EndAttack: a bite in there may start the shake clip, which a
                // later PlaySwim would replace.
                m_animControl.PlaySwim(0);
                if (m_state == State.chase) EndAttack();
                break;
            case AnimControl.State.hitReact when m_animControl.isFinished:
                m_animControl.PlaySwim(0);
                break;
            case AnimControl.State.shake:
                SetSpeedScale(m_eatingSpeedModifier);
                if (!m_eater || !m_eater.isShaking) m_animControl.PlaySwim(0);
                break;
            case AnimControl.State.turn when m_animControl.isFinished:
                EndTurn();
                break;
        }
    }

    protected void SetSpeedScale(float scale)
    {
        if (m_movementControl) m_movementControl.movementSpeedScaleModifier = scale;
    }

    void EndAttack()
    {
        if (!m_damageOnAnimEvents) CheckInflictAttackDamage();
        if (m_state == State.chase) SetStateWander();   // unless it leaves, having killed the shark
    }

    void CheckStartTurnAnim()
    {
        if (m_movementControl && m_movementControl.requestStartTurn) m_animControl!.PlayTurn(m_movementControl.requestTurnType);
    }

    /// <summary>The clip has shown the half turn; now the body itself is turned.</summary>
    void EndTurn()
    {
        var halfTurn = MovementControl.HalfTurn(m_animControl!.turnType);
        Transform.Rotation *= halfTurn;
        if (m_movementControl) m_movementControl.FixRotAtEndOfTurnAnim(halfTurn);
        if (m_animControl.rootBone is var bone && bone) bone.LocalRotation = halfTurn * bone.LocalRotation;
        m_animControl.PlaySwim(0);
    }
}
