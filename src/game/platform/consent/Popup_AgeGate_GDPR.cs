namespace Brinefang;

/// <summary>What the player lets us collect, and the pages that say what that means.</summary>
public sealed class Popup_AgeGate_GDPR : UIPopup
{
    public enum EMode { GDPR_Settings_from_Launch, GDPR_Settings_from_Options }

    public Toggle m_tick1 = null!, m_tick2 = null!;
    public RichLabel m_tick1SubText = null!, m_tick2SubText = null!;

    /// <summary>Seen while the age is being asked; the others among the options.</summary>
    public SceneObject m_description = null!;
    public SceneObject m_legalButtons = null!, m_acceptButton = null!;

    /// <summary>Children agree to nothing.</summary>
    bool mTicksMustBeDisabled;

    [ScriptWords] public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action> { ["show Privacy"] = OpenFromOptions };

    static AgeGateManager Consent => AgeGateManager.Instance;

    /// <summary>Only what is confirmed counts; then it counts at once.</summary>
    public static void OpenFromOptions()
    {
        var popup = Make(EMode.GDPR_Settings_from_Options, AgeGateManager.IsUserAChild());
        if (!popup) return;
        VelkAnalytics.ReportAgeGatePopupAction(VelkAnalytics.EAgeGateAction.shown, VelkAnalytics.EAgeGateSource.Settings_Page);
        popup.ShowPopup(action =>
        {
            if (action != ECloseAction.AcceptButton || !popup.Take()) return;
            Consent.SaveData();
            VelkAnalytics.ReportAgeGatePopupAction(VelkAnalytics.EAgeGateAction.answered, VelkAnalytics.EAgeGateSource.Settings_Page);
        });
    }

    /// <summary>Over the question for the age, which saves the answers with its own.</summary>
    public static void OpenFromLaunch(bool isChild)
    {
        var popup = Make(EMode.GDPR_Settings_from_Launch, isChild);
        if (popup) popup.ShowPopup(_ => popup.Take());
    }

    /// <summary>The ticks stand before it is shown: a quick click must not confirm others.</summary>
    static Popup_AgeGate_GDPR? Make(EMode mode, bool isChild)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_AgeGate_GDPR>(PopupManager.EPopupType.AgeGate_GDPR);
        if (!popup) return null;
        popup.mTicksMustBeDisabled = isChild;
        popup.m_tick1.On = !isChild && Consent.AnalyticsTickState;
        popup.m_tick2.On = !isChild && Consent.MarketingTickState;
        popup.m_tick1.Interactable = popup.m_tick2.Interactable = !isChild;
        popup.UpdateSubTexts();
        var fromLaunch = mode == EMode.GDPR_Settings_from_Launch;
        popup.m_description.SetActive(fromLaunch);
        popup.m_legalButtons.SetActive(!fromLaunch);
        popup.m_acceptButton.SetActive(!fromLaunch);
        popup.m_showDefaultButtonForConsole = fromLaunch ? popup.m_tick1.Object : popup.m_acceptButton;
        return popup;
    }

    /// <summary>Tells whether the player has changed anything.</summary>
    bool Take()
    {
        var answers = (m_tick1.On, m_tick2.On);
        if (mTicksMustBeDisabled || answers == (Consent.AnalyticsTickState, Consent.MarketingTickState)) return false;
        (Consent.AnalyticsTickState, Consent.MarketingTickState) = answers;
        return true;
    }

    public void OnToggleChangeValue(bool on) => UpdateSubTexts();

    void UpdateSubTexts()
    {
        m_tick1SubText.Text = Localization.Get(m_tick1.On ? "FE_AGE_GATE_DISCOUNTS_SUBTEXT" : "FE_AGE_GATE_DISCOUNTS_TOOLTIP");
        m_tick2SubText.Text = Localization.Get(m_tick2.On ? "FE_AGE_GATE_DATA_SUBTEXT" : "FE_AGE_GATE_DATA_TOOLTIP");
    }

    public void OnAcceptButton() => Close(ECloseAction.AcceptButton);
}
