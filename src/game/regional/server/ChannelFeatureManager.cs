namespace Brinefang;

public enum ChannelFeature { noTelCS, noForceAutonym, noGuest, noPayCallback, noCS, noParentsCare, noAd }

/// <summary>What a store wants to be switched off.</summary>
[Pending("only the test store is known")]
public static class ChannelFeatureManager
{
    /// <summary>The test store can be told to leave a purchase without an answer.</summary>
    public static bool isActive(ChannelFeature feature) => feature == ChannelFeature.noPayCallback;
}
