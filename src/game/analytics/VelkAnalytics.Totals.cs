namespace Brinefang;

/// <summary>What the player has earned, spent and done, ever.</summary>
public partial class VelkAnalytics
{
    /// <summary>In the order of the save.</summary>
    public enum ETotal
    {
        TotalDollarsPurchased, TotalPurchaseCount, TotalPromoPurchaseCount, TotalCoinsSpent, TotalCoinsPurchased, TotalGemsSpent,
        TotalGemsPurchased, TimeTotal, ScoreTotal, GemsCollectedTotal, CoinsCollectedTotal, SaveMeUseCount, AreaPortalsEntered,
        GamesSinceLastLevelUp,
    }

    static readonly PerSession<int[]> totals = new(static () => new int[Enum.GetValues<ETotal>().Length]);

    public static ref int Total(ETotal total) => ref totals.Value[(int)total];

    /// <summary>Seconds in runs, ever.</summary>
    public static ref int m_TimeSpentInGame => ref Total(ETotal.TimeTotal);

    /// <summary>Seconds in which the program ran, up to the last save.</summary>
    [PerSession] public static partial long m_TotalAppOpenTime { get; set; }

    public static void ReportGameEnded(int time, int score, int coins, int gems, int continuesUsed,
        IReadOnlyDictionary<AreaTransitionManager.Area, float> areaGameTimes, float loadingSeconds, float averageFps, float minFps, float maxFps)
    {
        Add(ETotal.TimeTotal, time);
        Add(ETotal.ScoreTotal, score);
        Add(ETotal.GemsCollectedTotal, gems);
        Add(ETotal.CoinsCollectedTotal, coins);
    }

    /// <summary>The progress figure in a save's header.</summary>
    public static uint CalculateGameProgress()
    {
        var gems = (long)Total(ETotal.GemsCollectedTotal) + Total(ETotal.TotalGemsPurchased);
        var coins = (long)Total(ETotal.CoinsCollectedTotal) + Total(ETotal.TotalCoinsPurchased);
        var payer = Total(ETotal.TotalDollarsPurchased) > 0 ? 1 : 0;
        return (uint)Math.Clamp(gems * 100 + coins + payer, 0, uint.MaxValue);
    }

    static void Add(ETotal total, int amount) => Total(total) = (int)Math.Min((long)Total(total) + amount, int.MaxValue);
}
