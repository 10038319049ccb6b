namespace Brinefang.Tests;

public sealed class SharkBoostTests : SharkTest
{
    [Fact]
    public void Boost_lasts_as_long_as_its_energy_and_comes_back_only_when_let_go()
    {
        Play();
        Hold(Key.LeftShift);
        StepSeconds(1);
        Assert.Equal(70, Shark.boostPower, 0.6f);
        StepSeconds(3);
        Assert.Equal(0, Shark.boostPower);
        Release(Key.LeftShift);
        StepSeconds(1);
        Assert.Equal(20, Shark.boostPower, 0.6f);
        StepSeconds(5);
        Assert.Equal(100, Shark.boostPower);
    }

    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 70)]
    public void A_gold_rush_pays_for_it_but_not_for_the_ghost(bool ghost, float left)
    {
        Play(before: shark => shark.m_isInvencibleGhost = ghost);
        Shark.IsGoldRush = true;
        Hold(Key.LeftShift);
        StepSeconds(1);
        Assert.Equal(left, Shark.boostPower, 0.6f);
    }

    [Fact]
    public void Held_sharks_dont_boost()
    {
        Play();
        Shark.SharkCanMove = false;
        Hold(Key.LeftShift);
        Step(3);
        Assert.False(Shark.isBoosting);
    }

    [Fact]
    public void Robo_shark_fires_one_missile_for_each_press()
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        var missile = new SceneObject("PF_Missile", new SceneObject("Templates"));
        missile.Parent!.SetActive(false);
        missile.Add<Body>();
        missile.Add<Projectile>();
        Play(SharkType.robo, before: shark => shark.m_roboMissilePrefab = missile);
        for (var mine = 0; mine < 5; mine++) Shark.IncrementRoboMinesProjectilesStored();
        Assert.Equal(30, Shark.RoboMinesProjectilesStored);

        Hold(Key.LeftShift);
        StepSeconds(1);
        Assert.Equal((29, false), (Shark.RoboMinesProjectilesStored, Shark.isBoosting));
        Assert.Equal(25, Scenes.FindByType<Projectile>()!.Get<Body>()!.Velocity.X, 0.1f);
    }
}
