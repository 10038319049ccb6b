namespace Brinefang;

/// <summary>Opens the daily reward, and shows when one waits.</summary>
public class DailyRewardButton : Component
{
    public SceneObject m_alert = null!;

    public void OnButton_DailyReward()
    {
        if (MenuManager.Instance.GetCurrentMenu is { } menu && !menu.IsMenuTouchBlocked()) PopupManager.Instance.GetPopupDailyReward(null);
    }

    protected override void OnUpdate() => m_alert.SetActive(DailyRewardManager.Instance.IsDue);
}
