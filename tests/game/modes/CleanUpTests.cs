/*
 * Tests the clean-up runs, in which garbage that a shark bites counts towards a common total. The
 * first class bites garbage directly in ordinary and clean-up runs, and the second restores a run
 * that broke off. The last one plays in the sea of such a run and checks that night powers and
 * portals work there as well.
 */
namespace Brinefang.Tests;

public sealed class CleanUpTests : CreatureTest
{
    [Theory]
    [InlineData("PF_BagJellyfish")]
    [InlineData("PF_CanCrab")]
    [InlineData("PF_BarrelFish")]
    public void The_smallest_shark_eats_garbage_and_it_counts_in_clean_up_runs_up_to_the_target(string template)
    {
        var cleanUp = GGJManager.Instance;
        (cleanUp.TotalGarbageToCollect, cleanUp.TotalGarbageCollected) = (2, 0);
        // The target is 2: an ordinary run adds nothing, the next two bites bring 1 and 2, and the
        // last leaves 2 and sends no particle.
        foreach (var (run, expected, flies) in new (RunKind, int, bool)[]
            { (new(), 0, false), (new CleanUpRun(), 1, true), (new CleanUpRun(), 2, true), (new CleanUpRun(), 2, false) })
        {
            RunKind.Now = run;
            // Coins of the round before are switched off, so that the search below finds those of
            // this bite.
            foreach (var can in Scenes.FindAllByType<CoinPrize>()) can.Object.SetActive(false);
            var garbage = Make<AI>($"Garbage/{template}", 6).Get<Edible>()!;
            Assert.True(garbage.CanBeBitten());
            garbage.OnBitten(Shark.eater, Edible.KillStyle.instakill, new KillAccumulator(default, 0, isBite: true));
            Assert.Equal((expected, flies), (cleanUp.TotalGarbageCollected, Scenes.FindAllByType<CoinPrize>().Exists(static one => one.IsGGJParticle)));
        }
        Assert.Equal(2, cleanUp.GarbageCollectedCurrentRun);
    }
}

public sealed class InterruptedCleanUpTests : FlowTest
{
    /// <summary>The last save is older than the last note of the run.</summary>
    [Fact]
    public void Garbage_of_an_interrupted_run_counts_once()
    {
        Boot();
        ChooseEmptySea();
        PlayARun(new CleanUpRun());
        var cleanUp = GGJManager.Instance;
        RunKind.Now.CollectAt(default, 7);
        RunRecovery.BackupGameRunProgress(0, 0);
        cleanUp.TotalGarbageCollected = 3;
        // The note holds a total of 7 and replaces the 3, however often it is read; adding it
        // would give 10 at the first start.
        for (var start = 0; start < 2; start++) Assert.False(RunRecovery.CheckGameRunRecovery(showPopup: false));
        Assert.Equal(7, cleanUp.TotalGarbageCollected);
    }
}

public sealed class MangroveTests : FlowTest
{
    [Fact]
    public void Powers_bring_the_night_with_them_here_too()
    {
        Boot();
        PlayARun(new CleanUpRun());
        var day = NightDayEffect.Instance!;
        // Dark goes on first and off last, so the test ends by day if the change back works.
        foreach (var dark in (bool[])[true, false])
        {
            day.ChangeToDarkness(dark);
            StepSeconds(1);
        }
        Assert.False(day.IsNight());
    }

    [Fact]
    public void The_gate_of_nessie_leads_elsewhere_here_too()
    {
        Boot();
        King._Instance._SharkStats.currentShark = SharkType.nessie;
        PlayARun(new CleanUpRun());
        Step();
        var (from, farthest) = (GameLogic.ms_player.position, 0f);
        // The greatest distance from the start is kept, so a jump that leads back does not spoil
        // the result.
        for (var jump = 0; jump < 4; jump++)   // one of them may lead back
        {
            PortalController.Instance!.OpenPortal();
            StepUntil(static () => !PortalController.IsOpen);
            farthest = MathF.Max(farthest, Vector3.Distance(from, GameLogic.ms_player.position));
        }
        Assert.True(farthest > 20);
    }
}
