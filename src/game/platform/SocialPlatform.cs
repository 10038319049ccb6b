namespace Brinefang;

/// <summary>Where players have their friends, scores and achievements.</summary>
public partial class SocialPlatform
{
    public enum ESocialPlatform { GooglePlay = 2, Velk = 6 }

    /// <summary>This edition has the maker's own only.</summary>
    [PerSession] public static partial SocialPlatform InstanceForFeatures { get; }
    public static SocialPlatform InstanceForCloudSave => InstanceForFeatures;
    public ESocialPlatform mSocialPlatform => ESocialPlatform.Velk;

    /// <summary>Empty while nobody has signed in.</summary>
    public string UserName { get; set; } = "";
    public string mSocialUserID { get; set; } = "";

    /// <summary>Makes sure that there is an account; that of the device always is.</summary>
    public void GetCredentials(Action<bool> callback, bool silent) => callback(true);
}
