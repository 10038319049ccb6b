namespace Brinefang;

/// <summary>
/// What the player has done, ever. Events, offers and the recovery of runs go by these numbers, so whoever starts or ends
/// something counts it here first, and then reports it to whoever wants to hear.
/// </summary>
public static partial class Counters
{
    /// <summary>In the order of the save.</summary>
    public enum ETotal
    {
        TotalDollarsPurchased, TotalPurchaseCount, TotalPromoPurchaseCount, TotalCoinsSpent, TotalCoinsPurchased, TotalGemsSpent,
        TotalGemsPurchased, TimeTotal, ScoreTotal, GemsCollectedTotal, CoinsCollectedTotal, SaveMeUseCount, AreaPortalsEntered,
        GamesSinceLastLevelUp,
    }

    const int StepsPerShark = 21;
    const int LastLevel = 10;

    static readonly PerSession<int[]> totals = new(static () => new int[Enum.GetValues<ETotal>().Length]);

    public static ref int Total(ETotal total) => ref totals.Value[(int)total];
    public static void Add(ETotal total, int amount) => Total(total) = int.CreateSaturating((long)Total(total) + amount);

    /// <summary>Runs that were started, ever.</summary>
    [PerSession] public static partial ref int m_GameLoopCount { get; }

    /// <summary>Runs whose results were shown.</summary>
    [PerSession] public static partial ref int m_GameLoopDone { get; }
    [PerSession] public static partial ref int m_SessionNum { get; }

    /// <summary>Seconds of play between saves, added up.</summary>
    [PerSession] public static partial ref int m_KeepPlayedTime { get; }

    /// <summary>Days on which the game was started, without the first; and how many of them lie behind each other up to today.</summary>
    [PerSession] public static partial ref int m_GameDay { get; }
    [PerSession] public static partial ref int m_DaysInARow { get; }

    /// <summary>Days since the first game.</summary>
    [PerSession] public static partial int m_RealDay { get; private set; }

    /// <summary>Runs by day, for a week.</summary>
    static readonly PerSession<int[]> sessionsPerDay = new(static () => new int[7]);
    public static int[] m_sessionsPerDay => sessionsPerDay.Value;

    /// <summary>Seconds in runs, ever.</summary>
    public static ref int m_TimeSpentInGame => ref Total(ETotal.TimeTotal);

    /// <summary>Seconds in which the program ran, up to the last save.</summary>
    [PerSession] public static partial long m_TotalAppOpenTime { get; set; }

    /// <summary>Real time since the start that the total holds already.</summary>
    [PerSession] static partial double m_AppOpenTimeAtLastSave { get; set; }

    public static long GetAppOpenTime() => m_TotalAppOpenTime + (long)(Clock.ExactRealTime - m_AppOpenTimeAtLastSave);

    public static void KeepAppOpenTime() => (m_TotalAppOpenTime, m_AppOpenTimeAtLastSave) = (GetAppOpenTime(), Clock.ExactRealTime);

    /// <summary>The game has started, and the save is there.</summary>
    public static void CountDay()
    {
        var past = GameProgress.BizLogic.Past;
        var away = GetDaysSince(past.m_lastPlayed);
        m_RealDay = GetDaysSince(past.m_firstGame);
        if (away == 0 || m_RealDay == 0) return;
        m_GameDay++;
        m_DaysInARow = away == 1 ? m_DaysInARow + 1 : 0;
        for (var day = 0; day < Math.Min(away, m_sessionsPerDay.Length); day++) m_sessionsPerDay[(m_RealDay + day) % m_sessionsPerDay.Length] = 0;
    }

    /// <summary>Whole days by the calendar; 0 for what is still to come.</summary>
    public static int GetDaysSince(DateTime pastDate) => Math.Max(0, (Clock.ServerNow.Date - pastDate.Date).Days);

    /// <summary>Before anybody hears of it.</summary>
    public static void CountRun()
    {
        m_GameLoopCount++;
        m_sessionsPerDay[m_RealDay % m_sessionsPerDay.Length]++;
        Add(ETotal.GamesSinceLastLevelUp, 1);
    }

    /// <summary>Its coins and gems are counted by the purse.</summary>
    public static void AddRun(int seconds, int score)
    {
        Add(ETotal.TimeTotal, seconds);
        Add(ETotal.ScoreTotal, score);
    }

    /// <summary>For real money, once it is delivered.</summary>
    public static void AddPurchase(ILocalStoreProduct product)
    {
        GameProgress.BizLogic.Past.m_lastIAPDone = Clock.Now;
        Add(ETotal.TotalDollarsPurchased, product.UsdPriceEstimation);
        Add(ETotal.TotalPurchaseCount, 1);
        if (product is CoinsLocalStoreProduct coins) Add(ETotal.TotalCoinsPurchased, coins.NumCoins);
        if (product is GemsLocalStoreProduct gems) Add(ETotal.TotalGemsPurchased, gems.NumGems);
    }

    /// <summary>How far the player has come: counts on through the basic sharks and their levels; the last level counts once more when it is full.</summary>
    public static int GetMaxSharkProgression() => SharkStats.basicTypes.Max(GetProgressForShark);

    /// <summary>0 for one that the player doesn't own.</summary>
    public static int GetProgressForShark(SharkType shark) =>
        King._Instance._SharkStats.GetStats(shark).progress.playLocked ? 0 : GetProgressForSharkAbsolute(shark) + (int)shark * StepsPerShark;

    /// <summary>Its levels alone.</summary>
    public static int GetProgressForSharkAbsolute(SharkType shark)
    {
        var progress = King._Instance._SharkStats.GetStats(shark).progress;
        return progress.playLocked ? 0 : progress.sizeLevel < LastLevel ? progress.sizeLevel - 1 : progress.growth == 1 ? LastLevel : LastLevel - 1;
    }

    /// <summary>The progress figure in a save's header.</summary>
    public static uint CalculateGameProgress()
    {
        var gems = (long)Total(ETotal.GemsCollectedTotal) + Total(ETotal.TotalGemsPurchased);
        var coins = (long)Total(ETotal.CoinsCollectedTotal) + Total(ETotal.TotalCoinsPurchased);
        var payer = Total(ETotal.TotalDollarsPurchased) > 0 ? 1 : 0;
        return (uint)Math.Clamp(gems * 100 + coins + payer, 0, uint.MaxValue);
    }
}
