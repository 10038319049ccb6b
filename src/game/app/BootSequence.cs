/*
 * Runs the boot as one coroutine, from the loading state to the launch of the front end. The order
 * carries the dependencies: the save is loaded before anything that needs it, the age is asked
 * before the analytics providers run, and the configuration is filled in before the steps that
 * read it. Work that answers later reports through callbacks that set local flags, which the
 * coroutine polls. Step wraps the single actions so that a failure stays within its own step. A
 * version that is too old ends the sequence early, without FinishBoot.
 */
using System.Collections;
using static Brinefang.FlowManager;

namespace Brinefang;

/// <summary>From the first frame to the front end. Whatever fails on the way is logged, and the boot goes on.</summary>
public sealed class BootSequence(FlowManager flow)
{
    const int MostSecondsForSignIn = 7;

    /// <summary>
    /// Started in this order, after the configuration has been applied. The lambdas put off each
    /// access to an Instance until its Step runs, so an error while getting a manager is confined
    /// to that entry as well.
    /// </summary>
    static readonly (string Name, Action Start)[] Managers =
    [
        ("news offers", () => NewsOfferManager.Instance.Initialize()),
        ("news interstitials", () => NewsInterstitialManager.Instance.Initialize()),
        ("prompts", () => GameInterstitialManager.Instance.Initialize()),
        ("discovery packs", () => DiscoveryPackManager.Instance.Initialize()),
        ("collectables", () => King._Instance._CollectablesManager.Initialize()),
        ("video ads", () => VideoAdsManager.Instance.Initialize()),
        ("video ad engine", () => VideoAdsManager.Instance.StartEngine()),
        ("offer wall", () => OfferWallManager.Instance.Init()),
        ("ads-free pack", () => AdsFreeOfferPackManager.Instance.Initialize()),
        ("misc settings", () => MiscManager.Instance.Init()),
        ("reminders", () => LocalNotificationsManager.Instance.Initialize()),
    ];

    /// <summary>The video ads start once this is set.</summary>
    public bool mFirstRemoteConfigurationLoaded { get; private set; }

    /// <summary>
    /// Worked out at each use, so it follows the cloud user id of that moment, and each id has a
    /// count of its own.
    /// </summary>
    static string SessionKey => "AppSession." + King._PersistenceManager.mCloudUserID;

    public IEnumerator LaunchFrontEnd_fromFirstLoading()
    {
        flow.Enter(EState.LoadingFrontEnd);
        Drawing.Globals.Set("_Saturation", 0);
        Step("progress", GameProgress.Init);
        Step("age gate", () => AgeGateManager.Instance.InitializeAndStart());
        Step("loading spinner", () => MenuManager.Instance.OpenLoadingSpinner());
        // Two frames pass before the next steps, which gives the spinner a chance to be drawn.
        yield return null;
        yield return null;

        Step("language", () => flow.ChangeLanguage(Localization.OnlyLanguage));
        if (PlatformUtils.Instance.IsAndroidPC) GooglePlayInputMappingManager.Init();
        // This sender comes before the save is loaded, so events raised meanwhile have somewhere
        // to wait. StartAnalytics adds the others after the age question.
        Step("first analytics", () => VelkAnalytics.AddProviders(onlyVado: true));
        var loaded = false;
        Step("save", () => King._PersistenceManager.InitAndLoadPersistence(() => loaded = true));
        while (!loaded) yield return null;   // as long as it takes: nobody plays without their save

        Step("regional services", () => RixManager.Instance.onPersistenceLoadDone());
        Step("session", CountSession);
        if (!AgeGateManager.IsUserAgeQueryCompleted()) yield return AskAge();
        Step("analytics", StartAnalytics);
        Step("game server", () => VelkServer.Instance.Init());
        // The callback ignores its argument, so this means that the sign-in has answered, not that
        // it succeeded. The steps below go on in the meantime; the answer is awaited only near the
        // end.
        var signedIn = false;
        Step("sign-in", () => SocialFeatures.Auth_InBootTime(_ => signedIn = true));
        Step("remote configuration", () => RemoteConfigManager.Instance.Initialize());
        Step("live events", () => LiveEventsManager.Instance.Initialize());
        Step("store", () => InAppPurchase.Instance.Initialize());
        var synced = false;
        Step("cloud save", () => King._PersistenceManager.SyncPersistenceWithCloudSave(() => synced = true));
        // Unlike the local save, the cloud gets limited time: without an answer the boot goes on
        // with what is there.
        yield return WaitAtMost(MostSecondsForAnswers, () => synced);

        // Must precede the daily rewards, the content and the discounts, which take their values
        // from this configuration.
        Step("configuration", () => RemoteConfigManager.Instance.PopulateWithCachedOrDownloadedConfig());
        Step("daily rewards", ApplyRemoteConfig);
        Step("content", ApplyContentChanges);
        Step("discounts", () => SharkDiscountsManager.Instance.ApplyDiscountsFromRemoteConfig());
        // Stays false if the check itself fails, so an error there doesn't lock the player out.
        var isTooOld = false;
        Step("lowest version", () => isTooOld = ForceAppUpdate.IsAppUpdateRequired());
        if (isTooOld)
        {
            ForceAppUpdate.ShowAppUpdateMessage();
            // Neither the managers nor the front end start, and the session number isn't raised.
            yield break;
        }
        Step("marketing", VelkAnalytics.ReportMarketingID);
        Step("start", VelkAnalytics.ReportAppStartedOrMaximized);
        foreach (var (name, start) in Managers) Step(name, start);
        // The flag is tested before each wait of one second: an answer after 2.3 seconds ends the
        // loop after the third wait, and one that is already there costs no time. Without an
        // answer it gives up after seven waits.
        if (WaitsForSignIn())
            for (var second = 0; second < MostSecondsForSignIn && !signedIn; second++) yield return Wait.Seconds(1);
        Step("installer", ReportInstaller);
        FinishBoot();
    }

