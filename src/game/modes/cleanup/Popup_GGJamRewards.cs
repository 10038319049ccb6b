/*
 * Two popups of the event: one for the player's own progress and rewards, one for the worldwide
 * count. Popup_GGJamRewards has to be filled by Setup, which GlobalCleanUp calls before showing
 * it; Setup lays out the goals, draws trees and seeds, and lets the bar count up what the last run
 * brought. Rewards are paid through GlobalCleanUp.GiveReward, passed to the views as a callback.
 * Popup_GGJInfo fills itself in OnStart and leaves the start of a run to the rewards popup beneath
 * it.
 */
using RewardState = Brinefang.BattlePassManager.Reward.EState;

namespace Brinefang;

/// <summary>The clean-up of other editions: garbage on the way to seeds, trees on the way to the reward.</summary>
public class Popup_GGJamRewards : EventPopup
{
    const float SecondsToFill = 5;   // the whole bar

    public Slider m_fill = null!, m_goodActionsFill = null!;
    public RichLabel m_amount = null!, m_goodActionsLabel = null!, m_tokensLabel = null!;

    /// <summary>Shows the first goal itself; copies show the others. In the partner's variant they are rewards.</summary>
    public GameEventChapterView m_goal = null!;

    /// <summary>What trees have to do with.</summary>
    public SceneObject m_trees = null!;
    public BattlePassRewardView m_mainReward = null!;
    public Sprite m_seed = null!;

    static GGJManager CleanUp => GGJManager.Instance;
    static GlobalCleanUp Event => CleanUp.Global;

    protected override TimeSpan TimeLeft => CleanUp.GetTimeLeft();
    protected override string Link => Event.Link;
    protected override VelkAnalytics.EUIButton LogoButton => VelkAnalytics.EUIButton.mangrove_SignIn;
    protected override RunKind CreateRun() => new CleanUpRun();

    protected override void OnCreate()
    {
        base.OnCreate();
        // Undone in OnDestroy; the two calls belong together.
        CurrencyManager.Instance.HideUICurrency();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CurrencyManager.Instance.InitializeUICurrency();
    }

    public void Setup()
    {
        SetPopupTitle(Event.GetLocalizedTitle());
        var (width, partner) = (m_fill.Rect.Width, CleanUp.mIsTidewell);
        var count = partner ? Event.mRewards.Length : Event.GarbageSegmentsGoal;
        new Rows<GameEventChapterView>(m_goal).Show([.. Enumerable.Range(0, count)], (goal, i) =>
        {
            var place = goal.Get<UiRect>()!;
            // The i-th goal stands at the end of its part: with 4 goals on a width of 400 the
            // offsets from the middle are -100, 0, 100 and 200. A count of 0 makes no rows, so
            // this never divides by zero.
            place.AnchoredPosition = place.AnchoredPosition with { X = m_fill.Rect.AnchoredPosition.X + width * ((i + 1f) / count - 0.5f) };
            // The last goal takes the full target, as whole-number division could fall short: 100
            // over 3 gives 33, 66 and then 100.
            var needed = i == count - 1 ? CleanUp.TotalGarbageToCollect : CleanUp.TotalGarbageToCollect / count * (i + 1);
            if (partner) goal.Setup(Texts.Number(needed), Atlas.GetTidewellRecycle(), Event.mRewards[i], Event.GiveReward);
            else goal.Setup($"x{Event.mTokensAmountPerGoal.ElementAtOrDefault(i)}", m_seed, null, Event.GiveReward);
        });
        m_trees.SetActive(!partner);
        m_goodActionsFill.Value = (float)Event.GoodActionsDone / Math.Max(Event.GoodActionsToDo, 1);
        (m_goodActionsLabel.Text, m_tokensLabel.Text) = ($"{Event.GoodActionsDone}/{Event.GoodActionsToDo}", Texts.Number(Event.CurrentTokensAmount));
        ShowRewardGiven();
        ShowEvent();
        Fill();
    }

    /// <summary>What the last run has brought is counted once.</summary>
    void Fill()
    {
        // Taken before the reset in the next line, which keeps the same garbage from being counted
        // up again when the popup is next set up. Where garbage brings seeds, nothing is animated
        // and the bar stands at its total at once.
        var (now, gained) = (CleanUp.TotalGarbageCollected, CleanUp.mIsTidewell ? CleanUp.GarbageCollectedCurrentRun : 0);
        CleanUp.GarbageCollectedCurrentRun = 0;
        Show(now - gained);
        // The time follows the share of the whole bar: 200 gained of a target of 1000 takes 5 *
        // 0.2 = 1 second.
        if (gained > 0)
            Tween.Between(this, now - gained, (float)now, SecondsToFill * gained / Math.Max(CleanUp.TotalGarbageToCollect, 1),
                amount => Show((int)amount)).Eased(Ease.Linear);

        void Show(int amount) => (m_fill.Value, m_amount.Text) = ((float)amount / Math.Max(CleanUp.TotalGarbageToCollect, 1), Texts.Number(amount));
    }

    /// <summary>
    /// Called by Setup, and again by GlobalCleanUp after it has paid the reward while this popup is
    /// open, so that the view shows the new state.
    /// </summary>
    public void ShowRewardGiven()
    {
        // Only the first reward is shown here, and it can be claimed only while it is Ready.
        if (Event.mRewards is [var first, ..]) m_mainReward.Show(first, static reward => reward.mState == RewardState.Ready, Event.GiveReward);
        else m_mainReward.Object.SetActive(false);
    }

    public void OnButton_Info()
    {
        if (King.ShouldIgnoreButtonClick()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.mangrove_Info);
        PopupManager.Instance.OpenPopup(PopupManager.EPopupType.GGJ_Info);
    }
}

/// <summary>What all players together have done for the sea.</summary>
public class Popup_GGJInfo : EventPopup
{
    public RichLabel m_worldwide = null!;
    public Slider m_worldwideFill = null!;

    static GGJManager CleanUp => GGJManager.Instance;

    protected override TimeSpan TimeLeft => CleanUp.GetTimeLeft();
    protected override string Link => CleanUp.Global.Link;
    protected override VelkAnalytics.EUIButton LogoButton => VelkAnalytics.EUIButton.mangrove_SignIn;
    protected override RunKind CreateRun() => new CleanUpRun();

    protected override void OnStart()
    {
        base.OnStart();
        SetPopupTitle(Localization.Get(CleanUp.mIsTidewell ? "TW_INFO_MENU_PLANTED_WORLDWIDE" : "INFO_MENU_PLANTED_WORLDWIDE"));
        (m_worldwide.Text, m_worldwideFill.Value) = (Texts.Number(CleanUp.Global.WorldwideCount), CleanUp.Global.GetWorldWideProgress());
        ShowEvent();
        m_play.Object.SetActive(!CleanUp.mIsGGJRun);   // before the run it only explains
    }

    /// <summary>The popup below knows the way.</summary>
    public override void OnButton_Play()
    {
        // Has to be set before Close. The rewards popup can be found as the current one only after
        // this one has gone, so the search is left to the callback.
        SetOnCloseCallback(static _ =>
        {
            if (PopupManager.Instance.GetCurrentPopup<Popup_GGJamRewards>() is { } rewards) rewards.OnButton_Play();
        });
        Close(ECloseAction.AcceptButton);
    }
}
