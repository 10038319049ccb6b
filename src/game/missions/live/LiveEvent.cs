using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>A competition that lasts some days: every run counts for its one score, and the server ranks the players.</summary>
public partial class LiveEvent
{
    /// <summary>Feeds and texts know them by name. `MAX` keeps the best run, `SUM` adds all up, `MIN` keeps the lowest.</summary>
    public enum Type
    {
        SCORE_MAX, COINS_MAX, COINS_SUM, TIME_MAX, TIME_SUM, ENEMY_MAX, ENEMY_SUM, GENERIC_MAX, GENERIC_SUM, ENEMY_TIME_MIN,
    }

    const int EventExpiryDays = 31, CleanLeaderboardMinutes = 5, FewOfSet = 3;

    /// <summary>The record that it was read from: the save keeps it as it came.</summary>
    Record m_jsonData = [];

    public string EventId { get; private set; } = "";
    public string NameKey { get; private set; } = "";
    public DateTime StartDate { get; private set; }
    public DateTime EndDate { get; init; } = DateTime.MaxValue;

    /// <summary>Best first.</summary>
    public List<PrizeTier> PrizeTiers { get; private set; } = [];

    public string MinimumBundleVersion { get; private set; } = "";
    public PlatformUtils.DeviceType MinDeviceType { get; private set; }
    public SharkType RequiredShark { get; set; } = SharkType.none;

    /// <summary>An item of the shop, or "baby" for any.</summary>
    public string RequiredAccessory { get; private set; } = "";

    /// <summary>Where it counts; `None` is everywhere.</summary>
    public AreaTransitionManager.Area RequiredArea { get; private set; }

    public Type EventType { get; set; }
    public string GenericEventKey { get; set; } = "";
    public TypeAttributes.TypeID m_targetEnemyType;
    public TypeAttributes.Species TargetEnemySpecies { get; private set; } = TypeAttributes.Species.noSpecies;

    /// <summary>It only brings configuration.</summary>
    public bool IsDBUpdate { get; private set; }
    public bool DisableClientUpdateButton { get; private set; }
    public bool IsHiddenForX { get; private set; }

    /// <summary>What it changes in the configuration while it runs.</summary>
    public NestedDictionary Config { get; private set; } = new();

    // How far the player is in it; saved
    public int ScoreToPost { get; private set; }
    bool m_dirtyScore;
    public bool ClaimedReward { get; private set; }
    public bool ViewedPrizes { get; private set; }

    DateTime m_dirtyLeaderboardTime;
    public Leaderboard.Entry[]? CachedLeaderboardEntries { get; private set; }

    /// <summary>Known from the start of a run to its end.</summary>
    public bool PlayerMeetsRequirements { get; private set; }

    public bool IsPointsEvent => EventType == Type.SCORE_MAX;
    public bool IsCoinsEvent => EventType is Type.COINS_MAX or Type.COINS_SUM;
    public bool IsTimeEvent => EventType is Type.TIME_MAX or Type.TIME_SUM or Type.ENEMY_TIME_MIN;
    public bool IsEnemyTypeEvent => EventType is Type.ENEMY_MAX or Type.ENEMY_SUM or Type.ENEMY_TIME_MIN;
    public bool IsGenericEvent => EventType is Type.GENERIC_MAX or Type.GENERIC_SUM;
    public bool IsCumulativeScoreEvent => EventType is Type.COINS_SUM or Type.TIME_SUM or Type.ENEMY_SUM or Type.GENERIC_SUM;

    public bool Ended => Clock.UtcNow > EndDate;
    public bool Active => !Ended;
    public TimeSpan TimeLeft => EndDate - Clock.UtcNow;

    /// <summary>By the device's clock.</summary>
    public DateTime LocalEndDate => TimeZoneInfo.ConvertTimeFromUtc(EndDate, Clock.Zone);

    /// <summary>Nobody asks for its prize any more.</summary>
    public bool Expired => Ended && (IsDBUpdate || -TimeLeft > TimeSpan.FromDays(EventExpiryDays));

