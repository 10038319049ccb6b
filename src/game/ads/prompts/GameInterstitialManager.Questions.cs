/*
 * Decides when to ask the player for a rating, for cloud save and for notifications, and opens the
 * prompt when its turn comes. RegisterQuestions ties each type name to an opener in the queue. The
 * TryAddInterstitial methods test their conditions and add a prompt, which the queue later hands
 * to its opener. An opener has to call `dismissed` on every path: until then the queue counts the
 * prompt as showing and brings up no other. The rating fields carry the result of one request into
 * the next test.
 */
using static Brinefang.Counters;
using static Brinefang.GameInterstitialQueue;

namespace Brinefang;

/// <summary>Questions about rating, the cloud and notifications. This edition asks none of them by itself.</summary>
public partial class GameInterstitialManager
{
    /// <summary>
    /// These names key the openers and begin each prompt's ID, as in RateMe_BizLogic. The IDs of
    /// persistent prompts reach the save, so after a rename an old save no longer matches: a prompt
    /// already seen could be queued again.
    /// </summary>
    const string Rating = "RateMe", CloudSave = "EnableCloudSave", Notifications = "NotificationsActivationQuery";
    const int ProgressForCloudSave = 10;

    /// <summary>What it takes to be asked for a rating.</summary>
    public (int MinutesOfLastRun, int Days, int Runs, int Progression, int RunsToAskAgain) m_rateRules = (1, 1, 7, 6, 2);

    // What came of asking for a rating

    public bool m_alreadyRated, m_alreadyRateMeShown;
    public int m_gameLoopsAfterRateMeShown, m_gameLoopsSinceLastUpdate;
    public string m_latestRatedVersion = "";
    public DateTime m_appRatedLastUpdate = Clock.Now.Date;

    static PersistenceManager Save => King._PersistenceManager;

    void RegisterQuestions()
    {
        GetQueue.RegisterDisplayInterstitialDelegate(Rating, OpenPopup_RateMe);
        // TryAddInterstitial_EnableCloudSave tests the same flag, so it adds no prompt that lacks
        // an opener.
        if (Save.IsAvailableForThisPlatform) GetQueue.RegisterDisplayInterstitialDelegate(CloudSave, OpenPopup_EnableCloudSave);
        GetQueue.RegisterDisplayInterstitialDelegate(Notifications, OpenPopup_NotificationsActivationQuery);
    }

    /// <summary>This edition never asks for a rating.</summary>
    public void TryAddInterstitial_RateMe() { }

    /// <summary>Of who has played for a while, has paid or seen adverts, and has just had a long run.</summary>
    public void TryAddInterstitial_RateMeVelk()
    {
        if (AgeGateManager.IsUserAChild()) return;
        // Counted before the test, so with RunsToAskAgain at 2 the first call after a showing
        // reaches 1 and stops, and the second reaches 2 and goes on. A child's calls return
        // earlier and don't count.
        m_gameLoopsAfterRateMeShown++;
        if (m_alreadyRated || (m_alreadyRateMeShown && m_gameLoopsAfterRateMeShown < m_rateRules.RunsToAskAgain)) return;
        // GameTime is compared in seconds, so one minute becomes 60. All limits are inclusive.
        // Someone who has bought nothing needs a SessionSinceAdPlayed other than 0.
        if (GameLogic.GameTime >= m_rateRules.MinutesOfLastRun * 60 && m_GameDay >= m_rateRules.Days && m_GameLoopCount >= m_rateRules.Runs &&
            GetMaxSharkProgression() >= m_rateRules.Progression && (HasPaid || GlobalVideos.Instance.Manager.SessionSinceAdPlayed != 0))
            GetQueue.AddInterstitialToQueue(new(Rating, "BizLogic", 0, OnlyDisplayOnce: true));
    }

    /// <summary>
    /// Dollars, gems and coins are added together because only a sum above zero matters, not its
    /// size.
    /// </summary>
    static bool HasPaid => Total(ETotal.TotalDollarsPurchased) + Total(ETotal.TotalGemsPurchased) + Total(ETotal.TotalCoinsPurchased) > 0;

    /// <summary>Of who hasn't decided about them yet, on a day whose chest is open: the next one is worth a reminder.</summary>
    public void TryAddInterstitial_NotificationsActivationQuery()
    {
        // Without an Instance the pattern fails and nothing is queued. The queue sorts high
        // priorities first, so -1 puts this behind the rating at 0 and cloud save at 100.
        if (LocalNotificationsManager.Instance is { AskForUserPermissionWithInterstitial: true, HasUserChangedNotificationSettings: false } &&
            !LocalNotificationsManager.HasAppNotificationsAllowed() && !DailyRewardManager.Instance.IsDue)
            GetQueue.AddInterstitialToQueue(new(Notifications, "Activation", -1, OnlyDisplayOnce: true, Persistent: true, OnlyOneInQueue: true));
    }

