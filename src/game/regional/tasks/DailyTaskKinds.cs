/*
 * Turns what happened in a run or duel into progress on the tasks of the day. A RixTaskEvent
 * reaches fireEvent, where a task picks the one figure it cares about and hands it to setValue,
 * add or setBest of DailyTask, passing their answer on. The TID tells the kinds apart and also
 * selects the description text. TaskPVP differs in its reward as well: it supplies a claimer that
 * asks the server to pay and reports the outcome through a callback.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>To look at the tasks between two hours of the server's clock.</summary>
public sealed class TaskTime : DailyTask
{
    public int hourStart, hourEnd;

    public override string TID => "1";
    public string TimeStart => $"{hourStart}:00";
    public string TimeEnd => $"{hourEnd}:00";
    public override string Description =>
        Localization.Format(TextKey.taskDescription(TID), TimeStart, TimeEnd, reward.value, Localization.Get("FE_POPUP_IAP_COINS"));
    public override bool ShowProgressBar => false;
    /// <summary>
    /// With doing() left empty there is nowhere to go, so the card shows its incomplete mark
    /// instead of the go button.
    /// </summary>
    public override bool ShowTip => true;
    public override int priority => isClaimed ? base.priority : 1;

    public override bool Waits => canClaim || (isActive && !isDone && IsOpen(ServerTimeManager.Instance.Now));

    /// <summary>
    /// An event without a server time holds the default, whose hour is 0 and would pass for a
    /// window that starts at 0. Within the window the task is filled in one step.
    /// </summary>
    public override bool fireEvent(RixTaskEvent e) => e.serverTime != default && IsOpen(e.serverTime) && setValue(total);

    /// <summary>
    /// The start counts and the end does not: with 12 and 14, 13:59 is open and 14:00 is closed.
    /// hourStart must be below hourEnd, within one day.
    /// </summary>
    bool IsOpen(DateTime now) => now.Hour >= hourStart && now.Hour < hourEnd;

    public override void doing() { }
}

public sealed class TaskPlay : DailyTask
{
    public override string TID => "2";
    public override bool fireEvent(RixTaskEvent e) => e.gameMode == 1 && add(1);
}

public sealed class TaskCoin : DailyTask
{
    public override string TID => "3";
    /// <summary>
    /// The figure of a single event goes to setBest; the eating, saving and collecting tasks hand
    /// theirs to add.
    /// </summary>
    public override bool fireEvent(RixTaskEvent e) => setBest(e.coin);
}

public sealed class TaskScore : DailyTask
{
    public override string TID => "4";
    public override bool fireEvent(RixTaskEvent e) => setBest(e.score);
}

public sealed class TaskSurvive : DailyTask
{
    public override string TID => "5";
    public override bool fireEvent(RixTaskEvent e) => setBest(e.second);
}

public sealed class TaskEat : DailyTask
{
    public override string TID => "6";
    public override bool fireEvent(RixTaskEvent e) => add(e.prey);
}

public sealed class TaskSave : DailyTask
{
    public override string TID => "7";
    public override bool fireEvent(RixTaskEvent e) => add(e.save);
}

public sealed class TaskCollect : DailyTask
{
    public override string TID => "8";
    public override bool fireEvent(RixTaskEvent e) => add(e.treasure);
}

/// <summary>A duel. The server pays its points.</summary>
public sealed class TaskPVP : DailyTask
{
    /// <summary>
    /// The server's errcode for a reward it has paid before. IsPaid takes it as success, so that
    /// claiming again can still close the task.
    /// </summary>
    const string AlreadyPaid = "80";

    public override string TID => "9";
    public override bool fireEvent(RixTaskEvent e) => e.gameMode == 2 && add(1);

    public override void doing()
    {
        RixTracking.entrancePVP(nameof(TaskPVP));
        RixPVPManager.Instance.TryOpenPVPMenu();
    }

    protected override Action<Action<TaskRewardType.Result>> rewardClaimer => Claim;

    void Claim(Action<TaskRewardType.Result> callback)
    {
        var player = RixPVPManager.Instance;
        // Without a user and a profile no request is sent; the callback gets Fail at once.
        if (!player.HasUserID || !player.hasRixProfile)
        {
            callback(TaskRewardType.Result.Fail);
            return;
        }
        // Holds the back button of MenuDailyShark until the answer is in. It is cleared before the
        // callback runs.
        BrinAPI.isSpinnerRunning = true;
        RixConnectionManager.Instance.SendParamsHttpRequest(RixProtocol.DAILY_EVENT,
            [player.UserID, TID, DailySharkController.StoredKey], null, null, (_, response) =>
            {
                BrinAPI.isSpinnerRunning = false;
                callback(IsPaid(response) ? TaskRewardType.Result.Success : TaskRewardType.Result.Fail);
            }, HttpVerb.Post, withAuth: true);
    }

    static bool IsPaid(Dictionary<string, object?>? response)
    {
        if (response is null) return false;
        // Formatting makes the number 80 and the text "80" equal; a missing errcode becomes empty
        // text and fails. No points are read on this path.
        if (response.ContainsKey("err")) return string.Create(CultureInfo.InvariantCulture, $"{response.GetValueOrDefault("errcode")}") == AlreadyPaid;
        if (response.GetValueOrDefault("data") is not Dictionary<string, object?> data) return false;
        // The new points come from the server's answer; nothing is added up here.
        RixManager.Instance.pointController.parsePoint(data, "pvppoint");
        return true;
    }
}
