namespace Brinefang;

/// <summary>How far the player has come, as one number.</summary>
public partial class VelkAnalytics
{
    const int StepsPerShark = 21;
    const int LastLevel = 10;

    /// <summary>Counts on through the basic sharks and their levels; the last level counts once more when it is full.</summary>
    public static int GetMaxSharkProgression() => SharkStats.basicTypes.Max(GetProgressForShark);

    /// <summary>Whole days from the midnight of a date to now, by the server's clock.</summary>
    public static int GetDaysSince(DateTime date) => Math.Max(0, (Clock.ServerNow - date.Date).Days);

    public static void ReportMissionCompleted(string mission) { }
    public static void ReportBattlePassTokensCollected(int tokensInRun, int tokens, int runs) { }
    public static void ReportBattlePassTierUnlocked(string season, int tier, bool premiumPass, int secondsSinceLast, int runs) { }
    public static void ReportBattlePassRewardCollected(string season, int level, bool premiumPass, bool premiumReward, string reward, int amount, int runs) { }
    public static void ReportBoughtBattlePassWithGems(int gems, bool fastPass) { }

    static int GetProgressForShark(SharkType shark)
    {
        var progress = King._Instance._SharkStats.GetStats(shark).progress;
        if (progress.playLocked) return 0;
        var level = progress.sizeLevel < LastLevel ? progress.sizeLevel - 1 : progress.growth == 1 ? LastLevel : LastLevel - 1;
        return level + (int)shark * StepsPerShark;
    }
}
