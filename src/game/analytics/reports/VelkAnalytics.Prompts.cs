/*
 * Reports what the player is asked and answers outside the run itself: buttons, videos, age and
 * consent, notifications, logins, ratings and cloud saves. The methods translate placements,
 * statuses and enum values into the words the senders get, then pass one call to Each. A little
 * state lasts for the session: whether the age gate was shown, which login providers were told,
 * and what was done in the consent popup. The first two keep repeated events from being reported
 * again.
 */
namespace Brinefang;

/// <summary>Reports of buttons, videos, questions to the player, and faults of the save.</summary>
public partial class VelkAnalytics
{
    /// <summary>
    /// ReportUIButtonClick sends the member's name as it is written, mixed case included, so a
    /// renamed member is a different button in the reports.
    /// </summary>
    public enum EUIButton
    {
        discount_minisharkicon, discount_carouselbutton, carousel_arrow, carousel_drag, dailyreward_icon, missions_icon,
        camera_icon, cloudsave_icon, upgrade_icon, liveevents_icon, settings_icon, equip_icon, play_icon, infopopup_shark,
        infopopup_dailyreward, infopopup_offers, itemsshop_arrow, itemsshop_close, itemsshop_unequipall, invaders_killrecord,
        confirm_purchases, Evolve_Shark, Evolve_Carousel, BattlePass_button, mangrove_Button, mangrove_SignIn, mangrove_Info,
        mangrove_Play, ggj23_Button, ggj23_SignIn, ggj23_Info, ggj23_Play, ggj23_Trivia,
    }

    /// <summary>
    /// MultiplyResultOf yields only VideoAdShown, VideoAdIgnored and VideoAdFailedToPlay; the other
    /// values describe cases in which it has no video result to translate.
    /// </summary>
    public enum EMultiplyEarnedCoinsResult
    {
        NoCoinsCollected, NoVideoAdsSupported, NoInternetReady, NoVideoAdToShow, RewardWithoutAdSupport, VideoAdIgnored,
        VideoAdFailedToPlay, VideoAdShown, UserOwnsAdsFree,
    }

    public enum EAgeGateAction { shown, answered }
    public enum EAgeGateSource { Homepage, Settings_Page }
    public enum EConsentFlowCompleted { ConfirmAll, ConfirmNecessary, ConfirmSelected }
    public enum EConsentFlowStep { age, manageOptions, acceptanceDenied, confirmation }
    public enum EATTPopupSource { shown, result }

    /// <summary>Where the player was asked about notifications.</summary>
    public enum ELocalNotifPermissionZone { App_Boot, Menu_Options, Outside_App, Interstitial }
    public enum ECloudSavePopupName { Sign_in_PopUp, Sign_out_PopUp, Re_Sign_in_PopUp, Switching_Account_PopUp }

    public enum ECloudSavePopupAction
    {
        Close_Popup, Sign_in_Apple, Sign_in_Google, Sign_in_Facebook, Sign_out_Apple, Sign_out_Google, Sign_out_Facebook, Cancel_SignOut,
        Load_Different_Prog, Continue_Current_Prog, Re_Sign_in,
    }

    public const string BTN_ORIGIN_MAINMENU = "main_menu", BTN_ORIGIN_POPUP_TAB = "popup_tab";

    /// <summary>
    /// A caller that leaves the origin out reports the main menu; an explicit null is passed on as
    /// null.
    /// </summary>
    public static void ReportUIButtonClick(EUIButton button, string? origin = BTN_ORIGIN_MAINMENU) =>
        Each(sender => sender.ReportUIButtonClick($"{button}", origin));

    // Videos

    /// <summary>Whoever asked for the video may name it and its reward.</summary>
    public static void ReportAdStart(bool adWasAvailable, string provider, AdLocationName placement, string adType = "", string rewardType = "")
    {
        // The placement gives both words, and each is used only where the caller named none.
        // RunReward alone gives "Rewarded_Video" and "runRewardX2"; with a rewardType of "coins"
        // the type stays and the reward becomes "coins". A placement not listed here is "Unknown"
        // in both.
        var (type, reward) = placement switch
        {
            AdLocationName.v4vcCoins => ("Rewarded_Video", "coins"),
            AdLocationName.v4vcGems => ("Rewarded_Video", "gems"),
            AdLocationName.SaveMe => ("Rewarded_Video", "extra live"),
            AdLocationName.RunReward => ("Rewarded_Video", "runRewardX2"),
            AdLocationName.DailyReward => ("Rewarded_Video", "dailyRewardX2"),
            AdLocationName.SharkUpgrade => ("Rewarded_Video", "sharkUpgrade"),
            AdLocationName.endGameAd => ("Display_Video", "none"),
            _ => ("Unknown", "Unknown"),
        };
        Each(sender => sender.ReportAdStart(adWasAvailable, rewardType == "" ? reward : rewardType, provider, adType == "" ? type : adType));
    }

