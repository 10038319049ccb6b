namespace Brinefang;

/// <summary>The authored hunts.</summary>
public sealed class Content_Collectables : Asset
{
    public List<CollectableHunt> allCollectables = [];
}

/// <summary>
/// Hunts for things that are hidden in the sea for some days: one after the other appears, and the last one brings
/// something to wear.
/// </summary>
public class CollectablesManager
{
    /// <summary>The only hunt whose dates stand in the configuration of this edition.</summary>
    const string enableCollectable = "Sharkmas2018";

    readonly List<CollectableHunt> m_allCollectables = King._Instance.m_settingsCollectables?.allCollectables ?? [];
    Dictionary<string, object?> mPersistence = [];

    /// <summary>Once the configuration holds.</summary>
    public void Initialize()
    {
        GetCollectableByName(enableCollectable)?.LoadRemoteConfig(RemoteConfigManager.Instance, enableCollectable);
        CheckAndActivateCollectable();
    }

    /// <summary>Other editions name the hunts that have dates there.</summary>
    public void LoadRemoteConfig(RemoteConfigManager provider)
    {
        foreach (var name in provider.GetVariableString("RemoteConfigSwitch.CollectableName", "").Split(','))
            GetCollectableByName(name)?.LoadRemoteConfig(provider, name);
    }

    public void CheckAndActivateCollectable()
    {
        foreach (var hunt in m_allCollectables) hunt.TryActivate(mPersistence);
    }

    public void OnGamePlayStart()
    {
        CheckAndActivateCollectable();
        m_allCollectables.Find(static hunt => hunt.m_isActive && !hunt.TipHaveBeenShown())?.SetTipShownState(1);
    }

    public CollectableHunt? GetCollectableByName(string name) => m_allCollectables.Find(hunt => hunt.m_name == name);
    public CollectableHunt? GetCollectableByReward(string rewardName) => m_allCollectables.Find(hunt => hunt.m_rewardId == rewardName);
    public bool IsCollectableActive(string name) => GetCollectableByName(name) is { m_isActive: true };
    public bool IsCollectableCompleted(string name) => GetCollectableByName(name) is { } hunt && hunt.IsCollectableCompleted();
    public bool IsCollectableItemCollected(string name, string sku) => GetCollectableByName(name) is { } hunt && hunt.IsCollectableItemCollected(sku);
    public bool IsCollectableItemReadyToBeSpawned(string name, string sku) =>
        GetCollectableByName(name) is { } hunt && hunt.IsCollectableItemReadyToBeSpawned(sku);

    /// <summary>The shark has eaten something that a hunt may have hidden. Whether it was what the hunt waited for.</summary>
    public bool OnCollectableCollected(TypeAttributes.TypeID id)
    {
        var hunt = m_allCollectables.Find(hunt => hunt.m_itemsList.Exists(item => item.type == id));
        if (hunt?.Find(id) is not { } message) return false;
        if (message != "") Signals.Show(message, style: ScreenMessage.EPresetStyle.InfoMiddle);
        return true;
    }

    public Dictionary<string, object?> Save()
    {
        foreach (var hunt in m_allCollectables)
            if (hunt.m_isActive) mPersistence[hunt.m_name] = hunt.Save();
        return mPersistence;
    }

    public void Load(Dictionary<string, object?> data) => mPersistence = data;
}
