namespace Brinefang.Tests;

/// <summary>Any number of runs leaves nothing behind.</summary>
public sealed class ManyRunsTests : FlowTest
{
    const int MostBytesPerRun = 500;

    [Fact]
    public void Fifty_runs_leave_no_object_and_no_memory_behind()
    {
        Boot();
        AgeGateManager.Instance.AnalyticsTickState = false;   // reports wait in memory for their server, and are meant to
        WaitForPictures();
        PlayAndReturn(runs: 60);   // until every list has its final size
        var objects = Scenes.All().Count();
        Assert.InRange(LeastGrowth(runs: 50, tries: 4), long.MinValue, 50 * MostBytesPerRun);
        Assert.Equal(objects, Scenes.All().Count());
    }

    [Fact]
    public void The_whole_sea_goes_with_its_run()
    {
        Boot();
        GameProgress.BizLogic.m_userInCleanGroup = true;   // the popup of a live event would count, too
        Preferences.Set(FirstchargeUIManager.Instance.elevenFirstchargeState, "OK");   // and so would an offer
        Counters.m_GameLoopCount = 3;                      // nor does the first return make managers that the second one lacks
        PlayARun();
        BackToTheMenu();
        var objects = Scenes.All().Count();
        PlayARun();
        Assert.True(Scenes.All().Count() > objects + 20, $"{Scenes.All().Count()}");
        var sea = All();
        Step(900);   // in which all kinds of things are heard
        BackToTheMenu();
        Assert.Equal(objects, Scenes.All().Count());

        PlayARun();   // some remember the last sea until the next one
        BackToTheMenu();
        Held();
        Assert.InRange(sea.Count(static one => one.Target is SceneObject gone && !gone), 0, 30);   // lists of what was found last
    }

    static List<WeakReference> All() => [.. Scenes.All().Select(static one => new WeakReference(one))];

    /// <summary>The menu makes them in the background, and keeps them.</summary>
    static void WaitForPictures()
    {
        while (!King._FlowManager.FrontEnd.PopupsAhead.IsCompleted)
        {
            Step();
            Thread.Sleep(1);
        }
    }

    static void PlayAndReturn(int runs)
    {
        for (var run = 0; run < runs; run++)
        {
            ChooseEmptySea();
            PlayARun();
            Step(10);
            BackToTheMenu();
            Step(2);
        }
    }

    /// <summary>What runs leave behind, they leave each time; caches of other tests and of the runtime come and go.</summary>
    static long LeastGrowth(int runs, int tries)
    {
        var (least, before) = (long.MaxValue, Held());
        for (; tries > 0 && least > runs * MostBytesPerRun; tries--)
        {
            PlayAndReturn(runs);
            var now = Held();
            (least, before) = (Math.Min(least, now - before), now);
        }
        return least;
    }

    static long Held()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        return GC.GetTotalMemory(forceFullCollection: true);
    }
}
