namespace Brinefang;

/// <summary>Logs the memory once a minute, and each frame that took long or left much garbage, with what it did.</summary>
public sealed class CostDiary
{
    const float Interval = 60;                // seconds
    const double SlowFrame = 0.05;            // seconds of work
    const long MuchGarbage = 256 * 1024;      // bytes

    double nextPage, workBefore;
    long garbageBefore;

    /// <summary>Once a frame. What it writes itself doesn't count.</summary>
    public void Note()
    {
        var (work, garbage) = (Device.WorkSeconds() - workBefore, GC.GetAllocatedBytesForCurrentThread() - garbageBefore);
        if (workBefore > 0 && (work > SlowFrame || garbage > MuchGarbage)) TellFrame(work, garbage);
        if (Clock.ExactRealTime >= nextPage) TellMemory();
        (workBefore, garbageBefore) = (Device.WorkSeconds(), GC.GetAllocatedBytesForCurrentThread());
    }

    static void TellFrame(double work, long garbage) =>
        Log.Info($"Costly frame in {King._FlowManager.State}: {work * 1000:0} ms of work, {garbage >> 10} KB of garbage; " +
            string.Join(", ", FrameTimes.Longest));

    void TellMemory()
    {
        nextPage += Interval;
        var heap = GC.GetGCMemoryInfo();
        Log.Info($"Minute {Clock.ExactRealTime / 60:0}: {Environment.WorkingSet >> 20} MB, " +
            $"of them {heap.TotalCommittedBytes >> 20} MB for objects of {GC.GetTotalMemory(forceFullCollection: false) >> 20} MB; " +
            $"{GC.CollectionCount(0)} collections took {GC.GetTotalPauseDuration().TotalMilliseconds:0} ms; {Scenes.All().Count()} objects, " +
            $"{Content.InMemory<Texture>().Count()} textures, {Content.InMemory<Mesh>().Count()} models, {Content.InMemory<SoundClip>().Count()} sounds");
    }
}
