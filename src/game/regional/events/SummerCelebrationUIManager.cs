/*
 * Names the deeds that goals can count and offers a place to report them; both methods here are
 * empty, so calls change nothing.
 */
namespace Brinefang;

/// <summary>
/// Festival sends PVP as its number, 1, so the order matters.
/// </summary>
public enum ReportedSummerCelebrationType { None, PVP, ExpendGold, ExpendGames, ExpendMatchScore, SurvivalTime, HaveShark }

[Pending("the summer event never takes place")]
public class SummerCelebrationUIManager : RixMonoSingleton<SummerCelebrationUIManager>
{
    public void upDateFun() { }

    /// <summary>Something that may count for a goal.</summary>
    public void reportedData(ReportedSummerCelebrationType value, int num) { }
}
