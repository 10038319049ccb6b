namespace Brinefang;

/// <summary>A round flight over the sea. It turns in a wide curve before walls and others of its kind, and no touch of the shark leaves it whole.</summary>
public sealed class AIDiscoveryPlane : AICollisionBasedEntity
{
    /// <summary>Degrees turned until it flies back on its line; the curve leads past the viewer.</summary>
    const float FullTurn = 195;

    public float m_speed = 10;

    /// <summary>It looks as far ahead as the square of this.</summary>
    public float m_distanceToTurnOver = 10;
    public float m_maxRotationTime = 5;         // seconds
    public float m_timerToCheckCollision = 0.2f;   // seconds
    public bool m_flyingRight = true;

    float lookTime, turnTime;
    bool turning;

    protected override void OnStart()
    {
        base.OnStart();
        m_flyingRight = Util.RandBool();
        SetYaw(0);
    }

    protected override void Move()
    {
        LookAhead();
        Transform.Position += Transform.Right * (m_speed * Clock.Delta);
        if (turning) Turn();
    }

    void LookAhead()
    {
        lookTime += Clock.Delta;
        if (turning || lookTime <= m_timerToCheckCollision) return;
        lookTime = 0;
        var reach = m_distanceToTurnOver * m_distanceToTurnOver;
        if (!Physics.Ray(Transform.Position, Transform.Right, out var hit, reach, triggers: false)) return;
        turning = hit.Collider.Object.Tag is "WorldCollider" or "DiscoveryPlane";
        turnTime = 0;
    }

    void Turn()
    {
        turnTime = MathF.Min(turnTime + Clock.Delta, m_maxRotationTime);
        var yaw = FullTurn * turnTime / m_maxRotationTime;
        SetYaw(yaw);
        if (yaw < FullTurn || Transform.Position.Z < -0.01f) return;
        (turning, m_flyingRight) = (false, !m_flyingRight);
        Transform.Position = Transform.Position with { Z = 0 };
        SetYaw(0);
    }

    /// <summary>`turned`: towards the viewer, from its way ahead.</summary>
    void SetYaw(float turned) => Transform.Rotation = Maths.AngleAxis(m_flyingRight ? turned : 180 - turned, Vector3.UnitY);

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.OtherObject.Tag == "Player") Destroy(player.eater);
    }
}
