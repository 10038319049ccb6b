namespace Brinefang;

/// <summary>Keys of texts that are put together.</summary>
public static class TextKey
{
    /// <summary>Without a network, where the store insists on real names and where it doesn't.</summary>
    public static string noNetKid =>
        ChannelFeatureManager.isActive(ChannelFeature.noForceAutonym) ? "RIX_ENTER_NOCONNECTION" : "RIX_ENTER_NOCONNECTION_NOTOPPO";

    public static string tipIAPLimit(RixKidsIAPPolicy.IAPPolicyResult reason) => $"RIX_IAP_L_{reason}";
    public static string redeemFail(string code) => "RIX_REDEEM_FAIL_" + code;
    public static string profileFail(string tag) => "FE_POPUP_UpdatePlayerProfile_Fail" + tag;
    public static string profileError(int code) => $"FE_POPUP_UpdatePlayerProfile_Error{code}";
    public static string currencyX(string type) => "RIX_AMOUNT_" + type;
    public static string taskDescription(string tid) => string.Format("RIX_SHARKDAILY_TASK{0}", tid);
    public static string applicationName(string cpID) => "RIX_CROSSPROMO_GAME_" + cpID;
    public static string applicationTip(string cpID) => "RIX_CROSSPROMO_TIP_" + cpID;
}
