using System.Globalization;

namespace Brinefang;

/// <summary>Dates in the player's time zone, and the seconds since 1970 that the regional servers count in.</summary>
public static class DateTimeUlti
{
    /// <summary>Rounded half away from zero.</summary>
    public static long GetTimeStamp(DateTime date) =>
        (long)Math.Round((date - Clock.Zone.GetUtcOffset(Unbound(date)) - DateTime.UnixEpoch).TotalSeconds, MidpointRounding.AwayFromZero);

    public static DateTime GetDateTime(long seconds) => Unbound(TimeZoneInfo.ConvertTimeFromUtc(DateTime.UnixEpoch.AddSeconds(seconds), Clock.Zone));
    public static DateTime GetDateTime(string seconds) => GetDateTime(long.Parse(seconds, CultureInfo.InvariantCulture));

    /// <summary>How long it is from `b` to `a`.</summary>
    public static TimeSpan GetTimeSpan(DateTime a, DateTime b) => a - b;
    public static TimeSpan GetTimeSpan(string a, DateTime b) => Parse(a) - b;

    public static TimeSpan GetLeftoverSecondsByDateTime(DateTime start, DateTime end) => (end - start).Duration();

    /// <summary>Both ends belong to it.</summary>
    public static bool IsBetweenPeriod(DateTime check, DateTime start, DateTime end) => start <= check && check <= end;
    public static bool IsBetweenPeriod(DateTime check, string start, string end) => IsBetweenPeriod(check, Parse(start), Parse(end));
    public static bool IsOverBeginTime(DateTime check, DateTime start) => check >= start;

    /// <summary>A clock that was set back begins no new day; one that ran days ahead doesn't hold up the next one.</summary>
    public static bool IsLaterDay(DateTime now, DateTime last) => (now.Date - last.Date).Days is not (0 or -1);

    /// <summary>Weeks begin on Monday; the first one with the year.</summary>
    public static int GetWeekOfYear(DateTime date) => CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstDay, DayOfWeek.Monday);

    /// <summary>The largest unit and the next one that isn't 0, after a word for "left" unless `getTime`. Empty below a second.</summary>
    public static string GetLeftoverTimeString(TimeSpan span, bool getTime)
    {
        if (span < TimeSpan.FromSeconds(1)) return "";
        var minutes = span.Minutes > 0 ? $"{span.Minutes}分钟" : $"{span.Seconds}秒";
        return (getTime ? "" : Localization.Get("STRING_REMAINING")) + span switch
        {
            { Days: > 0 } => $"{span.Days}天{(span.Hours > 0 ? $"{span.Hours}小时" : minutes)}",
            { Hours: > 0 } => $"{span.Hours}小时{minutes}",
            { Minutes: > 0 } => $"{minutes}{span.Seconds}秒",
            _ => minutes,
        };
    }

    static DateTime Parse(string date) => DateTime.Parse(date, CultureInfo.InvariantCulture);

    /// <summary>The zone is that of `Clock`, whatever the date says.</summary>
    static DateTime Unbound(DateTime date) => DateTime.SpecifyKind(date, DateTimeKind.Unspecified);
}
