/*
 * Accepts the calls that regional screens make about rewards, spending, buttons, offers, videos
 * and notifications, and does nothing with them. The method bodies are empty: no sender is called,
 * no counter or total changes, and nothing is returned. Callers may thus report without asking
 * first, and must not count on any effect.
 */
namespace Brinefang;

/// <summary>Reports of what the regional screens give and take, and of their buttons and prompts.</summary>
public partial class VelkAnalytics
{
    /// <summary>
    /// Only picks the argument of ReportUIButtonClick here, where the name isn't turned into text.
    /// </summary>
    public enum EUIButton
    {
        discount_minisharkicon, discount_carouselbutton, carousel_arrow, carousel_drag, dailyreward_icon, missions_icon,
        camera_icon, cloudsave_icon, upgrade_icon, liveevents_icon, settings_icon, equip_icon, play_icon, infopopup_shark,
        infopopup_dailyreward, infopopup_offers, itemsshop_arrow, itemsshop_close, itemsshop_unequipall, invaders_killrecord,
        confirm_purchases, Evolve_Shark, Evolve_Carousel, BattlePass_button, mangrove_Button, mangrove_SignIn, mangrove_Info,
        mangrove_Play, ggj23_Button, ggj23_SignIn, ggj23_Info, ggj23_Play, ggj23_Trivia,
    }

    /// <summary>Where the player was asked about notifications.</summary>
    public enum ELocalNotifPermissionZone { App_Boot, Menu_Options, Outside_App, Interstitial }
    public enum EOfferAction { View, Click, Purchased, Closed, Error, Scroll, Click_InfoPopUp }

    /// <summary>
    /// The source is free text and the amount may be anything, zero or negative too, as neither is
    /// looked at.
    /// </summary>
    public static void ReportCoinsCollectedWithStrSource(int coins, string source) { }
    public static void ReportGemsCollectedWithStrSource(int gems, string source) { }
    public static void ReportOtherCollectedWithStrSource(int amount, string currency, string source) { }
    public static void ReportSinkWithStrSource(int amount, string currency, string source) { }
    public static void reportSpendPoint(int points, string virtualGood) { }
    /// <summary>
    /// Arguments are still worked out by the caller before the call, so a costly balance lookup is
    /// paid for even though nothing is sent.
    /// </summary>
    public static void ReportVirtualGoodEarned(int amount, string item, string source, string type, int virtualGoodBalance,
        string sourceType, string? setSku)
    { }

    /// <summary>
    /// The origin has no default, so each caller must write one, though null is allowed.
    /// </summary>
    public static void ReportUIButtonClick(EUIButton button, string? origin) { }
    public static void ReportItemsShopEntry(SharkType shark) { }
    public static void ReportNewsPopupActionWithSharkHomeRadio(string popupName, string placement, string action) { }
    public static void ReportViewedInterstitial(string typeId, string contextId, string dismissResult) { }
    public static void ReportAdsFreeOfferAction(string zone, EOfferAction action, EOfferOrigin origin) { }
    public static void ReportAdStart(bool adWasAvailable, string provider, AdLocationName placement) { }
    /// <summary>
    /// The placement is plain text here, while ReportAdStart above takes an AdLocationName.
    /// </summary>
    public static void ReportAdEnd(bool success, string provider, string placement, int viewingSeconds) { }
    public static void ReportLocalNotificationPermissionState(bool enabled, ELocalNotifPermissionZone zone) { }
    public static void ReportLocalNotificationOSPermissionQuery(bool enabled, ELocalNotifPermissionZone zone) { }
    public static void ReportSharkProgressionJump(int initialValue, int finalValue, int numberOfJumps) { }
    public static void ReportTrevCSTSLaunch() { }
}
