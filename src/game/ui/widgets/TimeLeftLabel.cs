namespace Brinefang;

/// <summary>Tells how long something still takes.</summary>
public sealed class TimeLeftLabel : Component
{
    /// <summary>The text that the time goes into; none for the time alone.</summary>
    public string m_key = "";

    long shown = -1;

    /// <summary>Days and hours, hours and minutes, or minutes and seconds. "3d 59m" would read as if the hours were missing.</summary>
    public static string TextOf(long seconds) => TimeTexts.TimeLeftToString2Units(Rounded(seconds));

    /// <summary>Seconds with the same text are the same.</summary>
    public static long Rounded(long seconds) => seconds - seconds % (seconds >= 86400 ? 3600 : seconds >= 3600 ? 60 : 1);

    public void Show(TimeSpan left) => Show(left.TotalSeconds);

    public void Show(double secondsLeft)
    {
        var seconds = Rounded((long)Math.Ceiling(secondsLeft));
        if (seconds == shown) return;
        shown = seconds;
        var time = TextOf(seconds);
        Get<Label>()!.Text = m_key == "" ? time : Localization.Format(m_key, time);
    }
}
