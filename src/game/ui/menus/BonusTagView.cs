namespace Brinefang;

/// <summary>A tag in the main menu while sharks grow faster, or soon will: how long that still takes. A click explains it.</summary>
public sealed class BonusTagView : Component
{
    public SceneObject m_tag = null!;
    public RichLabel m_bonusTimeLabel = null!;

    int shownSecond = -1;

    protected override void OnCreate() => OnUpdate();

    protected override void OnUpdate()
    {
        if ((int)Clock.RealTime == shownSecond) return;
        shownSecond = (int)Clock.RealTime;
        var bonus = BonusEventManager.Instance;
        m_tag.SetActive(bonus.IsEventInCountDown || bonus.IsEventRunning);
        if (m_tag.ActiveSelf) m_bonusTimeLabel.Text = bonus.GetLocalised_CountdownTime_Or_EndTime();
    }

    public void OnButton_Bonus()
    {
        if (MenuManager.Instance.GetCurrentMenu is { } menu && !menu.IsMenuTouchBlocked()) BonusEventManager.Instance.ShowInfoPopup();
    }
}
