/*
 * Draws one pub slot and turns its buttons into calls on SharkPub, which holds the state. The page
 * calls Init with a slot, and OnUpdate then keeps time and progress current. Starting passes
 * through CanStart to the page, which opens the table for getting ready; stopping, collecting and
 * locking go to the pub, followed by a refresh of the home.
 */
using static Brinefang.Popup_Additive_SharkPubWnds;

namespace Brinefang;

/// <summary>One task of the pub: who goes, what it brings, how long it takes.</summary>
public sealed class RixMI_SH_SharkPubView : HomeCard
{
    public LatePicture m_img_Shark = null!;

    /// <summary>As many percent of the reward as the shark will bring.</summary>
    public SceneObject m_img_Mul = null!;
    public RichLabel m_lab_Mul = null!;
    public Slider m_progress = null!;
    public TimeLeftLabel m_lab_Time = null!;

    /// <summary>One of these shows: to send the shark, to do so for a video, to call it back, or a word that all seats are taken.</summary>
    public SceneObject m_obj_BtnStartTask = null!, m_obj_BtnAD = null!, m_obj_BtnStopTask = null!, m_obj_BtnTaskUnempty = null!;
    public RichLabel m_lab_Unempty = null!;

    RixMI_SH_SharkPub page = null!;
    /// <summary>
    /// Replaced by each Init, so a callback that runs later may find another task here than the one
    /// clicked.
    /// </summary>
    SharkPubTaskReward task = null!;

    static SharkPub Pub => RixSharkHomeManager.Instance.Pub;
    static SharkStats Sharks => King._Instance._SharkStats;

    public void Init(RixMI_SH_SharkPub ofPage, int index, SharkPubTaskReward slot)
    {
        (page, task) = (ofPage, slot);
        var reward = Pub.GetRewardConfig(slot.mName);
        Show(index, slot, reward);
        // A slot without a reward config gets only what Show does with it.
        if (reward is null) return;
        var shark = Sharks.GetStats(slot.mUseShark);
        m_img_Shark.Show($"Textures/Museum/{shark.spriteName}");
        m_img_Mul.SetActive(slot is { mInProgress: true, mMulNum: > 1 });
        // A multiplier of 2 reads "200%"; the label's parent shows only above 1 and while the task
        // runs.
        m_lab_Mul.Text = $"{slot.mMulNum * 100}%";
        m_lab_Desc.Text = slot.mComplete ? Localization.Get("RIX_HOME_BAR_TASK_TIP07") : slot.mInProgress ? Localization.Get("RIX_HOME_BAR_TASK_TIP06")
            : Localization.Format("RIX_HOME_BAR_TASK_TIP02", shark.LocalisedShortName);

        // An idle task shows exactly one of the first three buttons: the busy word if full, else
        // video or plain start. A running one shows only the stop button, until it is complete.
        var (isIdle, isFull) = (!slot.mInProgress, Pub.IsFull || Pub.IsFullForToday);
        m_obj_BtnStartTask.SetActive(isIdle && !isFull && !Pub.NeedsVideo);
        m_obj_BtnAD.SetActive(isIdle && !isFull && Pub.NeedsVideo);
        m_obj_BtnTaskUnempty.SetActive(isIdle && isFull);
        m_lab_Unempty.Text = Localization.Get(Pub.IsFullForToday ? "HOME_FULL_TODAY" : "HOME_BAR_BUSY");
        m_obj_BtnStopTask.SetActive(slot is { mInProgress: true, mComplete: false });
        m_progress.Object.SetActive(!slot.mComplete);
        LeadKeys();
        // Fills in time and bar at once instead of leaving the former task's values until the next
        // update.
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        // The pattern also fails on null, which covers updates before the first Init.
        if (task is not { mName: not "", mComplete: false }) return;
        var left = task.mInProgress ? SharkPub.SecondsLeft(task, RixSharkHomeManager.Now) : task.mUseSeconds;
        m_lab_Time.Show(left);
        // Rounding up moves the bar in whole seconds: with 149.2 of 600 left it is 1 - 150/600 =
        // 0.75. The lower bound of 1 prevents division by zero.
        m_progress.Value = task.mInProgress ? 1 - (float)Math.Ceiling(left) / Math.Max(task.mUseSeconds, 1) : 0;
    }