    public static void ReportAdEnd(bool success, string provider, string adType, int viewingSeconds) =>
        Each(sender => sender.ReportAdEnd(success, provider, adType, viewingSeconds));
    /// <summary>
    /// Rests on the order in which AdLocationName is declared: what comes before endGameAd counts
    /// as rewarded, what comes after it as "Unknown". A rewarded placement added behind endGameAd
    /// would therefore be told wrongly.
    /// </summary>
    public static void ReportAdEnd(bool success, string provider, AdLocationName placement, int viewingSeconds) => ReportAdEnd(success, provider,
        placement switch { < AdLocationName.endGameAd => "Rewarded_Video", AdLocationName.endGameAd => "Display_Video", _ => "Unknown" }, viewingSeconds);
    /// <summary>
    /// The sender takes the placement last, while it comes first here. As these are strings, the
    /// compiler wouldn't notice two of them changing places.
    /// </summary>
    public static void ReportVideoViewSuccess(string placement, string provider, string currencyType, int amount) =>
        Each(sender => sender.ReportVideoViewSuccess(provider, currencyType, amount, placement));
    public static void ReportVideoViewFailure(string placement, string provider, string currencyType, int amount, string reason) =>
        Each(sender => sender.ReportVideoViewFailure(provider, currencyType, amount, reason, placement));
    public static void ReportInGameAds(string provider, string placement) => Each(sender => sender.ReportInGameAds(provider, placement));
    /// <summary>
    /// A result that is neither success nor cancellation counts as a failure to play, including
    /// values added to AdResultType later.
    /// </summary>
    public static EMultiplyEarnedCoinsResult MultiplyResultOf(AdResultType video) => video switch
    {
        AdResultType.Success => EMultiplyEarnedCoinsResult.VideoAdShown,
        AdResultType.Cancelled => EMultiplyEarnedCoinsResult.VideoAdIgnored,
        _ => EMultiplyEarnedCoinsResult.VideoAdFailedToPlay,
    };

    public static void ReportMultiplyEarnedCoinsByVideoAdWatch(EMultiplyEarnedCoinsResult result, float coinsMultiplier, int earnedCoins) =>
        Each(sender => sender.ReportMultiplyEarnedCoinsByVideoAdWatch($"{result}", coinsMultiplier, earnedCoins));

    // Age and consent

    [PerSession] static partial bool mConsentPopupAlreadyShown { get; set; }

    /// <summary>`seconds` that the answer took.</summary>
    public static void ReportAgeGatePopupAction(EAgeGateAction action, EAgeGateSource source, float seconds = 0)
    {
        // An answer is reported each time, with the age and permissions that AgeGateManager holds
        // at this moment, so the answer must be stored there before the call. Part seconds are cut
        // off. Showing the gate is reported once in a session, whichever source it came from
        // first.
        if (action == EAgeGateAction.answered)
            Each(sender => sender.ReportAgeGatePopupCompleted(AgeGateManager.Instance.mAge, (int)seconds,
                AgeGateManager.IsAdultWithAnalyticsAllowed(), AgeGateManager.IsAdultWithMarketingAllowed()));
        else if (!mConsentPopupAlreadyShown)
        {
            mConsentPopupAlreadyShown = true;
            Each(sender => sender.ReportAgeGatePopupShown($"{source}"));
        }
    }

    /// <summary>What the player has done in the consent popup: the links that were opened, and whether its options were.</summary>
    [PerSession("")] public static partial ref string ConsentLinksChecked { get; }
    /// <summary>
    /// Given by reference, so a caller can assign to it although it has no setter, and the stored
    /// value changes.
    /// </summary>
    [PerSession] public static partial ref bool ConsentOptionsManaged { get; }

