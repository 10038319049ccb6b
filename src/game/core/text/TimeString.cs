using System.Text;

namespace Brinefang;

/// <summary>Compact texts of durations without blanks between the units: 5m06s, 1h05m, 1d01h.</summary>
public class TimeString
{
    /// <summary>Minutes that stand for a stopped clock.</summary>
    const double Paused = -1;

    static readonly Unit Day = new("STRING_UI_DAY_ABBREVIATED", "STRING_UI_DAY", "STRING_UI_DAYS");
    static readonly Unit Hour = new("STRING_UI_HOUR_ABBREVIATED", "STRING_UI_HOUR", "STRING_UI_HOURS");
    static readonly Unit Minute = new("STRING_UI_MIN_ABBREVIATED", "STRING_UI_MINUTE", "STRING_UI_MINUTES");
    static readonly Unit Second = new("STRING_UI_SECOND_ABBREVIATED", "STRING_UI_SECOND", "STRING_UI_SECONDS");

    string m_timeValue = "";
    TimeSpan m_prevTimeSpan;

    /// <summary>Text keys of a unit.</summary>
    sealed record Unit(string Short, string One, string Several);

    /// <summary>
    /// `timeOutStringId` is the key of a text in place of 0 seconds, `extendedFormat` writes the units out, and
    /// `alwaysShowMinutes` keeps the minutes from 10 hours up.
    /// </summary>
    public static string GetFormatedTimeString(double totalMinutes, string? timeOutStringId = null, bool extendedFormat = false,
        bool alwaysShowMinutes = false)
    {
        if (totalMinutes == Paused) return Localization.Get("STRING_PAUSED");

        var time = TimeSpan.FromMilliseconds(Math.Round(Math.Max(totalMinutes, 0) * 60_000));
        var text = new StringBuilder();
        if (time.Days > 0) Append(time.Days, Day, afterLarger: false);
        if (time.Hours > 0) Append(time.Hours, Hour, afterLarger: time.Days > 0);
        if (time.Days > 0) return text.ToString();

        if (time.Minutes > 0 && (time.Hours < 10 || alwaysShowMinutes)) Append(time.Minutes, Minute, afterLarger: time.Hours > 0);
        if (time.Hours > 0 || time.Minutes > 9) return text.ToString();

        if (time.Seconds > 0) Append(time.Seconds, Second, afterLarger: time.Minutes > 0);
        else if (time.Minutes > 0) return text.ToString();
        else if (string.IsNullOrEmpty(timeOutStringId)) Append(0, Second, afterLarger: false);
        else text.Append(Localization.Get(timeOutStringId));
        return text.ToString();

        void Append(int amount, Unit unit, bool afterLarger) => text
            .Append(amount.ToString(afterLarger ? "00" : "0"))
            .Append(Localization.Get(!extendedFormat ? unit.Short : amount == 1 ? unit.One : unit.Several));
    }

    /// <summary>Keeps its last text as long as the time shows the same second.</summary>
    public string GetFormatedTimeString(TimeSpan ts, double minutes, string? timeOutStringId = null)
    {
        var second = TimeSpan.FromSeconds(Math.Truncate(ts.TotalSeconds));
        if (m_timeValue.Length > 0 && second == m_prevTimeSpan) return m_timeValue;
        m_prevTimeSpan = second;
        return m_timeValue = GetFormatedTimeString(minutes, timeOutStringId);
    }
}
