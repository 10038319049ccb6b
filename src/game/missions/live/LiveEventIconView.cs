/*
 * Each update asks LiveEventsManager for the current event, hides the button when none is ready,
 * and otherwise rewrites only what has changed since the last update. A click leads to the event's
 * tip, its info or its leaderboard.
 */
namespace Brinefang;

/// <summary>The button of the live event in the main menu, with the time that is left.</summary>
public sealed class LiveEventIconView : Component
{
    public SceneObject m_liveEventButtonGO = null!;
    public RichLabel m_timeLeftLabel = null!;
    public Image m_icon = null!;

    LiveEvent? shown;
    /// <summary>
    /// Starts at -1 so that even a first count of 0 is written.
    /// </summary>
    long secondsShown = -1;

    static LiveEventsManager Events => LiveEventsManager.Instance;

    public static string FormatTimeSpan(TimeSpan span) =>
        DateTimeObserver.TextOf(span, days: 1.5f, hours: 1, span > TimeSpan.Zero ? "FE_EVENT_TIME_ENDING" : "FE_EVENT_TIME_ENDED");

    protected override void OnCreate() => OnUpdate();

    protected override void OnUpdate()
    {
        var liveEvent = Events.State == LiveEventsManager.EState.EventReady ? Events.CurrentLiveEvent : null;
        m_liveEventButtonGO.SetActive(liveEvent is not null);
        if (liveEvent is null) return;
        // The sprite is looked up only when the event changes, not on each update.
        if (liveEvent != shown) m_icon.Sprite = RixSprite.liveEventIcon(liveEvent.GetVariableString("RIX.tip", ""));
        shown = liveEvent;
        var seconds = TimeLeftLabel.Rounded((long)liveEvent.TimeLeft.TotalSeconds);
        // The text depends on the seconds alone, so another event with the same count needs no new
        // one.
        if (seconds == secondsShown) return;
        secondsShown = seconds;
        m_timeLeftLabel.Text = TimeLeftLabel.TextOf(seconds);
    }

    /// <summary>Who has no score yet first wants to know what it is about.</summary>
    public void OnButton_LiveEvent()
    {
        // TryShow stands last because it opens a popup; when it does, the click ends here and
        // isn't reported.
        if (MenuManager.Instance.GetCurrentMenu is not { } menu || menu.IsMenuTouchBlocked() ||
            Events.CurrentLiveEvent is not { } liveEvent || LiveEventTip.TryShow(liveEvent))
            return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.liveevents_icon);
        if (liveEvent.ScoreToPost < 1) Events.OpenLiveEventInfoPopup(showLeaderboardButton: true);
        else Events.OpenLeaderboardsPopup(showLiveEventInfoButton: true);
    }
}
