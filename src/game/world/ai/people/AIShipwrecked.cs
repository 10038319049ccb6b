namespace Brinefang;

/// <summary>Treads water where the ship went down, and paddles away from a shark that it sees.</summary>
public sealed class AIShipwrecked : FloatingPerson
{
    const float TooNear = 5;

    public float m_checkEvadeDistance = 20;

    /// <summary>
    /// Cosine of the angle to the side that it faces within which it sees the shark; a
    /// little below 0, so that one who faces the viewer sees both sides.
    /// </summary>
    public float m_anglePlayerFacing = -0.01f;

    protected override bool Bubbles => m_state == State.evade && Transform.Position.Y < GameLogic.WaterHeight;

    protected override void OnStart()
    {
        m_safePosition = Transform.Position with { Y = GameLogic.WaterHeight };
        base.OnStart();
    }

    protected override void UpdateIdle()
    {
        movement.MoveTowardsPoint(m_safePosition, true, false);
        FaceViewer();
        if (!player) return;
        var way = player.position - Transform.Position;
        if (way.Length() <= m_checkEvadeDistance && Vector3.Dot(Transform.Right, Maths.Normalized(way)) >= m_anglePlayerFacing) SetStateEvade(player.Transform);
    }

    /// <summary>Without a time limit once it is at the surface.</summary>
    protected override void UpdateEvade()
    {
        var at = Transform.Position;
        if (!m_atSurface && m_targetObject)
        {
            var away = Maths.Normalized(m_safePosition - m_targetObject.Position);
            movement.MoveTowardsPoint(m_safePosition + away * SafeAside, false, false);
            if (m_stateTime > FlightTime) SetStateIdle();
        }
        else movement.MoveTowardsPoint(m_desiredSurfacePos, false, false);
        if (HasSurfaced)
        {
            m_atSurface = true;
            FaceViewer();
        }
        if (m_atSurface && m_targetObject && MathF.Abs(m_targetObject.Position.X - at.X) < TooNear)
            m_desiredSurfacePos.X = at.X + (m_targetObject.Position.X > at.X ? -1000 : 1000);
    }
}
