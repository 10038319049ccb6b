namespace Brinefang;

/// <summary>
/// Tools for developers, over everything: each opens and closes with a key of its own. They exist only when the program was
/// started with `--debug`, or in the scene `DebugTools`.
/// </summary>
public sealed class DebugTools : Component
{
    public DebugLayer m_layer = null!;
    public LogPanel m_log = null!;
    public PerformanceProfiler m_profiler = null!;
    public MemDump m_memory = null!;

    protected override void OnCreate()
    {
        Object.StayOnLoad();
        VelkAnalytics.Register<VelkAnalyticsDummy>();
    }

    /// <summary>Straight from the keyboard: while the game waits for something, its own screens take no keys.</summary>
    protected override void OnUpdate()
    {
        if (Input.Pressed(Key.F1)) m_layer.ShowIngameDebug();
        if (Input.Pressed(Key.F2)) m_log.OpenNextPage();
        if (Input.Pressed(Key.F3)) Toggle(m_profiler.Object);
        if (Input.Pressed(Key.F4)) Toggle(m_memory.Object);
    }

    static void Toggle(SceneObject tool) => tool.SetActive(!tool.ActiveSelf);
}
