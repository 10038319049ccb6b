namespace Brinefang.Tests;

/// <summary>Any number of runs leaves nothing behind.</summary>
public sealed class ManyRunsTests : FlowTest
{
    const int MostBytesPerRun = 1000;   // what other tests leave running in the process counts too

    /// <summary>In the world of clean-up runs: it has no ground yet and loads at once.</summary>
    [Fact]
    public void Fifty_runs_leave_no_object_and_no_memory_behind()
    {
        Boot();
        PlayAndReturn(runs: 60);   // until every list has its final size
        var (objects, bytes) = (Scenes.All().Count(), HeldWhenSettled());
        var runs = VelkAnalytics.m_GameLoopCount;
        PlayAndReturn(runs: 50);

        Assert.Equal(objects, Scenes.All().Count());
        Assert.InRange(Held() - bytes, long.MinValue, 50 * MostBytesPerRun);
        Assert.Equal(runs + 50, VelkAnalytics.m_GameLoopCount);
    }

    [Fact]
    public void The_whole_sea_goes_with_its_run()
    {
        Boot();
        PlayARun();
        BackToTheMenu();
        var objects = Scenes.All().Count();
        PlayARun();
        Assert.True(Scenes.All().Count() > objects + 20, $"{Scenes.All().Count()}");
        BackToTheMenu();
        Assert.Equal(objects, Scenes.All().Count());
    }

    static void PlayAndReturn(int runs)
    {
        for (var run = 0; run < runs; run++)
        {
            GGJManager.Instance.mIsGGJRun = true;
            PlayARun();
            Step(10);
            BackToTheMenu();
            Step(2);
        }
    }

    /// <summary>Some caches come back only in the runs after a collection.</summary>
    static long HeldWhenSettled()
    {
        var (held, before) = (Held(), 0L);
        for (var tries = 0; tries < 10 && held - before > MostBytesPerRun; tries++)
        {
            PlayAndReturn(runs: 2);
            (held, before) = (Held(), held);
        }
        return held;
    }

    static long Held()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true);
    }
}
