/*
 * Shows the tasks of the day as a row of cards and lets the player claim or pursue them. The menu
 * waits in OnUpdate until DailySharkController is active, then fills itself once through Fill.
 * DailySharkItemView draws one task and sends its button presses back to the menu, which calls the
 * task and, after a paid claim, saves and draws the cards again. DailySharkMissionButton is the
 * way in from the main menu and opens it only while the controller is active.
 */
using System.Collections;

namespace Brinefang;

/// <summary>The tasks of the day, one card for each.</summary>
public sealed class MenuDailyShark : Menu
{
    /// <summary>Until the server has told its time.</summary>
    public SceneObject spinner = null!;
    public ScrollArea m_scroll = null!;
    public DailySharkItemView m_card = null!;
    public float m_cardStep = 430;   // units

    Rows<DailySharkItemView>? taskItemViews;
    bool isFilled;

    static DailySharkController Model => DailySharkController.Instance;

    protected override void OnCreate()
    {
        MenuManager.Instance.showSharkCarousel = false;
        base.OnCreate();
        // The card is the pattern from which Rows makes the visible ones, so it stays hidden
        // itself.
        m_card.Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        spinner.SetActive(!Model.isActive);
        if (isFilled || !Model.isActive) return;
        // Set before the coroutine starts, since Fill can last beyond this update and the next one
        // would start it again.
        isFilled = true;
        Run(Fill());
    }

    IEnumerator Fill()
    {
        // True when the tasks were reset; that has to be saved before the cards are shown.
        if (Model.fireCheckToResetTask())
        {
            using var busy = Busy.Take();
            // Gives way once while Busy is held, so the save does not run in the same step that
            // took it. Busy is released at the end of this block.
            yield return null;
            BrinAPI.savePlayerData();
        }
        populateItems();
    }

    void populateItems()
    {
        // Comes first, because Show reads Model.Tasks. The rows are made on the first call and
        // used again after each claim.
        Model.rebuildTasks();
        (taskItemViews ??= new(m_card)).Show(Model.Tasks, static (card, task) => card.setup(task));
        LeadKeysTo(taskItemViews.Shown.Select(static card => card.FirstButton));
    }

    public void onClaim(DailySharkItemView card)
    {
        if (IsMenuTouchBlocked()) return;
        card.Task.claim(result =>
        {
            // After Fail or Overflow nothing is saved and the cards stay as they are.
            if (result != TaskRewardType.Result.Success) return;
            BrinAPI.savePlayerData();
            // A server may answer after the menu has gone. The save above is still due then, but
            // there are no cards left to fill.
            if (this) populateItems();
        });
    }

    public void onGoDoing(DailySharkItemView card)
    {
        if (!IsMenuTouchBlocked()) card.Task.doing();
    }

    /// <summary>
    /// Adds to the speed the row already has, so quick presses build up: with a step of 430 each
    /// adds 860.
    /// </summary>
    public void onLeft() => m_scroll.Velocity += new Vector2(m_cardStep * 2, 0);
    public void onRight() => m_scroll.Velocity -= new Vector2(m_cardStep * 2, 0);

    protected override void OnBackButtonClicked()
    {
        // Leaving is refused while a claim waits for the server, while something lies on the top
        // layer, or while touch is blocked.
        if (BrinAPI.isSpinnerRunning || GUIRoot.Instance.topLayerChild() != null || IsMenuTouchBlocked()) return;
        MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }
}

/// <summary>A task on its card.</summary>
public sealed class DailySharkItemView : Component
{
    public RixProgressBar progress = null!;
    public RichLabel description = null!, amount = null!, lockTip = null!;
    public Image icon = null!;
    public SceneObject claim = null!, goDoing = null!, claimed = null!, incomplete = null!, gold = null!;

    MenuDailyShark menu = null!;

    public DailyTask Task { get; private set; } = null!;

    /// <summary>What keys meet; none where there is nothing to do.</summary>
    public SceneObject? FirstButton => claim.ActiveSelf ? claim : goDoing.ActiveSelf ? goDoing : null;

    public void setup(DailyTask task)
    {
        Task = task;
        // The search includes inactive parents, so it does not depend on the menu being visible
        // yet.
        menu = GetInParents<MenuDailyShark>(inactiveToo: true)!;
        progress.Object.SetActive(task.ShowProgressBar);
        (progress.Total, progress.Progress) = (task.total, task.Value);
        (description.Text, amount.Text, icon.Sprite) = (task.Description, task.RewardDescription, task.RewardIcon);
        // Splits unfinished work in two: a TaskTime in progress has ShowTip, so incomplete is
        // shown and goDoing is not. A locked task shows neither.
        var open = task.isActive && !task.isDone;
        claim.SetActive(task.canClaim);
        gold.SetActive(task.canClaim);
        claimed.SetActive(task.isActive && task.isClaimed);
        goDoing.SetActive(open && !task.ShowTip);
        incomplete.SetActive(open && task.ShowTip);
        // The parent is switched, so whatever surrounds the text goes with it.
        lockTip.Object.Parent!.SetActive(!task.isActive);
        if (!task.isActive) lockTip.Text = task.LockTip;
    }

    public void OnButton_Claim() => menu.onClaim(this);
    public void OnButton_Go() => menu.onGoDoing(this);
}

/// <summary>Leads to the tasks from the main menu, once a run has been played.</summary>
public sealed class DailySharkMissionButton : ButtonOnMenu
{
    public override bool IsShown => Counters.m_GameLoopCount > 0;
    public override int Waiting => DailySharkController.Instance.Waiting;
    public override bool InvitesOnly => DailySharkController.Instance.IsNewDay;

    protected override void Open()
    {
        // Without an active controller the menu would only show its spinner, so the player is told
        // that a connection is needed.
        if (DailySharkController.Instance.isActive)
        {
            RixTracking.dailyMissionClick();
            MenuManager.Instance.openDailyShark();
            return;
        }
        RixPopupMessage.show("RIX_SHARKDAILY_TITLE", "RIX_SHARKDAILY_MSG_NEEDNET",
            RixPopupMessage.ContentIconType.Insular, RixPopupMessage.TitleIconType.Warning, alwaysShowCloseButton: true);
        RixTracking.dailyMissionOffline();
    }
}