    /// <summary>
    /// The name is logged before the action runs, so the last such line shows where a boot got
    /// stuck. It covers only what happens within the call, not what a callback does later.
    /// </summary>
    static void Step(string name, Action run)
    {
        Log.Info($"Boot: {name}");
        Guarded(run);
    }

    static IEnumerator AskAge()
    {
        VelkAnalytics.ReportAgeGatePopupAction(VelkAnalytics.EAgeGateAction.shown, VelkAnalytics.EAgeGateSource.Homepage);
        yield return AgeGateManager.Instance.AskUserAge();
        VelkAnalytics.ReportAgeGatePopupAction(VelkAnalytics.EAgeGateAction.answered, VelkAnalytics.EAgeGateSource.Homepage, Popup_AgeGate.m_timeSpentInPopup);
        yield return Wait.Seconds(0.25f);
    }

    static void CountSession()
    {
        // Takes the higher of the save's count and the one on this device. With 12 in the save and
        // 15 here the session is 15, and FinishBoot stores 16 for the next boot.
        Counters.m_SessionNum = Math.Max(Counters.m_SessionNum, Preferences.GetInt(SessionKey));
        Counters.CountDay();
        var device = PlatformUtils.Instance;
        // The first match wins, so a device that is both GO and PC is reported as "AndroidGO".
        VelkAnalytics.ReportMiscInfo(VelkAnalytics.EMiscInfoKey.AndroidType,
            device.IsAndroidGO ? "AndroidGO" : device.IsAndroidPC ? "AndroidPC" : device.IsConsole ? "AndroidTV" : "AndroidMobile");
    }

    static void StartAnalytics()
    {
        // The providers must be added before they are run, and the first reports follow once that
        // is done.
        VelkAnalytics.AddProviders(onlyVado: false);
        VelkAnalytics.InitAndRunProviders();
        VelkAnalytics.ReportFirstTimeFunnelStage(VelkAnalytics.FUNNEL_STEPS.FirstBoot);
        VelkAnalytics.ReportGameLocalization();
        VelkAnalytics.ReportDeviceInfo();
    }

    void ApplyRemoteConfig()
    {
        // Set before the daily rewards are applied, so it holds even if that call fails.
        mFirstRemoteConfigurationLoaded = true;
        DailyRewardManager.Instance.ApplyRemoteConfiguration(RemoteConfigManager.Instance);
    }

    /// <summary>Prices and values that the configuration changes. What is wrong in one part leaves the others alone.</summary>
    static void ApplyContentChanges()
    {
        if (RemoteConfigManager.Instance.GetVariableObject("Content", null) is not Dictionary<string, object?> data) return;
        // Without criteria the content applies to everybody; if there are some, they must be met
        // or nothing is changed.
        if (data.GetValueOrDefault("Criteria") is Dictionary<string, object?> criteria && !ContentCriteria.MeetsCriteria(criteria, "ContentCriteria: ")) return;
        var content = new NestedDictionary(data);
        Step("content of sharks", () => King._Instance._SharkStats.Configuration.ApplyContentChanges(content));
        Step("content of the shop", () => King._Instance._ShopManager.Configuration.ApplyContentChanges(content));
        Step("content of edibles", () => EdibleContent.ApplyContentChanges(content));
    }

    /// <summary>
    /// Only on Google Play, and only while no earlier question is on record, is the boot held up
    /// for the sign-in.
    /// </summary>
    static bool WaitsForSignIn() =>
        SocialPlatform.InstanceForFeatures.mSocialPlatform == SocialPlatform.ESocialPlatform.GooglePlay && Preferences.GetInt(SocialFeatures.WasAsked) == 0;

    static void ReportInstaller()
    {
        var installer = VelkNativeBinding.GetInstallerPackageName("com.velk.Brinefang");
        VelkAnalytics.ReportMiscInfo(VelkAnalytics.EMiscInfoKey.InstallerPackageName, installer == "" ? "unknown" : installer);
    }

    void FinishBoot()
    {
        King.Presence.UserInactivityReset();
        flow.FrontEnd.mIsStartSession = true;
        // Saved before the front end launches, so the session counts even if the game is closed
        // right afterwards.
        Preferences.Set(SessionKey, Counters.m_SessionNum + 1);
        Preferences.Save();
        Step("progress review", GameProgress.ReviewGameProgressAtLaunch);
        flow.FrontEnd.LaunchFrontEnd(after: null);
    }
}
