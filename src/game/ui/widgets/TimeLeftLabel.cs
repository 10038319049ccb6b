namespace Brinefang;

/// <summary>Tells how long something still takes. Above an hour the minutes are enough.</summary>
public sealed class TimeLeftLabel : Component
{
    /// <summary>The text that the time goes into; none for the time alone.</summary>
    public string m_key = "";

    long shown = -1;

    public void Show(TimeSpan left) => Show(left.TotalSeconds);

    public void Show(double secondsLeft)
    {
        var seconds = (long)Math.Ceiling(secondsLeft);
        if (seconds > 3600) seconds -= seconds % 60;
        if (seconds == shown) return;
        shown = seconds;
        var time = TimeTexts.TimeLeftToString2Units(seconds);
        Get<Label>()!.Text = m_key == "" ? time : Localization.Format(m_key, time);
    }
}