    public static void ReportConsentFlow(EConsentFlowStep step) => Each(sender => sender.ReportConsentFlow($"{step}"));
    public static void ReportConsentFlowLegalTermsPopUp(EConsentFlowCompleted option) => Each(sender => sender.ReportConsentFlowLegalTermsPopUp($"{option}"));

    public static void ReportATTPopup(EATTPopupSource source, AppTrackingTransparencyStatus status, AdLocationName? placement)
    {
        // While the popup is only being shown there is no answer yet, so the status passed in is
        // ignored and NotDetermined is told. It counts for the result.
        var text = AttPopupGetFullStatusString(source == EATTPopupSource.shown ? AppTrackingTransparencyStatus.NotDetermined : status);
        // A missing placement means that the question followed the age gate and not a video.
        Each(sender => sender.ReportATTPopup($"{source}", text, "noVideoAd", placement is null ? "afterAgeGate" : $"{placement}"));
    }

    /// <summary>
    /// Writes the status as iOS code would: NotDetermined becomes
    /// "ATTrackingManager.AuthorizationStatus.notDetermined". Empty has to be tested first, since
    /// it is a member of the enum too and would otherwise get the prefix. A value that the enum
    /// doesn't define comes out as its bare number.
    /// </summary>
    public static string AttPopupGetFullStatusString(AppTrackingTransparencyStatus status) => status == AppTrackingTransparencyStatus.Empty ? ""
        : Enum.IsDefined(status) ? $"ATTrackingManager.AuthorizationStatus.{char.ToLowerInvariant($"{status}"[0])}{$"{status}"[1..]}" : $"{status}";

    // Notifications

    public static void ReportLocalNotificationShown(string category, string sku, string textId, string appState) =>
        Each(sender => sender.ReportLocalNotificationShown(category, sku, textId, appState));
    public static void ReportLocalNotificationReturn(string category, string sku, string textId, string appState) =>
        Each(sender => sender.ReportLocalNotificationReturn(category, sku, textId, appState));
    /// <summary>
    /// Tells the state the game knows of; the answer to the system's own question goes through
    /// ReportLocalNotificationOSPermissionQuery, with the same zones.
    /// </summary>
    public static void ReportLocalNotificationPermissionState(bool enabled, ELocalNotifPermissionZone zone) =>
        Each(sender => sender.ReportLocalNotificationPermissionState(enabled, $"{zone}"));
    public static void ReportLocalNotificationOSPermissionQuery(bool enabled, ELocalNotifPermissionZone zone) =>
        Each(sender => sender.ReportLocalNotificationOSPermissionQuery(enabled, $"{zone}"));
    public static void ReportReengagementNotification(string day) => Each(sender => sender.ReportReengagementNotification(day));

    // Accounts, support and saves

    static readonly PerSession<HashSet<string>> socialPlatformLoginsAreadyNotified = new(static () => []);

    public static void ReportSocialPlatformLoggin(string provider, int yearOfBirth, string gender)
    {
        // Add gives false for a provider already in the set, so its first login in a session is
        // told and later ones are dropped, even with another year or gender. Upper and lower case
        // make different providers.
        if (socialPlatformLoginsAreadyNotified.Value.Add(provider)) Each(sender => sender.ReportSocialPlatformLoggin(provider, yearOfBirth, gender));
    }

    public static void ReportTrevCSTSLaunch() => Each(static sender => sender.ReportTrevCSTSLaunch());
    public static void ReportRateThisApp(string result) => Each(sender => sender.ReportRateThisApp(result));
    /// <summary>
    /// The caller gives the context and outcome; the device model is added here.
    /// </summary>
    public static void ReportCloudSavePrompt(string context, string outcome) =>
        Each(sender => sender.ReportCloudSavePrompt(context, Device.Profile.Model, outcome));
    public static void ReportCloudSaveError(string error) => Each(sender => sender.ReportCloudSaveError(error));
    /// <summary>
    /// Popup and action are sent as two separate names, and the pair isn't checked for making sense
    /// together.
    /// </summary>
    public static void ReportCloudSavePopupAction(ECloudSavePopupName popup, ECloudSavePopupAction action) =>
        Each(sender => sender.ReportCloudSavePopupAction($"{popup}", $"{action}"));
}
