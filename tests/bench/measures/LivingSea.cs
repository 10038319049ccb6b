using System.Diagnostics;

namespace Brinefang.Bench;

/// <summary>What the creatures of a run cost: a crowd around the shark, and new ones on the way through the sea.</summary>
public sealed class LivingSea : RunMeasure
{
    const int Crowd = 300;
    const int FlightFrames = 700;
    const double Limit = 5;   // of the slowest frame of a flight, in medians
    const float FlightSpeed = 45;   // units a second, a boosting megalodon
    static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(Clock.Step);
    static readonly Vector3 Start = new(-120, -14, 0);

    public override string Name => "creatures";

    public override IEnumerable<Reading> Take()
    {
        StartRun();
        GatherCrowd(Crowd);
        yield return new($"logic frame: {Crowd} creatures around the shark", InUnits(Engine.Step, 300), 10, "U");
        yield return new("its garbage", Garbage(Engine.Step, 300), 2048, "bytes");
        yield return new("slowest frame of a flight through new regions", OfBestTimes(3, 8, Limit, Fly, static best => best.Max() / Median([.. best])), Limit, "medians");
    }

    /// <summary>The seconds that each frame takes.</summary>
    static IEnumerable<double> Fly()
    {
        StartRun();
        StepUntil(static () => GameLogic.ms_gameCamera.hasInitialized);   // it jumps to the shark when the intro ends
        GameLogic.ms_gameCamera.Snap();
        var shark = GameLogic.ms_player.Object.Root.Transform;
        for (var frame = -30; frame < FlightFrames; frame++)   // it first has to get there
        {
            shark.Position = Start + Vector3.UnitX * (frame * FlightSpeed * Clock.Step);
            var before = Stopwatch.GetTimestamp();
            Engine.Step();
            var taken = Stopwatch.GetElapsedTime(before);
            if (frame >= 0) yield return taken.TotalSeconds;
            if (taken < FrameTime) Thread.Sleep(FrameTime - taken);   // others work ahead meanwhile, as in the game
        }
    }
}