    /// <summary>Null when the shark can go; else what keeps it.</summary>
    static PubPopupType? Obstacle(SharkType shark)
    {
        // The order decides which reason is told when several apply; a shark that isn't owned
        // comes first.
        var stats = Sharks.GetStats(shark);
        if (stats.m_progress.playLocked) return PubPopupType.NotHavedShark;
        // An evolved form can go only once its base shark has evolved. The next check is the
        // reverse: a shark that has evolved can't go in its base form.
        if (stats.isEvolution && !Sharks.GetStats(stats.baseSharkType).IsEvolved) return PubPopupType.NeedEvolution;
        if (stats.IsEvolved) return PubPopupType.NeedNotEvolution;
        if (IdleSharks.IsExploring(shark)) return PubPopupType.InDiscovery;
        return RixSharkHomeManager.Instance.SharkIsInPub(shark) ? PubPopupType.InPubTask : null;
    }

    bool CanStart()
    {
        if (Home.IsMenuTouchBlocked()) return false;
        if (Obstacle(task.mUseShark) is not { } obstacle) return true;
        // Without a callback the window has no buttons, only the reason.
        Open(obstacle, task.mUseShark, null);
        return false;
    }

    public void OnButton_StartTask()
    {
        // Only opens the table; the shark leaves later, through the page's StartTask.
        if (CanStart()) page.OpenTask(task);
    }

    /// <summary>For the second one that leaves.</summary>
    public void OnButton_StartTaskByAD()
    {
        if (!CanStart()) return;
        var sku = Pub.GetRewardConfig(task.mName)!.mSku;
        VideoAdsManager.Instance.Watch(AdLocationName.SharkHomePub, result =>
        {
            if (result != AdResultType.Success) return;
            // Comes before the check on this card, so a watched video counts even if the player
            // has left the page.
            Pub.TakeSeat();
            if (!this) return;
            Home.Refresh();
            if (Obstacle(task.mUseShark) is { } obstacle) Open(obstacle, task.mUseShark, null);   // a new day has brought another task
            else page.OpenTask(task);
        }, "Bar", sku is GameProgress.Coins or GameProgress.Gems ? $"{sku}_Home_Bar" : SharkHomeConfig.HeadLevel(sku) > 0 ? "MaterialHead" : "SharkHead");
    }

    public void OnButton_StopTask()
    {
        if (Home.IsMenuTouchBlocked()) return;
        // Kept apart from the field, so that the answer applies to the task that was asked about,
        // even if the card has been given another meanwhile.
        var stopped = task;
        Open(PubPopupType.StopTask, task.mUseShark, () =>
        {
            // StopTask can also fail because the shark has just come back; then there is no
            // message, and the refresh follows.
            if (!Pub.StopTask(stopped) && !RixSharkHomeManager.KnowsTime) BrinAPI.showNotification(Localization.Get("RIX_ACCOUNTBAND_DESC03"));
            if (this) Home.Refresh();
        });
    }

    public void OnButton_GetReward()
    {
        if (Home.IsMenuTouchBlocked() || Pub.Collect(Index, m_img_Reward.Transform) is not { } collected) return;
        // Comes before OnCollected, which refreshes the home and may put the next task on this
        // card.
        Celebrate(collected);
        page.OnCollected(collected);
    }

    public void OnButton_IsLock()
    {
        if (Home.IsMenuTouchBlocked()) return;
        Pub.ToggleLock(Index);
        Home.Refresh();
    }
}
