using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>A place in a room for one thing at a time.</summary>
public class HomeSlot
{
    /// <summary>Of the reward that was drawn; empty until one is.</summary>
    public string mName = "";

    /// <summary>It can be collected.</summary>
    public bool mComplete;

    /// <summary>The player keeps it when the others are drawn again.</summary>
    public bool mLock;

    /// <summary>The tier of the reward, from 0.</summary>
    public int mSelfLevel;

    /// <summary>The player has done something for it: neither a refresh nor a new day takes it away.</summary>
    public virtual bool IsKept => mComplete;
}

/// <summary>What radio and pub have in common: their levels, the count of the day, and which rewards a refresh may replace.</summary>
/// <param name="source">Reports know the room by it.</param>
public abstract class HomeRoom(IReadOnlyList<HomeLevel> levels, string source)
{
    public const int Slots = 3;

    public string Source => source;

    /// <summary>From 1.</summary>
    public int m_level { get; protected set; } = 1;
    public int m_maxLevel => levels.Count;

    /// <summary>Rewards that lead to the next level, so far.</summary>
    public int m_updatedNum { get; protected set; }

    /// <summary>Collected since the last reset.</summary>
    public int m_currentCompleteNum { get; protected set; }

    /// <summary>A refresh replaces only rewards of this many tiers.</summary>
    public int m_maxRefreshLevel { get; protected set; } = 1;

    public HomeLevel m_currentConfig => GetConfigByLevel(m_level);
    public int Tiers => m_currentConfig.m_pros.Length;
    public bool IsDoneForToday => m_currentCompleteNum >= m_currentConfig.m_dailyNum;

    /// <summary>With what is on its way there will be as many as a day gives.</summary>
    public bool IsFullForToday => m_currentCompleteNum + OnTheWay >= m_currentConfig.m_dailyNum;

    /// <summary>Rewards that the player has done something for, and will collect.</summary>
    protected abstract int OnTheWay { get; }

    /// <summary>So many rewards can be collected.</summary>
    public abstract int Waiting { get; }

    public HomeLevel GetConfigByLevel(int level) => levels[Math.Clamp(level, 1, levels.Count) - 1];

    public void SetNewRefreshMaxLevel(int level)
    {
        m_maxRefreshLevel = Math.Clamp(level, 1, Tiers);
        BrinAPI.savePlayerData();
    }

    /// <summary>True when it was the last one that the next level took.</summary>
    protected bool Count(HomeSlot collected)
    {
        m_currentCompleteNum++;
        if (m_currentConfig is { m_updateNeedLevel: > 0 and var need } && collected.mSelfLevel + 1 >= need) m_updatedNum++;
        if (m_updatedNum < m_currentConfig.m_updateNeedNum) return false;
        m_updatedNum = 0;
        if (m_level == m_maxLevel) return false;
        m_level++;
        return true;
    }

    /// <summary>The first one at which the chances used up reach a number that was drawn; -1 when they don't.</summary>
    protected static int Pick(IEnumerable<int> chances)
    {
        var (left, at) = (Rng.Range(0, 100), 0);
        foreach (var chance in chances)
        {
            left -= chance;
            if (left < 0) return at;
            at++;
        }
        return -1;
    }
}

