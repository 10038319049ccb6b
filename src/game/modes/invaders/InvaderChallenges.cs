/*
 * Holds one mission of each kind, in the order of Kinds, and moves them on as invaders are beaten.
 * Create or Load fills the set; OnBeaten raises the steps of unfinished missions;
 * ApplyChallengeRewardRix pays a finished one and puts a fresh one of the same kind in its slot.
 * What a new mission asks comes from Content_SuperSharks, chosen by the player's largest shark.
 * The Nemesis mission has part of its state outside the mission, in mNemesisSharkDef, which is
 * drawn and saved along with it.
 */
using static Brinefang.SharkInvadersManager;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Three challenges for coins: beat invaders, beat a certain one, beat several in one run. Each is followed by another of its kind.</summary>
public sealed class InvaderChallenges
{
    public sealed class Mission
    {
        public EChallenge mChallenge;
        public int mStep, mTotalSteps = 1;

        /// <summary>Invaders to beat in one run.</summary>
        public int mTotalKillStreaks;
        public int mCoinsToRerward = 1;

        public bool IsComplete => mStep >= mTotalSteps;
    }

    /// <summary>
    /// Bounds for values read from a save, applied in Load. New missions take theirs from the
    /// content and are not clamped.
    /// </summary>
    const int MostSteps = 100, MostCoins = 10_000;
    const int LongestStreak = 9;   // with a name

    static readonly IReadOnlyList<EChallenge> Kinds = Array.AsReadOnly([EChallenge.Sharkeater, EChallenge.Nemesis, EChallenge.Massacre]);

    public Mission[] mMissions { get; private set; } = [];

    /// <summary>The invader that one of them asks for.</summary>
    public int mNemesisSharkDef { get; private set; }

    public SuperSharkDef GetNemesisSharkDef() => Content_SuperSharks.Instance.m_SuperSharksDef[mNemesisSharkDef];

    /// <summary>
    /// False for the empty set that Load leaves when the save does not hold one mission for each
    /// kind.
    /// </summary>
    public bool Complete => mMissions.Length == Kinds.Count;
    public int UnClaimedRewardCount() => mMissions.Count(static mission => mission.IsComplete);

    public void Create() => mMissions = [.. Kinds.Select(CreateNewMission)];

    Mission CreateNewMission(EChallenge challenge)
    {
        var asked = FindMissionDef(challenge);
        // Drawn anew with each Nemesis mission, so the invader asked for changes as soon as the
        // last reward is claimed.
        if (challenge == EChallenge.Nemesis) mNemesisSharkDef = Rng.Range(0, Content_SuperSharks.Instance.m_SuperSharksDef.Count);
        return new()
        {
            mChallenge = challenge,
            mTotalSteps = Rng.Range(asked.minSteps, asked.maxSteps + 1),
            mTotalKillStreaks = challenge == EChallenge.Massacre ? Rng.Range(asked.minKillStreak, asked.maxKillStreak + 1) : 0,
            mCoinsToRerward = asked.coinsToReward,
        };
    }

    /// <summary>The hardest one for the player's largest shark.</summary>
    static MissionDef FindMissionDef(EChallenge challenge)
    {
        var sharks = King._Instance._SharkStats;
        var largest = sharks.Unlocks.GetHighestOwnedShark();
        var level = sharks.GetStats(largest).progress.sizeLevel;
        var all = Content_SuperSharks.Instance.MissionsOf(challenge);
        // Relies on the list running from easy to hard and on the order of SharkType. The level
        // matters only for the same shark: a larger one qualifies at any level. If nothing fits,
        // the first entry is used, so the list must not be empty.
        return all.FindLast(one => largest > one.minSharkType || (largest == one.minSharkType && level >= one.minSharkLevel)) ?? all[0];
    }

    /// <summary>The player has beaten an invader, so many in this run.</summary>
    internal void OnBeaten(Invader invader, int inThisRun)
    {
        foreach (var mission in mMissions)
        {
            // Keeps mStep from passing mTotalSteps, and also ends the streak messages once the
            // Massacre mission is done.
            if (mission.IsComplete) continue;
            if (Counts(mission, invader, inThisRun)) mission.mStep++;
            // Said for each invader beaten while the mission is open, whether or not this one
            // raised the step.
            if (mission.mChallenge == EChallenge.Massacre) SayStreak(inThisRun);
        }
    }

