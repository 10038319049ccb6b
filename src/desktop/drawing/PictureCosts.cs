using System.Diagnostics;

namespace Brinefang.Desktop;

/// <summary>
/// For `--race`: what the pictures of a run cost, and what the slowest ones did. Loading doesn't count. Now and then a
/// picture is taken apart, which takes longer than to draw it at once: those tell only the share of each part.
/// </summary>
sealed class PictureCosts(WindowBackend backend)
{
    const int TakenApartEvery = 16, SlowestTold = 12;

    readonly List<(double Seconds, string Did)> pictures = [];
    readonly Dictionary<string, double> parts = [];   // seconds
    readonly List<string> did = [];
    (double First, double Others) before;   // what the processors had done when the run began, in seconds
    int takenApart, collections;
    long start, partStart;
    string part = "";
    bool counts;

    /// <summary>Is told what takes long and happens once: a mesh, a texture or a shader is made ready.</summary>
    public static Action<string>? Heard { get; private set; }

    static bool Plays => !King._Instance || King._FlowManager.State == FlowManager.EState.InGame;

    /// <summary>Before the logic frame.</summary>
    public void Begin()
    {
        counts = Plays;
        if (counts && pictures.Count == 0) before = ProcessorSeconds();
        FrameTimes.Enabled = true;
        Heard = did.Add;
        did.Clear();
        collections = GC.CollectionCount(0);
        backend.Begins = counts && Clock.Frame % TakenApartEvery == 0 ? BeginPart : null;
        start = partStart = Stopwatch.GetTimestamp();
        part = "logic";
    }

    /// <summary>In pictures that are taken apart.</summary>
    public void BeginPart(string next)
    {
        if (next == part || backend.Begins is null) return;
        Gl.Finish();
        parts[part] = parts.GetValueOrDefault(part) + Stopwatch.GetElapsedTime(partStart).TotalSeconds;
        (part, partStart) = (next, Stopwatch.GetTimestamp());
    }

    /// <summary>After the picture is in the window.</summary>
    public void End()
    {
        if (!counts) return;
        if (backend.Begins is not null)
        {
            BeginPart("");
            takenApart++;
            return;
        }
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        did.AddRange(FrameTimes.Longest);
        if (GC.CollectionCount(0) != collections) did.Add("garbage collected");
        pictures.Add((seconds, $"frame {Clock.Frame} took {seconds * 1000:0} ms: {string.Join(", ", did)}"));
    }

    public void Tell()
    {
        if (pictures.Count == 0 || takenApart == 0) return;
        var (first, others) = ProcessorSeconds();
        var each = 1000d / (pictures.Count + takenApart);
        pictures.Sort(static (a, b) => b.Seconds.CompareTo(a.Seconds));
        var median = pictures[pictures.Count / 2].Seconds;
        Log.Info($"{1 / median:0.0} pictures a second, {median * 1000:0.0} ms each: " +
            $"{(first - before.First) * each:0.0} ms of the first processor, {(others - before.Others) * each:0.0} ms of the others together");
        foreach (var (name, seconds) in parts.OrderByDescending(static one => one.Value)) Log.Info($"  {name} {seconds * 1000 / takenApart:0.00} ms");
        foreach (var slow in pictures.Take(SlowestTold)) Log.Info($"  {slow.Did}");
    }

    /// <summary>The first thread plays and prepares pictures. Without a graphics card the others draw them.</summary>
    static (double First, double Others) ProcessorSeconds()
    {
        using var process = Process.GetCurrentProcess();
        var first = process.Threads.Cast<ProcessThread>().MinBy(static thread => thread.Id != Environment.ProcessId)!.TotalProcessorTime.TotalSeconds;
        return (first, process.TotalProcessorTime.TotalSeconds - first);
    }
}
