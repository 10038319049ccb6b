/*
 * Checks that a poison cloud needs time to reach its prey, kills by distance and kind, and then
 * disappears: a diver at 3.5 dies, one at 9 lives, and so does a crab at 3.5.
 */
namespace Brinefang.Tests;

public sealed class ToxicCloudTests : CreatureTest
{
    [Theory]
    [InlineData("People/PF_CageDiver", 3.5f, true)]
    [InlineData("People/PF_CageDiver", 9, false)]
    [InlineData("Crabs/PF_CrabNormal", 3.5f, false)]
    public void It_grows_and_kills_the_tender_ones_that_it_reaches(string template, float away, bool dies)
    {
        var creature = Make<Edible>(template, away, -12);
        Step(2);
        var cloud = Make<ToxicCloudExplosion>("Powers/PoisonCloud", 0, -12);
        StepSeconds(0.1f);
        Assert.True(creature);
        StepSeconds(4);
        Assert.Equal((!dies, false), ((bool)creature, (bool)cloud));
    }
}
