using Record = System.Collections.Generic.Dictionary<string, object?>;
using Reward = Brinefang.LiveEventCollectablesManager.LiveEventCollectables.Reward;

namespace Brinefang;

/// <summary>
/// The road of the invaders: honor opens its rewards, for all and for the pass. Larger sharks walk on a richer level; the one
/// that a season began with lasts until it ends.
/// </summary>
public sealed class HonorRoad
{
    const int RewardsOfLevel = 5;
    const string LevelKey = "INVCURRENTREWARDINDEXKEY", HonorKey = "INVADDITIVEHONORKEY", PassKey = "RIXINVADERPURCHASEDKEY", PassWeekKey = "roadPassWeek";

    /// <summary>Of the three packs of honor.</summary>
    static readonly IReadOnlyList<string> PackKeys = Array.AsReadOnly(["INVGETHONORLEFTKEY", "INVGETHONORCENTERKEY", "INVGETHONORRIGHTKEY"]);

    /// <summary>Behind the key of a pack: when the last one was taken, as with the pass, and how much it brought.</summary>
    const string Week = "Week", Honor = "Honor";

    sealed record Level(SharkType From, int[] Honors, RewardTrack Rewards, RewardTrack IapRewards);

    static readonly Level NoLevel = new(SharkType.reef, [], new([]), new([]));

    List<Level> levels = [];

    /// <summary>Where the bar stands at 0 honor and at each reward, 0 to 1.</summary>
    float[] m_rewardsHonorToCollect = [];

    /// <summary>From 1; 0 until this process has asked for it.</summary>
    int mCurrentRewadIndex;

    // What the season has brought so far

    /// <summary>Honor besides that of beaten invaders.</summary>
    public int AdditiveHonor { get => RixTool.getUserDataByKey(HonorKey, 0); set => RixTool.setUserDataByKey(HonorKey, value); }

    /// <summary>Below 0 for who loses more than he wins.</summary>
    public int AllHonor => AdditiveHonor + SharkInvadersManager.Instance.GetTotalKillsAmount();

    public bool HasPass { get => RixTool.getUserDataByKey(PassKey, false); set => RixTool.setUserDataByKey(PassKey, value); }

    /// <summary>In which the last one was bought, by the clock; 0 once it has served in a second season.</summary>
    static int PassWeek { get => RixTool.getUserDataByKey(PassWeekKey, 0); set => RixTool.setUserDataByKey(PassWeekKey, value); }

    public void TakePass() => (HasPass, PassWeek) = (true, SharkInvadersManager.CalculateSeasonId());

    public bool IsPackTaken(GGJManager.GetHonorPanelType pack) => RixTool.getUserDataByKey(PackKeys[(int)pack], false);

    public void TakePack(GGJManager.GetHonorPanelType pack, int honor)
    {
        var key = PackKeys[(int)pack];
        RixTool.setUserDataByKey(key, true);
        RixTool.setUserDataByKey(key + Week, SharkInvadersManager.CalculateSeasonId());
        RixTool.setUserDataByKey(key + Honor, honor);
        AdditiveHonor += honor;
    }

    /// <summary>Another season goes on here. What was bought from `week` on, by a wrong clock or when the last one was over, serves in it, too.</summary>
    internal void BringPurchases(int week)
    {
        week = Math.Max(week, 1);
        if (PassWeek >= week) (HasPass, PassWeek) = (true, 0);
        foreach (var pack in PackKeys.Skip(1))   // the first one is free
        {
            if (RixTool.getUserDataByKey(pack + Week, 0) < week) continue;
            RixTool.setUserDataByKey(pack + Week, 0);
            if (RixTool.getUserDataByKey(pack, false)) continue;
            RixTool.setUserDataByKey(pack, true);
            AdditiveHonor += RixTool.getUserDataByKey(pack + Honor, 0);
        }
    }

    // The level

    public int CurrentRewadIndex
    {
        get
        {
            if (levels.Count == 0) return 1;   // the document hasn't come yet
            if (mCurrentRewadIndex == 0) mCurrentRewadIndex = RixTool.getUserDataByKey(LevelKey, 0);
            if (mCurrentRewadIndex >= 1 && mCurrentRewadIndex <= levels.Count) return mCurrentRewadIndex;
            mCurrentRewadIndex = FindInvaderSeasonRewardIndex();
            RixTool.setUserDataByKey(LevelKey, mCurrentRewadIndex);
            return mCurrentRewadIndex;
        }
    }

    /// <summary>The last one that the player's largest shark may walk; everybody may walk the first.</summary>
    int FindInvaderSeasonRewardIndex()
    {
        var largest = King._Instance._SharkStats.Unlocks.GetHighestOwnedShark();
        return Math.Max(levels.FindLastIndex(level => largest >= level.From), 0) + 1;
    }

    Level Current => levels.ElementAtOrDefault(CurrentRewadIndex - 1) ?? NoLevel;

    public RewardTrack GetInvaderRewards() => Current.Rewards;
    public RewardTrack GetInvaderIapRewards() => Current.IapRewards;
    public int GetCurrentNeedHonor(int index) => Current.Honors[index];

