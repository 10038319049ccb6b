/*
 * Stops its body at the start, picks a random spin, and then turns it and steers its velocity
 * towards a steady sinking each frame. Without a Body it neither turns nor sinks.
 */
namespace Brinefang;

/// <summary>Tumbles towards the sea floor.</summary>
public class SinkingDebris : Component
{
    const float Steering = 200;   // units a second, each second

    public float m_sinkSpeed = 3;
    public float m_maxRotSpeed = 200;   // degrees a second

    Body? m_cachedRigidbody;
    Vector3 m_rotAxis;
    float m_rotSpeed;

    protected override void OnStart()
    {
        m_cachedRigidbody = Get<Body>();
        if (m_cachedRigidbody) m_cachedRigidbody.Velocity = Vector3.Zero;
        m_rotSpeed = Rng.Range(0, m_maxRotSpeed);
        m_rotAxis = Rng.OnUnitSphere;
    }

    protected override void OnUpdate()
    {
        if (App.paused || !m_cachedRigidbody) return;
        Transform.Rotate(m_rotAxis, m_rotSpeed * Clock.Delta);
        var velocity = m_cachedRigidbody.Velocity;
        // The step grows with the frame time: at 60 frames a second it is about 3.3 units a
        // second, before damping.
        Util.MoveTowardsVector3XYWithDamping(ref velocity, new Vector3(0, -m_sinkSpeed, 0), Clock.Delta * Steering, 0.5f, 0.125f);
        m_cachedRigidbody.Velocity = velocity;
    }
}
