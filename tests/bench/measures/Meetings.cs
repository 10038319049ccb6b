/*
 * Plays three seeded lives with each of two sharks and checks after every step which
 * AIEnemyPlayers are there. StartRun resets the game, unlocks and selects the shark, launches an
 * InvadersRun and lets Hunter play. The sums run over all lives of one shark, while the set of
 * invaders seen begins afresh with each life.
 */
namespace Brinefang.Bench;

/// <summary>How often invaders come to a small and a large shark that hunt for five minutes.</summary>
public sealed class Meetings : Measure
{
    const int Minutes = 5, Lives = 3;

    public override string Name => "meetings";

    public override IEnumerable<Reading> Take()
    {
        foreach (var shark in new[] { SharkType.hammerhead, SharkType.megalodon })
        {
            var (met, seconds, latestFirst, crowded) = (0, 0f, 0f, 0);
            for (var seed = 1; seed <= Lives; seed++)
            {
                var seen = new HashSet<AIEnemyPlayers>();
                StartRun(shark, seed);
                // A life ends after 300 seconds of game time or with the shark's death. The player
                // is checked for existence before it is asked.
                while (GameLogic.GameTime < Minutes * 60 && !(GameLogic.ms_player && GameLogic.ms_player.isDead))
                {
                    Engine.Step();
                    if (King._FlowManager.State != FlowManager.EState.InGame) continue;
                    var here = Scenes.FindAllByType<AIEnemyPlayers>();
                    if (here.Count > 1) crowded++;
                    // An invader counts once, when its position is first inside the screen: later
                    // Add returns false. Only the first of a life can raise latestFirst, so first
                    // meetings at 12, 31 and 20 seconds give 31.
                    foreach (var invader in here)
                        if (CameraView.screenWorldBoundsFast.Contains(invader.Transform.Position) && seen.Add(invader) && seen.Count == 1)
                            latestFirst = Math.Max(latestFirst, GameLogic.GameTime);
                }
                met += seen.Count;
                seconds += GameLogic.GameTime;
            }
            // 900 seconds with 30 invaders give 30. Without any, the float division yields
            // infinity, which is far over the limit, and not an exception.
            yield return new($"{shark}: seconds for each invader that it meets", seconds / met, 35, "s");
            yield return new($"{shark}: the first one, at the latest after", latestFirst, 30, "s");
            yield return new($"{shark}: frames with more than one", crowded, 0, "");
        }
    }

    static void StartRun(SharkType shark, int seed)
    {
        Reset();
        Rng.Seed(seed);
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        var sharks = King._Instance._SharkStats;
        sharks.GetStats(shark).m_progress.playLocked = false;
        sharks.currentShark = shark;
        King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(new InvadersRun()));
        Hunter.Start();
    }
}
