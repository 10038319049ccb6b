namespace Brinefang;

/// <summary>Bobs its object along a curve, once a second, for as long as it lives.</summary>
public class TweenTricks : Component, FloatTweenOutput.IFloatTweenOutputHelper
{
    public Curve m_localYPositionCurve = 0;

    float m_currentTweenValue;

    protected override void OnStart() => TweenFactory.ValueTo(Object, 1, this, duration: 1,
        easer: TweenFactory.GetEaserByName("Linear"), playbackMode: TimeBasedTransition.PlaybackMode.Cycle).Begin();

    public float GetStartValue() => m_currentTweenValue;

    public void Output(float value)
    {
        m_currentTweenValue = value;
        Transform.LocalPosition = new Vector3(0, m_localYPositionCurve.At(value), 0);
    }
}

/// <summary>Spins its object a fixed angle every frame.</summary>
public class TweenRotation : Component
{
    /// <summary>Degrees a frame.</summary>
    public float m_rotationSpeed = -12;
    public Vector3 axis = Vector3.UnitZ;

    protected override void OnUpdate() => Transform.Rotate(axis, m_rotationSpeed);
}
