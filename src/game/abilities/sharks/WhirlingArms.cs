namespace Brinefang;

/// <summary>Arms that whirl about: wound to a drill ahead or, without a length, spread to a saw.</summary>
public sealed class WhirlingArms : KrakenArms
{
    const int Joints = 12;
    const float ChangeSeconds = 0.2f;
    const float Root = 0.3f;   // of a drill's length: there it is widest

    public float m_length = 4, m_radius = 2;

    /// <summary>Degrees from an arm's root to its tip.</summary>
    public float m_twist = 260;
    public float m_turnsPerSecond = 3;

    float time, size;
    bool isOut;

    /// <summary>They still stretch out or draw in.</summary>
    public bool IsChanging => size != (isOut ? 1 : 0);

    public void Stretch(bool on)
    {
        isOut = on;
        if (on) Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        time += Clock.Delta;
        size = Maths.MoveTowards(size, isOut ? 1 : 0, Clock.Delta / ChangeSeconds);
        if (size == 0) Object.SetActive(false);
        TakeColors();
        for (var i = 0; i < m_arms.Length; i++)
            for (var joint = 0; joint <= Joints; joint++)
                m_arms[i].Set(joint, Place(joint / (float)Joints, i / (float)m_arms.Length) * size);
    }

    Vector3 Place(float way, float arm)
    {
        var (sin, cos) = MathF.SinCos((arm + time * m_turnsPerSecond) * MathF.Tau - m_twist * Maths.Radians * way);
        if (m_length == 0) return new Vector3(cos, sin, 0) * (m_radius * way);
        var radius = m_radius * MathF.Min(MathF.Sqrt(way / Root), (1 - way) / (1 - Root));   // the cut ends stay within the body
        return new(m_length * way, cos * radius, sin * radius);
    }
}
