namespace Brinefang;

/// <summary>
/// Something to do each day: how far the player is, and what it pays once. Authored below the template of
/// <see cref="DailySharkController"/>; the save keeps only numbers.
/// </summary>
public abstract class DailyTask : Component
{
    public int total = 1;

    /// <summary>"Coins", "Gems", "Points" or a thing from the shop, and how many.</summary>
    public StringInt reward = new();

    /// <summary>The player needs one that is at least as mighty.</summary>
    public SharkType sharkMin;

    TaskRewardType rewardType = null!;

    /// <summary>Where the save keeps it; asked every frame.</summary>
    string valueKey = "", claimedKey = "";

    /// <summary>By which the save, its texts and the servers know it.</summary>
    public abstract string TID { get; }

    public virtual string Description => Localization.Format(TextKey.taskDescription(TID), Texts.Number(total));
    public virtual bool ShowProgressBar => isActive;

    /// <summary>There is nothing to start for it, only to wait.</summary>
    public virtual bool ShowTip => false;

    /// <summary>The lowest come first.</summary>
    public virtual int priority => isClaimed ? 5 : !isActive ? 4 : !isDone ? 3 : 2;

    /// <summary>Asks a server to pay; null where the game pays itself.</summary>
    protected virtual Action<Action<TaskRewardType.Result>>? rewardClaimer => null;

    public bool isActive => King._Instance._SharkStats.Unlocks.GetHighestOwnedShark() >= sharkMin;
    public string LockTip => Localization.Format("RIX_SHARKDAILY_TASK_NEEDSHARK", King._Instance._SharkStats.GetStats(sharkMin).LocalisedShortName);
    public int Value => RixTool.getUserDataByKey(valueKey, 0);
    public bool isDone => Value >= total;
    public bool isClaimed => RixTool.getUserDataByKey(claimedKey, 0) > 0;
    public bool canClaim => isActive && isDone && !isClaimed;

    /// <summary>Who looks at the tasks now finds something to take.</summary>
    public virtual bool Waits => canClaim;
    public Sprite? RewardIcon => rewardType.Icon;
    public string RewardDescription => $"X{reward.value}";
    public string RewardName => $"{reward.value} {rewardType.LocalisedName}";

    protected override void OnCreate()
    {
        rewardType = TaskRewardType.createTaskRewardType(reward.key);
        (valueKey, claimedKey) = (UserDataKey.taskValue(TID), UserDataKey.taskClaimed(TID));
    }

    /// <summary>Whether something has changed.</summary>
    public abstract bool fireEvent(RixTaskEvent e);

    /// <summary>Takes the player to where it can be done.</summary>
    public virtual void doing() => RixKidsValidate.checkAutonym(static () => BrinAPI.startGame(checkShark: true));

    protected bool setValue(int value)
    {
        if (isDone) return false;
        RixTool.setUserDataByKey(valueKey, value);
        if (isDone) RixTracking.dailyMissionCompleted(TID);
        return true;
    }

    /// <summary>The best run of the day counts.</summary>
    protected bool setBest(int value) => value > Value && setValue(value);

    /// <summary>All runs of the day together count.</summary>
    protected bool add(int amount) => amount != 0 && setValue(Value + amount);

    /// <summary>Pays, and says how that went. What failed can be tried again.</summary>
    public void claim(Action<TaskRewardType.Result> callback)
    {
        if (!canClaim) return;
        rewardType.add(reward.value, result =>
        {
            Tell(result);
            callback(result);
        }, rewardClaimer);
    }

    void Tell(TaskRewardType.Result result)
    {
        switch (result)
        {
            case TaskRewardType.Result.Success:
                RixTool.setUserDataByKey(claimedKey, 1);
                RixTipReward.show([new(RewardDescription, RewardIcon)], null);
                VelkAnalytics.ReportLiveEventPrizeCollected("dailytask", DailySharkController.TrackingKeyPrefix + TID,
                    rewardType.CurrencyType, reward.value, rewardType.VirtualGood, 0);
                break;
            case TaskRewardType.Result.Fail:
                PopupManager.Instance.Messages.showMessage("TID_PREVILEGECARD_NETWORKOVERTIME_TITLE",
                    "RIX_SHARKDAILY_PVPREWARD_FAIL", null, alwaysShowCloseButton: true);
                break;
            case TaskRewardType.Result.Overflow:
                PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("RIX_SHARKDAILY_TIP_ITEMMAXTITLE"),
                    Localization.Format("RIX_SHARKDAILY_TIP_ITEMMAX", rewardType.LocalisedName), null);
                break;
        }
    }
}

/// <summary>What a run has brought, or the time at which somebody looks at the tasks.</summary>
/// <param name="gameMode">1 for a run, 2 for a duel, 0 for a look.</param>
public sealed record RixTaskEvent(int coin = 0, int score = 0, int second = 0, int prey = 0,
    int save = 0, int treasure = 0, int gameMode = 0, DateTime serverTime = default);
