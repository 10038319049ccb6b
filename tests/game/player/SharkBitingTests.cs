/*
 * Checks how the shark bites, shakes its victims, heals from food, fills its gold rush meter and
 * profits from worn things. The tests set Stats first, since Play starts the shark, and then put
 * Prey in its way or call its parts directly. Time moves only through the Step methods, at 60
 * frames a second, so durations are counted in frames. The shark, its clips and the score in
 * GameLogic show the result.
 */
namespace Brinefang.Tests;

public sealed class SharkBitingTests : SharkTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no spawner manager is carried over from the one
    /// before.
    /// </summary>
    public SharkBitingTests() => App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();

    [Fact]
    public void It_snaps_at_what_it_will_reach_and_eats_it()
    {
        Play();
        Prey(new(12, -50, 0), prey => (prey.m_pointsForKilling, prey.m_healthForKilling) = (10, 5));
        Shark.healthPower = 50;
        Hold(Key.RightArrow);
        StepWhile(() => Clips.state == AnimControl.State.swim);
        // At speed 10 a quarter of a second is 2.5 units, so the snap at prey at 12 starts near
        // 9.5.
        Assert.InRange(Shark.position.X, 6, 9.5f);   // a quarter of a second ahead
        StepWhile(() => GameLogic.playerScore == 0);
        Assert.InRange(Shark.position.X, 9, 12);
        Assert.Equal(10, GameLogic.playerScore);
        // The meal lifts 50 to 55, and hunger may take up to one point on the way.
        Assert.InRange(Shark.healthPower, 54, 55);
    }

    [Theory]
    [InlineData(-3, false)]    // behind it
    [InlineData(3, true)]      // ahead, but behind a rock
    public void It_leaves_what_is_behind_it_or_hidden(float x, bool rock)
    {
        Play();
        Prey(new(x, -50, 0));
        if (rock)
        {
            var wall = new SceneObject("Rock");
            wall.Transform.Position = new(2, -50, 0);
            wall.Add<BoxCollider>().Size = new(0.3f, 8, 4);
        }
        // The shark isn't steered, so ten frames of the swimming clip mean that no snap has begun.
        Step(10);
        Assert.Equal(AnimControl.State.swim, Clips.state);
    }

    /// <summary>
    /// Three shakes last 0.9 seconds. A bite power of 0.5 takes a quarter off, 0.9 * 0.75 = 0.675,
    /// and boosting halves the rest to 0.3375.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0.9f)]
    [InlineData(0.5f, false, 0.675f)]
    [InlineData(0.5f, true, 0.3375f)]
    public void The_hardest_victim_is_shaken_and_strong_jaws_are_quicker(float power, bool boosting, float seconds)
    {
        Stats.Current.sharkBitePower = power;
        Play();
        var mouth = Shark.mouthPoint!.Position;
        // The hardest victim stands in the middle, so taking the first, the last or the sum would
        // give another time. Equal minimum and maximum leave no range for the shakes.
        foreach (var shakes in new[] { 1, 3, 2 })
            Prey(mouth, prey => (prey.m_playerShakesMinPower, prey.m_playerShakesMaxPower) = (shakes, shakes));
        if (boosting) Hold(Key.LeftShift);
        // The key needs a frame to become a boost before the bite asks for it.
        if (boosting) Step();
        Shark.Bite.BiteKill();
        Assert.True(Shark.eater.isShaking);
        var frames = 0;
        // The limit keeps a shake that never ends from hanging the test.
        for (; Shark.eater.isShaking && frames < 100; frames++) Step();
        Assert.Equal(seconds, frames / 60f, 0.035f);
    }

    /// <summary>
    /// Replacing the time would end the shake after 0.2 seconds, and adding would stretch it to
    /// 0.7. Checks at 0.45 and 0.55 rule out both.
    /// </summary>
    [Fact]
    public void A_shorter_shake_doesnt_cut_a_longer_one()
    {
        var eater = new SceneObject("Mouth").Add<Eater>();
        eater.SetShakeTime(0.5f);
        eater.SetShakeTime(0.2f);
        StepSeconds(0.45f);
        Assert.True(eater.isShaking);
        StepSeconds(0.1f);
        Assert.False(eater.isShaking);
    }

    /// <summary>
    /// The factor makes 36 of the 30: 90 + 36 is cut to 100, while 50 + 36 = 86 fits.
    /// </summary>
    [Theory]
    [InlineData(90, 30, 100)]
    [InlineData(50, 30, 86)]     // food factor 1.2
    public void Food_heals_up_to_the_full_health(float before, float food, float after)
    {
        Play();
        GameLogic.m_accessoryEffects.m_food = 1.2f;
        Shark.healthPower = before;
        Shark.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(0, food, 0, 0, 0, 0);
        Assert.Equal(after, Shark.healthPower, 0.001f);
    }

    [Fact]
    public void A_full_meter_starts_a_gold_rush_and_the_next_one_starts_fuller()
    {
        Stats.GetStats(SharkType.reef).goldRushPointsBarrier = 1000;
        Play();
        Score(999);
        Assert.False(Shark.GoldRush.IsGoldRush);
        Score(1);
        Assert.Equal((true, 1), (Shark.GoldRush.IsGoldRush, Shark.GoldRush.GoldRushNumberThisSession));
        // The two checks at 14.9 and 15.1 seconds enclose a rush of 15 seconds.
        StepSeconds(14.9f);
        Assert.True(Shark.GoldRush.IsGoldRush);
        StepSeconds(0.2f);
        Assert.False(Shark.GoldRush.IsGoldRush);
        // 50 + 949 = 999, one point short of the barrier.
        Score(949);   // 50 are there already
        Assert.False(Shark.GoldRush.IsGoldRush);
        Shark.GoldRush.LockGoldRushPoints();
        Score(500);
        Shark.GoldRush.UnlockGoldRushPoints();
        Score(1);
        Assert.True(Shark.GoldRush.IsGoldRush);

        void Score(int points)
        {
            // The meter follows the score from frame to frame, so points count only after a step.
            GameLogic.playerScore += points;
            Step();
        }
    }

    /// <summary>
    /// Death has to end the rush in the same frame, and the end of the rush must not put another
    /// clip over the dying one.
    /// </summary>
    [Fact]
    public void A_rush_that_ends_with_a_death_lets_the_death_clip_run()
    {
        Play(SharkType.xenoEvolved, before: static shark =>
        {
            shark.Add<PoisonFlame>();
            shark.Get<Powers>()!.m_ability = shark.Add<AbilityControl>();
        });
        Shark.GoldRush.IsGoldRush = true;
        Shark.healthPower = 0;
        Step();
        Assert.Equal((false, AnimControl.State.die), (Shark.GoldRush.IsGoldRush, Clips.state));
    }

    [Fact]
    public void Worn_things_add_their_percentages()
    {
        Stats.Current.sharkHealthDrainRate = 10;
        Play();
        // 15 percent more turns a speed of 10 into 11.5, and 25 percent more boost divides the
        // drain: 1 / 1.25 = 0.8. Minus 150 percent is more than the whole health drain, which then
        // stops at zero.
        Shark.Gear.ApplyAccessoryGameplayEffectsVelk(new() { m_speedBonus = 15, m_boostBonus = 25, m_healthDrain = -150, m_cameraZoomOutMultiplier = 80 });
        Assert.Equal((11.5f, 0.8f, 1.55f), (Shark.Steering.GetSpeed(), Shark.Boost.m_boostDrainFillRateMultiplier, Shark.CameraZoom));
        var health = Shark.healthPower;
        StepSeconds(1);
        Assert.Equal(health, Shark.healthPower);
    }
}
