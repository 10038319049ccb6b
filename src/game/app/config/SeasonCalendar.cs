using System.Globalization;

namespace Brinefang;

/// <summary>
/// Stands in for the server that switches the seasons on: the section "Seasons" names the first and the last day of each,
/// the same every year. "Hunts" names the first day of each, and the one on which it is over.
/// </summary>
static class SeasonCalendar
{
    public static void Apply(RemoteConfigManager config)
    {
        foreach (var season in config.GetVariableObjectKeys("Seasons")?.ToArray() ?? [])
        {
            var (first, last) = (config.GetVariableString($"Seasons.{season}.first", ""), config.GetVariableString($"Seasons.{season}.last", ""));
            config.OverrideVariable($"RemoteConfigSwitch.{season}", IsWithin(Clock.Now, first, last));
        }
        foreach (var hunt in config.GetVariableObjectKeys("Hunts")?.ToArray() ?? [])
        {
            var (first, over) = (config.GetVariableString($"Hunts.{hunt}.first", ""), config.GetVariableString($"Hunts.{hunt}.over", ""));
            var lastYear = Clock.Now.Year + (IsWithin(Clock.Now, over, "12-31") ? 1 : 0);   // of the hunt that runs or comes next
            var firstYear = lastYear - (string.CompareOrdinal(first, over) > 0 ? 1 : 0);
            config.OverrideVariable($"Collectables.{hunt}.startDate", $"{firstYear}-{first}");
            config.OverrideVariable($"Collectables.{hunt}.expireDate", $"{lastYear}-{over}");
        }
    }

    /// <summary>Also over the turn of the year.</summary>
    public static bool IsWithin(DateTime time, string first, string last)
    {
        var day = time.ToString("MM-dd", CultureInfo.InvariantCulture);
        var (begun, over) = (string.CompareOrdinal(day, first) >= 0, string.CompareOrdinal(day, last) > 0);
        return string.CompareOrdinal(first, last) <= 0 ? begun && !over : begun || !over;
    }
}
