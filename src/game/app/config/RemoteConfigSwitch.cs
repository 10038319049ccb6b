/*
 * Decides at creation which seasonal scene content stays, by boolean switches in one section of
 * the remote configuration. A switch component first lets the current live event replace its key,
 * then destroys its controlled objects if the switch under the resulting key is off. The skin
 * component asks the same static lookup, but with its key as authored, and swaps a material
 * instead of destroying anything.
 */
namespace Brinefang;

public static class VelkRemoteConfigKey
{
    public const string switchKeySpawnMooncake = "RixMooncake";
    public const string switchKeySpawnHeartNationalDay = "RixHeartNationalDay";
    public const string switchKeySpawnEnemySharkZombie = "RixEnemySharkZombie";
}

/// <summary>Removes things from a scene while their switch is off. A live event may put its own things in their place.</summary>
public sealed class RemoteConfigSwitch : Component
{
    const string Section = "RemoteConfigSwitch.";

    /// <summary>What a live event may use an old season's place for, and what of the old season goes then.</summary>
    static readonly IReadOnlyList<(string Key, string[] Becomes, string[] Removed)> Seasons = Array.AsReadOnly(
    [
        ("PotofGold", new[] { VelkRemoteConfigKey.switchKeySpawnMooncake, VelkRemoteConfigKey.switchKeySpawnHeartNationalDay }, Array.Empty<string>()),
        ("SaintPatrick", [VelkRemoteConfigKey.switchKeySpawnMooncake, VelkRemoteConfigKey.switchKeySpawnHeartNationalDay], ["SP_Leprechaun"]),
        ("Halloween", [VelkRemoteConfigKey.switchKeySpawnEnemySharkZombie], ["SP_Football_Evil", "PF_PumpkinManager"]),
    ]);

    public string m_key = "";
    public bool m_defaultState;
    public List<SceneObject> m_controlledObjects = [];

    /// <summary>
    /// Only presence counts, not the value: an event that lists a key as false still claims the
    /// season's place, and `IsOn` then decides.
    /// </summary>
    public static bool liveEventHasVariable(LiveEvent liveEvent, string key) => liveEvent.Config.ContainsKey(Section + key);

    public static bool IsOn(string key, bool otherwise) => RemoteConfigManager.Instance.GetVariableBoolean(Section + key, otherwise);

    protected override void OnCreate()
    {
        // Must precede the check below, which would otherwise test the old season's key.
        if (LiveEventsManager.Instance.CurrentLiveEvent is { } liveEvent) TakeSeasonOf(liveEvent);
        if (!IsOn(m_key, m_defaultState))
            foreach (var controlled in m_controlledObjects) Destroy(controlled);
        if (m_key == "SharkWeek") Object.SetActive(false);
    }

    void TakeSeasonOf(LiveEvent liveEvent)
    {
        foreach (var (key, becomes, removed) in Seasons)
        {
            // The first name in `becomes` that the event has wins. With `m_key` "PotofGold" and an
            // event holding only "RixHeartNationalDay", that becomes the key; with both,
            // "RixMooncake" does.
            if (m_key != key || becomes.FirstOrDefault(name => liveEventHasVariable(liveEvent, name)) is not { } season) continue;
            m_key = season;
            // Matches any part of a direct child's name, so numbered copies go too.
            foreach (var child in Object.Children)
                if (removed.Any(child.Name.Contains)) Destroy(child);
            if (key == "Halloween" && Name == "PF_PumpkinsMapObject") Destroy(Object);
            return;
        }
    }
}

/// <summary>Dresses its renderer while a switch is on.</summary>
public sealed class RemoteConfigChangeSkin : Component
{
    public string m_key = "";
    public bool m_defaultState;
    public Material? m_skin;

    protected override void OnCreate()
    {
        if (RemoteConfigSwitch.IsOn(m_key, m_defaultState) && Get<MeshRenderer>() is { } renderer) renderer.SharedMaterial = m_skin;
    }
}
