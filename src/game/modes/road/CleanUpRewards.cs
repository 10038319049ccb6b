using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>What seven days of cleaning up bring: rewards for all, and more with the pass. Garbage opens them.</summary>
public sealed class CleanUpRewards(GGJManager cleanUp)
{
    /// <summary>The last reward doesn't wait for the last piece.</summary>
    public const float REDUCE_TARGET_PROGRESS = 0.9f;
    const int MinUnlockGarbageNumber = 50;

    public RewardTrack mRewards_CN { get; private set; } = new([]);
    public RewardTrack mIapRewards { get; private set; } = new([]);

    /// <summary>At which part of all garbage each reward opens.</summary>
    float[] m_rewardsGarbageToCollect = [];

    /// <summary>Gives what is wrong with the document, if anything.</summary>
    public IEnumerable<string> Init(Record config)
    {
        m_rewardsGarbageToCollect = RewardTrack.Percents(config.TryGetValue<string>("RewardsCollectPercentage", out var text) ? text : "");
        (mRewards_CN, mIapRewards) = (Read(config, "Rewards"), Read(config, "RewardIaps"));
        if (mRewards_CN.Count != m_rewardsGarbageToCollect.Length || mRewards_CN.Count == 0)
            yield return $"{mRewards_CN.Count} Rewards for {m_rewardsGarbageToCollect.Length} percentages";
    }

    RewardTrack Read(Record config, string key) => new([.. (config.GetValueOrDefault(key) as Record ?? []).Values.OfType<Record>()
        .Take(m_rewardsGarbageToCollect.Length).Select(static one => new LiveEventCollectablesManager.LiveEventCollectables.Reward(one))]);

    /// <summary>All of it, as the bar counts it.</summary>
    public int GarbageForAll => (int)(cleanUp.TotalGarbageToCollect * REDUCE_TARGET_PROGRESS);

    /// <summary>Like "450/900". What is cleaned up beyond that opens nothing more.</summary>
    public string ProgressText => $"{Texts.Number(Math.Min(cleanUp.TotalGarbageCollected, GarbageForAll))}/{Texts.Number(GarbageForAll)}";

    /// <summary>Pieces that open the reward. In floats: with doubles, a tenth of 1,000 would take 89.</summary>
    public int GetAmountGarbageToCollectToGiveRewardRix(int index) =>
        (int)(float)((float)(m_rewardsGarbageToCollect[index] * cleanUp.TotalGarbageToCollect) * REDUCE_TARGET_PROGRESS);

    /// <summary>Open rewards, as long as one of them waits to be taken.</summary>
    public int GetRewardIndex() => mRewards_CN.Ready(IsOpen);
    public int GetIAPRewardIndex() => mIapRewards.Ready(IsOpen);

    /// <summary>A player who has cleaned up a little is ready for the invaders. In this edition their sharks decide that.</summary>
    public bool IsInvaderUnlocked() => cleanUp.TotalGarbageCollected >= MinUnlockGarbageNumber;

    /// <summary>Those that all garbage of their part has opened, without anything off.</summary>
    public int GetMaxRewardIndex() => m_rewardsGarbageToCollect.Count(part => cleanUp.TotalGarbageCollected >= part * cleanUp.TotalGarbageToCollect);

    bool IsOpen(int index) => cleanUp.TotalGarbageCollected >= GetAmountGarbageToCollectToGiveRewardRix(index);

    public void Save(Record block)
    {
        mIapRewards.Save(block, "IAPRewardGiven");
        mRewards_CN.Save(block, "RewardGiven");
    }

    public void Load(Record block)
    {
        mIapRewards.Read(block, "IAPRewardGiven");
        mRewards_CN.Read(block, "RewardGiven");
    }
}
