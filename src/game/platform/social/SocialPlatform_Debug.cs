/*
 * Two platforms without a real service behind them. In the first, Login restores the stored user,
 * or opens a popup and stores the answer through Keep. Being signed in is nothing but having a
 * user ID, so Login, Keep and Logout steer IsLogged by changing that text. The script words put
 * this platform in place before they open their windows. The second platform refuses sign-ins,
 * credentials and scores at once.
 */
namespace Brinefang;

/// <summary>
/// For developers: asks who signs in, and remembers it until they sign out. Every second achievement is refused, and a note says
/// what a window would show.
/// </summary>
public sealed class SocialPlatform_Debug(SocialPlatform.ESocialPlatform kind) : SocialPlatform
{
    const string UserKey = "DEV_SocialUserID";

    public override ESocialPlatform mSocialPlatform => kind;
    /// <summary>
    /// False until Login has run, even if a user is stored, because only Login reads the
    /// preference.
    /// </summary>
    public override bool IsLogged => mSocialUserID != "";

    public override void Login(Action<bool> callback, bool silent)
    {
        mSocialUserID = Preferences.GetText(UserKey, mSocialUserID);
        if (IsLogged) callback(true);
        else Ask(callback);
    }

    void Ask(Action<bool> callback)
    {
        var popup = PopupManager.Instance.GetPopup<Debug_Popup_AskUserToLogin>(PopupManager.EPopupType.DebugAskUserToLogin);
        if (!popup)
        {
            // The caller still gets its answer when there is no popup; otherwise it would wait
            // forever.
            callback(false);
            return;
        }
        // SetSpinner returns the previous state, which the closing handler puts back before it
        // answers.
        var isWaiting = GUIRoot.Instance.SetSpinner(false);   // nobody could answer below it
        popup.SetPopupTitle($"Platform: {kind}");
        popup.ShowPopup(action =>
        {
            GUIRoot.Instance.SetSpinner(isWaiting);
            // Only the X button refuses. For kind Debug, a selection of 2 gives the ID "Debug_2"
            // and the name "Player Debug_2".
            if (action != UIPopup.ECloseAction.PopupXButton) Keep($"{kind}_{popup.mUserSelected}");
            callback(action != UIPopup.ECloseAction.PopupXButton);
        });
    }

    /// <summary>
    /// An empty user signs out: the stored text is empty too, so the next Login asks again.
    /// </summary>
    void Keep(string user)
    {
        (mSocialUserID, UserName) = (user, user == "" ? "" : $"Player {user}");
        Preferences.Set(UserKey, user);
        Preferences.Save();
    }

    public override void Logout() => Keep("");

    public override void GetCredentials(Action<bool, SocialPlatformCredentials?> callback, bool silent) =>
        Login(success => callback(success, success ? new(mSocialUserID, "PLAINSTAMP", expiry: -1) : null), silent);

    public override void PostScore(int score, Action<bool> callback) => callback(false);

    /// <summary>
    /// Each call draws anew, so an achievement refused once may pass later. The delay follows game
    /// time and stretches when that slows.
    /// </summary>
    public override void PostAchievement(string achievementId, Action<bool> callback) =>
        King.Wait(Rng.Range(1f, 2f), () => callback(Rng.Range(0, 10) < 5), ignoreTimescale: false);

    public override void ShowLeaderboard() => Tell($"{SocialFeatures.m_bestScore}");
    public override void ShowAchievements() => Tell(SocialFeatures.GetUnpostedAchievements());
    void Tell(string what) => PopupManager.Instance.Messages.ShowNotification($"{mSocialUserID}: {what}");

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Achievements"] = static () =>
        {
            UseIt();
            var missions = PopupManager.Instance.GetPopup<Popup_MissionsView>(PopupManager.EPopupType.MissionsView);
            if (!missions) return;
            missions.Setup(SharkType.reef, showAchievements: true);
            missions.ShowPopup(null);
        },
        ["show PlatformScores"] = static () =>
        {
            UseIt();
            SocialFeatures.Leaderboard_OpenWindow();
        },
    };

    /// <summary>
    /// A debug platform already in place stays, and with it the user who signed in.
    /// </summary>
    static void UseIt()
    {
        if (InstanceForFeatures is not SocialPlatform_Debug) InstanceForFeatures = new SocialPlatform_Debug(ESocialPlatform.Debug);
    }
}

/// <summary>For programs without any such service.</summary>
public sealed class SocialPlatform_None : SocialPlatform
{
    public override ESocialPlatform mSocialPlatform => ESocialPlatform.None;
    public override string VADO_PROVIDER_AUTH_NAME => "None";
    /// <summary>
    /// Answers inside the call, whereas the base class posts its answer to the main thread.
    /// </summary>
    public override void Login(Action<bool> callback, bool silent) => callback(false);
    public override void GetCredentials(Action<bool, SocialPlatformCredentials?> callback, bool silent) => callback(false, null);
    /// <summary>
    /// The base method never calls back; this one does.
    /// </summary>
    public override void PostScore(int score, Action<bool> callback) => callback(false);
}
