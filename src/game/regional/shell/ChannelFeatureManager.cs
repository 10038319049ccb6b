namespace Brinefang;

public enum ChannelFeature { noTelCS = 0, noAd = 6 }

/// <summary>What a store wants to be switched off.</summary>
[Pending("no store is known")]
public static class ChannelFeatureManager
{
    public static bool isActive(ChannelFeature feature) => false;
}
