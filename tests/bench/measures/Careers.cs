namespace Brinefang.Bench;

/// <summary>
/// Five hunted lives, one after the other, as a small, a middle-sized and a large shark: which of its eight goals are still open?
/// Birds, leaps and the like come by chance to a hunter, who seeks none of them.
/// </summary>
public sealed class Careers : Measure
{
    const int Lives = 5, Minutes = 10, MostOpen = 3;

    public override string Name => "careers";

    public override IEnumerable<Reading> Take()
    {
        foreach (var shark in new[] { SharkType.reef, SharkType.tiger, SharkType.megalodon })
        {
            HashSet<string> done = [], open = [];
            for (var life = 1; life <= Lives; life++)
            {
                Live(shark, seed: 100 + life, done, open);
                Console.WriteLine($"{shark} after {life}: {done.Count} done, open are {string.Join(' ', open)}");
            }
            yield return new($"{shark}: goals that five lives leave open", open.Count, MostOpen, "of 8");
        }
    }

    static void Live(SharkType shark, int seed, HashSet<string> done, HashSet<string> open)
    {
        Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        QuickStart.Play(shark);
        while (King._FlowManager.State != FlowManager.EState.InGame) Engine.Step();
        var missions = King._Instance._MissionAchievementsManager.MissionsOf(shark);
        foreach (var mission in missions.Where(mission => done.Contains(mission.Name)))
        {
            mission.SetAvailable();
            mission.Status = MissionStatus.eCompleted;
        }
        Hunter.Start();
        while (GameLogic.GameTime < Minutes * 60 && !GameLogic.ms_player.isDead) Engine.Step();
        done.UnionWith(missions.Where(static mission => mission.Status == MissionStatus.eCompleted).Select(static mission => mission.Name));
        open.Clear();
        open.UnionWith(missions[..^1].Select(static mission => mission.Name).Except(done));
    }
}
