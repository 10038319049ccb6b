namespace Brinefang;

/// <summary>What the player has done, ever. The names of its keys are older than the counters.</summary>
static partial class SavedCounts
{
    const int LevelsCounted = 21;

    static readonly string[] CountsOfShark = ["Time", "Score", "CoinsCollected", "GemsCollected"];

    /// <summary>Real time since the start that the total holds already.</summary>
    [PerSession] static partial double CountedOpenTime { get; set; }

    public static void WriteOpenTime(SavedValues keys)
    {
        Counters.m_TotalAppOpenTime += (long)(Clock.ExactRealTime - CountedOpenTime);
        CountedOpenTime = Clock.ExactRealTime;
        keys.AddValue("VelkAnalytics.TotalAppOpenTime", Counters.m_TotalAppOpenTime);
    }

    public static void WriteTotals(SavedValues keys)
    {
        foreach (var total in Enum.GetValues<Counters.ETotal>()) keys.AddValue($"VelkAnalytics.{total}", Counters.Total(total));
    }

    public static void ApplyTotals(SavedValues keys)
    {
        foreach (var total in Enum.GetValues<Counters.ETotal>()) Counters.Total(total) = keys.GetInt32($"VelkAnalytics.{total}", 0);
    }

    /// <summary>Nobody counts by shark and level yet.</summary>
    public static void CarryCountsOfSharks(SavedValues keys)
    {
        for (var shark = 0; shark < SharkStats.numPlayerSharkTypes; shark++)
        {
            foreach (var count in CountsOfShark) keys.Carry($"VelkAnalytics.Shark[{shark}].{count}", 0);
            for (var level = 0; level < LevelsCounted; level++)
                foreach (var count in CountsOfShark) keys.Carry($"VelkAnalytics.Shark[{shark}][{level}].{count}", 0);
        }
    }
}
