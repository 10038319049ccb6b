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
        foreach (var season in config.GetVariableObjectKeys("Seasons")?.ToArray() ?? [])
        {
            var (first, last) = (config.GetVariableString($"Seasons.{season}.first", ""), config.GetVariableString($"Seasons.{season}.last", ""));
            config.OverrideVariable($"RemoteConfigSwitch.{season}", IsWithin(Clock.Now, first, last));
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
