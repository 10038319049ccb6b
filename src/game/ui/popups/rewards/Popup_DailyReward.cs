/*
 * Shows the cycle of daily rewards and hands out the one that is due. Setup builds a tile for each
 * day, then either offers today's reward or goes straight to the view of tomorrow. A claim, plain
 * or after a video, passes through GetReward, which gives, saves, plays the tick and calls
 * ShowTomorrow after a delay. The claim button and the go-it button are also the state: the first
 * being active means a reward can be taken, the second that the player may leave and that OnUpdate
 * looks out for the next day.
 */
namespace Brinefang;

/// <summary>The days of the cycle: those that were taken, the one that waits, and the one that comes tomorrow.</summary>
public class Popup_DailyReward : UIPopup
{
    const float SecondsToTomorrow = 1.5f;

    /// <summary>The first day; those between it and the last one are copies.</summary>
    public DailyRewardView m_rewardViewFirstDay = null!, m_rewardViewLastDay = null!;
    public Tiles m_gridLayout = null!;
    public SceneObject m_claimButton = null!, m_goItButton = null!;

    /// <summary>Owners of the ads-free pack get twice as much; others could by a video, which this edition doesn't offer.</summary>
    public SceneObject m_x2Label = null!, m_adButton = null!;

    /// <summary>For a reward just taken.</summary>
    public SceneObject m_bubbles = null!;

    Rows<DailyRewardView>? rows;
    /// <summary>
    /// Day d is at index d - 1, with the last day's own tile at the end.
    /// </summary>
    DailyRewardView[] m_rewardViews = [];
    DailyRewardView? m_currentRewardView, m_tomorrowRewardView;
    int m_dayToReward, given;
    /// <summary>
    /// As it was at Setup; the reports on closing go by this, as the reward may be taken by then.
    /// </summary>
    bool wasDue;
    VelkAnalytics.EMultiplyEarnedCoinsResult mMultiplyEarnedCoinsResult;

    static DailyRewardManager Rewards => DailyRewardManager.Instance;

    /// <summary>
    /// OnUpdate calls it again when the next day comes, so all it does must work on tiles already
    /// in use. That second time no video is offered.
    /// </summary>
    public void Setup(bool offersVideo = false)
    {
        Rewards.mRewardedShark = SharkType.none;
        m_dayToReward = Rewards.CalcDayToReward();
        wasDue = Rewards.IsDue;
        MakeViews(Rewards.GetTotalDays());   // they know what can be doubled
        Report("open");
        // With day 3 to reward, indexes 0 and 1 are marked, the days 1 and 2.
        for (var i = 0; i < m_dayToReward - 1; i++) m_rewardViews[i].SetupGiven();
        if (Rewards.IsDue) OfferToday(offersVideo);
        else
        {
            // With nothing due, the next day to reward is itself tomorrow's; in OfferToday
            // tomorrow's is one further on.
            m_tomorrowRewardView = m_rewardViews[m_dayToReward - 1];
            ShowTomorrow();
        }
    }

