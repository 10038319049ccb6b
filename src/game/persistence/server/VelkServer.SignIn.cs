/*
 * Signs the player in and takes over the session that the server returns. A call goes from auth
 * through doAuth to AuthVelk, which asks the social platform for credentials and then runs the
 * mAuth command; the result comes back through the callbacks in reverse. If the social account
 * exists already, auth asks the player and sends the changed request once more. TakeSession fills
 * the user, the token and IsLogged before the caller hears of success.
 */
using Velk.Server;
using VelkUsersLib;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Signing in, with the account of this device or one of a partner.</summary>
public partial class VelkServer
{
    /// <summary>
    /// The order counts: TakeSession takes every state before Unknown as signed in, so a new
    /// state's place decides what it means.
    /// </summary>
    public enum AuthState { NewUser, NewSocialLogin, Authenticated, Unknown, Error }

    /// <summary>
    /// An answer that lacks one of these is turned into an error, so TakeSession can read its keys
    /// without looking whether they exist.
    /// </summary>
    static readonly IReadOnlyList<string> AuthAnswer = Array.AsReadOnly(
    [
        "cloudCredentials", "cloudCredentialsExpiry", "velkID", "savePath", "bucket", "sessionToken", "sessionExpiry", "socialExpiry", "authState",
    ]);

    /// <summary>
    /// With a social network, the account of this device becomes one of that network. If such a one exists already, the player
    /// chooses which of the two to keep.
    /// </summary>
    public void auth(string authMethod, string socialID, string accessToken, int expiry, Action<AuthResponseInternal>? callbackOK, Action<AuthError>? callbackFail,
        bool silent, string socialNetwork = "", string upgradeToSocialID = "", string upgradeToSocialPW = "")
    {
        var request = new AuthRequest(PLATFORM, VelkNativeBinding.GetBundleVersion(), authMethod, socialID, accessToken, expiry) { game = GAME_ID };
        // All three parts are needed; without one of them this is a plain sign-in. The first try
        // doesn't discard the device's account, since that is the player's choice.
        if (socialNetwork != "" && upgradeToSocialID != "" && upgradeToSocialPW != "")
            request.SetUpgradeToSocial(socialNetwork, upgradeToSocialID, upgradeToSocialPW, discardAutomaticUser: false);
        doAuth(request, callbackOK, error =>
        {
            if (error.Reason != AuthErrorCodes.SocialUserAlreadyExists)
            {
                callbackFail?.Invoke(error);
                return;
            }
            PopupManager.Instance.showMessage("GMTOOL_LIVE_EVENT", "WB_ACCOUNT_EXIST", "IG_POPUP_QUIT_YES", "IG_POPUP_QUIT_NO", answer =>
            {
                // Yes gives up the automatic account for the existing social one. Any other answer
                // takes the upgrade out of the request, which then signs in as it would have
                // without a network.
                if (answer == UIPopup.ECloseAction.AcceptButton) request.SetUpgradeToSocial(socialNetwork, upgradeToSocialID, upgradeToSocialPW, discardAutomaticUser: true);
                else request.ClearUpgradeToSocial();
                // The caller's own callbackFail goes in here, so a second failure is reported and
                // doesn't open the popup again.
                doAuth(request, callbackOK, callbackFail, silent);
            }, alwaysShowCloseButton: false);
        }, silent);
    }

    void doAuth(AuthRequest request, Action<AuthResponseInternal>? ok, Action<AuthError>? fail, bool silent) => AuthVelk(request.GetAsDictionary(), (error, answer) =>
    {
        if (error is not null)
        {
            fail?.Invoke(WhyNot(error));
            return;
        }
        // The ID is stored only if none is there yet, and the local user's is not stored, so a
        // later sign-in doesn't overwrite the first real one.
        if (ProtectedTexts.Get("VelkID") is null && mGameServerUserId != LocalUser) ProtectedTexts.Set("VelkID", mGameServerUserId);
        RixPVPManager.Instance.getPlayerData(mGameServerUserId);
        // The loose answer becomes a typed one by way of JSON; if that gives nothing, the caller
        // gets an empty response, not null.
        ok?.Invoke(Records.Read<AuthResponseInternal>(SaveJson.Write(answer)) ?? new AuthResponseInternal());
    }, silent);

    /// <summary>The user service puts its own error into the message.</summary>
    static AuthError WhyNot(Error error)
    {
        // The JSON may stand behind other text, so reading starts at the first brace. A message
        // like "timeout" has none, and then the error carries that text and the code of the
        // command.
        var json = error.Message.IndexOf('{');
        return (json < 0 ? null : Records.Read<AuthResponse>(error.Message[json..])?.error) ?? new AuthError { name = "", message = error.Message, code = error.ErrorCode };
    }

    void AuthVelk(Dictionary<string, string> parameters, Action<Error?, Record?> callback, bool silent) => SocialPlatform.InstanceForCloudSave.GetCredentials(success =>
    {
        if (!success)
        {
            // Without credentials nothing is sent, and the caller gets an error with an empty
            // message.
            callback(new Error(""), null);
            return;
        }
        parameters["deviceToken"] = Device.Get();
        parameters["velkID"] = King._PersistenceManager.mCloudUserID;
        Commander.Instance.RunCommand(mAuth, parameters, (error, answer) =>
        {
            if (error is null && !Commander.IsValidResponse(answer!, AuthAnswer)) error = new InvalidServerResponseError("Missing response params: " + string.Join(',', AuthAnswer));
            // This must come before the callback, because doAuth reads mGameServerUserId there.
            if (error is null) TakeSession(answer!);
            callback(error, answer);
        }, retries: 0);
    }, silent);

    void TakeSession(Record answer)
    {
        mGameServerUserId = answer["velkID"] as string ?? "";
        mGameServerSessionToken = answer["sessionToken"] as string ?? "";
        // "Authenticated" is 2 and lies below Unknown at 3, so it counts as logged in; "Error" at
        // 4 doesn't, nor does a text that names no state.
        IsLogged = Enum.TryParse<AuthState>(answer["authState"] as string, out var state) && state < AuthState.Unknown;
    }
}
