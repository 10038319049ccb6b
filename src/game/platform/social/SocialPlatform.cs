using Velk.Server;

namespace Brinefang;

/// <summary>Where players have their friends, scores and achievements.</summary>
public class SocialPlatform
{
    public enum ESocialPlatform { None, Facebook, GooglePlay, AmazonCircle, AppleGameCenter, AppleSignIn, Velk, Weibo, Debug }

    /// <summary>`expiry` in seconds; -1 for never.</summary>
    public sealed record SocialPlatformCredentials(string socialID, string accessToken, int expiry);

    /// <summary>This edition has the maker's own only.</summary>
    public static SocialPlatform InstanceForFeatures { get => instance.Value; set => instance.Value = value; }
    static readonly PerSession<SocialPlatform> instance = new(static () => new SocialPlatformVelk());
    public static SocialPlatform InstanceForCloudSave => InstanceForFeatures;
    public virtual ESocialPlatform mSocialPlatform => ESocialPlatform.Velk;

    /// <summary>Empty while nobody has signed in.</summary>
    public string UserName { get; set; } = "";
    public string mSocialUserID { get; set; } = "";

    /// <summary>What the servers of analytics call this platform.</summary>
    public virtual string VADO_PROVIDER_AUTH_NAME => "NotDefined";

    /// <summary>A sign-in is under way.</summary>
    public virtual bool isAuthenticating => false;

    public virtual void Login(Action<bool> callback, bool silent) => MainThread.Post(() => callback(false));

    // Scores and achievements. The maker's own platform keeps none: they stay in the save

    /// <summary>Players can look at them there.</summary>
    public virtual bool IsLogged => false;
    public virtual void Logout() { }
    public virtual void ShowLeaderboard() { }
    public virtual void PostScore(int score, Action<bool> callback) { }
    public virtual void PostAchievement(string achievementId, Action<bool> callback) => callback(false);

    /// <summary>Which of them it has; null when it doesn't say.</summary>
    public virtual void ObtainAchievementsStatus(Action<IReadOnlyDictionary<string, bool>?> callback) => callback(null);
    public virtual void ShowAchievements() { }

    /// <summary>Gives the name as it is from now on, or what is wrong with it.</summary>
    public virtual void UpdatePlayerProfile(string username, string profileImage, Action<Error?, string> callback) =>
        MainThread.Post(() => callback(null, username));

    /// <summary>Makes sure that there is an account; that of the device always is.</summary>
    public virtual void GetCredentials(Action<bool, SocialPlatformCredentials?> callback, bool silent) => callback(true, null);
}
