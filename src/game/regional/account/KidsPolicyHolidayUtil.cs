using System.Globalization;

namespace Brinefang;

/// <summary>When minors may play: from eight to nine in the evening, on Fridays, at weekends and on holidays.</summary>
public static class KidsPolicyHolidayUtil
{
    const int Hour = 20;

    /// <summary>By year. Without its year, no day is free.</summary>
    static readonly PerSession<IReadOnlyDictionary<string, object?>> holidayConfig =
        new(static () => SaveJson.TryRead(Content.Text("HolidayConfig") ?? "") ?? []);

    /// <summary>From ten in the evening to eight in the morning.</summary>
    public static bool isLateNight(DateTime time) => time.Hour is > 21 or < 8;

    public static bool isHoliday(DateTime time) =>
        (holidayConfig.Value.GetValueOrDefault($"{time.Year}") as Dictionary<string, object?>)?.GetValueOrDefault("holiday") is List<object?> days &&
        time.Hour == Hour &&
        (time.DayOfWeek is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday || days.Contains(time.ToString("MMdd", CultureInfo.InvariantCulture)));
}
