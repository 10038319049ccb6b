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

    static DateTime Parse(string date) => DateTime.Parse(date, CultureInfo.InvariantCulture);

    /// <summary>The zone is that of `Clock`, whatever the date says.</summary>
    static DateTime Unbound(DateTime date) => DateTime.SpecifyKind(date, DateTimeKind.Unspecified);
}
