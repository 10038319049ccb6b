namespace Brinefang;

/// <summary>Leads to the game event while it takes place, and tells how long that will be.</summary>
public sealed class GameEventButton : ButtonOnMenu
{
    public TimeLeftLabel m_timeLeft = null!;
    public Image m_icon = null!;

    static GameEventManager Event => GameEventManager.Instance;

    public override bool IsShown => Event.IsActive();
    public override int Waiting => Event.RewardsWaiting + Event.GetTipsTokensFoundToBeRewarded();

    protected override void OnStart() => m_icon.Sprite = Event.GetEventIcon();

    protected override void OnUpdate() => m_timeLeft.Show(Event.GetTimeLeft());

    protected override void Open()
    {
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.ggj23_Button);
        Event.OpenPopupGreenGameJam();
    }
}
