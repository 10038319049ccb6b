using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang.Bench;

/// <summary>
/// A hunter in each world beside the main sea: does it always find food, does eating give it enough time where the clock
/// runs, and what does the fullest picture cost that it sees? Where the clock runs, the middle one of three stays counts.
/// </summary>
public sealed class Stays : Measure
{
    const float Shortest = 2, Longest = 4, Untimed = 3, TooLong = 8;   // minutes
    const int BetweenPictures = 20;   // frames

    readonly CountingBackend counter = new();
    int triangles, calls;

    static AreaTransitionManager Manager => AreaTransitionManager.Instance!;

    public override string Name => "stays";

    public override IEnumerable<Reading> Take()
    {
        foreach (var area in new[] { Area.Arctic, Area.AlienWorld })   // the low tier has no others
        {
            Stay(area, SharkType.tiger, DeviceTier.Low);
            yield return new($"{area}, low tier: fullest picture", triangles, 60_000, "triangles");
        }
        foreach (var shark in new[] { SharkType.reef, SharkType.tiger, SharkType.megalodon })
            foreach (var area in Worlds.Areas)
            {
                var isTimed = area is Area.Titanic or Area.VolcanoIsland;
                var (minutes, hungry) = Enumerable.Range(5, isTimed ? 3 : 1).Select(seed => Stay(area, shark, seed: seed))
                    .OrderBy(static one => one.Minutes).ElementAt(isTimed ? 1 : 0);
                if (isTimed)
                    yield return new($"{area} as {shark}: minutes from 2 to 4",
                        Math.Max(0, Math.Max(Shortest - minutes, minutes - Longest)), 0, $"({minutes:0.0})");
                yield return new($"{area} as {shark}: seconds with no food in sight", hungry, 0, "s");
                yield return new($"{area} as {shark}: fullest picture", triangles, 200_000, "triangles");
                yield return new("", calls, 300, "calls");
            }
    }

    /// <summary>How long it may stay where the clock runs, and for how many seconds it saw no food.</summary>
    (double Minutes, int Hungry) Stay(Area area, SharkType shark, DeviceTier tier = DeviceTier.Ultra, int seed = 5)
    {
        Worlds.StartRun(shark, tier, seed);
        Manager.CreateVortexAreaTransition(Manager.GetAreaTransition(area), suckIn: false, GameLogic.ms_player.position, null).Begin();
        while (Manager.IsInTransition) Engine.Step();
        foreach (var gate in Scenes.FindAllByType<AreaTransitionPortal>()) gate.m_waitingTimer = float.PositiveInfinity;   // it shall stay
        triangles = calls = 0;
        var (diary, arrival) = (Hunter.Start().Diary, GameLogic.GameTime);
        while (Manager.currentArea == area && !Manager.IsInTransition && GameLogic.GameTime - arrival < 60 * (Manager.IsTimed ? TooLong : Untimed))
        {
            Engine.Step();
            if (Clock.Frame % BetweenPictures == 0) Count();
        }
        foreach (var page in diary.Pages) Console.WriteLine(page);
        return ((GameLogic.GameTime - arrival) / 60, 10 * diary.Pages.Count(static page => page.Food == 0));
    }

    void Count()
    {
        counter.Draw(Drawing.Prepare());
        (triangles, calls) = (Math.Max(triangles, counter.Triangles), Math.Max(calls, counter.DrawCalls));
    }
}
