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
        foreach (var (run, expected) in new (RunKind, int)[] { (new(), 0), (new CleanUpRun(), 1), (new CleanUpRun(), 2), (new CleanUpRun(), 2) })
        {
            RunKind.Now = run;
            var garbage = Make<AI>($"Garbage/{template}", 6).Get<Edible>()!;
            Assert.True(garbage.CanBeBitten());
            garbage.OnBitten(Shark.eater, Edible.KillStyle.instakill, new KillAccumulator(default, 0, isBite: true));
            Assert.Equal(expected, cleanUp.TotalGarbageCollected);
        }
        Assert.Equal(2, cleanUp.GarbageCollectedCurrentRun);
    }
}
