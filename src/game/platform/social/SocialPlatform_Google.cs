/*
 * Passes the game's sign-in, score and achievement calls on to Play Games. Login gathers its
 * callers, authenticates once, copies the user's ID and name, and then answers them together.
 * GetCredentials signs in first if needed, then runs a coroutine that polls for a server code. The
 * other requests check IsLogged first and do nothing or answer with a refusal when signed out.
 * Achievement names are translated on the way out and back again for the status.
 */
using System.Collections;

namespace Brinefang;

/// <summary>What the game asks of Play Games. No edition for a desktop has it.</summary>
public interface IPlayGames
{
    bool IsAuthenticated { get; }
    string UserId { get; }
    string UserName { get; }

    void SignOut();
    void Authenticate(bool silent, Action<bool> callback);

    /// <summary>Asks for another code, which <see cref="ServerAuthCode"/> has some frames later.</summary>
    void RequestServerAuthCode();
    /// <summary>
    /// Null while a requested code is still on its way; RefreshCredentials polls it once a frame.
    /// </summary>
    string? ServerAuthCode { get; }

    void ReportScore(int score, string leaderboard, Action<bool> callback);
    void ReportProgress(string achievement, double percent, Action<bool> callback);

    /// <summary>Gives which ones are completed; null when they can't be had.</summary>
    void LoadAchievements(Action<IReadOnlyDictionary<string, bool>?> callback);
    void ShowLeaderboard(string leaderboard);
    void ShowAchievements();
}

/// <summary>Friends, scores and achievements on Play Games. `achievements`: the game's name of each, with the one that Play Games gave it.</summary>
public sealed class SocialPlatform_Google(IPlayGames playGames, IReadOnlyDictionary<string, string> achievements, string leaderboard) : SocialPlatform
{
    /// <summary>
    /// Handed out as the expiry of each code, so 15 minutes.
    /// </summary>
    const int TOKEN_EXPIRATION = 900;   // seconds

    bool mLoginInProccess;
    Action<bool>? mPendingLoginCallbacks;

    public override ESocialPlatform mSocialPlatform => ESocialPlatform.GooglePlay;
    public override string VADO_PROVIDER_AUTH_NAME => "GooglePlay";
    public override bool IsLogged => playGames.IsAuthenticated;
    public override void Logout() => playGames.SignOut();

    /// <summary>One at a time; who asks meanwhile hears how it ends.</summary>
    public override void Login(Action<bool> callback, bool silent)
    {
        // Joined before the check, so a second caller during a sign-in causes no second
        // Authenticate, yet both callbacks run.
        mPendingLoginCallbacks += callback;
        if (mLoginInProccess) return;
        mLoginInProccess = true;
        playGames.SignOut();
        playGames.Authenticate(silent, success =>
        {
            // Must come before the callbacks, since RefreshCredentials puts mSocialUserID into the
            // credentials.
            if (success) TakeUser();
            Preferences.Set(SocialFeatures.WasSignedIn, success ? 1 : 0);
            Preferences.Save();
            // The list is taken and cleared before anyone is called. A callback that calls Login
            // again thus starts a new sign-in; clearing afterwards would drop it.
            var waiting = mPendingLoginCallbacks;
            (mPendingLoginCallbacks, mLoginInProccess) = (null, false);
            waiting?.Invoke(success);
        });
    }

    void TakeUser()
    {
        (mSocialUserID, UserName) = (playGames.UserId, playGames.UserName);
        VelkAnalytics.ReportSocialPlatformLoggin(VADO_PROVIDER_AUTH_NAME, yearOfBirth: 0, gender: "");
        VelkAnalyticsVado.SetSocialPlatformPlayerID(mSocialUserID);
    }

    public override void GetCredentials(Action<bool, SocialPlatformCredentials?> callback, bool silent)
    {
        if (IsLogged) King._Instance.Run(RefreshCredentials(callback));
        else Login(success =>
        {
            if (success) King._Instance.Run(RefreshCredentials(callback));
            else callback(false, null);
        }, silent);
    }

    /// <summary>
    /// Relies on ServerAuthCode being null after the request until the new code arrives; an old
    /// code left there would end the loop at once.
    /// </summary>
    IEnumerator RefreshCredentials(Action<bool, SocialPlatformCredentials?> callback)
    {
        playGames.RequestServerAuthCode();
        while (playGames.ServerAuthCode is null) yield return null;
        callback(true, new(mSocialUserID, playGames.ServerAuthCode, TOKEN_EXPIRATION));
    }

    public override void PostScore(int score, Action<bool> callback)
    {
        if (IsLogged) playGames.ReportScore(score, leaderboard, callback);
        else callback(false);
    }

    public override void PostAchievement(string achievementId, Action<bool> callback)
    {
        // A name missing from the dictionary is refused without asking Play Games. 100 is a
        // percentage: achievements are reported as complete, never in steps.
        if (IsLogged && achievements.TryGetValue(achievementId, out var known)) playGames.ReportProgress(known, 100, callback);
        else callback(false);
    }

    public override void ObtainAchievementsStatus(Action<IReadOnlyDictionary<string, bool>?> callback)
    {
        // Null passes through as "unknown". Otherwise Play Games' names turn back into the game's:
        // with A=x1 and B=x2, a reply of x1=true gives A=true, and B is left out rather than
        // false.
        if (!IsLogged) callback(null);
        else playGames.LoadAchievements(completed => callback(completed is null ? null
            : achievements.Where(one => completed.ContainsKey(one.Value)).ToDictionary(static one => one.Key, one => completed[one.Value])));
    }

    public override void ShowLeaderboard()
    {
        if (IsLogged) playGames.ShowLeaderboard(leaderboard);
    }

    public override void ShowAchievements()
    {
        if (IsLogged) playGames.ShowAchievements();
    }
}
