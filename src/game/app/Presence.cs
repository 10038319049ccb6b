/*
 * Tracks whether the player is active, idle or away, and passes each change on to analytics,
 * saving and notifications. UserInactivityReset restarts the idle time, CheckInactivity reports a
 * stop once that time runs out, and OnAppPause handles leaving and returning. The flags watched
 * and reported link the three, so that one idle stretch gives one report. Pausing and quitting
 * both go through KeepEverything.
 */
namespace Brinefang;

/// <summary>Whether the player is there: minimised and restored, idle, gone.</summary>
public sealed class Presence
{
    const float IdleSeconds = 300;
    const float NoticeableSeconds = 1;
    const float NewStretchSeconds = 5400;

    DateTime activeSince = Clock.Now;
    bool watched, reported;
    DateTime m_lastAppPausedAt = Clock.Now;
    bool mAppWasPausedPreviously;

    float GetUserInactivityInSeconds() => (float)(Clock.Now - activeSince).TotalSeconds;

    /// <summary>The player has just done something.</summary>
    public void UserInactivityReset()
    {
        // Reads the flags before the next line clears them. After a pause watched is false, so
        // coming back doesn't also count as a resumed session.
        if (watched && reported && VelkAnalytics.m_GamePlaySessionRunning) VelkAnalytics.ReportGamePlaySessionResumed();
        (activeSince, watched, reported) = (Clock.Now, true, false);
    }

    internal void CheckInactivity()
    {
        if (!watched || reported || GetUserInactivityInSeconds() <= IdleSeconds) return;
        reported = true;
        VelkAnalytics.ReportAppSessionStop("no_activity");
    }

    internal void OnAppPause(bool paused)
    {
        // A resume before the first pause has no time away to measure and is ignored.
        if (!paused && !mAppWasPausedPreviously) return;
        // Abs lets a clock that was set back still count as time away.
        var away = paused ? 0 : Math.Abs((Clock.Now - m_lastAppPausedAt).TotalSeconds);
        if (paused)
        {
            mAppWasPausedPreviously = true;
            m_lastAppPausedAt = Clock.Now;
        }
        if (paused)
        {
            VelkAnalytics.ReportAppMinimizedOrQuit();
            KeepEverything();
            watched = false;
        }
        else
        {
            VelkAnalytics.ReportAppStartedOrMaximized();
            UserInactivityReset();
        }
        // Ten seconds away set only this flag; two hours also pass 5400 seconds and restart the
        // stretch.
        if (away >= NoticeableSeconds) UIHudManager.AppWasPaused = true;
        if (away >= NewStretchSeconds) GameProgress.BizLogic.m_AppStartedOrResumedAt = Clock.Now;
        if (!PlatformUtils.Instance.IsAndroidPC) LocalNotificationsManager.Instance.OnAppPausedOrResumed(paused);
    }

    internal static void OnAppQuit()
    {
        VelkAnalytics.ReportAppMinimizedOrQuit();
        KeepEverything();
    }

    /// <summary>Whoever leaves may not come back. A run that is not over can be recovered at the next start.</summary>
    internal static void KeepEverything()
    {
        if (King._FlowManager.State == FlowManager.EState.InGame && !GameLogic.IsGameOver)
            RunRecovery.BackupGameRunProgress(GameLogic.m_sessionStandardCurrency, GameLogic.m_sessionPremiumCurrency);
        if (MenuManager.Instance.GetCurrentMenu is UIMenu_Main menu) menu.ChooseShown();
        King._Instance._SharkStats.UpdateLastPlayedShark();   // the next start shows it, played or only chosen
        King.SaveGame(uploadToCloudNOW: false);
    }
}
