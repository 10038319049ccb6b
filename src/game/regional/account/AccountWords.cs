/*
 * Pairs phrases with actions that open one account window each, or report a logout, without the
 * state that leads there in play. Where a window wants a callback, it mostly gets an empty one, so
 * closing it sets off nothing further from here.
 */
namespace Brinefang;

/// <summary>Opens the windows about the player's account, most of which a grown-up never meets.</summary>
static class AccountWords
{
    /// <summary>
    /// Not all of these are mere pictures: closing the window of "show Bedtime" quits the game, and
    /// "show RealName" runs a real login that may call back without any form.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Account"] = static () => BrinAPI.showOnPopup("prefabs/Debug_KidsPolicy_InputAge",
            "RIX_KIDS_TITLE_UNNAMED", onClose: null, alwaysShowClose: true),
        ["show RealName"] = static () => RixKidsValidate.Instance.Object.GetOrAdd<AutonymOfficial>().login(static () => { }, silent: false),
        ["show Unnamed"] = static () => RixKidsRewardPopup.show("RIX_KIDS_TITLE_UNNAMED", "RIX_KID_NO_NET_C",
            "RIX_VISITORMODE_TIP1", "RIX_VISITORMODE_BTN2", "RIX_VISITORMODE_BTN1", alwaysShowCloseButton: true, static _ => { }),
        ["show Bedtime"] = static () => RixKidsTimePolicy.EndTheGame(),
        ["show Break"] = RixPopupKidTime.show,
        ["show Ban"] = VessickLogin.ShowBan,
        ["show NoNetwork"] = static () => RixKidsValidate.showPopupInternetNotReachable(static () => { }),
        ["show PrivacyTip"] = PopupPrivacyTip.Show,
        ["show ShareGems"] = static () => WXShare.CheckSharePhotoReward(static () => { }),
        ["logout"] = static () => RixOrbelPlayerReceiver.Instance.LogoutSuccessCallback(""),
    };
}
