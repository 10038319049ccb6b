namespace Brinefang;

/// <summary>Measures how smoothly a run is shown.</summary>
[Pending("it measures nothing")]
public class AnalyticsFPSHeatmapRunner : Component
{
    public float Min { get; private set; }
    public float Max { get; private set; }

    public float GetAverage() => 0;
    public void Stop() { }
}
