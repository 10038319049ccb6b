namespace Brinefang;

/// <summary>Links an account of a social network to that of the maker. This edition signs nobody in this way.</summary>
public sealed class SocialPlatformWeibo : SocailPlatformRix
{
    const string NetworkID = "RIXWBUID", NetworkToken = "RIXWBAT", Network = "WEIBO";

    public SocialPlatformWeibo() => (mSocialUserID, socialToken) = (ProtectedTexts.Get(NetworkID) ?? "", ProtectedTexts.Get(NetworkToken) ?? "");

    static (string ID, string Token) Own => (ProtectedTexts.Get(AutomaticID) ?? "", ProtectedTexts.Get(AutomaticToken) ?? "");

    public override void Login(Action<bool> callback, bool silent)
    {
        if (Own is { ID: not "", Token: not "" } own) doLogin(callback, Automatic, own.ID, own.Token, silent, null);
        else if (mSocialUserID == "" || socialToken == "") doLogin(callback, Automatic, "", "", silent, KeepAutomaticAccount);
        else doLogin(callback, Network, mSocialUserID, socialToken, silent, KeepAutomaticAccount, _ => AskAgain(silent));
    }

    /// <summary>The network doesn't know the player any more: they sign in there again, or go on with the maker's account alone.</summary>
    void AskAgain(bool silent)
    {
        saveWBMeta("", "");
        PopupManager.Instance.Messages.showMessage("GMTOOL_LIVE_EVENT", "WB_EXPIRY", "FB_LOGIN_LOG_IN", answer =>
        {
            if (answer == UIPopup.ECloseAction.AcceptButton) onLoginFinished(false);
            else Restart(() => doLogin(null, Automatic, "", "", silent, KeepAutomaticAccount));
        }, alwaysShowCloseButton: true);
    }

    /// <summary>The maker's account becomes one of the network, too.</summary>
    public void AuthUpgrade(string socialID, string accessToken) => doLogin(null, Automatic, Own.ID, Own.Token, silent: true, answer =>
    {
        KeepAutomaticAccount(answer);
        saveWBMeta(socialID, accessToken);
    }, null, Network, socialID, accessToken);

    void saveWBMeta(string socialID, string accessToken)
    {
        (mSocialUserID, socialToken) = (socialID, accessToken);
        ProtectedTexts.Set(NetworkID, socialID);
        ProtectedTexts.Set(NetworkToken, accessToken);
    }
}
