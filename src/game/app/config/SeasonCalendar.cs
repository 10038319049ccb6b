using System.Globalization;

namespace Brinefang;

/// <summary>
/// Stands in for the server that switches the seasons on: the section "Seasons" names the first and the last day of each,
/// the same every year.
/// </summary>
static class SeasonCalendar
{
    public static void Apply(RemoteConfigManager config)
    {
        var today = Clock.Now.ToString("MM-dd", CultureInfo.InvariantCulture);
        foreach (var season in config.GetVariableObjectKeys("Seasons")?.ToArray() ?? [])
        {
            var (first, last) = (config.GetVariableString($"Seasons.{season}.first", ""), config.GetVariableString($"Seasons.{season}.last", ""));
            config.OverrideVariable($"RemoteConfigSwitch.{season}", IsWithin(today, first, last));
        }
    }

    /// <summary>Also over the turn of the year.</summary>
    static bool IsWithin(string day, string first, string last)
    {
        var (begun, over) = (string.CompareOrdinal(day, first) >= 0, string.CompareOrdinal(day, last) > 0);
        return string.CompareOrdinal(first, last) <= 0 ? begun && !over : begun || !over;
    }
}
