namespace Brinefang.Tests;

public sealed class ConsentTests : FlowTest
{
    public ConsentTests() => Boot();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_confirmed_consent_changes_and_lasts(bool confirms)
    {
        Popup_AgeGate_GDPR.OpenFromOptions();
        Step();
        var privacy = PopupManager.Instance.GetCurrentPopup<Popup_AgeGate_GDPR>()!;
        Assert.Equal((true, true), (privacy.m_tick1.On, privacy.m_tick2.On));
        privacy.m_tick1.On = false;
        if (confirms) privacy.OnAcceptButton();
        else privacy.OnButtonClose();
        Step(2);
        Assert.Equal(!confirms, AgeGateManager.IsAdultWithAnalyticsAllowed());
        var nextStart = new AgeGateManager();
        Assert.Equal((!confirms, true), (nextStart.AnalyticsTickState, nextStart.MarketingTickState));
    }
}
