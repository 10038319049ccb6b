namespace Brinefang;

/// <summary>Circles inwards to a point, faster and faster, until its owner removes it.</summary>
public class SpiralMovement : Component
{
    const float Aside = 60;   // degrees between its way and the straight one

    Vector3 destination;
    float m_rSpeed, m_acceleration;

    public void Setup(Vector3 destPos, float duration, float maxDistance)
    {
        destination = destPos;
        m_rSpeed = m_acceleration = 50;
    }

    protected override void OnUpdate()
    {
        m_rSpeed += m_acceleration * Clock.Delta;
        var way = Vector3.Transform(destination - Transform.Position, Maths.AngleAxis(Aside, Vector3.UnitZ));
        Transform.Position += Maths.Normalized(way) * m_rSpeed * Clock.Delta;
    }
}