    /// <summary>Tomorrow comes while the player looks at it.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_goItButton.ActiveSelf && !IsPopupOver() && Rewards.IsDue) Setup();
    }

    void Report(string action) =>
        VelkAnalytics.ReportDailyRewardPopup(action, wasDue, wasDue && Rewards.GetReward(m_dayToReward).x2Available,
            $"{DailyRewardManager.EDailyRewardOrigin.PopupDailyReward}");

    void MakeViews(int days)
    {
        if (days == 5) (m_gridLayout.Columns, m_gridLayout.Spacing) = (2, new Vector2(60, 0));
        // One dictionary for all tiles, the last included, so that the chests go on growing up to
        // the end.
        var chests = new Dictionary<string, int>();
        (rows ??= new(m_rewardViewFirstDay)).Show([.. Enumerable.Range(1, days - 1)], (view, day) => view.Setup(day, chests));
        // The rows hold the days 1 to days - 1: of 7 days, six are there and the seventh is this
        // tile.
        m_rewardViewLastDay.Setup(days, chests);
        m_rewardViews = [.. rows.Shown, m_rewardViewLastDay];
    }

    void OfferToday(bool offersVideo)
    {
        m_currentRewardView = m_rewardViews[m_dayToReward - 1];
        // After the last day there is no tile for tomorrow, and ShowTomorrow leaves that step out.
        m_tomorrowRewardView = m_dayToReward < m_rewardViews.Length ? m_rewardViews[m_dayToReward] : null;
        m_currentRewardView.SetupCurrent();
        var canDouble = Rewards.GetReward(m_dayToReward).x2Available;
        // What is reported if no video is watched; OnVideoEnded replaces it. The first reason that
        // applies counts: the reward can't be doubled, the pack is owned, then whether there is a
        // connection.
        mMultiplyEarnedCoinsResult = !canDouble ? VelkAnalytics.EMultiplyEarnedCoinsResult.RewardWithoutAdSupport
            : GameProgress.BizLogic.IsAdsFree ? VelkAnalytics.EMultiplyEarnedCoinsResult.UserOwnsAdsFree
            : Device.Reachable ? VelkAnalytics.EMultiplyEarnedCoinsResult.VideoAdIgnored
            : VelkAnalytics.EMultiplyEarnedCoinsResult.NoInternetReady;
        m_x2Label.SetActive(canDouble && GameProgress.BizLogic.IsAdsFree);
        m_adButton.SetActive(canDouble && !GameProgress.BizLogic.IsAdsFree && offersVideo && Device.Reachable);
        m_claimButton.SetActive(true);
        m_goItButton.SetActive(false);
        // No way out without the reward: the close button is hidden, and OnBack claims.
        ShowClosePopupButton = false;
        ButtonSelectedForJoystick = m_claimButton;
    }

    /// <summary>Who wants to leave takes the reward along.</summary>
    public override void OnBack()
    {
        if (m_claimButton.ActiveSelf) OnButton_Claim();
        else base.OnBack();
    }

    public void OnButton_Claim() => GetReward(GameProgress.BizLogic.IsAdsFree);

    public void OnButton_AdClaim()
    {
        if (!King.ShouldIgnoreButtonClick()) VideoAdsManager.Instance.Watch(AdLocationName.DailyReward, OnVideoEnded);
    }

    void OnVideoEnded(AdResultType result)
    {
        mMultiplyEarnedCoinsResult = VelkAnalytics.MultiplyResultOf(result);
        // A video that failed leaves the claim button active, so the plain reward can still be
        // taken. The popup may also be gone by now.
        if (result == AdResultType.Success && this) GetReward(isX2: true);
    }

    void GetReward(bool isX2)
    {
        // The active claim button is the lock: a second press, or a video that ends after a claim,
        // gives nothing more.
        if (!m_claimButton.ActiveSelf) return;
        m_claimButton.SetActive(false);
        m_adButton.SetActive(false);
        given = Rewards.GiveRewardAndIncreaseCycle(m_dayToReward, DailyRewardManager.EDailyRewardOrigin.PopupDailyReward, m_currentRewardView!.Transform, isX2);
        // Saved right after giving, not on closing, so that leaving the game during the animation
        // doesn't lose the reward.
        King.SaveGame(uploadToCloudNOW: false);
        m_currentRewardView.PlayTick();
        m_bubbles.SetActive(true);
        Delay(SecondsToTomorrow, ShowTomorrow, realTime: true);   // the chest of a run opens this, too
    }

    /// <summary>
    /// Popup_DailyReward_Screen puts its timer here instead; an override has to call OfferToLeave,
    /// or the player gets no button to leave.
    /// </summary>
    protected virtual void ShowTomorrow()
    {
        if (m_tomorrowRewardView) m_tomorrowRewardView.SetupTomorrow();
        OfferToLeave();
    }

    protected void OfferToLeave()
    {
        // Null if nothing was due since the popup opened.
        if (m_currentRewardView) m_currentRewardView.SetupGiven();
        m_claimButton.SetActive(false);
        m_x2Label.SetActive(false);
        m_adButton.SetActive(false);
        // From now on OnUpdate checks whether the next reward is due.
        m_goItButton.SetActive(true);
        ShowClosePopupButton = true;
        ButtonSelectedForJoystick = m_goItButton;
    }

    public override void OnButtonClose()
    {
        base.OnButtonClose();
        // The base call may leave the popup open; only a real closing is reported.
        if (!IsPopupOver()) return;
        if (wasDue) VelkAnalytics.ReportMultiplyEarnedCoinsByVideoAdWatch(mMultiplyEarnedCoinsResult, 2, given);
        Report("close");
        // With 7 tiles this is reached from a total of 8 consecutive days on.
        if (GameProgress.BizLogic.Past.DailyRewardTotalConsecutiveDays > m_rewardViews.Length) Rewards.RaiseComplete();
    }
}
