/*
 * Tests what is booked when a run ends and when the results appear. Each test gets a loaded run
 * from the constructor, sets the session's values by hand, ends the run through EndOfRun and reads
 * the currency, the stats or the state of the game.
 */
namespace Brinefang.Tests;

public sealed class EndOfRunTests : RunFixture
{
    public EndOfRunTests() => Load();

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void The_books_are_closed_once(bool adsFree, int factor)
    {
        GameProgress.BizLogic.IsAdsFree = adsFree;
        GameLogic.m_sessionStandardCurrency = 101;
        GameLogic.m_sessionPremiumCurrency = 3;
        GameLogic.m_accessoryEffects.m_gold = 1.25f;
        GameLogic.GameTime = 125;
        (GameLogic.m_sessionStartGrowth, GameLogic.ms_player.Growth.growthFactor) = (0.1f, 0.25f);
        King._Instance._SharkStats.PremiumCurrency = 0;
        var survival = BonusMultiplier.Instance.GetSurvivalBonus(125);
        Assert.True(survival > 0);

        // The second call must change nothing, or coins, gems and growth would be booked twice.
        Run.End.OnPlayerDeath();
        Run.End.OnPlayerDeath();

        // Only the growth of this run is added: 0.25 less the 0.1 it started with.
        Assert.Equal(0.15f, King._Instance._SharkStats.GetStats(SharkType.reef).progress.growth, 0.001f);
        var coins = (101 + survival + 26) * factor;   // a quarter of 101, rounded up
        Assert.Equal((survival, 26), (App.ms_gameLogic.End.survivalBonus, App.ms_gameLogic.End.accessoryBonus));
        // The factor for an ads-free player doubles the coins, bonuses included, but the gems stay
        // at 3.
        Assert.Equal((coins, 3), (King._Instance._SharkStats.Currency, King._Instance._SharkStats.PremiumCurrency));
        Assert.Equal((coins, 3), (Stats.GetStat(GameStats.StatsType.totalCoins), Stats.GetStat(GameStats.StatsType.totalGems)));
    }

    [Fact]
    public void Who_is_not_saved_sees_the_results_a_second_later_even_if_time_stands_still()
    {
        Step();
        App.paused = true;
        Run.End.OnSharkDeath(3);
        // After 58 frames the second is not yet over, and after 62 it is, although the game was
        // paused before the death.
        Step(58);
        Assert.False(GameLogic.IsGameOver);
        Step(4);
        Assert.True(GameLogic.IsGameOver);
    }

    [Fact]
    public void Nobody_survives_behind_the_results()
    {
        // The goal needs three events and the run lasts two seconds. If time still counted during
        // the three seconds behind the results, the goal would be reached.
        var goal = new EventSumMission { m_eventCriteria = new MustBeType { m_requiredTypeString = nameof(TimeMissionEvent) }, requiredEventQuantity = 3 };
        goal.SetActive();
        StepSeconds(2);
        Run.End.OnPlayerDeath();
        StepSeconds(3);
        Assert.Equal((MissionStatus.eActive, 2f), (goal.Status, MathF.Round(GameLogic.GameTime)));
    }

    [Fact]
    public void Distances_and_times_become_records_once()
    {
        Stats.SetStat(GameStats.StatsType.longestSwim, 500);
        GameLogic.distSwamThisTime = 320.9f;
        GameLogic.GameTime = 61.7f;
        EndOfRun.CheckEndGameAchievements();

        // The 320.9 is cut to 320, which leaves the record of 500 alone but goes into the total.
        // The time of 61.7 counts as 61 and becomes the record.
        Assert.Equal((500, 320), (Stats.GetStat(GameStats.StatsType.longestSwim), Stats.GetStat(GameStats.StatsType.totalSwam)));
        Assert.Equal((61, 61), (Stats.GetStat(GameStats.StatsType.bestSurvivalTime), Stats.GetStat(GameStats.StatsType.totalTime)));
        // Set back to zero, so the same distance cannot be added again.
        Assert.Equal(0, GameLogic.distSwamThisTime);
    }
}
