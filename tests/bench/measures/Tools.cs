/*
 * Takes three measurements, each after its own Reset so that objects of the one before don't weigh
 * on it. Samplers and open tools are read as the extra over an empty frame, while error lines are
 * timed directly; the samplers and the lines are divided by their number to give the cost of one.
 * Show steps the engine and reads the canvas's picture, so the tools' readings include both.
 */
namespace Brinefang.Bench;

/// <summary>What errors and the tools for developers cost, and what every player pays for the sampler of a run.</summary>
public sealed class Tools : Measure
{
    const int Samplers = 100, Lines = 20;   // at once, since one alone is too quick for the clock

    public override string Name => "tools";

    public override IEnumerable<Reading> Take()
    {
        Reset();
        var empty = InUnits(Engine.Step);
        for (var i = 0; i < Samplers; i++) new SceneObject("Run").Add<AnalyticsFPSHeatmapRunner>();
        yield return new("a frame of a run's sampler", (InUnits(Engine.Step) - empty) / Samplers, 0.005, "U");

        Reset();
        yield return new("an error line",
            InUnits(static () => { for (var i = 0; i < Lines; i++) VelkLogger.LogError("Something is missing"); }, 100) / Lines, 0.1, "U");

        Reset();
        empty = InUnits(Engine.Step);
        var tools = Content.Load<SceneObject>("debug/Tools")!.Instantiate().Get<DebugTools>()!;
        // Fills the log before its page is opened, with lines spread over seven channels, 0 to 6,
        // so that a long list is measured.
        for (var i = 0; i < 2000; i++) Log.Info($"[Channel {i % 7}] line {i}");
        Engine.Step();
        tools.m_layer.Object.SetActive(true);
        tools.m_log.OpenNextPage();
        tools.m_profiler.Object.SetActive(true);
        tools.m_memory.Object.SetActive(true);
        var canvas = tools.GetInChildren<UiCanvas>()!;
        yield return new("a frame with all tools open", InUnits(Show) - empty, 1, "U");
        yield return new("the same while a line comes in each", InUnits(() => { Log.Info("Again"); Show(); }) - empty, 1, "U");

        void Show()
        {
            Engine.Step();
            _ = canvas.Picture;
        }
    }
}
