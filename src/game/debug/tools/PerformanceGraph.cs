namespace Brinefang;

/// <summary>Stacked bars of the profiler, one on the other for each buffer.</summary>
public sealed class PerformanceGraph
{
    public List<SampleBuffer> m_sampleBuffers { get; } = [];

    /// <summary>`color` like "#FF8000".</summary>
    public SampleBuffer AddSampleBuffer(string name, string color)
    {
        var buffer = new SampleBuffer(name, color);
        m_sampleBuffers.Add(buffer);
        return buffer;
    }
}
