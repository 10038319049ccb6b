/*
 * setCountdownTime fixes an end on the real-time clock, and each frame works out anew what is left
 * until then, so frame times add up to no drift.
 */
namespace Brinefang;

/// <summary>Counts seconds down, whether the game is paused or not.</summary>
public class RixCountdownRealtime : Component
{
    RichLabel? label;
    double endTime;

    /// <summary>
    /// The length last set, not what is left.
    /// </summary>
    public int seconds { get; private set; }
    public event Action? CountdownComplete;

    protected override void OnCreate() => label = Get<RichLabel>();

    public void setCountdownTime(int countdownSeconds)
    {
        seconds = countdownSeconds;
        endTime = Clock.ExactRealTime + countdownSeconds;
        Refresh();
    }

    protected override void OnUpdate() => Refresh();

    void Refresh()
    {
        var left = endTime - Clock.ExactRealTime;
        if (left < 0)
        {
            left = 0;
            Enabled = false;
            CountdownComplete?.Invoke();
        }
        if (label) label.Text = formatString((float)left);
    }

    /// <summary>
    /// Passes minutes on: 90 seconds go in as 1.5.
    /// </summary>
    protected virtual string formatString(float seconds) => TimeString.GetFormatedTimeString(seconds / 60);
}