/// <summary>The three slots of a room, what is drawn for them by chance, and how it is collected.</summary>
public abstract class HomeRoom<TSlot, TReward>(IReadOnlyList<HomeLevel> levels, IReadOnlyList<TReward[]> tiers, string source) : HomeRoom(levels, source)
    where TSlot : HomeSlot, new() where TReward : HomeReward
{
    const float SecondsToSave = 0.5f;

    protected readonly TSlot[] slots = [new(), new(), new()];

    public override int Waiting => CountOf(static slot => slot.mComplete);
    protected override int OnTheWay => CountOf(static slot => slot.IsKept);

    /// <summary>Leaves no garbage: buttons ask in each frame.</summary>
    protected int CountOf(Func<TSlot, bool> test)
    {
        var count = 0;
        foreach (var slot in slots)
            if (test(slot)) count++;
        return count;
    }

    /// <summary>Null for a name that the document doesn't have, or no longer.</summary>
    public TReward? GetRewardConfig(string name) => tiers.SelectMany(static tier => tier).FirstOrDefault(reward => reward.mName == name);

    /// <summary>As they are to be shown: none is empty.</summary>
    public IReadOnlyList<TSlot> GetSlots()
    {
        var empty = slots.Where(static slot => slot.mName == "").ToArray();
        foreach (var slot in empty) Draw(slot);
        if (empty.Length > 0) King.Wait(SecondsToSave, BrinAPI.savePlayerData, ignoreTimescale: true);   // the frame in which the room opens has enough to do
        return slots;
    }

    protected bool CanRefresh(TSlot slot) => !slot.mLock && !slot.IsKept && slot.mSelfLevel < m_maxRefreshLevel;

    /// <summary>Draws all that may be replaced; false when there are none.</summary>
    protected bool Refresh()
    {
        var replaced = slots.Where(CanRefresh).ToArray();
        foreach (var slot in replaced) Draw(slot);
        return replaced.Length > 0;
    }

    public void ToggleLock(int index)
    {
        slots[index].mLock = !slots[index].mLock;
        BrinAPI.savePlayerData();
    }

    /// <summary>First the tier, then one of its rewards. With chances that don't add up the slot may stay as it was.</summary>
    protected void Draw(TSlot slot)
    {
        var tier = tiers[Math.Max(Pick(m_currentConfig.m_pros), 0)];
        var drawn = Pick(tier.Select(static reward => reward.mProbability));
        if (drawn < 0) return;
        (slot.mName, slot.mSelfLevel, slot.mComplete, slot.mLock) = (tier[drawn].mName, tier[drawn].mSelfLevel, false, false);
        OnDrawn(slot, tier[drawn]);
    }

    protected virtual void OnDrawn(TSlot slot, TReward reward) { }

    /// <summary>A new day.</summary>
    public void Reset()
    {
        m_currentCompleteNum = 0;
        for (var i = 0; i < slots.Length; i++)
            if (!slots[i].IsKept) slots[i] = new();
    }

    /// <summary>
    /// Collects what is ready, and saves once, when the slot holds something else already: whoever ends the program in
    /// between has it once.
    /// </summary>
    public CollectedReward? Collect(int index, Transform from)
    {
        var slot = slots[index];
        if (!slot.mComplete || GetRewardConfig(slot.mName) is not { } reward) return null;
        var amount = reward.mAmount * TimesAsMuch(slot);
        var isNewLevel = Count(slot);
        slots[index] = new();
        Draw(slots[index]);
        Give(reward.mSku, amount, from);
        BrinAPI.savePlayerData();
        return new(reward.mSku, amount, isNewLevel);
    }

    protected virtual int TimesAsMuch(TSlot slot) => 1;

    /// <summary>For reports.</summary>
    protected virtual string NameOfHead(string sku) => sku;

    void Give(string sku, int amount, Transform from)
    {
        if (sku == GameProgress.Coins)
        {
            Currency.Receive(Currency.Type.Coins, amount, from);
            VelkAnalytics.ReportCoinsCollectedWithStrSource(amount, Source);
        }
        else if (sku == GameProgress.Gems)
        {
            Currency.Receive(Currency.Type.Gems, amount, from);
            VelkAnalytics.ReportGemsCollectedWithStrSource(amount, Source);
        }
        else
        {
            RixSharkCameraManager.Instance.GiveRewardHeadByPub(sku, amount, 1);
            VelkAnalytics.ReportOtherCollectedWithStrSource(amount, NameOfHead(sku), Source);
        }
    }

    // Saving. What is damaged or missing starts afresh.

    protected static T Read<T>(Record block, string key, T otherwise) => block.TryGetValue<T>(key, out var value) ? value : otherwise;

    public abstract void Load(Record block);
    public abstract void Save(Record block);

    protected void Load(Record block, string level, string updatedNum, string completeNum, string refreshLevel)
    {
        m_level = Math.Clamp(Read(block, level, 1), 1, m_maxLevel);
        m_updatedNum = Math.Max(Read(block, updatedNum, 0), 0);
        m_currentCompleteNum = Math.Max(Read(block, completeNum, 0), 0);
        m_maxRefreshLevel = Math.Clamp(Read(block, refreshLevel, 1), 1, Tiers);
    }

    /// <summary>`prefix` stands before the keys of a slot, and its number behind them.</summary>
    protected TSlot LoadSlot(Record block, string prefix, int index)
    {
        if (GetRewardConfig(Read(block, $"{prefix}Name{index}", "")) is not { } reward) return new();
        return new()
        {
            mName = reward.mName,
            mSelfLevel = reward.mSelfLevel,
            mComplete = Read(block, $"{prefix}Complete{index}", false),
            mLock = Read(block, $"{prefix}Lock{index}", false)
        };
    }

    protected static void SaveSlot(Record block, string prefix, int index, HomeSlot slot)
    {
        block[$"{prefix}Name{index}"] = slot.mName;
        block[$"{prefix}Complete{index}"] = slot.mComplete;
        block[$"{prefix}Lock{index}"] = slot.mLock;
        block[$"{prefix}SelfLevel{index}"] = slot.mSelfLevel;
    }
}

/// <summary>What a player got out of a room.</summary>
/// <param name="IsNewLevel">It was the last one that the next level took.</param>
public sealed record CollectedReward(string Sku, int Amount, bool IsNewLevel);
