/*
 * Checks the poison of a barrel's plume and its explosion by fire. Barrel puts one straight above
 * or below the shark, so that the height alone decides whether the plume reaches it.
 */
namespace Brinefang.Tests;

public sealed class ToxicBarrelTests : CreatureTest
{
    ToxicBarrel Barrel(float y) => Make<ToxicBarrel>("Hazards/PF_ToxicBarrel", 0, y);

    [Theory]
    [InlineData(-1.6f, true, true)]     // the shark swims in its plume
    [InlineData(-1.6f, false, false)]
    [InlineData(2, true, false)]
    public void It_poisons_who_swims_in_its_plume(float y, bool canBePoisoned, bool poisons)
    {
        Shark.Ailments.m_canBePoisoned = canBePoisoned;
        Barrel(y);
        // These seconds lie outside Lost, so one second in a full plume is measured.
        StepSeconds(3);   // so that the plume has risen
        Assert.InRange(Lost(() => StepSeconds(1)), poisons ? 9 : 0, poisons ? 11 : 2);
    }

    [Fact]
    public void Fire_blows_it_up_once_with_all_around()
    {
        var barrel = Barrel(-8);
        var fish = Fish(1);
        fish.Transform.Position = barrel.Transform.Position + new Vector3(2, 0, 0);
        Step(2);
        barrel.Ignite();
        StepSeconds(0.2f);
        // A second lighting must not restart the fuse: the barrel stands at 0.2 seconds and is
        // gone by 0.35.
        barrel.Ignite();
        Assert.True(barrel);
        StepSeconds(0.15f);
        Assert.False(barrel);
        StepSeconds(1);
        Assert.False(fish);
        Assert.Equal(570, GameLogic.playerScore);   // for it and for the fish
    }
}
