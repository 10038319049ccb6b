/*
 * Keeps the state of a clean-up event on top of GGJManager, which holds the garbage totals, the
 * target and the variant flag. InitGGJVelk reads the event's document and switches it on; SaveVelk
 * and ReadPersistenceVelk carry progress through the save. During a run OnGarbageCollected
 * compares the total with the next goal and either hands out seeds or makes a reward ready, while
 * OnGoodActionDone turns a seed into a tree. Once all trees stand, OnGameRunEndVelk readies the
 * first reward. TryDisplayGreenGameJamVelk then opens the popup, and GiveReward pays, reports and
 * saves.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;
using Reward = Brinefang.BattlePassManager.Reward;

namespace Brinefang;

/// <summary>
/// The clean-up of other editions: garbage brings seeds, seeds plant trees, and a tree has a reward. In the partner's variant
/// garbage opens the rewards itself. Nothing in this edition starts it.
/// </summary>
public sealed class GlobalCleanUp(GGJManager cleanUp)
{
    /// <summary>A tree that was planted, by the name of its spot, and the runs since.</summary>
    public sealed class GGJGoodActionData(string mSpawnerId, int mGameLoopsCount)
    {
        public string mSpawnerId { get; } = mSpawnerId;
        /// <summary>
        /// Starts at 0 when planted and goes up at each later run start, so the run that planted
        /// the tree does not count. StateOf turns it into a stage of growth.
        /// </summary>
        public int mGameLoopsCount { get; set; } = mGameLoopsCount;
    }

    /// <summary>
    /// Set by InitGGJVelk alone; until then OnGarbageCollected does nothing.
    /// </summary>
    public bool IsOn { get; private set; }

    /// <summary>Seeds for each goal of the bar.</summary>
    public int[] mTokensAmountPerGoal { get; private set; } = [];
    public int TotalTokensToGet => mTokensAmountPerGoal.Sum();

    /// <summary>Seeds in hand, of the last run, and of all.</summary>
    public int CurrentTokensAmount { get; private set; }
    public int TokensGotCurrentRun { get; private set; }
    /// <summary>
    /// Only grows: planting lowers CurrentTokensAmount but leaves this sum as it is.
    /// </summary>
    public int FinalTokensGot { get; private set; }

    public int GoodActionsDone { get; private set; }
    public int GoodActionsToDo { get; private set; } = 20;
    public int GoodActionsDoneCurrentRun { get; private set; }
    public float GoodActionCountDown { get; private set; }   // seconds

    /// <summary>One at a time.</summary>
    public bool IsDoingGoodAction { get; set; }
    /// <summary>
    /// May hold fewer entries than GoodActionsDone, because a good action without a spot name is
    /// counted but not listed.
    /// </summary>
    public List<GGJGoodActionData> GoodActions { get; } = [];
    int mGameLoopsToUpdateStates;

    /// <summary>
    /// Number of equal parts that the target is cut into when garbage brings seeds. The division is
    /// in whole numbers: a target of 100 with 3 parts gives a Share of 33 and goals at 33, 66 and
    /// 99.
    /// </summary>
    public int GarbageSegmentsGoal { get; private set; }

    /// <summary>The next goal, or in the partner's variant the next reward.</summary>
    public int mSegmentIndex { get; private set; }

    public Reward[] mRewards { get; private set; } = [];
    public string mTidTitle { get; private set; } = "";
    public string Link { get; private set; } = "";

    // What all players together have planted, as each device makes it up
    public int WorldwideCount { get; private set; }
    /// <summary>
    /// The -1 marks a worldwide count that has never been made up, so the first calculation for day
    /// 0 still adds one day's worth.
    /// </summary>
    int mWorldwideRandomMin = 1000, mWorldwideRandomMax = 10000, mWorldwideTotal = 1000000, mWorldWideDaysPassed = -1;

    int Target => cleanUp.TotalGarbageToCollect;

    /// <summary>Garbage for each goal, or for each reward of the partner's variant.</summary>
    int Share => Target / Math.Max(cleanUp.mIsTidewell ? mRewards.Length : GarbageSegmentsGoal, 1);

    /// <summary>Garbage that each goal or reward takes.</summary>
    public IEnumerable<int> Goals => Enumerable.Range(1, cleanUp.mIsTidewell ? mRewards.Length : GarbageSegmentsGoal).Select(goal => Share * goal);

    public string GetLocalizedTitle() => mTidTitle == "" ? "" : Localization.Get(mTidTitle);
    public float GetWorldWideProgress() => (float)WorldwideCount / Math.Max(mWorldwideTotal, 1);
    /// <summary>
    /// Null once mSegmentIndex has passed the last reward; HUD_GGJ_Seeds hides its view on that.
    /// </summary>
    public Reward? GetNextReward() => mRewards.ElementAtOrDefault(mSegmentIndex);

    /// <summary>On the way to the next reward, 0 to 1.</summary>
    public float GetPartialProgressBar() => (float)(cleanUp.TotalGarbageCollected - Share * mSegmentIndex) / Math.Max(Share, 1);

    // Its document and its part of the save

    public void InitGGJVelk(Record dict, LiveEvent liveEvent)
    {
        cleanUp.Begin(liveEvent);
        mTidTitle = Get("TidTitle", "");
        cleanUp.TotalGarbageToCollect = Get("TotalGarbageToCollect", 0);
        GarbageSegmentsGoal = Get("GarbageSegmentGoals", 0);
        GoodActionCountDown = Get("GoodActionCountDown", 5f);
        Link = Get("GGJLink", Link);
        // An entry that is no number becomes 0 instead of being dropped, so the others keep their
        // goal: "5,x,7" gives 5, 0 and 7.
        mTokensAmountPerGoal = [.. Get("TokensAmountPerGoal", "").Split(',').Select(static text => int.TryParse(text, out var seeds) ? seeds : 0)];
        GoodActionsToDo = Get("GoodActionsToDo", GoodActionsToDo);
        mGameLoopsToUpdateStates = Get("GameLoopsToUpdateStates", 0);
        var rewards = dict.GetValueOrDefault("Rewards") as List<object?> ?? [];
        // Texts that Parse turns into null are left out, so indexes in mRewards, and with them the
        // keys in the save, count only the rewards that could be read.
        mRewards = [.. rewards.Select(static text => Reward.Parse(text as string ?? "", premium: false)).OfType<Reward>()];
        (mWorldwideRandomMin, mWorldwideRandomMax) = (Get("WorldwideRandomMin", mWorldwideRandomMin), Get("WorldwideRandomMax", mWorldwideRandomMax));
        mWorldwideTotal = Get("WorldwideTotal", mWorldwideTotal);
        cleanUp.mIsTidewell = Get("Tidewell", false);
        IsOn = true;
        // The save is read after the document, because ReadPersistenceVelk writes states onto the
        // rewards parsed above and draws the worldwide count between the bounds set above.
        cleanUp.ReadPersistence();

        T Get<T>(string key, T otherwise) => dict.TryGetValue<T>(key, out var value) ? value : otherwise;
    }

    public void SaveVelk(Record block)
    {
        (block["GoodActionsDone"], block["CurrentTokensAmount"], block["FinalTokensGot"], block["SegmentIndex"]) =
            (GoodActionsDone, CurrentTokensAmount, FinalTokensGot, mSegmentIndex);
        (block["WorldwideCount"], block["WorldwideDaysPassed"], block["HasToShowInfo"]) = (WorldwideCount, mWorldWideDaysPassed, cleanUp.HasToShowInfoPopup);
        // The number of rewards is not written. Reading goes by the length of mRewards from the
        // document, so a saved state belongs to a position in that list, not to a certain reward.
        for (var i = 0; i < mRewards.Length; i++)
            (block[$"MainSkuUsed{i}"], block[$"RewardState{i}"]) = (mRewards[i].mMainRewardSkuUsed, (int)mRewards[i].mState);
        for (var i = 0; i < GoodActions.Count; i++)
            (block[$"GoodActionSpawnerName{i}"], block[$"GoodActionGameLoopDone{i}"]) = (GoodActions[i].mSpawnerId, GoodActions[i].mGameLoopsCount);
    }

    /// <summary>Whoever is new finds some trees already.</summary>
    public void ReadPersistenceVelk(Record block)
    {
        if (block.Count == 0)
        {
            // With nothing saved, the step from -1 to day 0 draws once. A second read in the same
            // session finds 0 here and leaves the count alone.
            if (mWorldWideDaysPassed < 0) CalculateWorldWide(days: 0);
            return;
        }
        (GoodActionsDone, CurrentTokensAmount, FinalTokensGot, mSegmentIndex) =
            (Number("GoodActionsDone"), Number("CurrentTokensAmount"), Number("FinalTokensGot"), Number("SegmentIndex"));
        (WorldwideCount, mWorldWideDaysPassed) = (Number("WorldwideCount"), Number("WorldwideDaysPassed", mWorldWideDaysPassed));
        // A save without this key counts as not having shown the info yet.
        cleanUp.HasToShowInfoPopup = !block.TryGetValue("HasToShowInfo", out bool shows) || shows;
        // The state is clamped to 0 to 2 before the cast, so a stray number in the save can't
        // become a state outside that range.
        for (var i = 0; i < mRewards.Length; i++)
            (mRewards[i].mMainRewardSkuUsed, mRewards[i].mState) =
                (block.TryGetValue($"MainSkuUsed{i}", out bool used) && used, (Reward.EState)Math.Clamp(Number($"RewardState{i}"), 0, 2));
        GoodActions.Clear();
        // Stops at the first missing name, since GoodActionsDone also counts actions that left no
        // named tree.
        for (var i = 0; i < GoodActionsDone && block.TryGetValue<string>($"GoodActionSpawnerName{i}", out var spot); i++)
            GoodActions.Add(new(spot, Number($"GoodActionGameLoopDone{i}")));
        CalculateWorldWide(cleanUp.DaysSinceStart);

        int Number(string key, int otherwise = 0) => block.TryGetValue(key, out int value) ? value : otherwise;
    }

    /// <summary>Some more for each day that has passed. A clock that was set back adds nothing.</summary>
    void CalculateWorldWide(int days)
    {
        // Draws once per day not yet counted: from day 2 to day 5 that is three draws. If days is
        // not above the stored day, the loop does not run.
        for (var day = mWorldWideDaysPassed; day < days; day++) WorldwideCount += Rng.Range(mWorldwideRandomMin, mWorldwideRandomMax);
        mWorldWideDaysPassed = days;
    }

    // Runs

    public void OnGameRunStart()
    {
        GoodActionsDoneCurrentRun = TokensGotCurrentRun = 0;
        IsDoingGoodAction = false;
        // Trees from earlier runs age here, before this run can plant any.
        GoodActions.ForEach(static one => one.mGameLoopsCount++);
    }

    /// <summary>Passes one goal at a time, however much it was.</summary>
    public void OnGarbageCollected()
    {
        // mSegmentIndex is the number of goals already passed, so with a Share of 50 and an index
        // of 1 the next goal opens at 100. After the last goal neither branch below applies and
        // nothing changes.
        if (!IsOn || cleanUp.TotalGarbageCollected < Share * (mSegmentIndex + 1)) return;
        if (cleanUp.mIsTidewell && GetNextReward() is { } reward)
        {
            // Only a locked reward moves on, so one that was already given according to the save
            // is not opened again, though the index still passes it.
            if (reward.mState == Reward.EState.Locked) reward.mState = Reward.EState.Ready;
            mSegmentIndex++;
        }
        else if (!cleanUp.mIsTidewell && mSegmentIndex < mTokensAmountPerGoal.Length)
        {
            var seeds = mTokensAmountPerGoal[mSegmentIndex++];
            (TokensGotCurrentRun, CurrentTokensAmount, FinalTokensGot) = (TokensGotCurrentRun + seeds, CurrentTokensAmount + seeds, FinalTokensGot + seeds);
            if (HUD_GGJ_Seeds.Instance) HUD_GGJ_Seeds.Instance.PlaySeedParticle(seeds);
        }
    }

    /// <summary>
    /// Expects a seed in hand, as only the cap on trees is tested here. An empty name still costs
    /// the seed and counts, but leaves no tree that GetGGJGoodActionData could find.
    /// </summary>
    public void OnGoodActionDone(string spawnerName)
    {
        if (GoodActionsDone >= GoodActionsToDo) return;
        GoodActionsDone++;
        GoodActionsDoneCurrentRun++;
        CurrentTokensAmount--;
        if (spawnerName != "") GoodActions.Add(new(spawnerName, 0));
    }

    public GGJGoodActionData? GetGGJGoodActionData(string name) => GoodActions.Find(one => one.mSpawnerId == name);

    /// <summary>How far a tree has grown.</summary>
    public int StateOf(GGJGoodActionData tree) => mGameLoopsToUpdateStates == 0 ? 0 : tree.mGameLoopsCount / mGameLoopsToUpdateStates;

    /// <summary>All trees stand.</summary>
    public void OnGameRunEndVelk()
    {
        // Trees open only the first reward. The list pattern also covers an empty list, and asking
        // for Locked keeps a reward that was already given from becoming ready again at the end of
        // each later run.
        if (!cleanUp.mIsTidewell && GoodActionsDone == GoodActionsToDo && mRewards is [{ mState: Reward.EState.Locked } first, ..])
            first.mState = Reward.EState.Ready;
    }

    // Rewards

    public void GiveReward(Reward reward, Transform? from)
    {
        // Give comes first, as the reports need the sku and amount that it returns; the save comes
        // after it so that it holds the result.
        var (sku, amount) = reward.Give(from);
        if (King._Instance._InventoryManager.TheInventory.FindItemByName(sku) is { } item)
            VelkAnalytics.ReportVirtualGoodEarned(amount, sku, "mangrove_mode", $"{item.m_ItemType}", item.m_quantity, "GGJam", setSku: null);
        // The first difference leaves the runs since the start that were not the event's own: 50
        // runs in all, a start at 30 and 12 event runs give 8.
        VelkAnalytics.ReportGGJRewardsCollected(cleanUp.TotalGarbageCollected, sku, reward.mRewardAmount,
            Counters.m_GameLoopDone - cleanUp.StartedAtRun - cleanUp.GameRunsDone, cleanUp.GameRunsDone,
            isAlternative: reward.mMainRewardSku != "" && !reward.mMainRewardSkuUsed);
        King.SaveGame(uploadToCloudNOW: false);
    }

    public void OpenPopupGreenGameJam()
    {
        var popup = PopupManager.Instance.GetPopup<Popup_GGJamRewards>(PopupManager.EPopupType.GGJamRewards);
        if (!popup) return;
        popup.Setup();
        popup.ShowPopup(null);
    }

    /// <summary>After a run that has brought something.</summary>
    public bool TryDisplayGreenGameJamVelk()
    {
        // Read before the popup opens, since rewards can be claimed there. The garbage of the run
        // must also be tested first, because the popup's Setup sets it to 0.
        var isReady = Array.Exists(mRewards, static reward => reward.mState == Reward.EState.Ready);
        if (!cleanUp.Enabled || mRewards.Length == 0 || (!isReady && !(cleanUp.mIsTidewell && cleanUp.GarbageCollectedCurrentRun > 0))) return false;
        OpenPopupGreenGameJam();
        if (isReady && !cleanUp.mIsTidewell) OpenRewardInterstitial();
        return true;
    }

    void OpenRewardInterstitial() => PopupManager.Instance.Messages.OpenRewardInterstitial(mRewards[0].mRewardSku, mRewards[0].mRewardAmount, () =>
    {
        // The popup is open as well and offers the same reward, so it may have been taken there
        // before this callback runs. Without the check it would be paid twice.
        if (mRewards[0].mState != Reward.EState.Ready) return;
        GiveReward(mRewards[0], null);
        if (PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards>() is { } popup) popup.ShowRewardGiven();
    });
}
