/*
 * Tells the senders when the program comes and goes, when a run is played, how long loading takes,
 * and about device and language. Leaving notes the time; coming back starts the senders' session,
 * repeats the retention counters if the absence was long enough, and then mentions a run that is
 * still going on. Loading times need two calls with the same action, first the start and then the
 * end. The state in between is kept per session.
 */
namespace Brinefang;

/// <summary>Reports of the program: when it is there, how long it loads, on what it runs.</summary>
public partial class VelkAnalytics
{
    public enum ELoadingTimesAction { SessionStart, GameStart, GameEnd }

    /// <summary>
    /// The names are sent, not the numbers. 7 stays unused: `VadoProfileIdHistory` is 6, and
    /// counting goes on from the explicit 8.
    /// </summary>
    public enum EMiscInfoKey
    {
        clientGUID, InstallerPackageName, CloudSaveIsFromOtherVersion, CloudStateResultAtBoot, CloudSyncResultAtBoot,
        CloudStateResultAtActivation, VadoProfileIdHistory, AndroidGO_Cloning_Result = 8, AndroidType, GameRunRecovery,
    }

    /// <summary>Who comes back sooner has never left.</summary>
    const int SecondsOfAbsence = 60;

    /// <summary>
    /// Null until the program is first left, which makes the first start count as a return after a
    /// long absence.
    /// </summary>
    [PerSession] static partial DateTime? m_pauseDateTime { get; set; }
    /// <summary>
    /// Set with the first report and not reset by the end of a run, so later runs of the session
    /// start without a report.
    /// </summary>
    [PerSession] static partial bool m_GamePlaySessionWasStarted { get; set; }
    [PerSession] public static partial bool m_GamePlaySessionRunning { get; private set; }
    [PerSession("")] static partial string previousLocalizationReported { get; set; }

    /// <summary>
    /// Indexed by `ELoadingTimesAction`, with null for an action that isn't being timed. The length
    /// must cover the enum: a fourth action would fall outside the three places.
    /// </summary>
    static readonly PerSession<DateTime?[]> loadingSince = new(static () => new DateTime?[3]);

    public static void ReportAppStartedOrMaximized()
    {
        Each(static sender => sender.StartSession());
        // After 45 seconds away no counters are sent, after 60 they are. The absolute value makes
        // a clock that was set back by an hour count as an absence too, instead of as a negative
        // time.
        if (m_pauseDateTime is not { } left || Math.Abs((Clock.Now - left).TotalSeconds) >= SecondsOfAbsence)
            Each(static sender => sender.ReportRetentionCounters(GetSpenderType(), $"{Counters.m_GameDay}", $"{Counters.m_RealDay}", $"{Counters.m_DaysInARow}",
                NameOf(ActiveShark), GetSharkProgression(), FriendBonus: 0, loggedInFacebook: false, facebookFriends: -1));
        if (m_GamePlaySessionRunning) ReportGamePlaySessionResumed();
    }

    public static void ReportAppMinimizedOrQuit()
    {
        m_pauseDateTime = Clock.Now;
        Each(static sender => sender.EndSession());
        // The cause is the same whether the program was only minimized or really closed.
        ReportAppSessionStop("app_closed");
    }

    public static void ReportAppSessionStop(string cause) => Each(sender => sender.ReportAppSessionStop(cause));

    // The player is in the sea: told with the first run, and whenever the player comes back to one

    public static void ReportGamePlaySessionStart()
    {
        // The flag is tested before the call that sets it. The first run is told, the second
        // isn't, yet both are marked as running so that a return to the program can report them.
        if (!m_GamePlaySessionWasStarted) ReportGamePlaySessionResumed();
        m_GamePlaySessionRunning = true;
    }

    public static void ReportGamePlaySessionResumed()
    {
        Each(static sender => sender.ReportGamePlaySession());
        m_GamePlaySessionWasStarted = true;
    }

    public static void ReportGamePlaySessionStop() => m_GamePlaySessionRunning = false;

    /// <summary>The first start counts until its end was reported.</summary>
    public static void ReportLoadingTimeStart(ELoadingTimesAction action) => loadingSince.Value[(int)action] ??= Clock.Now;

    /// <summary>Seconds since the start; 0 without one.</summary>
    public static float ReportLoadingTimeNow(ELoadingTimesAction action)
    {
        // A reference into the array, so that setting `since` to null below clears the stored
        // start. Started at 10:00:00 and asked at 10:00:04.5, this sends and returns 4.5; asked
        // again, it returns 0 and sends nothing.
        ref var since = ref loadingSince.Value[(int)action];
        if (since is not { } start) return 0;
        var seconds = (float)(Clock.Now - start).TotalSeconds;
        Each(sender => sender.ReportLoadingTimes($"{action}", seconds));
        since = null;
        return seconds;
    }

    public static void ReportDeviceInfo() => Each(static sender => sender.ReportDeviceInfo());
    /// <summary>
    /// A missing value is sent as the text "isNull", so senders don't have to deal with null.
    /// </summary>
    public static void ReportMiscInfo(EMiscInfoKey key, string? value) => Each(sender => sender.ReportMiscInfo($"{key}", value ?? "isNull"));

    /// <summary>Once for each language that the player changes to.</summary>
    public static void ReportGameLocalization()
    {
        if (Localization.instance.currentLanguage == previousLocalizationReported) return;
        // Noted before the country is looked up, so another call in the meantime doesn't report
        // the same language again. If no country is found, the report still goes out, with
        // "unknown".
        previousLocalizationReported = Localization.instance.currentLanguage;
        CountryLocator.FindCountry(discardCachedCountry: false,
            static (found, country) => Each(sender => sender.ReportGameLocalization(found ? country : "unknown")));
    }

    /// <summary>This edition has none.</summary>
    public static void ReportMarketingID() { }
    public static void ReportVadoLoading(string action) => Each(sender => sender.ReportVadoLoading(action));
}
