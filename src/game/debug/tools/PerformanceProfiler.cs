namespace Brinefang;

/// <summary>What the time of the last hundred frames went into, as stacked bars. Its height is a thirtieth of a second.</summary>
public sealed class PerformanceProfiler : Graphic
{
    const int SampleBufferLength = 100;
    const float MaxTime = 1 / 30f;   // seconds
    const int FramesBetweenTexts = 30;

    static readonly FramePhase[] Phases = Enum.GetValues<FramePhase>();
    static readonly string[] ColorNames = ["#FFFFFF", "#FF6040", "#FFC020", "#A0E040", "#40D080", "#40C0F0", "#6080FF", "#C070FF", "#AAAAAA"];
    static readonly Color[] Colors = [.. ColorNames.Select(Color.Parse)];

    public RichLabel m_legend = null!;

    readonly float[,] samples = new float[SampleBufferLength, Phases.Length];
    int currentSampleBufferIndex;

    protected override void OnEnable() => FrameTimes.Enabled = true;
    protected override void OnDisable() => FrameTimes.Enabled = false;

    protected override void OnUpdate()
    {
        foreach (var phase in Phases) samples[currentSampleBufferIndex, (int)phase] = FrameTimes.Of(phase);
        currentSampleBufferIndex = (currentSampleBufferIndex + 1) % SampleBufferLength;
        if (currentSampleBufferIndex % FramesBetweenTexts == 0) m_legend.Text = string.Join('\n', Phases.Select(Describe));
        Redraw();
    }

    string Describe(FramePhase phase)
    {
        float sum = 0, longest = 0;
        for (var i = 0; i < SampleBufferLength; i++)
        {
            sum += samples[i, (int)phase];
            longest = MathF.Max(longest, samples[i, (int)phase]);
        }
        return $"<color={ColorNames[(int)phase]}>{phase}</color> {sum / SampleBufferLength * 1000:0.00} ms, at most {longest * 1000:0.0}";
    }

    protected override void Draw(UiMesh mesh, Vector2 corner, Vector2 size)
    {
        mesh.Quad(corner, corner + size, new(0, 0, 0, 0.5f));
        var width = size.X / SampleBufferLength;
        for (var column = 0; column < SampleBufferLength; column++)
        {
            var at = corner + new Vector2(column * width, 0);
            foreach (var phase in Phases)
            {
                var height = size.Y * samples[(currentSampleBufferIndex + column) % SampleBufferLength, (int)phase] / MaxTime;
                mesh.Quad(at, at + new Vector2(width, height), Colors[(int)phase]);
                at.Y += height;
            }
        }
    }
}
