/*
 * Moves analytics counters between the game and the save keys. Open time and totals are written
 * from VelkAnalytics and ApplyTotals reads the totals back, while the counts by shark only get a 0
 * where the document has none.
 */
namespace Brinefang;

/// <summary>What analytics has counted.</summary>
public partial class PersistencePopulation
{
    const int LevelsCounted = 21;

    static readonly string[] CountsOfShark = ["Time", "Score", "CoinsCollected", "GemsCollected"];

    /// <summary>Real time since the start that the total holds already.</summary>
    double countedOpenTime;

    static void WriteOpenTime(PersistencePopulation keys)
    {
        // Adds just the stretch since the last write, so repeated saves don't count it twice:
        // writes at 100 and 160 add 100, then 60.
        VelkAnalytics.m_TotalAppOpenTime += (long)(Clock.ExactRealTime - keys.countedOpenTime);
        keys.countedOpenTime = Clock.ExactRealTime;
        keys.AddValue("VelkAnalytics.TotalAppOpenTime", VelkAnalytics.m_TotalAppOpenTime);
    }

    static void WriteTotals(PersistencePopulation keys)
    {
        foreach (var total in Enum.GetValues<VelkAnalytics.ETotal>()) keys.AddValue($"VelkAnalytics.{total}", VelkAnalytics.Total(total));
    }

    static void ApplyTotals(PersistencePopulation keys)
    {
        foreach (var total in Enum.GetValues<VelkAnalytics.ETotal>()) VelkAnalytics.Total(total) = keys.GetInt32($"VelkAnalytics.{total}", 0);
    }

    /// <summary>Nobody counts by shark and level yet.</summary>
    static void CarryCountsOfSharks(PersistencePopulation keys)
    {
        // Makes 88 keys per shark, 4 plus 4 for each of levels 0 to 20; Carry leaves existing
        // values alone.
        for (var shark = 0; shark < NumSharks; shark++)
        {
            foreach (var count in CountsOfShark) keys.Carry($"VelkAnalytics.Shark[{shark}].{count}", 0);
            for (var level = 0; level < LevelsCounted; level++)
                foreach (var count in CountsOfShark) keys.Carry($"VelkAnalytics.Shark[{shark}][{level}].{count}", 0);
        }
    }
}
