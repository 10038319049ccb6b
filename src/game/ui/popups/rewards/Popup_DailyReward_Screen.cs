namespace Brinefang;

/// <summary>Another form of the daily reward, over the whole screen: instead of tomorrow's reward it shows how long that takes.</summary>
public class Popup_DailyReward_Screen : Popup_DailyReward
{
    public RichLabel m_timer = null!;
    public SceneObject m_description = null!;

    int shownSeconds = -1;

    protected override void ShowTomorrow()
    {
        m_description.SetActive(false);
        m_timer.Object.SetActive(true);
        OfferToLeave();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_claimButton.ActiveSelf) m_timer.Object.SetActive(false);   // tomorrow has come
        if (!m_timer.Object.ActiveSelf || (int)DailyRewardManager.GetSecondsLeftToTomorrow() is var seconds && seconds == shownSeconds) return;
        shownSeconds = seconds;
        m_timer.Text = $"{Localization.Get("TID_TROPHYROAD_NEXT_AVAILABLE")} {TimeLeftLabel.TextOf(seconds)}";
    }
}
