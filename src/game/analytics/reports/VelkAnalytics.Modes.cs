namespace Brinefang;

/// <summary>Reports of the special modes.</summary>
public partial class VelkAnalytics
{
    public enum EInvadersPopupName { SeasonStarts, SeasonRewardsInfo, ChallengesInfo, SeasonOver }
    public enum EInvadersPopupAction { Shown, Closed }
    public enum EInvadersBattleResult { PlayerLose, PlayerWins }

    public static void ReportInvadersPopups(EInvadersPopupName popup, EInvadersPopupAction action) { }
    public static void ReportInvadersRewards(SharkInvadersManager.EChallenge challenge, string rewardType, int quantity) { }

    /// <summary>The fights of a run are kept until it ends.</summary>
    public static void ReportInvadersBattleResult(SharkInvadersManager.AI invader, SharkType shark, EInvadersBattleResult result,
        string spawnerSku, string coordinates)
    { }
    public static void ReportInvadersFlushAllBattleResults(int killStreak) { }
    public static void ReportInvadersCleanAllBattleResults() { }

    public static void ReportGGJ2GameEnded(string eventId, string startDate, string endDate) { }
    public static void ReportGGJ23GameEnded(string eventId, string startDate, string endDate) { }
    public static void ReportGGJ23EventMilestone(string eventId, string eventStep, string eventAction, int timeToMilestone) { }
    public static void ReportGGJRewardsCollected(int trashCollected, string sku, int amount, int numRuns, int numRunsGGJ, bool isAlternative) { }
}
