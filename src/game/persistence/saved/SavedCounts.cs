/*
 * Copies the play counters between Counters and the save, one key for each value. Totals and
 * sessions by day have a writer and a reader that must build the same key names.
 */
namespace Brinefang;

/// <summary>What the player has done, ever. The names of its keys are older than the counters.</summary>
static class SavedCounts
{
    public static void WriteOpenTime(SavedValues keys)
    {
        // Runs before the field is read, so that the save gets the value it leaves there.
        Counters.KeepAppOpenTime();
        keys.AddValue("VelkAnalytics.TotalAppOpenTime", Counters.m_TotalAppOpenTime);
    }

    public static void WriteTotals(SavedValues keys)
    {
        // The key holds the name of the enum member: renaming one makes its old count read as 0.
        foreach (var total in Enum.GetValues<Counters.ETotal>()) keys.AddValue($"VelkAnalytics.{total}", Counters.Total(total));
    }

    public static void ApplyTotals(SavedValues keys)
    {
        foreach (var total in Enum.GetValues<Counters.ETotal>()) Counters.Total(total) = keys.GetInt32($"VelkAnalytics.{total}", 0);
    }

    public static void WriteRunsOfDays(SavedValues keys)
    {
        for (var day = 0; day < Counters.m_sessionsPerDay.Length; day++) keys.AddValue($"VelkAnalytics.SessionsOnDay{day}", Counters.m_sessionsPerDay[day]);
    }

    public static void ApplyRunsOfDays(SavedValues keys)
    {
        // The array's length sets the days; one that is absent from the save becomes 0 and doesn't
        // keep its present count.
        for (var day = 0; day < Counters.m_sessionsPerDay.Length; day++) Counters.m_sessionsPerDay[day] = keys.GetInt32($"VelkAnalytics.SessionsOnDay{day}", 0);
    }
}
