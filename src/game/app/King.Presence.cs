/*
 * Watches for idleness and handles the program's pause, return and quit. UserInactivityReset
 * starts the idle watch, CheckInactivity reports one stop for each idle stretch, and a pause ends
 * the watch until the return resets it. Pause and quit both save through KeepEverything, and
 * nothing happens on either before mInitCompleted is set.
 */
namespace Brinefang;

/// <summary>Whether the player is there: minimised and restored, idle, gone.</summary>
public partial class King
{
    const float IdleSeconds = 300;
    const float NoticeableSeconds = 1;
    const float NewStretchSeconds = 5400;

    sealed class Activity
    {
        public DateTime since = Clock.Now;
        public bool watched, reported;
    }

    static readonly PerSession<Activity> activity = new(static () => new());

    DateTime m_lastAppPausedAt = Clock.Now;
    bool mAppWasPausedPreviously;

    static float GetUserInactivityInSeconds() => (float)(Clock.Now - activity.Value.since).TotalSeconds;

    /// <summary>The player has just done something.</summary>
    public static void UserInactivityReset()
    {
        var now = activity.Value;
        // Must read the old flags before the next line clears them; a resume is reported only if a
        // stop for idleness was.
        if (now is { watched: true, reported: true } && VelkAnalytics.m_GamePlaySessionRunning) VelkAnalytics.ReportGamePlaySessionResumed();
        (now.since, now.watched, now.reported) = (Clock.Now, true, false);
    }

    static void CheckInactivity()
    {
        if (!activity.Value.watched || activity.Value.reported || GetUserInactivityInSeconds() <= IdleSeconds) return;
        activity.Value.reported = true;
        VelkAnalytics.ReportAppSessionStop("no_activity");
    }

    protected override void OnAppPause(bool paused)
    {
        // A return is ignored until there has been a first pause, since m_lastAppPausedAt would
        // then hold only the creation time.
        if (!mInitCompleted || !(paused || mAppWasPausedPreviously)) return;
        // Zero on a pause, so the two thresholds below can be met only on a return. Abs keeps the
        // length positive if the clock was set back meanwhile: 3600 seconds back counts as 3600
        // away.
        var away = paused ? 0 : Math.Abs((Clock.Now - m_lastAppPausedAt).TotalSeconds);
        if (paused)
        {
            mAppWasPausedPreviously = true;
            m_lastAppPausedAt = Clock.Now;
        }
        LiveEventsManager.Instance.OnApplicationPause(paused, away);
        if (paused)
        {
            VelkAnalytics.ReportAppMinimizedOrQuit();
            KeepEverything();
            activity.Value.watched = false;
        }
        else
        {
            VelkAnalytics.ReportAppStartedOrMaximized();
            UserInactivityReset();
        }
        if (away >= NoticeableSeconds) UIHudManager.AppWasPaused = true;
        if (away >= NewStretchSeconds) GameProgress.BizLogic.m_AppStartedOrResumedAt = Clock.Now;
        if (!PlatformUtils.Instance.IsAndroidPC) LocalNotificationsManager.Instance.OnAppPausedOrResumed(paused);
    }

    protected override void OnAppQuit()
    {
        if (!mInitCompleted) return;
        VelkAnalytics.ReportAppMinimizedOrQuit();
        KeepEverything();
    }

    /// <summary>Whoever leaves may not come back. A run that is not over can be recovered at the next start.</summary>
    static void KeepEverything()
    {
        if (_FlowManager.State == FlowManager.EState.InGame && !GameLogic.IsGameOver)
            GameProgress.BackupGameRunProgress(GameLogic.m_sessionStandardCurrency, GameLogic.m_sessionPremiumCurrency);
        _Instance._SharkStats.UpdateLastPlayedShark();   // the next start shows it, played or only chosen
        // Comes last, so that the save can hold what the steps above changed.
        SaveGame(uploadToCloudNOW: false);
    }
}
