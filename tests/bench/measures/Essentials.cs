/*
 * Takes readings in three stages that build on different runs. First it counts the frames from
 * launching a game to playing it, then it lets a hunter play three sharks for a minute and a half
 * each, and last it fills one run with people and creatures to time a crowded logic frame. The
 * memory reading sits between the last two, so it shows what the last hunt leaves behind and not
 * the crowd.
 */
namespace Brinefang.Bench;

/// <summary>What a player feels most: whether the sea lives, how fast it is there, and what a full moment costs. Comes first, and takes half a minute.</summary>
public sealed class Essentials : RunMeasure
{
    const int Crowd = 300, Settling = 2000;   // creatures, and frames
    const float Minutes = 1.5f;
    const string Squad = "Shark Signal Upgrade1,Shark Signal Upgrade2,Shark Signal Upgrade3,Baby Reef,Baby Ball,Baby Narwhal,Baby Seal";

    public override string Name => "essentials";

    public override IEnumerable<Reading> Take()
    {
        yield return new("frames from Play to playing", FramesToPlaying(), 60, "");
        foreach (var shark in new[] { SharkType.reef, SharkType.tiger, SharkType.megalodon })
        {
            var (lonely, garbage) = Hunt(shark);
            yield return new($"{shark}: moments with at most one creature in sight", lonely * 100, 5, "%");
            yield return new($"{shark}: garbage of the worst frame in a thousand", garbage / 1024.0, 128, "KB");
        }
        // The forced collection comes first, so that garbage not yet collected does not count as
        // held.
        yield return new("memory that a run holds, without the window's", GC.GetTotalMemory(forceFullCollection: true) / 1e6, 110, "MB");

        StartRun(SharkType.tiger, Squad);
        Surface.Fill();
        GatherCrowd(Crowd);
        Surface.Steps(Settling);   // they begin on top of each other
        yield return new($"logic frame: {Crowd} creatures, 60 people, 8 boats, 4 companions", InUnits(Surface.Step, 1000), 3, "U");
        yield return new("its garbage", Garbage(Surface.Step, 200), 4096, "bytes");
    }

    static int FramesToPlaying()
    {
        Reset();
        Scenes.Load("Splash");
        StepUntil(static () => King._Instance && King._FlowManager.State == FlowManager.EState.InFrontEnd);
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips());
        // Counting starts after the front end is reached and the launch is requested, so starting
        // the program is not part of it.
        var before = Clock.Frame;
        StepUntil(static () => King._FlowManager.State == FlowManager.EState.InGame);
        return (int)(Clock.Frame - before);
    }

    static (float Lonely, long Garbage) Hunt(SharkType shark)
    {
        StartRun(shark);
        var diary = Hunter.Start().Diary;
        var garbage = new List<long>();
        while (GameLogic.GameTime < 60 * Minutes)
        {
            // Counts what this thread allocates during the step; work on other threads stays out
            // of it.
            var before = GC.GetAllocatedBytesForCurrentThread();
            Engine.Step();
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        garbage.Sort();
        // Passes over the highest thousandth: of 5,400 sorted steps it takes the sixth from the
        // end. Below 1,000 steps it is the very highest.
        return (diary.LonelyShare, garbage[^(garbage.Count / 1000 + 1)]);
    }
}
