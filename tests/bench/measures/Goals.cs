namespace Brinefang.Bench;

/// <summary>
/// What hunted lives bring for each goal that missions share, from the poorest life to the richest: quantities of missions
/// come from here. It asks for nothing and takes long, so name the sharks in the environment: `SHARKS=reef,mako`.
/// </summary>
public sealed class Goals : Measure
{
    const int Lives = 10, Minutes = 10;
    const int OutOfReach = 1_000_000_000, OutOfReachWithinSeconds = 1_000_000;   // the latter remembers each

    public override string Name => "goals";

    public override IEnumerable<Reading> Take()
    {
        foreach (var shark in (Environment.GetEnvironmentVariable("SHARKS") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var lives = Enumerable.Range(1, Lives).Select(seed => Live(Enum.Parse<SharkType>(shark), seed)).ToList();
            foreach (var goal in lives[0].Keys) Console.WriteLine($"{shark} {goal} {string.Join(' ', lives.Select(life => life[goal]).Order())}");
        }
        yield break;
    }

    static Dictionary<string, int> Live(SharkType shark, int seed)
    {
        Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        foreach (var own in King._Instance._MissionAchievementsManager.MissionsOf(shark)) own.rewardAmount = 0;   // only the first lives are paid for them
        Hunter.Start();
        var probes = Content.List("missions/goals").ToDictionary(static path => path.Split('/')[^1], Probe);
        var best = probes.ToDictionary(probe => probe.Key, _ => 0);
        while (GameLogic.GameTime < Minutes * 60 && !(GameLogic.ms_player && GameLogic.ms_player.isDead))
        {
            Engine.Step();
            foreach (var (name, mission) in probes)
            {
                mission.PrefabUpdate();
                if (mission.GetActivePercentageOfCompletionNormalized > 0) best[name] = Math.Max(best[name], mission.currentEventQuantity);
            }
        }
        return best;
    }

    static EventSumMission Probe(string path)
    {
        var mission = Content.Load<EventSumMission>(path)!;
        mission.requiredEventQuantity = mission is TimeLimitEventSumMission ? OutOfReachWithinSeconds : OutOfReach;
        mission.SetActive();
        return mission;
    }
}
