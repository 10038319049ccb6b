using Velk.Server;
using VelkUsersLib;

namespace Brinefang;

/// <summary>The maker's own accounts: base of the ways to sign in. One sign-in runs at a time, and all who ask meanwhile hear how it ends.</summary>
public abstract class SocailPlatformRix : SocialPlatform
{
    const string ExpiryKey = "SocialTokenExpireTime";

    /// <summary>The account that the server gave this installation, and its password.</summary>
    protected const string AutomaticID = "SocialID", AutomaticToken = "SocialToken", Automatic = "AUTOMATIC";

    readonly SensitiveTextChecker checker = new();
    Action<bool>? pendingLoginCallbacks;
    bool loginInProcess;
    int socialTokenExpireTime = Preferences.GetInt(ExpiryKey);

    protected string socialToken = "";

    public override string VADO_PROVIDER_AUTH_NAME => "VELK";
    public override bool isAuthenticating => loginInProcess;

    public override void GetCredentials(Action<bool, SocialPlatformCredentials?> callback, bool silent) =>
        callback(true, new(mSocialUserID, socialToken, socialTokenExpireTime));

    /// <summary>Who gives no `callbackFail` hears that it failed like everybody else.</summary>
    protected void doLogin(Action<bool>? callback, string authMethod, string socialID, string accessToken, bool silent,
        Action<AuthResponseInternal>? callbackOK, Action<AuthError>? callbackFail = null,
        string socialNetwork = "", string upgradeToSocialID = "", string upgradeToSocialPW = "")
    {
        pendingLoginCallbacks += callback;
        if (loginInProcess) return;
        loginInProcess = true;
        if (Device.Reachable)
            VelkServer.Instance.auth(authMethod, socialID, accessToken, socialTokenExpireTime,
                Take, Fail, silent, socialNetwork, upgradeToSocialID, upgradeToSocialPW);
        else MainThread.Post(() => onLoginFinished(false));

        void Take(AuthResponseInternal answer)
        {
            (socialTokenExpireTime, UserName) = (answer.socialExpiry, answer.alias);
            Preferences.Set(ExpiryKey, socialTokenExpireTime);
            callbackOK?.Invoke(answer);
            onLoginFinished(true);
            AccountOrders.SendPostToLoginServer();
        }

        void Fail(AuthError error)
        {
            if (callbackFail is not null) callbackFail(error);
            else onLoginFinished(false);
        }
    }

    /// <summary>In another way, for the same callers.</summary>
    protected void Restart(Action login)
    {
        loginInProcess = false;
        login();
    }

    protected void onLoginFinished(bool success)
    {
        loginInProcess = false;
        var waiting = pendingLoginCallbacks;
        pendingLoginCallbacks = null;
        waiting?.Invoke(success);
    }

    /// <summary>The partner looks at the name first.</summary>
    public override void UpdatePlayerProfile(string username, string profileImage, Action<Error?, string> callback) => checker.check(username, refused =>
    {
        if (refused is not null) callback(refused, "");
        else
            VelkServer.Instance.UpdatePlayerProfile(username, profileImage,
                (error, answer) => callback(error, error is null ? answer!["alias"] as string ?? "" : ""));
    });

    protected void KeepAutomaticAccount(AuthResponseInternal answer)
    {
        if (answer.automaticID == "" || answer.automaticPW == "") return;
        ProtectedTexts.Set(AutomaticID, answer.automaticID);
        ProtectedTexts.Set(AutomaticToken, answer.automaticPW);
    }
}

/// <summary>Signs in by itself: the first time the server hands out an account, which this installation keeps.</summary>
public sealed class SocialPlatformVelk : SocailPlatformRix
{
    public SocialPlatformVelk() => ReadAccount();

    void ReadAccount() => (mSocialUserID, socialToken) = (ProtectedTexts.Get(AutomaticID) ?? "", ProtectedTexts.Get(AutomaticToken) ?? "");

    public override void Login(Action<bool> callback, bool silent) => doLogin(callback, Automatic, mSocialUserID, socialToken, silent, answer =>
    {
        KeepAutomaticAccount(answer);
        ReadAccount();
    });
}
