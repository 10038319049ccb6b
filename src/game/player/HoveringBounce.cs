/*
 * Moves its object up and down in local height while the player's shark is beached, and returns it
 * to the height it had at the start when that ends.
 */
namespace Brinefang;

/// <summary>Hops while the player's shark lies on a beach.</summary>
public class HoveringBounce : Component
{
    public float m_initialSpeed = 2;
    /// <summary>
    /// Not scaled by Clock.Delta: from 2 to -2 takes about 50 frames at any frame rate.
    /// </summary>
    public float m_bouncingIncrement = -0.08f;   // per frame

    float m_currentSpeed, m_originalPosY;
    bool m_isHovering;

    protected override void OnStart()
    {
        m_originalPosY = Transform.LocalPosition.Y;
        m_currentSpeed = m_initialSpeed;
    }

    protected override void OnUpdate()
    {
        var shark = GameLogic.ms_player;
        if (App.paused || !shark) return;
        if (shark.Shore.isBeached) Hop();
        else if (m_isHovering) Land();
    }

    void Hop()
    {
        m_isHovering = true;
        SetHeight(Transform.LocalPosition.Y + m_currentSpeed * Clock.Delta);
        m_currentSpeed += m_bouncingIncrement;
        // Once the fall is faster than the start was, the hop is over; the exact height is
        // restored so that errors of uneven frames don't add up.
        if (m_currentSpeed >= -m_initialSpeed) return;
        SetHeight(m_originalPosY);
        m_currentSpeed = m_initialSpeed;
    }

    void Land()
    {
        m_isHovering = false;
        SetHeight(m_originalPosY);
    }

    void SetHeight(float y) => Transform.LocalPosition = Transform.LocalPosition with { Y = y };
}
