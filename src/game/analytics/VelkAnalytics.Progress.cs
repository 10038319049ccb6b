/*
 * Accepts reports of finished missions and of battle pass steps and ends there: the bodies here
 * are empty, so a call reaches no sender, moves no counter and gives the caller nothing back.
 */
namespace Brinefang;

/// <summary>Reports of missions and battle passes.</summary>
public partial class VelkAnalytics
{
    public static void ReportMissionCompleted(string mission) { }
    public static void ReportBattlePassTokensCollected(int tokensInRun, int tokens, int runs) { }
    public static void ReportBattlePassTierUnlocked(string season, int tier, bool premiumPass, int secondsSinceLast, int runs) { }
    public static void ReportBattlePassRewardCollected(string season, int level, bool premiumPass, bool premiumReward, string reward, int amount, int runs) { }
    public static void ReportBoughtBattlePassWithGems(int gems, bool fastPass) { }
}
