using System.Globalization;

namespace Brinefang;

/// <summary>One hunt: what is hidden, from when to when, and what the last thing brings. Its dates follow the device's clock.</summary>
public class CollectableHunt
{
    const string DATE_FORMAT = "yyyy-MM-dd", DEBUG_TAG = "Collectables: ", CountKey = "itemsCollected";

    /// <summary>Something hidden.</summary>
    public class Item
    {
        /// <summary>Its name for spawners and pictures.</summary>
        public string sku = "";

        /// <summary>What is eaten to find it.</summary>
        public TypeAttributes.TypeID type;

        /// <summary>Text key of what the player reads then.</summary>
        public string tid = "";
    }

    public string m_name = "";
    public PlatformUtils.DeviceType m_minDeviceType;

    /// <summary>The item of the shop that the last find brings.</summary>
    public string m_rewardId = "";

    /// <summary>Days like 2030-12-14. On the second one it is over.</summary>
    public string m_startDate = "", m_expireDate = "";

    /// <summary>Between two things.</summary>
    public float m_IntervalInHours;
    public string m_tipToShow = "", m_tidRewardGot = "";

    /// <summary>In the order in which they are found.</summary>
    public List<Item> m_itemsList = [];

    [NotAuthored] public bool m_isActive;
    [NotAuthored] public int mCurrentItemsCollected;

    /// <summary>Without its own name here a hunt never starts.</summary>
    string m_remoteCollectableName = "";
    DateTime mCurrentStartDate;
    int mCurrentIntervalSeconds;

    string TipKey => $"Collectable.{m_name}.tipShown";

    public void LoadRemoteConfig(RemoteConfigManager provider, string collectableName)
    {
        m_remoteCollectableName = collectableName;
        if (collectableName == "") return;
        var prefix = $"Collectables.{collectableName}.";
        m_startDate = provider.GetVariableString(prefix + "startDate", m_startDate);
        m_expireDate = provider.GetVariableString(prefix + "expireDate", m_expireDate);
        var hours = provider.GetVariableDouble(prefix + "timeInterval", m_IntervalInHours);
        if (hours >= 0) m_IntervalInHours = (float)hours;
    }

    /// <summary>It then runs until the program ends, whatever the clock says.</summary>
    public void TryActivate(Dictionary<string, object?> saved)
    {
        if (m_isActive || m_remoteCollectableName != m_name || PlatformUtils.Instance.m_deviceType < m_minDeviceType) return;
        if (!TryDay(m_startDate, out mCurrentStartDate) || !TryDay(m_expireDate, out var end)) return;
        if (Clock.Now < mCurrentStartDate || Clock.Now.AddSeconds(1) > end) return;

        mCurrentIntervalSeconds = (int)(m_IntervalInHours * 3600);
        m_isActive = true;
        if ((saved.GetValueOrDefault(m_name) as Dictionary<string, object?>).TryGetValue(CountKey, out int found))
            mCurrentItemsCollected = Math.Clamp(found, 0, m_itemsList.Count);
        if (King._Instance._InventoryManager.HasBoughtItem(m_rewardId)) mCurrentItemsCollected = m_itemsList.Count;
    }

    bool TryDay(string text, out DateTime day)
    {
        if (DateTime.TryParseExact(text, DATE_FORMAT, CultureInfo.InvariantCulture, DateTimeStyles.None, out day)) return true;
        VelkLogger.LogError($"{DEBUG_TAG}Error parsing SKU '{m_remoteCollectableName}'");
        return false;
    }

    public bool IsCollectableCompleted() => m_isActive && mCurrentItemsCollected >= m_itemsList.Count;
    public bool IsCollectableItemCollected(string sku) =>
        m_isActive && m_itemsList.FindIndex(item => item.sku == sku) is var place and >= 0 && place < mCurrentItemsCollected;

    /// <summary>Only the next thing can appear, and each has to wait for its time.</summary>
    public bool IsCollectableItemReadyToBeSpawned(string sku) => Next is { } next && next.sku == sku &&
        Clock.Now > mCurrentStartDate.AddSeconds((double)mCurrentIntervalSeconds * mCurrentItemsCollected);

    Item? Next => m_isActive && mCurrentItemsCollected < m_itemsList.Count ? m_itemsList[mCurrentItemsCollected] : null;

    /// <summary>What the player reads about it; null for what was not to be found now.</summary>
    public string? Find(TypeAttributes.TypeID type)
    {
        if (Next is not { } item || item.type != type) return null;
        VelkAnalytics.ReportXmasTreePartCollected(item.sku);
        mCurrentItemsCollected++;
        var message = Localization.Get(item.tid);
        if (!IsCollectableCompleted() || King._Instance._ShopManager.GetItemFromName(m_rewardId) is not { } reward || reward.IsPurchased()) return message;
        King._Instance._InventoryManager.GiftItem(reward.id, 1, VelkAnalytics.FreeItemSource.Other, autoEquip: true);
        return (message == "" ? "" : message + "\n\n") + Localization.Get(m_tidRewardGot);
    }

    public bool TipHaveBeenShown() => m_tipToShow == "" || Preferences.GetInt(TipKey) == 1;
    public void SetTipShownState(int state) => Preferences.Set(TipKey, state);

    public Dictionary<string, object?> Save() => new() { [CountKey] = mCurrentItemsCollected };
}
