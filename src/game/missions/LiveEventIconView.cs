namespace Brinefang;

/// <summary>The button of a live event, with the time that is left.</summary>
[Pending("there is no button")]
public class LiveEventIconView : Component
{
    public static string FormatTimeSpan(TimeSpan span) =>
        DateTimeObserver.TextOf(span, days: 1.5f, hours: 1, span > TimeSpan.Zero ? "FE_EVENT_TIME_ENDING" : "FE_EVENT_TIME_ENDED");
}
