using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Knows all journeys and who is away, and gives what they bring.</summary>
public class BrinMissionDiscovery : Component
{
    public enum SeatType { none, common, ad }

    DateTime lastResetDateTime;

    QuellonRevivalData Data => field ??= Content.Load<QuellonRevivalData>("JsonConfig/quellon_revival") ?? new();

    public bool isDisable => !Data.enable;
    public SharkType minSharkType => Data.minConditionQuellon;
    public IReadOnlyList<MissionData> missions => Data.discoveryMissons.missionList;
    public bool isUnlocked => King._Instance._SharkStats.Unlocks.GetHighestOwnedShark() >= minSharkType;

    /// <summary>How many are back. One thing to look at, too, as long as somebody else could leave.</summary>
    public int Waiting => !ServerTimeManager.Instance.isReady || !isUnlocked ? 0
        : missions.Count(static one => one.hasCompleted(ServerTimeManager.Instance.Now)) is > 0 and var back ? back
        : missions.Count(static one => one.hasExplorer) < Seats && (IsNewDay(ServerTimeManager.Instance.Now) || missions.Any(static one => one.IsFree)) ? 1 : 0;

    int Seats => Data.discoveryMissons.maxDiscovery + (ChannelFeatureManager.isActive(ChannelFeature.noAd) ? 0 : Data.discoveryMissons.maxAdsDiscovery);

    /// <summary>Who is back keeps the seat until the reward is taken.</summary>
    public SeatType hasSeatType =>
        missions.Count(static one => one.hasExplorer && !one.isAd) < Data.discoveryMissons.maxDiscovery ? SeatType.common
        : missions.Count(static one => one.hasExplorer && one.isAd) < Data.discoveryMissons.maxAdsDiscovery ? SeatType.ad : SeatType.none;

    /// <summary>A video was watched for the next one that leaves, and nobody has left yet.</summary>
    public bool HasAdSeat { get; set; }

    public bool IsAnyBack =>
        ServerTimeManager.Instance.isReady &&
        Array.Exists(Data.discoveryMissons.missionList, static one => one.hasCompleted(ServerTimeManager.Instance.Now));
    public bool IsAnyAway => Array.Exists(Data.discoveryMissons.missionList, static one => one.hasExplorer);

    /// <summary>A shark counts in its base form. Buttons ask in each frame: it leaves no garbage.</summary>
    public MissionData? JourneyOf(SharkType explorer)
    {
        foreach (var mission in Data.discoveryMissons.missionList)
            if (mission.hasExplorer && mission.ExplorerType == explorer) return mission;
        return null;
    }

    public bool isExploring(SharkType explorer) => JourneyOf(explorer) is not null;

    bool IsNewDay(DateTime now) => lastResetDateTime == default ||
        DateTimeUlti.IsLaterDay(now.AddHours(-Data.discoveryMissons.refreshTime), lastResetDateTime.AddHours(-Data.discoveryMissons.refreshTime));

    /// <summary>Each morning all journeys can be made again.</summary>
    public bool checkReset(DateTime now)
    {
        if (!IsNewDay(now)) return false;
        lastResetDateTime = now;
        foreach (var mission in missions) mission.reset();
        BrinAPI.savePlayerData();
        return true;
    }

    /// <summary>Once: the shark is at home from then on.</summary>
    public void claim(MissionData mission)
    {
        if (!mission.hasCompleted(ServerTimeManager.Instance.Now)) return;
        var tier = mission.rewardBase.trackingTier;
        grantReward(mission.rewardBase);
        if (mission.matchSpecialCondition && mission.rewardSpecial is { } special)
        {
            tier += "," + special.trackingTier;
            grantReward(special);
        }
        RixTracking.exploreClaim(mission, tier);
        mission.onClaimed();
        BrinAPI.savePlayerData();
    }

    static void grantReward(RewardData reward) =>
        Currency.Earn(reward.IsCoins ? Currency.Type.Coins : Currency.Type.Gems, reward.amount, VelkAnalytics.CURRENCY_SOURCES.exploring);

    public Record save() => new()
    {
        ["a"] = lastResetDateTime.Ticks.ToString(CultureInfo.InvariantCulture),
        ["b"] = missions.ToDictionary(static one => one.id.ToString(CultureInfo.InvariantCulture), static one => (object?)one.saveTo()),
    };

    public void load(Record saved)
    {
        lastResetDateTime = MissionData.SavedDate(saved, "a");
        var entries = saved.GetValueOrDefault("b") as Record ?? [];
        foreach (var mission in missions) mission.loadFrom(entries.GetValueOrDefault(mission.id.ToString(CultureInfo.InvariantCulture)) as Record ?? []);
    }
}