    /// <summary>Open rewards, as long as one of them waits to be taken.</summary>
    public int GetInvaderRewardIndex(int allHonor) => Current.Rewards.Ready(index => Current.Honors[index] <= allHonor);
    public int GetInvaderIAPRewardIndex(int allHonor) => Current.IapRewards.Ready(index => Current.Honors[index] <= allHonor);

    /// <summary>Taken or not.</summary>
    public int GetMaxInvaderRewardIndex() => Current.Honors.Count(honor => honor <= AllHonor);

    /// <summary>How full the bar is, 0 to 1.</summary>
    public float GetCurentInvaderRewardPorgress(int allHonor)
    {
        var honors = Current.Honors;
        var next = Array.FindIndex(honors, honor => allHonor < honor);
        if (next < 0) return 1;
        var before = next == 0 ? 0 : honors[next - 1];
        var (from, to) = (m_rewardsHonorToCollect[next], m_rewardsHonorToCollect[next + 1]);
        return Math.Clamp(from + (float)(allHonor - before) / (honors[next] - before) * (to - from), 0, 1);
    }

    /// <summary>All is open again, for the shark that the player has by now. The caller saves.</summary>
    public void CreateNewSeason()
    {
        foreach (var level in levels)
        {
            level.Rewards.Forget();
            level.IapRewards.Forget();
        }
        mCurrentRewadIndex = 0;
        RixTool.setUserDataByKey(LevelKey, 0);
        AdditiveHonor = 0;
        HasPass = false;
        foreach (var pack in PackKeys) RixTool.setUserDataByKey(pack, false);
    }

    /// <summary>Notes everything that a new season takes away.</summary>
    internal void Rest(Record block)
    {
        Save(block);
        (block[LevelKey], block[HonorKey], block[PassKey]) = (CurrentRewadIndex, AdditiveHonor, HasPass);
        foreach (var pack in PackKeys) block[pack] = RixTool.getUserDataByKey(pack, false);
    }

    internal void Resume(Record block)
    {
        Load(block);
        mCurrentRewadIndex = block.TryGetValue(LevelKey, out int level) ? level : 0;
        RixTool.setUserDataByKey(LevelKey, mCurrentRewadIndex);
        AdditiveHonor = block.TryGetValue(HonorKey, out int honor) ? honor : 0;
        HasPass = block.GetValueOrDefault(PassKey) is true;
        foreach (var pack in PackKeys) RixTool.setUserDataByKey(pack, block.GetValueOrDefault(pack) is true);
    }

    // Reading and saving

    /// <summary>Gives what is wrong with the document, if anything.</summary>
    public IEnumerable<string> Init(Record config)
    {
        levels = [];
        var authored = config.GetValueOrDefault("InvaderRewards") as Record ?? [];
        while (authored.GetValueOrDefault($"Level{levels.Count + 1}") is Record level && Read(level) is { } read) levels.Add(read);
        if (levels.Count == 0 || levels.Count < authored.Count) yield return $"InvaderRewards: {levels.Count} of {authored.Count} levels can be read";

        m_rewardsHonorToCollect = RewardTrack.Percents(config.TryGetValue<string>("InvaderCollectPercentage", out var marks) ? marks : "");
        if (m_rewardsHonorToCollect.Length > RewardsOfLevel) yield break;
        yield return $"InvaderCollectPercentage: not {RewardsOfLevel + 1} numbers";
        m_rewardsHonorToCollect = [.. Enumerable.Range(0, RewardsOfLevel + 1).Select(static i => (float)i / RewardsOfLevel)];
    }

    static Level? Read(Record level)
    {
        var steps = Enumerable.Range(1, RewardsOfLevel).Select(i => level.GetValueOrDefault($"InvaderReward{i}") as Record ?? []).ToArray();
        var free = steps.Select(static step => step.GetValueOrDefault("Normal") as Record).OfType<Record>().ToArray();
        if (free.Length < RewardsOfLevel || !level.TryGetValue<string>("minSharkType", out var shark) || !Enum.TryParse(shark, out SharkType from)) return null;
        return new(from, [.. steps.Select(static step => step.TryGetValue("Honor", out int honor) ? honor : int.MaxValue)],
            new([.. free.Select(static one => new Reward(WithItselfInstead(one)))]), new([.. steps.Select(static step => new Reward(step))]));
    }

    static Record WithItselfInstead(Record reward) =>
        new(reward) { ["AltSku"] = reward.GetValueOrDefault("Sku"), ["AltAmount"] = reward.GetValueOrDefault("Amount") };

    public void Save(Record block)
    {
        for (var i = 0; i < levels.Count; i++)
        {
            levels[i].IapRewards.Save(block, $"Level{i + 1}INVADERIAPRewardGiven");
            levels[i].Rewards.Save(block, $"Level{i + 1}INVADERRewardGiven");
        }
    }

    public void Load(Record block)
    {
        for (var i = 0; i < levels.Count; i++)
        {
            levels[i].IapRewards.Read(block, $"Level{i + 1}INVADERIAPRewardGiven");
            levels[i].Rewards.Read(block, $"Level{i + 1}INVADERRewardGiven");
        }
    }
}
