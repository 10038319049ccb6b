namespace Brinefang;

/// <summary>Arms that shoot out to all sides and beat like whips, each time that they are shown.</summary>
public sealed class LashingArms : KrakenArms
{
    const int Joints = 14;
    const float Lag = 2.6f;          // radians that the tip is behind the root
    const float Beat = 21;           // radians a second

    public float m_length = 6;

    /// <summary>Seconds until they are stretched out.</summary>
    public float m_stretchTime = 0.12f;

    /// <summary>Degrees to both sides.</summary>
    public float m_swing = 34;

    float time;

    protected override void OnEnable()
    {
        time = 0;
        Draw();
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        time += Clock.Delta;
        Draw();
    }

    void Draw()
    {
        TakeColors();
        var length = m_length * MathF.Min(time / m_stretchTime, 1);
        for (var i = 0; i < m_arms.Length; i++)
        {
            var place = Vector3.Zero;
            for (var joint = 0; joint <= Joints; joint++)
            {
                m_arms[i].Set(joint, place);
                var way = joint / (float)Joints;
                var angle = (i + 0.5f) * MathF.Tau / m_arms.Length +
                    m_swing * Maths.Radians * MathF.Sin(time * Beat + i * 1.7f - way * Lag) * (0.4f + 1.4f * way);
                place += new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0) * (length / Joints);
            }
        }
    }
}
