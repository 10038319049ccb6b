using System.Diagnostics;

using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang.Bench;

/// <summary>What the worlds beside the main sea cost: when a run starts, and on each way into one and back.</summary>
public sealed class Worlds : Measure
{
    const int Starts = 3, Trips = 6, ManyTrips = 30;   // the first trips compile code
    const int FramesAfter = 60;      // of looking round
    static readonly TimeSpan FrameTime = TimeSpan.FromSeconds(Clock.Step);
    internal static readonly Area[] Areas = [Area.Arctic, Area.AlienWorld, Area.Titanic, Area.VolcanoIsland];
    static readonly string[] Scenes = ["Arctic", "AlienWorld", "CrabCave", "World_Titanic", "World_VolcanoIsland"];

    static AreaTransitionManager Manager => AreaTransitionManager.Instance!;

    public override string Name => "worlds";

    public override IEnumerable<Reading> Take()
    {
        var start = Fastest(static () => StartRun());
        var worlds = Fastest(LoadWorlds);
        yield return new("start of a run, in starts of the main sea alone", start / (start - worlds), 1.5, "");

        var units = UnitsInASecond();
        foreach (var area in Areas)
        {
            var frames = Enumerable.Range(0, Trips).Select(_ => { StartRun(); return Trip(area); }).ToList();
            var slowest = Enumerable.Range(0, frames.Min(static one => one.Count)).Max(i => frames.Min(one => one[i]));
            yield return new($"slowest frame into {area} and back", slowest * units, 25, "U");
        }

        StartRun();
        Trip(Area.Arctic);
        var objects = Keel.Scenes.All().Count();
        for (var i = 1; i < ManyTrips; i++) Trip(Area.Arctic, hurries: true);
        // Creatures come and go
        yield return new($"objects that {ManyTrips} trips leave beyond those of one", Math.Max(Keel.Scenes.All().Count() - objects, 0), 150, "");
    }

    static double Fastest(Action work)
    {
        var fastest = double.MaxValue;
        for (var i = 0; i < Starts; i++)
        {
            var before = Stopwatch.GetTimestamp();
            work();
            fastest = Math.Min(fastest, Stopwatch.GetElapsedTime(before).TotalSeconds);
        }
        return fastest;
    }

    static void LoadWorlds()
    {
        Reset();
        foreach (var scene in Scenes) Keel.Scenes.Load(scene, beside: true);
    }

    internal static void StartRun(SharkType shark = SharkType.tiger, DeviceTier tier = DeviceTier.Ultra, int seed = 5)
    {
        Reset();
        Device.Tier = tier;
        Rng.Seed(seed);
        Keel.Scenes.Load("Splash");
        QuickStart.Play(shark);
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InGame) Engine.Step();
        for (var frame = 0; frame < FramesAfter; frame++) Engine.Step();
        Memory.Compact();   // else its garbage is collected in the same frame of each trip, which takes 20 ms
        GameLogic.ms_player.Holds.Invulnerable.Take(Manager);   // it must not starve
    }

    /// <summary>The time of each frame, there and back, in seconds.</summary>
    static List<double> Trip(Area area, bool hurries = false)
    {
        var times = new List<double>();
        if (!hurries) Arrive();   // when a run starts, other threads still make the sea
        times.Clear();
        Manager.CreateVortexAreaTransition(Manager.GetAreaTransition(area), suckIn: false, GameLogic.ms_player.position, null).Begin();
        Arrive();
        Manager.GoBack();
        Arrive();
        return times;

        void Arrive()
        {
            for (var left = FramesAfter; left > 0; left -= Manager.IsInTransition ? 0 : 1)
            {
                var before = Stopwatch.GetTimestamp();
                Engine.Step();
                var taken = Stopwatch.GetElapsedTime(before);
                times.Add(taken.TotalSeconds);
                if (!hurries && taken < FrameTime) Thread.Sleep(FrameTime - taken);   // others work ahead meanwhile, as in the game
            }
        }
    }
}
