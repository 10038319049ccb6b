namespace Brinefang;

/// <summary>The surface of the water: it rises and falls in the clean-up event, and caves have a height of their own.</summary>
public sealed class Tide
{
    public const float WaterAmplitude = 8;

    /// <summary>Seconds of a whole tide, and its shape.</summary>
    public float m_frequency = 180;
    public Curve m_waterCurve = 0.5f;

    float m_timeAux;
    bool m_isInSunkenWave;
    float m_oldWaterHeight;

    /// <summary>The water rose in the last step.</summary>
    [NotAuthored] public bool WaterUp = true;

    public void OnEnterSunkenCave(float depth)
    {
        m_oldWaterHeight = GameLogic.WaterHeight;
        m_isInSunkenWave = true;
        GameLogic.WaterHeight = depth;
    }

    public void OnExitWaterHeight()
    {
        GameLogic.WaterHeight = m_oldWaterHeight;
        m_isInSunkenWave = false;
    }

    internal void MoveWater()
    {
        if (m_isInSunkenWave) return;
        m_timeAux += Clock.Delta;
        var share = m_waterCurve.At(Math.Clamp(m_timeAux / m_frequency, 0, 1));
        var height = float.Lerp(-WaterAmplitude, WaterAmplitude, share);
        WaterUp = height > GameLogic.WaterHeight;
        GameLogic.WaterHeight = height;
        if (m_timeAux >= m_frequency) m_timeAux = 0;
    }
}
