/*
 * Reports button clicks, videos, consent and permission questions, local notifications, sign-in
 * and cloud saves. The consent events describe the player through AgeGateManager, by way of the
 * TestGroup and Region helpers, which work out their text anew at each use. Notification events
 * all pass through SendWithConsent, which adds progress and the two opt-ins to the caller's pairs
 * and completes the event name. The other methods go to SendEvent directly.
 */
namespace Brinefang;

/// <summary>Events of buttons, videos, questions to the player, and faults of the save.</summary>
public sealed partial class VelkAnalyticsVado
{
    static AgeGateManager Consent => AgeGateManager.Instance;
    /// <summary>
    /// The group follows from the layout shown: EuropeV1 is "B", EuropeV2 is "C". Any other layout
    /// falls to "A", including one added to the enum later, so a new test layout needs its own arm.
    /// </summary>
    static string TestGroup => Consent.mLayout switch { AgeGateManager.ELayout.EuropeV1 => "B", AgeGateManager.ELayout.EuropeV2 => "C", _ => "A" };
    /// <summary>
    /// The empty country is tested first, so that a player whose country isn't known is reported as
    /// "unknown" and not as outside Europe.
    /// </summary>
    static string Region => Consent.mCountry == "" ? "unknown" : Consent.IsCountryInEurope ? "UE" : "no_UE";

    public override void ReportUIButtonClick(string uiButton, string? origin) =>
        SendEvent("General.UIButton", new() { ["buttonName"] = uiButton, ["buttonOrigin"] = origin, ["MaxSharkProgression"] = MaxSharkProgression });

    /// <summary>
    /// Success is the same event with "Success" as its reason, so the network, amount and placement
    /// always travel under the same keys for both outcomes.
    /// </summary>
    public override void ReportVideoViewSuccess(string provider, string currencyType, int currencyAmount, string placement) =>
        ReportVideoViewFailure(provider, currencyType, currencyAmount, "Success", placement);

    /// <summary>
    /// The reason ends up in VideoResult, which is how one event serves for success and failure.
    /// Callers shouldn't pass "Success" as a reason, since it couldn't be told from a real one.
    /// </summary>
    public override void ReportVideoViewFailure(string provider, string currencyType, int currencyAmount, string reason, string placement) =>
        SendEvent("Monetisation.Video.VideoView", new()
        {
            ["Network"] = provider,
            ["VideoResult"] = reason,
            ["Currency"] = currencyType,
            ["Amount"] = currencyAmount,
            ["GemsBalance"] = Currency.gems,
            ["CoinsBalance"] = Currency.coins,
            ["Placement"] = placement,
        });

    public override void ReportInGameAds(string provider, string placement) =>
        SendEvent("game.inGameAds", new() { ["provider"] = provider, ["placement"] = placement });

    /// <summary>
    /// multiplyRewardDone is worked out by comparing the text with the name of the enum member:
    /// "VideoAdShown" gives true, anything else false. nameof follows a rename, so callers that
    /// pass a literal would then stop matching.
    /// </summary>
    public override void ReportMultiplyEarnedCoinsByVideoAdWatch(string multiplyEarnedCoinsResult, float coinsMultiplier, int earnedCoins) =>
        SendEvent("game.multiplyRewardAd", new()
        {
            ["multiplyRewardResult"] = multiplyEarnedCoinsResult,
            ["multiplyRewardDone"] = multiplyEarnedCoinsResult == nameof(VelkAnalytics.EMultiplyEarnedCoinsResult.VideoAdShown),
            ["coinsMultiplier"] = coinsMultiplier,
            ["totalCoins"] = earnedCoins,
            ["MaxSharkProgression"] = MaxSharkProgression,
        });

    /// <summary>
    /// optionManagement has a value only for the EuropeV1 layout; for the others the key is still
    /// there but holds null. The opt-ins are sent as the manager returns them, not as 1 and 0 as in
    /// the notification events.
    /// </summary>
    public override void ReportConsentFlowLegalTermsPopUp(string optionSelected) => SendEvent("general.ConsentFlowLegalTermsPopUp", new()
    {
        ["abTestGroup"] = TestGroup,
        ["isAdult"] = AgeGateManager.IsUserAnAdult(),
        ["region"] = Region,
        ["linkChecked"] = VelkAnalytics.ConsentLinksChecked,
        ["optionSelected"] = optionSelected,
        ["optionManagement"] = Consent.mLayout == AgeGateManager.ELayout.EuropeV1 ? VelkAnalytics.ConsentOptionsManaged : null,
        ["analyticsOptIn"] = AgeGateManager.IsAdultWithAnalyticsAllowed(),
        ["marketingOptIn"] = AgeGateManager.IsAdultWithMarketingAllowed(),
    });

