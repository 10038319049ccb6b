/*
 * Compares how long runs of different kinds take to start, lets a simulated player hunt for
 * garbage, and measures what the fill bars and the rescue's triggers add. Everything goes through
 * Start, which resets the game, fixes clock and seed and steps until the run is in the game, so
 * each call throws away the run before it. Hunt then plays its run to the end, while Frame goes on
 * swimming in the one that Take has started.
 */
using System.Diagnostics;

namespace Brinefang.Bench;

/// <summary>What runs in the mangrove cost: their start, and what the clean-up and the rescue add to a frame.</summary>
public sealed class Mangrove : Measure
{
    const int Starts = 3, Rounds = 3, Hunts = 5, Minutes = 5, Wanted = 100;

    public override string Name => "mangrove";

    public override IEnumerable<Reading> Take()
    {
        // The divisor of the next two readings: 1.2 there means a start that takes a fifth longer
        // than the usual one.
        var usual = FastestStart(static () => new());
        yield return new("start of a clean-up, in starts of the usual run", FastestStart(static () => new CleanUpRun()) / usual, 1, "");
        yield return new("start of a rescue, in starts of the usual run", FastestStart(static () => new GameEventRun()) / usual, 1, "");

        var found = Enumerable.Range(1, Hunts).Select(static seed => Hunt(seed)).Order().ToList();
        // The list is sorted, so index 5 / 2 = 2 is the third of five hunts. 70 pieces give 30,
        // and 100 or more give 0.
        yield return new($"pieces that the middle hunt of five minutes lacks to {Wanted}", Math.Max(Wanted - found[Hunts / 2], 0), 30, "");

        // The rescue has to come last: the trigger readings below the loop use the run that it
        // leaves behind.
        foreach (var (name, run) in new (string, RunKind)[] { ("clean-up", new CleanUpRun()), ("rescue", new GameEventRun()) })
        {
            Start(run, "EmptyRun");
            var bar = run is CleanUpRun ? HUD_GGJ_FillBar.Instance.Object : HUD_GGJ2023_FillBar.Instance.Object;
            // The bar's share is a difference of two timings, so noise can even push it below
            // zero. The smallest of three rounds counts.
            yield return new($"bar of the {name}", Enumerable.Range(0, Rounds).Min(_ => Frame(bar, isShown: true) - Frame(bar, isShown: false)), 0.02, "U");
        }
        yield return new("triggers of the rescue", InUnits(GameTriggersManager.Instance.UpdateGameEvents), 0.01, "U");
        yield return new("their garbage", Garbage(GameTriggersManager.Instance.UpdateGameEvents), 0, "bytes");
    }

    static double Frame(SceneObject bar, bool isShown)
    {
        bar.SetActive(isShown);
        return InUnits(Swim, 1200);
    }

    static double FastestStart(Func<RunKind> kind)
    {
        var fastest = double.MaxValue;
        for (var i = 0; i < Starts; i++) fastest = Math.Min(fastest, Start(kind(), null));
        return fastest;
    }

    /// <summary>Garbage that somebody eats who doesn't look for it.</summary>
    static int Hunt(int seed)
    {
        Start(new CleanUpRun(), null);
        // Start seeds with a number of its own, so the hunt's seed has to follow it, or all hunts
        // would begin alike.
        Rng.Seed(seed);
        Hunter.Start();
        while (GameLogic.GameTime < Minutes * 60 && !GameLogic.ms_player.isDead) Engine.Step();
        return GGJManager.Instance.GarbageCollectedCurrentRun;
    }

    /// <summary>Seconds from the click to the first frame.</summary>
    static double Start(RunKind kind, string? stage)
    {
        Reset();
        Clock.DeviceUtc = static () => new DateTime(2030, 5, 20, 12, 0, 0, DateTimeKind.Utc);
        Rng.Seed(5);
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        Counters.m_GameLoopCount = 5;
        while (!GameEventManager.Instance.IsActive()) Engine.Step();
        // Static, so it is set for each start, also to null; otherwise a stage would carry over
        // into the next run.
        RunWorld.Stage = stage;
        // The clock starts only here: loading the front end and waiting for the event manager
        // don't count.
        var before = Stopwatch.GetTimestamp();
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(kind));
        while (King._FlowManager.State != FlowManager.EState.InGame) Engine.Step();
        return Stopwatch.GetElapsedTime(before).TotalSeconds;
    }

    static void Swim()
    {
        // Health is refilled and an open dialog tapped away before each step, so that neither
        // disturbs 1200 frames of swimming.
        GameLogic.ms_player.healthPower = 100;
        if (Scenes.FindByType<DialogView>() is var dialog && dialog) dialog.OnTab_Screen();
        Engine.Step();
    }
}
