namespace Brinefang;

/// <summary>Lets a tint come and go.</summary>
public class VelkTweenColor : Component
{
    public Color m_from = Color.White, m_to = Color.White;

    /// <summary>Times a second.</summary>
    public float m_frequency = 1;

    Material m_material = null!;

    protected override void OnCreate() => m_material = Get<MeshRenderer>()!.Material;
    protected override void OnUpdate() => m_material.Values.Set("_Tint", Color.Lerp(m_from, m_to, pulse(Clock.Time)));

    /// <summary>From 0 to 1 and back.</summary>
    public float pulse(float time) => (MathF.Sin(m_frequency * 6.28f * time) + 1) * 0.5f;
}

/// <summary>Fades a graphic of the UI in and out, in real time.</summary>
public class AlphaPingPong : Component
{
    public float m_from = 1, m_to;

    /// <summary>Seconds there and back.</summary>
    public float m_totalDuration = 1;

    Graphic m_widget = null!;
    float m_time;
    int m_incrementFactor = 1;

    protected override void OnCreate() => m_widget = Get<Graphic>()!;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        var half = m_totalDuration / 2;
        m_time += Clock.RealDelta * m_incrementFactor;
        if (m_time >= half || m_time <= 0)
        {
            m_time = Math.Clamp(m_time, 0, half);
            m_incrementFactor = -m_incrementFactor;
        }
        m_widget.Color = m_widget.Color.WithAlpha(Maths.Lerp(m_from, m_to, m_time / half));
    }
}
