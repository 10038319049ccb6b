namespace Brinefang;

/// <summary>Measures how smoothly a run is shown, from its third second on.</summary>
public sealed class AnalyticsFPSHeatmapRunner : Component
{
    const float SecondsOfLoading = 2;
    const float RateOfStandstill = 30;

    readonly RollingAverage m_rollingAverage = new();

    /// <summary>Pictures a second; -1 before anything was measured.</summary>
    public float Min { get; private set; } = -1;
    public float Max { get; private set; } = -1;

    public float GetAverage() => m_rollingAverage.NumSamples > 0 ? (float)m_rollingAverage.GetAverage() : -1;
    public void Stop() => Enabled = false;

    /// <summary>Logic frames always last a sixtieth of a second: only the window knows how long a picture took.</summary>
    public static float GetFps() => Clock.Delta > 0 ? 1 / Device.PictureSeconds : RateOfStandstill;

    protected override void OnStart()
    {
        Enabled = false;
        Delay(SecondsOfLoading, Begin);
    }

    void Begin()
    {
        (Min, Max) = (float.MaxValue, 0);
        Enabled = true;
    }

    protected override void OnUpdate()
    {
        var rate = GetFps();
        (Min, Max) = (MathF.Min(Min, rate), MathF.Max(Max, rate));
        m_rollingAverage.AddSample(rate);
    }
}
