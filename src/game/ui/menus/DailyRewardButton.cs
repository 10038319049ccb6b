/*
 * Learns from an event of the manager whether the daily reward is open, but asks in each frame
 * whether one is due. A due reward brings the alert and the swing, and otherwise the countdown
 * shows. A click opens the popup, whose callback leads the main menu to the shark that was won.
 */
namespace Brinefang;

/// <summary>Opens the daily reward. It swings while one waits, and else tells when the next one comes.</summary>
public class DailyRewardButton : Component
{
    public SceneObject m_button = null!, m_alert = null!;
    public RichLabel m_dailyTimerLabel = null!;

    /// <summary>Of the picture.</summary>
    public TweenAnimation m_dailyRewardTween = null!;

    long secondsShown = -1;

    static DailyRewardManager Rewards => DailyRewardManager.Instance;

    bool isOpen;

    protected override void OnCreate()
    {
        Rewards.OnDailyRewardOpenTime += OnOpenTimeChange;
        OnOpenTimeChange();
        // Must follow OnOpenTimeChange, since it reads isOpen; the first picture is then right
        // already.
        OnUpdate();
    }

    protected override void OnDestroy() => Rewards.OnDailyRewardOpenTime -= OnOpenTimeChange;

    void OnOpenTimeChange() => isOpen = DailyRewardManager.IsOpen;

    public void OnButton_DailyReward()
    {
        if (MenuManager.Instance.GetCurrentMenu is not { } menu || menu.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.dailyreward_icon);
        PopupManager.Instance.GetPopupDailyReward(static _ =>
        {
            // The menu is looked up again, as another may be current by now.
            if (Rewards.mRewardedShark != SharkType.none && MenuManager.Instance.GetCurrentMenu is UIMenu_Main main)
                main.OnTryScrollToShark(SharkStats.GetBasicSharkFromEvolved(Rewards.mRewardedShark));
        });
    }

    protected override void OnUpdate()
    {
        m_button.SetActive(isOpen);
        var isDue = Rewards.IsDue;
        m_alert.SetActive(isDue);
        m_dailyTimerLabel.Object.SetActive(!isDue);
        // Acts only on a change, so a running swing isn't started anew in each frame.
        if (isDue != m_dailyRewardTween.Playing)
        {
            if (isDue) m_dailyRewardTween.Play();
            else m_dailyRewardTween.Rewind();
        }
        // While a reward is due the label is hidden, and no time is worked out.
        if (isDue || TimeLeftLabel.Rounded(DailyRewardManager.GetSecondsLeftToTomorrow()) is var seconds && seconds == secondsShown) return;
        secondsShown = seconds;
        m_dailyTimerLabel.Text = TimeLeftLabel.TextOf(seconds);
    }
}
