using static Brinefang.GameInterstitialQueue;

namespace Brinefang;

/// <summary>Questions about rating, the cloud and notifications. This edition asks none of them by itself.</summary>
public partial class GameInterstitialManager
{
    const string Rating = "RateMe", CloudSave = "EnableCloudSave", Notifications = "NotificationsActivationQuery";
    const int ProgressForCloudSave = 10;

    // What came of asking for a rating

    public bool m_alreadyRated, m_alreadyRateMeShown;
    public int m_gameLoopsAfterRateMeShown, m_gameLoopsSinceLastUpdate;
    public string m_latestRatedVersion = "";
    public DateTime m_appRatedLastUpdate = Clock.Now.Date;

    static PersistenceManager Save => King._PersistenceManager;

    void RegisterQuestions()
    {
        GetQueue.RegisterDisplayInterstitialDelegate(Rating, OpenPopup_RateMe);
        if (Save.IsAvailableForThisPlatform) GetQueue.RegisterDisplayInterstitialDelegate(CloudSave, OpenPopup_EnableCloudSave);
        GetQueue.RegisterDisplayInterstitialDelegate(Notifications, OpenPopup_NotificationsActivationQuery);
    }

    public void TryAddInterstitial_RateMe() { }
    public void TryAddInterstitial_NotificationsActivationQuery() { }

    public void TryAddInterstitial_EnableCloudSave()
    {
        if (Save.IsAvailableForThisPlatform && !Save.IsCloudSaveActive && Counters.GetMaxSharkProgression() > ProgressForCloudSave && !AgeGateManager.Instance.mUserIsAChild)
            GetQueue.AddInterstitialToQueue(new(CloudSave, "ProgressionPopUp", 100, OnlyDisplayOnce: true, Persistent: true));
    }

    public void ShownRateApp() => (m_gameLoopsAfterRateMeShown, m_alreadyRateMeShown) = (0, true);

    public void RatedApp() =>
        (m_alreadyRated, m_gameLoopsSinceLastUpdate, m_appRatedLastUpdate, m_latestRatedVersion) = (true, 0, Clock.Now.Date, VelkNativeBinding.GetBundleVersion());

    /// <summary>There is no shop of programs here that could ask.</summary>
    void OpenPopup_RateMe(GameInterstitial prompt, Action<string> dismissed)
    {
        ShownRateApp();
        dismissed("NotShown");
    }

    static void OpenPopup_EnableCloudSave(GameInterstitial prompt, Action<string> dismissed)
    {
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
            dismissed(isWanted ? "Enabled" : "NoThanks");
            if (isWanted) Save.ProccessCloudSaveButtonClicked();
        });
    }

    static void OpenPopup_NotificationsActivationQuery(GameInterstitial prompt, Action<string> dismissed) =>
        PopupManager.Instance.Messages.showMessage("TID_LN_PERMISSIONS_INGAME_TITLE", "TID_LN_PERMISSIONS_INGAME_DESC", "TID_LN_PERMISSIONS_INGAME_ACCEPT_BUTTON", action =>
        {
            dismissed($"{action}");
            if (action == UIPopup.ECloseAction.AcceptButton) AskForNotifications();
        }, alwaysShowCloseButton: true).SetImage("ui/icons/gift");

    /// <summary>The system needs a moment to answer.</summary>
    static void AskForNotifications()
    {
        var before = LocalNotificationsManager.HasAppNotificationsAllowed();
        LocalNotificationsManager.Instance.RequestAppNotificationsPermission();
        King.Wait(0.3f, () =>
        {
            var allowed = LocalNotificationsManager.HasAppNotificationsAllowed();
            LocalNotificationsManager.Instance.SetNotificationsActive(allowed);
            VelkAnalytics.ReportLocalNotificationOSPermissionQuery(allowed, VelkAnalytics.ELocalNotifPermissionZone.Interstitial);
            if (allowed != before) VelkAnalytics.ReportLocalNotificationPermissionState(allowed, VelkAnalytics.ELocalNotifPermissionZone.Interstitial);
        }, ignoreTimescale: false);
    }

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show CloudQuestion"] = static () => OpenPopup_EnableCloudSave(new(CloudSave, "", 0), static _ => { }),
        ["show NoticeQuestion"] = static () => OpenPopup_NotificationsActivationQuery(new(Notifications, "", 0), static _ => { }),
    };
}
