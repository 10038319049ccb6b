/*
 * Checks the numbers behind the score: the multiplier for eats in a row, the bonus for survival
 * and the points for bonus objects. The streak tests share the KillManager that RunTest makes anew
 * for each test.
 */
using static Brinefang.TypeAttributes.TypeID;

namespace Brinefang.Tests;

public class StreakTests : RunTest
{
    static KillManager.BonusMultiplierManager Streak => App.ms_killManager.TheBonusMultiplierManager;

    /// <summary>
    /// Runs after the constructor of RunTest, which has made the KillManager whose table is
    /// replaced here.
    /// </summary>
    public StreakTests() => Streak.m_bonusMultipliers =
    [
        new() { m_targetEatsInARow = 3, m_pointsMultiplier = 2 },
        new() { m_targetEatsInARow = 5, m_pointsMultiplier = 4 },
    ];

    static void Eat(int times)
    {
        for (var i = 0; i < times; i++) Streak.AddEat();
        Step();
    }

    [Fact]
    public void Eats_in_a_row_raise_the_multiplier_until_a_gap_or_a_wound()
    {
        Eat(2);
        Assert.Equal(1, Streak.CurrentPointsMultiplier);
        // A gap of 1.4 seconds keeps the row, so 2 + 1 eats reach the step at 3. After 1.6 seconds
        // below, the same eats count as 1 and the multiplier stays at 1.
        StepSeconds(1.4f);
        Eat(1);
        Assert.Equal(2, Streak.CurrentPointsMultiplier);
        Eat(2);
        Assert.Equal(4, Streak.CurrentPointsMultiplier);
        Streak.Reset();
        Assert.Equal(1, Streak.CurrentPointsMultiplier);

        Eat(2);
        StepSeconds(1.6f);
        Eat(1);
        Assert.Equal(1, Streak.CurrentPointsMultiplier);
    }

    [Fact]
    public void Gap_does_not_grow_while_the_game_is_paused()
    {
        Eat(3);
        App.paused = true;
        StepSeconds(5);
        App.paused = false;
        Step();
        Assert.Equal(2, Streak.CurrentPointsMultiplier);
    }

    /// <summary>
    /// Each second pays 0.1 in the first minute, 0.2 in the second and so on up to 1 in the tenth,
    /// where it stays. So 90 seconds give 6 + 30 * 0.2 = 12, 600 give 330 and 1200 give 330 + 600.
    /// Fractions are cut off: 59 seconds give 5.
    /// </summary>
    [Theory]
    [InlineData(59, 5)]
    [InlineData(60, 6)]
    [InlineData(90, 12)]
    [InlineData(300, 90)]
    [InlineData(599, 329)]
    [InlineData(600, 330)]
    [InlineData(630, 360)]
    [InlineData(659, 389)]
    [InlineData(660, 390)]
    [InlineData(1200, 930)]
    public void Survival_pays_more_each_minute(float seconds, int bonus) => Assert.Equal(bonus, new BonusMultiplier().GetSurvivalBonus(seconds));

    [Fact]
    public void Kinds_of_bonus_objects_count_once()
    {
        var bonus = new BonusMultiplier();
        Assert.Equal(0, bonus.GetBonusObjectPoints());
        bonus.IncreaseTimesEaten(gemfish, "Gem");
        bonus.IncreaseTimesEaten(gemfish, "Gem");
        Assert.Equal((1, 25), (bonus.AmountCollected, bonus.GetBonusObjectPoints()));
        // Goes through the kinds until 16 different ones are collected, gemfish included.
        for (var kind = sardine; bonus.AmountCollected < 16; kind++) bonus.IncreaseTimesEaten(kind, null);
        Assert.Equal(2650, bonus.GetBonusObjectPoints());
    }
}
