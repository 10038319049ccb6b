using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>All journeys that sharks can be sent on, as authored.</summary>
public sealed class QuellonRevivalData : Asset
{
    public bool enable;

    /// <summary>With it, or a mightier one, the journeys begin.</summary>
    public SharkType minConditionQuellon;
    public DiscoveryMissonData discoveryMissons = new();
}

public sealed class DiscoveryMissonData
{
    /// <summary>The hour of the server's day at which each journey can be made again.</summary>
    public int refreshTime;

    /// <summary>Sharks that can be away at once; the others for a video each.</summary>
    public int maxDiscovery, maxAdsDiscovery;
    public MissionData[] missionList = [];
}

/// <summary>One of the things that a shark may bring; `rate` is how likely, from 0 to 1.</summary>
public sealed class RewardData
{
    public string type = "Coins";
    public int amount;
    public float rate = 1;

    public bool IsCoins => type == "Coins";
    public string trackingTier => $"{type}_{amount}";
}

/// <summary>A journey: which shark it is for, how long it takes, and what comes of it. The save keeps who is away, and since when.</summary>
public sealed class MissionData
{
    public int id;

    /// <summary>How often a day; 0 for any number of times.</summary>
    public int dailyMax;
    public SharkType unlockConditions;
    public string title = "", desc = "", hint = "";

    /// <summary>Seconds.</summary>
    public int time;
    public SharkType baseRewardConditions;

    /// <summary>One of them is asked for each day, and brings more.</summary>
    public SharkType[] specialRewardConditions = [];
    public RewardData[] baseReward = [], specialReward = [];

    int discoveredCount, baseRewardIndex = -1, specialRewardIndex = -1, specialConditionIndex;

    public DateTime startDate { get; private set; }

    /// <summary>The base form of the shark that is away, also when it is back and nobody has taken what it brought; else empty.</summary>
    public string explorer
    {
        get;
        private set => ExplorerType = SharkStats.ParseSharkType(field = value);
    } = "";
    public bool isAd { get; private set; }

    public bool hasExplorer => explorer != "";
    public SharkType ExplorerType { get; private set; } = SharkType.none;
    public bool isMax => dailyMax >= 1 && discoveredCount >= dailyMax;
    public SharkType specialCondition =>
        specialConditionIndex < specialRewardConditions.Length ? specialRewardConditions[specialConditionIndex] : SharkType.none;
    public bool matchSpecialCondition => hasExplorer && specialRewardConditions.Contains(ExplorerType);

    /// <summary>Whose picture the card shows.</summary>
    public SharkType conditionShow => hasExplorer ? ExplorerType : specialCondition != SharkType.none ? specialCondition : baseRewardConditions;

    public string baseRewardFormatRange => Range(baseReward);
    public string? specialRewardFormatRange => specialReward.Length > 0 ? Range(specialReward) : null;
    public RewardData rewardBase => Drawn(baseReward, ref baseRewardIndex)!;
    public RewardData? rewardSpecial => Drawn(specialReward, ref specialRewardIndex);

    static string Range(RewardData[] rewards) =>
        rewards.Length == 1 ? $"{rewards[0].amount}" : $"{rewards.Min(static one => one.amount)}~{rewards.Max(static one => one.amount)}";

    public bool IsLocked => King._Instance._SharkStats.GetStats(unlockConditions).m_progress.playLocked;

    /// <summary>Somebody can be sent on it.</summary>
    public bool IsFree => !IsLocked && !hasExplorer && !isMax;

    public void startDiscover(DateTime now, string shark, bool viaAd)
    {
        (startDate, explorer, isAd) = (now, shark, viaAd);
        discoveredCount++;
    }

    /// <summary>Calls it back, without a reward. The journey doesn't count for the day.</summary>
    public void stopDiscover()
    {
        (startDate, explorer, isAd) = (default, "", false);
        discoveredCount = Math.Max(discoveredCount - 1, 0);
    }

    /// <summary>Seconds since it left. Nobody stays away longer because the clock was set back.</summary>
    public double duration(DateTime now)
    {
        if (startDate > now) startDate = now;
        return startDate == default ? 0 : (now - startDate).TotalSeconds;
    }

    public bool hasCompleted(DateTime now) => hasExplorer && duration(now) >= time;

    public void reset()
    {
        discoveredCount = 0;
        if (!hasExplorer) DrawCondition();
    }

    internal void onClaimed()
    {
        explorer = "";
        DrawCondition();
    }

    void DrawCondition() => specialConditionIndex = specialRewardConditions.Length > 0 ? Random.Shared.Next(specialRewardConditions.Length) : 0;

    /// <summary>What was drawn once stays, or one could look again until it is the best.</summary>
    static RewardData? Drawn(RewardData[] candidates, ref int index)
    {
        if (candidates.Length == 0) return null;
        if (index == -1) index = Draw(candidates, Random.Shared.Next(1, 101));
        return candidates[index < candidates.Length ? index : 0];
    }

    /// <param name="percent">From 1 to 100.</param>
    internal static int Draw(RewardData[] candidates, int percent)
    {
        float sum = 0;
        return Math.Max(Array.FindIndex(candidates, one => percent <= MathF.Round(sum += one.rate * 100)), 0);
    }

    public Record saveTo() => new()
    {
        ["a"] = startDate.Ticks.ToString(CultureInfo.InvariantCulture),
        ["b"] = discoveredCount,
        ["c"] = explorer,
        ["d"] = baseRewardIndex,
        ["e"] = specialRewardIndex,
        ["f"] = isAd,
        ["g"] = specialConditionIndex,
    };

    public void loadFrom(Record saved)
    {
        (startDate, discoveredCount, explorer) = (SavedDate(saved, "a"), Math.Max(Number("b", 0), 0), saved.GetValueOrDefault("c") as string ?? "");
        (baseRewardIndex, specialRewardIndex, specialConditionIndex) = (Number("d", -1), Number("e", -1), Math.Max(Number("g", 0), 0));
        isAd = saved.GetValueOrDefault("f") is true;
        if (ExplorerType == SharkType.none) explorer = "";

        int Number(string key, int otherwise) =>
            saved.GetValueOrDefault(key) switch { int number => number, long number => (int)Math.Clamp(number, -1, int.MaxValue), _ => otherwise };
    }

    internal static DateTime SavedDate(Record saved, string key) =>
        long.TryParse($"{saved.GetValueOrDefault(key)}", CultureInfo.InvariantCulture, out var ticks) && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks
            ? new(ticks) : default;
}
