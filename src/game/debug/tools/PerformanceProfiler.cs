/*
 * Records and draws frame times in rings of SampleBufferLength slots, with one write position
 * shared by all graphs. Each OnUpdate fills the current slot of every buffer, moves the position
 * on and asks for a redraw; Draw then stacks the buffers of each graph column by column. The
 * built-in graph takes its times from FrameTimes, others from the stopwatches in their own
 * buffers.
 */
namespace Brinefang;

/// <summary>
/// What the time of the last hundred frames went into, as stacked bars. Their frame is a thirtieth of a second high, and cuts
/// longer ones off. Code that wants to see its own times asks for a graph, which stands above.
/// </summary>
public sealed class PerformanceProfiler : Graphic
{
    public const int SampleBufferLength = 100;
    const float MaxTime = 1 / 30f;   // seconds
    const float GraphMargin = 10;
    const int FramesBetweenTexts = 30;

    static readonly Color Background = new(0, 0, 0, 0.5f);
    /// <summary>
    /// Indexed by the value of a FramePhase, so a new phase needs a colour here or the constructor
    /// throws.
    /// </summary>
    static readonly string[] PhaseColors = ["#FFFFFF", "#FF6040", "#FFC020", "#A0E040", "#40D080", "#40C0F0", "#6080FF", "#C070FF", "#AAAAAA"];

    public RichLabel m_legend = null!;

    readonly OrderedDictionary<string, PerformanceGraph> m_performanceGraphs = [];
    readonly PerformanceGraph phases;
    int currentSampleBufferIndex;

    public PerformanceProfiler()
    {
        // Made first, so it is drawn lowest and its legend comes last.
        phases = GetPerformanceGraph("Frame");
        foreach (var phase in Enum.GetValues<FramePhase>()) phases.AddSampleBuffer($"{phase}", PhaseColors[(int)phase]);
    }

    /// <summary>
    /// Makes the graph at the first request; the same id gives the same graph afterwards, so
    /// callers can share one.
    /// </summary>
    public PerformanceGraph GetPerformanceGraph(string id)
    {
        if (!m_performanceGraphs.TryGetValue(id, out var graph)) m_performanceGraphs[id] = graph = new();
        return graph;
    }

    /// <summary>
    /// Phases are timed only while the profiler is enabled.
    /// </summary>
    protected override void OnEnable() => FrameTimes.Enabled = true;
    protected override void OnDisable() => FrameTimes.Enabled = false;

    protected override void OnUpdate()
    {
        // A buffer's index doubles as its phase, which holds as long as the phases are numbered
        // from 0 without gaps. These times come ready-made, so CommitSample is not used for them.
        for (var i = 0; i < phases.m_sampleBuffers.Count; i++) phases.m_sampleBuffers[i].SampleTimes[currentSampleBufferIndex] = FrameTimes.Of((FramePhase)i);
        foreach (var graph in m_performanceGraphs.Values)
            if (graph != phases) graph.m_sampleBuffers.ForEach(buffer => buffer.CommitSample(currentSampleBufferIndex));
        // Now points at the oldest sample. After slot 37 is written it is 38, so Draw reads slot
        // 38 for column 0 and slot 37, the newest, for column 99.
        currentSampleBufferIndex = (currentSampleBufferIndex + 1) % SampleBufferLength;
        if (currentSampleBufferIndex % FramesBetweenTexts == 0)
            m_legend.Text = string.Join('\n', m_performanceGraphs.Values.Reverse()
                .SelectMany(static graph => graph.m_sampleBuffers).Select(static buffer => buffer.Description));
        Redraw();
    }

    protected override void Draw(UiMesh mesh, Vector2 corner, Vector2 size)
    {
        foreach (var graph in m_performanceGraphs.Values)
        {
            RenderGraph(graph, mesh, corner, size);
            corner.Y += size.Y + GraphMargin;
        }
    }

    void RenderGraph(PerformanceGraph graph, UiMesh mesh, Vector2 corner, Vector2 size)
    {
        mesh.Quad(corner, corner + size, Background);
        var width = size.X / SampleBufferLength;
        var top = corner.Y + size.Y;
        for (var column = 0; column < SampleBufferLength; column++)
        {
            var at = corner + new Vector2(column * width, 0);
            foreach (var buffer in graph.m_sampleBuffers)
            {
                // A time of 10 ms fills 0.3 of the height. Once a column reaches the top, the
                // buffers that follow get bars of no height.
                var height = size.Y * buffer.SampleTimes[(currentSampleBufferIndex + column) % SampleBufferLength] / MaxTime;
                var end = MathF.Min(at.Y + height, top);
                mesh.Quad(at, new Vector2(at.X + width, end), buffer.Color);
                at.Y = end;
            }
        }
    }
}
