/*
 * Update looks at the state of the fish's clips and decides what follows. A finished attack
 * settles its damage and ends the chase, a finished hit reaction leads back to swimming, and a
 * finished turn is carried over to the body. Swimming is the state from which a requested turn
 * starts.
 */
namespace Brinefang;

/// <summary>What the end of a clip means to a fish.</summary>
public sealed class FishClips(AIGenericFish fish)
{
    /// <summary>Speed while it shakes its prey.</summary>
    const float m_eatingSpeedModifier = 0.5f;

    internal void Update(AnimControl clips)
    {
        // Reset first, so the slowdown below lasts only as long as the shake state renews it.
        SetSpeedScale(1);
        switch (clips.state)
        {
            case AnimControl.State.swim:
                CheckStartTurnAnim(clips);
                break;
            case AnimControl.State.attack when clips.isFinished:
                clips.PlaySwim(0);
                // Comes after PlaySwim, so that a clip started by the end of the attack isn't
                // replaced.
                if (fish.m_state == AI.State.chase) EndAttack();
                break;
            case AnimControl.State.hitReact when clips.isFinished:
                clips.PlaySwim(0);
                break;
            case AnimControl.State.shake:
                SetSpeedScale(m_eatingSpeedModifier);
                if (!fish.m_eater || !fish.m_eater.isShaking) clips.PlaySwim(0);
                break;
            case AnimControl.State.turn when clips.isFinished:
                EndTurn(clips);
                break;
        }
    }

    internal void SetSpeedScale(float scale)
    {
        if (fish.m_movementControl) fish.m_movementControl.movementSpeedScaleModifier = scale;
    }

    void EndAttack()
    {
        if (!fish.m_damageOnAnimEvents) fish.Attack.CheckInflictAttackDamage();
        if (fish.m_state == AI.State.chase) fish.SetStateWander();   // unless it leaves, having killed the shark
    }

    void CheckStartTurnAnim(AnimControl clips)
    {
        if (fish.m_movementControl && fish.m_movementControl.requestStartTurn) clips.PlayTurn(fish.m_movementControl.requestTurnType);
    }

    /// <summary>The clip has shown the half turn; now the body itself is turned.</summary>
    void EndTurn(AnimControl clips)
    {
        var halfTurn = MovementControl.HalfTurn(clips.turnType);
        fish.Transform.Rotation *= halfTurn;
        if (fish.m_movementControl) fish.m_movementControl.FixRotAtEndOfTurnAnim(halfTurn);
        // Two half turns make a whole one, so the bone's turn undoes the body's and the model
        // doesn't flip before the swim clip takes over.
        if (clips.rootBone is var bone && bone) bone.LocalRotation = halfTurn * bone.LocalRotation;
        clips.PlaySwim(0);
    }
}
