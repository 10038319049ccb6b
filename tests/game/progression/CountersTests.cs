/*
 * Checks how CountDay moves the game day, the row of days and the week of run counts, depending on
 * how long ago the game was last played.
 */
namespace Brinefang.Tests;

public sealed class CountersTests : FlowTest
{
    /// <summary>Runs of days that have passed since make room for new ones.</summary>
    [Theory]
    [InlineData(0, 4, 3, "1111111"), InlineData(1, 5, 4, "1110111"),
        InlineData(3, 5, 0, "1110001"), InlineData(30, 5, 0, "0000000"), InlineData(-2, 4, 3, "1111111")]
    public void A_start_on_another_day_counts(int daysAway, int days, int inARow, string runs)
    {
        var past = GameProgress.BizLogic.Past;
        (past.m_firstGame, past.m_lastPlayed) = (Clock.ServerNow.Date.AddDays(-10), Clock.ServerNow.Date.AddDays(-daysAway));
        (Counters.m_GameDay, Counters.m_DaysInARow) = (4, 3);
        // All slots begin at 1, so a 0 marks one that was emptied: one day away empties one, three
        // days three and thirty all seven. A last day in the future changes nothing.
        Array.Fill(Counters.m_sessionsPerDay, 1);
        Counters.CountDay();
        Assert.Equal((days, inARow, runs), (Counters.m_GameDay, Counters.m_DaysInARow, string.Concat(Counters.m_sessionsPerDay)));
    }
}
