namespace Brinefang;

/// <summary>Where players have their friends, scores and achievements.</summary>
public class SocialPlatform
{
    public enum ESocialPlatform { GooglePlay = 2, Velk = 6 }

    static readonly PerSession<SocialPlatform> instance = new(static () => new());

    /// <summary>This edition has the maker's own only.</summary>
    public static SocialPlatform InstanceForFeatures => instance.Value;
    public ESocialPlatform mSocialPlatform => ESocialPlatform.Velk;

    /// <summary>Empty while nobody has signed in.</summary>
    public string UserName { get; set; } = "";
}