    /// <summary>Beside the shark, which has come closer to the goal.</summary>
    static void SayStreak(int inThisRun)
    {
        // Text keys are built from the number, so streaks above 9 stay silent, as does a missing
        // message display.
        if (inThisRun > LongestStreak || UIHudManager.ScreenMessage is not { } texts) return;
        texts.ShowMessage(ScreenMessage.EPresetStyle.Floating, Localization.Format("TID_PVP_STREAK", Localization.Get($"TID_PVP_STREAK_{inThisRun}")),
            texts.m_defaultColor, texts.m_defaultMaterial, Vector3.UnitY * 0.001f, GameLogic.ms_player.position);
    }

    public void DEBUG_CompleteAllChallenges()
    {
        foreach (var mission in mMissions) mission.mStep = mission.mTotalSteps;
    }

    /// <summary>Several in one run count once for each run.</summary>
    bool Counts(Mission mission, Invader invader, int inThisRun) => mission.mChallenge switch
    {
        EChallenge.Sharkeater => true,
        EChallenge.Nemesis => invader.mDefIndex == mNemesisSharkDef,
        EChallenge.Massacre => inThisRun == mission.mTotalKillStreaks,
        _ => false,
    };

    /// <summary>Pays once, and saves that together with what comes next.</summary>
    public bool ApplyChallengeRewardRix(int index, Transform? from)
    {
        var done = mMissions[index];
        if (!done.IsComplete) return false;
        // Replaced before paying. The new mission starts at step 0, so a repeated call finds it
        // unfinished and returns false; the coins still come from the old one in done.
        mMissions[index] = CreateNewMission(done.mChallenge);
        Currency.Receive(Currency.Type.Coins, done.mCoinsToRerward, from);
        King.SaveGame(uploadToCloudNOW: false);
        VelkAnalytics.ReportInvadersRewards(done.mChallenge, GameProgress.Coins, done.mCoinsToRerward);
        VelkAnalytics.ReportCollectedWithStrSource(GameProgress.Coins, done.mCoinsToRerward, $"invader_{done.mChallenge}");
        return true;
    }

    internal void Save(Record block)
    {
        block["NemesisSharkDef"] = mNemesisSharkDef;
        // Load compares this count with the number of kinds to tell whether the set is whole.
        block["Missions"] = mMissions.Length;
        for (var i = 0; i < mMissions.Length; i++)
        {
            var (key, mission) = ($"Mission[{i}].", mMissions[i]);
            (block[key + "Challenge"], block[key + "Step"], block[key + "TotalSteps"]) = ($"{mission.mChallenge}", mission.mStep, mission.mTotalSteps);
            (block[key + "TotalKillStreaks"], block[key + "CoinsToRerward"]) = (mission.mTotalKillStreaks, mission.mCoinsToRerward);
        }
    }

    /// <summary>Whatever is no whole set of them is made anew with the next season.</summary>
    internal void Load(Record block)
    {
        var known = Content_SuperSharks.Instance.m_SuperSharksDef.Count;
        // An index beyond the known invaders, as after the list has become shorter, is drawn
        // again, because GetNemesisSharkDef uses it without a check.
        mNemesisSharkDef = Number("NemesisSharkDef", 0, int.MaxValue) is var nemesis && nemesis < known ? nemesis : Rng.Range(0, known);
        // Any other count gives an empty set instead of a partial one, since code elsewhere in the
        // class pairs each slot with a kind.
        mMissions = Number("Missions", 0, int.MaxValue) != Kinds.Count ? [] : [.. Kinds.Select((kind, i) => new Mission
        {
            mChallenge = block.TryGetValue<string>($"Mission[{i}].Challenge", out var name) ? MyUtils.ParseEnum(name, kind) : kind,
            mStep = Number($"Mission[{i}].Step", 0, MostSteps),
            mTotalSteps = Number($"Mission[{i}].TotalSteps", 1, MostSteps),
            mTotalKillStreaks = Number($"Mission[{i}].TotalKillStreaks", 0, MostSteps),
            mCoinsToRerward = Number($"Mission[{i}].CoinsToRerward", 0, MostCoins),
        })];

        // A missing key counts as 0 and is then clamped. That is why TotalSteps has a least value
        // of 1: with 0 of 0 steps, a mission would be complete at once and pay. A saved 250
        // becomes 100.
        int Number(string key, int least, int most) => Math.Clamp(block.TryGetValue(key, out int value) ? value : 0, least, most);
    }
}
