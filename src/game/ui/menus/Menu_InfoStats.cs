/*
 * Fills the statistics page once, when it starts, so later changes to the numbers don't appear on
 * it.
 */
namespace Brinefang;

/// <summary>The lifetime statistics: one label named "Amount" for each, in their order.</summary>
public class Menu_InfoStats : Component
{
    protected override void OnStart()
    {
        var amounts = GetAllInChildren<RichLabel>(inactiveToo: true).FindAll(static label => label.Object.Name == "Amount");
        // The position of a label is its StatsType number: the third label gets value 2, and
        // moving one shifts the statistics.
        for (var i = 0; i < amounts.Count; i++) amounts[i].Text = Written((GameStats.StatsType)i);
    }

    static string Written(GameStats.StatsType type)
    {
        var value = King._Instance._GameStats.GetStat(type);
        return type is GameStats.StatsType.bestSurvivalTime or GameStats.StatsType.totalTime
            ? UIHud.FormatSeconds(value, addHoursIfNeeded: true) : Texts.Number(value);
    }
}
