/*
 * Keeps the statistics in one array indexed by the enum, so a new statistic needs only a new enum
 * name.
 */
namespace Brinefang;

/// <summary>Lifetime statistics: one whole number for each.</summary>
public class GameStats
{
    public enum StatsType
    {
        highestScore, bestSurvivalTime, longestSwim, mostCoins, mostEats, highestJump, mostItems, totalEats, totalTime, totalSwam,
        totalCoins, totalGems, deathByHunger, deathByFish, deathByMine, deathByToxic, deathByJelly, deathByBeached, deathByDiver,
        deathByTorpedo,
    }

    /// <summary>
    /// Holds only while the enum numbers run from 0 without gaps.
    /// </summary>
    readonly int[] values = new int[Enum.GetValues<StatsType>().Length];

    public int GetStat(StatsType type) => values[(int)type];
    public void SetStat(StatsType type, int statValue) => values[(int)type] = statValue;
    /// <summary>
    /// Never lowers a value: 300 against a stored 500 leaves 500.
    /// </summary>
    public void Raise(StatsType type, int atLeast) => values[(int)type] = Math.Max(values[(int)type], atLeast);
    public void AddToStat(StatsType type, int increment) => values[(int)type] += increment;
}
