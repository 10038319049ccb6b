/*
 * Drives the age and consent popups of a booted game and checks which answers survive a restart. A
 * restart is imitated by constructing a new AgeGateManager, which reads back what was saved, while
 * static calls ask the running game. AnswerAge leads through the age question to the consent popup
 * behind it, and Kept then gives age, completion and both ticks as one tuple to compare.
 */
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
        // Opened from the options, the popup drops the change when it is closed: analytics stays
        // true without the accept and turns false with it.
        if (confirms) privacy.OnAcceptButton();
        else privacy.OnButtonClose();
        Step(2);
        Assert.Equal(!confirms, AgeGateManager.IsAdultWithAnalyticsAllowed());
        var nextStart = new AgeGateManager();
        Assert.Equal((!confirms, true), (nextStart.AnalyticsTickState, nextStart.MarketingTickState));
    }

    static T Popup<T>() where T : UIPopup => PopupManager.Instance.GetCurrentPopup<T>()!;

    /// <summary>What the next start finds.</summary>
    static (int, bool, bool, bool) Kept =>
        new AgeGateManager() is var gate ? (gate.mAge, gate.IsUserAgeQueryCompletedVelk(), gate.AnalyticsTickState, gate.MarketingTickState) : default;

    /// <summary>
    /// The question is a key of AgeQuestion.Words that opens the popup. Accepting first with the
    /// slider untouched must raise the required mark and leave the popup open, as the same popup is
    /// then used for the real age.
    /// </summary>
    void AnswerAge(string question, int age)
    {
        AgeQuestion.Words[question]();
        Step();
        var popup = Popup<Popup_AgeGate>();
        popup.OnAcceptButtonClicked();
        Step(2);
        Assert.True(popup.m_AgeSliderRequired.Object.Active);   // 0 is no age
        popup.m_slider.Value = age;
        popup.OnAcceptButtonClicked();
        Step(3);
    }

    [Theory]
    [InlineData(15, false)]
    [InlineData(16, true)]
    public void Only_adults_can_change_ticks_while_the_age_is_asked(int age, bool isAdult)
    {
        AgeQuestion.Words["show AgeGate"]();
        Step();
        var question = Popup<Popup_AgeGate>();
        question.m_slider.Value = age;
        question.OnMoreInfoClicked();
        Step();
        var ticks = Popup<Popup_AgeGate_GDPR>();
        // At 15 the analytics tick is off and locked, at 16 it is on and free.
        Assert.Equal((isAdult, isAdult), (ticks.m_tick1.On, ticks.m_tick1.Interactable));
        ticks.m_tick1.On = false;
        // Closing keeps the adult's change here, unlike in the popup opened from the options: 16
        // ends with analytics false, while 15 keeps the stored true.
        ticks.OnButtonClose();
        Step(3);
        question.OnAcceptButtonClicked();
        Step(3);
        Assert.Equal((age, true, !isAdult, true), Kept);
        Assert.Equal(!isAdult, AgeGateManager.IsUserAChild(AgeGateManager.EngineName.Analytics, AgeGateManager.EngineParam.Google));
        Assert.False(AgeGateManager.IsUserAChild(AgeGateManager.EngineName.Analytics, AgeGateManager.EngineParam.Vado) ||
            AgeGateManager.IsUserAChild(AgeGateManager.EngineName.StoreFeature));
    }

    [Fact]
    public void Europeans_agree_to_what_they_choose_and_can_change_it_among_the_options()
    {
        AnswerAge("show Consent", 30);
        Assert.Equal((-1, false, true, true), Kept);   // asked again, had the game ended here
        var consent = Popup<Popup_AgeGate_Confirm>();
        consent.OnButton_Manage();
        consent.m_ToggleMarketing.On = true;
        // Confirming the necessary part still keeps the marketing toggle set just before, hence
        // analytics false and marketing true.
        consent.OnButton_ConfirmNecessary();
        Step(3);
        Assert.Equal((30, true, false, true), Kept);

        PopupManager.Instance.OpenPopup<Popup_Options>(PopupManager.EPopupType.Options)!.OnButton_Privacy();
        Step();
        Popup<Popup_AgeGate_Confirm>().m_ToggleMarketing.On = false;
        Popup<Popup_AgeGate_Confirm>().OnButtonClose();
        Step(3);
        Assert.Equal((30, true, false, false), Kept);
    }

    [Fact]
    public void One_tick_for_everything_is_needed_to_go_on()
    {
        AnswerAge("show ConsentInOne", 30);
        var consent = Popup<Popup_AgeGate_Confirm>();
        // Without the tick this shows the required mark and leaves the popup usable for the second
        // try.
        consent.OnButton_ConfirmAll();
        Step(3);
        Assert.True(consent.m_ToggleAnalyticsAndMarketingRequired.Object.Active);
        consent.m_ToggleAnalyticsAndMarketing.On = true;
        consent.OnButton_ConfirmAll();
        Step(3);
        Assert.Equal((30, true, true, true), Kept);
    }
}
