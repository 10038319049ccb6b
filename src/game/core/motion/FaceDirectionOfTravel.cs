namespace Brinefang;

/// <summary>Turns its body to where it travels, spinning about that way.</summary>
public class FaceDirectionOfTravel : Component
{
    const float Following = 5;   // share of the difference a second

    /// <summary>The model's own way ahead.</summary>
    public Vector3 m_forwardDirection;

    /// <summary>Degrees a second.</summary>
    public float m_spinSpeed;

    float m_currentSpinAmount;
    Vector3 m_dampedTravelDirection;

    protected override void OnPhysicsStep()
    {
        var body = Get<Body>();
        if (!body || body.Kinematic) return;
        m_currentSpinAmount += m_spinSpeed * Clock.Delta;
        var share = MathF.Min(1, Clock.Delta * Following);
        m_dampedTravelDirection = Vector3.Lerp(m_dampedTravelDirection, Maths.Normalized(body.Velocity), share);
        if (m_dampedTravelDirection.LengthSquared() < 1e-6f) return;   // at rest it keeps its turn
        var spin = Maths.AngleAxis(m_currentSpinAmount, m_dampedTravelDirection);
        Transform.Rotation = spin * Maths.FromTo(m_forwardDirection, m_dampedTravelDirection);
    }
}
