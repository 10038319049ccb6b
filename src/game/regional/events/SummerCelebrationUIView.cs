/*
 * Shows the festival's popup and the menu button that leads to it. The button has the manager load
 * its data when a menu opens; the popup's OnStart then shows either both goals or a message that
 * the event has ended. Each FestivalGoal reads its state from the manager and hands it down to its
 * stages. A press on a stage goes the other way: up to its goal, which asks the manager for the
 * reward and draws itself again.
 */
namespace Brinefang;

/// <summary>The festival: two goals with three stages each.</summary>
public sealed class SummerCelebrationUIView : DunmoreUIPopup
{
    public FestivalGoal m_week = null!, m_month = null!;
    public RichLabel m_tips = null!;
    public SceneObject m_tipsPanel = null!;

    protected override void OnStart()
    {
        var model = SummerCelebrationUIManager.Instance;
        // Both goals are needed: if either is missing, neither is shown, and the tips panel
        // carries the message instead.
        if (model.nowWeekData is null || model.nowMonthData is null)
        {
            VelkLogger.LogInfo("活动数据出错");   // it may have ended just now
            m_week.Object.SetActive(false);
            m_month.Object.SetActive(false);
            m_tips.Text = Localization.Get("FE_EVENT_TIME_ENDED");
            m_tipsPanel.SetActive(true);
            return;
        }
        m_tips.Text = model.nowMonthData.tipsDesc;
        m_week.Show(SummerCelebrationTaskType.Week);
        m_month.Show(SummerCelebrationTaskType.Month);
        // Only after both Show calls, because these decide which m_gold is active. The week's
        // stages come first, so a reward of the week is selected before one of the month.
        FestivalStage[] stages = [.. m_week.m_stages, .. m_month.m_stages];
        // Find gives null when nothing waits to be taken; the selection then stays as it was.
        if (Array.Find(stages, static stage => stage.m_gold.ActiveSelf) is var reward && reward) ButtonSelectedForJoystick = reward.Object;
    }

    public void OnButton_Tips() => m_tipsPanel.SetActive(!m_tipsPanel.ActiveSelf);
}

/// <summary>One goal: how far it is, and its stages.</summary>
public sealed class FestivalGoal : Component
{
    public RichLabel m_description = null!, m_end = null!, m_count = null!;
    public Slider m_bar = null!;
    public FestivalStage[] m_stages = [];

    SummerCelebrationTaskType type;

    static SummerCelebrationUIManager Model => SummerCelebrationUIManager.Instance;

    public void Show(SummerCelebrationTaskType which)
    {
        // Kept for Take, which has only the stage that was pressed.
        type = which;
        var goal = Model.Goal(type)!;
        var count = Model.getActivityPro(goal.id);
        m_description.Marked = false;
        m_description.Text = goal.activityDesc;
        m_end.Text = SummerCelebrationUIManager.outTime(SummerCelebrationUIManager.TimeOf(goal.endTime));
        m_count.Text = $"{count}";
        // The last stage fills the bar, so its number has to be the largest. With stages at 5, 10
        // and 20, a count of 10 gives 0.5 and 25 is capped at 1. Max avoids a division by zero.
        m_bar.Value = Math.Min(count / (float)Math.Max(goal.finishNum[^1], 1), 1);
        // The goal needs at least as many entries as there are stages here, or the index runs out
        // of range.
        for (var i = 0; i < m_stages.Length; i++) m_stages[i].Show(goal, i, (ulong)count >= goal.finishNum[i], Model.rewardsIsGet(type, i));
    }

    public void Take(FestivalStage stage)
    {
        // The click check comes first, so that an ignored click never reaches the manager. The
        // goal is drawn again only if the manager reports success.
        if (!King.ShouldIgnoreButtonClick() && Model.upDateRewardsState(type, Array.IndexOf(m_stages, stage))) Show(type);
    }
}

public sealed class FestivalStage : Component
{
    public RichLabel m_name = null!, m_need = null!;
    public Image m_icon = null!;
    public SceneObject m_gold = null!, m_taken = null!;

    public void Show(ActivityBase goal, int stage, bool reached, bool taken)
    {
        (m_name.Marked, m_need.Marked) = (false, false);
        (m_name.Text, m_need.Text) = (goal.finishName[stage], goal.finishDesc[stage]);
        m_icon.Sprite = FeedContent.Load<Sprite>("ui/icons", goal.finishIcon[stage], "gift");
        // A reward that was taken is still reached, so `taken` has to be ruled out for only one of
        // the two marks to show.
        m_gold.SetActive(reached && !taken);
        m_taken.SetActive(taken);
    }

    /// <summary>
    /// The stage has to sit below a FestivalGoal in the scene, and be in its m_stages to be found
    /// there.
    /// </summary>
    public void OnButton_Take() => GetInParents<FestivalGoal>()!.Take(this);
}

/// <summary>Leads to the festival while there is one.</summary>
public sealed class FestivalButton : ButtonOnMenu
{
    static SummerCelebrationUIManager Model => SummerCelebrationUIManager.Instance;

    public override bool IsShown => Counters.m_GameLoopCount >= 3 && Model.activityisOpen;
    public override int Waiting => Model.Waiting;
    protected override bool NeedsNetwork => true;

    /// <summary>Each time a menu opens, the server is asked anew.</summary>
    protected override void OnCreate()
    {
        base.OnCreate();
        Model.init();
    }

    protected override void Open() => PopupManager.Instance.Regional.DunmoreOpenPopup(PopupManager.EPopupType.SummerCelebration);
}
