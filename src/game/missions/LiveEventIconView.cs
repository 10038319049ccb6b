namespace Brinefang;

/// <summary>The button of a live event, with the time that is left.</summary>
[Pending("there is no button")]
public class LiveEventIconView : Component
{
    public static string FormatTimeSpan(TimeSpan span) =>
        span.TotalDays > 1.5 ? DateTimeObserver.Count("FE_EVENT_TIME_DAYS", span.TotalDays) :
        span.TotalHours > 1 ? DateTimeObserver.Count("FE_EVENT_TIME_HOURS", span.TotalHours) :
        span.TotalMinutes > 1 ? DateTimeObserver.Count("FE_EVENT_TIME_MINUTES", span.TotalMinutes) :
        Localization.Get(span > TimeSpan.Zero ? "FE_EVENT_TIME_ENDING" : "FE_EVENT_TIME_ENDED");
}
