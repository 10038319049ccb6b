/*
 * Lets a hunter play a seeded run and checks in its diary that the shark has eaten, and more by
 * the second page.
 */
namespace Brinefang.Tests;

public sealed class HunterTests : FlowTest
{
    [Fact]
    public void A_hunter_feeds_its_shark()
    {
        Rng.Seed(1);
        Boot();
        QuickStart.Play(SharkType.reef);
        var diary = Hunter.Start().Diary;
        StepUntil(() => diary.Pages.Count == 2, 2000);
        Assert.True(diary.Pages[1].Eaten > diary.Pages[0].Eaten && diary.Pages[0].Eaten > 0);
        Assert.InRange(diary.Pages[1].Time, 20, 21);
    }
}
