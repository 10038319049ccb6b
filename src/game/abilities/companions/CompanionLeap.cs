/*
 * Steers a companion toward a goal and runs a small state machine around the move when that goal
 * lies over the surface. Prepare picks the starting state and clears both counters, so it belongs
 * before the SteerTo calls for a new goal. SteerTo adjusts the goal, lets Breach advance the state
 * and passes the result to the companion's movement. From the state none, LeaveSurface can still
 * start a dive.
 */
namespace Brinefang;

/// <summary>How a companion gets at what is above the water: it dives first, then jumps at it.</summary>
public sealed class CompanionLeap(Companion owner)
{
    enum BreachState { none, goingDown, attacking }

    const float Depth = -5;   // from which it jumps
    const int MostAttempts = 2, MostStuckFrames = 4;

    BreachState m_breachState;
    int m_numFailedBreachAttempts, m_stuckAtSurfaceFrames;

    public void Prepare(bool goalIsAbove)
    {
        m_breachState = goalIsAbove ? BreachState.goingDown : BreachState.none;
        m_numFailedBreachAttempts = m_stuckAtSurfaceFrames = 0;
    }

    public void SteerTo(Vector3 goal, Edible? prey)
    {
        var clips = owner.Clips;
        var place = owner.position;
        var mouth = owner.Eater is var eater && eater && eater.mouthPoint is var point && point ? point.Position : place;
        if (clips.state == AnimControl.State.shake || owner.StateTime > owner.m_chaseInitialSlowBlendTime) owner.Movement.smoothVelocityChange = false;
        // For a goal in the water the aim shifts by the offset between body and mouth, so that the
        // mouth arrives there and not the body's own position.
        if (goal.Y <= GameLogic.WaterHeight) goal += (place - mouth) with { Z = 0 };
        goal.Z = App.ms_sharkStats.Current.babySharkAttackZ;
        if (clips.state == AnimControl.State.shake)
        {
            m_breachState = BreachState.none;
            owner.Movement.movementSpeed = owner.BaseSpeed * 0.3f;
            goal = (place + owner.velocity * 10) with { Z = owner.HomeZ };
        }
        else if (!Breach(ref goal, place, mouth, prey)) return;
        owner.Movement.MoveTowardsPoint(goal, false, false);
    }

    /// <summary>False when it has given up.</summary>
    bool Breach(ref Vector3 goal, Vector3 place, Vector3 mouth, Edible? prey)
    {
        switch (m_breachState)
        {
            // Falling while above the water means that the jump missed. After the first miss it
            // dives again if there is no prey or the prey is on screen; at the second, 2 < 2
            // fails, and with prey it wanders off.
            case BreachState.attacking when place.Y > GameLogic.WaterHeight && owner.velocity.Y < 0:
                m_breachState = BreachState.goingDown;
                if (++m_numFailedBreachAttempts < MostAttempts && (!prey || prey.Get<SpawnedObject>() is { isOnScreen: true })) break;
                m_breachState = BreachState.none;
                if (!prey) break;
                owner.WanderSafely(owner.m_attackDisableTime);
                return false;
            // The jump starts with the mouth between -5.5 and -4.5 and less than 5 to the side of
            // the goal.
            case BreachState.goingDown when MathF.Abs(goal.X - mouth.X) < 5 && MathF.Abs(mouth.Y - Depth) < 0.5f:
                m_breachState = BreachState.attacking;
                break;
            case BreachState.goingDown:
                goal.Y = Depth;
                break;
            case BreachState.none:
                LeaveSurface(goal, place);
                break;
        }
        return true;
    }

    /// <summary>It presses its nose against the surface and gets nowhere.</summary>
    void LeaveSurface(Vector3 goal, Vector3 place)
    {
        var below = GameLogic.WaterHeight - place.Y;
        var isStuck = below is >= 0 and <= 0.5f && goal.Y > GameLogic.WaterHeight && owner.velocity.Y is > 0 and < 1 && owner.Transform.Right.Y > 0.8f;
        // One frame that doesn't fit sets the count back to 0, so the four must follow one
        // another.
        m_stuckAtSurfaceFrames = isStuck ? m_stuckAtSurfaceFrames + 1 : 0;
        if (m_stuckAtSurfaceFrames >= MostStuckFrames) m_breachState = BreachState.goingDown;
    }
}