    public override void ReportConsentFlow(string step) =>
        SendEvent("general.ConsentFlow", new() { ["abTestGroup"] = TestGroup, ["age"] = Consent.mAge, ["region"] = Region, ["Step"] = step });

    public override void ReportATTPopup(string source, string value, string videoType, string videoAdPlacement) =>
        SendEvent("player.attpopup", new() { ["source"] = source, ["value"] = value, ["videoType"] = videoType, ["videoAdPlacement"] = videoAdPlacement });

    // Notifications

    public override void ReportLocalNotificationShown(string category, string sku, string text, string appState) =>
        SendNotification("Shown", category, sku, text, appState);
    public override void ReportLocalNotificationReturn(string category, string sku, string text, string appState) =>
        SendNotification("Return", category, sku, text, appState);

    /// <summary>
    /// Shown and Return share this method, so that both carry the same four pairs and differ only
    /// in the event name.
    /// </summary>
    void SendNotification(string what, string category, string sku, string text, string appState) =>
        SendWithConsent(what, ("Category", category), ("Notication_SKU", sku), ("Text", text), ("AppState", appState));
    /// <summary>
    /// The bool becomes "ON" or "OFF" here, but "YES" or "NO" for the system's question below; the
    /// texts aren't interchangeable.
    /// </summary>
    public override void ReportLocalNotificationPermissionState(bool enabled, string zone) =>
        SendWithConsent("PermissionState", ("NewPermissionState", enabled ? "ON" : "OFF"), ("Zone", zone));
    public override void ReportLocalNotificationOSPermissionQuery(bool enabled, string zone) =>
        SendWithConsent("OSPermissionQuery", ("Answer", enabled ? "YES" : "NO"), ("Zone", zone));

    /// <summary>
    /// what becomes the end of the event name: "Shown" gives "General.LocalNotification.Shown".
    /// </summary>
    void SendWithConsent(string what, params ReadOnlySpan<(string Key, string Value)> values)
    {
        OrderedDictionary<string, object?> parameters = [];
        // The caller's pairs go in first and keep their order. The common keys are set afterwards,
        // so a caller's pair with one of those names would be overwritten.
        foreach (var (key, value) in values) parameters[key] = value;
        parameters["MaxSharkProgression"] = MaxSharkProgression;
        // Consent is asked for again at each event, so a changed choice shows in the next one. It
        // only labels the event here; it doesn't stop it from being sent.
        parameters["analytics_optin"] = AgeGateManager.IsAdultWithAnalyticsAllowed() ? 1 : 0;
        parameters["marketing_optin"] = AgeGateManager.IsAdultWithMarketingAllowed() ? 1 : 0;
        SendEvent($"General.LocalNotification.{what}", parameters);
    }

    // Accounts and saves

    public override void ReportSocialPlatformLoggin(string provider, int yearOfBirth, string gender) =>
        SendEvent("player.authentication", new() { ["provider"] = provider, ["gender"] = gender, ["yearOfBirth"] = yearOfBirth });
    /// <summary>
    /// Sends the value of GetSharkProgression, not the maximum that most events carry, so the two
    /// shouldn't be compared as one figure.
    /// </summary>
    public override void ReportRateThisApp(string result) =>
        SendEvent("Gameplay.RateThisApp", new() { ["SharkProgression"] = VelkAnalytics.GetSharkProgression(), ["RateResult"] = result, ["PopupVersion"] = 1 });
    public override void ReportCloudSavePrompt(string context, string deviceModel, string outcome) =>
        SendEvent("Gameplay.CloudSavePrompt", new() { ["Context"] = context, ["DeviceModel"] = deviceModel, ["Outcome"] = outcome });
    public override void ReportCloudSaveError(string errorMessage) =>
        SendEvent("Errors.CloudSave.CloudSaveError", new() { ["ErrorMessage"] = errorMessage, ["UserType"] = "GooglePlus" });
    /// <summary>
    /// minor is the reverse of the adult check: 0 for an adult, 1 for anyone the manager doesn't
    /// report as one.
    /// </summary>
    public override void ReportCloudSavePopupAction(string popupName, string popupAction) =>
        SendEvent("General.CloudSavePopup", new() { ["popup"] = popupName, ["action"] = popupAction, ["minor"] = AgeGateManager.IsUserAnAdult() ? 0 : 1 });
}
