using Boss = Brinefang.VelkAnalytics.Boss;

namespace Brinefang;

/// <summary>What the reports of a run refer to. Every run begins with new ones.</summary>
public sealed class RunNotes
{
    /// <summary>How many of a boss came, and how many fell.</summary>
    public sealed class BossesKilledData
    {
        public int spawned, killed;
    }

    /// <summary>Seconds, score, coins and gems of the run; when the shark's level began.</summary>
    public readonly record struct Stand(int Time, int Score, int Coins, int Gems)
    {
        public static Stand Now => new((int)GameLogic.GameTime, GameLogic.playerScore, GameLogic.m_sessionStandardCurrency, GameLogic.m_sessionPremiumCurrency);

        public Stand Since(Stand before) => new(Time - before.Time, Score - before.Score, Coins - before.Coins, Gems - before.Gems);
    }

    public Stand LevelBegan;

    /// <summary>Since then.</summary>
    public int m_GameLevelCoinsSpent, m_GameLevelGemsSpent;

    /// <summary>Levels that were reached: the shark and what `ReportSharkLevelUp` tells of it, in that order.</summary>
    public List<(string Shark, int[] Values)> m_LevelUpDatas { get; } = [];

    /// <summary>The last one that the shark took.</summary>
    public string? m_AreaPortalName;
    public int m_nbMapUsed, m_nbGoldRushDone, m_XmasGiftsCollected;

    /// <summary>Names of the bonus objects that were eaten.</summary>
    public List<string> m_NamesObjectsFound { get; } = [];

    /// <summary>In the order in which they came.</summary>
    public OrderedDictionary<Boss, BossesKilledData> m_bossesKilled { get; } = [];

    public BossesKilledData Of(Boss boss)
    {
        if (!m_bossesKilled.TryGetValue(boss, out var data)) m_bossesKilled[boss] = data = new();
        return data;
    }
}
