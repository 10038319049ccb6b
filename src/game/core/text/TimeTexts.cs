namespace Brinefang;

/// <summary>Time left, and seconds since 1970.</summary>
public static class TimeTexts
{
    /// <summary>
    /// All units that are not 0, and the seconds: 1h 0s. Those can be hidden from a minute up to an hour, or always from a
    /// minute up.
    /// </summary>
    public static string TimeLeftToString(long seconds, bool hideSeconds = false, bool hideSecondsIfHours = false)
    {
        if (seconds <= 0) return NoTimeLeft;
        var rest = seconds % 60;
        var larger = UnitsOf(seconds - rest);
        var hidden = seconds >= 3600 ? hideSecondsIfHours : seconds >= 60 && (hideSeconds || hideSecondsIfHours);
        return string.Join(' ', hidden ? larger : larger.Append(rest + Short("SECOND")));
    }

    /// <summary>The two largest units that are not 0.</summary>
    public static string TimeLeftToString2Units(long seconds) =>
        seconds <= 0 ? NoTimeLeft : string.Join(' ', UnitsOf(seconds).Take(2));

    static string NoTimeLeft => $"00{Short("MIN")} 00{Short("SECOND")}";

    static IEnumerable<string> UnitsOf(long seconds)
    {
        if (seconds >= 86400) yield return seconds / 86400 + Short("DAY");
        if (seconds / 3600 % 24 is > 0 and var hours) yield return hours + Short("HOUR");
        if (seconds / 60 % 60 is > 0 and var minutes) yield return minutes + Short("MIN");
        if (seconds % 60 is > 0 and var rest) yield return rest + Short("SECOND");
    }

    static string Short(string unit) => Localization.Get($"STRING_UI_{unit}_ABBREVIATED");

    /// <summary>
    /// Fills a number {0} and its unit {1} into a text: whole hours, or minutes when there is less than half an hour.
    /// </summary>
    public static string TimespanToFriendlyString(TimeSpan timeSpan, string formatString, string lessThanAMinuteString)
    {
        var hours = (int)Math.Round(timeSpan.TotalHours);
        var (amount, unit) = hours > 0 ? (hours, "IG_EPOCH_HOUR") : (timeSpan.Minutes, "IG_EPOCH_MINUTE");
        if (amount <= 0) return lessThanAMinuteString;
        return Texts.Fill(formatString, amount, Localization.Get(amount == 1 ? unit : $"{unit}S"));
    }

    /// <summary>Small enough for preferences; from 2038 on it stands still.</summary>
    public static int GetUnixTimestamp() => (int)Math.Min(GetUnixTimestamp(Clock.UtcNow), int.MaxValue);

    /// <summary>Takes the date as it stands, whatever its time zone.</summary>
    public static long GetUnixTimestamp(DateTime dateTime) => (dateTime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>The first or last date there is for one beyond.</summary>
    public static DateTime GetDateTimeFromUnixTimestamp(long secondsSince1970) =>
        DateTime.UnixEpoch.AddSeconds(Math.Clamp(secondsSince1970, GetUnixTimestamp(DateTime.MinValue), GetUnixTimestamp(DateTime.MaxValue)));
}