    public void TryAddInterstitial_EnableCloudSave()
    {
        // The limit itself is not enough: a progression of 10 fails and 11 passes.
        if (Save.IsAvailableForThisPlatform && !Save.IsCloudSaveActive &&
            GetMaxSharkProgression() > ProgressForCloudSave && !AgeGateManager.Instance.mUserIsAChild)
            GetQueue.AddInterstitialToQueue(new(CloudSave, "ProgressionPopUp", 100, OnlyDisplayOnce: true, Persistent: true));
    }

    public void ShownRateApp() => (m_gameLoopsAfterRateMeShown, m_alreadyRateMeShown) = (0, true);

    public void RatedApp() =>
        (m_alreadyRated, m_gameLoopsSinceLastUpdate, m_appRatedLastUpdate, m_latestRatedVersion) =
            (true, 0, Clock.Now.Date, VelkNativeBinding.GetBundleVersion());

    /// <summary>There is no shop of programs here that could ask.</summary>
    void OpenPopup_RateMe(GameInterstitial prompt, Action<string> dismissed)
    {
        // Counts as a showing although nothing appears, so the wait for the next request starts
        // again. `dismissed` then runs before this returns, which lets the queue try its next
        // prompt in the same call.
        ShownRateApp();
        dismissed("NotShown");
    }

    static void OpenPopup_EnableCloudSave(GameInterstitial prompt, Action<string> dismissed)
    {
        // Checked again because a persistent prompt can wait across starts while cloud save gets
        // switched on elsewhere. Null then stands for both "already active" and "no popup to be
        // had".
        var popup = Save.IsCloudSaveActive ? null : PopupManager.Instance.GetPopup<Popup_Message>(PopupManager.EPopupType.GameInterstitial_EnableCloudSave);
        if (!popup)
        {
            dismissed("NotShown");
            return;
        }
        popup.SetMessage(Localization.Format("FE_CLOUDSAVE_ENABLE_CLOUD_SAVE_MESSAGE", Localization.Get("FE_CLOUDSAVE_ENABLE_CLOUD_SAVE_LOGIN_GOOGLEPLUS")));
        popup.SetButtonAccept("PROMPT_CLOUD_GO", null);
        popup.ShowPopup(action =>
        {
            var isWanted = action == UIPopup.ECloseAction.AcceptButton;
            // The queue is released before the cloud work begins. Either answer marks a queued
            // prompt as viewed for good, and any way of closing other than accepting counts as
            // NoThanks.
            dismissed(isWanted ? "Enabled" : "NoThanks");
            if (isWanted) Save.ProccessCloudSaveButtonClicked();
        });
    }

    static void OpenPopup_NotificationsActivationQuery(GameInterstitial prompt, Action<string> dismissed) =>
        PopupManager.Instance.Messages.showMessage("TID_LN_PERMISSIONS_INGAME_TITLE",
            "TID_LN_PERMISSIONS_INGAME_DESC", "TID_LN_PERMISSIONS_INGAME_ACCEPT_BUTTON", action =>
            {
                dismissed($"{action}");
                if (action == UIPopup.ECloseAction.AcceptButton) AskForNotifications();
            }, alwaysShowCloseButton: true).SetImage("ui/icons/gift");

    /// <summary>The system needs a moment to answer.</summary>
    static void AskForNotifications()
    {
        // Read before the request, as the later comparison needs the old state to tell a change
        // from a repeated answer.
        var before = LocalNotificationsManager.HasAppNotificationsAllowed();
        LocalNotificationsManager.Instance.RequestAppNotificationsPermission();
        King.Wait(0.3f, () =>
        {
            var allowed = LocalNotificationsManager.HasAppNotificationsAllowed();
            // The game's own setting follows whatever the system allows after the wait, even if
            // the player hasn't answered by then.
            LocalNotificationsManager.Instance.SetNotificationsActive(allowed);
            VelkAnalytics.ReportLocalNotificationOSPermissionQuery(allowed, VelkAnalytics.ELocalNotifPermissionZone.Interstitial);
            if (allowed != before) VelkAnalytics.ReportLocalNotificationPermissionState(allowed, VelkAnalytics.ELocalNotifPermissionZone.Interstitial);
        }, ignoreTimescale: false);
    }

    /// <summary>
    /// These open the prompts past the queue with an empty callback, so nothing is marked as
    /// viewed, but accepting still has its real effect.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show CloudQuestion"] = static () => OpenPopup_EnableCloudSave(new(CloudSave, "", 0), static _ => { }),
        ["show NoticeQuestion"] = static () => OpenPopup_NotificationsActivationQuery(new(Notifications, "", 0), static _ => { }),
    };
}
