using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>A task, and the shark that does it.</summary>
public sealed class SharkPubTaskReward : HomeSlot
{
    public SharkType mUseShark = SharkType.none;

    /// <summary>Each baby that goes along brings the reward once more, each thing that is worn saves time.</summary>
    public string[] mPets = [], mEquipments = [];

    public int mUseSeconds;
    public int mMulNum = 1;
    public DateTime mStartTime;

    /// <summary>The shark is away, until somebody collects what it brings.</summary>
    public bool mInProgress;

    public override bool IsKept => mInProgress;
}

/// <summary>Gives idle sharks work. Up to two can be away at once.</summary>
public sealed class SharkPub(SharkHomeConfig config) : HomeRoom<SharkPubTaskReward, SharkPubTaskConf>(config.m_pubTaskUpgradeConifg,
    config.m_pubTaskRewardConfig, "Home_Bar")
{
    public const int SHARKPUB_MAX_TASK_NUM = 2, SHARKPUB_REFRESH_ONE_TASK_CONST = 200;   // coins
    const string TimeFormat = "yyyy-MM-dd HH:mm:ss";

    public int m_pubInPorgressTaskNum => CountOf(static slot => slot.mInProgress);

    public override int Waiting
    {
        get
        {
            CalPubTaskIsComplete();
            return base.Waiting;
        }
    }

    /// <summary>Looks who has come back. The save needs no word of it: it knows when they left.</summary>
    public void CalPubTaskIsComplete()
    {
        if (!RixSharkHomeManager.KnowsTime) return;
        var now = RixSharkHomeManager.Now;
        foreach (var slot in slots)
            if (slot is { mInProgress: true, mComplete: false } && SecondsLeft(slot, now) <= 0) slot.mComplete = true;
    }

    /// <summary>Nobody waits longer because the clock was set back.</summary>
    public static double SecondsLeft(SharkPubTaskReward slot, DateTime now)
    {
        if (slot.mStartTime > now) slot.mStartTime = now;
        return slot.mUseSeconds - (now - slot.mStartTime).TotalSeconds;
    }

    /// <summary>What a shark does now, in either of its forms; null when it is at home.</summary>
    public SharkPubTaskReward? TaskOf(SharkType shark)
    {
        CalPubTaskIsComplete();
        foreach (var slot in slots)
            if (slot.mInProgress && SharkStats.GetBasicSharkFromEvolved(slot.mUseShark) == SharkStats.GetBasicSharkFromEvolved(shark)) return slot;
        return null;
    }

    // Refreshing costs coins

    public int CalPubCanRefreshNum() => IsFullForToday ? 0 : slots.Count(CanRefresh);
    public int RefreshCost => CalPubCanRefreshNum() * SHARKPUB_REFRESH_ONE_TASK_CONST;

    /// <summary>Pays and draws in one step.</summary>
    public void RefreshRewards()
    {
        Currency.Spend(Currency.Type.Coins, RefreshCost);
        Refresh();
        BrinAPI.savePlayerData();
    }

    // Work

    /// <summary>A video was watched for the second one that leaves, and nobody has left yet.</summary>
    public bool HasSeat { get; private set; }

    /// <summary>The first one leaves freely.</summary>
    public bool NeedsVideo => m_pubInPorgressTaskNum > 0 && !HasSeat;

    public bool IsFull => m_pubInPorgressTaskNum >= SHARKPUB_MAX_TASK_NUM;
    public void TakeSeat() => HasSeat = true;

    /// <summary>With everything that helps the shark is back at once.</summary>
    public void StartTask(SharkPubTaskReward slot, int pets, int equipments)
    {
        slot.mMulNum = Math.Min(GetRewardConfig(slot.mName)!.maxMul, pets + 1);
        slot.mUseSeconds = SecondsWith(slot, equipments);
        slot.mStartTime = RixSharkHomeManager.Now;
        slot.mInProgress = true;
        HasSeat = false;
        CalPubTaskIsComplete();
    }

    public int SecondsWith(SharkPubTaskReward slot, int equipments) => equipments >= slot.mEquipments.Length ? 0
        : (int)((1 - PercentSooner(slot, equipments) * 0.01f) * config.m_pubTaskTime[slot.mSelfLevel]);

    public static int PercentSooner(SharkPubTaskReward slot, int equipments) =>
        equipments >= slot.mEquipments.Length ? 100 : 100 / slot.mEquipments.Length * equipments;

    /// <summary>Calls the shark back without a reward. False when it has come back by itself, with one, or perhaps has: nobody knows the time.</summary>
    public bool StopTask(SharkPubTaskReward slot)
    {
        CalPubTaskIsComplete();
        if (!RixSharkHomeManager.KnowsTime || slot.mComplete || !slot.mInProgress) return false;
        slot.mInProgress = false;
        slot.mUseSeconds = config.m_pubTaskTime[slot.mSelfLevel];
        BrinAPI.savePlayerData();
        return true;
    }

    protected override int TimesAsMuch(SharkPubTaskReward slot) => slot.mMulNum;
    protected override string NameOfHead(string sku) => SharkHomeConfig.HeadLevel(sku) is > 0 and var level ? $"MaterialHead{level}" : $"SharkHead_{sku}";

    protected override void OnDrawn(SharkPubTaskReward slot, SharkPubTaskConf task)
    {
        var sharks = config.m_pubPetConfig[task.mSelfLevel];
        var (shark, pets) = task.mUseShark == SharkType.none ? sharks[Rng.Range(0, sharks.Length)] : Array.Find(sharks, one => one.Shark == task.mUseShark);
        slot.mUseShark = shark;
        slot.mPets = TakeSome(pets, task.maxMul - 1);
        slot.mEquipments = Array.ConvertAll(config.m_pubEquipmentConfig[task.mSelfLevel], static part => part[Rng.Range(0, part.Length)]);
        slot.mUseSeconds = config.m_pubTaskTime[task.mSelfLevel];
    }

    static string[] TakeSome(string[] names, int count)
    {
        var (left, taken) = (names.ToList(), new string[count]);
        for (var i = 0; i < count; i++)
        {
            var at = Rng.Range(0, left.Count);
            taken[i] = left[at];
            left.RemoveAt(at);
        }
        return taken;
    }

    // Saving

    public override void Load(Record block)
    {
        Load(block, "SharkPubLevel", "SharkPubUPDATENUM", "SharkPubCURRENTCOMPLETENUM", "SharkPubMAXREFRESHLEVEL");
        for (var i = 0; i < Slots; i++) slots[i] = LoadTask(block, i);
    }

    SharkPubTaskReward LoadTask(Record block, int index)
    {
        var slot = LoadSlot(block, "mPub", index);
        var shark = SharkStats.ParseSharkType(Read(block, $"mPubUseShark{index}", ""));
        if (slot.mName == "" || shark == SharkType.none) return new();
        slot.mUseShark = shark;
        slot.mPets = Names(Read(block, $"mPubPets{index}", ""));
        slot.mEquipments = Names(Read(block, $"mPubEquipments{index}", ""));
        slot.mUseSeconds = Math.Clamp(Read(block, $"mPubUseSeconds{index}", 0), 0, config.m_pubTaskTime[slot.mSelfLevel]);
        slot.mMulNum = Math.Clamp(Read(block, $"mPubMulNum{index}", 1), 1, GetRewardConfig(slot.mName)!.maxMul);
        slot.mInProgress = Read(block, $"mPubInProgress{index}", false) || slot.mComplete;
        slot.mStartTime = DateTime.TryParse(Read(block, $"mPubStartTime{index}", ""), CultureInfo.InvariantCulture, out var start)
            ? start : RixSharkHomeManager.Now;
        return slot;
    }

    static string[] Names(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);

    public override void Save(Record block)
    {
        block["SharkPubUPDATENUM"] = m_updatedNum;
        block["SharkPubCURRENTCOMPLETENUM"] = m_currentCompleteNum;
        block["SharkPubMAXREFRESHLEVEL"] = m_maxRefreshLevel;
        block["SharkPubLevel"] = m_level;
        for (var i = 0; i < Slots; i++)
        {
            var slot = slots[i];
            SaveSlot(block, "mPub", i, slot);
            block[$"mPubUseSeconds{i}"] = slot.mUseSeconds;
            block[$"mPubMulNum{i}"] = slot.mMulNum;
            block[$"mPubUseShark{i}"] = slot.mUseShark == SharkType.none ? "" : $"{slot.mUseShark}";
            block[$"mPubPets{i}"] = string.Join(',', slot.mPets);
            block[$"mPubEquipments{i}"] = string.Join(',', slot.mEquipments);
            block[$"mPubStartTime{i}"] = slot.mStartTime.ToString(TimeFormat, CultureInfo.InvariantCulture);
            block[$"mPubInProgress{i}"] = slot.mInProgress;
        }
    }
}