    public bool MeetsMinimumBundleVersionRequirement =>
        MinimumBundleVersion == "" || VelkUtilities.CompareBundleVersions(VelkNativeBinding.GetBundleVersion(), MinimumBundleVersion) >= 0;
    public bool MeetsMinimumDeviceTypeRequirement => PlatformUtils.Instance.m_deviceType >= MinDeviceType;
    public bool MeetsDisplayRequirements => MeetsMinimumBundleVersionRequirement && MeetsMinimumDeviceTypeRequirement && !IsHiddenForX;
    public bool HasRequirements => RequiredShark != SharkType.none || RequiredAccessory != "";
    public bool MeetsParticipationRequirements => MeetsDisplayRequirements && (!HasRequirements || PlayerMeetsRequirements);

    public bool DirtyScore => m_dirtyScore && ScoreToPost > 0;
    public bool LeaderboardIsDirty => Clock.UtcNow > m_dirtyLeaderboardTime;

    public bool IsEventPrize(string shopItemId) => PrizeTiers.Exists(tier => tier.ItemRewardId == shopItemId);
    public bool HasVariable(string name) => Config.ContainsKey(name);
    public string GetVariableString(string name, string otherwise) => Config.GetString(name, otherwise) ?? otherwise;

    public void BeginSession() => PlayerMeetsRequirements = MeetsSharkRequirement() && MeetsAccessoryRequirement();
    public void EndSession() => PlayerMeetsRequirements = false;

    bool MeetsSharkRequirement() => RequiredShark == SharkType.none || RequiredShark == King._Instance._SharkStats.currentShark;

    /// <summary>Novelty sharks wear nothing.</summary>
    public bool MeetsAccessoryRequirement()
    {
        if (RequiredAccessory == "") return true;
        if (King._Instance._SharkStats.IsCurrentNoveltyShark) return false;
        var shop = King._Instance._ShopManager;
        return RequiredAccessory == AnyBaby
            ? shop.m_shopItems.Exists(static item => item.itemtype is ItemType.BabyShark or ItemType.SecondaryBabyShark && item.IsEquipped())
            : shop.GetItemFromName(RequiredAccessory) is { } item && item.IsEquipped() && (item.itemtype != ItemType.ItemsSet || WearsMostOf(item));
    }

    static bool WearsMostOf(ShopManager.ShopItem set) =>
        King._Instance._AccessoriesSetManager.GetDataById(set.id) is not { } data || data.GetItemsEquippedCount() > FewOfSet;

    /// <summary>Takes in what a run has brought.</summary>
    public void UpdateScore(int score)
    {
        if (score < 1) return;
        var merged = EventType == Type.ENEMY_TIME_MIN ? ScoreToPost == 0 ? score : Math.Min(score, ScoreToPost)
            : IsCumulativeScoreEvent ? (int)Math.Min((long)ScoreToPost + score, int.MaxValue)
            : Math.Max(score, ScoreToPost);
        if (merged == ScoreToPost) return;
        ScoreToPost = merged;
        m_dirtyScore = true;
        m_dirtyLeaderboardTime = Clock.UtcNow;
        VelkAnalytics.ReportLiveEventScoreUpdated(EventId, $"{EventType}", ScoreToPost);
    }

    public void OnScorePosted() => m_dirtyScore = false;
    public void OnClaimedReward() => ClaimedReward = true;
    public void OnViewedPrizes() => ViewedPrizes = true;

    public void OnLeaderboardRetrieved(Leaderboard.Entry[] entries)
    {
        CachedLeaderboardEntries = entries;
        m_dirtyLeaderboardTime = Clock.UtcNow.AddMinutes(CleanLeaderboardMinutes);
    }

    /// <summary>The same event, read anew: what the player has done in it stays.</summary>
    public void UpdatePersistentData(LiveEvent older)
    {
        ScoreToPost = older.ScoreToPost;
        m_dirtyScore = older.m_dirtyScore;
        ClaimedReward = older.ClaimedReward;
        ViewedPrizes = older.ViewedPrizes;
        PlayerMeetsRequirements = older.PlayerMeetsRequirements;
    }

    public Record Save()
    {
        m_jsonData["ScoreToPost"] = ScoreToPost;
        m_jsonData["DirtyScore"] = DirtyScore;
        m_jsonData["ClaimedReward"] = ClaimedReward;
        m_jsonData["ViewedPrizes"] = ViewedPrizes;
        return m_jsonData;
    }
}
