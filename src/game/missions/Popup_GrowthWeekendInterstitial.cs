namespace Brinefang;

/// <summary>Announces the weekend on which sharks grow faster, and counts down to its start or end.</summary>
public class Popup_GrowthWeekendInterstitial : UIPopup
{
    public RichLabel m_clockLabel = null!;

    int secondShown = -1;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Clock.Now.Second == secondShown) return;
        secondShown = Clock.Now.Second;
        m_clockLabel.Text = BonusEventManager.Instance.GetLocalised_CountdownTime_Or_EndTime();
    }
}
