namespace Brinefang;

public static class VelkRemoteConfigKey
{
    public const string switchKeySpawnEnemySharkZombie = "RixEnemySharkZombie";
}

/// <summary>Things that a live event can switch on.</summary>
public static class RemoteConfigSwitch
{
    [Pending("live events define nothing")] public static bool liveEventHasVariable(LiveEvent liveEvent, string key) => false;
}
