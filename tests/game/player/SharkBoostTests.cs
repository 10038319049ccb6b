/*
 * Checks the shark's boost energy and the robo shark's missiles, which share the left shift key.
 * Boost tests hold the key, let time pass in frames and read boostPower or isBoosting. Missile
 * tests need a spawner manager and a stored supply first; then the same key fires instead of
 * boosting.
 */
namespace Brinefang.Tests;

public sealed class SharkBoostTests : SharkTest
{
    /// <summary>
    /// Boosting costs 30 a second, so 100 lasts about 3.3 seconds, and the fourth second with the
    /// key down brings nothing back. After the release 20 a second return, full after five. The
    /// tolerance of 0.6 covers one frame of drain, 30 / 60 = 0.5.
    /// </summary>
    [Fact]
    public void Boost_lasts_as_long_as_its_energy_and_comes_back_only_when_let_go()
    {
        Play();
        Hold(Key.LeftShift);
        StepSeconds(1);
        Assert.Equal(70, Shark.Boost.boostPower, 0.6f);
        StepSeconds(3);
        Assert.Equal(0, Shark.Boost.boostPower);
        Release(Key.LeftShift);
        StepSeconds(1);
        Assert.Equal(20, Shark.Boost.boostPower, 0.6f);
        StepSeconds(5);
        Assert.Equal(100, Shark.Boost.boostPower);
    }

    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 70)]
    public void A_gold_rush_pays_for_it_but_not_for_the_ghost(bool ghost, float left)
    {
        Play(before: shark => shark.Get<GoldRush>()!.m_isInvencibleGhost = ghost);
        Shark.GoldRush.IsGoldRush = true;
        Hold(Key.LeftShift);
        StepSeconds(1);
        Assert.Equal(left, Shark.Boost.boostPower, 0.6f);
    }

    [Fact]
    public void Held_sharks_dont_boost()
    {
        Play();
        // The test itself is the owner of this hold.
        Shark.Holds.Still.Take(this);
        Hold(Key.LeftShift);
        Step(3);
        Assert.False(Shark.Boost.isBoosting);
    }

    [Fact]
    public void Robo_shark_fires_one_missile_for_each_press()
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        var missile = new SceneObject("PF_Missile", new SceneObject("Templates"));
        // Under an inactive parent the template doesn't act itself, and FindByType finds the fired
        // copy.
        missile.Parent!.SetActive(false);
        missile.Add<Body>();
        missile.Add<Projectile>();
        Play(SharkType.robo, before: shark => shark.Add<Missiles>().m_roboMissilePrefab = missile);
        // Each call stores six missiles, so five calls make 30.
        for (var mine = 0; mine < 5; mine++) Shark.Missiles!.IncrementRoboMinesProjectilesStored();
        Assert.Equal(30, Shark.Missiles!.RoboMinesProjectilesStored);

        Hold(Key.LeftShift);
        StepSeconds(1);
        // A full second with the key down costs one missile, not one per frame.
        Assert.Equal((29, false), (Shark.Missiles!.RoboMinesProjectilesStored, Shark.Boost.isBoosting));
        Assert.Equal(25, Scenes.FindByType<Projectile>()!.Get<Body>()!.Velocity.X, 0.1f);
    }

    [Fact]
    public void Robo_sharks_missile_blows_up_what_it_meets_and_spares_the_shark()
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        Play(SharkType.robo, template: Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkRobo"));
        Prey(new(15, -50, 0), prey => prey.m_pointsForKilling = 10);
        Shark.Missiles!.IncrementRoboMinesProjectilesStored();
        Hold(Key.LeftShift);
        // At 25 a second the missile has gone about 7.5 of the 15 units, so there is no score yet.
        StepSeconds(0.3f);
        Assert.Equal(0, GameLogic.playerScore);
        StepSeconds(1);
        Assert.Equal(10, GameLogic.playerScore);
        Assert.Null(Scenes.FindByType<Projectile>());
        // The margin of 5 is for hunger; a blast that hurt the shark would go beyond it.
        Assert.InRange(Shark.healthPower, Shark.healthPowerMax - 5, Shark.healthPowerMax);
    }
}
